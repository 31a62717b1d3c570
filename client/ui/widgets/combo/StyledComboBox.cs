/// <summary>
/// Lets the player choose one of several things that a text alone would not show, such as faces. Each is drawn by an item of its own;
/// the chosen one is the button that opens the others below it. For mere texts there is <see cref="DropDown"/>.
/// </summary>
public sealed class StyledComboBox : Component
{
    private readonly List<(StyledItem Item, object Shown)> _items = [];
    private int _selectedIndex;

    public string ContainerPrefab { get; set; } = "ComboBoxList";
    public string ItemPrefab { get; set; } = "ComboBoxItem";

    /// <summary>How the chosen one looks; as in the list unless named.</summary>
    public string ItemMenuPrefab { get; set; } = "";

    /// <summary>Raised when the player chooses.</summary>
    public Signal<StyledItem> OnSelectionChanged { get; } = new();

    public int Count => _items.Count;

    // No field, which would count as a part that the scene brings.
    private StyledComboBoxPrefab Root => field ??= Templates.Create<StyledComboBoxPrefab>(ContainerPrefab, Object);

    /// <summary>Setting it tells nobody. Numbers without an item are passed over.</summary>
    public int SelectedIndex
    {
        get => _selectedIndex;
        set
        {
            if (value < 0 || value >= _items.Count) return;
            _selectedIndex = value;
            CreateMenuButton(_items[value].Shown);
        }
    }

    public StyledItem? SelectedItem => _selectedIndex < _items.Count ? _items[_selectedIndex].Item : null;

    /// <summary>Shows these, with the first of them chosen.</summary>
    public void AddItems(IEnumerable<object> shown)
    {
        ClearItems();
        foreach (var each in shown) AddItem(each);
        SelectedIndex = 0;
    }

    public void AddItem(object shown)
    {
        var item = Make(ItemPrefab, Root.ItemRoot, shown);
        var index = _items.Count;
        _items.Add((item, shown));
        item.GetButton()?.OnClick.Add(() => Choose(index));
    }

    public void ClearItems()
    {
        foreach (var (item, _) in _items) item.Object.DestroyNow();
        _items.Clear();
    }

    private void Choose(int index)
    {
        SelectedIndex = index;
        Root.TogglePanelState();
        OnSelectionChanged.Raise(_items[index].Item);
    }

    private void CreateMenuButton(object shown)
    {
        Root.MenuItem.ClearChildren();
        var button = Make(ItemMenuPrefab.Length > 0 ? ItemMenuPrefab : ItemPrefab, Root.MenuItem, shown);
        if (button.GetButton() is not { } opener) return;
        opener.Toggles = true;
        opener.OnClick.Add(Root.TogglePanelState);
    }

    private static StyledItem Make(string template, SceneObject parent, object shown)
    {
        var made = Templates.Create(template, parent);
        var item = made.GetInChildren<StyledItem>(includeInactive: true) ?? made.Add<StyledItemButtonImageText>();
        item.Populate(shown);
        return item;
    }
}
