using Space;

/// <summary>
/// The bay of the shuttles, open to space, with the shuttle on its pad. Nothing moves there until a shuttle leaves or comes back, so
/// the bay is drawn once and kept. The shuttle has a picture of its own, which lies over what the interface draws round it.
/// </summary>
public sealed class ShuttleStage : WorldView
{
    // What the angle of view belongs to.
    private const float FullHeight = 1080;
    private const float FacingUs = 214;

    private static readonly Vector3 _pad = new(-0.06f, 0.67f, 0);

    private RenderTarget? _frontTarget;
    private Tween? _flight;
    private bool _isBayStale, _isShuttleStale, _isLanding;
    private int _skies;
    private long _shownIn;

    /// <summary>What shows the shuttle.</summary>
    public View3D? Front { get; set; }

    /// <summary>How far to the right of the middle the pad is seen.</summary>
    public float PadAt { get; set; }

    /// <summary>From 0, on the pad, to 1, out of sight.</summary>
    public float Flight
    {
        get;
        private set
        {
            var isGone = value > 0;
            _isBayStale |= isGone != field > 0;
            _isShuttleStale = true;
            field = value;
        }
    }

    protected override float Angle => 34;

    private Camera FarCamera { get; set; } = null!;
    private Camera FrontCamera { get; set; } = null!;
    private ShuttleBayRoom Room { get; set; } = null!;
    private ShipModel Shuttle { get; set; } = null!;
    private SceneObject Mirrored { get; set; } = null!;

    /// <summary>Has the shuttle on its pad, or the pad empty.</summary>
    public void Show(bool isThere)
    {
        _flight?.Kill();
        Flight = isThere ? 0 : 1;
    }

    /// <summary>The shuttle leaves through the gate.</summary>
    public Tween Launch() => Fly(isLeaving: true);

    /// <summary>The shuttle comes in through the gate.</summary>
    public Tween Land() => Fly(isLeaving: false);

    protected override void Build()
    {
        var outside = World.Part("outside");
        FarCamera = AddCamera("far camera", outside);
        AddSun(outside, new(0.35f, -0.85f, 0.1f), new(0.5f, 0.74f, 1), 1.15f, new(0.1f, 0.16f, 0.26f));
        Templates.Create("QuietSky", outside);
        var planet = Templates.Create("PlanetTide", outside).Transform;
        (planet.LocalPosition, planet.LocalScale, planet.LocalAngles) = (new(30, -166, 400), Vector3.One * 160, new(8, 200, -18));

        var inside = World.Part("inside");
        (Camera.Scope, Camera.Clear, Camera.KeepsBreadth) = (inside, CameraClear.Depth, false);
        Place(Camera);
        AddSun(inside);
        Room = new(inside) { Ring = new(0.34f, 0.83f, 1, 1) };

        var front = World.Part("front");
        FrontCamera = AddCamera("front camera", front);
        (FrontCamera.Clear, FrontCamera.Background) = (CameraClear.Color, Color.Clear);
        AddSun(front);
        Shuttle = front.Part("shuttle").GetOrAdd<ShipModel>();
        Shuttle.Class = ShipClass.Shuttle;
        Shuttle.Transform.LocalScale = Vector3.One * 0.84f;
        Shuttle.LightBy(new(0.5f, 0.85f, 1, 1.3f), new(0.34f, 0.83f, 1, 0.5f), new(0, -1, -0.25f));
        Mirrored = inside.Part("mirrored");
        Mirror().Forget();
    }

