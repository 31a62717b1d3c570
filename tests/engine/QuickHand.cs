using System.Runtime.InteropServices;

namespace Tests;

/// <summary>Clicks in a real window from outside, as the window system does, and in no time at all. Only where that is X11.</summary>
internal static unsafe partial class QuickHand
{
    private const string X11 = "libX11.so.6";
    private const int Pressed = 4, Released = 5;

    /// <summary>Clicks at a place counted in pixels from the upper left.</summary>
    public static void Click(string window, int x, int y)
    {
        var display = XOpenDisplay(null);
        var target = Find(display, window);
        // As XButtonEvent has it: the kind, the window, the place and the left button.
        var e = new int[48];
        (e[8], e[16], e[17], e[21]) = ((int)target, x, y, 1);
        foreach (var kind in new[] { Pressed, Released })
        {
            e[0] = kind;
            fixed (int* data = e) XSendEvent(display, target, 0, 1 << 2, data);
        }
        XCloseDisplay(display);
    }

    private static nuint Find(nint display, string name)
    {
        nuint root, parent, found = 0;
        nuint* windows;
        uint count;
        XQueryTree(display, XDefaultRootWindow(display), &root, &parent, &windows, &count);
        for (var i = 0; i < count; i++)
        {
            byte* given = null;
            if (XFetchName(display, windows[i], &given) == 0) continue;
            if (Marshal.PtrToStringUTF8((nint)given) == name) found = windows[i];
            XFree(given);
        }
        XFree(windows);
        return found;
    }

    [LibraryImport(X11)]
    private static partial nint XOpenDisplay(byte* name);

    [LibraryImport(X11)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X11)]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport(X11)]
    private static partial int XQueryTree(nint display, nuint window, nuint* root, nuint* parent, nuint** children, uint* count);

    [LibraryImport(X11)]
    private static partial int XFetchName(nint display, nuint window, byte** name);

    [LibraryImport(X11)]
    private static partial int XSendEvent(nint display, nuint window, int propagate, nint mask, void* e);

    [LibraryImport(X11)]
    private static partial int XFree(void* data);
}
