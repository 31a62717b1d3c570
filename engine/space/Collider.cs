namespace Engine;

/// <summary>A shape that rays can touch, and with them the pointer. Switch it off and they pass.</summary>
public abstract class Collider : Component
{
    private static readonly List<Collider> _running = [];

    internal static bool IsAny => _running.Count > 0;

    /// <summary>All that a ray touches, the nearest first.</summary>
    public static List<SpaceHit> Cast(Ray ray, float distance = float.PositiveInfinity, int mask = -1, SceneObject? scope = null)
    {
        var hits = new List<SpaceHit>();
        foreach (var collider in _running)
            if (Camera.IsAmong(collider.Object, mask, scope) && collider.Touch(ray) is { } at && at <= distance) hits.Add(new(collider, at, ray.At(at)));
        hits.StableSort(static (a, b) => a.Distance.CompareTo(b.Distance));
        return hits;
    }

    /// <summary>The nearest thing that a ray touches.</summary>
    public static SpaceHit? First(Ray ray, float distance = float.PositiveInfinity, int mask = -1, SceneObject? scope = null)
    {
        SpaceHit? first = null;
        foreach (var collider in _running)
        {
            if (!Camera.IsAmong(collider.Object, mask, scope) || collider.Touch(ray) is not { } at || at > distance || at >= first?.Distance) continue;
            first = new(collider, at, ray.At(at));
        }
        return first;
    }

    /// <summary>How far along a ray in the object's own space the shape begins; null when it misses.</summary>
    internal abstract float? Touch(Vector3 origin, Vector3 direction);

    internal override void RunningChanged()
    {
        _running.Remove(this);
        if (IsRunning) _running.Add(this);
    }

    private float? Touch(Ray ray)
    {
        if (!Matrix4x4.Invert(Transform.World, out var toOwn)) return null;
        var origin = ray.Origin.Transform(toOwn);
        // Left at the length it gets, so that distances stay those of the world.
        return Touch(origin, System.Numerics.Vector3.TransformNormal(ray.Direction, toOwn));
    }
}
