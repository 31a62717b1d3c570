namespace KelmSpace;

// The ship as a plan in lines of light, with its rooms.
public sealed partial class SpaceShipModel
{
    private const double fadeDuration = 1;

    private List<SpaceShipRoom>? _rooms;
    private bool _showRooms;

    /// <summary>Where its rooms are.</summary>
    public List<RoomPlace> RoomPlaces { get; } = [];

    // Few ships are ever seen from the inside.
    private List<SpaceShipRoom> rooms => _rooms ??= [.. RoomPlaces.Select(place => place.MakeRoom(Object))];

    /// <summary>The captain's ship that this is. The rooms of such a one are not shown, only what stands in them.</summary>
    public Ship? ship { get; set; }

    /// <summary>The room of that name, if the ship has one.</summary>
    public SpaceShipRoom? RoomForLookup(string key) => rooms.Find(room => room.modelLookup == key);

    /// <summary>Changes between the ship and its plan. A ship that is not to be seen yet shows it at once.</summary>
    public void ShowRooms(bool show)
    {
        if (show == _showRooms) return;
        _showRooms = show;
        foreach (var room in rooms) room.Enabled = ship is null;
        if (_sounds is null)
        {
            hull.Blueprint = show ? 1 : 0;
            FadeRooms(hull.Blueprint);
            return;
        }
        // When its plates come back, nothing more is seen behind them.
        FadeRooms(0);
        Tween.To(this, static m => m.hull.Blueprint, static (m, v) => m.ShowPlan(v), show ? 1 : 0, fadeDuration);
        if (!SpaceCamera.exists || SpaceCamera.instance.screenOverlay is not { } overlay) return;
        overlay.Enabled = true;
        Tween.To(overlay, static o => o.intensity, static (o, v) => o.intensity = v, show ? 1 : 0, fadeDuration).OnComplete(() => overlay.Enabled = _showRooms);
    }

    private void ShowPlan(float share)
    {
        hull.Blueprint = share;
        if (_showRooms) FadeRooms(share);
    }

    private void FadeRooms(float presence)
    {
        foreach (var room in rooms) room.Presence = presence;
    }

    public sealed class RoomPlace
    {
        /// <summary>Which room it is.</summary>
        public string Room { get; set; } = "";
        public Vector3 At { get; set; }
        public Vector3 Size { get; set; }

        internal SpaceShipRoom MakeRoom(SceneObject ship)
        {
            var room = Templates.Create<SpaceShipRoom>("ShipRoom", ship);
            (room.modelLookup, room.Size, room.Transform.LocalPosition) = (Room, Size, At);
            return room;
        }
    }
}
