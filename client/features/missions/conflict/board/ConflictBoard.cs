using Space;

namespace Conflict;

/// <summary>The table of light that a conflict is played on, over a planet. It is a world of its own, seen in the element it is on.</summary>
public sealed partial class ConflictBoard : WorldView
{
    private const float RowStep = 5.1f;
    private const float ColumnStep = 4.1f;
    private const int FullWidth = 6;

    private static readonly Color _frameTint = Color.Parse("#57D3FF");

    private SceneObject? _nodes;
    private int _columns = FullWidth;

    protected override float Angle => 30.6f;

    public static Color Tint(NodeState state) => Color.Parse(state switch
    {
        NodeState.Chosen => "#FFB52E",
        NodeState.Open => "#57D3FF",
        NodeState.Locked => "#7C8FA8",
        NodeState.Passed or NodeState.Reachable => "#6FE3A1",
        NodeState.Critical => "#FDD26A",
        NodeState.Failed => "#FF5A5F",
        NodeState.Closed => "#33475F",
        NodeState.Hard => "#FF8A7A",
        _ => "#4F86C6",
    });

    /// <summary>Shows the nodes of a board with that many columns.</summary>
    public void Show(IReadOnlyList<BoardNode> nodes, int columns)
    {
        _columns = Math.Max(1, columns);
        _nodes?.Destroy();
        _nodes = new SceneObject("nodes", World);
        AddFloor(nodes);
        foreach (var node in nodes)
        {
            foreach (var next in node.Next) AddLink(node, nodes.First(other => (other.X, other.Y) == next));
            AddStand(node);
        }
    }

    /// <summary>Where something above a node is seen, from the middle of the element.</summary>
    public Vector2 ToScreen(int x, int y, float height) => Camera.ToScreen(Place(x, y) + new Vector3(0, height, 0)).XY;

    protected override void Build()
    {
        Camera.Transform.LocalPosition = new(-4, 19, -29);
        Camera.Transform.LocalRotation = Angles.Look(new Vector3(4.15f, -1.9f, 0) - Camera.Transform.LocalPosition);
        var turn = Camera.Transform.LocalRotation;
        var (right, up, ahead) = (turn * Vector3.Right, turn * Vector3.Up, turn * Vector3.Forward);

        var sun = new SceneObject("sun", World).Add<Light>();
        sun.Transform.LocalRotation = Angles.Look((right * 0.35f + up * 0.8f + ahead * 0.42f) * -1);
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.93f, 0.86f), 1.7f, new(0.2f, 0.26f, 0.4f));
        Templates.Create("QuietSky", World);
        var planet = Templates.Create("PlanetCorrin", World).Transform;
        (planet.LocalPosition, planet.LocalScale, planet.LocalAngles) = (Camera.Transform.LocalPosition + (ahead + right * 0.02f + up * -0.41f) * 420, Vector3.One * 215, new(24, 0, -28));
    }

    // Short boards stand wider apart, long ones closer.
    private Vector3 Place(int x, int y) => new((x - (_columns - 1) / 2f) * Math.Min(ColumnStep * 1.5f, ColumnStep * FullWidth / _columns), 0, (y - 1) * RowStep);
}
