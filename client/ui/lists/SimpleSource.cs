namespace VirtualList;

/// <summary>The items of a list, for cells that know how to show one.</summary>
public sealed class SimpleSource<T, V>(IReadOnlyList<T> list) : AbstractListSource<T, V>(list) where V : class, IViewFor<T>
{
    protected override void SetItem(T item, V component) => component.Set(item);
}
