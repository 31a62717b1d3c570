/*
 * Keeps one list of copies per template and tells a free copy from a used one only by whether it
 * is switched on. Spawn hands out an inactive copy or makes one, and the other spawn methods place
 * what it returns. Recycling merely switches a copy off, so it stays in its list and under its
 * current parent.
 */
namespace Core.Pooling;

/// <summary>Copies of templates that are switched off when they are not needed, and on again when they are.</summary>
public class DisablePool : Component
{
    private readonly Dictionary<SceneObject, List<SceneObject>> pools = [];

    public SceneObject Spawn(SceneObject template)
    {
        if (!pools.TryGetValue(template, out var instances)) pools[template] = instances = [];
        // Copies may have been destroyed since, so they are dropped before the search below looks
        // at them.
        instances.RemoveAll(item => item.IsDestroyed);
        if (instances.Find(item => !item.ActiveSelf) is not { } free) instances.Add(free = template.Copy(Object));
        free.SetActive(true);
        return free;
    }

    public SceneObject SpawnOnParent(SceneObject template, SceneObject parent)
    {
        var item = Spawn(template);
        item.SetParent(parent);
        return item;
    }

    public SceneObject SpawnAtPosition(SceneObject template, Vector3 position)
    {
        var item = Spawn(template);
        item.Transform.Position = position;
        return item;
    }

    public SceneObject SpawnAtLocalPosition(SceneObject template, Vector3 position)
    {
        var item = Spawn(template);
        item.Transform.LocalPosition = position;
        return item;
    }

    public virtual void RecycleAllChildren(SceneObject parent)
    {
        // The loop runs over a snapshot, so an override of Recycle may move children to another
        // parent.
        foreach (var child in parent.Children.ToArray()) Recycle(child);
    }

    public virtual void Recycle(SceneObject item) => item.SetActive(false);
}
