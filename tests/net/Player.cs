namespace Tests.Net;

/// <summary>As much of the player's account as these tests need.</summary>
public sealed class Player : NetMsg.RootObject, ISerializable
{
    public int id;
    public long money;
    public Captain? character;

    public override string GetObjectTypeName() => "player";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("money", ref money);
        s.Serialize("character", ref character);
        AfterLoad();
    }
}
