using Space;

/// <summary>A shuttle at its gate, seen from the gallery of the hangar. It is drawn when something has changed, and each frame only while it flies.</summary>
public sealed class ParkedShuttle : WorldView
{
    private const float FacingRight = 146, FacingLeft = 214;

    // In steps aside for each step ahead: the gates lie a little nearer to each other than their pads.
    private const float WayToMiddle = 0.068f;

    private static readonly Vector3 _pad = new(0, 0.4f, 0);
    private static long _lastDrawn;

    private Tween? _way;
    private bool _isStale = true;

    /// <summary>At which gate it stands: -1 for the left one, 1 for the right one.</summary>
    public int Place { get; set => Change(ref field, value); }

    /// <summary>Whether its engines are off.</summary>
    public bool IsCold { get; set => Change(ref field, value); }

    /// <summary>The light that its pad throws on it.</summary>
    public Color Pad { get; set => Change(ref field, value); }

    protected override float Angle => 34.8f;

    private float Flight { get; set => Change(ref field, value); }
    private ShipModel Shuttle { get; set; } = null!;

    /// <summary>Has it on its pad, or out of sight.</summary>
    public void Show(bool isThere)
    {
        _way?.Kill();
        Flight = isThere ? 0 : 1;
    }

    /// <summary>It comes in through the gate.</summary>
    public void Land()
    {
        Show(isThere: false);
        _way = Tween.To(this, static view => view.Flight, static (view, flight) => view.Flight = flight, 0, ShuttleFlight.Time);
    }

    protected override void Build()
    {
        (Camera.Clear, Camera.Background, Camera.KeepsBreadth) = (CameraClear.Color, Color.Clear, false);
        (Camera.Transform.LocalPosition, Camera.Transform.LocalAngles) = (new(0, 2.5f, -12), new(10, 0, 0));
        Camera.Enabled = false;
        var sun = World.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalRotation = Angles.Look(new(0.3f, -0.85f, 0.5f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.93f, 0.82f), 2.2f, new(0.26f, 0.33f, 0.44f));
        Shuttle = World.Part("shuttle").GetOrAdd<ShipModel>();
        Shuttle.Class = ShipClass.Shuttle;
        Shuttle.LightBy(new(0.5f, 0.85f, 1, 1.2f), Pad, new(0, -0.97f, -0.24f));
        var renderer = Shuttle.Object.Get<MeshRenderer>()!;
        renderer.OnDrawing.Add(_ => renderer.Materials[0].Set("bounce", Pad));
        WaitForModel().Forget();
    }

    protected override void OnResized(RenderTarget target) => _isStale = true;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        // There are several in the hangar, and all in one frame would take long.
        if (!_isStale || _lastDrawn == Clock.Frame) return;
        (_isStale, _lastDrawn) = (false, Clock.Frame);
        Shuttle.Fly(_pad, Place > 0 ? FacingRight : FacingLeft, Flight, isLanding: true, -Place * WayToMiddle);
        if (IsCold) Shuttle.Thrust = 0;
        Camera.Render();
        Camera.Target!.Rest();
    }

    protected override void OnDisabled()
    {
        _way?.Complete();
        base.OnDisabled();
        _isStale = true;
    }

    private async Task WaitForModel()
    {
        await ShipYard.Get(ShipClass.Shuttle);
        _isStale = true;
    }

    private void Change<T>(ref T field, T value)
    {
        _isStale |= !EqualityComparer<T>.Default.Equals(field, value);
        field = value;
    }
}
