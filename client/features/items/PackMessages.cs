public static class PackMessages
{
    /// <summary>Takes one of the things that a pack offers, which comes under "rewards".</summary>
    public static void Choose(int packId, int choiceIndex, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("packs/choose").Param("id", packId).Param("choice", choiceIndex)
            .OnSuccess(TutorialStateMachineManager.AppendEvent(success, "BeholdChoice")).OnError(error).Send();
}
