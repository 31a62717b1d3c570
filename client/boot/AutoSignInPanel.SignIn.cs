using System.Collections;
using Core.Service;
using CorvaneEngine;
using Game.Hud;
using Game.Offers;
using Game.PinnedCrew;
using Kelm.Scripts.Utility;
using KelmSpace;

/// <remarks>The way from the game server's settings to the loaded game.</remarks>
public sealed partial class AutoSignInPanel
{
    private const string ReminderKey = "QVM.ENGAGEMENT";

    private bool _loginComplete;

    /// <summary>The settings of the content to load: those found beside it, and those of the server.</summary>
    public AssetConfig GetLatestAssetConfig()
    {
        var ofServer = ConfigFromServer.Instance.assetConfig;
        if (_assetConfig is null) return ofServer;
        _assetConfig.assetForceCacheCleanId = ofServer.assetForceCacheCleanId;
        return _assetConfig;
    }

    public void RequestServerConfig()
    {
        LoadingBarPanel.StartTask("serverConfig", "loadHalvorn", showProgress: false, enforceLocalization: true);
        // The player is asked for at once, while the settings are still being read.
        Ask(LoginMessages.Config().OnEarlySuccess(SignIn), "server_config", () => ConfigFromServer.Instance._loaded, OnServerConfigSuccess);
    }

    public void SignIn()
    {
        LoadingBarPanel.StartTask("signIn", "loadSigilpin", showProgress: false, enforceLocalization: true);
        // No waiting sign appears: the loading bar tells what is awaited.
        UIMgr.Instance.LockUIQuiet();
        AdvertisingIdentifierService.instance.GetIdentifier(_ => Ask(LoginMessages.Player().OnEarlySuccess(RequestPlatformConfig), PlayerRequest,
            () => Account.Instance is { id: not 0, character.id: not 0 }, OnSigninSuccess));
    }

    /// <summary>Signs in with the token of a page that hosts the game.</summary>
    public void OnWebTokenReceived(string accessToken)
    {
        Log.Info("A web token was received");
        // The page renews the token, so there is nothing to renew it with; but a token without a partner counts as lost.
        var token = new AccessToken(accessToken, new string('w', 41), (long)TimeSpan.FromDays(14).TotalMilliseconds);
        AccessToken.SaveInstance(token);
        AccessToken.SaveForPlatformService(token);
    }

    private static void LogPanic(NetMsg.Response reply, string context) => Log.Error(
        $"Context {context} is returning error code {(reply.StatusCode == 0 ? 503 : reply.StatusCode)} and error {reply.rawRequest?.Error}");

    /// <summary>Goes on once the reply is in place. One that brings nothing is a failure like any other.</summary>
    private void Ask(NetMsg.Builder request, string context, Func<bool> hasCome, Action next) => request
        .OnSuccess(reply =>
        {
            if (hasCome()) next();
            else FailAtGameServer(reply, context);
        })
        .OnError(reply => FailAtGameServer(reply, context))
        .Send();

    private void OnServerConfigSuccess()
    {
        LoadingBarPanel.EndTask("serverConfig");
        // It chooses the kind of content.
        PerformanceManager.EnsureExists();
        // An earlier attempt may have brought the list of bundles.
        if (!AssetBundleManager.CanLoad) AssetBundleManager.instance.Init(GetLatestAssetConfig());
    }

    private void RequestPlatformConfig() =>
        Ask(NetMsg.Get("config/platform"), "platform_config", () => ConfigFromServer.Instance.platform.realm is not null, OnPlatformConfigSuccess);

    private void OnSigninSuccess()
    {
        var account = Account.Instance;
        FirebaseUtility.CrashlyticsSetCustomKey("TotalSigninsAfterInstall", $"{Count("TotalSigninsAfterInstall")}");
        LoadingBarPanel.StartTask("initPlatform", "loadHalvorn", showProgress: false, enforceLocalization: true);
        _loginComplete = true;
        StartAudio();
        ShowPlayerId(account.kelmid);
        if (_isNewCaptain)
            ErrorPanel.DoStandardError(LanguageManager.Get("AccountResetPostSignInFailures"), LanguageManager.Get("AccountResetPostSignInFailuresMessage"));
        else if (_isFoundCaptain) ErrorPanel.DoStandardError(LanguageManager.Get("CaptainFound"), LanguageManager.Get("CaptainFoundText"));
        _isNewCaptain = _isFoundCaptain = false;

        FirebaseUtility.CrashlyticsSetUserId($"{account.kelmid}");
        FirebaseUtility.CrashlyticsSetCustomKey("player_id", $"{account.id}");
        FirebaseUtility.CrashlyticsSetCustomKey("display_name", account.character.display_name ?? "");
        FirebaseDelegate.SetUserId($"{account.kelmid}");
        AppsFlyerDelegate.TrackSignIn(account.kelmid, account.id);
        FirebaseDelegate.AnalyticsEnabled = account.environment.firebaseAnalyticsEnabled;
        ServiceManager.ProvideWithDefaultContainer(new HudPopupQueueService(delayInitialization: true));
        ServiceManager.ProvideWithDefaultContainer(new Game.GameEventService());
        ServiceManager.ProvideWithDefaultContainer(new HuddyBadger());
        ServiceManager.ProvideWithDefaultContainer(new StoreService());
        ServiceManager.ProvideWithDefaultContainer(new PinnedCrewService());
        ServiceManager.ProvideWithDefaultContainer(new Game.CrewCrafting.CrewCraftingService());
        ServiceManager.ProvideWithDefaultContainer(new Game.Continuum.ContinuumService());
        ServiceManager.ProvideWithDefaultContainer(new Game.Scanning.ScanningService());
        ServiceManager.ProvideWithDefaultContainer(new Game.ObjectiveEvent.ObjectiveEventService());
        Game.SeasonalEventShop.SeasonalEventShopService.Initialize();
        ServiceManager.ProvideWithDefaultContainer(new AppleTrackingTransparencyService());
        Game.Offerwall.OfferwallService.InstallOfferwallService();
    }

