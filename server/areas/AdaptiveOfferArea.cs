namespace LocalServer.Areas;

/// <summary>The offer that is made to this player alone.</summary>
internal static class AdaptiveOfferArea
{
    public static void Map(Routes routes)
    {
        routes.Get("adaptive_offers/get_offer", PersonalOfferRecord.Repeat);
        routes.Post("adaptive_offers/decline", PersonalOffers.Decline);
        routes.OnDeed(PersonalOffers.Hear);
    }
}
