using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Whether there is a screen to open a window on. Raylib does not ask: without one it takes the whole process down.</summary>
internal static unsafe partial class Display
{
    private const string X11 = "libX11.so.6";

    private static readonly Lazy<bool> _exists = new(Find);

    public static bool Exists() => _exists.Value;

    private static bool Find()
    {
        if (!OperatingSystem.IsLinux()) return true;
        // Never closed: a virtual display begins anew when its last program leaves, and a window that opens just then is lost.
        try { return XOpenDisplay(null) != 0; }
        catch (DllNotFoundException) { return false; }
    }

    [LibraryImport(X11)]
    private static partial nint XOpenDisplay(byte* name);
}
