/// <summary>Before an attempt at an expedition: who asks for it, what is special about it, and what has been reached so far.</summary>
public sealed class ExpeditionPanel : UIPanel
{
    // An attempt ends with its phase, and in less than this little comes of it.
    private const int LastSeconds = 600;

    /// <summary>
    /// The button shows this price and the purchase popup charges it, so both must keep using the
    /// same value.
    /// </summary>
    private static readonly Cost _attempt = new(1, Currency.EventTickets);

    private readonly EventsPanelHeader header = null!;
    private readonly WebSprite splashImage = null!;
    private readonly WebSprite narratorImage = null!;
    private readonly Text narratorName = null!;
    private readonly Text narratorDescription = null!;
    private readonly Text challengeText = null!;
    private readonly Text starTotalText = null!;
    private readonly Text starsText = null!;
    private readonly Text ticketText = null!;
    private readonly SceneObject votedGroup = null!;
    private readonly Text votedText = null!;
    private readonly BuyButton engageBtn = null!;

    private GameEvent? _gameEvent;
    private GameEvent.ExpeditionContent? _expedition;
    /// <summary>
    /// The phase that was open when the panel was opened. It is not renewed with the event, because
    /// Resumer compares against it and StartExpedition sends it to the server.
    /// </summary>
    private int _phase;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>
    /// The fields are set before Open, since OnEnter reads the event without a null check.
    /// </summary>
    public static void Open(GameEvent.ExpeditionContent expedition, GameEvent gameEvent) => UIMgr.Instance.EnsurePanel<ExpeditionPanel>(panel =>
    {
        (panel._gameEvent, panel._expedition, panel._phase) = (gameEvent, expedition, gameEvent.opened_phase);
        panel.Open();
    });

    public override void OpenSample()
    {
        var sample = Character.Get.Events.Find(static e => e.IsExpeditionPhase)!;
        Open(sample.ExpeditionEventContent!, sample);
    }

    public override Action Resumer()
    {
        // OnExit empties the fields, so the returned action has to work with copies taken now.
        var (expedition, shown, phase) = (_expedition!, _gameEvent!, _phase);
        return () =>
        {
            // Comes back only if the same phase is still open: a panel left in phase 1 is not
            // reopened once opened_phase is 2. The event is the record found now, while the
            // expedition content is the one kept.
            if (GameEvent.FindByInstanceId(shown.instance_id) is { IsExpeditionPhase: true } running && running.opened_phase == phase) Open(expedition, running);
            else UIMgr.Instance.GoBack();
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        header.Closed.Add(Return);
        engageBtn.OnClick.Add(Engage);
    }

    protected override void OnEnter()
    {
        header.Set(_gameEvent!);
        Follow(ShowExpedition, Character.Get.EventsChanged, Character.Get.eventTickets?.Changed);
    }

    protected override void OnExit()
    {
        header.Cleanup();
        (splashImage.ImageRef, narratorImage.ImageRef) = (null, null);
        (_gameEvent, _expedition) = (null, null);
    }

    private void ShowExpedition()
    {
        // OnExit sets the expedition to null, so a signal that arrives after it ends here.
        if (_expedition is not { } shown) return;
        // Passed by reference so that the field can be given another record; the check of the
        // phase below must therefore come after it.
        GameEvent.OnEventsChanged(ref _gameEvent);
        if (_gameEvent is not { IsPhaseOpen: true })
        {
            GoWhenAnswered(EndPhase);
            return;
        }
        splashImage.ImageRef = _gameEvent!.CurrentPhase?.splash_image;
        narratorImage.ImageRef = shown.portrait;
        narratorName.SetPlain(shown.speaker);
        narratorDescription.Value = shown.description ?? "";
        challengeText.Value = shown.rules ?? "";
        starTotalText.Value = FormatUtil.FormatAmount(shown.totalStars);
        // A total of exactly 1 takes the singular text; 0 takes the plural like any higher number.
        starsText.Key = shown.totalStars == 1 ? "ExpeditionStarsOne" : "ExpeditionStars";
        votedGroup.SetActive(shown.vote is not null);
        votedText.Value = shown.vote ?? "";
        engageBtn.SetKey("Engage", _attempt);
        var tickets = Character.Get.eventTickets;
        ticketText.Value = LanguageManager.Get("ExpeditionTickets", tickets?.Balance ?? 0, tickets?.max ?? 0);
    }

    private void EndPhase()
    {
        // Kept in a local because OnExit clears the field when the panel closes, and the message
        // about the phase still needs the event.
        var over = _gameEvent;
        Close();
        GameEvent.ShowPhaseComplete(over);
    }

    private void Engage()
    {
        var attempt = PurchasePopupPanel.Build().Cost(_attempt).OnCompletion(StartExpedition);
        // With 600 seconds or less to the next end the popup gets its own title and a warning with
        // the time left; at 601 it stays plain. The start itself goes the same way in both cases.
        if (_gameEvent is { NextEnd: { SecondsFromNow: <= LastSeconds } end })
            attempt.TitleKey("ExpeditionLate").TMessage("ExpeditionLateMessage", end.FormatSecondsFromNow()).ButtonLabel(LanguageManager.Get("Engage"));
        attempt.Show();
    }

    private async void StartExpedition()
    {
        // The popup answers later, when OnExit may have cleared the fields. The locals also
        // outlast the wait for the reply, so that the mission can still be opened after it.
        if (_expedition is not { } expedition || _gameEvent is not { } shown) return;
        var reply = await EventMessages.StartExpedition(shown.instance_id, _phase).SendAsync(lockUI: true);
        // After an error the panel stays as it is and no mission opens, so the player can try
        // again from here.
        if (ErrorPanel.TryHandleError(reply)) return;
        // There is nothing more to prepare.
        UIMgr.Instance.Forget(this);
        expedition.OpenMission();
    }
}
