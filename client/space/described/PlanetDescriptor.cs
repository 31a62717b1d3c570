namespace KelmSpace;

/// <summary>A planet with a ground: rock, ice, land and sea, or lava.</summary>
public sealed class PlanetDescriptor : PlanetBody
{
    private static readonly Shader _tidalGround = Shader.ForSpace("planet_tides", "#define TIDES\n#include \"planet\"");

    public PlanetSurface Surface { get; set; }

    /// <summary>Patches of another colour: deserts, cracks in the ice, hot lava; alpha is how much there is of it.</summary>
    public Color OverlayColor { get; set; }

    /// <summary>How much of it lies under water, from 0 to 1.</summary>
    public float WaterHeight { get; set; } = 0.5f;
    public Color WaterDiffuse { get; set; } = new(0.05f, 0.16f, 0.27f);
    public Color ShorelineColor { get; set; } = new(0.1f, 0.37f, 0.5f);

    /// <summary>Whether the sea is drawn anew in each picture, so that it can rise and sink: see <see cref="PlanetVisual_Regeneration"/>.</summary>
    public bool HasTides { get; set; }

    /// <summary>How much water shines.</summary>
    public float WaterSpecular { get; set; }

    /// <summary>How much the lowest places glow.</summary>
    public float WaterEmissive { get; set; }

    /// <summary>How much the height shows in the light.</summary>
    public float Relief { get; set; } = 0.04f;

    /// <summary>Cities at night; alpha is how many there are.</summary>
    public Color NightLightColor { get; set; }

    /// <summary>Degrees a second.</summary>
    public float PlanetRotationSpeed { get; set; } = 0.2f;

    protected override Shader Ground => HasTides ? _tidalGround : base.Ground;

    protected override void OnFrame() =>
        Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Angles.ToRotation(new(0, -PlanetRotationSpeed * Clock.Delta, 0)));

    protected override CubeSheet Draw(Texture gradient) => DrawSkin(HasTides ? "seabed" : Surface.ToString().ToLowerInvariant(), m =>
    {
        m.Set("gradient", gradient);
        m.Set("overlay", OverlayColor);
        m.Set("waterHeight", WaterHeight);
        m.Set("waterColor", WaterDiffuse);
        m.Set("shoreColor", ShorelineColor);
    });

    protected override void Fill(Material skin)
    {
        skin.Set("relief", Relief * Transform.LocalScale.X);
        skin.Set("water", WaterSpecular);
        skin.Set("heat", WaterEmissive);
        skin.Set("nightLight", NightLightColor);
        if (!HasTides) return;
        skin.Set("lowWater", WaterHeight);
        skin.Set("waterColor", WaterDiffuse);
        skin.Set("shoreColor", ShorelineColor);
    }
}
