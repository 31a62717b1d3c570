using Game.FleetBossBattles;
using FeaturesUnlockConfig = ConfigFromServer.FeaturesUnlockConfig;

namespace Game;

/// <summary>Most places of the game open when the captain reaches a level. Each <see cref="GamePlace"/> says by which feature, and how that is told.</summary>
public static class FeatureUnlocks
{
    public static string GfEvents => KeyOf<EventsPlace>();
    public static string GfCrewCrafting => KeyOf<SynthesisPlace>();
    public static string GfMarketplace => KeyOf<MarketPlace>();
    public static string GfObjectiveEvents => KeyOf<ObjectivesPlace>();
    public static string GfContinuum => KeyOf<ContinuumPlace>();
    public static string GfSeasonalShop => KeyOf<TokenShopPlace>();

    /// <summary>The text that tells when each feature opens.</summary>
    public static IReadOnlyDictionary<string, string> FeatureUnlockErrorMessageKeys { get; } =
        GamePlaces.All.Where(static place => place.Feature is not null).ToDictionary(static place => place.Feature!, static place => place.LockText!);

    private static FeaturesUnlockConfig Features => ConfigFromServer.Instance.featuresUnlockConfig;

    public static void CheckEvents(Action? onUnlocked) => Check<EventsPlace>(onUnlocked);
    public static void CheckGauntlets(Action? onUnlocked) => Check<GauntletPlace>(onUnlocked);
    public static void CheckPvpBattle(Action? onUnlocked) => Check<ArenaPlace>(onUnlocked);
    public static void CheckFleets(Action? onUnlocked) => Check<FleetPlace>(onUnlocked);
    public static void CheckCadetChallenges(Action? onUnlocked) => Check<CadetPlace>(onUnlocked);
    public static void CheckCrewCrafting(Action? onUnlocked) => Check<SynthesisPlace>(onUnlocked);
    public static void CheckFactionShops(Action? onUnlocked) => Check<FactionShopsPlace>(onUnlocked);
    public static void CheckFleetBossBattles(Action? onUnlocked) => Check<BossPlace>(onUnlocked);
    public static void CheckShuttleAdventure(Action? onUnlocked) => Check<ShuttlesPlace>(onUnlocked);
    public static void CheckContinuum(Action? onUnlocked) => Check<ContinuumPlace>(onUnlocked);
    public static void CheckMarketplace(Action? onUnlocked) => Check<MarketPlace>(onUnlocked);

    public static int LevelForCrewCrafting() => LevelFor(GfCrewCrafting);
    public static int LevelForMarketplace() => LevelFor(GfMarketplace);
    public static int LevelForObjectiveEventsFeature() => LevelFor(GfObjectiveEvents);
    public static int LevelForContinuum() => LevelFor(GfContinuum);
    public static int LevelForSeasonalShop() => LevelFor(GfSeasonalShop);

    public static bool IsCrewCraftingLocked() => GamePlaces.Get<SynthesisPlace>().IsLocked;
    public static bool IsMarketplaceLocked() => GamePlaces.Get<MarketPlace>().IsLocked;
    public static bool IsObjectiveEventsFeatureLocked() => GamePlaces.Get<ObjectivesPlace>().IsLocked;
    public static bool IsContinuumLocked() => GamePlaces.Get<ContinuumPlace>().IsLocked;
    public static bool IsSeasonalShopLocked() => GamePlaces.Get<TokenShopPlace>().IsLocked;

    /// <summary>The server opens fleet boss battles for everybody or nobody, whatever the captain's level.</summary>
    public static bool IsFleetBossBattlesLocked() => FleetBossBattlesRoot.Get().Env is not { Enabled: true };

    public static int LevelFor(string symbol) => Features.GetUnlockLevelForFeature(symbol);

    /// <summary>Tells at which level a feature opens, if there is a text for it.</summary>
    public static void ExplainLock(string symbol)
    {
        if (FeatureUnlockErrorMessageKeys.ContainsKey(symbol)) MakeChecker(null, symbol)();
    }

    /// <summary>Whether the server offers the feature at all. Only then the captain is told that a level opens it.</summary>
    public static bool FeatureIsEnabled(string symbol) => GamePlaces.OfFeature(symbol) is not { Exists: false };

    internal static Action MakeChecker(Action? onUnlocked, string key) =>
        FeaturesUnlockConfig.MakeUnlockChecker(key, FeatureUnlockErrorMessageKeys[key], onUnlocked);

    private static void Check<T>(Action? onUnlocked) where T : GamePlace => GamePlaces.Get<T>().WhenOpen(onUnlocked);

    private static string KeyOf<T>() where T : GamePlace => GamePlaces.Get<T>().Feature!;
}
