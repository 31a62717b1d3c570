/// <summary>Objects of one template that are used again and again, so that a battle makes and destroys none while it runs.</summary>
public sealed partial class ObjectPool
{
    // Those that are out come first; the others wait in the order in which they came back.
    private readonly List<SceneObject> pool = [];
    private readonly string template;
    private readonly bool addObo;

    public ObjectPool(string template, int initialSize = 0, string? groupName = null, bool addObo = false)
    {
        (this.template, this.groupName, this.addObo) = (template, groupName, addObo);
        Reserve(initialSize);
    }

    /// <summary>Pools of one group are emptied together.</summary>
    public string? groupName { get; }
    public int numSpawned { get; private set; }
    public int highWaterMark { get; private set; }
    public int reservedSize { get; private set; }
    public int Count => pool.Count;

    public SceneObject Spawn(Vector3 position, Quaternion rotation)
    {
        // Some may have gone with what they hung on.
        for (var i = pool.Count - 1; i >= 0; i--)
        {
            if (!pool[i].IsDestroyed) continue;
            pool.RemoveAt(i);
            if (i < numSpawned) numSpawned--;
        }
        if (numSpawned == pool.Count) pool.Add(Create());
        var instance = pool[numSpawned++];
        highWaterMark = Math.Max(highWaterMark, numSpawned);
        (instance.Transform.Position, instance.Transform.Rotation) = (position, rotation);
        instance.SetActive(true);
        return instance;
    }

    public void Recycle(SceneObject instance)
    {
        var index = pool.IndexOf(instance);
        if (index < 0)
        {
            Log.Warning($"Object {instance.Name} not found in pool");
            return;
        }
        instance.SetActive(false);
        instance.SetParent(null);
        if (index >= numSpawned)
        {
            Log.Warning($"Object {instance.Name} was recycled twice");
            return;
        }
        numSpawned--;
        pool.RemoveAt(index);
        pool.Add(instance);
    }

    public void RecyleAll()
    {
        for (var i = 0; i < numSpawned; i++) pool[i].SetActive(false);
        numSpawned = 0;
    }

    public void Destroy()
    {
        foreach (var instance in pool) instance.Destroy();
        pool.Clear();
        numSpawned = 0;
    }

    private void Reserve(int count)
    {
        if (count <= 0) return;
        reservedSize += count;
        for (var i = 0; i < count; i++) pool.Add(Create());
    }

    private SceneObject Create()
    {
        var instance = Templates.Create(template);
        if (addObo) instance.GetOrAdd<ObjectPooledObject>().owner = this;
        instance.SetActive(false);
        return instance;
    }
}
