using System.Diagnostics;
using System.Globalization;
using System.Text;
using Assets.Kelm.Scripts.UI.Messages;
using Core.Service;
using CorvaneEngine;
using Game.FleetBossBattles;
using Game.Offers;
using Game.PinnedCrew;
using Game.Shop.FeaturedCrew;
using Voyages;
using PlatformService = Core.Platform.SDK.PlatformService;

namespace GameNotificationChat;

/// <summary>
/// What the game does when the server tells that something has changed. Most news only say what to ask for again; the
/// replies then change the records, and the screens follow those.
/// </summary>
public static class Notification
{
    private static readonly Dictionary<string, Action<NotificationMsg>> _reactions = new()
    {
        ["PLAYER.CHANGED"] = _ => NetMsg.AskForNews(),
        ["MAILBOX.UPDATE"] = _ =>
        {
            MailboxMessages.RefreshCounts();
            if (!Account.Instance.InFleet) MailboxMessages.FleetInviteCount().Send();
        },
        ["GAME_REWARD.ISSUED"] = _ => CommerceMessages.RefreshPlayerWalletAndInventory(),
        ["GAME_ITEM.ISSUED"] = _ => CommerceMessages.RefreshPlayerWalletAndInventory(),
        ["FLEET.UPDATE"] = _ => AskLatest("fleet/refresh", _ => OnFleetChanged()),
        ["FLEET.CHANGED"] = _ =>
        {
            if (UIMgr.Instance.FindPanel<FleetHubPanel>() is { isEntered: true } hub) hub.ResetFleetData();
        },
        ["ENTITLEMENT.UPDATE"] = _ => EntitlementMessages.RefreshEntitlements(),
        ["KELMENGINE.LOCATIONUPDATE"] = _ => LocationMessage.GetLocationPlayers(LocationMessage.PlayersShown),
        ["KELMENGINE.FRIENDUPDATE"] = _ =>
        {
            FriendMessages.GetFriendsAndBlocked().Send();
            LocationMessage.GetLocationPlayers(LocationMessage.PlayersShown);
        },
        ["KELMENGINE.SYSTEM.MSG"] = push => Tell(LanguageManager.Get("SystemMessage"), push.messageFull ?? "", null),
        ["KELMENGINE.CAMPAIGN.MSG"] = push => Tell(FindSubject(push.messageParams), push.messageFull ?? "", null),
        ["KELMENGINE.LEAGUE.RELSOON"] = _ =>
        {
            if (FindNotice("relegation_soon") is { } text) NotificationPopupPanel.ShowToast(text);
        },
        ["QVM.PVPLOST"] = push =>
        {
            if (FindNotice("pvp_lost_2") is not { } text) return;
            if (push.messageParams is { Count: > 1 } parameters) NotificationPopupPanel.ShowToast(Text.Fill(text, parameters[1]));
            else Log.Warning("PvP Lost notification is missing parameters");
        },
        ["KELMENGINE.RESTARTNOW"] = _ =>
            Tell(LanguageManager.Get("SystemMessage"), LanguageManager.Get("RestartRequired"), () => GameInit.ForceRestart(ignoreLoadingState: false)),
        ["KELMENGINE.RESTARTONRESUME"] = _ => GameInit.RestartOnResume(),
        ["KELMENGINE.SESSION"] = push => EndForOtherSession(push.messageFull),
        ["EVENT.REFRESH"] = push => EventMessages.Refresh(Number(push, 0)).Send(),
        ["EVENT.VOYAGE.CALCULATING"] = push => Game.GameEventService.OnPhaseCalculationStarted(Number(push, 0)),
        ["EVENT.VOYAGE.COMPLETED"] = push =>
        {
            if (push.messageParams is { Count: > 1 }) VoyageService.Instance.InvalidateVoyage(VoyageService.Instance.FindEventVoyage(Number(push, 0), Number(push, 1)));
            EventMessages.Refresh(Number(push, 0)).Send();
        },
        // The shop has it by then.
        ["ADAPTIVE.OFFER"] = _ => AdaptiveOfferMessages.GetOffer().OnSuccess(static _ => StoreService.RefreshAdaptiveOffer()).Send(),
        ["QVM.FORCE_LOGOUT"] = push =>
        {
            if (StartedBefore(push)) ShowForceLogoutMessage("Error", "ForceLogout");
        },
        ["QVM.FORCE_CREW_LIMIT_UPDATE"] = push =>
        {
            if (StartedBefore(push)) CrewMessages.UpdateCrewLimitData().Send();
        },
        ["QVM.CREW_ACTIVE_IDLE"] = push =>
        {
            foreach (var text in push.messageParams ?? [])
                if (int.TryParse(text, CultureInfo.InvariantCulture, out var id)) Character.Get.FindCrew(id)?.activeLocation.status = CrewActiveStatus.Idle;
        },
        ["BUFF.CHANGED"] = _ => BuffMessages.UpdateBuffs().Send(),
        ["commerce.refresh"] = _ =>
        {
            ServiceManager.ResolveIfExists<PlatformService>()?.Commerce.Refresh("");
            ServiceManager.ResolveIfExists<BundleInsightsProvider>()?.InvalidateCache();
        },
        ["SEASON.UPDATE"] = push => Ask("season/refresh", "id", NumberOrZero(push)),
        ["MARKET.TRANSACTION"] = _ => Character.Get.RefreshTotalClaimables(),
        ["OBJECTIVE_EVENT.UPDATE"] = push => Ask("objective_event/refresh", "id", NumberOrZero(push)),
        ["FLEET_BOSS_BATTLE.STARTED"] = push => AskForBoss(Number(push, 0)),
        ["FLEET_BOSS_BATTLE.ATTACK_PERFORMED"] = push =>
        {
            FleetBossBattlesRoot.Get().Leaderboards.RegisterAttack(push);
            AskForBoss(Number(push, 0));
        },
        ["FLEET_BOSS_BATTLE.COMPLETED"] = _ => FleetBossBattlesMessages.Refresh().Send(),
        ["FLEET_BOSS_BATTLE.COMBO_NODE_UNLOCKED"] = push => OnBossChain(push, hasClosed: false),
        ["FLEET_BOSS_BATTLE.COMBO_ACTIVATED"] = push => OnBossChain(push, hasClosed: true),
        ["SEASON_SHOP.REFRESH"] = _ => Ask("seasonal_event_shop/refresh"),
        ["PINNEDCREW.UPDATE"] = _ => PinnedCrewMessages.Refresh().Send(),
        ["RELIKIT.EXPIRED"] = push => ItemMessages.RefreshRelikit(Number(push, 0), Number(push, 1)).Send(),
        ["CONTINUUM_MISSION.REFRESH"] = _ => AskForContinuum("mission/continuum_mission_info"),
        ["CONTINUUM_MISSION.COMPLETED"] = _ =>
        {
            if (!Account.Instance.environment.continuumMissionEnabled) return;
            EndContinuumMission();
            Ask("mission/continuum_mission_info");
        },
        ["CONTINUUM_CONTAINERS.REFRESH"] = _ => AskForContinuum("continuum/containers"),
        ["MARKETING.MESSAGE"] = push => MarketingNews.ShowMessage(push.messageFull),
        ["MARKETING.PUSH"] = push => MarketingNews.ShowPush(push.messageFull),
        ["TEST.NOTIFICATION"] = push => MeasureText(push.messageFull),
    };

