/// <summary>Timed events. Most requests name the run of an event, not its definition.</summary>
public static class EventMessages
{
    /// <summary>Rankings from the first place on, or around the player's own.</summary>
    public const string Top = "top", Centered = "centered";

    /// <summary>
    /// Like the other methods here it only builds the request; nothing goes out until the caller
    /// sends it.
    /// </summary>
    public static NetMsg.Builder RecentlyCompletedEvents() => NetMsg.Get("event/recently_completed");

    /// <summary>
    /// Takes the id of the event itself, under the name "id", where the requests for a run send
    /// "instance_id".
    /// </summary>
    public static NetMsg.Builder Open(int eventId) => NetMsg.Post("event/open").Param("id", eventId);

    /// <summary>
    /// Character sends this for each event whose phase has just begun or ended, and plans the next
    /// such moment from the answer.
    /// </summary>
    public static NetMsg.Builder Refresh(int instanceId) => Of("event/refresh", instanceId);

    public static NetMsg.Builder RefreshAll() => NetMsg.Post("event/refresh_all");

    /// <summary>
    /// EventGoalProgressPoller repeats this while its goals are seen, without locking the screen.
    /// </summary>
    public static NetMsg.Builder RefreshCurrentPhase(int instanceId) => Of("event/refresh_current_phase", instanceId);

    /// <summary>
    /// A GET, unlike the other refreshes, and so it names its parameter itself instead of going
    /// through Of.
    /// </summary>
    public static NetMsg.Builder RefreshVictoryPoints(int instanceId) => NetMsg.Get("event/refresh_victory_points").Param("instance_id", instanceId);

    public static NetMsg.Builder ClaimThresholdRewards(int instanceId) => Of("event/claim_threshold_rewards", instanceId);

    public static NetMsg.Builder ClaimRankRewards(int instanceId) => Of("event/claim_rank_rewards", instanceId);

    public static NetMsg.Builder PrepareForResolution(int instanceId) => Of("event/prepare_for_resolution", instanceId);

    /// <summary>
    /// The type is meant to be Top or Centered; it is passed on as it is, without a check.
    /// </summary>
    public static NetMsg.Builder Leaderboard(int instanceId, int maxEntries, string type) => Ranking("event/leaderboard", instanceId, maxEntries, type);

    public static NetMsg.Builder SquadronLeaderboard(int instanceId, int maxEntries, string type) => Ranking("event/squadron_leaderboard", instanceId, maxEntries, type);

    public static NetMsg.Builder SquadronRank(int instanceId) => NetMsg.Get("event/squadron_rank").Param("instance_id", instanceId);

    public static NetMsg.Builder StartExpedition(int instanceId, int phase) => OfPhase("event/start_expedition", instanceId, phase);

    public static NetMsg.Builder SpeedupExpeditionAttempt(int instanceId, int phase) => OfPhase("event/speedup_expedition_attempt", instanceId, phase);

    /// <summary>For the developer console: the attempt is gone, as if it had never begun.</summary>
    public static NetMsg.Builder DestroyExpeditionAttempt(int instanceId, int phase) => OfPhase("event/destroy_expedition_attempt", instanceId, phase);

    public static NetMsg.Builder ResetSkirmishProgression(int instanceId, int phase) => OfPhase("event/reset_skirmish_progression", instanceId, phase);

    public static NetMsg.Builder SkirmishHullRepair(int instanceId, int phase) => OfPhase("event/skirmish_hull_repair", instanceId, phase);

    public static NetMsg.Builder SkirmishClaimLoot(int instanceId, int phase) => OfPhase("event/skirmish_claim_loot", instanceId, phase);

    public static NetMsg.Builder SkirmishRerollLoot(int instanceId, int phase) => OfPhase("event/skirmish_reroll_loot", instanceId, phase);

    /// <summary>
    /// The difficulty goes along as plain text after the run and the phase, and is not checked
    /// here.
    /// </summary>
    public static NetMsg.Builder SkirmishDifficulty(int instanceId, int phase, string difficulty) => OfPhase("event/skirmish_difficulty", instanceId, phase).Param("difficulty", difficulty);

    /// <summary>For the developer console: how long the points of a phase are counted.</summary>
    public static NetMsg.Builder SetPhaseCompletionDelay(int instanceId, int delaySeconds) =>
        Of("admin/set_voyage_event_phase_completion_delay", instanceId).Param("delay", delaySeconds);

    /// <summary>
    /// The one place where posts name the run; a new name for the parameter must also go into the
    /// GET requests, which write it themselves.
    /// </summary>
    private static NetMsg.Builder Of(string path, int instanceId) => NetMsg.Post(path).Param("instance_id", instanceId);

    /// <summary>
    /// Adds the phase to what Of builds: run 12 and phase 2 post instance_id=12 and phase=2.
    /// </summary>
    private static NetMsg.Builder OfPhase(string path, int instanceId, int phase) => Of(path, instanceId).Param("phase", phase);

    /// <summary>
    /// Both rankings share these parameters and differ only in their path, so a change here reaches
    /// captains and squadrons alike.
    /// </summary>
    private static NetMsg.Builder Ranking(string path, int instanceId, int maxEntries, string type) =>
        NetMsg.Get(path).Param("instance_id", instanceId).Param("max", maxEntries).Param("type", type);
}
