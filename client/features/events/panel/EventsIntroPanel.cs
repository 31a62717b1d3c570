/// <summary>An event before the player has a part in it: its story, and what there is to win.</summary>
public sealed class EventsIntroPanel : UIPanel
{
    private readonly EventsPanelHeader header = null!;
    private readonly WebSprite backgroundImage = null!;
    private readonly SceneObject splashGroup = null!;
    private readonly Text narrativeTxt = null!;
    private readonly SceneObject taskGroup = null!;
    private readonly Text taskTxt = null!;
    private readonly Button winpreviewBtn = null!;
    private readonly SceneObject winInfoPopup = null!;
    private readonly Button goOnBtn = null!;
    private readonly EventRewardsPage rewardsPage = null!;
    private readonly List<EventModule> modules = [];

    private GameEvent? _event;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public static IPanelFuture Open(GameEvent shown) => UIMgr.Instance.EnsurePanel<EventsIntroPanel>(panel =>
    {
        panel._event = shown;
        // A panel already on screen would not be entered anew, so OnEnter is run by hand to go
        // back to the splash and show the new event.
        if (panel.isEntered) panel.OnEnter();
        else panel.Open();
    });

    public override void OpenSample() => Open(Character.Get.Events.Find(static e => e is { HasStarted: false }) ?? Character.Get.Events[0]);

    public override Action Resumer()
    {
        // Copied now because OnExit empties the field before the returned action is run.
        var shown = _event;
        return () =>
        {
            // The events may have changed while another panel was in front. If this one is gone
            // there is nothing to come back to, and the way leads further back.
            GameEvent.OnEventsChanged(ref shown);
            if (shown is null) UIMgr.Instance.GoBack();
            else Open(shown);
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        header.Closed.Add(Return);
        header.WentBack.Add(OpenSplash);
    }

    protected override void OnEnter()
    {
        Core.Service.ServiceManager.ResolveIfExists<Game.GameEventService>()?.RecordAllEventsSeen();
        // Comes before Follow, so that ShowEvent finds the splash active and leaves the event's
        // own title in the header.
        OpenSplash();
        winInfoPopup.SetActive(false);
        Follow(ShowEvent, Character.Get.EventsChanged);
    }

    protected override void OnExit()
    {
        rewardsPage.Cleanup();
        foreach (var module in modules) module.Cleanup();
        header.Cleanup();
        _event = null;
    }

    private void ShowEvent()
    {
        GameEvent.OnEventsChanged(ref _event);
        if (_event is not { } shown) return;
        header.Set(shown);
        // ShowEvent also runs while the rewards are open. The header has just been set from the
        // event, so the title of the page is put over it again.
        if (!splashGroup.ActiveSelf) header.OverrideTitle("EventRewards");
        // Before the first phase runs there is no current one, and the picture of the first phase
        // is taken. An event without phases has none.
        backgroundImage.ImageRef = (shown.CurrentPhase ?? shown.phases.FirstOrDefault())?.splash_image;
        narrativeTxt.Value = shown.description ?? "";
        taskGroup.SetActive(!string.IsNullOrEmpty(shown.rewards_teaser));
        taskTxt.Value = shown.rewards_teaser ?? "";
        winpreviewBtn.Object.SetActive(shown.HasFactionWinner);
        // The same condition decides in GoOn what the button does, so the two have to change
        // together.
        goOnBtn.Label!.Key = shown.IsRunning ? "EventTakePart" : "EventSeeYouThere";
        foreach (var module in modules) module.SetUp(shown);
    }

    private void OnRewardsOpen()
    {
        // The splash is hidden before the page opens, and OpenSplash closes the page before it
        // shows the splash, so the two are not seen over each other.
        ShowPage(isSplash: false);
        rewardsPage.Open(_event!);
    }

    private void OpenSplash()
    {
        rewardsPage.Close();
        ShowPage(isSplash: true);
    }

    private void ShowPage(bool isSplash)
    {
        splashGroup.SetActive(isSplash);
        // Null takes the override away, which brings back the event's title.
        header.OverrideTitle(isSplash ? null : "EventRewards");
        header.ToggleBackButton(!isSplash);
        header.ToggleIcon(isSplash);
    }

    private void ShowWinInfo() => winInfoPopup.SetActive(true);

    private void HideWinInfo() => winInfoPopup.SetActive(false);

    /// <summary>Leads into an event that runs. One that is to come has been heard of now.</summary>
    private void GoOn()
    {
        // Kept in a local, since closing the panel runs OnExit, which empties the field, and the
        // event is still needed to open its screen.
        var shown = _event!;
        if (!shown.IsRunning)
        {
            Core.Service.ServiceManager.ResolveIfExists<Game.GameEventService>()?.Promise(shown);
            Return();
            return;
        }
        CloseForGood();
        shown.OpenUI();
    }
}
