using BattleStations;

[assembly: NetMsg.ObjectType<Ship>]

/// <summary>A ship of the player's.</summary>
public sealed class Ship : ShipInfo, NetMsg.IRootObject, JsonSerializable.IDeletable
{
    public int id;
    /// <summary>The level, counted from 0.</summary>
    public int level;
    /// <summary>The archetype of the schematics that raise the ship's level.</summary>
    public int schematicId;
    public ImageRef? schematicIcon;
    public Slot[] battleStations = [];
    public PassiveStatus passiveStatus;

    public enum PassiveStatus
    {
        idle,
        inVoyage,
    }

    public override int InstanceId => id;
    public int Level => level;
    /// <summary>What it can do in battle, without its crew. It only tells ships apart.</summary>
    public double Strength => ((double)shields + hull) * attack * attacksPerSecond * accuracy * evasion;
    public bool IsOnVoyage => passiveStatus == PassiveStatus.inVoyage;

    public string GetObjectTypeName() => "ship";

    public override void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        base.Serialize(s);
        s.Serialize("level", ref level);
        s.Serialize("schematic_id", ref schematicId);
        s.Serialize("schematic_icon", ref schematicIcon);
        s.SerializeArray("battle_stations", ref battleStations);
        s.SerializeEnum("passive_status", ref passiveStatus);
        // One that nobody owns is only described.
        if (s.isLoading && id != 0) AfterLoad();
    }

    public void AfterLoad() => NetMsg.OnObjectCreated(this);

    public void AfterDelete() => NetMsg.OnObjectDeleted(this);
}
