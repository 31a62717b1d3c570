using Game.Archetype;

/// <summary>What the player does in the gauntlet.</summary>
public static class GauntletMessages
{
    /// <summary>The reply brings the gauntlet with the character.</summary>
    public static void Status(int gauntletId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("gauntlet/status").Param("gauntlet_id", gauntletId).OnSuccess(MakeArchetypeCacheFetchSuccessWrapper(success)).OnError(error).Send();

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
}
