namespace Space;

/// <summary>The shield around a ship. It is hardly seen, but for the places where it was struck a moment ago.</summary>
public sealed class ShieldBubble : Component, ILightSource
{
    private const int interpolators = 4;
    private const int SparkCount = 9;
    private const float Room = 1.24f, CapAngle = 68, FlashSize = 1.7f, StrongSize = 4;

    private static readonly Shader _wallShader = Shader.ForSpace("shield"), _hitShader = Shader.ForSpace("shield_hit");
    private static Mesh? _ball, _cap;

    private readonly MeshRenderer[] _hits = new MeshRenderer[interpolators];
    private readonly Vector3[] _ways = new Vector3[interpolators];
    private readonly float[] _strengths = new float[interpolators];
    private readonly bool[] _areStrong = new bool[interpolators];
    private readonly Material _skin = new(_wallShader) { Blend = BlendMode.Add, Queue = 3030, WritesDepth = false };
    private int curProp;
    private bool _isLit;

    private MeshRenderer Wall { get; set; } = null!;

    public ShipModel? Ship { get; set; }

    public Color Tint { get; set; } = new(0.35f, 0.75f, 1);

    /// <summary>What a hit loses with every frame, of 1.</summary>
    public float DecaySpeed { get; set; } = 0.05f;

    /// <summary>How strongly the whole bubble shines.</summary>
    public float Fill { get; set; }

    /// <summary>How many of the places that it was struck at still shine.</summary>
    public int HitsSeen => _strengths.Count(static s => s > 0);

    /// <summary>Lights up around a point of the world; a strong hit can't be overlooked.</summary>
    public void Hit(Vector3 point, bool isStrong)
    {
        FitShip();
        var way = Transform.ToLocal(point);
        _hits[curProp].Transform.LocalRotation = Angles.Look(way);
        _hits[curProp].Enabled = true;
        (_strengths[curProp], _ways[curProp], _areStrong[curProp]) = (1, way.Normalized, isStrong);
        curProp = (curProp + 1) % interpolators;
        Light(true);
    }

    /// <summary>
    /// Where a shot at a point of the ship strikes the bubble; null for one that starts inside. The tip of a wing may stick out of it:
    /// what is aimed there strikes where it comes nearest.
    /// </summary>
    public Vector3? Meet(Vector3 from, Vector3 to)
    {
        FitShip();
        var (a, b) = (Transform.ToLocal(from), Transform.ToLocal(to));
        var way = (b - a).Normalized;
        var along = Vector3.Dot(a, way);
        if (along > 0 || a.SqrLength <= 1) return null;
        var nearest = a - way * along;
        var depth = 1 - nearest.SqrLength;
        return Transform.ToWorld(depth > 0 ? nearest - way * MathF.Sqrt(depth) : nearest.Normalized);
    }

    /// <summary>A flash where a shot breaks, in a star of light.</summary>
    public void Shine(LightSheet sheet)
    {
        for (var i = 0; i < interpolators; i++)
        {
            var left = _strengths[i];
            if (left <= 0) continue;
            var at = Transform.ToWorld(_ways[i]);
            var size = MathF.Min(_areStrong[i] ? StrongSize : FlashSize, sheet.Largest(at));
            sheet.Spot(at, size * (1.2f - 0.4f * left), Tint.WithAlpha(left * left));
            sheet.Spot(at, size * 0.45f * left, Color.White);
            sheet.Burst(at, size * 0.9f, _areStrong[i] ? 2 * SparkCount : SparkCount, i * SparkCount, 1 - left, Tint);
            if (_areStrong[i]) sheet.Streak(at, size * 2.2f * left, size * 0.16f, Tint.WithAlpha(left));
        }
    }

    /// <summary>Lets the hits fade, or hides all of it.</summary>
    public void Step(bool isSeen)
    {
        Wall.Enabled = isSeen && Ship is { IsShown: true, Cloak: < 0.5f } && (Fill != 0 || Shader.Detail > 0);
        var isLit = false;
        for (var i = 0; i < interpolators; i++)
        {
            if (_strengths[i] > 0) _strengths[i] = isSeen ? Math.Clamp(_strengths[i] - DecaySpeed, 0, 1) : 0;
            isLit |= _hits[i].Enabled = _strengths[i] > 0;
        }
        Light(isLit);
        if (isSeen) FitShip();
    }

    protected override void OnCreated()
    {
        Wall = Show("wall", _ball ??= Round(180), _skin);
        Wall.OnDrawing.Add(_ =>
        {
            _skin.Set("tint", Tint);
            _skin.Set("fill", Fill);
        });
        for (var i = 0; i < interpolators; i++)
        {
            var (index, skin) = (i, new Material(_hitShader) { Blend = BlendMode.Add, Queue = 3031, WritesDepth = false, IsTwoSided = true });
            _hits[i] = Show($"hit{i}", _cap ??= Round(CapAngle), skin);
            _hits[i].OnDrawing.Add(_ =>
            {
                skin.Set("tint", Tint);
                skin.Set("strength", _strengths[index]);
                skin.Set("power", _areStrong[index] ? 1.8f : 1);
            });
        }
    }

    protected override void OnDisabled() => Light(false);

    private void Light(bool isLit)
    {
        if (_isLit == isLit) return;
        _isLit = isLit;
        if (isLit) LightSheet.Add(this);
        else LightSheet.Remove(this);
    }

    private MeshRenderer Show(string name, Mesh mesh, Material skin)
    {
        var renderer = Object.Part(name).GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material, renderer.Enabled) = (mesh, skin, false);
        return renderer;
    }

    private void FitShip()
    {
        if (Ship is null) return;
        var (middle, half) = Ship.Extent;
        (Transform.LocalPosition, Transform.LocalScale) = (middle, Vector3.Max(half * Room, Vector3.One * 0.5f));
    }

    /// <summary>A ball of radius 1, or what of it lies so near to +Z.</summary>
    private static Mesh Round(float angle)
    {
        const int rings = 14, corners = 28;
        var mesh = new MeshBuilder();
        Vector3 At(int ring, int corner)
        {
            var (sin, cos) = MathF.SinCos(angle * Angles.ToRadians * ring / rings);
            var (y, x) = MathF.SinCos(corner * MathF.Tau / corners);
            return new(x * sin, y * sin, cos);
        }
        for (var ring = 0; ring < rings; ring++)
            for (var corner = 0; corner < corners; corner++) mesh.Quad(At(ring, corner), At(ring + 1, corner), At(ring + 1, corner + 1), At(ring, corner + 1));
        return mesh.Build(smoothAngle: 60);
    }
}
