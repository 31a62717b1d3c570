/*
 * Cuts a hull mesh into pieces and moves them by its own arithmetic in each frame. Break does the
 * cutting on a worker task, and the outcome is kept per ship class and shared by its wrecks.
 * Create turns a finished outcome into scene objects, which rest in place until Burst gives them
 * speed and spin. OnFrame carries them on from there, while Progress, set from outside, reaches
 * the shader whenever a piece is drawn.
 */
using KelmSpace;

namespace Space;

/// <summary>
/// What is left of a ship: pieces of its own hull that drift apart, turn and burn away. Their motion is reckoned here, since
/// nothing else in the game falls or flies by itself.
/// </summary>
public sealed class ShipWreck : Component
{
    private const int PieceCount = 11;
    private const float Slowing = 0.12f;

    /// <summary>
    /// Holds the tasks rather than their results, so a second request for a class joins the work
    /// already under way. Wrecks share these meshes, so one wreck must not change or dispose them.
    /// </summary>
    private static readonly Dictionary<ShipClass, Task<(Mesh Mesh, Vector3 Middle)[]>> _broken = [];
    private static readonly Shader _shader = Shader.ForSpace("hull_cloaked");

    private readonly Material _skin = new(_shader) { Blend = BlendMode.Solid, IsTwoSided = true };
    private readonly List<Piece> _pieces = [];

    private sealed class Piece(Transform place, Vector3 middle)
    {
        public Transform Place { get; } = place;
        public Vector3 Middle { get; } = middle;
        public Vector3 Velocity { get; set; }
        public Vector3 Axis { get; set; }
        public float Spin { get; set; }
    }

    /// <summary>How far the pieces have burned away, from 0 to 1.</summary>
    public float Progress { get; set; }

    /// <summary>See <see cref="ShipModel.Side"/>.</summary>
    public Color? Side { get; set; }

    /// <summary>See <see cref="ShipModel.Paint"/>.</summary>
    public Color Paint { get; set; } = Color.White;

    /// <summary>Breaks ships of a class in advance, beside the game.</summary>
    public static Task Prepare(ShipClass kind) => _broken.TryGetValue(kind, out var pieces) ? pieces : _broken[kind] = Task.Run(() => Break(kind));

    /// <summary>The pieces of a ship where it is now, still together; null while they are not ready.</summary>
    public static ShipWreck? Create(ShipModel ship, SceneObject parent)
    {
        // The first request for a class only starts the work, so call Prepare well before the
        // wreck is needed. Result is read only after success and therefore neither blocks nor
        // throws here.
        if (Prepare(ship.Class) is not Task<(Mesh, Vector3)[]> { IsCompletedSuccessfully: true } broken) return null;
        var wreck = new SceneObject("wreck", parent).Add<ShipWreck>();
        (wreck.Side, wreck.Paint) = (ship.Side, ship.Paint);
        // This rotation is local, so it matches the ship's only under a parent that is turned like
        // the ship's own.
        wreck.Transform.LocalRotation = ship.Transform.LocalRotation;
        foreach (var (mesh, middle) in broken.Result) wreck.Add(mesh, middle);
        return wreck;
    }

    /// <summary>Blows the pieces apart; the nearest to the middle fly fastest.</summary>
    public void Burst(float force)
    {
        foreach (var piece in _pieces)
        {
            // The random part also gives a direction to a piece that lies right at the middle.
            var away = piece.Middle + Chance.OnSphere() * 0.35f;
            // With a force of 10, a length of 1 gives a speed of 10 * 0.2 / 2 = 1, and a length of
            // 3 gives 0.5.
            piece.Velocity = away.Normalized * (force * 0.2f / (1 + away.Length));
            (piece.Axis, piece.Spin) = (Chance.OnSphere(), Chance.Range(0.25f, 1.1f));
        }
    }

    /// <summary>
    /// The point is in world space, and the pieces count where they are now, not where they began.
    /// There must be at least one piece.
    /// </summary>
    public SceneObject PieceNear(Vector3 point) => _pieces.MinBy(piece => (piece.Place.Position - point).SqrLength)!.Place.Object;

