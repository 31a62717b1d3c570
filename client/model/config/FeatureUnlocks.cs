using Game.CaptainsBridge;
using Game.FleetBossBattles;
using FeaturesUnlockConfig = ConfigFromServer.FeaturesUnlockConfig;

namespace Game;

/// <summary>Most areas of the game open when the captain reaches a level. Screens ask here before they open one.</summary>
public static class FeatureUnlocks
{
    public const string GfEvents = "gf_events";
    public const string GfCrewCrafting = "gf_crew_crafting";
    public const string GfMarketplace = "gf_marketplace";
    public const string GfObjectiveEvents = "gf_objective_events";
    public const string GfContinuum = "gf_continuum";
    public const string GfSeasonalShop = "gf_seasonal_event_shop";
    public const string GfSeasons = "gf_seasons";
    public const string GfFleetBossBattles = "gf_fleet_boss_battles";

    /// <summary>The text that tells when each feature opens.</summary>
    public static readonly Dictionary<string, string> FeatureUnlockErrorMessageKeys = new()
    {
        ["gf_cadet_challenge"] = "CadetChallengeOpenErrorText",
        ["gf_captain_settings"] = "CaptainSettingsOpenErrorText",
        ["gf_chat"] = "ChatOpenErrorText",
        ["gf_elitemastery"] = "EliteMasteryOpenErrorText",
        ["gf_epicmastery"] = "EpicMasteryOpenErrorText",
        [GfEvents] = "EventsUnlockOpenError",
        [GfObjectiveEvents] = "EventsUnlockOpenError",
        ["gf_factionshops"] = "FactionShopsOpenErrorText",
        ["gf_fleets"] = "FleetsOpenErrorText",
        ["gf_galaxy_map"] = "GalaxyMapOpenErrorText",
        ["gf_gauntlet"] = "GauntletUnlockOpenError",
        ["gf_pvp_ship_battle"] = "PVPShipBattleOpenError",
        ["gf_scanning"] = "ScanningOpenErrorText",
        [GfSeasons] = "SeasonUnlockOpenError",
        ["gf_shipslotting"] = "ShipSlottingOpenError",
        ["gf_shuttleadventures"] = "ShuttleAdventuresOpenError",
        ["gf_timeline"] = "TimelineOpenError",
        ["gf_voyages"] = "VoyageOpenErrorText",
        [GfContinuum] = "ContinuumMissionOpenErrorText",
        [GfCrewCrafting] = "GameFeatureCrewCraftingUnlockError",
        [GfMarketplace] = "GameFeatureMarketplaceUnlockError",
        [GfSeasonalShop] = "SeasonalEventShopOpenErrorText",
        [GfFleetBossBattles] = "FleetBossBattlesOpenLevelErrorText",
        [CaptainsBridgeRoot.GameFeatureKey] = "CaptainsBridgeOpenLevelErrorText",
    };

    // The panels of features without a button on the home screen, which would know them.
    private static readonly Dictionary<string, string> _panels = new()
    {
        [GfEvents] = "EventsPanel",
        [GfObjectiveEvents] = "EventsPanel",
        [GfSeasonalShop] = "Game.SeasonalEventShop.SeasonalEventShopPanel",
        ["gf_voyages"] = "VoyageSelectPanel",
    };

    private static FeaturesUnlockConfig Features => ConfigFromServer.Instance.featuresUnlockConfig;

    /// <summary>Events of both kinds share a screen, which opens with the first of them.</summary>
    public static void CheckEvents(Action? onUnlocked) => Check(onUnlocked, Features.GetFeatureWithLowestUnlockLevel([GfEvents, GfObjectiveEvents]));

    public static void CheckGauntlets(Action? onUnlocked) => Check(onUnlocked, "gf_gauntlet");
    public static void CheckPvpBattle(Action? onUnlocked) => Check(onUnlocked, "gf_pvp_ship_battle");
    public static void CheckFleets(Action? onUnlocked) => Check(onUnlocked, "gf_fleets");
    public static void CheckCadetChallenges(Action? onUnlocked) => Check(onUnlocked, "gf_cadet_challenge");
    public static void CheckCrewCrafting(Action? onUnlocked) => Check(onUnlocked, GfCrewCrafting);
    public static void CheckFactionShops(Action? onUnlocked) => Check(onUnlocked, "gf_factionshops");
    public static void CheckFleetBossBattles(Action? onUnlocked) => Check(onUnlocked, GfFleetBossBattles);
    public static void CheckShuttleAdventure(Action? onUnlocked) => Check(onUnlocked, "gf_shuttleadventures");
    public static void CheckContinuum(Action? onUnlocked) => Check(onUnlocked, GfContinuum);
    public static void CheckMarketplace(Action? onUnlocked) => Check(onUnlocked, GfMarketplace);

    public static int LevelForCrewCrafting() => Features.GetUnlockLevelForFeature(GfCrewCrafting);
    public static int LevelForMarketplace() => Features.GetUnlockLevelForFeature(GfMarketplace);
    public static int LevelForObjectiveEventsFeature() => Features.GetUnlockLevelForFeature(GfObjectiveEvents);
    public static int LevelForContinuum() => Features.GetUnlockLevelForFeature(GfContinuum);
    public static int LevelForSeasonalShop() => Features.GetUnlockLevelForFeature(GfSeasonalShop);

    public static bool IsCrewCraftingLocked() => IsLocked(GfCrewCrafting);
    public static bool IsMarketplaceLocked() => IsLocked(GfMarketplace);
    public static bool IsObjectiveEventsFeatureLocked() => IsLocked(GfObjectiveEvents);
    public static bool IsContinuumLocked() => IsLocked(GfContinuum);
    public static bool IsSeasonalShopLocked() => IsLocked(GfSeasonalShop);

    /// <summary>The server opens fleet boss battles for everybody or nobody, whatever the captain's level.</summary>
    public static bool IsFleetBossBattlesLocked() => FleetBossBattlesRoot.Get().Env is not { Enabled: true };

    public static int LevelFor(string symbol) => Features.GetUnlockLevelForFeature(symbol);

    /// <summary>Tells at which level a feature opens, if there is a text for it.</summary>
    public static void ExplainLock(string symbol)
    {
        if (FeatureUnlockErrorMessageKeys.TryGetValue(symbol, out var key))
            ErrorPanel.DoStandardError(LanguageManager.Get("InsufficientCaptainLevel"), LanguageManager.Get(key, LevelFor(symbol)));
    }

    /// <summary>Whether the server offers the feature at all.</summary>
    public static bool FeatureIsEnabled(string symbol) => symbol switch
    {
        GfFleetBossBattles or CaptainsBridgeRoot.GameFeatureKey => !IsFleetBossBattlesLocked(),
        GfContinuum => Account.Instance.environment.continuumMissionEnabled,
        _ => true,
    };

    /// <summary>Whether to tell the captain that a level opens it: only what can be entered then.</summary>
    public static bool IsPromised(string symbol) =>
        FeatureIsEnabled(symbol) && HomeParts.Buttons.Where(button => button.Feature == symbol).All(button => button.HasScreen)
        && (!_panels.TryGetValue(symbol, out var panel) || KelmSpace.NavigationIndex.GetPanelTypeNamed(panel) is not null);

    internal static Action MakeChecker(Action? onUnlocked, string key) =>
        FeaturesUnlockConfig.MakeUnlockChecker(key, FeatureUnlockErrorMessageKeys[key], onUnlocked);

    private static void Check(Action? onUnlocked, string key) => MakeChecker(onUnlocked, key)();

    private static bool IsLocked(string key) => !Character.Get.IsFeatureUnlocked(key);
}
