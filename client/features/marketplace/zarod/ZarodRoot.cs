using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.Zarod.ZarodRoot>]

namespace Game.Zarod;

/// <summary>What the player has that can be traded: keystones, crates of them, and the money of the market.</summary>
public sealed class ZarodRoot : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "zarod_root";

    private const string IsmSubcoinSymbol = "ism_subcoin";

    public int id;
    private List<Item>? _items;

    /// <summary>Empty until the server has sent it.</summary>
    public static ZarodRoot Get() => NetMsg.GetFirstAvailableInstance<ZarodRoot>(TypeSymbol);

    public IReadOnlyList<Item> Items => _items ?? [];

    public long IsmSubcoinBalance => _items?.Find(item => item.Archetype?.symbol == IsmSubcoinSymbol)?.Quantity ?? 0;

    public override string GetObjectTypeName() => TypeSymbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeList("items", ref _items);
        if (s.isLoading) AfterLoad();
    }
}
