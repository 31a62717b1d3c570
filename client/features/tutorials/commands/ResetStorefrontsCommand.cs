using Game.Extensions;
using Game.Shop;

/// <summary>Ends a chapter in the shop, which has its own goods again from then on.</summary>
[TutorialCommandType("reset_storefronts")]
public sealed class ResetStorefrontsCommand : TutorialCommand
{
    public override void Serialize(IStreamSerializer s) { }

    public override void Execute(Action onComplete) => Reset(onComplete).Forget();

    private static async Task Reset(Action onComplete)
    {
        TutorialShop.PutBack();
        await TutorialRequest.SendAsync(NetMsg.Get("config/platform"));
        UIMgr.Instance.ClosePanel<ShopPanel>();
        onComplete();
    }
}
