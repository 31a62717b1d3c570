/*
 * Rolls once at the start and, for a planet that wins, hangs a belt of rocks with random seed,
 * count and size on a child object.
 */
namespace KelmSpace;

/// <summary>Some planets have a belt of rocks.</summary>
public sealed class AsteroidConfig : GeneratorBase
{
    /// <summary>Of a hundred planets, so many.</summary>
    public float Odds { get; set; } = 10;
    public Curve Density { get; } = Curve.Line(0, 500, 100, 2000);

    protected override void OnStarted()
    {
        if (Get<PlanetBody>() is not { } planet || Chance.Value * 100 >= Odds) return;
        var belt = new SceneObject("asteroids", Object, active: false).Add<AsteroidDescriptor>();
        (belt.Seed, belt.Count, belt.Size) = (Chance.Range(0, 1000), (int)EvalAnimCurve(Density), Within(GeneratorRange.Asteroid.size));
        (belt.Radius, belt.Width) = (Within(GeneratorRange.Asteroid.ringRadius), Within(GeneratorRange.Asteroid.ringWidth));
        // Read once, so a gradient that the planet gets later does not reach the rocks.
        belt.Color = planet.SurfaceGradient.At(0.5f);
        belt.Object.Layer = Object.Layer;
        // Switched on last, when all its values are set.
        belt.Object.SetActive(true);
    }
}
