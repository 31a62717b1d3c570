/*
 * Gives the distortion pass one mesh for each ship class, with a flaring open tube behind each
 * engine. The base class checks Strength first and asks for Form only when it is high enough, so a
 * hidden, idle or fully cloaked ship has no mesh built. Form then takes the shared mesh or builds
 * it.
 */
using Space;

/// <summary>The hot wake behind each engine of the ship on its object, as hot as they work hard.</summary>
public sealed class EngineHaze : Distortion
{
    private static readonly Shader _shader = Shader.ForSpace("haze_wake");

    // Ships of a class share it, as they do their hull.
    private static readonly Dictionary<ShipClass, Mesh> _wakes = [];

    protected override Material Material { get; } = MaterialOf(_shader);
    protected override float Strength => Ship is { IsShown: true } ship ? ship.Thrust * (1 - ship.Cloak) * (1 - ship.Blueprint) : 0;

    protected override Mesh? Form
    {
        get
        {
            // Ship is not null when the base class asks, as Strength is 0 without one.
            if (_wakes.TryGetValue(Ship!.Class, out var wake)) return wake;
            // Without engines nothing is stored, so the next call looks again.
            return Ship.Engines is { Count: > 0 } engines ? _wakes[Ship.Class] = Build(engines) : null;
        }
    }

    private ShipModel? Ship => field ??= Get<ShipModel>();

    private static Mesh Build(IEnumerable<(Vector3 Mouth, float Radius)> engines)
    {
        const int corners = 12;
        const float length = 16;
        var mesh = new MeshBuilder();
        foreach (var (mouth, radius) in engines)
        {
            Vector3[] Ring(float along, float size) =>
                [.. Enumerable.Range(0, corners).Select(i => MathF.SinCos(-i * MathF.Tau / corners) is var (sin, cos) ? mouth + new Vector3(cos * size, sin * size, -along * length) * radius : default)];
            // For a radius of 0.5 the last ring lies 8 units behind the mouth, and the factor 1/8
            // brings that length to 1.
            mesh.Loft([Ring(0.03f, 0.7f), Ring(0.2f, 1.3f), Ring(0.45f, 1.9f), Ring(0.7f, 1.9f), Ring(1, 1.2f)], 1 / (length * radius), closeStart: false, closeEnd: false);
        }
        return mesh.Build(smoothAngle: 90);
    }
}
