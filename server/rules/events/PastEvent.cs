using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the calendar remembers of an event: what the client shows, and what its ranking follows from.</summary>
internal sealed class PastEvent(JsonObject json)
{
    private const string List = "past_events";
    private const int Kept = 5;

    public PastEvent(EventRecord running, int best) : this(new JsonObject
    {
        ["instance_id"] = running.Instance,
        ["name"] = running.Name,
        ["image"] = running.Phases[0].Image?.DeepClone(),
        ["has_squadrons"] = running.SquadronBrackets.Count > 0,
        ["content_types"] = running.Kinds.DeepClone(),
        ["symbol"] = running.Symbol,
        ["begin"] = Moment.CountDown(running.Begin),
        ["end"] = Moment.CountDown(running.End),
        ["best"] = best,
        ["points"] = running.Points,
        ["squadron_points"] = running.SquadronPoints,
    })
    {
    }

    public int Instance => json.Int("instance_id");
    public string Symbol => json.Text("symbol");
    public string Name => json.Text("name");
    public JsonNode? Image => json["image"];

    /// <summary>The player's own points, and what was added to those of the squadron.</summary>
    public int Points => json.Int("points", 0);
    public int SquadronPoints => json.Int("squadron_points", 0);

    public Contest Contest => new(Symbol, Moment.Read(json["begin"]!), Moment.Read(json["end"]!), json.Int("best"));

    /// <summary>The latest first.</summary>
    public static IEnumerable<PastEvent> Of(PlayerState player) => player.Hidden[List].Objects().Select(past => new PastEvent(past));

    public static bool HasAny(PlayerState player) => player.Hidden.ContainsKey(List);

    /// <summary>Those of a sample player.</summary>
    public static void Give(PlayerState player, JsonNode? events) => player.Hidden[List] = events;

    public void Remember(Call call) => call.Remember(List, new JsonArray([json, .. call.Player.Hidden[List].Objects().Take(Kept - 1).Select(other => other.DeepClone())]));

    /// <summary>Whether one of its phases was about something, one of <see cref="EventKind"/>.</summary>
    public bool WasAbout(string kind) => json["content_types"].Texts().Contains(kind);

    /// <summary>As the client lists it.</summary>
    public JsonObject Describe() =>
        new(new[] { "name", "image", "has_squadrons", "content_types" }.Select(key => KeyValuePair.Create(key, json[key]?.DeepClone()))) { ["event_instance_id"] = Instance };
}
