/*
 * Holds one craft with the time it completes, and notifies listeners for its type through
 * EventBuffer when it is loaded or deleted, so that they can read it again.
 */
using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.CrewCrafting.CrewCraft>]

namespace Game.CrewCrafting;

/// <summary>Somebody who is being made.</summary>
public sealed class CrewCraft : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "crew_craft";

    public int id;
    private Core.Serialization.Timestamp completesIn;

    public Core.Serialization.Timestamp CompletesIn => completesIn;
    public bool IsReadyToComplete => completesIn.IsComplete;

    public override string GetObjectTypeName() => TypeSymbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeTimestamp("completes_in", ref completesIn);
        // Saving ends here, as only loaded data is news to listeners.
        if (!s.isLoading) return;
        AfterLoad();
        EventBuffer.TryNotify(typeof(CrewCraft));
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        // Comes after the base class has done its part of the deletion.
        EventBuffer.TryNotify(typeof(CrewCraft));
    }
}
