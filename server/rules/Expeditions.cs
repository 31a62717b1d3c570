using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Expeditions, which an event's phase is about. An attempt costs a ticket and lasts a while; with each challenge it wears the crew out.
/// Every phase has a mission of its own, which begins anew with each run of the event.
/// </summary>
internal static class Expeditions
{
    private const string Runs = "expedition_runs";

    private static readonly TimeSpan _attempt = TimeSpan.FromHours(1);
    private static readonly int[] _points = [100, 250, 500];

    /// <summary>What a phase is about, as the client wants to know it.</summary>
    public static JsonObject Describe(World world, int mission)
    {
        var content = world["expeditions"].Objects().First(expedition => expedition.Int("mission_id") == mission).DeepClone().AsObject();
        content["content_type"] = "expedition";
        content["attempt_ends_in"] = null;
        content["crew_debuffs"] = new JsonArray();
        content["total_stars"] = 0;
        return content;
    }

    /// <summary>The event that a mission belongs to, while its phase runs.</summary>
    public static JsonObject? EventOf(Call call, int mission) => call.Character["events"].Objects().FirstOrDefault(running =>
        running["content"] is JsonObject content && content.Int("mission_id", 0) == mission && IsOpen(call, running, running.Int("opened_phase")));

    public static void Begin(Call call, JsonObject running, int phase)
    {
        if (running["content"] is not JsonObject content || content.Text("content_type") != "expedition" || !IsOpen(call, running, phase))
            throw new GameError(400, "This event is over");
        if (IsUnderWay(call, content))
            return;
        Wallet.Pay(call, "event_tickets", 1);
        Enter(call, running, content.Int("mission_id"));
        var end = Moment.Read(running["phases"]![phase]!["seconds_to_end"]!);
        call.Set(content, "attempt_ends_in", Moment.CountDown(call.Now + _attempt < end ? call.Now + _attempt : end));
        Rest(call, content);
    }

    /// <summary>The crew flies home, also from a conflict that isn't over.</summary>
    public static void End(Call call, JsonObject running)
    {
        if (running["content"] is not JsonObject content || content.Text("content_type") != "expedition")
            throw new GameError(400, "This event is over");
        if (call.Character[Conflicts.Run] is JsonObject run && run.Int("mission_id", 0) == content.Int("mission_id"))
            Conflicts.End(call, run);
        call.Set(content, "attempt_ends_in", null);
        Rest(call, content);
    }

    /// <summary>Refuses what can be played only during an attempt.</summary>
    public static void Check(Call call, JsonObject mission)
    {
        if (mission.Text("type", "") == "Expedition" && (EventOf(call, mission.Int("id"))?["content"] is not JsonObject content || !IsUnderWay(call, content)))
            throw new GameError(400, "This attempt is over");
    }

    /// <summary>What a won conflict brings the captain in the event; nothing for other missions.</summary>
    public static IEnumerable<JsonObject> Points(Call call, JsonObject mission, int mastery) => EventOf(call, mission.Int("id")) is not { } running ? [] :
    [
        new()
        {
            ["type"] = "Event",
            ["id"] = running.Int("id"),
            ["symbol"] = running.Text("symbol"),
            ["name"] = call.Translate("Event points"),
            ["quantity"] = _points[mastery],
            ["icon"] = new JsonObject { ["file"] = "event_expedition_icon", ["atlas_info"] = "atlas_qvm_icons_info" },
        },
    ];

    public static void CountStar(Call call, JsonObject mission)
    {
        if (EventOf(call, mission.Int("id"))?["content"] is JsonObject content)
            call.Set(content, "total_stars", content.Int("total_stars", 0) + 1);
    }

    /// <summary>Says how worn out somebody is.</summary>
    public static void SetDebuffs(Call call, JsonObject content, CrewRecord member, int debuffs)
    {
        if (content["crew_debuffs"].WithId(member.Id) is { } worn)
            call.Set(worn, "debuffs", debuffs);
        else
            call.Add(content["crew_debuffs"]!.AsArray(), new() { ["id"] = member.Id, ["debuffs"] = debuffs });
    }

    private static bool IsOpen(Call call, JsonObject running, int phase) =>
        running.Int("opened_phase", 0) == phase && running["phases"].Objects().ElementAtOrDefault(phase) is { } open && Moment.Read(open["seconds_to_end"]!) > call.Now;

    private static bool IsUnderWay(Call call, JsonObject content) => content["attempt_ends_in"] is JsonObject end && Moment.Read(end) > call.Now;

    private static void Rest(Call call, JsonObject content)
    {
        foreach (var worn in content["crew_debuffs"].Objects().ToList())
            call.Set(worn, "debuffs", 0);
    }

    private static void Enter(Call call, JsonObject running, int id)
    {
        var (run, list) = (running.Int("instance_id"), call.Character["accepted_missions"]!.AsArray());
        var known = call.Player.Hidden[Runs]?[$"{id}"] is { } last ? (int)last : 0;
        if (list.WithId(id) is { } mission && (known == run || known == 0 && mission.Int("event_id", 0) == running.Int("id")))
        {
            call.Repeat(mission, mission.Select(field => field.Key).ToList());
            return;
        }
        if (list.WithId(id) is { } old)
            call.Remove(old);
        Missions.Start(call, id);
        var begun = list.WithId(id)!;
        call.Set(begun, "event_id", running.Int("id"));
        call.Set(begun, "event_phase", running.Int("opened_phase"));
        call.Set(begun, "event_phase_max", running.Int("opened_phase"));
        call.Remember(Runs, $"{id}", run);
    }
}
