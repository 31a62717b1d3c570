namespace Space;

/// <summary>A ship before a planet as an interface element: <c>&lt;SpaceView ship="Scout" planet="Ocean"/&gt;</c>.</summary>
public sealed class SpaceView : Component
{
    private SpaceScene? _scene;
    private View3D? _view;
    private RenderTarget? _target;
    private int _skies;
    private bool _isComplete;

    public ShipClass Ship { get; set { field = value; if (_scene is not null) _scene.Ship = value; } } = ShipClass.Cruiser;

    /// <summary>The template of the planet.</summary>
    public string Planet
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (_scene is not null) (_scene.Planet, _skies) = (value, -1);
        }
    } = "PlanetOstra";

    // As in the scene, for a view that stands behind something else.
    public Vector3? PlanetAt { get; set; }
    public float? PlanetSize { get; set; }
    public Vector3? ShipAt { get; set; }
    public Vector3? SunTo { get; set; }
    public List<Vector3> Moored { get; set; } = [];

    /// <summary>Keeps the planet there when the window changes: its middle from the lower left corner, and its radius.</summary>
    public Vector3? PlanetHeld { get; set; }

    /// <summary>For the sky behind a room: it is drawn once and kept.</summary>
    public bool IsStill { get; set; }

    /// <inheritdoc cref="SpaceScene.ToggleCircling"/>
    public void ToggleCircling() => _scene!.ToggleCircling();

    /// <inheritdoc cref="SpaceScene.Discover"/>
    public void Discover()
    {
        _scene!.Discover();
        _skies = -1;
    }

    protected override void OnCreated()
    {
        _view = Object.GetOrAdd<View3D>();
        _view.CatchesPointer = false;
        // The world has no place among rectangles.
        var world = new SceneObject("space");
        world.SetActive(false);
        _scene = world.Add<SpaceScene>();
        (_scene.Ship, _scene.Planet) = (Ship, Planet);
        (_scene.PlanetAt, _scene.PlanetSize) = (PlanetAt ?? _scene.PlanetAt, PlanetSize ?? _scene.PlanetSize);
        (_scene.ShipAt, _scene.SunTo, _scene.Moored) = (ShipAt ?? _scene.ShipAt, SunTo ?? _scene.SunTo, Moored);
    }

    protected override void OnEnabled()
    {
        _scene!.Object.SetActive(true);
        (_scene.Camera.Enabled, _skies) = (!IsStill, -1);
    }

    protected override void OnLateFrame()
    {
        // The picture is as sharp as what the window shows of space, also after that has been resized.
        var size = Vector2.Max(Rect.Size * Canvas.Scale * Camera.RenderScale, Vector2.One);
        var (width, height) = ((int)size.X, (int)size.Y);
        if (_target?.Width != width || _target.Height != height) Resize(width, height);
        // The sky gets finer with the first few frames, and ships may come later.
        if (!IsStill || (_isComplete && _skies == CubeSheet.Version)) return;
        (_skies, _isComplete) = (CubeSheet.Version, _scene!.IsComplete);
        _scene!.Camera.Render();
        _target!.Rest();
    }

    protected override void OnDisabled() => WorldView.PutAway(_scene?.Object, _target);

    protected override void OnDestroyed()
    {
        _scene?.Object.Live()?.Destroy();
        _target?.Dispose();
    }

    private void Resize(int width, int height)
    {
        _target?.Dispose();
        (_target, _skies) = (new(width, height, isSmooth: true), -1);
        _scene!.Camera.Target = _view!.Target = _target;
        if (PlanetHeld is { } place) _scene.MovePlanet(new Vector2(place.X - Rect.Size.X / 2, place.Y - Rect.Size.Y / 2) / Rect.Size.Y, place.Z / Rect.Size.Y);
    }
}
