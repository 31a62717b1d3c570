/*
 * Carries out the copying: a press is checked for payment, then for a full tank, then confirmed,
 * and only then is the request sent and the new item revealed.
 */
using Game.Archetype;

public sealed partial class FuelTankPanel
{
    private const int BadRequest = 400;

    private void AttemptReplicate()
    {
        // Payment comes first. Once it is completed the whole check runs again, so a tank that
        // isn't full is still caught.
        if (Price is { } price && !Account.Instance.CanPay(price)) PurchasePopupPanel.Build().Cost(price).OnCompletion(AttemptReplicate).Show();
        else if (!FuelTankIsFull())
            ConfirmationPopupPanel.Tell("FuelPopupWarningTitle", "FuelPopupWarningBody");
        else ConfirmationPopupPanel.Build().TTitle("ReplicatorGeneralWarningTitle").TMessage("ReplicatorActionPopupWarningBody").TDeed("ReplicatorBurn").FuelTank(FuelComponents).OnConfirm(Replicate).Show();
    }

    private async void Replicate()
    {
        // Kept in a local, since the field can change or become null while the reply is awaited.
        if (replicatorTargetArchetype is not { } target) return;
        // Some things lie in several stacks.
        var fuels = FuelComponents.GroupBy(entry => entry.Item.ArchetypeId).ToDictionary(same => same.Key, same => same.Sum(entry => entry.FuelTankQuantity));
        var reply = await ItemMessages.Replicate(target.id, fuels).SendAsync(lockUI: true);
        if (reply is { IsError: true, StatusCode: BadRequest } && target.symbol?.Contains("vessium", StringComparison.Ordinal) == true)
            ConfirmationPopupPanel.Tell("ReplicateVessiumTitle", "ReplicateVessiumMessage");
        else if (!ErrorPanel.TryHandleError(reply)) await Reveal(target);
    }

    private async Task Reveal(ItemArchetype target)
    {
        stand.Flash();
        await SpecialRewardPopup.RevealAsync(popup => popup.ShowItem(target));
        // Close sets the field to null, so a panel that was closed or opened for another item
        // during the reveal skips the callback.
        if (target == replicatorTargetArchetype) onReplicationComplete?.Invoke();
    }
}
