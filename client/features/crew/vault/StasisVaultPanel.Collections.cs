using VirtualList;

/// <remarks>The collections, and the one at the top.</remarks>
public sealed partial class StasisVaultPanel
{
    private VirtualGridList collectionVirtualGridList = null!;
    private CanvasGroup collectionGroup = null!;
    private SceneObject pinnedSlot = null!;
    private CollectionItemPrefab pinnedCollection = null!;

    /// <summary>The collection at the top, whose members are shown alone.</summary>
    public CryoCollection? pinnedState { get; private set; }

    /// <summary>Has the collection glide to the top, from the tile that was pressed.</summary>
    public void PinCollection(CollectionItemPrefab tile)
    {
        if (pinnedState is not null)
        {
            UnpinCollection();
            return;
        }
        pinnedState = tile.Collection;
        pinnedSlot.SetActive(true);
        pinnedCollection.Set(tile.Collection);
        selectCrewPanel.ClearAllFilters();
        SetCrewList();
        OnToggleChange();
        Layout.Force(Rect);
        pinnedCollection.GlideFrom(tile);
    }

    public void UnpinCollection()
    {
        pinnedState = null;
        pinnedSlot.SetActive(false);
        SetCrewList();
        OnToggleChange();
    }

    public void ShowCollectionInfo(CryoCollection collection) => details.ShowCollectionInfo(collection);

    private void SetCollectionSource()
    {
        Character.Get.cryoCollections.Sort(CryoCollection.CollectionSorter);
        collectionVirtualGridList.SetSource(new SimpleSource<CryoCollection, CollectionItemPrefab>(Character.Get.cryoCollections));
        pinnedSlot.SetActive(pinnedState is not null);
        if (pinnedState is not null) pinnedCollection.Set(pinnedState);
    }
}
