// What the map shows. Changes only say what is old; in the next frame in which somebody looks, that is made anew.
public sealed partial class SectorMapPanel
{
    /// <summary>
    /// Keyed by system symbol, with a missing symbol stored as the empty string, so a later system
    /// with the same key replaces the earlier entry. The dispute sequence looks its stars up here.
    /// </summary>
    private readonly Dictionary<string, SectorMapStar> _stars = [];
    /// <summary>
    /// Keeps the very signal objects that were subscribed to, so that Unsubscribe detaches from
    /// those even if the captain's navMap is a different one by then.
    /// </summary>
    private readonly List<(Signal Of, Action Handler)> _followed = [];
    /// <summary>
    /// The places may start clean because the first geometry rebuild creates the stars, and
    /// SectorMapStar.Setup sets up the places of each.
    /// </summary>
    private bool _markersDirty = true, _mapGeometryDirty = true, _callsToActionDirty = true, _mapPOIsDirty;

    private UIButtonSound ClickSound => field ??= Object.Add<UIButtonSound>();

    public void MarkGeometryDirty() => _mapGeometryDirty = _mapPOIsDirty = true;

    public void MarkMarkersDirty() => _markersDirty = _callsToActionDirty = true;

    public void MarkCallsToActionDirty() => _callsToActionDirty = true;

    public void OnAcceptedMissionsChanged() => _markersDirty = _callsToActionDirty = _mapPOIsDirty = true;

    /// <summary>The camera goes to the next thing that waits for the player.</summary>
    public void NextCallToAction()
    {
        if (CallToActionManager.instance.LocateCallToAction(CallToActionManager.Direction.Next) is not { } call) return;
        ZoomAndCenterOn(call.position);
        Panel?.Greet(call.position);
    }

    private void Subscribe()
    {
        var captain = Character.Get;
        FollowMap(captain.navMap);
        Follow(captain.DisputesChanged, MarkMarkersDirty);
        Follow(captain.DisputeHistoriesChanged, MarkMarkersDirty);
        Follow(captain.DisputeHistoriesChanged, MarkGeometryDirty);
        Follow(captain.ShuttlesChanged, MarkMarkersDirty);
        Follow(captain.MissionsChanged, OnAcceptedMissionsChanged);
        Follow(captain.FreestandingQuestsChanged, MarkCallsToActionDirty);
        Follow(captain.DestinationChanged, OnDestinationChanged);
        captain.DisputeCompleted.Add(OnDisputeCompleted);
        RaycastClickableMgr.instance.OnClicked.Add(OnRaycastClick);
    }

    private void FollowMap(NavMap? map)
    {
        // Without a map only these two subscriptions are left out; Subscribe goes on with the
        // captain's other signals.
        if (map is null)
        {
            Log.Error("SectorMapPanel: Unable to assign navigation map handlers");
            return;
        }
        Follow(map.OnSystemsChanged, MarkGeometryDirty);
        Follow(map.OnPlacesChanged, MarkGeometryDirty);
    }

    private void Follow(Signal signal, Action handler)
    {
        signal.Add(handler);
        _followed.Add((signal, handler));
    }

    private void Unsubscribe()
    {
        foreach (var (signal, handler) in _followed) signal.Remove(handler);
        Character.Get.DisputeCompleted.Remove(OnDisputeCompleted);
        if (RaycastClickableMgr.exists) RaycastClickableMgr.instance.OnClicked.Remove(OnRaycastClick);
    }

    /// <summary>The home screen counts them too, so this happens while the map is closed as well.</summary>
    private void UpdateCalls()
    {
        // OnLateFrame calls this before it checks whether the map is seen, while Rebuild comes
        // after that check. Marks flagged here therefore wait until the map is on top.
        if (!_callsToActionDirty) return;
        _callsToActionDirty = false;
        CallToActionManager.instance.SetSortedCallsToAction();
        // The map's marks are made from the same list.
        _markersDirty = true;
    }

    private void Rebuild()
    {
        // Geometry comes first because it replaces the stars on which the next step works.
        if (_mapGeometryDirty) RebuildSystems();
        if (_mapPOIsDirty)
            foreach (var star in _stars.Values) star.SetPOIInterface();
        _mapPOIsDirty = false;
        if (!_markersDirty) return;
        _markersDirty = false;
        Panel?.ShowMarks(cam);
    }

    private void RebuildSystems()
    {
        _mapGeometryDirty = false;
        var systems = Character.Get.navMap?.GetKnownSystems() ?? [];
        CallToActionManager.instance.ResetCurrentIndex();
        MeasureBounds(systems);
        Chart.Show(systems);
        // Nodes, lookup and names go together, since each star is set up with a name on the panel.
        // This has to precede the loop and ShowRegions, which both add names again.
        nodeRoot.ClearChildren();
        _stars.Clear();
        Panel?.ClearNames();
        foreach (var system in systems)
        {
            var star = new SceneObject(system.symbol ?? "", nodeRoot).Add<SectorMapStar>();
            star.Setup(system, Panel);
            _stars[system.symbol ?? ""] = star;
        }
        Panel?.ShowRegions(systems);
    }

    private void OnRaycastClick(RaycastClickable clicked)
    {
        // ToggleChildren makes the map's camera the raycast camera when the view is shown; clicks
        // made through another camera are not meant for the map.
        if (RaycastClickable.raycastCamera != cam) return;
        if (clicked.Get<MapPlaces>() is { } place)
        {
            // Without a lock the comparison with true fails, so the click goes through. A locked
            // place ends here, without sound and without trying the star.
            if (mapLock?.PoiLocked(place.place.symbol) == true) return;
            ClickSound.Play();
            place.Click();
        }
        else if (clicked.Get<SectorMapStar>() is { } star && mapLock?.StarLocked(star.system.symbol) != true)
        {
            ClickSound.Play();
            if (star.system.active) ZoomAndCenterOn(star.Transform.LocalPosition.XY);
            else star.ExplainLock();
        }
    }
}
