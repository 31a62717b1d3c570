public static class PackMessages
{
    /// <summary>Takes one of the things that a pack offers, which comes under "rewards".</summary>
    public static Task<NetMsg.Response> ChooseAsync(int packId, int choiceIndex) =>
        TutorialStateMachineManager.SendForEventAsync(NetMsg.Post("packs/choose").Param("id", packId).Param("choice", choiceIndex), "BeholdChoice");
}
