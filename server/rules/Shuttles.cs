using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Missions that the factions offer.</summary>
internal static class Shuttles
{
    private const int CaptainXp = 5, CrewXp = 20, MissionEsteem = 5;

    private static readonly TimeSpan _offered = TimeSpan.FromDays(1);

    /// <summary>The mission that a charter of a faction brings.</summary>
    public static JsonObject Chartered(World world, int faction) => world["shuttles"].Objects().First(template => template.Int("faction_id") == faction);

    /// <summary>A mission as the player gets it. A token, if there is one, is the item that has brought it.</summary>
    public static JsonObject Offer(PlayerState player, JsonObject template, int token, DateTimeOffset now)
    {
        var adventure = template.DeepClone().AsObject();
        adventure.Remove("captain_level");
        adventure["id"] = player.NextId();
        adventure["token_archetype_id"] = token;
        var thanks = Thanks(player, adventure.Int("faction_id"), now);
        if (thanks is not null)
        {
            adventure["challenge_rating"] = Math.Max(0, adventure.Int("challenge_rating") + thanks.Int("cr_modifier"));
            adventure["completes_in_seconds"] = (int)(adventure.Int("completes_in_seconds") * thanks.Number("time_modifier"));
        }
        foreach (var shuttle in adventure["shuttles"]!.AsArray())
        {
            shuttle!["id"] = player.NextId();
            shuttle["faction_id"] = adventure.Int("faction_id");
            shuttle["is_rental"] = false;
            shuttle["state"] = "Revealed";
            shuttle["expires_in"] = Moment.CountDown(now + _offered);
            foreach (var reward in thanks?["rewards"].Objects() ?? [])
                shuttle["rewards"]!.AsArray().Add(reward.DeepClone());
        }
        return adventure;
    }

    /// <summary>What a faction still gives for having won an event; the one that ends first counts, as the client shows it.</summary>
    private static JsonObject? Thanks(PlayerState player, int faction, DateTimeOffset now) => player.Character["factions"].WithId(faction)?["event_winner_rewards"].Objects()
        .Where(won => won["expires_in"] is JsonObject end && Moment.Read(end) > now).MinBy(won => Moment.Read(won["expires_in"]!));

    /// <summary>Brings the crew home, and has the faction offer another mission.</summary>
    public static void Return(Call call, JsonObject adventure, JsonObject shuttle)
    {
        var crew = call.Character["crew"].Objects()
            .Where(member => member.Text("active_status") == "OnShuttle" && member.Int("active_id", 0) == shuttle.Int("id")).ToList();
        foreach (var member in crew)
            call.Set(member, "active_status", "Idle");
        var hasBorrowed = SquadronCrew.GiveBack(call, shuttle);

        // Those that were away before chances were kept have nothing to fear.
        var isSuccess = (crew.Count > 0 || hasBorrowed) && call.Random.NextDouble() < shuttle.Number("chance", 1);
        call.Ephemeral("shuttle_results", new JsonObject
        {
            ["success"] = isSuccess,
            ["message"] = isSuccess ? "They are back, and pleased with themselves." : "They are back, all of them. That is the good news.",
            ["crew"] = new JsonArray([.. crew.Select(member => member["id"]!.DeepClone())]),
        });
        Grants.Answer(call, CaptainXp, [.. crew.Select(member => new CrewRecord(member, call))], CrewXp, isSuccess ? [.. Rewards(shuttle), Esteem(call, adventure.Int("faction_id")), .. ShuttleEvents.Rewards(call, adventure)] : []);
        if (isSuccess)
            call.Did("shuttle_adventure", with: adventure);
        Replace(call, adventure, shuttle);
    }

    /// <summary>What was promised, and a fifth more for each step of a boost that brings more.</summary>
    private static IEnumerable<JsonObject> Rewards(JsonObject shuttle) => shuttle["rewards"].Objects().Select(reward =>
    {
        var brought = reward.DeepClone().AsObject();
        brought["quantity"] = reward.Int("quantity") + (reward.Int("quantity") * shuttle.Int("reward_modifier", 0) + 4) / 5;
        return brought;
    });

    /// <summary>A faction thinks better of whoever has helped it.</summary>
    private static JsonObject Esteem(Call call, int factionId)
    {
        var faction = call.Character["factions"].WithId(factionId)!;
        return new() { ["type"] = "faction", ["id"] = factionId, ["name"] = faction["name"]!.DeepClone(), ["icon"] = faction["icon"]!.DeepClone(), ["quantity"] = MissionEsteem };
    }

    /// <summary>Sends a crew on its way. The boost is used up.</summary>
    public static void Start(Call call, JsonObject adventure, JsonObject shuttle, List<JsonObject> crew, JsonObject? boost, bool isRental)
    {
        for (var seat = 0; seat < crew.Count; seat++)
        {
            call.Set(crew[seat], "active_status", "OnShuttle");
            call.Set(crew[seat], "active_id", shuttle.Int("id"));
            call.Set(crew[seat], "active_index", seat);
        }
        call.Set(shuttle, "chance", ShuttleChance.Of(call, adventure, shuttle, crew, boost));
        call.Set(shuttle, "reward_modifier", boost.Int("reward_modifier", 0));
        call.Set(shuttle, "is_rental", isRental);
        call.Set(shuttle, "state", "InProcess");
        var seconds = Math.Max(1, adventure.Int("completes_in_seconds") + boost.Number("time_modifier", 0));
        call.Set(shuttle, "expires_in", Moment.CountDown(call.Now + TimeSpan.FromSeconds(seconds)));
    }

    /// <summary>
    /// Ends one mission. After the last of an adventure the faction offers something else, except for what a token has brought: that
    /// goes for good.
    /// </summary>
    public static void Replace(Call call, JsonObject adventure, JsonObject shuttle)
    {
        if (adventure["shuttles"]!.AsArray().Count > 1)
        {
            call.Remove(shuttle);
            return;
        }
        call.Remove(adventure);
        if (adventure.Int("token_archetype_id") == 0)
            OfferNext(call, adventure.Text("symbol"));
    }

    /// <summary>Has a faction offer the next mission that suits the captain's level, and that nobody offers yet.</summary>
    public static void OfferNext(Call call, string? after = null)
    {
        var adventures = call.Character["shuttle_adventures"]!.AsArray();
        // A faction waits for the captain's first visit.
        var templates = call.World["shuttles"].Objects().Where(template => template.Int("captain_level") <= call.Character.Int("level")
            && call.Character["factions"].WithId(template.Int("faction_id")).Is("discovered")).ToList();
        var last = templates.FindIndex(template => template.Text("symbol") == after);
        var next = templates.Skip(last + 1).Concat(templates.Take(last + 1))
            .FirstOrDefault(template => !adventures.Objects().Any(offered => offered.Text("symbol", "") == template.Text("symbol")));
        call.Add(adventures, Offer(call.Player, next ?? templates[0], token: 0, call.Now));
    }
}
