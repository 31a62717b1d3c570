/// <summary>The offer that the server makes to this player alone.</summary>
public static class AdaptiveOfferMessages
{
    public static NetMsg.Builder GetOffer() => NetMsg.Get("adaptive_offers/get_offer");

    /// <summary>The player never wants to see this one again.</summary>
    public static NetMsg.Builder Decline() => NetMsg.Post("adaptive_offers/decline");
}
