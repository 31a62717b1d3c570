/*
 * Builds the inside of the shuttle bay as three renderers under one parent and feeds their
 * materials. The constructor makes the geometry once: the solid room goes into one mesh twice,
 * upright and upside down, then the halos join it, while the floor and the gate's field get meshes
 * of their own. The builders share one MeshBuilder and its Placement, Part and Color, which stay
 * set until changed. Later only Ring and IsTaken vary; setting them asks for no drawing, and Paint
 * passes them on when the room is next drawn.
 */
using Space;

/// <summary>The room that shuttles stand in: walls with ribs, lamps under the roof, a gate to space, and a pad in the middle of a polished floor.</summary>
internal sealed class ShuttleBayRoom
{
    /// <summary>
    /// The gate opens 9 wide and 5.1 high in a room 14 wide. No wall is built at Back; the camera
    /// in ShuttleStage stands at z -12.2, in front of it.
    /// </summary>
    private const float Wall = 7, Roof = 6, Gate = 11.5f, GateWidth = 4.5f, GateTop = 5.1f, GateCut = 1.1f, Back = -14;

    // Depth is only right at the corners, so nothing may be longer.
    private const float LongestEdge = 1.7f;

    private static readonly Shader _bay = Shader.ForSpace("bay"), _floor = Shader.ForSpace("bay_floor"), _field = Shader.ForSpace("bay_gate");
    private static readonly Color _steel = new(0.34f, 0.39f, 0.46f), _dark = new(0.2f, 0.235f, 0.29f), _amber = new(0.62f, 0.36f, 0.12f), _crate = new(0.3f, 0.4f, 0.48f);

    /// <summary>
    /// The room's renderer takes walls, lamps and glow in this order, and mesh parts 0, 1 and 2
    /// refer to it.
    /// </summary>
    private readonly Material _walls = new(_bay) { Blend = BlendMode.Solid, IsTwoSided = true };
    private readonly Material _lamps = new(SpaceShaders.Plain) { Blend = BlendMode.Solid, IsTwoSided = true };
    private readonly Material _glow = new(SpaceShaders.Spot) { Blend = BlendMode.Add, Queue = 3020, WritesDepth = false, IsTwoSided = true };
    private readonly Material _ground = new(_floor) { Queue = 2600, IsTwoSided = true };
    private readonly Material _air = new(_field) { Blend = BlendMode.Add, Queue = 3005, WritesDepth = false, IsTwoSided = true };

    public ShuttleBayRoom(SceneObject parent)
    {
        var mesh = new MeshBuilder();
        // The floor is half clear. What it mirrors stands below it.
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            // Turning y over puts a crate's top from 0.95 to -0.95. It also reverses the winding
            // of the triangles, which the two-sided materials allow.
            mesh.Placement = Matrix4x4.CreateScale(1, side, 1);
            BuildWalls(mesh);
            BuildEnd(mesh);
            BuildCargo(mesh);
        }
        // Without this reset the halos would be built below the floor, as the last turn leaves the
        // mirrored placement.
        mesh.Placement = Matrix4x4.Identity;
        BuildHalos(mesh);
        var room = parent.Part("room").GetOrAdd<MeshRenderer>();
        room.Materials.AddRange([_walls, _lamps, _glow]);
        room.Mesh = mesh.Build(20);
        room.OnDrawing.Add(_ => Paint());

        var ground = new MeshBuilder();
        // Tiles of 1 by 0.8 stay under LongestEdge. The last row starts at z 11.6 and ends at
        // 12.4, just past the gate's frame at 12.2.
        for (var x = -Wall; x < Wall; x++)
            for (var z = Back; z < Gate + 0.6f; z += 0.8f) ground.Quad(new(x, 0, z), new(x + 1, 0, z), new(x + 1, 0, z + 0.8f), new(x, 0, z + 0.8f));
        var floor = parent.Part("floor").GetOrAdd<MeshRenderer>();
        (floor.Mesh, floor.Material) = (ground.Build(), _ground);

