using KelmSpace;

/// <summary>Has a light in the lens grow when its scene begins.</summary>
public sealed class FlareOn : Component
{
    private LensFlare? flare;
    private float timer;

    /// <summary>In seconds.</summary>
    public float duration { get; set; }
    public float targetScale { get; set; } = 1;

    protected override void OnFrame()
    {
        if (timer >= duration) return;
        timer += Clock.SmoothDelta;
        flare?.Scale = targetScale * Math.Clamp(timer / duration, 0, 1);
    }
}
