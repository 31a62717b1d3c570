/// <summary>How dense and how large the player's screen is.</summary>
public static class ScreenUtl
{
    private const float UsualDpi = 150;

    private static float _screenSizeInches;

    /// <summary>Some screens report nonsense.</summary>
    public static float DPI => Window.Dpi is >= 25 and <= 1000 and var dpi ? dpi : UsualDpi;

    /// <summary>From corner to corner, as it was when somebody first asked.</summary>
    public static float ScreenSizeInches => _screenSizeInches > 0 ? _screenSizeInches : _screenSizeInches = CalcDiagonalScreenSize();

    public static float CalcDiagonalScreenSize() => Window.Size.Length / DPI;

    /// <summary>How much larger things have to be here than on a screen of the reference size. A strength below 1 goes only a part of that way.</summary>
    public static float ScaleFrom(float referenceInches, float strength, bool invert = false)
    {
        var ratio = referenceInches / CalcDiagonalScreenSize();
        return ((invert ? 1 / ratio : ratio) - 1) * Math.Clamp(strength, 0, 1) + 1;
    }
}
