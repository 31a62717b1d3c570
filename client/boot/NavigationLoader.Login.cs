using System.Collections;
using Core.Coroutines;
using Core.OS;
using Core.Service;
using CorvaneEngine;
using Game.Behold;
using Game.Hud;
using Game.Offers;
using Pley.Connect;

namespace KelmSpace;

/// <remarks>The way from the sign-in screen to the home screen: questions that need an answer first, and then news.</remarks>
public sealed partial class NavigationLoader
{
    private const double UncoverTime = 1.3;

    /// <summary>For who only wants to see another screen: packs and rolls that wait for the player stay unopened.</summary>
    public static bool LeavesRewards { get; set; }

    private readonly StartupActionSequence loginQueue = new();
    private Action? _tutorialCanContinue;

    /// <summary>The player leaves the sign-in screen. The screen stays dark until all is answered that must be.</summary>
    public void OnLoadingComplete(Action? tutorialCanContinue)
    {
        _tutorialCanContinue = tutorialCanContinue;
        SceneFader.DrawColor(Color.Black);
        if (!Account.Instance.PreGamePopupsRequired) PreGamePopupsClosed();
        UIMgr.Instance.EnsurePanel<LoadingServerPanel>();
        UIMgr.Instance.GotoPanel<HUD>();
        Notification.instance.OnToast.Add(NotificationPopupPanel.ShowToast);
        BuildLoginQueue();
        loginQueue.Play();
        Pley.Integration.EngagementDetector.instance.UserInteracted();
        StartRoutine(FreeMemory());
    }

    /// <summary>Frees the memory that only the start has needed, while the screen is still dark and no pause is seen.</summary>
    private static IEnumerator FreeMemory()
    {
        yield return null;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
    }

    private void BuildLoginQueue()
    {
        if (PleyConnectService.ConsumeWebLinkingToken() is { } portalToken)
            loginQueue.Add(next => WebLinkingConfirmationPanel.Build(portalToken, next).Show());
        loginQueue.Add(next =>
        {
            GameInit.isWebLinkingEnabled = true;
            next();
        });
        if (Account.Instance.LegalPopupRequired) loginQueue.AddPanel(() => LegalDisclosurePopup.ShowLegalPopup(OnLegalAccepted));
        if (Account.Instance.AgePopupRequired) loginQueue.AddPanel(() => AgeGatePopupPanel.ShowAgeGatePopup(OnAgeProvided));
        if (Account.Instance.adsConsentRequired) loginQueue.AddPanel(ShowAdsConsentPopupIfRelevant);
        if (ServiceManager.Resolve<AppleTrackingTransparencyService>() is { NeedToRequestAuthorization: true } tracking)
            loginQueue.Add(next => RequestTracking(tracking, next).Forget());
        if (TutorialStateMachineManager.GetCurrentTutorial() is { IsCompleted: false, ShouldPreventNoncompulsoryStartupActions: true }) return;
        if (Character.Get.stimpackAlreadyExpired) loginQueue.AddPanel(StimpackNotificationOpener);
        if (!LeavesRewards) AddScreens();
        // A launch link such as "…?script=crew", for who has the developer console.
        if (ConsoleController.IsEnabled && DeepLink.GetParameter("script") is { Length: > 0 } script)
        {
            loginQueue.Add(next =>
            {
                GameInit.LoadServerScript(script);
                next();
            });
        }
        // From now on the home screen tells what there is to tell.
        loginQueue.Add(_ => BeginToTellAtHome());
    }

    /// <summary>What was left in the middle of something goes on. Otherwise one piece of news opens by itself, the rarest.</summary>
    private void AddScreens()
    {
        var player = Character.Get;
        var (hasPacks, hasRolls, run) = (player.openPacks.Count > 0, player.BeholdRewardRolls.Exists(roll => roll.NonEscrow), player.activeConflict);
        if (hasPacks) loginQueue.Add(OpenPacksOpener);
        if (hasRolls) loginQueue.Add(BeholdRewardFlow.PendingBeholdRewardRollChoiceOpener());
        if (run is { IsPlayed: true }) loginQueue.AddPanel(() => ConflictPanel.Open(run, MissionQuestContext.ForQuest(player.FindQuestById(run.id))));
        else if (Account.Instance.environment.limitedTimeOffersV2Config.forcePopupAtLogin) loginQueue.Add(StoreService.ShowOffersAtLogin);
        // The event is told of at home, too, and the message of the day waits in the menu.
        else if (!hasPacks && !hasRolls) loginQueue.AddFirstOf(Game.SeasonalEventShop.SeasonalEventShopService.TryOpenAnnouncementAtTheBeginning, OpenEvent, OpenMessage);

        static IPanelFuture? OpenEvent() => ServiceManager.ResolveIfExists<Game.GameEventService>()?.TryToOpenPopup();
        static IPanelFuture? OpenMessage() => Account.Instance.motd.IsNews ? UIMgr.Instance.GotoPanel<MOTDPanel>() : null;
    }

    /// <summary>Whoever has just begun is left in peace first.</summary>
    private static void BeginToTellAtHome()
    {
        if (ServiceManager.ResolveIfExists<HudPopupQueueService>() is not { } queue) return;
        queue.ResetCooldown();
        queue.Initialize();
    }

    private static async Task RequestTracking(AppleTrackingTransparencyService tracking, Action next)
    {
        await tracking.RequestAuthorization();
        next();
    }

    private static void OpenPacksOpener(Action next) =>
        PurchaseResultsPanel.OpenAsync([.. Character.Get.openPacks.Select(pack => pack.MakeRewardWrapper())], next).Forget();

    private static IPanelFuture? StimpackNotificationOpener()
    {
        NotificationPopupPanel.Build().Title(LanguageManager.Get("StimPackExpiredNotification")).Show();
        return null;
    }

    private void OnLegalAccepted()
    {
        (Account.Instance.legalUpdate, Account.Instance.legalPopupVariant) = (false, Account.LegalPopupVariant.NONE);
        OnAgeProvided();
    }

    /// <summary>The last of the questions lets the player in.</summary>
    private void OnAgeProvided()
    {
        if (!Account.Instance.PreGamePopupsRequired) PreGamePopupsClosed();
    }

    private IPanelFuture? ShowAdsConsentPopupIfRelevant()
    {
        if (Account.Instance.u13)
        {
            OnConsentProvided();
            return null;
        }
        return ConfirmationPopupPanel.Build()
            .TTitle("AdConsentTitle").TMessage("AdConsentBody")
            .ConfirmText(LanguageManager.Get("Accept")).CancelText(LanguageManager.Get("Decline"))
            .IsAdConsentPopup()
            .OnConfirm(() => Answer(true)).OnCancel(() => Answer(false))
            .Show();

        void Answer(bool consents)
        {
            Account.Instance.consent = consents;
            OnConsentProvided();
        }
    }

    private void OnConsentProvided()
    {
        LoginMessages.PlayerAcknowledgedAdsConsent().OnError(ErrorPanel.DoStandardErrorUnlockUI).Send();
        PreGamePopupsClosed();
    }

    private void PreGamePopupsClosed()
    {
        var player = Account.Instance;
        VideoAds.AdProvider.Initialize($"{player.kelmid}", player.environment, player.consent);
        ServiceManager.ResolveIfExists<Game.Offerwall.IOfferwallService>()?.Initialize();
        _tutorialCanContinue?.Invoke();
        SceneFader.FadeIn(UncoverTime, Color.Black);
    }
}
