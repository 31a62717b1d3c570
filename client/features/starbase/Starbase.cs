using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Assets.Kelm.Scripts.ServerState.Starbase.Starbase>]

namespace Assets.Kelm.Scripts.ServerState.Starbase;

/// <summary>The base of the player's fleet, whose rooms its members build together.</summary>
public sealed class Starbase : NetMsg.RootObject, ISerializable
{
    public int id;
    public string? symbol;
    /// <summary>The items that can be donated. The id of such an item is that of its archetype.</summary>
    public List<Item> fleetItems = [];
    public int donationLimit;
    public int donationsToday;
    public Cost? donationResetCost;
    public int accelerationCost;
    public int accelerationRate;
    /// <summary>Rooms that every member may upgrade.</summary>
    public List<string> reclamatorRooms = [];

    public Signal OnChanged { get; } = new();

    public List<StarbaseRoomData> Rooms { get; internal set; } = [];

    /// <summary>The donations that the player can still make today; may be negative. When the time is over, all of them, whether the server has been asked or not.</summary>
    public int DonationsRemaining => Character.Get.nextStarbaseDonationReset.IsIncomplete ? donationLimit - donationsToday : donationLimit;

    public override string GetObjectTypeName() => "starbase";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("symbol", ref symbol);
        s.SerializeList("fleet_items", ref fleetItems);
        s.Serialize("donation_limit", ref donationLimit);
        s.Serialize("donations_today", ref donationsToday);
        s.Serialize("donation_reset_cost", ref donationResetCost);
        s.Serialize("acceleration_cost", ref accelerationCost);
        s.Serialize("acceleration_rate", ref accelerationRate);
        s.SerializeList("reclamator_rooms", ref reclamatorRooms);
        AfterLoad();
        if (s.isLoading) EventBuffer.TryNotify(typeof(Starbase));
        OnChanged.Raise();
    }
}
