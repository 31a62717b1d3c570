using Core.Extensions;

/// <summary>
/// A place for one thing that is taken along, such as on a shuttle. It opens the picker when it is pressed, and lists only what can be
/// used.
/// </summary>
public partial class ItemSlotControl : Component
{
    /// <inheritdoc cref="CrewSlot.notice"/>
    public SlotNotice? notice;

    private readonly CanvasGroup emptyGroup = null!;
    private readonly ItemDisplay itemDisplay = null!;
    private readonly List<Graphic> selectedHighlight = [];
    private CanvasGroup? activeGroup;
    private Color[] _plainColors = [];
    private Item? selectedItem;

    /// <summary>Raised with every choice, also with nothing.</summary>
    public Signal<Item?> OnItemChanged { get; } = new();

    public Signal OnSelectPanelOpened { get; } = new();

    public SelectItemPanel? selectItemPanel { get; set; }

    /// <summary>Whether what says that the slot is empty makes way for the item.</summary>
    public bool hideEmptyGroup { get; set; } = true;

    /// <summary>The skills that count, where the item helps in a contest.</summary>
    public IReadOnlyList<Skill>? contestSkills { get; set; }

    /// <summary>Whether an item changes anything for whoever is chosen; without it, each one does.</summary>
    public Func<Item, bool>? Helps { get; set; }

    /// <summary>Whether a choice closes the picker.</summary>
    protected virtual bool CloseSelectorToConfirm => true;

    public Item? GetSelectedItem() => selectedItem;

    public void SetSelectedItem(Item? item)
    {
        selectedItem = item;
        ShowEmpty();
        itemDisplay.Object.SetActive(item is not null);
        if (item is not null) itemDisplay.Set(item);
        else ShowHighlight();
    }

    /// <summary>Opens the picker.</summary>
    public void OnClicked()
    {
        selectItemPanel!.Build()
            .CurrentItem(selectedItem).CurrentItemIsSelected()
            .ItemValidator(ValidateItem).FilterInvalidItems().ItemSorter(itemSorter).ForContest(contestSkills)
            .UseDeselect().OnSelected(OnItemSelected).OnClose(OnConfirm)
            .ShowCloseButton().CanSelectSelected(true)
            .Show();
        OnSelectPanelOpened.Raise();
    }

    public void OnItemSelected(Item? item)
    {
        SetSelectedItem(item);
        OnItemChanged.Raise(item);
        if (CloseSelectorToConfirm) selectItemPanel!.OnCloseClick();
        else OnConfirm();
    }

    /// <summary>Puts an item back that is of no use to whoever is chosen now.</summary>
    public void DropUseless()
    {
        if (selectItemPanel?.isEntered == true) OnFilterChanged();
        if (selectedItem is null || Helps?.Invoke(selectedItem) != false) return;
        SetSelectedItem(null);
        OnItemChanged.Raise(null);
    }

    /// <summary>The player is done choosing.</summary>
    public void OnConfirm()
    {
        ShowEmpty();
        ShowHighlight();
    }

    private void ShowHighlight()
    {
        activeGroup?.SetVisible(selectedItem is not null);
        for (var i = 0; i < _plainColors.Length; i++)
            selectedHighlight[i].Color = selectedItem is null ? _plainColors[i] : UIConfig.UIColor.HighlightOrange;
    }

    private void ShowEmpty()
    {
        if (hideEmptyGroup) emptyGroup.SetVisible(selectedItem is null);
    }
}