    protected override void OnResized(RenderTarget target)
    {
        FarCamera.Target = target;
        _frontTarget?.Dispose();
        _frontTarget = new(target.Width, target.Height, isSmooth: true);
        FrontCamera.Target = Front?.Target = _frontTarget;
        foreach (var camera in (ReadOnlySpan<Camera>)[Camera, FarCamera, FrontCamera])
        {
            // The interface keeps its size in windows of any form, and what it lies around does too.
            camera.FieldOfView = 2 * MathF.Atan(MathF.Tan(Angle / 2 * Angles.ToRadians) * Rect.Size.Y / FullHeight) * Angles.ToDegrees;
            camera.ResetProjection();
            camera.Projection = camera.Projection with { M31 = PadAt / (Rect.Size.X / 2) };
        }
        _isBayStale = _isShuttleStale = true;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        // The sky outside gets finer with the next few frames.
        _isBayStale |= _skies != CubeSheet.Version;
        _skies = CubeSheet.Version;
        // The screen has taken long enough to make, and is still clear in its first frame.
        if (_shownIn == Clock.Frame) return;
        if (_isBayStale)
        {
            Room.IsTaken = Flight <= 0;
            Mirrored.SetActive(Room.IsTaken);
            FarCamera.Render();
            Camera.Render();
            Camera.Target!.Rest();
            _isBayStale = false;
        }
        // Both in one frame would take long.
        else if (_isShuttleStale)
        {
            Shuttle.Fly(_pad, FacingUs, Flight, _isLanding);
            FrontCamera.Render();
            _frontTarget!.Rest();
            _isShuttleStale = false;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _shownIn = Clock.Frame;
    }

    protected override void OnDisabled()
    {
        _flight?.Complete();
        base.OnDisabled();
        _frontTarget?.Dispose();
        _isBayStale = _isShuttleStale = true;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _frontTarget?.Dispose();
    }

    private static void AddSun(SceneObject world) => AddSun(world, new(0.45f, -0.75f, 0.55f), new(1, 0.95f, 0.88f), 2.3f, new(0.3f, 0.37f, 0.48f));

    private static void AddSun(SceneObject world, Vector3 way, Color color, float strength, Color ambient)
    {
        var sun = world.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalRotation = Angles.Look(way);
        (sun.Color, sun.Intensity, sun.Ambient) = (color, strength, ambient);
    }

    private static void Place(Camera camera)
    {
        // They draw when something has changed.
        camera.Enabled = false;
        (camera.Transform.LocalPosition, camera.Transform.LocalAngles) = (new(0, 2.15f, -12.2f), new(6.2f, 0, 0));
    }

    private Camera AddCamera(string name, SceneObject scope)
    {
        var camera = World.Part(name).GetOrAdd<Camera>();
        camera.Scope = scope;
        Place(camera);
        return camera;
    }

    private Tween Fly(bool isLeaving)
    {
        Show(isThere: isLeaving);
        _isLanding = !isLeaving;
        return _flight = Tween.To(this, static stage => stage.Flight, static (stage, value) => stage.Flight = value, isLeaving ? 1 : 0, ShuttleFlight.Time);
    }

    /// <summary>The floor mirrors the shuttle: a copy stands upside down below it.</summary>
    private async Task Mirror()
    {
        var mesh = await ShipYard.Get(ShipClass.Shuttle);
        if (IsDestroyed) return;
        var vertices = mesh.Vertices.ToArray();
        for (var i = 0; i < vertices.Length; i++) vertices[i].Position.Y = -vertices[i].Position.Y;
        var indices = mesh.Indices.ToArray();
        for (var i = 0; i < indices.Length; i += 3) (indices[i + 1], indices[i + 2]) = (indices[i + 2], indices[i + 1]);
        var copy = new Mesh();
        copy.Set(vertices, indices, mesh.Parts);
        Mirrored.Transform.LocalPosition = _pad with { Y = -_pad.Y };
        Mirrored.Transform.LocalAngles = new(0, FacingUs, 0);
        Mirrored.Transform.LocalScale = Shuttle.Transform.LocalScale;
        var renderer = Mirrored.GetOrAdd<MeshRenderer>();
        renderer.Materials.AddRange(Shuttle.Object.Get<MeshRenderer>()!.Materials);
        renderer.Mesh = copy;
        _isBayStale = _isShuttleStale = true;
    }
}
