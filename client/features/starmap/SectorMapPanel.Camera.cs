// How the camera moves: by the player's hand, or on rails.
public sealed partial class SectorMapPanel
{
    private const float RailsZoom = -1, Breadth = 1024;

    /// <summary>How much of the map, in its own units, a step of the zoom brings into the picture.</summary>
    private const float UnitsPerZoom = 30;

    private int _railsCount;
    private bool isPanningOrZooming, touchStartedOnUI;
    private (Vector2 Least, Vector2 Most)? _bounds;

    /// <summary>Where a way ends that names no zoom of its own.</summary>
    public float railsCameraZoomLevel { get; set; } = 7;

    /// <summary>Seconds for a way as long as the whole map.</summary>
    public float railsCameraZoomTime { get; set; } = 5;

    /// <summary>How high the camera rises on a long way, so that the player sees where it leads.</summary>
    public float railsZoomBounceDamper { get; set; } = 7;

    /// <summary>The camera moves by itself, and the player's hand does nothing.</summary>
    public bool cameraOnRails => _railsCount > 0;

    private Vector2 Center => _bounds is var (least, most) ? (least + most) / 2 : default;

    /// <summary>Has the camera glide to a point of the map.</summary>
    /// <param name="time">0 for as long as the way is far.</param>
    public void ZoomAndCenterOn(Vector2 point, float zoomTarget = RailsZoom, double time = 0, double delay = 0, Action? callback = null)
    {
        ForgetChoice();
        Glide(point, zoomTarget, time, delay, callback);
    }

    private void Glide(Vector2 point, float zoomTarget, double time = 0, double delay = 0, Action? callback = null)
    {
        var way = Vector2.Distance(CameraRoot.LocalPosition.XY, point) / Breadth;
        if (time == 0) time = way * railsCameraZoomTime + 0.5;
        if (zoomTarget == RailsZoom) zoomTarget = railsCameraZoomLevel;
        var bounce = railsZoomBounceDamper * way * (zoomRange.Y - zoomRange.X);

        // Two ways at a time would pull the camera to and fro.
        Tweens.Kill(CameraRoot);
        Tweens.Kill(cameraInputController);
        _railsCount++;
        var rails = new Sequence().Insert(delay, CameraRoot.TweenLocalPosition(new(point.X, point.Y, 0), time).Ease(Ease.OutCirc));
        if (cameraInputController.CurrentZoom > bounce) rails.Insert(delay, ZoomTo(zoomTarget, time).Ease(Ease.OutCirc));
        else rails.Insert(delay, ZoomTo(bounce, time / 2).Ease(Ease.OutSine)).Insert(delay + time / 2, ZoomTo(zoomTarget, time / 2).Ease(Ease.InSine));
        rails.OnComplete(() =>
        {
            _railsCount--;
            callback?.Invoke();
        });
    }

    private Tween ZoomTo(float zoom, double time) => Tween.To(cameraInputController, static c => c.CurrentZoom, static (c, value) => c.SetZoom(value), zoom, time);

    private void OpenWithZoom(Vector2 toPoint, Vector2 fromPoint, float initialZoom, float toZoom, double time, double delay, Action? callback)
    {
        if (!open)
        {
            open = true;
            InitZoom(fromPoint == default ? CameraRoot.LocalPosition.XY : fromPoint, initialZoom);
        }
        ZoomAndCenterOn(toPoint, toZoom, time, delay, callback);
    }

    private void ProcessInput()
    {
        if (cameraOnRails || mapLock is not null) return;
        var isOverUI = IsCovered(Pointer.Mouse) || Input.Touches.Any(touch => IsCovered(touch.Id));
        if (Input.IsDown(MouseButton.Left) || Input.Touches.Count > 0)
        {
            if (isOverUI && !isPanningOrZooming) touchStartedOnUI = true;
            else if (!touchStartedOnUI) isPanningOrZooming = cameraInputController.ProcessInput();
        }
        else
        {
            isPanningOrZooming = touchStartedOnUI = false;
            if (!isOverUI) cameraInputController.ProcessInput();
        }
        cameraInputController.Update();
    }

    /// <summary>Marks and names take clicks. To drag and zoom the map the player need not look for a gap between them.</summary>
    private static bool IsCovered(int pointer) => Pointer.Over(pointer) is { } over && over.GetInParents<IMapMark>() is null && over.GetInParents<MapName>() is null;

    private void MeasureBounds(List<NavMap.System> systems)
    {
        var points = systems.Where(static system => !string.IsNullOrEmpty(system.faction) && !string.IsNullOrEmpty(system.displayName)).Select(static system => new Vector2(system.x, system.y)).ToList();
        _bounds = points.Count == 0 ? null : (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
    }

    private void KeepInside()
    {
        if (_bounds is not var (least, most)) return;
        var place = CameraRoot.LocalPosition;
        CameraRoot.LocalPosition = new(Math.Clamp(place.X, least.X, most.X), Math.Clamp(place.Y, least.Y, most.Y), place.Z);
    }
}
