/*
 * Reads and writes the player's whole state through Serialize, which goes through the fields in a
 * fixed order. It hands groups of them to the class's own Serialize methods, to VoyageService and
 * GalaxyService, and to the season manager. The signals in its own lines are raised at once, so a
 * listener sees what stands above as new and what stands below as old. AfterLoad comes last, when
 * the whole record has been gone through.
 */
using Galaxy;
using Voyages;

[assembly: NetMsg.ObjectType<Character>]

/// <summary>
/// The state of the player's game. Screens keep its records, which replies change in place, and follow its signals.
/// Each area has a file of its own.
/// </summary>
public sealed partial class Character : NetMsg.RootObject, ISerializable
{
    /// <summary>
    /// 0 until the first load; Serialize relies on that to recognize it.
    /// </summary>
    public int id;
    public int xrv_the_game_level;
    public int fakePvpRewardMonth;
    public CharacterPreferences characterPreferenses = new();

    public bool everRead;
    /// <summary>Set during the first load, in which nothing counts as new.</summary>
    public bool _performingInitialHydration;

    /// <summary>The signed-in player's character.</summary>
    public static Character Get => Account.Instance.character;

    public override string GetObjectTypeName() => "character";

    // Listeners hear of the changes in one reply in the order of these lines.
    public void Serialize(IStreamSerializer s)
    {
        // Must come before the id is read. On the first load the id is still 0, which gives true;
        // once an id such as 12 is in place, later replies give false.
        _performingInitialHydration = id == 0;
        s.Serialize("id", ref id);
        SerializeLimits(s);
        if (s.SerializeList("gauntlets", ref gauntlets)) GauntletDataChanged.Raise();
        SerializeCaptain(s);
        SerializeLocation(s);
        SerializeShips(s);
        if (s.Serialize("navmap", ref navMap)) NavMapChanged.Raise();
        SerializeCrew(s);
        // Clears the item indexes too, so listeners to the signals below can look up the new
        // items.
        SerializeItems(s);
        SerializeEvents(s);
        s.SerializeList("factions", ref factions);
        SerializeMissions(s);
        SerializeShuttles(s);
        if (s.SerializeList("disputes", ref disputes)) DisputesChanged.Raise();
        if (s.Serialize("current_ship_id", ref currentShipId)) CurrentShipChanged.Raise();
        s.SerializeList("open_packs", ref openPacks);
        SerializeBehold(s);
        SerializeEnergy(s);
        SerializeStoredImmortals(s);
        s.Serialize("active_conflict", ref activeConflict);
        s.Serialize("xrv_the_game_level", ref xrv_the_game_level);
        SerializeActivities(s);
        SerializeStarbase(s);
        // The service keeps the voyage state, but reads it from the character's stream, as
        // GalaxyService does with the crew cooldowns.
        VoyageService.Instance.SerializeCharacterState(s);
        GalaxyService.Instance.SerializeGalaxyCrewCooldowns(s);
        s.SerializeOrEmpty("character_preferences", ref characterPreferenses);
        SerializeCollections(s);
        SerializeFleetActivities(s);
        SerializeAvatar(s);
        SerializeDailyRewards(s);
        s.SerializeList("pvp_divisions", ref pvpDivisions);
        s.Serialize("pvp_timer", ref pvpTimer);
        s.SerializeList("fbb_difficulties", ref fbbDifficulties);
        if (s.SerializeList("dispute_histories", ref disputeHistories)) DisputeHistoriesChanged.Raise();
        if (s.Serialize("cadet_schedule", ref cadetSchedule)) CadetScheduleChanged.Raise();
        s.Serialize("zarvo", ref zarvo);
        s.SerializeOrEmpty("daily_free_pull", ref dailyFreePull);
        SerializeStimPack(s);
        SerializeTutorials(s);
        if (s.Serialize("continuum_containers", ref continuumContainers)) OnContainersChanged.Raise();
        if (s.Serialize("continuum_progress", ref ContinuumMissionProgress)) OnContinuumProgressChanged.Raise();
        SerializeBuffs(s);
        s.Serialize("fake_pvp_reward_month", ref fakePvpRewardMonth);
        if (s.Serialize("total_marketplace_claimables", ref totalMarketplaceClaimables)) OnMarketplaceClaimablesChanged.Raise();
        seasonManager.Serialize(s);

        // Once a load has set it, it stays true; writing alone doesn't set it.
        everRead |= s.isLoading;
        // Runs after writing as well as after loading.
        AfterLoad();
    }
}
