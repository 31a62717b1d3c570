/// <summary>What a faction thinks of the player, and how far it is to the next step.</summary>
public sealed class FactionReputationDisplay : Component
{
    /// <summary>
    /// The nullable parts are optional: a layout may leave them out, and Set skips those that are
    /// missing.
    /// </summary>
    private readonly ProgressBar? reputationSlider;
    private readonly WebSprite factionImage = null!;
    private readonly Text factionName = null!;
    private readonly Text reputationLabel = null!;
    private readonly Text? minText;
    private readonly Text? maxText;
    private readonly Text? currentPercentText;
    private readonly Text? nextLevelText;
    private readonly SceneObject? factionCenterButton;
    private readonly FeatureUnlockDisplay? shopLock;
    private Faction? _faction;

    public void Set(Faction faction, bool showMinMax = false)
    {
        // Kept for OpenShop, which does nothing until a faction has been set.
        _faction = faction;
        // Without a shop layout there is no shop to lead to.
        factionCenterButton?.SetActive(faction.shop_layout is not null);
        shopLock?.SetFeatureUnlock(GamePlaces.Get<FactionShopsPlace>().Feature, null);
        var config = ConfigFromServer.Instance.factionConfig;
        factionImage.ImageRef = faction.reputation_icon;
        factionName.Value = faction.name ?? "";
        reputationLabel.Value = config.FindReputationBucket(faction.reputation)?.name ?? "Unknown";
        // The names of the first and last buckets mark the ends of the scale; without showMinMax
        // both texts are emptied, so a reused display keeps no old names.
        minText?.Value = showMinMax ? config.reputationBuckets.FirstOrDefault()?.name ?? "" : "";
        maxText?.Value = showMinMax ? config.reputationBuckets.LastOrDefault()?.name ?? "" : "";
        var percent = config.PercentageTowardNextReputationBucket(faction.reputation);
        // The percentage is divided for the bar only: 40 sets the bar to 0.4, while the text
        // formats 40 itself.
        reputationSlider?.Value = percent / 100;
        currentPercentText?.Value = FormatUtil.Percent(percent);
        var next = config.FindNextReputationBucket(faction.reputation)?.name;
        // In the highest bucket there is no next one, so the text is hidden.
        nextLevelText?.Object.SetActive(next is not null);
        nextLevelText?.Value = next ?? "";
    }

    private void OpenShop()
    {
        if (_faction is not null) FactionStorePanel.OfferToOpen(_faction);
    }
}
