using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Missions that the factions offer.</summary>
internal static class Shuttles
{
    private static readonly TimeSpan _offered = TimeSpan.FromDays(1);

    /// <summary>A mission as the player gets it. A token, if there is one, is the item that has brought it.</summary>
    public static JsonObject Offer(PlayerState player, JsonObject template, int token, DateTimeOffset now)
    {
        var adventure = template.DeepClone().AsObject();
        adventure["id"] = player.NextId();
        adventure["token_archetype_id"] = token;
        foreach (var shuttle in adventure["shuttles"]!.AsArray())
        {
            shuttle!["id"] = player.NextId();
            shuttle["faction_id"] = adventure.Int("faction_id");
            shuttle["is_rental"] = false;
            shuttle["state"] = "Revealed";
            shuttle["expires_in"] = Moment.CountDown(now + _offered);
        }
        return adventure;
    }

    /// <summary>Brings the crew home, and has the faction offer another mission.</summary>
    public static void Return(Call call, JsonObject adventure, JsonObject shuttle)
    {
        var crew = call.Character["crew"].Objects()
            .Where(member => member.Text("active_status") == "OnShuttle" && member["active_id"]?.GetValue<int>() == shuttle.Int("id")).ToList();
        foreach (var member in crew)
            call.Set(member, "active_status", "Idle");

        // A mission succeeds as soon as it has a crew.
        var isSuccess = crew.Count > 0;
        call.Ephemeral("shuttle_results", new JsonObject
        {
            ["success"] = isSuccess,
            ["message"] = isSuccess ? "They are back, and pleased with themselves." : "The shuttle came back empty.",
            ["crew"] = new JsonArray([.. crew.Select(member => member["id"]!.DeepClone())]),
        });
        Grants.Answer(call, isSuccess ? shuttle["rewards"].Objects() : []);

        var adventures = call.Character["shuttle_adventures"]!.AsArray();
        call.Remove(adventure);
        if (adventure.Int("token_archetype_id") != 0)
            return;
        var templates = call.World["shuttles"].Objects().ToList();
        var next = (templates.FindIndex(t => t.Text("symbol") == adventure.Text("symbol")) + 1) % templates.Count;
        call.Add(adventures, Offer(call.Player, templates[next], token: 0, call.Now));
    }
}
