namespace Engine;

/// <summary>
/// Draws what it sees into the window, below the interface, or into a target of its own. It looks along +Z of its object.
/// </summary>
public sealed class Camera : Component
{
    private static readonly List<Camera> _running = [];

    private Matrix4x4? _view;
    private Matrix4x4? _projection;

    /// <summary>The pixels that cameras draw for each one of the window; below 1 for slow machines. The window keeps its size.</summary>
    public static float RenderScale { get; set => field = Math.Clamp(value, 0.1f, 2); } = 1;

    /// <summary>
    /// The samples that the window's cameras take for each pixel, as far as the graphics card can. With 0 edges are softened
    /// afterwards, which a machine without a graphics card does faster.
    /// </summary>
    public static int EdgeSamples { get; set; } = 4;

    public static bool HasSampledEdges => EdgeSamples > 0;

    /// <summary>How much detail things keep: at 1 all that is as large as a pixel, at a half only what is twice that.</summary>
    public static float Detail { get; set => field = Math.Clamp(value, 0.05f, 1); } = 1;

    /// <summary>The first one that draws into the window: the one the player looks through.</summary>
    public static Camera? Main => _running.Find(static c => c.Target is null);

    /// <summary>The layers that the camera sees, a bit for each.</summary>
    public int Mask { get; set; } = -1;

    /// <summary>When set, it sees only this object and what is below it.</summary>
    public SceneObject? Scope { get; set; }

    /// <summary>The order of cameras: lower ones draw first.</summary>
    public int Order
    {
        get;
        set
        {
            field = value;
            Sort();
        }
    }

    public CameraClear Clear { get; set; } = CameraClear.Sky;
    public Color Background { get; set; } = Window.Background;
    public float Near { get; set; } = 0.05f;
    public float Far { get; set; } = 60_000;

    /// <summary>The angle from the lower to the upper edge, in degrees.</summary>
    public float FieldOfView { get; set; } = 40;

    /// <summary>Whether a picture narrower than 16:9 shows as much from side to side as one of that form, and more above and below.</summary>
    public bool KeepsBreadth { get; set; }

    /// <summary>The target of the drawing; null is the window. A <see cref="View3D"/> shows it between interface elements.</summary>
    public RenderTarget? Target { get; set; }

    /// <summary>
    /// Change the finished picture, one after the other. Their shaders, made by <see cref="Shader.ForPicture"/>, find it in
    /// "picture" and how far things are in "depth".
    /// </summary>
    public List<Material> Effects { get; } = [];

    /// <summary>All things are drawn into this target, and the effects come next.</summary>
    public Signal<RenderTarget> OnDrawn { get; } = new();

    /// <summary>The picture is complete, effects and all.</summary>
    public Signal<Camera> OnRendered { get; } = new();

    /// <summary>The matrix from the world to the camera's own space, unless one has been set.</summary>
    public Matrix4x4 View
    {
        get
        {
            if (_view is { } set) return set;
            // The size of the object is none of the camera's business.
            var placement = Matrix4x4.CreateFromQuaternion(Transform.Rotation);
            placement.Translation = Transform.Position;
            return Matrix4x4.Invert(placement, out var view) ? view : Matrix4x4.Identity;
        }
        set => _view = value;
    }

    /// <summary>From the camera's own space to the picture's, unless one has been set. Shaders put a depth of their own in.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            if (_projection is { } set) return set;
            var size = ViewSize;
            var height = 1 / MathF.Tan(FieldOfView * Angles.ToRadians / 2);
            if (KeepsBreadth) height *= MathF.Min(1, size.X / size.Y * 9 / 16);
            return new()
            {
                M11 = height * size.Y / size.X,
                M22 = height,
                M33 = (Far + Near) / (Far - Near),
                M34 = 1,
                M43 = -2 * Far * Near / (Far - Near),
            };
        }
        set => _projection = value;
    }

    /// <summary>The size of the picture in canvas units.</summary>
    public Vector2 ViewSize => (Target is null ? Window.Size : new(Target.Width, Target.Height)) / Canvas.Scale;

    internal static IReadOnlyList<Camera> Running => _running;

    /// <summary>Draws into its target at once, whether it is on or not.</summary>
    public void Render() => SpaceRenderer.Draw(this);

    /// <summary>Copies what the window showed of the world last, stretched.</summary>
    public static void CopyPicture(RenderTarget target) => SpaceRenderer.CopyPicture(target);

    public void ResetView() => _view = null;

    public void ResetProjection() => _projection = null;

    /// <summary>Where a point of the world is in the picture, in canvas units from the middle. Z is how far ahead it lies; below 0 it is behind.</summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var seen = System.Numerics.Vector3.Transform(point, View);
        var clip = Vector4.Transform(seen, Projection);
        var spot = new Vector2(clip.X, clip.Y) / MathF.Max(1e-6f, MathF.Abs(clip.W)) * ViewSize * 0.5f;
        return new(spot.X, spot.Y, seen.Z);
    }

    /// <summary>The point of the world that shows at a place of the picture, so far ahead.</summary>
    public Vector3 ToWorld(Vector3 place)
    {
        var ray = RayAt(place.XY);
        var perUnit = Vector3.Dot(ray.Direction, Ahead);
        // The ray begins a little ahead already.
        return ray.At(perUnit > 0 ? (place.Z - ray.Origin.Transform(View).Z) / perUnit : 0);
    }

    /// <summary>The ray from the camera through a place of the picture, in canvas units from the middle.</summary>
    public Ray RayAt(Vector2 place)
    {
        if (!Matrix4x4.Invert(View, out var toWorld) || !Matrix4x4.Invert(Projection, out var fromClip)) return new(Transform.Position, Transform.Forward);
        var spot = place / (ViewSize * 0.5f);
        Vector3 At(float depth)
        {
            var point = Vector4.Transform(new Vector4(spot.X, spot.Y, depth, 1), fromClip);
            return new Vector3(point.X / point.W, point.Y / point.W, point.Z / point.W).Transform(toWorld);
        }
        // Two near points, since far ones lose their precision.
        var from = At(-1);
        return new(from, At(-0.5f) - from);
    }

    /// <summary>Whether it sees things on that object.</summary>
    public bool Sees(SceneObject o) => IsAmong(o, Mask, Scope);

    /// <summary>Whether an object is on one of the layers, and is the scope or below it.</summary>
    internal static bool IsAmong(SceneObject o, int mask, SceneObject? scope)
    {
        if ((mask >> o.Layer & 1) == 0) return false;
        if (scope is null) return true;
        for (var above = o; above is not null; above = above.Parent)
            if (above == scope) return true;
        return false;
    }

    internal Vector3 Ahead => View is var view ? new(view.M13, view.M23, view.M33) : default;

    internal override void RunningChanged()
    {
        _running.Remove(this);
        if (!IsRunning) return;
        _running.Add(this);
        Sort();
    }

    private static void Sort() => _running.StableSort(static (a, b) => a.Order.CompareTo(b.Order));
}
