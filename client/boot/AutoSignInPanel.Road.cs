using Core.Service;
using Core.Utility;
using CorvaneEngine;
using PlatformService = Core.Platform.SDK.PlatformService;

/// <remarks>
/// One road leads from the start of the program to the game: the goals, the settings, the player, the content. Whatever fails
/// on it ends the whole attempt with one message, and its answer begins the next attempt with the first step.
/// </remarks>
public sealed partial class AutoSignInPanel
{
    private const string PlayerRequest = "request_player";
    private const double ContentPatience = 20;

    private bool _isContentLate;
    private bool _isNewCaptain;
    private bool _isFoundCaptain;

    private void Begin()
    {
        if (!Secrets.Store.IsReadable || AccessToken.IsLost)
        {
            Secrets.Store.Reload();
            AccessToken.LoadInstanceAndSaveForPlatformService();
        }
        LoadingBarPanel.SetSpinnerEnabled(true);
        StartGoals();
    }

    /// <summary>Goes on with the captain who played last, where the program has a server of its own.</summary>
    private bool FindCaptain() => _isFoundCaptain = OwnServer.TrySignInLast();

    /// <summary>Begins without the sign-in that was kept. What cannot be read stays beside the new one.</summary>
    private void BeginAsNewCaptain()
    {
        _isNewCaptain = Secrets.Store.PutAside();
        if (_isNewCaptain) AccessToken.ClearTokens();
        Begin();
    }

    private void Fail(string title, string text, bool canBeginAnew = false) => Fail(title, text, Begin, canBeginAnew ? ("NewCaptain", BeginAsNewCaptain) : null);

    private void Fail(string title, string text, Action tryAgain, (string Key, Action Run)? other)
    {
        EndAttempt();
        ErrorPanel.DoStartError(title, text, tryAgain, other);
    }

    /// <summary>A server has not answered, which is status 0, or not as it should.</summary>
    private void FailAtServer(long status, (string Key, Action Run)? other = null)
    {
        var (title, text) = ReachabilityVerifier.Obstacle is { } obstacle ? ("ErrorInternetUnavailable", obstacle)
            : status == 0 ? ("Error503", "Error503Text")
            : ("ErrorServer", "ErrorServerText");
        Fail(LanguageManager.Get(title), LanguageManager.Get(text), Begin, other);
    }

    private void FailAtGameServer(NetMsg.Response reply, string context)
    {
        LogPanic(reply, context);
        // A player who is not let in may have another account.
        (string, Action)? other = context == PlayerRequest && reply.StatusCode is >= 400 and < 500 ? ("SwitchAccount", SwitchAccount) : null;
        if (reply.StatusCode == 403 && PlayerBanStatus.GetBanStatusFromResponse(reply) is { } ban)
        {
            ErrorPanel.ExtractErrorFromPlayerBanStatus(ban, out var title, out var text);
            Fail(title, text, Begin, other);
        }
        else FailAtServer(reply.StatusCode, other);
    }

    /// <summary>Whoever is signed in when the player comes back from there begins.</summary>
    private async void SwitchAccount()
    {
        // The attempt that has failed took the platform with it.
        var platform = ServiceManager.Resolve<PlatformService>().Initialize($"{LanguageManager.instance.CurrentLanguage}");
        using (UIMgr.Instance.MakeLockScope(this, true))
            while (!platform.IsCompleted) await Loop.NextFrame();
        if (platform.ErrorCode is { } error)
        {
            FailAtServer(error.Code);
            return;
        }
        await SwitchAccountPanel.AskAtStart();
        EndAttempt();
        Begin();
    }

    /// <summary>Nothing that is still on its way may change the next attempt, nor may half a reply that has been applied.</summary>
    private void EndAttempt()
    {
        ServiceManager.Resolve<GoalManager>().Clear();
        GameInit.ForgetPlayer();
        GameInit.FollowPlayer();
        ServiceManager.OnTeardown();
        InstallServices();
        // The list of bundles may be on its way from a wrong address.
        if (AssetBundleManager.exists && !AssetBundleManager.CanLoad) AssetBundleManager.instance.UnloadAllBundles();
        (_loginComplete, _platformError) = (false, null);
        LoadingBarPanel.EndAllTasks();
        LoadingBarPanel.SetSpinnerEnabled(false);
        UIMgr.Instance.IsUILocked = false;
    }

    /// <summary>Content is tried for again and again. Whoever waits long should know for what.</summary>
    private void TellOfLateContent()
    {
        var isLate = !loadingComplete && AssetBundleManager.exists && AssetBundleManager.instance.Standstill > ContentPatience;
        if (isLate == _isContentLate) return;
        _isContentLate = isLate;
        LoadingBarPanel.SetHeader(isLate ? LanguageManager.Get(ReachabilityVerifier.Obstacle ?? "ContentIsLate") : "");
    }
}