    private void ShowPlayerId(long id)
    {
        KELMIDnumberText.Value = $"KELMID: {id}";
        KELMIDnumberText.Object.SetActive(true);
    }

    private void OnPlatformConfigSuccess()
    {
        UIMgr.Instance.IsUILocked = false;
        ConnectRealtime();
        PlanNotices();
        FriendMessages.GetFriendsAndBlocked().Send();
        LocationMessage.GetLocationPlayers(LocationMessage.PlayersShown);
        GlobalGameTimerUtils.instance.StartDailyRefreshTimer(CharacterMessages.UpdateAllDailyRefreshTimer);
        new TutorialInitializer().Initialize(() => _tutorialsAreFetchedAndInitialized = true);
        LoadingBarPanel.EndTask("initPlatform");
        LoadingBarPanel.EndTask("signIn");
        StartRoutine(LoadGame());
    }

    /// <summary>From now on the servers can speak to the player, and others see that the player is here.</summary>
    private static void ConnectRealtime()
    {
        var client = Notification.instance;
        client.AddNotificationReceivedListener(GameNotificationChat.Notification.ProcessReceived);
        client.AddErrorListener(GameNotificationChat.Notification.ProcessError);
        client.AddLocationChangeListener(GameNotificationChat.Location.ProcessLocationUpdate);
        // This ends the player's session on another device, if there is one.
        client.AddNotificationReadyListener(ready => ready.PublishSessionStart());
        client.AddNotificationReadyListener(_ => TutorialStateMachineManager.Instance.FireEvent("GameStarted"));
        client.NotificationAndChatSubscribe();
        if (ConfigFromServer.Instance.platform.realm is not { pid: { } game } realm) return;
        var (address, player) = (Config.GetString("platform"), Account.Instance);
        client.StartHeartbeat(address, realm.cid, game, player.kelmid);
        if (!string.IsNullOrEmpty(player.environment.current_tutorial))
            client.AddNotificationReadyListener(_ => new RestoreTutorial(address, realm.cid, game, player.kelmid).Send());
    }

    private IEnumerator LoadGame()
    {
        LoadingBarPanel.StartTask("assetBundleManager", "loadAssetManifest", showProgress: false, enforceLocalization: true);
        while (!AssetBundleManager.CanLoad) yield return null;
        LoadingBarPanel.EndTask("assetBundleManager");
        UIAspectLimiterSettings.LoadDefaultSettings().Forget();
        Kelm.Scripts.IAP.AppsFlyerDelegateSettings.LoadDefaultSettings().Forget();
        // Not on this object: it leads to the home screen when this one is gone.
        _navigationLoader = new SceneObject("Navigation").Add<NavigationLoader>();
    }

    /// <summary>Plans all notices. Records and wording have both come now, and what is kept may be another captain's.</summary>
    private static void PlanNotices()
    {
        var notices = Notification.instance;
        var missed = notices.BeginReminders(Account.Instance.kelmid).FindAll(static reminder => reminder.key.StartsWith(ReminderKey, StringComparison.Ordinal));
        // Whoever was away hears the last of the calls to come back, as a welcome.
        if (missed.MaxBy(static reminder => reminder.when) is { } call) notices.ScheduleLocalNotification(ReminderKey, call.title, call.message, TimeSpan.Zero, restrictTime: false);
        UpdateReengagementNotifications();
        Character.Get.UpdateNotifications();
    }

    /// <summary>Schedules the reminders for a player who stays away.</summary>
    private static void UpdateReengagementNotifications()
    {
        var kind = Account.Instance.fleetInfo.IsMember ? "fleet_engagement" : "engagement";
        for (var number = 1; number <= 3; number++) NotificationDef.TryNotify($"{kind}_{number}");
    }
}
