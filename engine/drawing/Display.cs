using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What Raylib does not ask the window system.</summary>
internal static unsafe partial class Display
{
    private const string X11 = "libX11.so.6", User32 = "user32.dll";
    private const int Pressed = 4, Released = 5, Exposed = 12;
    private const int TakenMessages = 3;
    private const int FirstKeycode = 8;
    private const int EventSize = 192;

    private static readonly Lazy<bool> _exists = new(Find);
    private static readonly ButtonChanges[] _buttons = [new(), new(), new()];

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

    /// <summary>
    /// Looks at what the mouse buttons have done, and waits for nobody to take notice: Raylib only knows whether they are down once it has
    /// heard everything. To be called before it listens.
    /// </summary>
    public static void NoteButtons()
    {
        if (!OperatingSystem.IsLinux() || glXGetCurrentDisplay() is var display && display == 0) return;
        var unused = stackalloc byte[EventSize];
        XCheckIfEvent(display, unused, &NoteButton, null);
    }

    /// <summary>
    /// The same on Windows and macOS, where nobody can look at more than the first of the events that wait: it tells of each that Raylib takes.
    /// A tap on a touch screen, and on some touchpads, presses and releases at once. To be called by the thread of the window.
    /// </summary>
    public static void HearButtons()
    {
        if (OperatingSystem.IsWindows()) SetWindowsHookExW(TakenMessages, &NoteMessage, 0, GetCurrentThreadId());
        else if (OperatingSystem.IsMacOS()) MacButtons.Hear();
    }

    /// <summary>What a button did, in pixels from the upper left.</summary>
    public static ButtonChanges ChangesOf(MouseButton button) => _buttons[(int)button];

    /// <summary>The place of the key that writes a capital letter, as <see cref="KeyPlaces"/> counts them; 0 where nobody knows.</summary>
    public static int PlaceOf(char letter) => OperatingSystem.IsWindows() ? (int)MapVirtualKeyW(letter, 0)
        : OperatingSystem.IsLinux() && glXGetCurrentDisplay() is var display && display != 0 ? XKeysymToKeycode(display, char.ToLowerInvariant(letter)) - FirstKeycode : 0;

    // Asked about each event that waits. None is taken out.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int NoteButton(nint display, ButtonEvent* e, void* unused)
    {
        if (e->Kind is not (Pressed or Released)) return 0;
        MouseButton? button = e->Button switch { 1 => MouseButton.Left, 2 => MouseButton.Middle, 3 => MouseButton.Right, _ => null };
        if (button is { } known) ChangesOf(known).Note(e->Kind == Pressed, new(e->X, e->Y));
        return 0;
    }

    [UnmanagedCallersOnly]
    private static nint NoteMessage(int code, nint isTaken, WindowMessage* message)
    {
        (MouseButton Button, bool IsDown)? change = message->Kind switch
        {
            0x201 => (MouseButton.Left, true),
            0x202 => (MouseButton.Left, false),
            0x204 => (MouseButton.Right, true),
            0x205 => (MouseButton.Right, false),
            0x207 => (MouseButton.Middle, true),
            0x208 => (MouseButton.Middle, false),
            _ => null,
        };
        if (code == 0 && isTaken == 1 && change is var (button, isDown)) ChangesOf(button).Note(isDown, new(message->X, message->Y));
        return CallNextHookEx(0, code, isTaken, message);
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
    private static partial int XCheckIfEvent(nint display, byte* found, delegate* unmanaged[Cdecl]<nint, ButtonEvent*, void*, int> isWanted, void* argument);

    [LibraryImport(X11)]
    private static partial nint XOpenDisplay(byte* name);

    [LibraryImport(User32)]
    private static partial nint SetWindowsHookExW(int kind, delegate* unmanaged<int, nint, WindowMessage*, nint> hook, nint module, uint thread);

    [LibraryImport(User32)]
    private static partial nint CallNextHookEx(nint unused, int code, nint isTaken, WindowMessage* message);

    [LibraryImport(User32)]
    private static partial uint MapVirtualKeyW(uint key, uint kind);

    [LibraryImport(X11)]
    private static partial byte XKeysymToKeycode(nint display, nuint symbol);

    [LibraryImport("kernel32.dll")]
    private static partial uint GetCurrentThreadId();

    [StructLayout(LayoutKind.Explicit)]
    private struct WindowMessage
    {
        [FieldOffset(8)] public uint Kind;
        [FieldOffset(24)] public short X;
        [FieldOffset(26)] public short Y;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct ButtonEvent
    {
        [FieldOffset(0)] public int Kind;
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public uint Button;
    }
}
