/// <summary>The light round a box that can be won. The first rarity has none, and each higher one glows more.</summary>
public sealed class GauntletLootBoxParticle : Component
{
    private const float GlowPerRarity = 0.1f;
    private const int SparksPerRarity = 3;

    private readonly GlowSpot radialImg = null!;
    private readonly Particles sparkParticles = null!;
    private readonly UIPulse itemPulse = null!;

    /// <summary>One for each rarity.</summary>
    public List<Color> qualityColors { get; set; } = [];

    /// <summary>The box itself, as it stands in a room.</summary>
    public static ImageRef PictureOf(int rarity) => new($"rooms/gauntlet_box_{Math.Clamp(rarity, 1, 5)}");

    public void SetRarity(int rarity)
    {
        var glows = rarity > 1;
        radialImg.Object.SetActive(glows);
        sparkParticles.Object.SetActive(glows);
        if (!glows)
        {
            itemPulse.StopImmediate();
            return;
        }
        var color = qualityColors[Math.Min(rarity, qualityColors.Count) - 1];
        radialImg.Color = color.WithAlpha(0.2f + rarity * GlowPerRarity);
        (sparkParticles.Color, sparkParticles.OtherColor, sparkParticles.Limit) = (color, Color.White, rarity * SparksPerRarity);
        sparkParticles.Play();
        itemPulse.StartPulse();
    }
}
