namespace Game.Behold;

public static class BeholdRewardMessages
{
    /// <summary>Takes one of the options of a roll. The reward comes as the first loot under "rewards".</summary>
    public static void ChooseOption(long rollId, long optionId, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("behold_reward/choose_option").Param("id", rollId).Param("option_id", optionId)
            .OnSuccess(TutorialStateMachineManager.AppendEvent(success, "BeholdChoice")).OnError(error).Send();
}
