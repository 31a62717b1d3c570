/// <summary>Opens the star map and has its camera glide to a point.</summary>
[TutorialCommandType("zoom_map")]
public sealed class ZoomMapCommand : TutorialCommand
{
    private Vector2 position;
    private float time;

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("position", ref position);
        s.Serialize("time", ref time);
    }

    public override void Execute(Action onComplete)
    {
        // Without a map nobody would say that the camera has arrived.
        if (SectorMapPanel.instance is null) onComplete();
        else SectorMapPanel.Open().ToPoint(position).Time(time).OnComplete(onComplete).Show();
    }
}