    protected override void OnFrame()
    {
        // An exponential makes the slowing independent of the frame rate: two frames of 0.05 s
        // slow as much as one of 0.1 s. After a second about 89% of the speed is left. The spin is
        // not slowed.
        var keep = MathF.Exp(-Slowing * Clock.Delta);
        foreach (var piece in _pieces)
        {
            piece.Velocity *= keep;
            piece.Place.LocalPosition += piece.Velocity * Clock.Delta;
            // Normalizing keeps rounding errors from adding up over many frames and distorting the
            // piece.
            piece.Place.LocalRotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(piece.Axis, piece.Spin * Clock.Delta) * piece.Place.LocalRotation);
        }
    }

    private void Add(Mesh mesh, Vector3 middle)
    {
        var part = new SceneObject("piece", Object);
        // Cut has made this point the origin of the mesh, so the pieces together form the whole
        // hull again.
        part.Transform.LocalPosition = middle;
        var renderer = part.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh, _skin);
        // The pieces share one material, which works because its state is the same for the whole
        // wreck.
        renderer.OnDrawing.Add(_ => ShowState());
        _pieces.Add(new(part.Transform, middle) { Axis = Vector3.Up });
    }

    private void ShowState()
    {
        _skin.Set("plating", HullPlating.Texture);
        _skin.Set("glow", Color.Clear);
        _skin.Set("blueprint", 0f);
        _skin.Set("cloak", 0f);
        _skin.Set("burned", Progress);
        FeatureDescriptor.Light(_skin, Side, Paint);
    }

    /// <summary>Gives each plate of the hull to the nearest of some points along it.</summary>
    private static async Task<(Mesh, Vector3)[]> Break(ShipClass kind)
    {
        var hull = await ShipYard.Get(kind);
        // Seeding with the class makes a class break in the same way each time.
        var random = new Random((int)kind);
        var half = hull.Radius * 0.8f;
        float Any() => random.NextSingle() * 2 - 1;
        // Spreads the points evenly along Z and shifts each a little. With a radius of 10, half is
        // 8, so the first lies near -8, the sixth near 0 and the last near 8, seen from the
        // centre.
        var middles = Enumerable.Range(0, PieceCount).Select(i => hull.Center + new Vector3(Any() * 0.9f, Any() * 0.3f, half * (2f * i / (PieceCount - 1) - 1) + Any() * 0.3f)).ToArray();
        var plates = new List<int>[PieceCount];
        for (var i = 0; i < PieceCount; i++) plates[i] = [];
        // Takes one triangle per step, and only from the indices below Parts[0].
        for (var i = 0; i < hull.Parts[0]; i += 3)
        {
            Vector3 place = (hull.Vertices[hull.Indices[i]].Position + hull.Vertices[hull.Indices[i + 1]].Position + hull.Vertices[hull.Indices[i + 2]].Position) / 3;
            var nearest = plates[Enumerable.Range(0, PieceCount).MinBy(j => (middles[j] - place).SqrLength)];
            // The three corners stay together, so no triangle is stretched between two pieces.
            for (var corner = 0; corner < 3; corner++) nearest.Add(hull.Indices[i + corner]);
        }
        // A point that was nearest to no triangle is dropped, so a wreck can have fewer than
        // PieceCount pieces.
        return [.. Enumerable.Range(0, PieceCount).Where(i => plates[i].Count > 0).Select(i => (Cut(hull, plates[i], middles[i]), middles[i]))];
    }

    private static Mesh Cut(Mesh hull, List<int> plates, Vector3 middle)
    {
        // Maps a vertex number of the hull to its number in the piece, so that shared corners are
        // stored once. Plates 7, 8, 9, 7, 9, 12 become indices 0, 1, 2, 0, 2, 3 over four
        // vertices.
        var numbers = new Dictionary<int, int>();
        var vertices = new List<MeshVertex>();
        var indices = new int[plates.Count];
        for (var i = 0; i < indices.Length; i++)
        {
            if (!numbers.TryGetValue(plates[i], out var number))
            {
                numbers[plates[i]] = number = vertices.Count;
                var vertex = hull.Vertices[plates[i]];
                // Measured from the piece's middle, so that it turns about itself and not about
                // the hull's origin.
                vertices.Add(vertex with { Position = vertex.Position - middle });
            }
            indices[i] = number;
        }
        var mesh = new Mesh();
        mesh.Set([.. vertices], indices);
        return mesh;
    }
}
