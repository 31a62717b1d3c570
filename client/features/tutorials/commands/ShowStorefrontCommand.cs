using Core.Service;
using Game.Extensions;
using Game.Offers;

/// <summary>Shows the next special offer that the player has not seen, if there is one and it can be had.</summary>
[TutorialCommandType("show_store_front")]
public sealed class ShowStorefrontCommand : TutorialCommand
{
    public override void Serialize(IStreamSerializer s) { }

    public override void Execute(Action onComplete) => Show(onComplete).Forget();

    private static async Task Show(Action onComplete)
    {
        var stores = ServiceManager.Resolve<StoreService>();
        TutorialShop.Lock();
        try
        {
            if (await StoreService.RefreshSpecialOffersAsync() is { } error) Log.Warning($"There are no special offers: {error.Error}");
            else
            {
                var opened = new TaskCompletionSource();
                stores.TryToOpenSpecialOfferPopupWithNextOffer(opened.SetResult);
                await opened.Task;
            }
        }
        finally
        {
            TutorialShop.Unlock();
        }
        onComplete();
    }
}
