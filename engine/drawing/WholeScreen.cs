using Raylib_cs;

namespace Engine;

/// <summary>
/// Alt+Enter and F11 have the window fill the screen, and give it its frame back. The next start finds it as it was left, also when it was
/// maximised.
/// </summary>
public static class WholeScreen
{
    private const string Kept = "window_fills_screen", KeptMaximised = "window_is_maximised";

    // Null for a window that was opened with a size of its own.
    private static bool? _isMaximised;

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
        _isMaximised = Preferences.GetInt(KeptMaximised) == 1;
        if (Preferences.GetInt(Kept) == 1 && !IsFilled) Toggle();
        else if (_isMaximised == true) Raylib.MaximizeWindow();
    }

    /// <summary>Remembers whether the player has maximised the window. One that fills the screen, or is minimised, doesn't say.</summary>
    internal static void Follow(bool isMaximised)
    {
        if (_isMaximised is not { } before || before == isMaximised || IsFilled) return;
        _isMaximised = isMaximised;
        Preferences.Set(KeptMaximised, isMaximised ? 1 : 0);
    }

    internal static void Reset() => IsFilled = false;
}
