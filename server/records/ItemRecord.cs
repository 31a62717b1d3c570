using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>All that a player has of one kind of item.</summary>
internal sealed class ItemRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const string List = "items";

    public int ArchetypeId => Json.Int("archetype_id");
    /// <summary>One of <see cref="ItemType"/>.</summary>
    public string Type => Json.Text("type");
    public int Quantity { get => Json.Int("quantity"); set => Set("quantity", value); }

    /// <summary>When what found no room is gone.</summary>
    public DateTimeOffset? Leaves { get => MomentOf("expires_in"); set => Set("expires_in", value is { } moment ? Moment.CountDown(moment) : null); }

    /// <summary>What comes from the continuum has a shelf of its own.</summary>
    public bool TakesRoom => Type is not (ItemType.Relikit or ItemType.Gizmo);

    public ItemKind Kind(World world) => ItemKind.Find(world, ArchetypeId)!;
}

/// <summary>What an item is for.</summary>
internal static class ItemType
{
    /// <summary>A bonus that lasts a while.</summary>
    public const string Buff = "Buff";

    public const string Component = "Component";
    public const string Training = "CrewExperienceTraining";
    public const string Equipment = "Equipment";
    public const string BossAccess = "FleetBossBattlesUnlock";

    /// <summary>A part of equipment of the continuum, which is a <see cref="Relikit"/>.</summary>
    public const string Gizmo = "Gizmo";
    public const string Relikit = "Relikit";

    public const string Citation = "HonorableCitation";
    public const string Ration = "ReplicatorRation";
    public const string ShipPart = "ShipPart";
    public const string Schematic = "ShipSchematic";
    public const string ShuttleBoost = "ShuttleConsumable";
    public const string ShuttleToken = "ShuttleToken";
    public const string StarbaseComponent = "StarbaseComponent";
    public const string VoyageBoost = "VoyageConsumable";
}
