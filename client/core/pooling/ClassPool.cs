namespace Core.Pooling;

/// <summary>
/// Base of classes whose instances are used again: take one with <see cref="Spawn"/>, return it once by disposing it.
/// </summary>
public abstract class ClassPool<T> : IDisposable where T : ClassPool<T>, new()
{
    private static readonly LinkedList<T> free = new();

    /// <summary>The instance's place in the pool, or in one list of its user while it is out.</summary>
    public readonly LinkedListNode<T> poolNode;

    protected ClassPool() => poolNode = new((T)this);

    /// <summary>The instance returned last, or a new one.</summary>
    public static T Spawn()
    {
        if (free.First is not { } node) return new();
        free.Remove(node);
        return node.Value;
    }

    public static void Recycle(T item)
    {
        item.OnRecycle();
        free.AddFirst(item.poolNode);
    }

    public void Recycle() => Recycle((T)this);

    public virtual void Dispose()
    {
        Recycle();
        GC.SuppressFinalize(this);
    }

    /// <summary>Makes instances ahead of time, unless some are waiting already.</summary>
    public static void Preallocate(int count)
    {
        if (free.Count > 0) return;
        for (var i = 0; i < count; i++) free.AddFirst(new T().poolNode);
    }

    /// <summary>Returns all instances of a list that is linked through their own nodes.</summary>
    public static void ClearList(LinkedList<T> list)
    {
        while (list.First is { } node)
        {
            list.Remove(node);
            Recycle(node.Value);
        }
    }

    /// <summary>Runs when the instance is returned; the place to drop the references that it held.</summary>
    protected virtual void OnRecycle() { }
}
