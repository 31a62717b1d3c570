using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One of the two ships of a battle.</summary>
internal sealed class BattleUnitRecord(JsonObject json) : WireRecord(json, call: null)
{
    public int MaxShields => Json.Int("max_shields");
    public long MaxHull { get => Json.Long("max_hull"); set => Set("max_hull", value); }

    /// <summary>With which the battle begins. A ship that doesn't say so is whole.</summary>
    public long Hull { get => Json.ContainsKey("hull") ? Json.Long("hull") : MaxHull; set => Set("hull", value); }

    /// <summary>Of the chances of its shots.</summary>
    public int Seed => Json.Int("seed");

    public JsonObject Stats => Json["stats"]!.AsObject();

    public JsonArray Actions => Json["actions"]!.AsArray();
}
