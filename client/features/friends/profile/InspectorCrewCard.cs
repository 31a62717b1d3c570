using Game;

/// <summary>One of the bridge crew at the rail, with level and stars on the cloth below.</summary>
public sealed class InspectorCrewCard : Component
{
    private WebSprite fullBody = null!;
    private Box plate = null!;
    private Text level = null!;
    private RarityDisplay stars = null!;

    public void Set(ICrew crew)
    {
        fullBody.ImageRef = crew.FullBody;
        level.SetTextLocalized("CaptainLevel", crew.Level);
        stars.SetRarity(crew.Rarity, crew.MaxRarity);
        plate.EdgeColor = UIConfig.UIColor.RarityColors[Math.Clamp(crew.MaxRarity, 1, UIConfig.UIColor.RarityColors.Length) - 1];
    }
}
