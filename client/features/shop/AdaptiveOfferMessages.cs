/// <summary>The offer that the server makes to this player alone.</summary>
public static class AdaptiveOfferMessages
{
    public static void GetOffer(NetMsg.CallbackDelegate? success = null, NetMsg.CallbackDelegate? error = null) =>
        NetMsg.Get("adaptive_offers/get_offer", success, error);
}