        var field = new MeshBuilder();
        field.Quad(new(-GateWidth, 0, Gate), new(GateWidth, 0, Gate), new(GateWidth, GateTop, Gate), new(-GateWidth, GateTop, Gate), Vector2.Zero, Vector2.One);
        var gate = parent.Part("gate").GetOrAdd<MeshRenderer>();
        (gate.Mesh, gate.Material) = (field.Build(), _air);
    }

    /// <summary>The light of the pad's ring; alpha is how bright it is.</summary>
    public Color Ring { get; set; }

    /// <summary>Whether something stands on the pad and keeps the light off it.</summary>
    public bool IsTaken { get; set; } = true;

    /// <summary>
    /// Hangs on the room's renderer alone, yet also sets the materials of floor and gate.
    /// ShuttleStage sets IsTaken just before it renders, so the value is there in time.
    /// </summary>
    private void Paint()
    {
        foreach (var material in (ReadOnlySpan<Material>)[_walls, _ground])
        {
            material.Set("plating", HullPlating.Texture);
            material.Set("ring", Ring);
        }
        _ground.Set("taken", IsTaken ? 1f : 0f);
        _lamps.Set("tint", Color.White);
        _glow.Set("tint", Color.White);
        _air.Set("tint", new Color(0.3f, 0.75f, 1, 0.9f));
    }

    /// <summary>
    /// Halves the box across its longest side until no side exceeds LongestEdge: 14 becomes 7, 3.5,
    /// 1.75 and then 0.875, so 16 pieces. Low must be the smaller corner on each axis, or the sizes
    /// turn negative and escape the test. The halves get no taper, so it shows only on boxes small
    /// enough to stay whole.
    /// </summary>
    private static void Block(MeshBuilder mesh, Vector3 low, Vector3 high, Color color, float taper = 0)
    {
        var size = high - low;
        var longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        if (longest > LongestEdge)
        {
            var middle = (low + high) / 2;
            var (end, start) = size.X == longest ? (high with { X = middle.X }, low with { X = middle.X })
                : size.Y == longest ? (high with { Y = middle.Y }, low with { Y = middle.Y }) : (high with { Z = middle.Z }, low with { Z = middle.Z });
            Block(mesh, low, end, color);
            Block(mesh, start, high, color);
            return;
        }
        (mesh.Part, mesh.Color) = (0, color);
        mesh.Box((low + high) / 2, size, taper, 0.075f);
    }

    private static void Lamp(MeshBuilder mesh, Vector3 low, Vector3 high, Color color)
    {
        (mesh.Part, mesh.Color) = (1, color);
        mesh.Box((low + high) / 2, high - low);
    }

    private static void BuildWalls(MeshBuilder mesh)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // From the wall on into the room.
            void Bar(float near, float far, float low, float high, float z, float half, Color color)
            {
                // On the right, the far edge has the smaller x: depths 0 to 0.34 give 7 and 6.66.
                // Min and Max restore the order that Block needs.
                var (a, b) = (side * (Wall - near), side * (Wall - far));
                Block(mesh, new(MathF.Min(a, b), low, z - half), new(MathF.Max(a, b), high, z + half), color);
            }

            // The negative depth puts the wall's thickness outside the room, from x 7 to 7.5.
            Bar(-0.5f, 0, 0, Roof, (Back + Gate + 0.7f) / 2, (Gate + 0.7f - Back) / 2, _dark);
            Bar(0, 0.34f, 2.1f, 2.5f, (Back + Gate) / 2, (Gate - Back) / 2, _steel);
            for (var z = -6f; z < Gate; z += 2.5f)
            {
                Bar(0, 0.7f, 0, 0.9f, z, 0.3f, _steel);
                Bar(0, 0.45f, 0.9f, 4.6f, z, 0.2f, _steel);
                Bar(0, 1.5f, 4.6f, Roof, z, 0.22f, _steel);
                // The strip spans 6.5 to 6.54 from the middle, just clear of the rib's face at
                // 6.55.
                var (x, half) = (side * (Wall - 0.48f), 0.02f);
                Lamp(mesh, new(x - half, 1.2f, z - 0.04f), new(x + half, 4.2f, z + 0.04f), new(0.14f, 0.42f, 0.62f));
            }
            var row = side * 3.4f;
            // Ribs stand at z -6 to 9, every 2.5. Each lamp fills the gap after one, and hangs
            // 0.04 below the housing that follows.
            for (var z = -6f; z < Gate - 0.8f; z += 2.5f) Lamp(mesh, new(row - 0.16f, Roof - 0.22f, z + 0.45f), new(row + 0.16f, Roof - 0.16f, z + 2.05f), new(0.86f, 0.95f, 1));
            Block(mesh, new(row - 0.34f, Roof - 0.18f, Back), new(row + 0.34f, Roof, Gate), _dark);
        }
        Block(mesh, new(-Wall, Roof, Back), new(Wall, Roof + 0.4f, Gate + 0.7f), _dark);
        for (var z = -6f; z < Gate; z += 2.5f) Block(mesh, new(-Wall, Roof - 0.4f, z - 0.18f), new(Wall, Roof, z + 0.18f), _steel);
    }

    private static void BuildEnd(MeshBuilder mesh)
    {
        Block(mesh, new(-Wall, 0, Gate), new(-GateWidth, Roof, Gate + 0.7f), _steel);
        Block(mesh, new(GateWidth, 0, Gate), new(Wall, Roof, Gate + 0.7f), _steel);
        Block(mesh, new(-GateWidth, GateTop, Gate), new(GateWidth, Roof, Gate + 0.7f), _steel);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The upper corners of the gate are cut off.
            (mesh.Part, mesh.Color) = (0, _steel);
            // On the right this fills the triangle between (4.5, 5.1), (3.4, 5.1) and (4.5, 4);
            // the quad after it gives the slanted edge the frame's depth.
            Vector3 corner = new(side * GateWidth, GateTop, Gate), along = new(side * (GateWidth - GateCut), GateTop, Gate), below = new(side * GateWidth, GateTop - GateCut, Gate);
            mesh.Triangle(corner, along, below);
            var deep = new Vector3(0, 0, 0.7f);
            mesh.Quad(along, along + deep, below + deep, below);

            (mesh.Part, mesh.Color) = (1, new Color(0.16f, 0.42f, 0.6f));
            var ahead = new Vector3(0, 0, -0.04f);
            // Each side's line runs from the floor to the middle of the lintel, where the two
            // meet.
            ReadOnlySpan<Vector3> way = [new(side * GateWidth, 0.05f, Gate), below, along, new(0, GateTop, Gate)];
            for (var i = 1; i < way.Length; i++) mesh.Line(way[i - 1] + ahead, way[i] + ahead, 0.07f);

            // Warning lamps beside it.
            var x = side * (GateWidth + 0.55f);
            for (var i = 0; i < 3; i++) Lamp(mesh, new(x - 0.22f, 1.1f + i * 0.24f, Gate - 0.05f), new(x + 0.22f, 1.2f + i * 0.24f, Gate), _amber);
        }
    }

    /// <summary>
    /// Upper crates start 0.02 above the lower ones, so their faces don't coincide. No edge is over
    /// 1.2, so Block keeps the taper.
    /// </summary>
    private static void BuildCargo(MeshBuilder mesh)
    {
        Block(mesh, new(-5.9f, 0, 3.4f), new(-4.7f, 0.95f, 4.5f), _amber, 0.03f);
        Block(mesh, new(-5.8f, 0.97f, 3.6f), new(-5, 1.6f, 4.4f), _crate, 0.03f);
        Block(mesh, new(-4.5f, 0, 4.1f), new(-3.75f, 0.62f, 4.8f), _crate, 0.03f);
        Block(mesh, new(4.3f, 0, 4.6f), new(5.5f, 0.9f, 5.6f), _crate, 0.03f);
        Block(mesh, new(4.5f, 0.92f, 4.8f), new(5.2f, 1.4f, 5.4f), _amber, 0.03f);
    }

    private static void BuildHalos(MeshBuilder mesh)
    {
        mesh.Part = 2;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            mesh.Color = new(0.6f, 0.8f, 1, 0.16f);
            // Starts one lamp later than the roof's rows, so the pair at z -6 has no halo.
            for (var z = -3.5f; z < 10; z += 2.5f) mesh.Billboard(new(side * 3.4f, 5.6f, z + 1.2f), 3.4f);
            mesh.Color = new(1, 0.55f, 0.2f, 0.1f);
            mesh.Billboard(new(side * (GateWidth + 0.55f), 1.35f, Gate - 0.2f), 1.6f);
        }
    }
}
