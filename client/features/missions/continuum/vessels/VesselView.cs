using Space;

namespace Game.Continuum;

/// <summary>The glass of the five vessels and what moves in it, in front of the picture of their hall.</summary>
public sealed class VesselView : StillView
{
    private const float Away = 8, Step = 0.88f, Radius = 0.2675f, Height = 1.15f, Shown = 1.2f;
    private const int Facets = 20;
    // Light flows slowly, and a machine without a graphics card has other things to do.
    private const double SlowPace = 1 / 15.0;

    private readonly List<Material> _glasses = [];
    private double _drawn;

    /// <summary>Before the vessels are drawn, with the time in seconds.</summary>
    public Action<float>? Drawing { get; set; }

    public IReadOnlyList<Material> Glasses => _glasses;

    protected override float Angle => 2 * MathF.Atan(Shown / 2 / Away) * Angles.ToDegrees;

    protected override void Build()
    {
        (Camera.Enabled, Camera.KeepsBreadth, Camera.Clear, Camera.Background) = (false, false, CameraClear.Color, Color.Clear);
        for (var i = 0; i < VesselHall.Count; i++) Add((i - VesselHall.Count / 2) * Step);
    }

    protected override void OnFrame()
    {
        if (Clock.Time - _drawn < (Camera.Detail < 1 ? SlowPace : 0)) return;
        _drawn = Clock.Time;
        IsStale = true;
    }

    protected override void OnDrawing() => Drawing?.Invoke((float)(Clock.Time % 3600));

    private void Add(float x)
    {
        var mesh = new MeshBuilder();
        // The half that is turned to the camera.
        var turn = MathF.Atan2(x, Away);
        for (var i = 0; i < Facets; i++)
        {
            var (a, b) = (Side(i), Side(i + 1));
            mesh.Quad(new(a.X, -Height / 2, a.Y), new(b.X, -Height / 2, b.Y), new(b.X, Height / 2, b.Y), new(a.X, Height / 2, a.Y), new(a.Z, 0), new(b.Z, 1));
        }
        var glass = new Material(Shader.ForSpace("vessel")) { Blend = BlendMode.Normal, Queue = 3070, WritesDepth = false, IsTwoSided = true };
        glass.Set("random", CubeSheet.Chances);
        var renderer = new SceneObject("glass", World).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh.Build(), glass);
        _glasses.Add(glass);

        Vector3 Side(int facet)
        {
            var angle = MathF.PI * facet / Facets - MathF.PI / 2;
            return new(x + Radius * MathF.Sin(angle - turn), Away - Radius * MathF.Cos(angle - turn), 0.5f + 0.5f * MathF.Sin(angle));
        }
    }
}
