using KelmSpace;
using Space;

/// <summary>The station of a fleet, seen from a ship on its way there. The more has been built, the more lamps burn.</summary>
public sealed class StarbaseOutside : StillView
{
    private static readonly Vector3 _planetAt = new(-196, -118, 420);

    private bool _isBuilt;

    protected override float Angle => 36;

    private Structure Station { get; set; } = null!;

    /// <summary>The share of all levels that the rooms have reached.</summary>
    public float Light
    {
        get;
        set
        {
            IsStale |= field != value;
            (field, Station.Light) = (value, 0.35f + 0.65f * value);
        }
    }

    protected override void Build()
    {
        Camera.Enabled = false;
        var sun = World.Part("sun").GetOrAdd<Light>();
        sun.Transform.LocalRotation = Angles.Look(new(0.75f, -0.35f, 0.55f));
        (sun.Color, sun.Intensity, sun.Ambient) = (new(1, 0.9f, 0.78f), 1.9f, new(0.16f, 0.22f, 0.36f));
        Templates.Create("QuietSky", World);
        var planet = Templates.Create("PlanetOstra", World).Transform;
        (planet.LocalPosition, planet.LocalScale, planet.LocalAngles) = (_planetAt, Vector3.One * 150, new(8, 20, -18));
        Station = Templates.Create<Structure>("StarbaseStation", World);
        (Station.Transform.LocalPosition, Station.Transform.LocalAngles) = (new(-1.7f, -0.1f, 11.5f), new(-24, 24, 8));
    }

    protected override void OnLateFrame()
    {
        // It is built beside the game's own thread.
        var isBuilt = Station.Get<MeshRenderer>()?.Mesh is not null;
        (IsStale, _isBuilt) = (IsStale || isBuilt != _isBuilt, isBuilt);
        base.OnLateFrame();
    }
}
