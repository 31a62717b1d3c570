using Core.Coroutines;
using Core.Service;
using Corvane.Ads;
using Game.Hud;
using Voyages;

/// <summary>
/// The home screen: what the captain owns, what is running, who calls, and where to go. Features put their own things on it; see
/// the README here. The name of the place and the way to the star map lie on <see cref="HUDHideable"/>, which the star map shares.
/// </summary>
public sealed partial class HUD : UIPanel
{
    private const string MarketPoll = "marketplace_claimables_poll";

    private readonly Character _captain = Character.Get;
    private readonly CanvasGroup notifier = null!;
    private readonly NotificationIcon menuNotification = null!;
    private readonly SceneObject[] entering = [];

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Hud;

    /// <summary>A menu has been opened or closed.</summary>
    public static Signal MenusChanged { get; } = new();

    public override void OnEscapePressed()
    {
        var scan = LocationInfoPanel.Shown?.ScanningDisplay;
        if (UIMgr.Instance.IsPanelOpen<MenuPanel>()) UIMgr.Instance.ClosePanel<MenuPanel>();
        else if (scan is { ScanningInfoPopup.Object.IsActive: true }) scan.ScanningInfoPopup.Hide();
        else if (scan is { Object.ActiveSelf: true }) scan.Hide();
        else if (!FoldoutMenu.FoldAll(Object)) base.OnEscapePressed();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _captain.DestinationChanged.Add(OnTravelBegin);
        SectorMapPanel.OnDestinationReached.Add(OnDestinationReached);
        // Also while the star map is open, for which this panel closes.
        Account.Instance.OnVipLevelChange.Add(VipLevelUp.Show);
        BeginToTellOfMail();
        GamePlaces.Get<GauntletPlace>().Refresh();
        // Where the server tells of sales by itself, nobody has to ask.
        if (!Account.Instance.environment.useMarketNotifications)
            ServiceManager.Resolve<CoroutineService>().StartNew(MarketPoll, _captain.PollForMarketTransactionsCoroutine());
        ServiceManager.Resolve<CoroutineService>().StartNew(VoyageService.TimersRoutine, VoyageService.RefreshVoyagesTimersCoroutine());
    }

    protected override void OnEnter()
    {
        Entrance.Play(entering);
        Follow(UpdateNotificationIcons, [HuddyBadger.Get.BadgesUpdated, .. HomeParts.ButtonsIn(HomeArea.Menu).SelectMany(button => button.Changes)]);
        OfferEnergyFilm();
        PortalPlace.LookAtWheel();
    }

    protected override void OnExit()
    {
        foreach (var menu in Object.GetAllInChildren<FoldoutMenu>(includeInactive: true)) menu.Hide();
    }

    // Dialogs hide this panel. What belongs to it goes along.
    protected override void OnShow()
    {
        HUDHideable.Appear(true);
        Account.Instance.TryShowRatingPopup();
        PortalPlace.LookAtWheel();
    }

    protected override void OnHide() => HUDHideable.Appear(false);

    protected override void OnDestroyed()
    {
        _captain.DestinationChanged.Remove(OnTravelBegin);
        Account.Instance.OnVipLevelChange.Remove(VipLevelUp.Show);
        Account.Instance.mailboxCounts.OnCountChanges.Remove(TellOfMail);
        SectorMapPanel.OnDestinationReached.Remove(OnDestinationReached);
        foreach (var routine in new[] { MarketPoll, VoyageService.TimersRoutine }) ServiceManager.ResolveIfExists<CoroutineService>()?.StopAll(routine);
        base.OnDestroyed();
    }

    private void UpdateNotificationIcons()
    {
        var lines = HomeParts.ButtonsIn(HomeArea.Menu).ToList();
        menuNotification.Calls = lines.Exists(static line => line.Calls);
        menuNotification.SetCount(lines.Sum(static line => line.Weight));
    }

    private void ToggleMenuPanel()
    {
        FoldoutMenu.FoldAll(Object);
        UIMgr.Instance.TogglePanel(typeof(MenuPanel));
    }

    /// <summary>Between two hours of free energy a film may bring some.</summary>
    private static void OfferEnergyFilm()
    {
        if (!Account.Instance.environment.fixQuellonAdBoost) return;
        var energy = Character.Get.energy;
        energy.NextBoostWindow(out _, out var inClaimable, out var seconds);
        if (!inClaimable && seconds > 0 && energy.videoAdQuellonBoostReward is { quantity: > 0 })
            AdContext.Default.TryReserveAndActivateChannelAsync(VideoAds.qvm_rewarded_quellon_boost).Forget();
    }
}
