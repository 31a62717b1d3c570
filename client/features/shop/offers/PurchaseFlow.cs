using System.Globalization;
using Core.GameServer.Net;
using Core.Platform.SDK.Payments;
using Core.Serialization.SmallerJSON;

namespace Game.Offers;

/// <summary>Buys one listing of a store, once, and tells the player when that fails.</summary>
/// <param name="onSuccess">Gets what the purchase has brought.</param>
/// <param name="useCoupon">Whether a coupon or a gift pays for it.</param>
public sealed class PurchaseFlow(IPlayerStoreView store, IPlayerListingView listing, Action<Rewards.EphemeralResponse> onSuccess, bool useCoupon)
{
    private const string InGameCurrency = "in_game_currency";
    private const int NotEnoughPremium = 300;

    /// <summary>Gives back whether it has been bought. After a failure the player has read why.</summary>
    public async Task<bool> ExecuteAsync()
    {
        if (listing.PriceType != InGameCurrency) throw new NotSupportedException($"Unknown price type: {listing.PriceType} of {listing.Symbol}");
        var reply = await CommerceMessages.ExecuteOfferV2Purchase(listing.Symbol, useCoupon).SendAsync(lockUI: true);
        if (reply.IsError)
        {
            await PurchaseFailure(reply, $"{store.Symbol}:{listing.Symbol}");
            return false;
        }
        onSuccess(Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply));
        return true;
    }

    /// <summary>Says that a purchase has failed, and ends when the player has read it.</summary>
    /// <param name="purchaseSymbol">For the log.</param>
    public static async Task PurchaseFailure(NetMsg.Response error, string purchaseSymbol)
    {
        var body = error.RequestTextAsDictionary;
        var code = body?.TryGetValue("ecode", out var value) == true && value is IConvertible number ? Convert.ToInt32(number, CultureInfo.InvariantCulture) : 0;
        Log.Warning($"We failed to purchase: {purchaseSymbol} : {code}");
        var popup = ConfirmationPopupPanel.Build().UseBigConfirm(true).ConfirmText(LanguageManager.Get("Okay"));
        if (code == NotEnoughPremium) popup.TTitle("GlimmeriteShortage").TMessage("GlimmeriteGetMore");
        else popup.TTitle("PurchaseFailed").TMessage("PurchaseFailureUnknown", body?.TryGetValue("message", out var reason) == true ? $"\n\n{reason}" : "");
        await popup.ShowAsync();
    }
}
