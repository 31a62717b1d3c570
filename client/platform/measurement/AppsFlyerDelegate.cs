/*
 * Turns what happens in the game into named events for the Reporter. Every method ends in
 * TrackRichEvent, which drops the event unless Initialize has found a fitting environment, so
 * callers need no check of their own. Some methods add a second event for a milestone, with the
 * number in its name, and others report only when a milestone or a listed mission is reached.
 */
using Core.Reporting;
using Kelm.Scripts.IAP;

/// <summary>Reports milestones to whoever measures where players come from: in public builds only.</summary>
public static class AppsFlyerDelegate
{
    private static readonly int[] _captainLevels = [4, 6];
    /// <summary>
    /// Only these exact levels get an event of their own, see TrackCrewLeveledUp.
    /// </summary>
    private static readonly int[] _crewLevels = [20, 30, 50, 100];

    /// <summary>
    /// False until Initialize has run, so whatever is tracked earlier is lost and not kept for
    /// later.
    /// </summary>
    private static bool initComplete;

    /// <summary>
    /// The pattern covers both names: "production" and "staging" switch reporting on, any other
    /// value leaves it off.
    /// </summary>
    public static void Initialize() => initComplete = Config.GetString("env") is "production" or "staging";

    public static void TrackRichEvent(string name, params ReadOnlySpan<(string, object)> values)
    {
        // The one gate for all events; a new method should go through here and not call the
        // Reporter itself.
        if (initComplete) Reporter.Current.Event(name, values);
    }

    public static void TrackSignIn(long kelmid, int playerId) => TrackRichEvent("af_signin", ("gamer_tag", $"{kelmid}"), ("player_id", $"{playerId}"));

    /// <summary>
    /// Sends two events for the same moment, one with an action and one that has only its name.
    /// </summary>
    public static void TrackNPEComplete()
    {
        TrackRichEvent("npe", ("action", "complete"));
        TrackRichEvent("af_tutorial_completion");
    }

    /// <summary>
    /// Several levels can be gained at once, so each threshold between the old and the new level is
    /// reported. From 3 to 5 gives "level_4_achieved"; from 3 to 6 gives that and
    /// "level_6_achieved". Standing exactly on a threshold reports it whatever the previous level
    /// was.
    /// </summary>
    public static void TrackLevelAchieved(int level, int previousKnownLevel)
    {
        TrackRichEvent("af_level_achieved", ("af_level", $"{level}"));
        foreach (var threshold in _captainLevels)
            if (level >= threshold && (level == threshold || previousKnownLevel < threshold)) TrackRichEvent($"level_{threshold}_achieved");
    }

    public static void TrackOpenedFromPush() => TrackRichEvent("af_opened_from_push_notification");

    public static void TrackAdClicked(string placement) => TrackRichEvent("af_ad_click", ("placement", placement));

    public static void TrackAdViewed(string placement) => TrackRichEvent("af_ad_view", ("placement", placement));

    // Those who read the reports know it by this spelling.
    public static void TrackShuttleComplete(string symbol, bool success, bool speedUp) =>
        TrackRichEvent("shutttle_complete", ("symbol", symbol), ("success", $"{success}"), ("speed_up", $"{speedUp}"));

    public static void TrackCrewLeveledUp(string crewSymbol, int newLevel)
    {
        // TrackCrewCrafted uses the same event name; the two differ in their values, "new_level"
        // here and "using_coupon" there.
        TrackRichEvent("crew_crafted", ("crew_symbol", crewSymbol), ("new_level", $"{newLevel}"));
        // Level 30 also sends "crew_crafted_30", while level 31 sends only the general event.
        if (_crewLevels.Contains(newLevel)) TrackRichEvent($"crew_crafted_{newLevel}");
    }

    public static void TrackCrewImmortalized(string crewSymbol) => TrackRichEvent("crew_immortalized", ("crew_symbol", crewSymbol));

    public static void TrackCrewCrafted(string crewSymbol, bool usingCoupon) =>
        TrackRichEvent("crew_crafted", ("crew_symbol", crewSymbol), ("using_coupon", $"{usingCoupon}"));

    public static void TrackShipBattleStart(string missionSymbol, string shipSymbol, string opponentShipSymbol) =>
        TrackRichEvent("ship_battle_start", ("mission_symbol", missionSymbol), ("ship_symbol", shipSymbol), ("opponent_ship_symbol", opponentShipSymbol));

    public static void TrackShipBattleEnd(string missionSymbol, bool success) =>
        TrackRichEvent("ship_battle_end", ("mission_symbol", missionSymbol), ("success", $"{success}"));

    public static void FleetBossAttacked() => TrackRichEvent("fleet_boss_attacked");

    public static void TrackFleetJoined() => TrackRichEvent("join_guild");

    public static void TrackVoyageStarted() => TrackRichEvent("voyage_started");

    /// <summary>The shop shows one of its pages.</summary>
    public static void TrackTimePortalOpened(string layoutName) => TrackRichEvent("IAP_shop_view", ("layout", layoutName));

    /// <summary>Somebody who was away for long is back.</summary>
    public static void TrackReengage() => TrackRichEvent("af_re_engage");

    public static void TrackInitiatedCheckout() => TrackRichEvent("af_initiated_checkout");

    /// <summary>The player reads what there is to know about a ware.</summary>
    public static void TrackContentView() => TrackRichEvent("af_content_view");

    public static void TrackAchievementUnlocked(string description) => TrackRichEvent("af_achievement_unlocked", ("af_description", description));

    public static void TrackRate() => TrackRichEvent("af_rate");

    /// <summary>The player takes his number along, to give it to friends.</summary>
    public static void TrackShare() => TrackRichEvent("af_share");

    public static void TrackMissionCompleted(string symbol)
    {
        // The symbol becomes part of the event's name, so the settings decide which missions may
        // create one.
        if (AppsFlyerDelegateSettings.ShouldTrackMission(symbol)) TrackRichEvent(symbol + "_completed");
    }

    /// <summary>Reports a number of things done, where it is one of those that count.</summary>
    public static void TrackCount(string name, int count, params ReadOnlySpan<int> milestones)
    {
        // The count must equal a milestone: "ship_battle" with 5 gives "ship_battle_completed_5",
        // and with 6 nothing.
        if (milestones.Contains(count)) TrackRichEvent($"{name}_completed_{count}");
    }
}
