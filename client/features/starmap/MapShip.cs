using KelmSpace;
using Space;

/// <summary>The player's ship on the star map, over the place where it is.</summary>
internal sealed class MapShip : Component
{
    private const float Beside = 8.5f, Height = 1, Size = 1.7f;

    private ShipModel Model { get; set; } = null!;
    private ChartLayer Shadow { get; set; } = null!;

    /// <summary>Where the hull is on the map.</summary>
    public Vector3 Hull => Transform.LocalPosition + Model.Transform.LocalPosition;

    /// <summary>Hovers over a place of the system that it is on.</summary>
    public void Rest(Location location)
    {
        if (ChartOrbits.Find(location) is not { } place || location.FindSystem() is not { } system) return;
        var spot = place - new Vector3(system.x, system.y, 0);
        // Above the place it would hide the sun, or be hidden by the system's marks.
        Model.Transform.LocalPosition = spot + new Vector3(MathF.CopySign(Beside, spot.X), 0, -Height);
        Shadow.Transform.LocalPosition = spot with { Z = -0.5f };
    }

    protected override void OnCreated()
    {
        Model = new SceneObject("hull", Object).Add<ShipModel>();
        (Model.Thrust, Model.Transform.LocalScale) = (0.8f, Vector3.One * Size);
        Model.Transform.LocalRotation = Angles.Look(new(1, 0.32f, -0.1f), new Vector3(-0.25f, 0.1f, -1));
        Shadow = new(Object, "chart_ring", 3011);
        var ring = new MeshBuilder { Color = new(0.34f, 0.83f, 1, 0.6f) };
        StarChart.AddFlat(ring, Vector3.Zero, 7);
        Shadow.Set(ring);
    }

    protected override void OnEnabled()
    {
        if (SpaceShip.instance?.model is { } own) Model.Class = own.hull.Class;
    }

    protected override void OnDestroyed() => Shadow.Dispose();
}
