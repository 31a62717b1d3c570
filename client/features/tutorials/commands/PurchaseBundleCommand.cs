using Game.Extensions;

/// <summary>Buys something for the game's own money, and shows what it has brought. If the shop refuses, the tutorial goes on without it.</summary>
[TutorialCommandType("purchase_bundle")]
public sealed class PurchaseBundleCommand : TutorialCommand
{
    private const float DisplayTime = 1;
    private const double Pause = 0.2;

    private string bundle_symbol = "";
    private bool show_ui;
    private bool show_cookie_ui;

    public override void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("bundle_symbol", ref bundle_symbol);
        s.Serialize("show_ui", ref show_ui);
        s.Serialize("show_cookie_ui", ref show_cookie_ui);
    }

    public override void Execute(Action onComplete) => Buy(onComplete).Forget();

    private async Task Buy(Action onComplete)
    {
        var reply = await TutorialRequest.SendAsync(CommerceMessages.ExecuteOfferV2Purchase(bundle_symbol, useEntitlement: false));
        var loot = reply.IsError || !show_ui && !show_cookie_ui ? [] : Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards?.loot ?? [];
        if (show_ui && !reply.IsError)
        {
            await PurchaseResultsPanel.OpenAsync(loot, static () => { });
            // What follows the results may have been replaced by something else.
            await UIMgr.Instance.ModalCompletion(UIMgr.Instance.FindPanel<PurchaseResultsPanel>()!);
            Finish();
            return;
        }
        foreach (var reward in loot)
        {
            await SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(reward, displayTime: DisplayTime));
            await Loop.Delay(Pause);
        }
        Finish();

        void Finish()
        {
            TutorialStateMachineManager.Instance.FireEvent("BundlePurchased", ("symbol", bundle_symbol));
            onComplete();
        }
    }
}
