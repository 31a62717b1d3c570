/// <summary>
/// The star map: a small world of its own beside the one around the ship, with a camera above it. What lies flat on the screen, its
/// buttons, names and marks, belongs to <see cref="SectorMapUIPanel"/>. Open it with <see cref="Open"/>.
/// </summary>
public sealed partial class SectorMapPanel : Component
{
    private const double FadeTime = 0.5;

    // The map leans back, so that one looks over it towards the far end.
    private const float Lean = -60;

    private static SectorMapPanel? _instance;

    private bool _open;

    public static SectorMapPanel? instance => _instance.Live();

    /// <summary>The ship has arrived, and what has waited for that may begin.</summary>
    public static Signal OnDestinationReached { get; } = new();

    /// <summary>How near the camera comes and how far it goes, in steps of 15 units.</summary>
    public Vector2 zoomRange { get; set; } = new(1.5f, 15);

    public Camera cam { get; private set; } = null!;
    public MapCameraInputController cameraInputController { get; private set; } = null!;

    /// <summary>Where the ship is for the map. While it travels, that is where it is going.</summary>
    public Location currentLocation { get; private set; } = new();

    private SceneObject View { get; set; } = null!;
    private Transform CameraRoot { get; set; } = null!;
    private StarChart Chart { get; set; } = null!;
    private ChartCourse Course { get; set; } = null!;
    private SceneObject nodeRoot { get; set; } = null!;
    private MapShip ship { get; set; } = null!;

    /// <summary>All that answers to the player while a tutorial is on the map; null for everything.</summary>
    public LockMapCommand.MapLock? mapLock { get; set; }

    public bool open
    {
        get => _open;
        set
        {
            if (value == _open) return;
            _open = value;
            if (value) Appear();
            else Disappear();
        }
    }

    private static SectorMapUIPanel? Panel => UIMgr.Instance.FindPanel<SectorMapUIPanel>();
    private static bool IsSeen => RenderingStack.Top == RenderingStack.Mode.Map;

    protected override void OnCreated()
    {
        _instance = this;
        View = new("view", Object);
        CameraRoot = new SceneObject("cameraRoot", View).Transform;
        var pivot = new SceneObject("pivot", CameraRoot.Object);
        pivot.Transform.LocalAngles = new(Lean, 0, 0);
        cam = new SceneObject("camera", pivot).Add<SectorMapCamera>().cam;
        cam.Scope = View;
        cameraInputController = new(cam, CameraRoot, zoomRange);

        var sun = new SceneObject("sun", View).Add<Light>();
        sun.Transform.LocalRotation = Angles.Look(new(0.75f, 0.35f, 0.6f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.95f, 0.88f), 2.1f, new(0.2f, 0.28f, 0.42f));
        nodeRoot = new("nodes", View);
        View.SetActive(false);
    }

    protected override void OnStarted()
    {
        Subscribe();
        currentLocation = Character.Get.location;
    }

    protected override void OnLateFrame()
    {
        UpdateCalls();
        if (!IsSeen) return;
        Rebuild();
        DrawWay();
        ProcessInput();
        KeepInside();
        Panel?.Arrange(cam, cameraInputController);
    }

    protected override void OnDestroyed()
    {
        Unsubscribe();
        if (_instance == this) _instance = null;
    }

    /// <summary>Puts the camera over a point at once.</summary>
    public void InitZoom(Vector2 point, float percentZoomedOut)
    {
        cameraInputController.PercentZoomedOut = percentZoomedOut;
        cameraInputController.SetPosition(new(point.X, point.Y, 0));
    }

    /// <summary>Shows or hides the map's world. Its camera is the one whose picture is clicked.</summary>
    public void ToggleChildren(bool active)
    {
        View.SetActive(active);
        Panel?.ShowChart(active);
        if (active) Furnish();
        if (active) RaycastClickable.raycastCamera = cam;
    }

    /// <summary>Brings what only somebody who looks at the map needs.</summary>
    private void Furnish()
    {
        if (Chart is not null) return;
        var sky = Templates.Create("QuietSky", View);
        sky.Transform.LocalAngles = new(-60, 20, 0);
        Chart = new SceneObject("chart", View).Add<StarChart>();
        Course = new SceneObject("course", View).Add<ChartCourse>();
        ship = new SceneObject("ship", View).Add<MapShip>();
        SetNode(currentLocation);
    }

    private void Appear()
    {
        Panel?.Open();
        CallToActionManager.instance.ResetCurrentIndex();
        GoToDefault();
        SceneFader.FadeOut(FadeTime, Color.Black, callback: () =>
        {
            if (!_open || IsSeen) return;
            RenderingStack.Push(RenderingStack.Mode.Map);
            SceneFader.FadeIn(FadeTime, Color.Black);
        });
    }

    private void Disappear()
    {
        ForgetChoice();
        if (IsSeen) RenderingStack.Pop(RenderingStack.Mode.Map);
        Panel?.Close();
        UIMgr.Instance.ClosePanel<ShuttleBayPanel>();
    }

    private void GoToDefault()
    {
        var config = ConfigFromServer.Instance;
        InitZoom(config.default_galaxy_map_position, config.default_galaxy_map_zoom);
    }
}
