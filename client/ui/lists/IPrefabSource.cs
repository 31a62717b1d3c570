namespace VirtualList;

/// <summary>A source whose items do not all look alike.</summary>
public interface IPrefabSource
{
    /// <summary>The name of the template for an item; null for the list's own.</summary>
    string? PrefabAt(int index);
}
