/// <summary>Lights the element that the player is to press: outlines run outwards from it again and again.</summary>
public sealed class TutorialLight : Component
{
    private const double Round = 1.4;
    private const float Reach = 24;
    private const double FlashTime = 0.1;

    private readonly Box[] outlines = [];
    private readonly Box flash = null!;

    /// <summary>Shows that the element has been pressed.</summary>
    public void Flash()
    {
        flash.Alpha = 1;
        flash.TweenAlpha(0, FlashTime).Unscaled();
    }

    protected override void OnLateFrame()
    {
        for (var i = 0; i < outlines.Length; i++)
        {
            var way = (float)((Clock.UnscaledTime / Round + i / (double)outlines.Length) % 1);
            var reach = -Reach * way;
            outlines[i].Rect.Fill(reach, reach, reach, reach);
            outlines[i].Alpha = 1 - way;
        }
    }
}
