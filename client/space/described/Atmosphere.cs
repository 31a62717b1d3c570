/*
 * Draws a planet's rim of air on the shared edge mesh, with a material of its own. Sun, colour and
 * reach are read from the planet at each drawing, so changes there show without a rebuild; a
 * height of 0.5 gives a reach of 0.08. Without a planet among its parents it sets up nothing.
 */
namespace KelmSpace;

/// <summary>The glow of a planet's air beyond its edge.</summary>
public sealed class Atmosphere : Component
{
    private const int Queue = 3002;
    private const float ReachPerHeight = 0.16f;

    private static readonly Shader _shader = Shader.ForSpace("planet_air");

    private readonly Material _air = new(_shader) { Queue = Queue, WritesDepth = false, IsTwoSided = true };

    protected override void OnCreated()
    {
        var planet = Object.GetInParents<PlanetBody>(includeInactive: true);
        if (planet is null) return;
        var renderer = Object.GetOrAdd<MeshRenderer>();
        (renderer.Mesh, renderer.Material) = (PlanetMeshes.Edge, _air);
        renderer.OnDrawing.Add(_ =>
        {
            planet.SetSun(_air);
            _air.Set("air", NebulaDescriptor.Tint(planet.AtmosphereFar));
            _air.Set("reach", planet.AtmosphereHeight * ReachPerHeight);
        });
    }
}
