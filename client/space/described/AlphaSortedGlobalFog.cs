namespace KelmSpace;

/// <summary>Haze that lies over what is far away. It belongs on the object of the camera.</summary>
public sealed class AlphaSortedGlobalFog : Component
{
    public Color clearColor { get; set; }
    public float startDistance { get; set; } = 200;
    public float globalDensity { get; set; } = 1;
}
