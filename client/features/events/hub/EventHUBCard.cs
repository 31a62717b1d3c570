/*
 * Draws one poster of the hub from any EventHUBCardData and passes the press of its button to the
 * action that the data supplies. Set fills in everything and lets the poster drop in once;
 * UpdateBody alone redraws what depends on time and is called again when the timer runs out.
 * CanClaim and CanPlay are static because EventHUB uses the same rules to choose the poster that
 * shines. Whoever changes them changes both the board and the button.
 */
using Game.Activities;

/// <summary>A poster of the event hub: its picture, what counts now, and one button.</summary>
public sealed class EventHUBCard : Component
{
    // The server needs a moment to know that the time is over.
    private const float Grace = 5;
    private const float DropHeight = 24;
    private const double DropTime = 0.2;
    private const double DropInterval = 0.04;

    /// <summary>
    /// From the content type to the key of its name and its icon. A type that is missing here still
    /// gets a poster, with an empty name and the icon "event".
    /// </summary>
    private static readonly Dictionary<string, (string Key, string Icon)> _kinds = new()
    {
        ["shuttles"] = ("EventTypeFaction", "shuttle"),
        ["expedition"] = ("EventTypeExpedition", "compass"),
        ["gather"] = ("EventTypeGalaxy", "items"),
        ["galaxy"] = ("EventTypeGalaxy_Specialist", "galaxy"),
        ["skirmish"] = ("EventTypeSkirmish", "skirmish"),
        ["voyage"] = ("EventTypeVoyage", "route"),
        ["seasonal_event_shop"] = ("EventTypeTokenShop", "tokens"),
        ["objective_event"] = ("EventTypeObjective", "objective"),
        [PastEventData.Hybrid] = ("EventTypeHybrid", "event"),
    };

    private readonly Box _frameImg = null!;
    private readonly Box _headerImage = null!;
    private readonly Box _shine = null!;
    private readonly Box _veil = null!;
    private readonly Image _eventTypeImg = null!;
    private readonly Text _eventTitleTxt = null!;
    private readonly Text _eventTypeTxt = null!;
    private readonly WebSprite _eventImg = null!;
    private readonly Text _timerDescTxt = null!;
    private readonly SceneObject _concludedTxt = null!;
    private readonly SceneObject _countingGrp = null!;
    private readonly TimerDisplay _timer = null!;
    private readonly Button _button = null!;
    private readonly SceneObject _poster = null!;

    private EventHUBCardData? _cardData;
    private Action? _link;
    private bool _shines;
    /// <summary>
    /// Holds back the drop while the card stays enabled, since the list sets its cards again
    /// whenever it is refreshed.
    /// </summary>
    private bool _hasDropped;

    /// <summary>Where the poster hangs on its card, which may be on its way across the board.</summary>
    private Vector2 _place;

    /// <summary>The button in amber says that something is to be had.</summary>
    public static bool CanClaim(EventHUBCardData shown) => shown.IsPendingCompletion()
        || shown.HasClaimableThresholdRewards() && shown.GetEventState() != GameEvent.Status.Complete && shown.GetCurrentPhaseStatus() != GameEvent.Phase.Status.calculating;

    /// <summary>
    /// The "or" joins only the two states, so the check for calculating applies to Opened and Ready
    /// alike.
    /// </summary>
    public static bool CanPlay(EventHUBCardData shown) =>
        shown.GetEventState() is GameEvent.Status.Opened or GameEvent.Status.Ready && shown.GetCurrentPhaseStatus() != GameEvent.Phase.Status.calculating;

    /// <param name="shines">Whether it is the first to look at.</param>
    /// <param name="index">Its place on the board. The posters drop onto it one after the other.</param>
    public void Set(EventHUBCardData cardData, EventHUB hub, bool shines, int index)
    {
        (_cardData, _shines, _link) = (cardData, shines, cardData.SetUpButtonLink(hub));
        // The content is renewed at each call, before the return that skips the movement.
        UpdateCard();
        if (_hasDropped) return;
        _hasDropped = true;
        _poster.Get<CanvasGroup>()!.Alpha = 0;
        // Each place on the board waits 0.04 seconds longer: the poster at index 3 starts after
        // 0.12 seconds and is in place after 0.32.
        _ = _poster.Get<CanvasGroup>()!.TweenAlpha(1, DropTime).Delay(index * DropInterval);
        // Starts from the place noted in OnCreated and not from the present position, which may be
        // somewhere in the middle of a tween.
        _poster.Rect.AnchoredPosition = _place + new Vector2(0, DropHeight);
        _ = _poster.Rect.TweenAnchoredPosition(_place, DropTime).Delay(index * DropInterval).Ease(Ease.OutBack);
    }

