/// <summary>How a faction thinks of the player.</summary>
public sealed class GalacticHubFactionInstance : Component
{
    /// <summary>From here on it can hardly get better.</summary>
    private const int HighestReputation = 977;
    private const float FullReputation = 1000;

    private readonly WebSprite reputationSprite = null!;
    private readonly Text factionName = null!;
    private readonly Text reputationText = null!;
    private readonly ProgressBar currentRepSlider = null!;
    private readonly SceneObject gHubFactionMaxRep = null!;
    private readonly Box light = null!;

    public void Show(Faction faction)
    {
        reputationSprite.ImageRef = faction.reputation_item_icon ?? faction.icon;
        factionName.Value = faction.name ?? "";
        reputationText.Value = faction.discovered ? faction.GetReputationLabel() ?? "" : LanguageManager.Get("FactionItemUndiscovered");
        var color = FactionColors.Of(faction.icon);
        (currentRepSlider.FillColor, currentRepSlider.FillTo, light.Color, light.To) = (color, color, color.WithAlpha(0.22f), color.WithAlpha(0));
        currentRepSlider.Value = faction.reputation / FullReputation;
        var isHighest = faction.reputation > HighestReputation;
        gHubFactionMaxRep.SetActive(isHighest);
        currentRepSlider.Object.SetActive(!isHighest);
    }
}
