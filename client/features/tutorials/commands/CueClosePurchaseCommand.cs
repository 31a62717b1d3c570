/*
 * Hands the purchase results panel a continuation that closes the shop, and completes at once,
 * without waiting for the panel to load or for a purchase.
 */
using Game.Shop;

/// <summary>After the next purchase the player leaves the shop.</summary>
[TutorialCommandType("cue_close_purchase")]
public sealed class CueClosePurchaseCommand : TutorialCommand
{
    public override void Serialize(IStreamSerializer s) { }

    public override void Execute(Action onComplete)
    {
        UIMgr.Instance.LoadPanel(typeof(PurchaseResultsPanel)).Then(static panel => ((PurchaseResultsPanel)panel).SetContinuationOverride(UIMgr.Instance.ClosePanel<ShopPanel>));
        onComplete();
    }
}
