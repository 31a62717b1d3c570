using System.Text.Json.Nodes;

namespace LocalServer;

/// <remarks>The calendar, which never runs dry: while one event runs, the next is announced.</remarks>
internal static partial class GameEvents
{
    public const string Past = "past_events";

    private const string Calendar = "event_calendar";
    private const int PastShown = 5;

    private static readonly TimeSpan _pause = TimeSpan.FromHours(1);

    // An event in which the player has not taken part is shown for a while.
    private static readonly TimeSpan _remembered = TimeSpan.FromDays(1);

    // Whoever was away for longer finds what the others have reached since.
    private static readonly TimeSpan _away = TimeSpan.FromMinutes(5);

    public static void GoOn(Call call, DateTimeOffset since)
    {
        var events = call.Character["events"]!.AsArray();
        foreach (var running in events.Objects().ToList())
        {
            if (Boundaries(running).Any(moment => moment > since && moment <= call.Now))
            {
                Update(call, running);
                if (Opened(running).Text("status") == Calculating)
                    call.PushNews(call.Player, "EVENT.VOYAGE.CALCULATING", "", $"{running.Int("instance_id")}");
            }
            else if (call.Now - since > _away)
            {
                Update(call, running);
            }
            if (running.Int("victory_points") == 0 && IsOver(running, call.Now - _remembered))
                Remove(call, running);
        }
        // Before that, nobody could take part.
        if (!Openings.IsOpen(call, "gf_events"))
            return;
        while (!events.Objects().Any(running => BeginOf(running) > call.Now) && Announce(call, events))
        {
        }
    }

    /// <summary>Says when the next event begins. One that began and ended while the player was away is only remembered.</summary>
    private static bool Announce(Call call, JsonArray events)
    {
        var archetypes = call.World["events"].Objects().OrderBy(archetype => archetype.Int("id")).ToList();
        var last = call.Player.Hidden[Calendar]?["last"] is { } known ? archetypes.FindIndex(archetype => archetype.Text("symbol") == (string?)known) : -1;
        var inTurn = archetypes.Skip(last + 1).Concat(archetypes.Take(last + 1)).ToList();
        // One whose rewards wait makes room for its next run, and its captain gets them.
        var next = inTurn.Find(archetype => events.WithId(archetype.Int("id")) is not { } other || IsOver(other, call.Now));
        if (next is null)
            return false;
        if (events.WithId(next.Int("id")) is { } waiting)
            foreach (var reward in Settle(call, waiting))
                Grants.Give(call, reward);

        var ends = events.Objects().Select(LastEnd).Append(call.Player.Hidden[Calendar]?["end"] is { } end ? Moment.Read(end) : DateTimeOffset.MinValue).Max();
        var running = Make(call.World, next, call.Player.NextId(), ends == DateTimeOffset.MinValue ? call.Now : ends + _pause);
        call.Remember(Calendar, new JsonObject { ["last"] = next.Text("symbol"), ["end"] = Moment.CountDown(LastEnd(running)) });
        if (IsOver(running, call.Now))
        {
            RememberPast(call, running);
            return true;
        }
        foreach (var (record, key, value) in At(call.World, call.Captains, running, call.Now).ToList())
            record[key] = value;
        call.Add(events, running);
        return true;
    }

    private static void Remove(Call call, JsonObject running)
    {
        RememberPast(call, running);
        call.Remove(running);
    }

    private static void RememberPast(Call call, JsonObject running)
    {
        var past = PastOf(call.World, running);
        call.Remember(Past, new JsonArray([past, .. call.Player.Hidden[Past].Objects().Take(PastShown - 1).Select(other => other.DeepClone())]));
    }

    /// <summary>What is kept of an event: what the client shows, and what its ranking follows from.</summary>
    private static JsonObject PastOf(World world, JsonObject running) => new()
    {
        ["instance_id"] = running.Int("instance_id"),
        ["name"] = running.Text("name"),
        ["image"] = running["phases"]![0]!["splash_image"]?.DeepClone(),
        ["has_squadrons"] = running["squadron_ranked_brackets"] is not null,
        ["content_types"] = running["content_types"]!.DeepClone(),
        ["symbol"] = running.Text("symbol"),
        ["begin"] = Moment.CountDown(BeginOf(running)),
        ["end"] = Moment.CountDown(LastEnd(running)),
        ["best"] = Archetype(world, running).Int("best", 0),
        ["points"] = running.Int("victory_points"),
        [SquadronPoints] = running.Int(SquadronPoints, 0),
    };

    /// <summary>When something changes by itself: at the beginning, and when a phase ends and has been counted.</summary>
    private static IEnumerable<DateTimeOffset> Boundaries(JsonObject running) =>
        running["phases"].Objects().SelectMany(phase => new[] { EndOf(phase), Counted(phase) }).Prepend(BeginOf(running));

    private static DateTimeOffset LastEnd(JsonObject running) => EndOf(running["phases"]!.AsArray()[^1]!);

    public static bool IsOver(JsonObject running, DateTimeOffset now) => Counted(running["phases"]!.AsArray()[^1]!) <= now;
}
