using Assets.Kelm.Scripts.ServerState.Starbase;
using Core.GameServer.Net;

/// <summary>The base of the player's fleet.</summary>
public sealed partial class Character
{
    private List<Starbase> _starbase = [];
    private List<StarbaseRoomData> _starbaseRooms = [];

    public Starbase? Starbase
    {
        get
        {
            var starbase = _starbase.FirstOrDefault();
            starbase?.Rooms = _starbaseRooms;
            return starbase;
        }
    }

    /// <summary>Forgets the starbase of a fleet that the player has left.</summary>
    public void ClearStarbase()
    {
        _starbase.Clear();
        _starbaseRooms.Clear();
        EventBuffer.TryNotify(typeof(Starbase));
    }

    private void SerializeStarbase(IStreamSerializer s)
    {
        s.SerializeList("starbase", ref _starbase);
        s.SerializeList("starbase_rooms", ref _starbaseRooms);
    }
}
