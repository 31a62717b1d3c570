using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>What the factions think of developers.</summary>
internal static class AdminFactionArea
{
    private const int MostSeconds = 365 * 24 * 60 * 60;

    public static void Map(Routes routes)
    {
        routes.Get("admin/modify_reputation", ChangeReputation, "faction", "amount");
        routes.Get("admin/expire_faction_winners", EndThanks, "seconds");
    }

    private static void ChangeReputation(Call call)
    {
        var faction = FactionRecord.IdOf(call.World, call.Text("faction")) ?? throw new GameError(400, "There is no such faction");
        var (known, amount) = (FactionRecord.Find(call, faction)!, call.Int("amount"));
        if (amount > 0)
            Grants.Give(call, new RewardRecord(RewardType.Faction) { Of = faction, Quantity = Math.Min(amount, Grants.HighestReputation) });
        else
            known.Reputation = (int)Math.Max(0, (long)known.Reputation + amount);
    }

    /// <summary>Has all that factions give for a won event end at one moment.</summary>
    private static void EndThanks(Call call)
    {
        var end = call.Now.AddSeconds(Math.Clamp(call.Int("seconds"), 0, MostSeconds));
        foreach (var faction in FactionRecord.Of(call.Player, call).Where(faction => faction.Thanks.Any()))
            faction.Thanks = faction.Thanks.Select(thanks => thanks.Until(end));
    }
}
