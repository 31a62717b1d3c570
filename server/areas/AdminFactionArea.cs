/*
 * Changes the player's reputation with a faction, the number of shuttles flown for it, and the end
 * of what factions give for won events. The shuttle counts lie in the player's hidden data, one
 * for each faction. The deed handler in Map adds to them, CountShuttles overwrites them, and both
 * read the old number through FlownFor.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>What the factions think of developers.</summary>
internal static class AdminFactionArea
{
    private const int MostSeconds = 365 * 24 * 60 * 60, MostShuttles = 100_000;
    private const string Flown = "faction_shuttles", Shuttle = "shuttle_adventure";

    public static void Map(Routes routes)
    {
        routes.Get("admin/modify_reputation", ChangeReputation, "faction", "amount");
        routes.Get("admin/expire_faction_winners", EndThanks, "seconds");
        routes.Get("admin/override_completed_shuttle_count", CountShuttles, "faction", "count");
        routes.OnDeed((call, deed) =>
        {
            // Deeds of another kind or without a shuttle in With are passed over. A deed may stand
            // for several: 12 flown and a Count of 2 make 14.
            if (deed is { Kind: Shuttle, With: { } flown } && new ShuttleAdventureRecord(flown).FactionId is var faction)
                call.Remember(Flown, $"{faction}", FlownFor(call, faction) + deed.Count);
        });
    }

    private static void ChangeReputation(Call call)
    {
        var faction = FactionRecord.IdOf(call.World, call.Text("faction")) ?? throw new GameError(400, "There is no such faction");
        var (known, amount) = (FactionRecord.Find(call, faction)!, call.Int("amount"));
        // A gain goes through Grants as a reward, cut to the highest reputation. A loss is written
        // straight to the record and stops at 0: 30 with -50 gives 0. The sum is made as a long,
        // so that a very low amount can't wrap round.
        if (amount > 0)
            Grants.Give(call, new RewardRecord(RewardType.Faction) { Of = faction, Quantity = Math.Min(amount, Grants.HighestReputation) });
        else
            known.Reputation = (int)Math.Max(0, (long)known.Reputation + amount);
    }

    /// <summary>Also what counts the shuttles of all factions together changes by the difference.</summary>
    private static void CountShuttles(Call call)
    {
        var faction = FactionRecord.IdOf(call.World, call.Text("faction")) ?? throw new GameError(400, "There is no such faction");
        // The old count has to be read before the new one is stored, as the tasks move by the
        // difference.
        var (before, now) = (FlownFor(call, faction), Math.Clamp(call.Int("count"), 0, MostShuttles));
        call.Remember(Flown, $"{faction}", now);
        // From 10 to 25 shuttles, a task at 40 of 50 would reach 55 and stops at 50. A lower count
        // takes progress away, down to 0 at the least.
        foreach (var task in TaskRecord.Of(call.Player, call).Where(static task => task is { IsForOnce: true, Category: Shuttle } && task.Rewards.Any()))
            task.Progress = Math.Clamp(task.Progress + now - before, 0, task.Goal);
    }

    private static int FlownFor(Call call, int faction) => (int?)call.Player.Hidden[Flown]?[$"{faction}"] ?? 0;

    /// <summary>Has all that factions give for a won event end at one moment.</summary>
    private static void EndThanks(Call call)
    {
        // Worked out once, so that everything ends at the same moment. Negative seconds count as
        // 0, which means now.
        var end = call.Now.AddSeconds(Math.Clamp(call.Int("seconds"), 0, MostSeconds));
        foreach (var faction in FactionRecord.Of(call.Player, call).Where(faction => faction.Thanks.Any()))
            faction.Thanks = faction.Thanks.Select(thanks => thanks.Until(end));
    }
}
