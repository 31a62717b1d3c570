/*
 * Builds the links and stands of the board as meshes under the shared _nodes object. The states of
 * the nodes decide everything: Tint gives the colour, StrengthOf the brightness, and AddLink picks
 * the pattern from both ends of a way. Glow makes the material of each link and disc, with queue
 * numbers that rise from the pool of light (2993) over the link (2995) to the ring (2996).
 */
namespace Conflict;

/// <remarks>The ways and the stands.</remarks>
public sealed partial class ConflictBoard
{
    private static readonly Shader _disc = Shader.ForSpace("board_disc");
    private static readonly Shader _link = Shader.ForSpace("board_link");

    /// <summary>
    /// A factor, not an alpha: Chosen goes beyond 1, so its pool of light gets 0.55 * 1.5 = 0.825.
    /// </summary>
    private static float StrengthOf(NodeState state) => state switch
    {
        NodeState.Chosen => 1.5f,
        NodeState.Open => 1,
        NodeState.Future => 0.35f,
        NodeState.Closed => 0.12f,
        NodeState.Locked => 0.4f,
        NodeState.Hard => 0.5f,
        _ => 0.75f,
    };

    private static Material Glow(Shader shader, Color tint, int queue)
    {
        // Without depth writes, overlapping lights add up instead of cutting each other off.
        var material = new Material(shader) { Blend = BlendMode.Add, Queue = queue, WritesDepth = false, IsTwoSided = true };
        material.Set("tint", tint);
        return material;
    }

    private static MeshRenderer Add(string name, SceneObject parent, MeshBuilder mesh, Material material)
    {
        var renderer = new SceneObject(name, parent).Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (mesh.Build(), material);
        return renderer;
    }

    /// <summary>Solid where the team went, running where it may go now, dashed ahead, and gone where it can't come any more.</summary>
    private void AddLink(BoardNode from, BoardNode to)
    {
        // The order matters, as a closed end must win over all else. From Passed to Chosen the
        // link is solid and flows at 0.5; from Passed to Failed it is solid and still, in the
        // colour of Passed. From Passed to Future there is none, while Open to Future gets the
        // faint dashes of the last case.
        var (tint, flow, dash) = (from.IsDone, to.State) switch
        {
            _ when from.State == NodeState.Closed || to.State == NodeState.Closed => (default, 0f, 1f),
            (true, NodeState.Chosen) => (Tint(to.State), 0.5f, 0f),
            (true, NodeState.Open) => (Tint(to.State).WithAlpha(0.75f), 0.35f, 0f),
            (true, NodeState.Locked) => (Tint(to.State).WithAlpha(0.45f), 0f, 1f),
            (true, _) when to.IsDone => (Tint(NodeState.Passed).WithAlpha(0.8f), 0f, 0f),
            (true, _) => (default, 0f, 1f),
            _ => (Tint(NodeState.Future).WithAlpha(0.55f), 0f, 1f),
        };
        // The default colour has alpha 0 and stands for no link.
        if (tint.A == 0) return;
        var (a, b) = (Place(from.X, from.Y), Place(to.X, to.Y));
        // Both ends are drawn in by 1.25, more than the stand's widest radius of 1.115, so the
        // strip starts clear of the stands. Places 4 apart leave a span of 1.5.
        var way = (b - a).Normalized;
        (a, b) = (a + way * 1.25f, b - way * 1.25f);
        var material = Glow(_link, tint, 2995);
        material.Set("flow", flow);
        material.Set("dash", dash);
        material.Set("span", (b - a).Length);
        var mesh = new MeshBuilder();
        // The way turned by a right angle on the table, 0.3 to each side, which makes the strip
        // 0.6 wide.
        var aside = new Vector3(-way.Z, 0, way.X) * 0.3f;
        mesh.Quad(a - aside, b - aside, b + aside, a + aside, Vector2.Zero, Vector2.One);
        Add("link", _nodes!, mesh, material).Transform.LocalPosition = new(0, 0.05f, 0);
    }

    private void AddStand(BoardNode node)
    {
        var (tint, strength) = (Tint(node.State), StrengthOf(node.State));
        var body = new MeshBuilder { Color = node.State == NodeState.Closed ? new(0.05f, 0.08f, 0.13f) : new(0.1f, 0.16f, 0.29f) };
        body.Loft([Ring(1.1f, 0), Ring(1.1f, 0.2f), Ring(0.98f, 0.32f)]);
        (body.Part, body.Color) = (1, Color.White);
        // The band lies 0.015 outside the wall, so the two surfaces don't coincide. It is part 1,
        // for the edge material that is added second.
        body.Loft([Ring(1.115f, 0.1f), Ring(1.115f, 0.17f)], closeStart: false, closeEnd: false);
        var skin = new Material(SpaceShaders.Lit) { Blend = BlendMode.Solid };
        skin.Set("tint", Color.White);
        skin.Set("gloss", 0f);
        var edge = new Material(SpaceShaders.Plain) { Blend = BlendMode.Solid, IsTwoSided = true };
        // Capped at 1, so that Chosen with 1.5 gets the plain tint and doesn't overshoot it.
        edge.Set("tint", Color.Lerp(new(0.02f, 0.04f, 0.08f), tint, MathF.Min(1, strength)));
        var stand = Add($"node {node.X} {node.Y}", _nodes!, body, skin);
        stand.Materials.Add(edge);
        stand.Transform.LocalPosition = Place(node.X, node.Y);

        // The pool of light on the table, and the ring on top.
        AddDisc(2.9f, 0.02f, 0.55f * strength, 0, node.State == NodeState.Chosen ? 0.25f : 0, 2993);
        AddDisc(1.35f, 0.4f, 0.9f * strength, 1.1f, 0, 2996);

        static Vector3[] Ring(float radius, float y) => [.. Enumerable.Range(0, 6).Select(i =>
        {
            // The half step puts the corners at 30, 90, 150 degrees and so on, which turns flat
            // sides, not corners, along x.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 6);
            return new Vector3(-cos * radius, y, sin * radius);
        })];
        void AddDisc(float reach, float y, float alpha, float ring, float turn, int queue)
        {
            var light = Glow(_disc, tint.WithAlpha(alpha), queue);
            light.Set("ring", ring);
            light.Set("turn", turn);
            var quad = new MeshBuilder();
            quad.Quad(new(-reach, y, -reach), new(reach, y, -reach), new(reach, y, reach), new(-reach, y, reach), Vector2.Zero, Vector2.One);
            Add("light", _nodes!, quad, light).Transform.LocalPosition = Place(node.X, node.Y);
        }
    }
}
