namespace Game.Behold;

public static class BeholdRewardFlow
{
    /// <summary>A step of the start that lets the player choose from all rolls that no feature holds.</summary>
    public static Action<Action> PendingBeholdRewardRollChoiceOpener() => next =>
        PurchaseResultsPanel.OpenAsync([.. Character.Get.BeholdRewardRolls.Where(roll => roll.NonEscrow).Select(roll => roll.MakeRewardProxy())], next).Forget();
}
