using Game.Archetype;

/// <summary>
/// What the player does in the gauntlet. All but the rankings change who takes part, so they are sent with <see cref="SendWithCrewAsync"/>.
/// </summary>
public static class GauntletMessages
{
    private const int ContestCrewCount = 5;

    /// <summary>The gauntlet comes with the character.</summary>
    public static NetMsg.Builder Status(int gauntletId) => NetMsg.Get("gauntlet/status").Param("gauntlet_id", gauntletId);

    /// <summary>Enters with five of the crew.</summary>
    public static NetMsg.Builder EnterCrewContestGauntlet(int[] crewIds)
    {
        var request = NetMsg.Post("gauntlet/enter_crew_contest_gauntlet");
        for (var i = 0; i < ContestCrewCount; i++) request.Param($"crew{i + 1}_id", crewIds[i]);
        return request;
    }

    /// <summary>The reply holds the result under "contest".</summary>
    public static NetMsg.Builder ExecuteCrewContest(int gauntletId, int crewId, int opponentId, int opponentCrewId, bool boost)
    {
        var request = NetMsg.Post("gauntlet/execute_crew_contest").Param("gauntlet_id", gauntletId).Param("crew_id", crewId)
            .Param("opponent_id", opponentId).Param("op_crew_id", opponentCrewId).Param("boost", boost);
        if (Gauntlet.ForceWin) request.Param("force_win", true);
        return ForceReward(request);
    }

    public static NetMsg.Builder RefreshOpponentPoolAndReviveCrew(int gauntletId, bool pay) =>
        NetMsg.Post("gauntlet/refresh_opp_pool_and_revive_crew").Param("gauntlet_id", gauntletId).Param("pay", $"{pay}");

    /// <summary>Saving keeps the wins in a row.</summary>
    public static NetMsg.Builder ReviveAfterCrewContestLoss(int gauntletId, int crewId, bool save) =>
        NetMsg.Post("gauntlet/revive_after_crew_contest_loss").Param("gauntlet_id", gauntletId).Param("crew_id", crewId).Param("save", $"{save}");

    /// <summary>Changes the gauntlet, although it is a GET: it must never be repeated by itself.</summary>
    public static NetMsg.Builder ClaimRankRewards()
    {
        Gauntlet.dirty = true;
        return ForceReward(NetMsg.Get("gauntlet/claim_rank_rewards"));
    }

    public static NetMsg.Builder TopRankings(int gauntletId) => NetMsg.Get("gauntlet/rankings").Param("gauntlet_id", gauntletId);

    public static NetMsg.Builder YourRankings(int gauntletId) => NetMsg.Get("gauntlet/your_rankings").Param("gauntlet_id", gauntletId);

    /// <summary>Sends a request that changes who takes part, and gives the reply once all of them can be shown.</summary>
    public static async Task<NetMsg.Response> SendWithCrewAsync(this NetMsg.Builder request, bool lockUI)
    {
        using var scope = lockUI ? UIMgr.Instance.MakeLockScope(request, true) : default;
        var reply = await request.SendAsync(lockUI: false);
        if (!reply.IsError) await PrepareCrewAsync();
        return reply;
    }

    /// <summary>Ends once everybody who takes part can be shown.</summary>
    public static Task PrepareCrewAsync()
    {
        Character.Get.ActiveGauntlet?.FetchCrewArchetypes();
        return ArchetypeCache.Get.WaitForCompleteAsync();
    }

    private static NetMsg.Builder ForceReward(NetMsg.Builder request) =>
        string.IsNullOrEmpty(Gauntlet.ForceReward) ? request : request.Param("force_reward", Gauntlet.ForceReward);
}
