/*
 * Lists the continuum equipment found in the context, narrowed by a dropdown of the crew member's
 * skills and "All". Open stores the context and enters the panel; OnEnter rebuilds the keys,
 * restores the last filter and hands the list its source, which then reads Count and SetItem. A
 * dropdown index has meaning only against the keys built last, so keys and options are always
 * rebuilt together.
 */
using Game.Archetype;
using Game.CrewQuarters;
using VirtualList;

namespace Game.Continuum;

/// <summary>All continuum equipment that a crew member may wear. A press leads to the piece.</summary>
public sealed class ContinuumInventoryPanel : UIReactionRoot, IListSource
{
    private const string All = "All";

    private readonly Button _backButton = null!;
    private readonly VirtualVerticalList _itemList = null!;
    private readonly DropDown _relikitDropdown = null!;
    private readonly Text emptyTxt = null!;

    private readonly List<string> _relikitDropdownKeys = [];
    private readonly List<ContinuumEquipmentArchetype> _filteredRelikits = [];
    private EquipPanelContext? _context;
    private string? currentSkillFilter;

    public Signal OnClose { get; } = new();

    /// <summary>Opens the piece that is chosen.</summary>
    public CrewQuartersEquipmentPanelsController Controller { get; set; } = null!;

    public int Count => _filteredRelikits.Count;

    public void SetItem(SceneObject view, int index)
    {
        var archetype = _filteredRelikits[index];
        view.Get<ContinuumEquipmentListItemView>()!.Bind(archetype, OnRelikitSelect, _context!.crew.IsEquipped(archetype));
    }

    public void Open(EquipPanelContext context)
    {
        _context = context;
        // A panel that is already open runs OnEnter again by hand, so that keys and rows follow
        // the new context.
        if (isEntered) OnEnter();
        else Entered = true;
    }

    public void DisableBackButton(bool isDisabled) => _backButton.Object.SetActive(!isDisabled);

    public void OnBack()
    {
        Entered = false;
        // Only the way back forgets the filter; opening the panel for somebody else without it
        // keeps the choice.
        currentSkillFilter = null;
        OnClose.Raise();
    }

    protected override void OnEnter()
    {
        SetDropdownKeys();
        // With two skills the keys have the indices 0 to 2. A filter that is missing gives -1 and
        // falls back to 2, because "All" is added last.
        var chosen = _relikitDropdownKeys.IndexOf(currentSkillFilter ?? All);
        // Somebody else may not have that skill.
        ShowItemType(chosen >= 0 ? chosen : _relikitDropdownKeys.Count - 1);
        // Changes redraw the rows, where SetItem asks IsEquipped again; the filtered list itself
        // stays as it is.
        Follow(_itemList.Invalidate, Character.Get.ItemCountChanged, _context!.crew.Changed);
    }

    private void SetDropdownKeys()
    {
        _relikitDropdownKeys.Clear();
        _relikitDropdownKeys.AddRange([.. _context!.crew.Skills, All]);
        _relikitDropdown.Options = [.. _relikitDropdownKeys.Select(static key => key == All ? LanguageManager.Get(All) : SkillUtil.ToLocalizedName(key.ToSkill(), true))];
    }

    private void ChooseSkill(int index)
    {
        currentSkillFilter = _relikitDropdownKeys[index];
        ShowItemType(index);
    }

    /// <summary>
    /// Does not touch currentSkillFilter, so a fallback to "All" leaves the earlier choice in place
    /// for the next crew member who has that skill.
    /// </summary>
    private void ShowItemType(int index)
    {
        _relikitDropdown.SetQuietly(index);
        var key = _relikitDropdownKeys[index];
        _filteredRelikits.Clear();
        // Under "All" is what raises anything that the crew member can do.
        _filteredRelikits.AddRange((_context!.filteredContinuumArchetypes ?? []).Where(archetype => key == All ? archetype.BonusSkills.Exists(_relikitDropdownKeys.Contains) : archetype.BonusSkills.Contains(key)));
        _itemList.SetSource(this);
        _itemList.CenterOn(0);
        emptyTxt.Object.SetActive(Count == 0);
        emptyTxt.SetTextLocalized("ContinuumGearNone", _context.crew.name);
    }

    private void OnRelikitSelect(ContinuumEquipmentArchetype archetype) => Controller.OpenToContinuumEquipmentDetails(_context!, archetype, hasEquipped: false);
}
