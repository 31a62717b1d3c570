using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which shuttle missions for some factions bring points, to the captain and to the faction.</summary>
internal sealed class ShuttleEvents : EventContent
{
    private const int MissionPoints = 200;

    public override string Kind => "shuttles";

    /// <summary>
    /// What a mission brings in the event in which its faction takes part, as the client names it beforehand: while several run, one that a
    /// token has paid for in that on which it was spent.
    /// </summary>
    public static IEnumerable<JsonObject> Rewards(Call call, ShuttleAdventureRecord adventure)
    {
        var (faction, spentOn) = (adventure.FactionId, adventure.EventId);
        return call.Character["events"].Objects()
            .Where(running => GameEvents.IsOpen(running, call.Now)
                && running["content"]?["shuttles"].Objects().Any(mission => mission.Int("token") == TokenOf(call.World, faction)) == true)
            .OrderByDescending(running => running.Int("instance_id") == spentOn).Take(1)
            .Select(running => Points(running, MissionPoints, faction));
    }

    /// <summary>What an event changes about a mission; null when none does. A mission that a token has paid for stays as it is.</summary>
    public static JsonObject? MissionOf(Call call, ShuttleAdventureRecord adventure)
    {
        if (adventure.TokenId != 0)
            return null;
        var token = TokenOf(call.World, adventure.FactionId);
        return call.Character["events"].Objects().SelectMany(running => running["content"]?["shuttles"].Objects() ?? []).FirstOrDefault(mission => mission.Int("token", 0) == token);
    }

    /// <summary>How many missions the other captains of a squadron have finished for an event since a moment.</summary>
    public static int CountMissions(Call call, JsonObject running, int squad, DateTimeOffset since) =>
        GameEvents.CountSteps(call, running, "shuttles", squad, MissionPoints, since);

    public override JsonObject Begin(World world, JsonObject running, JsonObject phase) => new()
    {
        ["content_type"] = Kind,
        ["shuttles"] = new JsonArray([.. phase["factions"].Ints().Select(faction => new JsonObject
        {
            ["token"] = TokenOf(world, faction),
            ["allow_borrow"] = true,
            ["crew_bonuses"] = phase["crew_bonuses"]?.DeepClone() ?? new JsonObject(),
            ["shuttle_mission_rewards"] = new JsonArray([Points(running, MissionPoints, faction), .. world["factions"].WithId(faction)!["shuttle_mission_rewards"].Objects().Select(reward => reward.DeepClone())]),
        })]),
    };

    /// <summary>No mission counts for the event any more.</summary>
    public override void End(Call call, JsonObject running) => call.Set(running["content"]!.AsObject(), "shuttles", new JsonArray());

    private static int TokenOf(World world, int faction) => world["config"]["tokens"].Objects().FirstOrDefault(token => token.Int("faction_id") == faction).Int("id", -1);
}
