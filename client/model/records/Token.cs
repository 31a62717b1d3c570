/// <summary>What a shuttle's mission for a faction costs.</summary>
public sealed class Token : NetMsg.RootObject, ISerializable
{
    /// <summary>The archetype of the item.</summary>
    public int id;
    public string? symbol;
    public int factionId;

    public override string GetObjectTypeName() => "token";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("symbol", ref symbol);
        s.Serialize("faction_id", ref factionId);
    }
}
