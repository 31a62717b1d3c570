using Space;

namespace KelmSpace;

/// <summary>A ship that flies by on a straight way, again and again, with a trail behind it.</summary>
public sealed class TrafficLane : Component
{
    // Shares of the way in which it comes into sight and leaves it.
    private const float Edge = 0.04f;

    private static readonly Shader _wake = Shader.ForSpace("wake");

    private readonly Material _light = new(_wake) { Blend = BlendMode.Add, Queue = 3050, WritesDepth = false, IsTwoSided = true };
    private Mesh? _mesh;

    // A property, since a field would count as a part that the scene file brings.
    private SceneObject Craft { get; set; } = null!;

    public ShipClass Ship { get; set; }
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }
    public float Size { get; set; } = 0.5f;
    public float Trail { get; set; } = 10;

    /// <summary>How long the way takes, and where on it the ship begins, from 0 to 1.</summary>
    public float Seconds { get; set; } = 60;
    public float Begin { get; set; }

    protected override void OnCreated()
    {
        Craft = new SceneObject("ship", Object);
        Craft.Transform.LocalRotation = Angles.Look(To - From);
        var model = Craft.Add<ShipModel>();
        (model.Class, model.Thrust) = (Ship, 1);

        var mesh = new MeshBuilder();
        mesh.Line(new(0, 0, -1.3f - Trail / Size), new(0, 0, -1.3f), 0.4f / Size);
        _mesh = mesh.Build();
        _light.Set("tint", new Color(0.3f, 0.62f, 1, 0.5f));
        var trail = new SceneObject("trail", Craft).Add<MeshRenderer>();
        (trail.Mesh, trail.Material) = (_mesh, _light);
        OnFrame();
    }

    protected override void OnFrame()
    {
        var share = (float)((Clock.Time / Seconds + Begin) % 1);
        Craft.Transform.LocalPosition = Vector3.Lerp(From, To, share);
        Craft.Transform.LocalScale = Vector3.One * (Size * MathF.Max(0.001f, Math.Clamp(MathF.Min(share, 1 - share) / Edge, 0, 1)));
    }

    protected override void OnDestroyed() => _mesh?.Dispose();
}