    public static void ProcessReceived(CorvaneEngine.Notification owner, NotificationMsg push)
    {
        if (push.context is null || !_reactions.TryGetValue(push.context, out var react)) return;
        try { react(push); }
        // The news hold no valid number where one is needed, so there is nothing to do.
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentOutOfRangeException) { Log.Warning($"{push.context} was dropped: {e.Message}"); }
    }

    public static void ProcessError(CorvaneEngine.Notification owner, string error) => Log.Error("GameChat - Notification Error: " + error);

    /// <summary>Shows an error after which the game can only be closed.</summary>
    public static void ShowForceLogoutMessage(string headerKey, string bodyKey) =>
        ErrorPanel.DoBlockingError(LanguageManager.Get(headerKey), LanguageManager.Get(bodyKey), Loop.Quit, Loop.Quit);

    private static void Ask(string path) => NetMsg.Get(path).Send();

    private static void Ask(string path, string key, int value) => NetMsg.Get(path).Param(key, value).Send();

    /// <summary>Asks for something that changes often: a reply that a newer one has overtaken must not bring back the old state.</summary>
    private static void AskLatest(string path, NetMsg.CallbackDelegate? success = null) =>
        NetMsg.SendAndGetLast(path, isPost: false, success, reply => Log.Error($"{path} was not refreshed: {reply.rawRequest?.Error}"));

    private static void AskForContinuum(string path)
    {
        if (Account.Instance.environment.continuumMissionEnabled) Ask(path);
    }

    private static void AskForBoss(int descriptionId) => FleetBossBattlesMessages.Refresh(descriptionId).Send();

    private static void OnBossChain(NotificationMsg push, bool hasClosed)
    {
        if (FleetBossBattlesRoot.Get().GetActiveBattle(Number(push, 0)) is not { } battle) return;
        var rankings = FleetBossBattlesRoot.Get().Leaderboards;
        if (hasClosed) rankings.RegisterComboActivation(push);
        rankings.LeaderboardUpdate();
        AskForBoss(battle.DescriptionId);
    }

    private static void Tell(string title, string message, Action? whenRead) => UIMgr.Instance.WhenAnswered(() => ConfirmationPopupPanel.Build()
        .Title(title).Message(message).UseBigConfirm(true).ConfirmText(LanguageManager.Get("ContinueBtn")).OnConfirm(whenRead).Show());

    /// <summary>The wording of a notice; null when the server has switched it off.</summary>
    private static string? FindNotice(string symbol) =>
        ConfigFromServer.Instance.platform.notificationDefs.GetValueOrDefault(symbol) is { enabled: true } notice ? notice.message : null;

    /// <summary>Finds the title of a campaign, which stands behind the word "subject".</summary>
    private static string FindSubject(List<string>? parameters) =>
        parameters?.LastIndexOf("subject") is { } at and >= 0 && at + 1 < parameters.Count ? parameters[at + 1] : "";

    private static int Number(NotificationMsg push, int place) =>
        int.Parse(push.messageParams?.ElementAtOrDefault(place) ?? "", NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);

    private static int NumberOrZero(NotificationMsg push) =>
        int.TryParse(push.messageParams?.FirstOrDefault(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>Whether the program has been running since before the moment that the news name.</summary>
    private static bool StartedBefore(NotificationMsg push)
    {
        var moment = long.Parse(push.messageParams?.FirstOrDefault() ?? "", NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
        using var process = Process.GetCurrentProcess();
        return process.StartTime.ToUniversalTime() < DateTime.UnixEpoch.AddSeconds(moment);
    }

    /// <summary>The chats of a fleet go with it.</summary>
    private static void OnFleetChanged()
    {
        Character.Get.ClearStarbase();
        UIMgr.Instance.ClosePanel<ChatPanel>();
    }

    private static void EndForOtherSession(string? session)
    {
        if (Config.GetString("env") != "production" && Preferences.Has("allow_concurrent_sessions")) return;
        var client = CorvaneEngine.Notification.instance;
        if (client.ValidSessionUUID(session)) return;
        void Restart()
        {
            client.UnsubscribeAll();
            GameInit.ForceRestart(ignoreLoadingState: true);
        }
        ErrorPanel.DoBlockingError(LanguageManager.Get("LoggedOut"), LanguageManager.Get("ErrorMultiDevice"), Restart, Restart);
    }

    /// <summary>Tells how fast this machine works with long texts.</summary>
    private static void MeasureText(string? message)
    {
        const int Rounds = 10000;
        Log.Info($"Begin TEST processing {Clock.Now}");
        var start = Stopwatch.GetTimestamp();
        var text = new StringBuilder(message);
        for (var i = 0; i < Rounds; i++) text.Insert(0, '.');
        for (var i = 0; i < Rounds; i++) text.Insert(0, 1);
        Log.Info($"End TEST processing, elapsed = {Stopwatch.GetElapsedTime(start)}");
    }

    private static void EndContinuumMission()
    {
        var character = Character.Get;
        var panels = UIMgr.Instance;
        if (character.activeConflict is { IsContinuum: true } || panels.IsPanelOpen<ContinuumMissionPanel>() || panels.IsPanelOpen<ContinuumContainersPanel>()
            || panels.AllPanels.Any(panel => panel is UIPanelStyle { isEntered: true, Style: UIPanelStyle.PanelStyle.Continuum }))
        {
            ErrorPanel.DoStandardError(LanguageManager.Get("ContinuumMissionNewStartedTitle"), LanguageManager.Get("ContinuumMissionNewStartedDesc"),
                panels.ReturnToHUD);
        }
        if (character.activeConflict is { IsContinuum: true }) character.activeConflict = null;
        character.ContinuumMissionProgress = null;
    }
}
