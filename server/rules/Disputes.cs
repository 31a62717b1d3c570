using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Disputes end with the mission of the faction that the player has chosen.</summary>
internal static class Disputes
{
    /// <summary>Brings the captain a dispute, once.</summary>
    public static void Open(Call call, string symbol)
    {
        var archetype = call.World.Find("disputes", symbol)!;
        if (call.Character["disputes"].WithId(archetype.Int("id")) is null && call.Character["dispute_histories"].WithId(archetype.Int("desc_id")) is null)
            call.Add(call.Character["disputes"]!.AsArray(), Moment.FromData(archetype, call.Now)!.AsObject());
    }

    public static void EndWith(Call call, JsonObject mission)
    {
        var dispute = call.Character["disputes"].WithId(mission.Int("dispute_id", 0));
        var winner = dispute?["factions"].Objects().FirstOrDefault(faction => faction.Int("resolution_mission_id") == mission.Int("id"));
        if (dispute is null || winner is null)
            return;

        JsonObject?[] missions = [call.Character["accepted_missions"].WithId(dispute.Int("first_mission")), mission];
        var quests = missions.SelectMany(played => played?["quests"].Objects() ?? []).Where(quest => quest["mastery_levels"]!.AsArray().Count > 0).ToList();
        call.Add(call.Character["dispute_histories"]!.AsArray(), new JsonObject
        {
            ["id"] = dispute.Int("desc_id"),
            ["symbol"] = dispute.Text("symbol"),
            ["name"] = dispute.Text("name"),
            ["episode"] = dispute.Int("episode"),
            ["marker"] = dispute["marker"]!.DeepClone(),
            ["completed"] = true,
            ["faction_id"] = winner["id"]!.DeepClone(),
            ["mission_ids"] = new JsonArray(dispute.Int("first_mission"), mission.Int("id")),
            ["exclude_from_timeline"] = false,
            ["stars_earned"] = quests.Sum(quest => Missions.StarsOf(quest["mastery_levels"]![0]!.AsObject())),
            ["total_stars"] = quests.Count * Missions.StarsPerLevel,
        });
        var experience = mission.Int("character_xp_reward");
        Growth.Captain(call, experience);
        call.Ephemeral("rewards", new JsonObject
        {
            ["character_xp"] = experience,
            ["loot"] = new JsonArray([.. dispute["rewards"].Objects().Prepend(winner["reward"]!.AsObject()).Select(reward => Grants.Give(call, reward))]),
            ["text"] = mission.Text("description"),
        });
        call.Remove(dispute);
    }

    /// <summary>Adds the points of an answer or a mission to the faction that it names.</summary>
    public static void AddPoints(Call call, JsonNode? rewards, JsonObject? mission)
    {
        if (call.Character["disputes"].WithId(mission.Int("dispute_id", 0)) is not { } dispute)
            return;
        foreach (var reward in rewards.Objects().Where(reward => reward.Text("type") == "dispute"))
        {
            if (dispute["factions"].Objects().FirstOrDefault(faction => faction.Text("name") == reward.Text("name")) is { } faction)
                call.Set(faction, "points", faction.Int("points") + reward.Int("quantity"));
        }
    }
}
