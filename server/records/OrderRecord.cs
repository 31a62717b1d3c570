using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Somebody needs things, and gives points for them.</summary>
internal sealed class OrderRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <param name="demands">How many of each kind of item.</param>
    public OrderRecord(int id, string name, string reason, IEnumerable<(int Item, int Count)> demands, bool isGolden) : this(new JsonObject
    {
        ["id"] = id,
        ["name"] = name,
        ["description"] = reason,
        ["demands"] = new JsonArray([.. demands.Select(demand => new JsonObject { ["archetype_id"] = demand.Item, ["count"] = demand.Count })]),
        ["golden_octopus"] = isGolden,
    })
    {
    }

    public string Name => Json.Text("name");
    public IEnumerable<(int Item, int Count)> Demands => Json["demands"].Objects().Select(demand => (demand.Int("archetype_id"), demand.Int("count")));

    /// <summary>Brings more than others.</summary>
    public bool IsGolden => Json.Is("golden_octopus");
}
