namespace VirtualList;

/// <summary>A component that shows one item.</summary>
public interface IViewFor<in T>
{
    void Set(T item);
}
