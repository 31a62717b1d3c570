/*
 * Wraps a JSON range of ranks with its rewards, so that a rank can be matched to what it wins.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the places of a ranking bring, from one to another.</summary>
internal sealed class BracketRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const int Everybody = -1;

    public BracketRecord(int first, int last, JsonArray rewards) : this(new JsonObject { ["first"] = first, ["last"] = last, ["rewards"] = rewards })
    {
    }

    public IEnumerable<JsonObject> Rewards => Json["rewards"].Objects();

    public static IReadOnlyList<BracketRecord> All(JsonNode? brackets) => [.. brackets.Objects().Select(bracket => new BracketRecord(bracket))];

    /// <summary>
    /// Takes the nodes themselves without copying; a node that already has a parent, as those from
    /// All do, makes this throw.
    /// </summary>
    public static JsonArray List(IEnumerable<BracketRecord> brackets) => new([.. brackets.Select(bracket => bracket.Json)]);

    /// <summary>
    /// Both ends count: 11 to 25 holds 11 and 25, while 101 to -1 holds 101 and everything beyond.
    /// </summary>
    public bool Has(int rank) => rank >= Json.Int("first") && (Json.Int("last") == Everybody || rank <= Json.Int("last"));
}
