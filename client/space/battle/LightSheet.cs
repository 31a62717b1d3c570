namespace Space;

/// <summary>
/// All the light of a battle, bolts, flashes, sparks and fire, drawn as one mesh: the price of a shot is that of its pixels.
/// It belongs to the effects of the battle and goes with them.
/// </summary>
public sealed class LightSheet : Component
{
    private const string Template = "BattleLights";

    private static readonly List<ILightSource> _sources = [];
    private static readonly Shader _shader = Shader.ForSpace("battle_light");
    private static readonly (Vector3 Way, float Share)[] _ways = Scatter();
    private static LightSheet? _current;

    private readonly Material _material = new(_shader) { Blend = BlendMode.Normal, Queue = 3050, WritesDepth = false, IsTwoSided = true };
    private readonly Mesh _mesh = new();
    private MeshVertex[] _vertices = new MeshVertex[1024];
    private int[] _indices = [];
    private int _count;
    private Vector3 _eye, _aside;

    // What the shader makes of a piece.
    private enum Look { Ray, Spot, Ring, Fire, Smoke }

    public static void Add(ILightSource source)
    {
        _sources.Add(source);
        if (_current is not { IsRunning: true }) _current = ObjectPool.Spawn(Template, KelmSpace.SpaceShipModel.kPoolName)?.Get<LightSheet>();
    }

    public static void Remove(ILightSource source) => _sources.Remove(source);

    /// <summary>Where it is seen from.</summary>
    public Vector3 Eye => _eye;

    /// <summary>How large a flash may be at a place, so that one close by doesn't hide the battle.</summary>
    public float Largest(Vector3 at) => (at - _eye).Length * 0.33f;

    /// <summary>A round light.</summary>
    public void Spot(Vector3 at, float size, Color color) => Face(at, size, color, Look.Spot, 0, 0);

    /// <summary>A circle of light.</summary>
    public void Ring(Vector3 at, float size, Color color) => Face(at, size, color, Look.Ring, 0, 0);

    /// <summary>A torn cloud that shines; the seed says how it is torn.</summary>
    public void Fire(Vector3 at, float size, Color color, int seed, float turn) => Face(at, size, color, Look.Fire, seed, turn);

    /// <summary>A torn cloud that hides what is behind it.</summary>
    public void Smoke(Vector3 at, float size, Color color, int seed, float turn) => Face(at, size, color, Look.Smoke, seed, turn);

    /// <summary>What a bright light does in a wide lens: it runs out to both sides.</summary>
    public void Streak(Vector3 at, float length, float width, Color color)
    {
        at -= (at - _eye).Normalized * width;
        Spark(at - _aside * length, at + _aside * length, width, color);
    }

    /// <summary>A straight light with a white heart.</summary>
    public void Ray(Vector3 from, Vector3 to, float width, Color color) => Line(from, to, width, color, Look.Ray);

    /// <summary>A small light that flies, and is drawn out by that.</summary>
    public void Spark(Vector3 from, Vector3 to, float width, Color color) => Line(from, to, width, color, Look.Spot);

    /// <summary>Sparks that fly from a point, so far, to all sides or rather ahead; the share says how much of their time has passed.</summary>
    public void Burst(Vector3 at, float reach, int count, int seed, float share, Color color, Vector3 ahead = default, float spread = 1, float size = 1)
    {
        var left = 1 - share;
        var way = 1 - left * left;
        for (var i = 0; i < count; i++)
        {
            var (side, part) = Way(seed + i);
            var to = (ahead + side * spread).Normalized * (reach * (0.25f + part));
            Spark(at + to * way, at + to * (way + 0.2f * left), size * (0.08f + 0.05f * part), color.WithAlpha(left * (0.6f + 0.4f * part)));
        }
    }

    /// <summary>One of many directions, and a number from 0 to 1 that belongs to it.</summary>
    public static (Vector3 Way, float Share) Way(int seed) => _ways[seed % _ways.Length];

    protected override void OnCreated()
    {
        var renderer = Object.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (_mesh, _material);
        _material.Set("torn", TornClouds.Texture);
        renderer.OnDrawing.Add(Fill);
    }

    protected override void OnDestroyed() => _mesh.Dispose();

    private void Fill(Camera camera)
    {
        // Near the camera, numbers are exact wherever the battle is.
        (_eye, _aside) = (camera.Transform.Position, camera.Transform.Right);
        Transform.Position = _eye;
        _count = 0;
        for (var i = 0; i < _sources.Count; i++) _sources[i].Shine(this);
        _mesh.Set(_vertices.AsSpan(0, _count), _indices.AsSpan(0, _count / 4 * 6));
    }

    private void Line(Vector3 from, Vector3 to, float width, Color color, Look look)
    {
        var along = (to - from).Normalized * (width / 2);
        if (along == Vector3.Zero) return;
        Reserve();
        for (var corner = 0; corner < 4; corner++)
        {
            var isEnd = corner is 1 or 2;
            _vertices[_count++] = new((isEnd ? to : from) - _eye, along, new((isEnd ? 1 : 0) + 2 * (int)look, corner / 2), color, VertexKind.Line);
        }
    }

    private void Face(Vector3 at, float size, Color color, Look look, int seed, float turn)
    {
        Reserve();
        // Half of it would be hidden by what it shines on.
        at -= (at - _eye).Normalized * (size * 0.4f);
        var (sin, cos) = turn == 0 ? (0, 1) : MathF.SinCos(turn);
        for (var corner = 0; corner < 4; corner++)
        {
            var uv = new Vector2(corner is 1 or 2 ? 1 : 0, corner / 2);
            var way = (uv - Vector2.Half) * size;
            // Whole pairs tell the shader which look and which seed it is.
            var told = new Vector2(uv.X + 2 * (int)look, uv.Y + 2 * (seed & 63));
            _vertices[_count++] = new(at - _eye, new(way.X * cos - way.Y * sin, way.X * sin + way.Y * cos, 0), told, color, VertexKind.Billboard);
        }
    }

    private void Reserve()
    {
        if (_vertices.Length < _count + 4) Array.Resize(ref _vertices, _vertices.Length * 2);
        var quads = _vertices.Length / 4;
        if (_indices.Length >= quads * 6) return;
        _indices = new int[quads * 6];
        for (var i = 0; i < quads; i++)
        {
            var at = i * 4;
            ReadOnlySpan<int> two = [at, at + 1, at + 2, at, at + 2, at + 3];
            two.CopyTo(_indices.AsSpan(i * 6));
        }
    }

    private static (Vector3, float)[] Scatter()
    {
        var random = new Random(3);
        float Any() => random.NextSingle() * 2 - 1;
        return [.. Enumerable.Range(0, 61).Select(_ => (new Vector3(Any(), Any(), Any()).Normalized, random.NextSingle()))];
    }
}
