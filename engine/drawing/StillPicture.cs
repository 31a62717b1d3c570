namespace Engine;

/// <summary>
/// Tells whether another picture would look like the last one, so that it need not be drawn. The interface is compared with what
/// the graphics card has; only who changes something there by itself, such as a texture, says so.
/// </summary>
internal static class StillPicture
{
    // Window systems may lose a picture without a word, most of all while the window changes.
    private const double LongestRest = 10;
    private const double Settling = 0.3;

    private static bool _isDisturbed = true;
    private static bool _hadWorld;
    private static double _drawn;
    private static double _settled;

    /// <summary>Has the next picture drawn in any case.</summary>
    public static void Disturb() => _isDisturbed = true;

    /// <summary>Has all pictures drawn for a moment, since the window is another.</summary>
    public static void DisturbWindow(double now) => _settled = now + Settling;

    public static bool IsStill(double now) => HasOnlyInterface && now >= _settled && now < _drawn + LongestRest && !CanvasBatcher.HasNews;

    /// <summary>Whether nothing can have changed that elements of the interface don't tell of.</summary>
    public static bool HasOnlyInterface => !_isDisturbed && !_hadWorld && !SpaceRenderer.IsSeen && !CubeSheet.IsDrawing;

    public static void Reset() => (_isDisturbed, _settled) = (true, 0);

    /// <summary>Whatever has changed up to now is in the picture.</summary>
    public static void Drawn(double now) => (_isDisturbed, _hadWorld, _drawn) = (false, SpaceRenderer.IsSeen, now);
}
