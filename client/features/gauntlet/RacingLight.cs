/// <summary>A light at the end of the bar that it lies in.</summary>
[Attached]
public sealed class RacingLight : Component
{
    private ProgressBar? _bar;

    protected override void OnStarted() => _bar = Object.Parent?.Get<ProgressBar>();

    protected override void OnLateFrame()
    {
        if (_bar is not null) Rect.AnchoredPosition = new(_bar.Rect.Width * _bar.Value - Rect.Width / 2, 0);
    }
}
