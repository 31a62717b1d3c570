/*
 * Shows the prizes of the current wheel, takes paid and free spins, and renews the wheel when its
 * time is over. Populate fetches a wheel and hands it to Show, which brings tiles, button and
 * countdown up to date; the countdown's tick calls Populate again once the wheel has run out. Spin
 * sends the request, keeps the prize and starts the reveal. Both paths share _spinInProgress:
 * while it is set, a fetched wheel is not shown, and the end of the reveal or leaving the panel
 * clears it.
 */
using Corvane.Ads;
using Game.Shop;

/// <summary>The prize wheel in its booth at the fair: what is left to win, what the next spin costs, and when there are other prizes.</summary>
public sealed partial class ZarvoWheelPanel : UIPanel
{
    /// <summary>
    /// Positions 0 to 3 of Prizes go to the jackpot list, the rest to the other one.
    /// </summary>
    private const int JACKPOT_LIMIT = 4;
    private const float Pale = 0.3f;
    private const double FadeTime = 0.5;
    private const double TurnTime = 0.25;
    /// <summary>
    /// The tile at position 5 starts to turn 5 × 0.06 = 0.3 seconds after the first.
    /// </summary>
    private const double TimeBetweenTurns = 0.06;

    // The player's clock may be ahead of the server's.
    private const double TimeBetweenRequests = 5;

    private readonly List<ItemDisplay> _rewardDisplays = [];
    private SceneObject jackpotListRoot = null!;
    private SceneObject rewardsListRoot = null!;
    private SceneObject feature = null!;
    private WebSprite featureFullBody = null!;
    private Text featureName = null!;
    private RarityDisplay featureStars = null!;
    private CanvasGroup spinAgainGroup = null!;
    private CanvasGroup spinsExhaustedGroup = null!;
    private Text spinsExhaustedTxt = null!;
    private BuyButton spinBtn = null!;
    private Button refreshWithAdButton = null!;
    private Button spinWithAdButton = null!;
    private Text refreshTimeLabel = null!;

    private ZarvoWheel? _zarvo;
    /// <summary>
    /// The id of the best prize shown last, or 0 for none. It outlives Clear and OnExit, so the
    /// same prizes do not turn over again when the player comes back.
    /// </summary>
    private int _shownPrizes;
    private double _nextRequest;
    private bool _spinInProgress;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Store;

    /// <summary>
    /// True without a wheel as well as for one whose time has run out.
    /// </summary>
    private bool IsOver => _zarvo is not { secondsToReset.IsIncomplete: true };

    /// <summary>The best comes first. In the server's list it is the last.</summary>
    private List<ZarvoWheel.Drop> Prizes => _zarvo?.drops.AsEnumerable().Reverse().Where(static drop => drop.reward is not null).ToList() ?? [];

    protected override void OnCreated()
    {
        base.OnCreated();
        spinBtn.OnClick.Add(OnSpin);
    }

    protected override void OnEnter()
    {
        UIMgr.Instance.ClosePanel<ShopPanel>();
        Rest();
        // Until the answer has come, what was known is better than nothing.
        Show(Character.Get.zarvo is { secondsToReset.IsIncomplete: true } known ? known : null);
        Populate(isForced: false).Forget();
        Follow(UpdateTime, Seconds.Passed);
        Follow(() => CheckVideos().Forget(), VideoAds.qvm_rewarded_zarvo.TimerReset);
    }

    protected override void OnExit()
    {
        // Must come before Clear, as a running reveal still uses the wheel. It also frees
        // _spinInProgress; otherwise Populate would show nothing on the next visit.
        StopReveal();
        Clear();
        _zarvo = null;
    }

    private async Task Populate(bool isForced)
    {
        // Set before the wait, so that the tick does not ask again while the answer is under way.
        // A request at 100 lets the tick send the next at 105 at the earliest.
        _nextRequest = Clock.Time + TimeBetweenRequests;
        var wheel = await Character.Get.FindOrFetchZarvo(isForced);
        // Who has read why there is none asks again by coming back.
        if (wheel is null) _nextRequest = double.PositiveInfinity;
        // The panel may have been left, or a spin begun, during the wait. New tiles would then
        // break the pairing that MarkWon relies on.
        if (!isEntered || _spinInProgress) return;
        Show(wheel ?? _zarvo);
        await CheckVideos();
    }

    private void Show(ZarvoWheel? wheel)
    {
        _zarvo = wheel;
        // Prizes builds a new list at each reading, so it is read once here.
        var prizes = Prizes;
        var best = prizes.FirstOrDefault()?.reward;
        feature.SetActive(best is not null);
        featureName.Value = best?.name ?? "";
        featureFullBody.ImageRef = best?.fullBody ?? best?.icon;
        featureStars.SetRarity(best?.rarity ?? 0, best?.rarity ?? 0);

        // Unchanged tiles are kept, which spares destroying and creating them at every answer.
        if (!AreShown(prizes)) ShowPrizes(prizes);
        SetSpinButton(isAnimated: false);
        UpdateTime();
    }

    /// <summary>
    /// Compares the count, the best prize's id and each claimed mark. Without prizes the id is null
    /// and equals no number, so the answer is false and ShowPrizes merely clears the lists.
    /// </summary>
    private bool AreShown(List<ZarvoWheel.Drop> prizes) => _rewardDisplays.Count == prizes.Count && _shownPrizes == prizes.FirstOrDefault()?.id
        && _rewardDisplays.Zip(prizes).All(static shown => shown.First.claimed == shown.Second.claimed);

