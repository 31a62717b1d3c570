/// <summary>Missions, their quests, and travel between places.</summary>
public static class MissionMessages
{
    /// <summary>The whole missions come with the character.</summary>
    public static void Info(int[] ids, string[] symbols, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("mission/info").ArrayParam("ids", ids).ArrayParam("symbols", symbols).OnSuccess(success).OnError(error).Send();

    /// <summary>
    /// Builds and sends in one go; either callback may be null, and they run when the reply comes
    /// in a later frame.
    /// </summary>
    public static void StartQuest(int id, bool isContinuum, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        var request = NetMsg.Get("quest/start").Param("id", id);
        // An ordinary quest leaves the parameter out instead of sending false. The result of Param
        // is not kept, so this relies on the builder changing in place.
        if (isContinuum) request.Param("continuum", true);
        // Send comes last, because the callbacks and parameters must be attached by then.
        request.OnSuccess(success).OnError(error).Send();
    }

    /// <summary>An answer in a dialogue.</summary>
    public static void QuestChoice(int questId, int eventInstanceId, string screenId, int button, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("quest/choose").Param("id", questId).Param("event_instance_id", eventInstanceId).Param("screen", screenId).Param("button", button)
            .OnSuccess(success).OnError(error).Send();
}
