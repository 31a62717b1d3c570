using VirtualList;

/// <summary>The notice board at the harbour: a poster for each event that the player can take part in or look back on.</summary>
public sealed class EventHUB : UIPanel, IListSource
{
    private readonly Text titleTxt = null!;
    private readonly VirtualHorizontalList _eventList = null!;
    private readonly SceneObject _eventListGrp = null!;
    private readonly SceneObject _leaderboardGrp = null!;
    private readonly SceneObject _noEventTxt = null!;
    private readonly EventLeaderboardPage _leaderboardPage = null!;

    private List<EventHUBCardData> _events = [];
    private List<EventHUBCardData> _pastEvents = [];
    private int _shining;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public int Count => _events.Count + _pastEvents.Count;

    private bool IsOnRanking => _leaderboardGrp.ActiveSelf;

    /// <summary>Asks for what there is, and then shows it.</summary>
    public static async Task OpenAndRefresh()
    {
        UIMgr.Instance.LoadPanel(typeof(EventHUB));
        using var scope = UIMgr.Instance.MakeLockScope(typeof(EventHUB), true);
        var reply = await EventMessages.RecentlyCompletedEvents().SendAsync(lockUI: false);
        // Without news of those that are over the others hang there all the same.
        var past = reply.IsError ? [] : Ephemeral.DeserializeResponse<RecentlyCompletedEventsResponse>(reply).events;
        // One that the server has closed may still be in the player's list.
        if (Character.Get.Events.RemoveAll(known => past.Exists(closed => closed.EventInstanceId == known.instance_id)) > 0) Character.Get.EventsChanged.Raise();
        var events = new List<EventHUBCardData>();
        foreach (var source in EventHUBSource.All) events.AddRange(await source.FindAsync());

        var hub = await UIMgr.Instance.EnsurePanelAsync<EventHUB>();
        hub._events = [.. events.OrderByDescending(static shown => shown.ComesFirst()).ThenBy(static shown => shown.GetRelevantTimestamp())];
        hub._pastEvents = Account.Instance.CanParticipateInEvents() ? past.ConvertAll(static EventHUBCardData (closed) => new PastEventData(closed)) : [];
        if (hub.isEntered) hub.ShowBoard();
        else hub.Open();
    }

    public override void OpenSample() => OpenAndRefresh().Forget();

    public void SetItem(SceneObject view, int index) => UpdateEventCard(view.Get<EventHUBCard>()!, index);

    /// <summary>Has a broad sheet with a ranking take the place of the posters.</summary>
    public void ShowRanking(string name, GameEvent? shown, RecentlyCompletedEvent? past)
    {
        ToggleDisplayGroup(name);
        _leaderboardPage.Open(shown, past, null);
    }

    public override Action Resumer() => static () => OpenAndRefresh().Forget();

    protected override void OnEnter() => ShowBoard();

    protected override void OnExit() => _leaderboardPage.Cleanup();

    private void ShowBoard()
    {
        if (IsOnRanking) ToggleDisplayGroup("");
        _noEventTxt.SetActive(Count == 0);
        if (Count == 0) _eventList.RemoveSource();
        else _eventList.SetSource(this);
        Follow(UpdateCards, Character.Get.EventsChanged);
        // What can be claimed may hang at the far end of the board.
        if (_shining >= 0 && EventHUBCard.CanClaim(_events[_shining])) _eventList.CenterOn(_shining);
    }

    private void UpdateCards()
    {
        // Of those that can be claimed, the one that ends first shines. Without any, the first that can be played is what to do.
        _shining = _events.FindIndex(static shown => EventHUBCard.CanClaim(shown));
        if (_shining < 0) _shining = _events.FindIndex(static shown => !shown.ComesFirst() && EventHUBCard.CanPlay(shown));
        if (Count > 0) _eventList.Invalidate();
    }

    private void UpdateEventCard(EventHUBCard card, int index) =>
        card.Set(index < _events.Count ? _events[index] : _pastEvents[index - _events.Count], this, shines: index == _shining, index);

    private void ToggleDisplayGroup(string eventName)
    {
        var showsRanking = !IsOnRanking;
        _leaderboardGrp.SetActive(showsRanking);
        _eventListGrp.SetActive(!showsRanking);
        if (showsRanking) titleTxt.SetPlain($"{LanguageManager.Get("EventHub")} – {eventName}");
        else
        {
            _leaderboardPage.Close();
            titleTxt.SetTextLocalized("EventHub");
        }
    }

    private void GoBack()
    {
        if (IsOnRanking) ToggleDisplayGroup("");
        else Return();
    }
}
