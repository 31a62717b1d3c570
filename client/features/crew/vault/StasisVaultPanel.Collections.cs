using VirtualList;

/// <remarks>The collections, and the one whose members are shown.</remarks>
public sealed partial class StasisVaultPanel
{
    private VirtualHorizontalList collectionVirtualGridList = null!;
    private CanvasGroup collectionGroup = null!;
    private SceneObject collectionsEmpty = null!;
    private SceneObject howToWake = null!;
    private SceneObject pinnedSlot = null!;
    private CollectionItemPrefab pinnedCollection = null!;

    /// <summary>The collection whose members are shown alone.</summary>
    public CryoCollection? pinnedState { get; private set; }

    /// <summary>While the player sees what a goal has brought, everybody stays in place.</summary>
    public bool IsRevealing
    {
        get;
        set
        {
            field = value;
            if (!value && isEntered) RefreshVault();
        }
    }

    /// <summary>Has the collection glide to the side, from the place that was pressed, and its members appear beside it.</summary>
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
        Entrance.Play(vaultGroup);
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
        collectionsEmpty.SetActive(Character.Get.cryoCollections.Count == 0);
        howToWake.SetActive(Character.Get.cryoCollections.Count > 0 && Character.Get.ClaimableMilestones == 0);
        pinnedSlot.SetActive(pinnedState is not null);
        if (pinnedState is not null) pinnedCollection.Set(pinnedState);
    }
}
