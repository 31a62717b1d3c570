using Game.Archetype;

/// <summary>What the player does in the gauntlet.</summary>
public static class GauntletMessages
{
    private const int ContestCrewCount = 5;

    /// <summary>The gauntlet comes with the character.</summary>
    public static void Status(int gauntletId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        SendWrapped(NetMsg.Get("gauntlet/status").Param("gauntlet_id", gauntletId), success, error);

    /// <summary>Enters with five of the crew.</summary>
    public static void EnterCrewContestGauntlet(int[] crewIds, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        var request = NetMsg.Post("gauntlet/enter_crew_contest_gauntlet");
        for (var i = 0; i < ContestCrewCount; i++) request.Param($"crew{i + 1}_id", crewIds[i]);
        SendWrapped(request, success, error);
    }

    /// <summary>The reply holds the result under "contest".</summary>
    public static void ExecuteCrewContest(int gauntletId, int crewId, int opponentId, int opponentCrewId, bool boost, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        var request = NetMsg.Post("gauntlet/execute_crew_contest").Param("gauntlet_id", gauntletId).Param("crew_id", crewId)
            .Param("opponent_id", opponentId).Param("op_crew_id", opponentCrewId).Param("boost", boost);
        if (Gauntlet.ForceWin) request.Param("force_win", true);
        SendWrapped(ForceReward(request), success, error);
    }

    public static void RefreshOpponentPoolAndReviveCrew(int gauntletId, bool pay, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        SendWrapped(NetMsg.Post("gauntlet/refresh_opp_pool_and_revive_crew").Param("gauntlet_id", gauntletId).Param("pay", $"{pay}"), success, error);

    /// <summary>Saving keeps the wins in a row.</summary>
    public static void ReviveAfterCrewContestLoss(int gauntletId, int crewId, bool save, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        SendWrapped(NetMsg.Post("gauntlet/revive_after_crew_contest_loss").Param("gauntlet_id", gauntletId).Param("crew_id", crewId).Param("save", $"{save}"), success, error);

    /// <summary>Changes the gauntlet, although it is a GET: it must never be repeated by itself.</summary>
    public static void ClaimRankRewards(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        Gauntlet.dirty = true;
        SendWrapped(ForceReward(NetMsg.Get("gauntlet/claim_rank_rewards")), success, error);
    }

    public static void TopRankings(int gauntletId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("gauntlet/rankings").Param("gauntlet_id", gauntletId).OnSuccess(success).OnError(error).Send();

    public static void YourRankings(int gauntletId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("gauntlet/your_rankings").Param("gauntlet_id", gauntletId).OnSuccess(success).OnError(error).Send();

    /// <summary>Calls back once all crew of the gauntlet can be shown.</summary>
    public static NetMsg.CallbackDelegate MakeArchetypeCacheFetchSuccessWrapper(NetMsg.CallbackDelegate? success) => response =>
    {
        Character.Get.ActiveGauntlet?.FetchCrewArchetypes();
        ArchetypeCache.Get.WaitForComplete(() => success?.Invoke(response));
    };

    private static void SendWrapped(NetMsg.Builder request, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        request.OnSuccess(MakeArchetypeCacheFetchSuccessWrapper(success)).OnError(error).Send();

    private static NetMsg.Builder ForceReward(NetMsg.Builder request) =>
        string.IsNullOrEmpty(Gauntlet.ForceReward) ? request : request.Param("force_reward", Gauntlet.ForceReward);
}
