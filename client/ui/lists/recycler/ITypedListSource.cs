using VirtualList;

namespace Kelm.Scripts.Utility.UISystem.Recyclable;

/// <summary>A source for a <see cref="TypedRecyclerList"/>.</summary>
public interface ITypedListSource : IListSource
{
    /// <summary>The number of the list's template that an item uses.</summary>
    int GetItemType(int index);
}
