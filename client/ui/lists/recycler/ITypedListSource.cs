using VirtualList;

namespace Kelm.Scripts.Utility.UISystem.Recyclable;

/// <summary>A source for a <see cref="TypedRecyclerList"/>.</summary>
public interface ITypedListSource : IListSource
{
    /// <summary>Which of the list's templates an item looks like.</summary>
    int GetItemType(int index);
}
