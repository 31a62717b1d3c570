/// <summary>Puts the star map's camera over a point at once.</summary>
[TutorialCommandType("init_zoom")]
public sealed class InitZoomCommand : TutorialCommand
{
    private Vector2 position;
    private float zoom;

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("position", ref position);
        s.Serialize("zoom", ref zoom);
    }

    public override void Execute(Action onComplete)
    {
        SectorMapPanel.instance?.InitZoom(position, zoom);
        onComplete();
    }
}
