using VirtualList;

/// <summary>The hangar: a gate for each bay, a board with the missions on offer, and a counter for each faction with what it gives for its tokens.</summary>
public sealed partial class ShuttleBayPanel : UIPanel, IListSource, IPrefabSource
{
    private const string ShuttleRow = "ShuttleListItem";

    private readonly HangarGates gates = null!;
    private readonly VirtualGridList gridList = null!;
    private readonly SceneObject emptyBoard = null!;
    private readonly VirtualGridList gHubRoot = null!;
    private List<Shuttle> _flownShuttles = [];
    private List<Shuttle> _sortedShuttles = [];
    private List<Faction> _sortedFactions = [];
    private int focusFactionId;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>What is on the board: the factions of an event first, then the missions.</summary>
    public int Count => VotingRows + _sortedShuttles.Count;

    private static Character Captain => Character.Get;

    public string? PrefabAt(int index) => index < VotingRows ? VotingRow : ShuttleRow;

    public void SetItem(SceneObject view, int index)
    {
        if (index < VotingRows) view.Get<FactionVotingListItem>()!.Init(_votingEvent!, InStoredOrder(_votingEvent!));
        else view.Get<ShuttleListItem>()!.ShowShuttle(_sortedShuttles[index - VotingRows], this, isMain: HasOneThingToDo);
    }

    /// <summary>Opens the bay where a faction has its counter.</summary>
    public static IPanelFuture OpenToFaction(int factionId) => UIMgr.Instance.EnsurePanel<ShuttleBayPanel>(panel =>
    {
        panel.focusFactionId = factionId;
        panel.Visit();
    });

    /// <summary>Shuttles have come, gone or run out.</summary>
    public void OnShuttlesChanged()
    {
        SortShuttles();
        SortFactions();
        _votingEvent = FindVotingEvent();
        gates.Show(_flownShuttles, Captain.shuttleBays, Captain.canPurchaseShuttleBay);
        emptyBoard.SetActive(Count == 0);
        ShowCards();
    }

    protected override void OnEnter()
    {
        if (Captain.NumOwnedShuttlesInProgress == Captain.shuttleBays) TutorialStateMachineManager.Instance.FireEvent("shuttles_maxed");
        TutorialStateMachineManager.Instance.FireEvent("faction_select_panel_opened");
        _flownShuttles.Clear();
        Follow(OnShuttlesChanged, Captain.ShuttlesChanged, Captain.ShuttleBaysChanged, Captain.NextCostShuttleBayChanged, Captain.ItemsChanged, Captain.ItemCountChanged);
        Follow(OnEventsChanged, Captain.EventsChanged);
        gridList.CenterOn(0);
        gHubRoot.CenterOn(Math.Max(0, _sortedFactions.FindIndex(faction => faction.id == focusFactionId)));
        if (Captain.factions is [{ shuttle_mission_rewards: null }, ..]) CharacterMessages.RefreshAllFactions().OnError(ErrorPanel.DoStandardError).Send();
    }

    protected override void OnExit() => focusFactionId = 0;

    protected override void OnRectChanged()
    {
        if (isEntered) ShowCards();
    }

    // What is back comes first. Later on nothing changes its gate before the player's eyes.
    private void SortShuttles()
    {
        var all = Captain.AllShuttles();
        _flownShuttles =
        [
            .. _flownShuttles.Where(all.Contains),
            .. all.Except(_flownShuttles).Where(static shuttle => shuttle.state != Shuttle.State.Revealed).OrderBy(static shuttle => !shuttle.IsBack),
        ];
        _sortedShuttles = all.FindAll(static shuttle => shuttle.state == Shuttle.State.Revealed);
    }

    // Those of a running event, then those for which the player has a token.
    private void SortFactions() => _sortedFactions =
    [
        .. Captain.factions
            .OrderByDescending(faction => faction.FindGameEventForShuttleTokens() is not null)
            .ThenByDescending(faction => Captain.GetItemCount(faction.shuttle_token_id) > 0),
    ];
}
