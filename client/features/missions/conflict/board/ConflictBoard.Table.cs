/*
 * Lays out the floor and the curtain of light, and moves the frame round the nodes on offer. Build
 * calls BuildTable, which has to come before ShowFrame, since it creates the curtain object that
 * Frame writes to. Show then passes ShowFrame the nodes to surround, or none to put the frame out.
 * Setting Frame hands the same rectangle to the floor's shader and to the curtain's transform, so
 * both stay together on each step of the travel.
 */
namespace Conflict;

/// <remarks>The table, with a frame of light that travels to what is on offer.</remarks>
public sealed partial class ConflictBoard
{
    /// <summary>How long the frame travels to a single node; it is quicker for more of them.</summary>
    private const double SELECTOR_SPEED = 0.5;

    private readonly Material _floor = new(Shader.ForSpace("board_floor")) { Queue = 2991, WritesDepth = false, IsTwoSided = true };
    private readonly Material _curtainLight = Glow(Shader.ForSpace("board_curtain"), Color.White, 3001);
    private Tween? _travel;

    private SceneObject Curtain { get; set; } = null!;

    /// <summary>The middle of the frame, and how far it reaches from there.</summary>
    private Vector4 Frame
    {
        get;
        set
        {
            // X and Y are the centre on the world's X and Z axes, Z and W the half extents. The
            // curtain's mesh runs from -1 to 1, so these serve as its scale unchanged.
            field = value;
            _floor.Set("frame", value);
            (Curtain.Transform.LocalPosition, Curtain.Transform.LocalScale) = (new(value.X, 0, value.Y), new(value.Z, 1, value.W));
        }
    }

    private void BuildTable()
    {
        _floor.Set("reach", new Vector2(17, 11));
        // Small pieces, since the depth is only right at their corners.
        var plane = new MeshBuilder();
        for (var x = -20; x < 20; x += 2)
        {
            for (var z = -14; z < 14; z += 2) plane.Quad(new(x, 0, z), new(x + 2, 0, z), new(x + 2, 0, z + 2), new(x, 0, z + 2));
        }
        Add("floor", World, plane, _floor);

        var curtain = new MeshBuilder();
        // The side at z = -1, towards the camera, gets no wall. Height is in world units, as Frame
        // keeps the Y scale at 1.
        Side(-1, 1, 1, 1);
        Side(-1, -1, -1, 1);
        Side(1, -1, 1, 1);
        Curtain = Add("curtain", World, curtain, _curtainLight).Object;
        Curtain.SetActive(false);

        void Side(int x1, int z1, int x2, int z2) =>
            curtain.Quad(new(x1, 0, z1), new(x2, 0, z2), new(x2, 1.6f, z2), new(x1, 1.6f, z1), Vector2.Zero, Vector2.One);
    }

    private void ShowFrame(List<BoardNode> offered)
    {
        // Read before the switch below: a frame that was hidden jumps to its goal instead of
        // travelling from an outdated place.
        var wasShown = Curtain.ActiveSelf;
        Curtain.SetActive(offered.Count > 0);
        _floor.Set("tint", IsContinuum ? Color.Parse("#A04BD8").WithAlpha(0.85f) : Color.Parse("#3F9BE8").WithAlpha(0.8f));
        _floor.Set("frameTint", Accent.WithAlpha(offered.Count > 0 ? 0.55f : 0));
        _curtainLight.Set("tint", Accent.WithAlpha(0.2f));
        if (offered.Count == 0) return;

        var (low, high) = (Place(offered.Min(node => node.X), offered.Min(node => node.Y)), Place(offered.Max(node => node.X), offered.Max(node => node.Y)));
        // The margins keep a single node from giving an empty frame: its half extents are 1.75 and
        // 1.7. With six columns, nodes at x = 2 and 3 lie at -1.975 and 1.975, so the half width
        // is 3.725.
        var goal = new Vector4((low.X + high.X) / 2, (low.Z + high.Z) / 2, (high.X - low.X) / 2 + 1.75f, (high.Z - low.Z) / 2 + 1.7f);
        _travel?.Kill();
        // Counted in nodes along the longer side: one node gives 1 and takes 0.5 seconds, three in
        // a row give 3 and take a third of that.
        var span = Math.Max(offered.Max(node => node.X) - offered.Min(node => node.X), offered.Max(node => node.Y) - offered.Min(node => node.Y)) + 1;
        if (!wasShown) Frame = goal;
        else _travel = Tween.To(this, static board => board.Frame, static (board, frame) => board.Frame = frame, goal, SELECTOR_SPEED / span);
    }
}
