using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>All that a player has of one kind of item.</summary>
internal sealed class ItemRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public int ArchetypeId => Json.Int("archetype_id");
    public string Type => Json.Text("type");
    public int Quantity { get => Json.Int("quantity"); set => Set("quantity", value); }

    /// <summary>When what found no room is gone.</summary>
    public DateTimeOffset? Leaves { get => MomentOf("expires_in"); set => Set("expires_in", value is { } moment ? Moment.CountDown(moment) : null); }

    /// <summary>What comes from the continuum has a shelf of its own, and bonuses need none.</summary>
    public bool TakesRoom => Type is not (Relikits.Type or "Gizmo" or "Buff");

    public JsonObject Archetype(World world) => world["items"].WithId(ArchetypeId)!;
}
