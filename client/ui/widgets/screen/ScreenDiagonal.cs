/// <summary>How large the window is on the player's desk, in inches.</summary>
public static class ScreenDiagonal
{
    private const float UsualDpi = 150;

    public static float Inches => Window.Size.Length / (Window.Dpi is >= 25 and <= 1000 and var dpi ? dpi : UsualDpi);

    /// <summary>The scale that makes things as large as on a screen of the reference size. A strength below 1 goes only a part of that way.</summary>
    public static float ScaleFrom(float referenceInches, float strength, bool invert = false)
    {
        var ratio = referenceInches / Inches;
        return ((invert ? 1 / ratio : ratio) - 1) * Math.Clamp(strength, 0, 1) + 1;
    }
}
