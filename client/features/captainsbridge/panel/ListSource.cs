/*
 * Keeps a list of items for a recycling list and leaves drawing them to the subclass.
 */
using VirtualList;

namespace Game.CaptainsBridge.UI.Sources;

/// <summary>A source for lists that owns its items.</summary>
public abstract class ListSource<T> : IListSource
{
    protected readonly List<T> data = [];

    public IReadOnlyList<T> Data => data;
    public virtual int Count => data.Count;
    /// <summary>
    /// Looks at the items themselves, so a subclass that overrides Count doesn't change it.
    /// </summary>
    public bool IsEmpty => data.Count == 0;

    public abstract void SetItem(SceneObject view, int index);

    public void Clear() => data.Clear();

    public void Add(T item) => data.Add(item);
}
