/*
 * Shows crew members in a virtual grid that has a source only while the popup is open. ShopPanel
 * opens it with the crew that a stall has fetched.
 */
using VirtualList;

namespace Game.Shop;

/// <summary>Everybody who may come out of a pack, over the stalls.</summary>
public sealed class FeaturedCrewListPopup : Component
{
    private VirtualGridList _list = null!;

    public void Open(ICrew[] crew)
    {
        Object.SetActive(true);
        _list.SetSourceAndCenterOn(new ListSource(crew), 0);
    }

    public void Close()
    {
        // ShopPanel also closes the popup whenever the shop is left, so this has to work when it
        // was never opened.
        _list.RemoveSource();
        Object.SetActive(false);
    }

    private sealed class ListSource(ICrew[] crew) : AbstractListSource<ICrew, ItemDisplay>(crew)
    {
        protected override void SetItem(ICrew member, ItemDisplay tile) => tile.Set(member, useMaxRarity: true);
    }
}
