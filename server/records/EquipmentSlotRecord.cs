using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A place for equipment: the level at which it opens, and the one item that it takes.</summary>
internal sealed class EquipmentSlotRecord(JsonObject json) : WireRecord(json, call: null)
{
    public EquipmentSlotRecord(int level, int item) : this(new JsonObject { ["level"] = level, ["archetype"] = item })
    {
    }

    public int Level => Json.Int("level");
    public int Item { get => Json.Int("archetype"); set => Json["archetype"] = value; }
}
