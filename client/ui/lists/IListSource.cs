namespace VirtualList;

/// <summary>What a list shows.</summary>
public interface IListSource
{
    int Count { get; }

    /// <summary>Shows an item in a cell, which may have shown another one before.</summary>
    void SetItem(SceneObject view, int index);
}
