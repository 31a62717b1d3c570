/*
 * Rolls once at the start and, for a planet that wins, hangs rings with random seed, radius and
 * width on a child object.
 */
namespace KelmSpace;

/// <summary>Some planets have rings, in colours of their ground.</summary>
public sealed class RingConfig : GeneratorBase
{
    /// <summary>Of a hundred planets, so many.</summary>
    public float Odds { get; set; } = 10;

    protected override void OnStarted()
    {
        if (Get<PlanetBody>() is not { } planet || Chance.Value * 100 >= Odds) return;
        var rings = new SceneObject("rings", Object, active: false).Add<RingDescriptor>();
        (rings.Seed, rings.Radius, rings.Width) = (AnySeed(), Within(GeneratorRange.Ring.radius), Within(GeneratorRange.Ring.width));
        var colors = planet.SurfaceGradient;
        // Four samples of the ground, out of order so that neighbours differ; the second is the
        // most solid at 0.9, the last nearly clear.
        rings.Colors = Gradient.Through(colors.At(0.4f).WithAlpha(0.3f), colors.At(1).WithAlpha(0.9f), colors.At(0.7f).WithAlpha(0.6f), colors.At(0.2f).WithAlpha(0.1f));
        rings.Object.Layer = Object.Layer;
        // Switched on only now, with its values set.
        rings.Object.SetActive(true);
    }
}
