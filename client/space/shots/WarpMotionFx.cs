using System.Collections;
using KelmSpace;
using Space;

namespace Kelm.Scripts.Space;

/// <summary>
/// A ship that comes out of warp, or escapes into it. What is seen meanwhile is a copy of its hull, cut off where the way through
/// space begins.
/// </summary>
[Attached]
public sealed class WarpMotionFx : Component
{
    private static readonly Shader _shader = Shader.ForSpace("warp_motion");

    private readonly Material warpMotionMaterial = new(_shader) { Blend = BlendMode.Solid, IsTwoSided = true };
    private readonly Material _unlit = new(SpaceShaders.Plain) { Blend = BlendMode.Add, WritesDepth = false };
    private Context? context;

    // Templates of effects.
    public string portalParticles { get; set; } = "WarpPortal";
    public string sparksParticles { get; set; } = "WarpSparks";

    /// <summary>The seconds before a ship comes, and those that either way takes.</summary>
    public float delay { get; set; } = 0.8f;
    public float duration { get; set; } = 1.6f;

    /// <summary>The share of the way in after which the ship itself is seen.</summary>
    public float enableOriginalAt { get; set; } = 0.85f;

    /// <summary>How fast it is at the end of its escape, in units a second.</summary>
    public float warpOutSpeed { get; set; } = 260;

    public void PlayWarpIn(SpaceShipModel ship)
    {
        if (CreateContext(ship, isLit: false) is { } prepared) StartRoutine(WarpIn(prepared));
    }

    /// <summary>Shows the ship at once.</summary>
    public void StopWarpIn()
    {
        if (context is null) return;
        StopRoutines();
        context.ShowShip(true);
        context.Copy.SetActive(false);
    }

    /// <summary>Tells whether there is anything to be seen of it.</summary>
    public bool PlayWarpOut(SpaceShipModel ship)
    {
        if (CreateContext(ship, isLit: true) is not { } prepared) return false;
        StartRoutine(WarpOut(prepared));
        return true;
    }

    /// <summary>Takes away what is left of it. The ship is seen again.</summary>
    public void Cleanup()
    {
        if (context is null) return;
        StopRoutines();
        context.ShowShip(true);
        context.Copy.DestroyNow();
        context.Portal.Live()?.DestroyNow();
        context.Sparks.Live()?.DestroyNow();
        context = null;
    }

    protected override void OnDestroyed() => Cleanup();

    /// <param name="ship">Whom it is about.</param>
    /// <param name="isLit">Whether its lights and its engines burn as ever. On the way in they would be seen before the hull around them.</param>
    private Context? CreateContext(SpaceShipModel ship, bool isLit)
    {
        Cleanup();
        if (ship.hull.Get<MeshRenderer>() is not { Mesh: { } mesh } original) return null;
        var copy = new SceneObject(ship.Name + "_clone");
        var renderer = copy.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        _unlit.Set("tint", Color.Clear);
        renderer.Materials.AddRange([warpMotionMaterial, .. isLit ? original.Materials.Skip(1) : [_unlit]]);
        renderer.OnDrawing.Add(_ =>
        {
            warpMotionMaterial.Set("plating", HullPlating.Texture);
            FeatureDescriptor.Light(warpMotionMaterial, ship.hull.Side, ship.hull.Paint);
        });
        return context = new(ship, copy, mesh.Radius);
    }

    private IEnumerator WarpIn(Context way)
    {
        way.ShowShip(false);
        way.Copy.SetActive(false);
        yield return Wait.Seconds(delay);
        way.Copy.SetActive(true);
        way.Portal = Spawn(portalParticles, way, way.Ship.Transform.Forward * -way.Length);
        way.Sparks = Spawn(sparksParticles, way, Vector3.Zero);
        for (var elapsed = 0f; elapsed < duration; elapsed += Clock.Delta)
        {
            var share = elapsed / duration;
            way.ShowShip(share > enableOriginalAt);
            var rest = 1 - Ease.OutCubic.Apply(share);
            way.Follow(way.Ship.hull.Transform.Forward * (-2 * way.Length * rest), new(1, 1, 1 + 3 * rest));
            Cut(way, rest);
            yield return null;
        }
        way.ShowShip(true);
        way.Copy.SetActive(false);
    }

    private IEnumerator WarpOut(Context way)
    {
        way.Follow(Vector3.Zero, Vector3.One);
        way.ShowShip(false);
        way.Sparks = Spawn(sparksParticles, way, Vector3.Zero);
        var gone = 0f;
        for (var elapsed = 0f; elapsed < duration; elapsed += Clock.Delta)
        {
            var share = elapsed / duration;
            // First it gathers way, then it is gone.
            gone += warpOutSpeed * Ease.InExpo.Apply(share) * Clock.Delta;
            way.Follow(way.Ship.hull.Transform.Forward * gone, new(1, 1, 1 + 8 * Ease.InExpo.Apply(share)));
            Cut(way, 0, share);
            yield return null;
        }
        way.Portal = Spawn(portalParticles, way, way.Copy.Transform.Position - way.Ship.Transform.Position);
        way.Copy.SetActive(false);
    }

    /// <summary>Hides what has not come through yet, and says how much the hull still shines.</summary>
    private void Cut(Context way, float rest, float? shine = null)
    {
        warpMotionMaterial.Set("begins", way.Length * (2 * rest - 1) / way.Copy.Transform.LocalScale.Z);
        warpMotionMaterial.Set("shine", shine ?? rest);
    }

    private static SceneObject Spawn(string template, Context way, Vector3 offset)
    {
        var effect = Templates.Create(template);
        (effect.Transform.Position, effect.Transform.Rotation) = (way.Ship.Transform.Position + offset, way.Ship.Transform.Rotation);
        return effect;
    }

    /// <summary>A ship on its way, and its copy.</summary>
    private sealed class Context(SpaceShipModel ship, SceneObject copy, float length)
    {
        // What hangs on it at present: fires come and go by themselves.
        private readonly SceneObject[] _parts = [.. ship.Object.Children.Where(static part => part.ActiveSelf)];

        public SpaceShipModel Ship { get; } = ship;
        public SceneObject Copy { get; } = copy;
        public float Length { get; } = length;
        public SceneObject? Portal { get; set; }
        public SceneObject? Sparks { get; set; }

        public void ShowShip(bool isShown)
        {
            foreach (var part in _parts)
                if (!Ship.IsDestroyed && part.Parent == Ship.Object) part.SetActive(isShown);
        }

        public void Follow(Vector3 offset, Vector3 scale)
        {
            if (Ship.IsDestroyed) return;
            var hull = Ship.hull.Transform;
            (Copy.Transform.Position, Copy.Transform.Rotation) = (hull.Position + offset, hull.Rotation);
            Copy.Transform.LocalScale = scale;
        }
    }
}
