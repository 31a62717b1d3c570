/// <summary>Missions, their quests, and travel between places.</summary>
public static partial class MissionMessages
{
    public static NetMsg.Builder AcceptMissionBySymbol(string symbol) => NetMsg.Get("mission/accept").Param("symbol", symbol);

    public static NetMsg.Builder EnterContinuum() => NetMsg.Post("mission/enter_continuum");

    /// <summary>Brings back the jackpots that have been claimed.</summary>
    public static NetMsg.Builder ResetRewards(int missionId) => NetMsg.Post("mission/reset_rewards").Param("id", missionId);

    public static NetMsg.Builder Info(int id) => NetMsg.Get("mission/info").Param("id", id);
    public static NetMsg.Builder Info(int[] ids) => NetMsg.Get("mission/info").ArrayParam("ids", ids);
    public static NetMsg.Builder Info(string symbol) => NetMsg.Get("mission/info").Param("symbol", symbol);

    /// <summary>The whole missions come with the character.</summary>
    public static NetMsg.Builder Info(int[] ids, string[] symbols) => NetMsg.Get("mission/info").ArrayParam("ids", ids).ArrayParam("symbols", symbols);

    /// <summary>Accepts a cadet challenge, which comes with the reply.</summary>
    public static NetMsg.Builder EnterCadet(int id)
    {
        var request = NetMsg.Post("mission/enter_cadet").Param("id", id);
        return Character.Get.cadetOverridden ? request.Param("cadet_overridden", "True") : request;
    }

    public static NetMsg.Builder StartQuest(int id, bool isContinuum)
    {
        var request = NetMsg.Get("quest/start").Param("id", id);
        return isContinuum ? request.Param("continuum", true) : request;
    }

    /// <summary>The reply is the quest with its challenges as they are at that level.</summary>
    public static NetMsg.Builder ConflictInfo(int questId, bool isContinuum, Quest.MasteryLevel masteryLevel)
    {
        var request = NetMsg.Get("quest/conflict_info").Param("id", questId);
        if (isContinuum) request.Param("continuum", "true");
        return request.Param("mastery_level", (int)masteryLevel);
    }

    /// <summary>An answer in a dialogue.</summary>
    public static NetMsg.Builder QuestChoice(int questId, int eventInstanceId, string screenId, int button) =>
        NetMsg.Get("quest/choose").Param("id", questId).Param("event_instance_id", eventInstanceId).Param("screen", screenId).Param("button", button).AsDeed();

    public static NetMsg.Builder CompleteAnimation(int questId) => NetMsg.Get("quest/complete_animation").Param("id", questId).AsDeed();

    /// <summary>Gives the loot of the last quest once more, for a film. It comes under "rewards".</summary>
    public static NetMsg.Builder DoubleRewards(int missionId) => NetMsg.Post("quest/double_rewards").Param("mission_id", missionId);

    /// <summary>Sets off to a place.</summary>
    public static NetMsg.Builder NavigateToPlace(string placeSymbol) => NetMsg.Get("player/navigate_to_place").Param("place", placeSymbol);

    /// <summary>The ship has come to a place in another system. Other people are there, so the chat's channels change.</summary>
    public static void Arrive(string placeSymbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("player/arrive_at_place").Param("place", placeSymbol).OnSuccess(reply =>
        {
            success?.Invoke(reply);
            NotificationChatMessages.RefreshChatInfo();
        }).OnError(error).Send();
}
