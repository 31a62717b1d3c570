namespace Game.Behold;

public static class BeholdRewardMessages
{
    /// <summary>Takes one of the options of a roll. The reward comes as the first loot under "rewards".</summary>
    public static Task<NetMsg.Response> ChooseOptionAsync(long rollId, long optionId) =>
        TutorialStateMachineManager.SendForEventAsync(NetMsg.Post("behold_reward/choose_option").Param("id", rollId).Param("option_id", optionId), "BeholdChoice");
}
