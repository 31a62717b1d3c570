namespace KelmSpace;

/// <summary>A planet of clouds that flow in bands.</summary>
public sealed class GasGiantDescriptor : PlanetBody
{
    /// <summary>Some of the bands, and the great storm; alpha is how much there is of it.</summary>
    public Color OverlayColor { get; set; }

    /// <summary>How much the bands tear at their edges.</summary>
    public float Turbulence { get; set; } = 0.5f;

    /// <summary>How many bands there are from pole to pole, as a share of the usual.</summary>
    public float Bands { get; set; } = 1;

    protected override CubeSheet Draw(Texture gradient) => DrawSkin("gas", m =>
    {
        m.Set("gradient", gradient);
        m.Set("overlay", OverlayColor);
        m.Set("turbulence", Turbulence * 2);
        m.Set("bandCount", Bands);
    });

    protected override void Fill(Material skin)
    {
        foreach (var name in (string[])["relief", "water", "heat"]) skin.Set(name, 0f);
        skin.Set("nightLight", default(Color));
    }
}
