using Game.CrewCrafting;
using Game.Offers;
using Game.Shop;

namespace Game;

/// <summary>One way to a crew member.</summary>
public sealed class RouteButton : Component
{
    private const string LabelKey = "CrewInfoPopupRouteLabel";
    private const string ButtonKey = "CrewInfoPopupRouteButton";

    // For a player who is in the crew synthesis already.
    private const string CraftingHere = "crafting_active";

    // How the texts of each way end, and what has to be open for it.
    private static readonly Dictionary<string, (string Key, string Feature)> _routes = new()
    {
        ["crafting"] = ("Crafting", "gf_crew_crafting"),
        [CraftingHere] = ("CraftingActive", "gf_crew_crafting"),
        ["achievement"] = ("FeatureAchievements", ""),
        ["collections"] = ("FeatureCollections", ""),
        ["fusion"] = ("FeatureFusion", ""),
        ["gauntlet"] = ("FeatureGauntlet", "gf_gauntlet"),
        ["voyage"] = ("FeatureVoyages", "gf_voyages"),
        [CrewSource.EventStore] = ("StoreEvent", ""),
        [ShopPanel.CrewStore] = ("StoreCrew", ""),
        [ShopPanel.VisitorsStore] = ("StoreVisitors", ""),
        [ShopPanel.HonorStore] = ("StoreHonor", ""),
        [StoreService.SpecialOffersStore] = ("StoreOffers", ""),
        ["captains_bridge"] = ("FeatureCaptainsBridge", "gf_fleet_boss_battles"),
    };

    private readonly Text label = null!;
    private readonly Button button = null!;
    private readonly FeatureUnlockDisplay unlockDisplay = null!;

    public void SetSource(CrewSource source, CrewRoutingDisplay display)
    {
        var (key, feature) = _routes[source.Key == "crafting" && UIMgr.Instance.IsPanelOpen<CrewCraftingPanel>() ? CraftingHere : source.Key];
        label.Key = LabelKey + key;
        // Fusion begins with crew members whom the player chooses, so there is nothing to go to.
        var leadsSomewhere = source.Key != "fusion" && source.Panel is not null;
        button.Object.SetActive(leadsSomewhere);
        if (!leadsSomewhere) return;
        // A lock stands where the caption would.
        if (Character.Get.IsFeatureUnlocked(feature)) button.Key = ButtonKey + key;
        else button.Text = "";
        unlockDisplay.SetFeatureUnlock(feature, () => display.Go(source));
    }
}
