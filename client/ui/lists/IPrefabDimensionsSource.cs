namespace VirtualList;

/// <summary>A source that knows how large each cell is.</summary>
public interface IPrefabDimensionsSource
{
    Vector2 DimensionsForPrefabAt(int index);
}
