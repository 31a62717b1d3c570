namespace VirtualList;

/// <summary>The items of a list, each shown by the component V of its cell.</summary>
public abstract class AbstractListSource<T, V>(IReadOnlyList<T> list) : IListSource where V : class
{
    public int Count => list.Count;

    public void SetItem(SceneObject view, int index) => SetItem(list[index], view.Get<V>()!);

    protected abstract void SetItem(T item, V component);
}
