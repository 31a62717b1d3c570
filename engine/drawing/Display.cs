using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Whether there is a screen to open a window on. Raylib does not ask: without one it takes the whole process down.</summary>
internal static unsafe partial class Display
{
    private const string X11 = "libX11.so.6";

    public static bool Exists()
    {
        if (!OperatingSystem.IsLinux()) return true;
        try
        {
            var display = XOpenDisplay(null);
            if (display != 0) _ = XCloseDisplay(display);
            return display != 0;
        }
        catch (DllNotFoundException) { return false; }
    }

    [LibraryImport(X11)]
    private static partial nint XOpenDisplay(byte* name);

    [LibraryImport(X11)]
    private static partial int XCloseDisplay(nint display);
}
