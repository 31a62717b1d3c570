using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What Raylib does not ask the window system.</summary>
internal static unsafe partial class Display
{
    private const string X11 = "libX11.so.6";
    private const int Exposed = 12;
    private const int EventSize = 192;

    private static readonly Lazy<bool> _exists = new(Find);

    /// <summary>Whether there is a screen to open a window on. Without one, Raylib takes the whole process down.</summary>
    public static bool Exists() => _exists.Value;

    /// <summary>Whether a part of the window was covered and has come to light empty since the last call. Most systems keep whole windows and never do that.</summary>
    public static bool HasLostPicture()
    {
        if (!OperatingSystem.IsLinux() || glXGetCurrentDisplay() is var display && display == 0) return false;
        var hasLost = false;
        var e = stackalloc byte[EventSize];
        while (XCheckTypedEvent(display, Exposed, e) != 0) hasLost = true;
        return hasLost;
    }

    private static bool Find()
    {
        if (!OperatingSystem.IsLinux()) return true;
        // Never closed: a virtual display begins anew when its last program leaves, and a window that opens just then is lost.
        try { return XOpenDisplay(null) != 0; }
        catch (DllNotFoundException) { return false; }
    }

    [LibraryImport("libGL.so.1")]
    private static partial nint glXGetCurrentDisplay();

    [LibraryImport(X11)]
    private static partial int XCheckTypedEvent(nint display, int kind, byte* found);

    [LibraryImport(X11)]
    private static partial nint XOpenDisplay(byte* name);
}
