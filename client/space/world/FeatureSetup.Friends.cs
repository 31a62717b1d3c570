using System.Collections;
using CorvaneEngine;

namespace KelmSpace;

// The ships of other captains who are at the same place.
public sealed partial class FeatureSetup
{
    // In the order in which they became known. Those without a ship to be seen wait for a free spot.
    private static readonly List<OtherShip> otherShips = [];

    /// <summary>A captain has come. When all spots are spoken for, nobody sees it.</summary>
    public static void AddVisibleShip(LocationInfo shipLocation)
    {
        if (currentSetup is not { } place || FindShipByID(shipLocation.kelmid) is not null || place.CountFriendSlots() <= otherShips.Count) return;
        otherShips.Add(new(shipLocation));
        if (SpaceShip.instance is not null) place.InitAvailableFriends(true);
    }

    /// <summary>A captain has left.</summary>
    public static void RemoveVisibleShip(LocationInfo shipLocation)
    {
        if (FindShipByID(shipLocation.kelmid) is { } known) Remove(known);
    }

    /// <summary>Shows those whom the account's list of players at this place names.</summary>
    public static void UpdateFriends()
    {
        if (!Account.Instance.npe_complete) return;
        var present = Account.Instance.locationInfo;
        foreach (var gone in otherShips.Where(ship => present.FindShipByID(ship.info.kelmid) is null).ToArray()) Remove(gone);
        foreach (var info in present.locationInfoList)
            if (FindShipByID(info.kelmid) is null) otherShips.Add(new(info));
        if (SpaceShip.instance is not null) currentSetup?.InitAvailableFriends(true);
    }

    public static OtherShip? FindShipByID(long kelmid) => otherShips.Find(ship => ship.info.kelmid == kelmid);

    public int CountFriendSlots() => slots.Count(slot => slot.contentType == Slot.ContentType.Friends);

    // A place that comes back is seen before the ships at it.
    public List<Slot> FindEmptyFriendSlots() => slots.FindAll(slot => slot.contentType == Slot.ContentType.Friends
        && slot.Object.GetInChildren<SpaceShipModel>(includeInactive: true) is null && !otherShips.Exists(ship => ship.awaitedAt == slot));

    /// <summary>Brings those who wait to the free spots, flying in or as if they had always been there.</summary>
    public void InitAvailableFriends(bool doEnter)
    {
        // While the star map is open the place rests, and those who come wait for it.
        if (!IsRunning) return;
        var free = new Queue<Slot>(FindEmptyFriendSlots());
        foreach (var ship in otherShips.ToArray())
            if (ship is { obj: null, awaitedAt: null } && IsHere(ship.info) && free.TryDequeue(out var slot)) StartRoutine(LoadShip(ship, slot, doEnter));
    }

    public void ClearFriends(float delayTime)
    {
        if (delayTime > 0) StartRoutine(DelayClearFriends(delayTime));
        else DoClearFriends();
    }

    public void DoClearFriends()
    {
        foreach (var ship in otherShips) ship.obj?.Destroy();
        otherShips.Clear();
    }

    public void OnBattleStart() => DoClearFriends();

    public void OnBattleEnd() => UpdateFriends();

    [ForgetsPlayer]
    internal static void Reset()
    {
        otherShips.Clear();
        currentSetup = null;
    }

    /// <summary>On a journey or a tour the player sees other places than the one that the account tells of.</summary>
    private static bool IsHere(LocationInfo info) =>
        info.location is null || !GameInit.exists || GameInit.instance.shownPlace is not { } shown || info.location.place == shown.place;

    private IEnumerator DelayClearFriends(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        DoClearFriends();
    }

    private static IEnumerator LoadShip(OtherShip os, Slot slot, bool doEnter)
    {
        var name = os.info.shipId ?? "";
        var isShown = false;
        SpaceShipModel ship;
        os.awaitedAt = slot;
        try
        {
            var load = SpaceShipModel.LoadModel(name, isPlayer: false);
            yield return load;
            // The captain may have left meanwhile.
            if (FindShipByID(os.info.kelmid) != os) yield break;
            if (load.GetAsset() is null)
            {
                Log.Error($"Could not loading docking ship from bundle: {name}, named: {name}");
                yield break;
            }
            ship = SpaceShipModel.Create(name, isPlayer: false, slot.Object);
            os.obj = ship.Object;
            isShown = true;
        }
        finally
        {
            os.awaitedAt = null;
            if (!isShown) SpaceShipModel.UnloadModel(name, isPlayer: false);
        }
        if (doEnter) yield return Wait.Seconds(ship.animAD?.PlayClip("travel", "warp_in") ?? 0);
        if (!ship.IsDestroyed && FindShipByID(os.info.kelmid) == os) ship.CreateNameLabel(os.info.displayName, os.info.portrait, os.info.playerId);
    }

    private static void Remove(OtherShip ship)
    {
        otherShips.Remove(ship);
        if (ship.obj?.GetInChildren<SpaceShipModel>() is { } model) model.StartRoutine(ExitShip(model));
        // While the star map is open nobody sees it leave.
        else ship.obj?.Destroy();
    }

    private static IEnumerator ExitShip(SpaceShipModel ship)
    {
        ship.Object.SetParent(null, keepWorld: true);
        ship.RemoveNameLabel();
        yield return Wait.Seconds(ship.animAD?.PlayClip("travel", "warp_out") ?? 0);
        ship.Object.Destroy();
    }

    /// <summary>Another captain who is at the same place.</summary>
    public sealed class OtherShip(LocationInfo info)
    {
        public LocationInfo info { get; } = info;

        /// <summary>The ship, once it is to be seen. It goes with its place.</summary>
        public SceneObject? obj { get => field.Live(); set; }

        /// <summary>The spot for which the ship is being loaded.</summary>
        internal Slot? awaitedAt { get => field.Live(); set; }
    }
}
