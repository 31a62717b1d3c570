/// <summary>Lets the light on its object fade until it is dark.</summary>
[Attached]
public sealed class LightFader : Component
{
    /// <summary>What it loses in a second.</summary>
    public float LightMult { get; set; } = 2;

    protected override void OnFrame()
    {
        if (Get<Light>() is { } light) light.Intensity = MathF.Max(light.Intensity - LightMult * Clock.Delta, 0);
    }
}
