/// <summary>Destroys its object after a while.</summary>
[Attached]
public sealed class SelfDestruct : Component
{
    public float Seconds { get; set; } = 3;

    protected override void OnFrame()
    {
        Seconds -= Clock.Delta;
        if (Seconds <= 0) Object.Destroy();
    }
}
