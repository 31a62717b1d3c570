using System.Text.Json.Nodes;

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
        var symbol = call.World["factions"].WithId(faction.Id)!.Text("symbol");
        var gifts = FactionShops.Gifts(FactionShops.Find(call, FactionShops.LayoutOf(symbol))).Where(gift => faction.Reputation >= gift.Int("from_reputation") && !Rights.HasHad(call.Player, gift.Text("symbol")));
        foreach (var gift in gifts.ToList())
        {
            Coupons.Give(call, gift.Text("symbol"));
            Mail.Send(call, new(gift["letter"]!.DeepClone().AsObject()) { Reason = MailReason.Info });
        }
    }
}
