/// <remarks>Whoever leaves a screen for another that still has to be loaded keeps the first in sight until then, and nothing that lies between them.</remarks>
public sealed partial class UIMgr
{
    // By then the next screen has faded in. A load that takes much longer is better seen.
    private const double FadeTime = 0.25, LongestStill = 3;

    private long _left = -1, _loading = -1;

    /// <summary>The way to the next screen and the end of the last one come in the same frame, in either order.</summary>
    private void KeepInSight()
    {
        if (_left == _loading) Window.HoldPicture(LongestStill);
    }

    private void NoteLeft(UIPanel panel)
    {
        if (panel.Layer is <= LayerNames.Hud or >= LayerNames.Popup) return;
        _left = Clock.Frame;
        KeepInSight();
    }

    private void NoteLoading(IPanelFuture next)
    {
        _loading = Clock.Frame;
        KeepInSight();
        next.Then(static _ => End(FadeTime));
        next.Catch(static _ => End(0));

        static void End(double seconds)
        {
            if (Window.HoldsPicture) Window.HoldPicture(seconds);
        }
    }
}
