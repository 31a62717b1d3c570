using Space;

namespace Conflict;

/// <summary>The table of light that a conflict is played on, over a planet. It is a world of its own, seen in the element it is on.</summary>
public sealed partial class ConflictBoard : WorldView
{
    private const float RowStep = 5.1f;
    private const float ColumnStep = 3.95f;
    private const int FullWidth = 6;

    // Where the planet of a board is seen from its camera: to the right, below, and ahead.
    private static readonly Vector3 _planetAt = new(8.4f, -172, 420);

    private SceneObject? _nodes;
    private int _columns = FullWidth;
    private string _planet = "";

    protected override float Angle => 30.6f;

    /// <summary>Whether it shines in the colours of the mission without end.</summary>
    public bool IsContinuum { get; set; }

    private Color Accent => Theme.Color(IsContinuum ? "continuum" : "accent");
    private SceneObject Sky { get; set; } = null!;
    private SceneObject? Planet { get; set; }

    /// <summary>The light of a node.</summary>
    public Color Tint(NodeState state) => state switch
    {
        NodeState.Chosen => Color.Parse("#FFB52E"),
        NodeState.Open => Accent,
        NodeState.Locked => Color.Parse("#7C8FA8"),
        NodeState.Passed or NodeState.Reachable => Color.Parse("#6FE3A1"),
        NodeState.Critical => Color.Parse("#FDD26A"),
        NodeState.Failed => Color.Parse("#FF5A5F"),
        NodeState.Closed => Color.Parse("#33475F"),
        NodeState.Risky => Theme.Color("warning"),
        NodeState.Hard => Color.Parse("#FF8A7A"),
        _ => Color.Parse(IsContinuum ? "#A06BC4" : "#4F86C6"),
    };

    /// <summary>Chooses what lies behind the board: stars or none, and a planet by the name of its template.</summary>
    public void SetupBackground(bool starBackground, string? planet)
    {
        Sky.SetActive(starBackground);
        var wanted = planet is { Length: > 0 } && Templates.Exists(planet) ? planet : IsContinuum ? "PlanetHush" : "PlanetCorrin";
        if (wanted == _planet) return;
        _planet = wanted;
        Planet?.Destroy();
        Planet = Templates.Create(wanted, World);
        var (eye, turn) = (Camera.Transform.LocalPosition, Camera.Transform.LocalRotation);
        (Planet.Transform.LocalPosition, Planet.Transform.LocalScale, Planet.Transform.LocalAngles) = (eye + turn * _planetAt, Vector3.One * 215, new(24, 0, -28));
    }

    /// <summary>Shows the nodes of a board with that many columns.</summary>
    /// <param name="hasFrame">Whether a frame surrounds what is on offer.</param>
    public void Show(IReadOnlyList<BoardNode> nodes, int columns, bool hasFrame)
    {
        _columns = Math.Max(1, columns);
        _nodes?.Destroy();
        _nodes = new SceneObject("nodes", World);
        ShowFrame(nodes.Where(node => hasFrame && node.IsOffered).ToList());
        foreach (var node in nodes)
        {
            foreach (var next in node.Next) AddLink(node, nodes.First(other => (other.X, other.Y) == next));
            AddStand(node);
        }
        PlaceShips(nodes);
    }

    /// <summary>Where something above a node is seen, from the middle of the element.</summary>
    public Vector2 ToScreen(int x, int y, float height) => Camera.ToScreen(Place(x, y) + new Vector3(0, height, 0)).XY;

    protected override void Build()
    {
        Camera.Transform.LocalPosition = new(-4, 19, -29);
        Camera.Transform.LocalRotation = Angles.Look(new Vector3(4.15f, -1.9f, 0) - Camera.Transform.LocalPosition);

        var sun = new SceneObject("sun", World).Add<Light>();
        sun.Transform.LocalRotation = Angles.Look(Camera.Transform.LocalRotation * new Vector3(-0.35f, -0.8f, -0.42f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.93f, 0.86f), 1.7f, new(0.2f, 0.26f, 0.4f));
        Sky = Templates.Create("QuietSky", World);
        BuildTable();
        BuildShips();
    }

    // Short boards stand wider apart, long ones closer.
    private Vector3 Place(int x, int y) => new((x - (_columns - 1) / 2f) * Math.Min(ColumnStep * 1.5f, ColumnStep * FullWidth / _columns), 0, (y - 1) * RowStep);
}
