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
        var faction = call.World.Find("factions", call.Text("faction")) ?? throw new GameError(400, "There is no such faction");
        var (known, amount) = (call.Character["factions"].WithId(faction.Int("id"))!, call.Int("amount"));
        if (amount > 0)
            Grants.Give(call, new() { ["type"] = "faction", ["id"] = faction.Int("id"), ["quantity"] = Math.Min(amount, Grants.HighestReputation) });
        else
            call.Set(known, "reputation", (int)Math.Max(0, (long)known.Int("reputation") + amount));
    }

    /// <summary>Has all that factions give for a won event end at one moment.</summary>
    private static void EndThanks(Call call)
    {
        var end = call.Now.AddSeconds(Math.Clamp(call.Int("seconds"), 0, MostSeconds));
        foreach (var faction in call.Character["factions"].Objects().Where(faction => faction["event_winner_rewards"].Objects().Any()))
        {
            call.Set(faction, "event_winner_rewards", new JsonArray([.. faction["event_winner_rewards"].Objects().Select(thanks =>
            {
                var ending = thanks.DeepClone().AsObject();
                ending["expires_in"] = Moment.CountDown(end);
                return (JsonNode)ending;
            })]));
        }
    }
}
