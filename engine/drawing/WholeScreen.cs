using Raylib_cs;

namespace Engine;

/// <summary>Alt+Enter and F11 have the window fill the screen, and give it its frame back. The next start finds it as it was left.</summary>
public static class WholeScreen
{
    private const string Kept = "window_fills_screen";

    public static bool IsFilled { get; private set; }

    public static void Toggle()
    {
        IsFilled = !IsFilled;
        Preferences.Set(Kept, IsFilled ? 1 : 0);
        // It keeps the mode that the screen is in, so nothing flickers and other windows stay as they are.
        if (Window.IsOpen) Raylib.ToggleBorderlessWindowed();
    }

    /// <summary>To be called before anybody else hears of the keys.</summary>
    internal static void HearKeys()
    {
        var isAltDown = Input.IsDown(Key.LeftAlt) || Input.IsDown(Key.RightAlt);
        var pressed = Input.IsPressed(Key.F11) ? Key.F11 : isAltDown && Input.IsPressed(Key.Enter) ? Key.Enter : Key.None;
        if (pressed == Key.None) return;
        Input.Consume(pressed);
        Toggle();
    }

    internal static void Resume()
    {
        if (Preferences.GetInt(Kept) == 1 && !IsFilled) Toggle();
    }

    internal static void Reset() => IsFilled = false;
}
