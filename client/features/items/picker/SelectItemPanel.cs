using Game.Shop;
using Kelm.Scripts.UI.Controls;
using VirtualList;

/// <summary>
/// The picker with which every screen has the player choose one of the things in the hold. The README of the crew picker shows how a
/// screen opens both.
/// </summary>
public sealed partial class SelectItemPanel : UIReactionRoot, IListSource, IPrefabSource
{
    private readonly List<Item> _candidateItems = [];
    private readonly AbstractVirtualList itemList = null!;
    private SelectedItemInfoDisplay? selectedItemInfoDisplay;
    private Text? countText;
    private SceneObject? emptyGroup;
    private Button? closeBtn;
    private Builder _options;
    private Item? _selectedItem;
    private int _itemStartIndex;

    public SelectItemPanel() => _options = new(this);

    /// <summary>Whether an item can be used here.</summary>
    public delegate bool ItemValidator(Item item);

    public CanvasGroup canvasGroup => Group;

    /// <summary>The template of the first row, which leaves a place empty.</summary>
    public string? deselectBtnPrefab { get; set; }

    public int Count => _candidateItems.Count + _itemStartIndex;

    /// <summary>Describes one showing. <see cref="Builder.Show"/> opens it.</summary>
    public Builder Build() => new(this);

    /// <summary>Selects an item, or none, and tells the screen, also when it is the same again.</summary>
    public void SelectItem(Item? item)
    {
        if (item != _selectedItem)
        {
            _selectedItem = item;
            UpdateItemSelection();
        }
        _options.Selected?.Invoke(item);
        selectedItemInfoDisplay?.SelectItem(_selectedItem);
    }

    /// <summary>Forgets what is selected, and lists the items anew: for a screen whose conditions have changed.</summary>
    public void ResetItems()
    {
        ClearSelectedItem();
        ListItems();
        itemList.CenterOn(0);
    }

    public void ClearSelectedItem()
    {
        _selectedItem = null;
        selectedItemInfoDisplay?.SelectItem(null);
    }

    public void OnCloseClick()
    {
        _options.Closed?.Invoke();
        Entered = false;
    }

    /// <inheritdoc cref="SelectCrewPanel.Cleanup"/>
    public void Cleanup(bool retainPool)
    {
        if (retainPool) itemList.RemoveSource();
        else itemList.Clear();
        Object.Get<Follower>()?.Forget(this);
        ClearSelectedItem();
    }

    public string? PrefabAt(int index) => index < _itemStartIndex ? deselectBtnPrefab : null;

    public void SetItem(SceneObject view, int index)
    {
        if (view.Get<ItemDisplay>() is { } tile)
        {
            var item = _candidateItems[index - _itemStartIndex];
            tile.Set(item, useDefaultClickHandler: false, () => SelectItem(item));
            view.Get<ItemEffects>()?.Show(item, _options.Contest);
            ShowSelection(tile, item);
        }
        else if (view.Get<Button>() is { } deselect)
        {
            deselect.OnClick.Remove(Deselect);
            deselect.OnClick.Add(Deselect);
        }
    }

    private void Show(Builder options)
    {
        _options = options;
        closeBtn?.Object.SetActive(options.HasCloseButton);
        _itemStartIndex = options.HasDeselect && deselectBtnPrefab is not null ? 1 : 0;
        ClearSelectedItem();
        Follow(ListItems, Character.Get.ItemCountChanged);
        itemList.CenterOn(0);
        if (options.SelectsInitialItem) SelectItem(options.Current ?? _candidateItems.FirstOrDefault());
        Entered = true;
        if (!options.ShowsCurrentItem) return;
        _selectedItem = options.Current;
        selectedItemInfoDisplay?.SelectItem(_selectedItem);
        UpdateItemSelection();
    }

    private void ListItems()
    {
        _candidateItems.Clear();
        foreach (var item in Character.Get.items)
            if ((item.Available || _options.HasOverflow) && (!_options.FiltersInvalid || _options.Validator?.Invoke(item) != false)) _candidateItems.Add(item);
        if (_options.Sorter is { } sorter) _candidateItems.StableSort(sorter.Compare);
        itemList.SetSource(this);
        countText?.Value = FormatUtil.FormatAmount(_candidateItems.Count);
        emptyGroup?.SetActive(_candidateItems.Count == 0);
    }

    /// <summary>Leads to where there are such things, and back to the screen with the picker.</summary>
    private void GoToShop() => ShopPanel.OpenAsync(_options.ShopContinuationFactory?.Invoke(), ShopPanel.ConsumablesStore).Forget();

    private void Deselect() => SelectItem(null);

    private void UpdateItemSelection()
    {
        for (var i = Math.Max(itemList.StartIndex, _itemStartIndex); i < itemList.EndIndex; i++)
            if (itemList.GetCell(i)?.Get<ItemDisplay>() is { } tile) ShowSelection(tile, _candidateItems[i - _itemStartIndex]);
    }

    private void ShowSelection(ItemDisplay tile, Item item)
    {
        tile.TriggerSelect(item == _selectedItem);
        tile.Get<Button>()?.Interactable = item != _selectedItem || _options.KeepsClickable;
    }
}