    private void ShowPrizes(List<ZarvoWheel.Drop> prizes)
    {
        Clear();
        foreach (var (index, drop) in prizes.Index())
        {
            var isJackpot = index < JACKPOT_LIMIT;
            var tile = Templates.Create<ItemDisplay>(isJackpot ? "WheelJackpot" : "WheelPrize", isJackpot ? jackpotListRoot : rewardsListRoot);
            tile.Set(drop.reward);
            // The reward cannot be null here, because Prizes leaves out drops without one.
            if (!drop.claimed) tile.EnableBadge(drop.reward!, ifAcquired: true);
            tile.Presence = drop.claimed ? Pale : 1;
            _rewardDisplays.Add(tile);
        }
        TurnOver(prizes.FirstOrDefault()?.id ?? 0);
    }

    /// <summary>Other prizes come one after the other.</summary>
    private void TurnOver(int prizes)
    {
        // Tiles rebuilt for the same prizes, for instance because one has been claimed, appear
        // without turning.
        if (prizes == _shownPrizes) return;
        _shownPrizes = prizes;
        foreach (var (index, tile) in _rewardDisplays.Index())
        {
            tile.Transform.LocalScale = new(0.01f, 1, 1);
            tile.Transform.TweenScale(Vector3.One, TurnTime).Ease(Ease.OutBack).Delay(index * TimeBetweenTurns);
        }
    }

    private void Clear()
    {
        foreach (var tile in _rewardDisplays) tile.Object.Destroy();
        _rewardDisplays.Clear();
        _rawReward = null;
    }

    /// <summary>The next spin with its price, or why there is none.</summary>
    private void SetSpinButton(bool isAnimated)
    {
        // Null both without a wheel and when the wheel has no further spin. The text below tells
        // the two apart.
        var cost = _zarvo?.nextSpinCost;
        if (cost is not null) spinBtn.SetKey("ZarvoSpin", cost);
        else spinsExhaustedTxt.SetTextLocalized(_zarvo is null ? "WheelClosed" : "WheelAllWon");
        // A price can outlast the wheel's time, so the button needs both conditions.
        spinBtn.Interactable = cost is not null && !IsOver;
        Switch(spinAgainGroup, cost is not null);
        Switch(spinsExhaustedGroup, cost is null);

        void Switch(CanvasGroup group, bool isVisible)
        {
            if (isAnimated) group.DOVisible(isVisible, FadeTime);
            else group.SetVisible(isVisible);
        }
    }

    private void UpdateTime()
    {
        refreshTimeLabel.Value = _zarvo is null ? "" : LanguageManager.Get("ZarvoRefreshTime", _zarvo.secondsToReset.FormatSecondsFromNow());
        // Show calls this too, and Populate calls Show. The check of _nextRequest below keeps an
        // expired wheel from making that an endless round of requests.
        if (!IsOver) return;
        spinBtn.Interactable = false;
        // What is being revealed belongs to the old wheel.
        if (!_spinInProgress && Clock.Time >= _nextRequest) Populate(isForced: false).Forget();
    }

    /// <summary>There are films only while there is something to win.</summary>
    private async Task CheckVideos()
    {
        // The buttons stay hidden while the reservation is awaited. The price is read only
        // afterwards, since the wheel may have changed by then.
        ShowVideos(false);
        var isReady = await AdContext.Default.TryReserveAsync(VideoAds.qvm_rewarded_zarvo);
        if (isEntered) ShowVideos(isReady && _zarvo?.nextSpinCost is not null);
    }

    private void ShowVideos(bool areOffered)
    {
        refreshWithAdButton.Object.SetActive(areOffered);
        spinWithAdButton.Object.SetActive(areOffered);
    }

    private async void OnRefreshWithAd()
    {
        // Asked before the film, so that nobody watches one during a spin. Populate checks again
        // after it.
        if (_spinInProgress || !await Watch()) return;
        await Populate(isForced: true);
    }

    private async void OnFreeSpinWithAd()
    {
        if (_spinInProgress || !await Watch()) return;
        await Spin(isFree: true);
    }

    private async Task<bool> Watch()
    {
        // The scope is disposed when the method ends, also by an exception, so the lock lasts just
        // as long as the film.
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        return await AdContext.Default.TryWatchAsync(VideoAds.qvm_rewarded_zarvo);
    }

    private void OnSpin()
    {
        if (_spinInProgress || _zarvo?.nextSpinCost is not { } cost) return;
        PurchasePopupPanel.Build().Cost(cost).DisableQuellonTimerText().OnCompletion(() => Spin(isFree: false).Forget()).Show();
    }

    /// <summary>From here to the end of the reveal no other prizes come, whoever pays.</summary>
    private async Task Spin(bool isFree)
    {
        // Asked again, because a popup or a film lies between the caller's check and this one. The
        // flag is set before the first wait, so a second call stops here.
        if (_spinInProgress) return;
        _spinInProgress = true;
        var reply = await ZarvoMessages.Spin(isFree).SendAsync(lockUI: true);
        // The error is handled first, so it is dealt with even if the panel has been left
        // meanwhile. Either way no reveal will run to clear the flag, so it is cleared here.
        if (ErrorPanel.TryHandleError(reply) || !isEntered)
        {
            _spinInProgress = false;
            // The server may have refused because there is another wheel, or another price.
            if (isEntered && reply.StatusCode == 400) await Populate(isForced: false);
            return;
        }
        // The first piece of loot counts as the prize. It may be null, and then ComeForward leaves
        // the sprite out.
        _rawReward = Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards?.loot?.FirstOrDefault();
        SetSpinButton(isAnimated: false);
        RevealItem();
        await CheckVideos();
    }

    /// <summary>While a prize is being revealed, only to the end of that.</summary>
    private void ExitToPortal()
    {
        // While the reply to a spin is still awaited there is no sequence yet, so this leaves the
        // panel, and Spin then finds it no longer entered.
        if (_zarvoRevealSequence is null) Return();
        else ExpediteAnimation();
    }
}
