using Core.Service;
using Game.PinnedCrew;
using Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;
using VirtualList;

/// <summary>
/// The picker with which every screen has the player choose somebody: it lists, filters and sorts, and tells the screen who was
/// chosen. The README here shows how a screen opens it.
/// </summary>
public sealed partial class SelectCrewPanel : UIReactionRoot, IListSource, IPrefabSource
{
    private readonly AbstractVirtualList crewList = null!;
    private Text? titleText;
    private Text? countText;
    private SceneObject? emptyGroup;
    private Button? closeBtn;
    private Builder _options;
    private IEnumerable<Crew>? _extraCrew;
    private CrewSource? _crewSource;
    private int _crewStartIndex;

    public SelectCrewPanel() => _options = new(this);

    /// <summary>True keeps the crew member in the list.</summary>
    public delegate bool CrewFilterDelegate(Crew crew);

    /// <summary>Negative puts the first one earlier.</summary>
    public delegate int CrewSorterDelegate(Crew a, Crew b);

    /// <summary>What somebody is worth in a skill.</summary>
    public delegate float CrewSkillEvaluator(Crew crew, Skill skill);

    /// <summary>Who can be chosen.</summary>
    public delegate IReadOnlyList<Crew> CrewSource();

    /// <summary>The player has changed what is looked for.</summary>
    public Signal FiltersChanged { get; } = new();

    /// <summary>Those who are listed, in their order.</summary>
    public List<Crew> AllCrew { get; } = [];

    /// <summary>Tells one opening from the next.</summary>
    public int panelGeneration { get; private set; }

    public CanvasGroup canvasGroup => Group;

    /// <summary>The template of the first row, which leaves a place empty.</summary>
    public string? deselectBtnPrefab { get; set; }

    int IListSource.Count => AllCrew.Count + _crewStartIndex;

    /// <summary>Describes one showing. <see cref="Builder.Show"/> opens it.</summary>
    public Builder Build() => new(this);

    public void OnCloseClick()
    {
        if (searchFieldActive) searchBar!.Close();
        _options.Closed?.Invoke();
        Entered = false;
    }

    /// <summary>For a screen that is left: the list lets go of everybody.</summary>
    /// <param name="retainPool">Whether its rows are kept for the next time.</param>
    public void Cleanup(bool retainPool)
    {
        if (retainPool) crewList.RemoveSource();
        else
        {
            crewList.Clear();
            _knownCards.Clear();
        }
        panelCrewFilter.OnUpdated.Remove(FilterChanged);
        UnSubscribe();
        SelectedCrew = null;
    }

    /// <summary>Stops listening to who comes and goes.</summary>
    public void UnSubscribe() => Object.Get<Follower>()?.Forget(this);

    // What the player chose is kept while the picker's object is on.
    protected override void OnDisabled()
    {
        ClearSortIndexes();
        ResetSkillMask();
    }

    private void Show(Builder options)
    {
        _options = options;
        _extraCrew = options.Extra;
        _crewSource = options.Source ?? _crewSource;
        if (!options.HasOverflow) options.Filter.Add(new CustomCrewFilter(crew => !crew.InOverFlow));
        closeBtn?.Object.SetActive(options.HasCloseButton);
        if (options.TitleText is { } title) titleText?.Value = title;
        Open(options.Current);
        if (options.LoadsFrozenCrew) LoadFrozenCrewsAndReopen().Forget();
    }

    private void Open(Crew? initial)
    {
        panelGeneration++;
        (_pinMode, _pinRequestInProgress) = (false, false);
        // The filters and orders announce themselves. The list is made once, when all are there.
        _isPreparing = true;
        TakeFilters();
        MakeSorter();
        _isPreparing = false;
        _crewStartIndex = _options.HasDeselect && deselectBtnPrefab is not null ? 1 : 0;
        SelectedCrew = null;
        // While the player pins one after the other, everybody stays in place.
        var pins = pinnedButton is null || _options.HasPinMode ? null : ServiceManager.ResolveIfExists<PinnedCrewService>()?.FeaturedPinsUpdated;
        Follow(ShowCandidates, Character.Get.CrewCountChanged, pins);
        crewList.CenterOn(0);
        if (_options.SelectsInitialCrew) SelectCrew(initial ?? AllCrew.FirstOrDefault(), playerDriven: false);
        Entered = true;
        if (_options.HasSearch) searchBar?.Open();
        if (!_options.ShowsCurrentCrew) return;
        SelectedCrew = initial;
        ShowSelection();
    }
}
