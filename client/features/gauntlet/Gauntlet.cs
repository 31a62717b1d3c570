using Game.Archetype;

public enum GauntletState
{
    NONE,
    UNSTARTED,
    STARTED,
    ENDED,
    ENDED_WITH_REWARDS,
    UNAVAILABLE,
}

/// <summary>
/// A contest of skills against other players' crew, with prizes for wins in a row and for the rank at the end. The server
/// decides it all.
/// </summary>
public sealed partial class Gauntlet : ISerializable
{
    /// <summary>The wins in a row before the last contest, which may have ended them.</summary>
    public static int preloss_consecutiveWins;
    /// <summary>The record is out of date.</summary>
    public static bool dirty = true;

    // The developer console sets them.
    public static bool ForceWin { get; set; }
    public static string? ForceReward { get; set; }

    public string? bracketId;
    public int gauntletId;
    public int rank;
    public int score;
    public GauntletState state;
    public Timestamp secondsToOppRefresh;
    public Timestamp secondsToCrewRefresh;
    public Timestamp secondsToEnd;
    public Timestamp secondsToJoin;
    /// <summary>The price of other opponents.</summary>
    public Cost? refreshCost;
    public Cost? reviveCost;
    /// <summary>The price of reviving the crew member that lost, which also saves the wins in a row.</summary>
    public Cost? reviveAfterLossCost;
    public ContestData? contestData;
    public int consecutiveWins;
    public string? jackPotCrewSymbol;
    public GauntletOpponent[]? opponents;
    public string? unavailableMsg;
    public string? unavailableDescMsg;
    public CrewContestResults? lastContestResult;
    public GauntletLeaderBoard? leaderboard;
    public bool timerResetPending;

    private static GauntletOpponent? _chosenOpponent;

    public delegate void GauntletCallback();

    public bool CanPreserveStreak => consecutiveWins == 0 && preloss_consecutiveWins != 0;
    public bool HasOpponents => opponents is { Length: > 0 };

    /// <summary>Forgets all that belongs to the player, before a restart.</summary>
    [ForgetsPlayer]
    public static void Reset()
    {
        (preloss_consecutiveWins, dirty, _chosenOpponent) = (0, true, null);
        (ForceWin, ForceReward) = (false, null);
        ContestData.Reset();
    }

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("bracket_id", ref bracketId);
        s.Serialize("gauntlet_id", ref gauntletId);
        s.Serialize("rank", ref rank);
        s.Serialize("score", ref score);
        s.SerializeEnum("state", ref state);
        SerializeTimers(s);
        s.Serialize("refresh_cost", ref refreshCost);
        s.Serialize("revive_cost", ref reviveCost);
        s.Serialize("revive_and_save_cost", ref reviveAfterLossCost);
        s.Serialize("contest_data", ref contestData);
        s.Serialize("consecutive_wins", ref consecutiveWins);
        s.Serialize("jackpot_crew", ref jackPotCrewSymbol);
        s.SerializeArray("opponents", ref opponents);
        if (!s.Serialize("unavailable_msg", ref unavailableMsg)) unavailableMsg = LanguageManager.Get("GauntletUnavailable");
        if (!s.Serialize("unavailable_desc_msg", ref unavailableDescMsg)) unavailableDescMsg = LanguageManager.Get("GauntletUnavailableDesc");
        if (s.isLoading) dirty = timerResetPending = false;
    }

    /// <summary>The picture of a prize by its rarity.</summary>
    public static ImageRef LootBox(int lootBoxRarity) => new(lootBoxRarity switch
    {
        1 => "/items/equipment/loot_chest_01",
        >= 2 and <= 5 => $"/gauntlet/gauntlet_box_0{lootBoxRarity}",
        _ => "/items/equipment/box02_icon",
    });

    public static string LootBoxName(int rarity) => LanguageManager.Get($"GauntletLootBox{rarity}");

    public Cost? GetPostLossReviveCost() => CanPreserveStreak ? reviveAfterLossCost : reviveCost;

    /// <summary>The number that the home screen shows: the crew who can still compete, or a mark that the gauntlet is over.</summary>
    public int GetHudPipCount() => state switch
    {
        GauntletState.STARTED => CountActiveGauntletCrew(),
        GauntletState.ENDED or GauntletState.ENDED_WITH_REWARDS => 1,
        _ => 0,
    };

    public int CountActiveGauntletCrew() =>
        contestData?.selectedCrew?.Count(crew => crew is { disabled: false, debuff: < 1, skills: [{ min: > 0 }, ..] }) ?? 0;

    /// <summary>Chooses an opponent. An unknown id leaves the choice as it was.</summary>
    public void ChooseOpponent(int playerId) =>
        _chosenOpponent = opponents is null ? null : Array.FindLast(opponents, opponent => opponent.playerId == playerId) ?? _chosenOpponent;

    public GauntletOpponent? GetChosenOpponent() => _chosenOpponent;

    public CrewArchetype? GetCachedJackpotArchetype() =>
        jackPotCrewSymbol is null ? null : ArchetypeCache.Get.GetCached(jackPotCrewSymbol) as CrewArchetype;

    /// <summary>Fetches the definitions of all crew that the screens show.</summary>
    public void FetchCrewArchetypes()
    {
        var crew = (contestData?.selectedCrew ?? []).Concat(opponents?.SelectMany(opponent => opponent.contestData?.crew ?? []) ?? []);
        foreach (var symbol in crew.Select(member => member.archetypeSymbol).Prepend(jackPotCrewSymbol))
            if (!string.IsNullOrEmpty(symbol)) ArchetypeCache.Get.FetchBySymbol(symbol);
    }

    // The server leaves out a time that equals the one before.
    private void SerializeTimers(IStreamSerializer s)
    {
        if (!s.isLoading) return;
        var seconds = 0;
        secondsToOppRefresh = Read("seconds_to_next_opponent_refresh");
        secondsToCrewRefresh = Read("seconds_to_next_crew_refresh");
        secondsToEnd = Read("seconds_to_end");
        secondsToJoin = Read("seconds_to_join");

        Timestamp Read(string key)
        {
            s.Serialize(key, ref seconds);
            return Timestamp.FromOffset(seconds);
        }
    }
}
