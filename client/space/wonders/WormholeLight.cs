namespace KelmSpace;

/// <summary>Has ships step out of the dark while a wormhole opens: the place's sun and what shines round their edges grow with it, and what is heard and felt.</summary>
public sealed class WormholeLight : Component
{
    private WormholeManager wormhole = null!;
    private FeatureDescriptor? feature;
    private AudioSource? voice;
    private CameraShaker? shaker;

    /// <summary>How bright the sun is while the hole is closed, and when it is open.</summary>
    public Vector2 SunRange { get; set; } = new(1, 2.4f);

    /// <summary>As for the sun, for the light round the edges of hulls.</summary>
    public Vector2 RimRange { get; set; } = new(0.4f, 2);

    protected override void OnFrame()
    {
        var share = wormhole.sinProgress;
        if (SunLight.exists) SunLight.instance.Intensity = float.Lerp(SunRange.X, SunRange.Y, share);
        voice?.Volume = share;
        shaker?.intensity = share;
        shaker?.DoShake(0);
        feature?.Rim = feature.Rim.WithAlpha(float.Lerp(RimRange.X, RimRange.Y, share));
    }
}
