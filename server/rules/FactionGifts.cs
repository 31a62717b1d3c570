namespace LocalServer;

/// <summary>Once a faction thinks well of the captain, it puts something aside in its shop and writes a letter about it.</summary>
internal static class FactionGifts
{
    private const string Shops = "gf_factionshops";

    public static void Hear(Call call, Deed deed)
    {
        if (deed is not { Kind: "faction_reputation", With: { } with } || !Openings.IsOpen(call, Shops))
            return;
        var faction = new FactionRecord(with);
        var shop = FactionShops.LayoutOf(faction.SymbolIn(call.World));
        var gifts = FactionShops.Find(call, shop).Gifts.Where(gift => faction.Reputation >= gift.GiftReputation && !Rights.HasHad(call.Player, gift.Symbol));
        foreach (var gift in gifts.ToList())
        {
            Coupons.Give(call, gift.Symbol);
            Mail.Send(call, new(gift.Letter) { Reason = MailReason.Info, LeadsTo = $"goto {shop}" });
        }
    }
}
