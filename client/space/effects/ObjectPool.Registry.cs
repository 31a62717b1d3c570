// All pools, by the names of their templates.
public sealed partial class ObjectPool
{
    /// <summary>
    /// The template alone is the key, so one template has one pool, whatever group later calls
    /// name.
    /// </summary>
    private static readonly Dictionary<string, ObjectPool> pools = [];

    public static SceneObject? Spawn(string? template, string? groupName = null) => Spawn(template, Vector3.Zero, Quaternion.Identity, groupName);

    public static SceneObject? Spawn(string? template, Vector3 position, Quaternion rotation, string? groupName = null)
    {
        if (template is not null) return Find(template, groupName).Spawn(position, rotation);
        Log.Warning("Trying to spawn null object!");
        return null;
    }

    /// <summary>Makes sure that there are so many, out or not.</summary>
    public static void PreSpawn(string template, int count, string? groupName = null)
    {
        var pool = Find(template, groupName);
        // Reserve ignores zero and less: with 3 there, a count of 10 makes 7 more, and with 12
        // there it makes none.
        pool.Reserve(count - pool.Count);
    }

    /// <summary>
    /// Adds to what is there, unlike PreSpawn: with 3 there, a count of 10 leads to 13.
    /// </summary>
    public static void ReserveMore(string template, int count, string? groupName = null) => Find(template, groupName).Reserve(count);

    public static void ReserveMoreIfNotNull(string? template, int count, string? groupName = null)
    {
        if (template is not null) ReserveMore(template, count, groupName);
    }

    public static void RecycleInstance(SceneObject? instance)
    {
        if (instance is null) return;
        // The owner is found because Find makes its pools with addObo, which has each new object
        // carry its pool.
        if (instance.Get<ObjectPooledObject>()?.owner is { } pool) pool.Recycle(instance);
        else Log.Warning("Could not recycle instance to pool");
    }

    public static void RecycleAllByGroupName(string? groupName)
    {
        foreach (var pool in pools.Values)
            if (pool.groupName == groupName) pool.RecyleAll();
    }

    public static void DestroyByGroupName(string? groupName)
    {
        // The emptied pools stay registered and keep their group, so a later Spawn fills them
        // again. A null name matches the pools without a group.
        foreach (var pool in pools.Values)
            if (pool.groupName == groupName) pool.Destroy();
    }

    public static void Reset()
    {
        foreach (var pool in pools.Values) pool.Destroy();
        pools.Clear();
    }

    /// <summary>
    /// The first call for a template makes an empty pool and settles its group for as long as it is
    /// registered.
    /// </summary>
    private static ObjectPool Find(string template, string? groupName) =>
        pools.TryGetValue(template, out var pool) ? pool : pools[template] = new(template, 0, groupName, addObo: true);
}
