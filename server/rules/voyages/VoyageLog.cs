using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What only the server knows of a voyage: the number from which its story follows, when its lines come, the next decision, and the lines that are no chance.</summary>
internal sealed class VoyageLog(JsonObject json)
{
    private const string Legs = "legs", After = "after", At = "at", Noted = "notes";

    /// <param name="begun">When the first line was due.</param>
    public VoyageLog(int seed, DateTimeOffset begun, int decisionLine, int told) : this(new JsonObject
    {
        ["seed"] = seed,
        [Legs] = new JsonArray(Leg(0, begun)),
        ["dilemma_line"] = decisionLine,
        ["told"] = told,
        [Noted] = new JsonArray(),
    })
    {
    }

    public JsonObject Json => json;

    public int Seed => json.Int("seed");

    /// <summary>The last line that the client has been told.</summary>
    public int Told { get => json.Int("told"); set => json["told"] = value; }

    /// <summary>When the next decision is due, and which one was asked for, if any.</summary>
    public int DecisionLine { get => json.Int("dilemma_line"); set => json["dilemma_line"] = value; }
    public string? NextDecision { get => (string?)json["next"]; set => json["next"] = value; }

    /// <summary>For how many seconds they have waited for help.</summary>
    public int Adrift { get => json.Int("adrift", 0); set => json["adrift"] = value; }

    public IEnumerable<VoyageNote> Notes => json[Noted].Objects().Select(note => new VoyageNote(note));

    /// <summary>How those aboard stand after the contests so far.</summary>
    public VoyageSquad Squad => new(json.Child("squad"));

    public void Add(VoyageNote note) => json[Noted]!.AsArray().Add(note.ToJson());

    /// <summary>The lines after this one are counted from a moment.</summary>
    public void GoOn(int line, DateTimeOffset from) => json[Legs]!.AsArray().Add(Leg(line, from));

    public DateTimeOffset MomentOf(int line)
    {
        var leg = json[Legs].Objects().Last(leg => leg.Int(After) < line || leg.Int(After) == 0);
        return DateTimeOffset.FromUnixTimeMilliseconds(leg.Long(At)).AddSeconds(VoyageRun.LineSeconds * (line - leg.Int(After)));
    }

    /// <summary>As if all had begun so much earlier.</summary>
    public void FastForward(TimeSpan time)
    {
        foreach (var leg in json[Legs].Objects())
            leg[At] = leg.Long(At) - (long)time.TotalMilliseconds;
    }

    private static JsonObject Leg(int after, DateTimeOffset at) => new() { [After] = after, [At] = at.ToUnixTimeMilliseconds() };
}
