namespace Kelm.Scripts.UI.Utility.SelectCrewPanelSorter;

/// <summary>
/// The orders of a crew picker, one of which is in use. There are others while the player looks for a skill, and each of the two
/// lists remembers what was chosen from it.
/// </summary>
public sealed class SelectCrewPanelSorter : IComparer<Crew>
{
    private readonly DropDown? dropdown;
    private readonly IReadOnlyList<SortingMethod> nonSkillSortingMethods;
    private readonly IReadOnlyList<SortingMethod> skillSortingMethods;
    private bool anySkillSelected;
    private SortingMethod? currentSortingMethod;

    public SelectCrewPanelSorter(DropDown? dropdown, int skillIndex, int nonSkillIndex, IReadOnlyList<SortingMethod> nonSkillMethods,
        IReadOnlyList<SortingMethod> skillMethods, bool anySkillSelected)
    {
        (this.dropdown, nonSkillSortingMethods, skillSortingMethods) = (dropdown, nonSkillMethods, skillMethods);
        this.anySkillSelected = anySkillSelected;
        // A remembered order may be gone: which there are depends on the player.
        CurrentSkillIndex = skillIndex < skillMethods.Count ? skillIndex : 0;
        CurrentNonSkillIndex = nonSkillIndex < nonSkillMethods.Count ? nonSkillIndex : 0;
        dropdown?.OnChanged.Clear();
        UpdateDropDownOptions();
        dropdown?.OnChanged.Add(OnDropdownSelectionChanged);
        Choose(CurrentIndex);
    }

    /// <summary>Another order is in use.</summary>
    public Signal OnRefresh { get; } = new();

    public Signal CurrentIndexChanged { get; } = new();

    public int CurrentSkillIndex { get; private set; }
    public int CurrentNonSkillIndex { get; private set; }

    private IReadOnlyList<SortingMethod> Methods => anySkillSelected ? skillSortingMethods : nonSkillSortingMethods;
    private int CurrentIndex => anySkillSelected ? CurrentSkillIndex : CurrentNonSkillIndex;

    public int Compare(Crew? x, Crew? y) => currentSortingMethod?.SortMethod(x!, y!) ?? 0;

    /// <summary>Offers the orders by skill, or the others.</summary>
    public void SetMode(bool isAnySkillSelected)
    {
        if (isAnySkillSelected == anySkillSelected) return;
        anySkillSelected = isAnySkillSelected;
        UpdateDropDownOptions();
        OnDropdownSelectionChanged(CurrentIndex);
    }

    public void OnDropdownSelectionChanged(int index)
    {
        if (anySkillSelected) CurrentSkillIndex = index;
        else CurrentNonSkillIndex = index;
        CurrentIndexChanged.Raise();
        Choose(index);
        OnRefresh.Raise();
    }

    /// <summary>Ends what the order in use has changed, so that other orders can take the place of these.</summary>
    public void Release() => currentSortingMethod?.ActivationChangeCallback?.Invoke(false);

    private void UpdateDropDownOptions()
    {
        dropdown?.Keys = [.. Methods.Select(method => method.SortName)];
        dropdown?.SetQuietly(CurrentIndex);
    }

    private void Choose(int index)
    {
        currentSortingMethod?.ActivationChangeCallback?.Invoke(false);
        currentSortingMethod = Methods[index];
        currentSortingMethod.ActivationChangeCallback?.Invoke(true);
    }
}
