using System.Collections;
using KelmSpace;

// The ship's way, on the map and in space.
public sealed partial class SectorMapPanel
{
    private const double CrossingTime = 5;

    /// <summary>The place card fills this share of the window, and what it is about is seen beside it.</summary>
    private const float CardShare = 0.27f;

    /// <summary>Asks whether the ship is to go to a place, and shows the way there.</summary>
    public void Choose(NavMap.Place place)
    {
        if (ChartOrbits.Find(new(place.system ?? "", place.symbol ?? "")) is not { } goal) return;
        if (!string.IsNullOrEmpty(place.displayName))
        {
            Course.Show(ship.Hull, goal);
            var zoom = railsCameraZoomLevel;
            var seen = zoom * 30 / cam.Projection.M11;
            ZoomAndCenterOn(goal.XY + new Vector2(seen * CardShare / 2, 0));
        }
        TravelConfirmationPopup.Build().Destination(place).OnComplete(_ => HideCourse()).Show();
    }

    /// <summary>Puts the ship on a system.</summary>
    public void SetNode(Location location)
    {
        if (FindNode(location) is not { } place) return;
        ship.Transform.LocalPosition = place;
        ship.Rest(location);
        cameraInputController.SetPosition(place);
        cameraInputController.PercentZoomedIn = 0.5f;
    }

    /// <summary>Has the ship fly to a system.</summary>
    public void GotoNode(Location location, double time)
    {
        if (FindNode(location) is not { } place) return;
        Tweens.Kill(ship.Transform);
        ship.Transform.TweenLocalPosition(place, time);
        ship.Rest(location);
    }

    private Vector3? FindNode(Location location)
    {
        if (ship is not null && location.FindSystem() is { } system) return new(system.x, system.y, 0);
        // Before anybody has looked at the map, there is no ship on it.
        if (ship is not null) Log.Warning($"Could not find node {location.system}");
        return null;
    }

    private void HideCourse() => Course?.Hide();

    private void OnDestinationChanged()
    {
        var captain = Character.Get;
        var isWarp = captain.destination.system != currentLocation.system;
        // Records that replies are merged into do not change on the way.
        var destination = new Location(captain.destination.system, captain.destination.place);
        GotoNode(destination, isWarp ? CrossingTime : 0);
        open = false;
        if (isWarp) UIMgr.Instance.CloseLayer(UIMgr.LayerNames.Panel);
        currentLocation = captain.location = destination;
        captain.destination = new();
        NetMsg.Response.ScheduleAfterDeserialize(captain.LocationChanged.Raise);
        StartRoutine(Travel(destination, isWarp));
    }

    private IEnumerator Travel(Location destination, bool isWarp)
    {
        var hasArrived = !isWarp;
        void Arrive()
        {
            if (!hasArrived) MissionMessages.Arrive(destination.place, null, ErrorPanel.DoStandardError);
            hasArrived = true;
        }
        if (SpaceShip.instance is { } flying)
        {
            // The server may send the ship on before it has arrived.
            while (flying is { IsDestroyed: false, inSubspaceTravel: true } or { IsDestroyed: false, model.inWarp: true }) yield return null;
            if (!flying.IsDestroyed) yield return flying.StartRoutine(isWarp ? flying.WarpTo(destination, onLoaded: Arrive) : flying.FlyTo(destination));
        }
        Arrive();
        OnDestinationReached.Raise();
    }
}
