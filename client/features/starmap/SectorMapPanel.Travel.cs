using System.Collections;
using KelmSpace;

// The ship's way, on the map and in space.
public sealed partial class SectorMapPanel
{
    private const double CrossingTime = 5;

    /// <summary>The place card fills this share of the window, and what it is about is seen beside it.</summary>
    private const float CardShare = 0.27f;

    /// <summary>How much of the picture the way may take, and how far the camera goes for it.</summary>
    private const float LongestWay = 0.4f, FarthestZoom = 10;

    private NavMap.Place? _asked;

    /// <summary>For a question about a journey: the place and the way there come into the picture as soon as somebody looks.</summary>
    public void ShowWay(NavMap.Place place)
    {
        _asked = open ? place : null;
        Panel?.SetAsking(true);
    }

    /// <summary>The question has been answered, or has gone.</summary>
    public void HideWay()
    {
        _asked = null;
        Course?.Hide();
        Panel?.SetAsking(false);
    }

    /// <summary>Whoever turns to something else is no longer asked about the journey.</summary>
    public static void ForgetChoice() => UIMgr.Instance.ClosePanel<TravelConfirmationPopup>();

    /// <summary>Puts the ship on a system. The camera is placed whenever the map opens.</summary>
    public void SetNode(Location location) => GotoNode(location, 0);

    /// <summary>Has the ship fly to a system.</summary>
    public void GotoNode(Location location, double time)
    {
        if (FindNode(location) is not { } place) return;
        Tweens.Kill(ship.Transform);
        if (time > 0) ship.Transform.TweenLocalPosition(place, time);
        else ship.Transform.LocalPosition = place;
        ship.Rest(location);
    }

    private Vector3? FindNode(Location location)
    {
        if (ship is not null && location.FindSystem() is { } system) return new(system.x, system.y, 0);
        // Before anybody has looked at the map, there is no ship on it.
        if (ship is not null) Log.Warning($"Could not find node {location.system}");
        return null;
    }

    private void DrawWay()
    {
        if (_asked is not { } place || cameraOnRails) return;
        _asked = null;
        if (ChartOrbits.Find(new(place.system ?? "", place.symbol ?? "")) is not { } goal) return;
        var way = ship.Hull.XY - goal.XY;
        var zoom = Math.Clamp(way.Length / LongestWay * cam.Projection.M11 / UnitsPerZoom, railsCameraZoomLevel, FarthestZoom);
        var seen = zoom * UnitsPerZoom / cam.Projection.M11;
        // The ship is seen, too, if it is not too far away.
        var middle = goal.XY + way * MathF.Min(0.5f, seen / 4 / MathF.Max(way.Length, 1));
        Glide(middle + new Vector2(seen * CardShare / 2, 0), zoom);
        Course.Show(ship.Hull, goal);
    }

    private void OnDestinationChanged()
    {
        var captain = Character.Get;
        var isWarp = captain.destination.system != currentLocation.system;
        // Records that replies are merged into may change on the way.
        var (origin, destination) = (Copy(captain.location), Copy(captain.destination));
        GotoNode(destination, isWarp ? CrossingTime : 0);
        open = false;
        if (isWarp) UIMgr.Instance.CloseLayer(UIMgr.LayerNames.Panel);
        (currentLocation, captain.location, captain.destination) = (destination, Copy(destination), new());
        NetMsg.Response.ScheduleAfterDeserialize(captain.LocationChanged.Raise);
        StartRoutine(Travel(origin, destination, isWarp));
    }

    private IEnumerator Travel(Location origin, Location destination, bool isWarp)
    {
        var hasAsked = !isWarp;
        var exit = isWarp ? null : destination;
        // The server moves the ship to another system only now, and may refuse.
        Location? FindExit()
        {
            if (!hasAsked)
                MissionMessages.Arrive(destination.place, _ => exit = destination, reply =>
                {
                    TurnBack(origin, destination);
                    exit = origin;
                    ErrorPanel.DoStandardError(reply);
                });
            hasAsked = true;
            return exit;
        }
        if (SpaceShip.instance is { } flying)
        {
            // The server may send the ship on before it has arrived.
            while (flying is { IsDestroyed: false, inSubspaceTravel: true } or { IsDestroyed: false, model.inWarp: true }) yield return null;
            if (!flying.IsDestroyed) yield return flying.StartRoutine(isWarp ? flying.WarpTo(destination, findExit: FindExit) : flying.FlyTo(destination));
        }
        while (FindExit() is null) yield return null;
        OnDestinationReached.Raise();
    }

    /// <summary>The ship comes out where it set out, and what was to follow the journey does not.</summary>
    private void TurnBack(Location origin, Location destination)
    {
        // Another journey may already have been told.
        if (currentLocation != destination) return;
        HUD.ForgetPendingTravel();
        (currentLocation, Character.Get.location) = (origin, Copy(origin));
        SetNode(origin);
        Character.Get.LocationChanged.Raise();
    }

    private static Location Copy(Location location) => new(location.system, location.place);
}
