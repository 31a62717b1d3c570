namespace LocalServer;

/// <summary>Once a faction thinks well of the captain, it puts something aside in its shop and writes a letter about it.</summary>
internal static class FactionGifts
{
    private const string Shops = "gf_factionshops";

    /// <summary>What the factions write. Each letter leads to the shop of its own.</summary>
    public static IEnumerable<Letter> Letters(World world) => ShopPlan.All(world).SelectMany(shop => shop.Gifts, Write);

    public static void Hear(Call call, Deed deed)
    {
        if (deed is not { Kind: "faction_reputation", With: { } with } || !Openings.IsOpen(call, Shops))
            return;
        var faction = new FactionRecord(with);
        var shop = FactionShops.Find(call, FactionShops.LayoutOf(faction.SymbolIn(call.World)));
        var gifts = shop.Gifts.Where(gift => faction.Reputation >= gift.GiftReputation && !Rights.HasHad(call.Player, gift.Symbol));
        foreach (var gift in gifts.ToList())
        {
            Coupons.Give(call, gift.Symbol);
            Mail.Send(call, Write(shop, gift));
        }
    }

    private static Letter Write(ShopPlan shop, ShopGood gift) => new(gift.Letter) { Reason = MailReason.Info, LeadsTo = $"goto {shop.Layout}" };
}
