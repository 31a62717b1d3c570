/*
 * Keeps one stack of waiting objects per concrete type, shared by the whole program. Spawn pops
 * from the stack of the requested type or makes a new object, and Recycle lets the object clean
 * itself before pushing it back.
 */
namespace Core.Pooling;

public interface IStaticClassPoolObject
{
    /// <summary>Runs when the object is returned.</summary>
    void OnRecycle();
}

/// <summary>Keeps objects of any class for reuse, where <see cref="ClassPool{T}"/> cannot be their base.</summary>
public static class StaticClassPool
{
    private static readonly Dictionary<Type, Stack<IStaticClassPoolObject>> Pool = [];

    public static T Spawn<T>() where T : IStaticClassPoolObject, new() => StackOf(typeof(T)).TryPop(out var item) ? (T)item : new();

    public static void Recycle(IStaticClassPoolObject item)
    {
        item.OnRecycle();
        // The runtime type picks the stack, so an object returned through its interface still
        // lands where Spawn of its own class looks.
        StackOf(item.GetType()).Push(item);
    }

    public static void Preallocate<T>(int count) where T : IStaticClassPoolObject, new()
    {
        // This tops the stack up instead of adding to it: with 3 waiting and a count of 5, two are
        // made.
        var stack = StackOf(typeof(T));
        while (stack.Count < count) stack.Push(new T());
    }

    public static void ClearPool<T>() => StackOf(typeof(T)).Clear();

    public static void Clear() => Pool.Clear();

    private static Stack<IStaticClassPoolObject> StackOf(Type type)
    {
        if (!Pool.TryGetValue(type, out var stack)) Pool[type] = stack = new();
        return stack;
    }
}
