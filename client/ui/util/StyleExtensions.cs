/// <summary>Switches buttons between two looks.</summary>
public static class StyleExtensions
{
    public static void SetDefaultButtonStyle(this Button button) => button.Paint("#618AB6", "#7EB1E8", "#FFEBC0");

    public static void SetContinuumButtonStyle(this Button button) => button.Paint("#6F3B58", "#904E74", "#AB628C");

    /// <summary>Makes it the one thing to do on the screen, in amber, or one of the others, which Enter leaves alone.</summary>
    /// <param name="otherwise">The style that it has among the others.</param>
    public static void SetMain(this Button button, bool isMain, string otherwise = "quiet")
    {
        Theme.Apply(button, isMain ? "primary" : otherwise);
        button.Get<EnterKey>()?.Enabled = isMain;
    }

    private static void Paint(this Button button, string normal, string lit, string pressed) => button.Colors = button.Colors with
    {
        Normal = Color.Parse(normal),
        Lit = Color.Parse(lit),
        Pressed = Color.Parse(pressed),
        Selected = Color.Parse(lit),
    };
}
