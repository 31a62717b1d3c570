namespace Core.Pooling;

/// <summary>
/// Copies of templates that wait far out of sight, for those that are costly to switch on. Users may keep theirs in a list
/// that links the copies themselves.
/// </summary>
public sealed class HidePool : Component
{
    private static readonly Vector3 offscreenPosition = new(-1000, 0, -1000);

    private readonly Dictionary<SceneObject, Pool> _pools = [];

    public SceneObject Spawn(SceneObject template, LinkedList<HidePoolObject>? tracked = null)
    {
        var pool = PoolOf(template);
        var node = pool.Free.First ?? Make(pool).Node;
        node.List?.Remove(node);
        tracked?.AddLast(node);
        return node.Value.Object;
    }

    public SceneObject SpawnAt(SceneObject template, Vector3 position, LinkedList<HidePoolObject>? tracked = null)
    {
        var item = Spawn(template, tracked);
        item.Transform.Position = position;
        return item;
    }

    public SceneObject SpawnAttached(SceneObject template, SceneObject parent, LinkedList<HidePoolObject>? tracked = null)
    {
        var item = Spawn(template, tracked);
        item.SetParent(parent);
        item.Transform.LocalRotation = Quaternion.Identity;
        return item;
    }

    public void Preallocate(SceneObject template, int count)
    {
        var pool = PoolOf(template);
        while (pool.Free.Count < count) Recycle(Make(pool).Object);
    }

    /// <summary>Takes the copy back, and out of the list that its user kept it in.</summary>
    public static void Recycle(SceneObject item)
    {
        if (item.Get<HidePoolObject>() is not { } pooled) return;
        item.SetParent(pooled.Owner.Root);
        item.Transform.Position = offscreenPosition;
        pooled.Node.List?.Remove(pooled.Node);
        pooled.Owner.Free.AddFirst(pooled.Node);
    }

    private Pool PoolOf(SceneObject template)
    {
        if (!_pools.TryGetValue(template, out var pool)) _pools[template] = pool = new(template, new(template.Name, Object));
        return pool;
    }

    private static HidePoolObject Make(Pool pool)
    {
        var item = pool.Template.Copy(pool.Root).Add<HidePoolObject>();
        item.Owner = pool;
        return item;
    }

    internal sealed record Pool(SceneObject Template, SceneObject Root)
    {
        public LinkedList<HidePoolObject> Free { get; } = new();
    }
}
