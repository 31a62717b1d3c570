namespace KelmSpace;

/// <summary>A room inside a ship. The ship's plan shows it in lines of light; its furniture is seen also where the room itself is not.</summary>
public sealed class SpaceShipRoom : Component
{
    private const string WidgetTag = "Ship_Widgets";
    private const float WallWidth = 0.008f, ThingWidth = 0.005f;

    // Below the queue of the hull, through which it is seen.
    private const int Queue = 3004;

    private readonly Material _walls = MakeMaterial(), _things = MakeMaterial();
    private Color _color = Color.White;
    private float _presence;

    /// <summary>Those that are seen now, in the order in which they came.</summary>
    public static List<SpaceShipRoom> sAllRooms { get; } = [];

    /// <summary>From where it is looked at.</summary>
    public LayeredCamShot? camShot;

    /// <summary>Which room it is: a key of <see cref="RoomPlan"/>.</summary>
    public string modelLookup { get; set; } = "";

    public Vector3 Size { get; set; } = Vector3.One * 0.5f;

    /// <summary>How much of it is seen, from 0 to 1.</summary>
    public float Presence
    {
        get => _presence;
        set
        {
            _presence = value;
            Object.SetActive(value > 0);
            Paint();
        }
    }

    private MeshRenderer? Renderer { get; set; }

    public void SetColor(Color color)
    {
        _color = color;
        Paint();
    }

    protected override void OnCreated()
    {
        var plan = RoomPlan.Of(modelLookup);
        SetColor(plan.Color);
        var walls = new MeshBuilder();
        AddBox(walls, Vector3.Zero, Size, WallWidth, faceAlpha: 0.07f);
        Renderer = Object.Add<MeshRenderer>();
        (Renderer.Mesh, Renderer.Material, Renderer.Enabled) = (walls.Build(), _walls, false);

        var things = new MeshBuilder();
        foreach (var (at, size) in plan.Things) AddBox(things, at * Size, size * Size, ThingWidth, faceAlpha: 0.2f);
        var widget = new SceneObject("widget", Object) { Tag = WidgetTag, Layer = Object.Layer }.Add<MeshRenderer>();
        (widget.Mesh, widget.Material) = (things.Build(), _things);
    }

    protected override void OnEnabled()
    {
        Renderer!.Enabled = true;
        sAllRooms.Add(this);
    }

    protected override void OnDisabled()
    {
        Renderer?.Enabled = false;
        sAllRooms.Remove(this);
    }

    private static Material MakeMaterial() => new(SpaceShaders.Plain) { Blend = BlendMode.Add, Queue = Queue, WritesDepth = false, IsTwoSided = true };

    private static void AddBox(MeshBuilder mesh, Vector3 center, Vector3 size, float width, float faceAlpha)
    {
        mesh.Color = Color.White.WithAlpha(faceAlpha);
        mesh.Box(center, size);
        mesh.Color = Color.White;
        var h = size / 2;
        foreach (var (a, b) in (ReadOnlySpan<(int, int)>)[(-1, -1), (-1, 1), (1, -1), (1, 1)])
        {
            mesh.Line(center + new Vector3(-h.X, a * h.Y, b * h.Z), center + new Vector3(h.X, a * h.Y, b * h.Z), width);
            mesh.Line(center + new Vector3(a * h.X, -h.Y, b * h.Z), center + new Vector3(a * h.X, h.Y, b * h.Z), width);
            mesh.Line(center + new Vector3(a * h.X, b * h.Y, -h.Z), center + new Vector3(a * h.X, b * h.Y, h.Z), width);
        }
    }

    private void Paint()
    {
        _walls.Set("tint", _color.WithAlpha(_presence));
        _things.Set("tint", _color.WithAlpha(_presence));
    }
}
