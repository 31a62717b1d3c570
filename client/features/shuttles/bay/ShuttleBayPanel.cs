using VirtualList;

/// <summary>The shuttles that are away or back, the missions on offer, and what each faction has to give for its tokens.</summary>
public sealed partial class ShuttleBayPanel : UIPanel, IListSource, IPrefabSource
{
    private const string ShuttleRow = "ShuttleListItem";

    private readonly VirtualGridList gridList = null!;
    private readonly SceneObject gHubRoot = null!;
    private List<Shuttle> _sortedShuttles = [];
    private List<Faction> _sortedFactions = [];
    private int focusFactionId;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>The factions of an event first, then the shuttles, then all factions.</summary>
    public int Count => VotingRows + _sortedShuttles.Count + _sortedFactions.Count;

    private static Character Captain => Character.Get;

    public string? PrefabAt(int index) => index < VotingRows ? VotingRow : index < VotingRows + _sortedShuttles.Count ? ShuttleRow : null;

    public void SetItem(SceneObject view, int index)
    {
        var shuttle = index - VotingRows;
        if (shuttle < 0) view.Get<FactionVotingListItem>()!.Init(_votingEvent!, InStoredOrder(_votingEvent!));
        else if (shuttle < _sortedShuttles.Count) view.Get<ShuttleListItem>()!.ShowShuttle(_sortedShuttles[shuttle], this);
        else view.Get<FactionItem>()!.Show(_sortedFactions[shuttle - _sortedShuttles.Count]);
    }

    /// <summary>Opens the bay where a faction stands in it.</summary>
    public static IPanelFuture OpenToFaction(int factionId) => UIMgr.Instance.EnsurePanel<ShuttleBayPanel>(panel =>
    {
        panel.focusFactionId = factionId;
        panel.Open();
    });

    /// <summary>Shuttles have come, gone or run out.</summary>
    public void OnShuttlesChanged()
    {
        SortShuttles();
        SortFactions();
        _votingEvent = FindVotingEvent();
        gridList.SetSource(this);
    }

    protected override void OnEnter()
    {
        if (Captain.NumOwnedShuttlesInProgress == Captain.shuttleBays) TutorialStateMachineManager.Instance.FireEvent("shuttles_maxed");
        TutorialStateMachineManager.Instance.FireEvent("faction_select_panel_opened");
        gridList.scrollRect.VerticalPosition = 1;
        Follow(ShowReputation);
        Follow(OnShuttlesChanged, Captain.ShuttlesChanged, Captain.ItemsChanged, Captain.ItemCountChanged);
        if (_sortedFactions.FindIndex(faction => faction.id == focusFactionId) is >= 0 and var index) gridList.CenterOn(VotingRows + _sortedShuttles.Count + index);
        if (Captain.factions is [{ shuttle_mission_rewards: null }, ..]) CharacterMessages.RefreshAllFactions().OnError(ErrorPanel.DoStandardError).Send();
    }

    protected override void OnExit() => focusFactionId = 0;

    // What is back comes first, then what is away, then what is on offer.
    private void SortShuttles() => _sortedShuttles =
    [
        .. Captain.AllShuttles().OrderBy(shuttle => shuttle.state switch
        {
            Shuttle.State.Completed => 0,
            Shuttle.State.InProcess => 1,
            _ => 2,
        }),
    ];

    // Those of a running event, then those for which the player has a token.
    private void SortFactions() => _sortedFactions =
    [
        .. Captain.factions
            .OrderByDescending(faction => faction.FindGameEventForShuttleTokens() is not null)
            .ThenByDescending(faction => Captain.GetItemCount(faction.shuttle_token_id) > 0),
    ];

    private void ShowReputation()
    {
        gHubRoot.ClearChildren();
        foreach (var faction in Captain.factions) Templates.Create<GalacticHubFactionInstance>(nameof(GalacticHubFactionInstance), gHubRoot).Show(faction);
    }
}
