/// <summary>A ship that the player can build, and its price in schematics.</summary>
public sealed class ShipSchematicInfo : ISerializable
{
    /// <summary>The archetype of the schematics.</summary>
    public int id;
    public ImageRef? icon;
    /// <summary>The price of the next level; -1 when there is none.</summary>
    public int cost;
    public ShipInfo? ship;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("icon", ref icon);
        s.Serialize("cost", ref cost);
        s.Serialize("ship", ref ship);
    }
}

public sealed class ShipSchematicsResponse : ISerializable
{
    public ShipSchematicInfo[] schematics = [];

    public void Serialize(IStreamSerializer s) => s.SerializeArray("schematics", ref schematics);
}
