/*
 * Holds the quantity of one tradable thing as the server sends it, and looks up its archetype by
 * the same id. Listeners are notified after loading, after deletion and when the archetype
 * arrives.
 */
using Core.GameServer.Net;
using Game.Archetype;

[assembly: NetMsg.ObjectType<Game.Zarod.Item>]

namespace Game.Zarod;

/// <summary>So many of something that can be traded. Its id is that of the archetype.</summary>
public sealed class Item : NetMsg.RootObject, ISerializable, IArchetypeCallback
{
    public const string TypeSymbol = "zarod_item";

    public int id;
    private long _quantity;

    public long Quantity => _quantity;

    /// <summary>There once the cache has it.</summary>
    public Archetype.Archetype? Archetype { get; private set; }

    public static void Notify() => EventBuffer.TryNotify(typeof(Item));

    public override string GetObjectTypeName() => TypeSymbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("quantity", ref _quantity);
        if (!s.isLoading) return;
        AfterLoad();
        Notify();
        // Listeners have already been notified by now, so they must cope with a null archetype
        // until the callback notifies them again.
        if (Archetype is null) ArchetypeCache.Get.FetchById(id, this);
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        Notify();
    }

    void IArchetypeCallback.OnArchetypeFetched(Archetype.Archetype? archetype)
    {
        // The first archetype stays, and later answers notify nobody.
        if (Archetype is not null) return;
        Archetype = archetype;
        Notify();
    }
}