    public void Cleanup() => _timer.Clear();

    protected override void OnCreated() => _place = _poster.Rect.AnchoredPosition;

    /// <summary>
    /// Stops the countdown of a card that is out of sight, and lets its poster drop again the next
    /// time it is set.
    /// </summary>
    protected override void OnDisabled()
    {
        Cleanup();
        _hasDropped = false;
    }

    private void Press() => _link?.Invoke();

    private void UpdateCard()
    {
        if (_cardData is not { } shown) return;
        var (key, icon) = _kinds.GetValueOrDefault(shown.GetContentType(), ("", "event"));
        _eventTitleTxt.SetPlain(shown.GetTitleTxt());
        _eventTypeTxt.Value = key.Length == 0 ? "" : LanguageManager.Get(key);
        _eventTypeImg.Sprite = Sprites.Get(icon);
        _eventImg.ImageRef = shown.GetSplashImg();
        UpdateBody(shown);
    }

    private void UpdateBody(EventHUBCardData shown)
    {
        // Cleared first because a card that is over or being counted sets no new timer, and the
        // old one would go on running.
        _timer.Clear();
        var state = shown.GetEventState();
        // An event in a running state that cannot be played is one whose phase is being
        // calculated.
        var isCounted = state is GameEvent.Status.Opened or GameEvent.Status.Ready && !CanPlay(shown);
        var (isOver, canClaim) = (state == GameEvent.Status.Complete, CanClaim(shown));
        // Phases count from 0 in the data and from 1 for the player; -1 for no phase becomes 0.
        var (phase, phases) = (shown.GetCurrentPhaseNum() + 1, shown.GetNumPhases());

        var frame = isOver ? UIConfig.UIColor.DefaultBlue : shown.GetContentType() switch
        {
            "objective_event" => UIConfig.UIColor.ObjectiveEventCardPink,
            "seasonal_event_shop" => UIConfig.UIColor.SeasonalEventShopCardFrameColor,
            _ => UIConfig.UIColor.Purple,
        };
        (_frameImg.EdgeColor, _frameImg.EdgeTo, _headerImage.Color) = (frame, frame, frame);
        _shine.Object.SetActive(canClaim && _shines);
        // Half dark while points are counted, darker still at 0.62 when it is over with nothing to
        // claim, and clear in all other cases.
        _veil.Color = Color.Parse("#101D36").WithAlpha(isCounted ? 0.5f : isOver && !canClaim ? 0.62f : 0);
        _countingGrp.SetActive(isCounted);
        _timerDescTxt.Object.SetActive(!isOver);
        _concludedTxt.SetActive(isOver);

        _button.Interactable = !isCounted;
        _button.SetMain(canClaim || _shines);
        // The first case that fits wins. Counting comes before all else, an event that is over
        // reads EndEvent or Review, and a reward to claim comes before Preview and ViewEvent.
        _button.Label!.Key = isCounted ? "EventCalculatingTimerText" : isOver ? canClaim ? "EndEvent" : "Review" : canClaim ? "ClaimReward" : state == GameEvent.Status.Unstarted ? "Preview" : "ViewEvent";
        if (isCounted) _timerDescTxt.SetTextLocalized("EventCalculatingPhaseStateFmtText", phase, phases);
        else if (!isOver)
        {
            // A note from the data replaces the usual words. The phase is named only where there
            // are at least two; with fewer the text speaks just of the time remaining.
            if (shown.GetNote() is { } note) _timerDescTxt.Value = note;
            else if (state == GameEvent.Status.Unstarted) _timerDescTxt.SetTextLocalized("ComingSoon");
            else if (phases < 2) _timerDescTxt.SetTextLocalized("TimeRemaining");
            else _timerDescTxt.SetTextLocalized("EventPhaseTimer", phase, phases);
            // The grace is part of the time shown: with 60 seconds to go the card counts from 65,
            // and OnTimerComplete comes 5 seconds after the moment itself.
            _timer.Set(Timestamp.FromOffset(shown.GetRelevantTimestamp().SecondsFromNow + Grace), OnTimerComplete);
        }
    }

    private void OnTimerComplete()
    {
        if (_cardData is not { } shown || !UIMgr.Instance.IsPanelOpen<EventHUB>()) return;
        shown.OnTimeOver();
        // Asked a second time because OnTimeOver is up to each kind of event and may have closed
        // the hub. Title, type and picture stay, as only the body depends on the time.
        if (UIMgr.Instance.IsPanelOpen<EventHUB>()) UpdateBody(shown);
    }
}
