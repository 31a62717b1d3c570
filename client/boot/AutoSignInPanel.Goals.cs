/*
 * Leads the start of the game through a list of goals, from the stored sign-in to a platform that
 * has answered. StartGoals registers the goals and their handlers, and each task is a coroutine
 * that ends by calling Success or Retry on its task. A retry arrives in OnGoalMissed, which picks
 * the error to show or begins again; reaching the end requests the server's configuration. The
 * tasks share the asset configuration, the promise of the platform and its last error through
 * fields.
 */
using System.Collections;
using Core.Loading.Tasks;
using Core.Platform.SDK;
using Core.Platform.SDK.Analytics;
using Core.Reporting;
using Core.Service;
using Core.Utility;
using Kelm.Scripts.Utility;
using AccessToken = CorvaneEngine.AccessToken;
using Task = Core.Utility.Task;

/// <remarks>The goals to be reached before the player can sign in to the game server.</remarks>
public sealed partial class AutoSignInPanel
{
    /// <summary>
    /// Two failures are allowed, so the third is the one that counts as too many.
    /// </summary>
    private const int MAX_WAIT_PLAT_FAILS_ALLOWED = 2;
    private const string LOAD_WAIT_PLAT = "Load_WaitForPlatform";
    private const double CloudPatience = 0.1;

    private AssetConfig? _assetConfig;
    private int _waitForPlatFailureCount;
    /// <summary>
    /// Set by TaskInitPlatform and read by TaskWaitForPlatform, so the goal that starts the
    /// platform must come before the one that waits for it.
    /// </summary>
    private Promise<Unit> _platformInitResult = null!;
    private ErrorCode? _platformError;

    private static string AssetVersionAddress => Config.GetString("asset_version_url") + AssetBundleManager.GetPlatformFolderForAssetBundles();

    private void StartGoals()
    {
        var goals = ServiceManager.Resolve<GoalManager>();
        // The manager comes from the service container and the goals are added anew below, so
        // those of an earlier attempt have to go first.
        goals.Clear();
        goals.OnGoalStart.Add(goal => LoadingBarPanel.StartTask(goal.Name, goal.Name, showProgress: true, enforceLocalization: true));
        goals.OnProgress.Add(progress =>
        {
            // Some goals are reached in the moment in which they start.
            if (goals.CurrentGoal is { } goal) LoadingBarPanel.SetTaskProgress(goal.Name, progress);
        });
        goals.OnGoalComplete.Add(goal => LoadingBarPanel.EndTask(goal.Name));
        goals.OnGoalRetry.Add(OnGoalMissed);
        goals.OnFinished.Add(isReached =>
        {
            if (isReached) RequestServerConfig();
            else FailAtServer(0);
        });

        goals.AddGoalWithTasks("loadCommunication", [TaskWaitForCloud]);
        goals.AddGoalWithTasks("Load_InitPlatform", [TaskInitPlatform]);
        // These web requests stand between starting the platform and waiting for it, so both can
        // go on at the same time.
        goals.AddGoalWithTasks("Load_LoadAssetBundleAndMinimumClientVersion",
            [TaskLoadAssetBundleVersion, TaskLoadAssetUrlOverride, new CheckMinimumVersion(OnVersionBelowMinimum).PerformTask]);
        goals.AddGoalWithTasks(LOAD_WAIT_PLAT, [TaskWaitForPlatform]);
        goals.Run();
    }

    private IEnumerator TaskWaitForCloud(Task task)
    {
        task.LogAudit("Wait For Cloud: Started");
        while (!SkyvaultDelegate.IsCloudInitialized) yield return Wait.RealSeconds(CloudPatience);
        // A store that cannot be read or a missing token may still be mended by FindCaptain, so
        // the state is tested again afterwards and not remembered from here.
        if (!Secrets.Store.IsReadable || AccessToken.IsMissing) FindCaptain();
        // Without the sign-in that is kept there, a new captain would take the place of the player's own.
        if (Secrets.Store.IsReadable && !AccessToken.IsLost) task.Success();
        else task.Retry("The sign-in cannot be read");
        task.LogAudit("Wait For Cloud: Complete");
    }

    /// <summary>
    /// Succeeds without waiting for the promise; its result is judged later in TaskWaitForPlatform.
    /// The callback saves the new token once the platform has answered.
    /// </summary>
    private IEnumerator TaskInitPlatform(Task task)
    {
        task.LogAudit("Platform Init: Started");
        _platformInitResult = ServiceManager.Resolve<PlatformService>().Initialize($"{LanguageManager.instance.CurrentLanguage}");
        _platformInitResult.Then(AccessToken.SaveInstanceFromPlatformService);
        task.Success();
        task.LogAudit("Platform Init: Complete");
        yield break;
    }

    /// <summary>
    /// Reads the bundle version that belongs to this client from a text file whose name ends in the
    /// client version. A failed request or an unlikely text leads to a retry, and the configuration
    /// keeps what it had.
    /// </summary>
    private IEnumerator TaskLoadAssetBundleVersion(Task task)
    {
        var config = _assetConfig ??= new();
        var request = Http.Get($"{AssetVersionAddress}_{BuildVersion.ClientVersion}.txt");
        yield return request.Send();
        var version = request.Text.Trim();
        if (request.Error.Length > 0 || !IsVersion(version))
        {
            task.Retry("Failed to load version from: " + request.Address);
            yield break;
        }
        config.assetBundleVersion = version;
        FirebaseUtility.CrashlyticsSetCustomKey("AssetBundleVersion", config.assetBundleVersion);
        task.LogAudit("Got asset bundle version " + config.assetBundleVersion);
        task.Success();
    }

    /// <summary>
    /// The override is optional: a failed request or a text that is no web address leaves
    /// assetServer null, and the task succeeds all the same.
    /// </summary>
    private IEnumerator TaskLoadAssetUrlOverride(Task task)
    {
        var config = _assetConfig ??= new();
        var request = Http.Get(AssetVersionAddress + "_asset_server_url.txt");
        yield return request.Send();
        config.assetServer = request.Error.Length == 0 && IsWebAddress(request.Text.Trim()) ? request.Text.Trim() : null;
        task.LogAudit("Got asset url override " + config.assetServer);
        task.Success();
    }

    // A network that wants a login first answers everything with its own page.
    private static bool IsVersion(string text) => text.Length > 0 && text.All(c => char.IsAsciiLetterOrDigit(c) || c is '.' or '-' or '_');

    private static bool IsWebAddress(string text) => Uri.TryCreate(text, UriKind.Absolute, out var uri) && uri.Scheme is ("http" or "https");

    private void OnVersionBelowMinimum(string minimum)
    {
        Fail(LanguageManager.Get("ErrorBelowMinimum"), LanguageManager.Get("ErrorBelowMinimumText", minimum, BuildVersion.ClientVersion), Update, null);

        // Handed to Fail as a callback. After the store page it begins again, so the version is
        // checked once more.
        void Update()
        {
            ErrorPanel.OpenStorePageForUpdate();
            Begin();
        }
    }

    private IEnumerator TaskWaitForPlatform(Task task)
    {
        task.LogAudit("Platform Wait: Started");
        var result = _platformInitResult;
        while (!result.IsCompleted) yield return null;
        // Stored even when null, so that a successful wait wipes out the error of an earlier one.
        _platformError = result.ErrorCode;
        if (_platformError is null)
        {
            ShowPlayerId(ServiceManager.Resolve<PlatformService>().User.id);
            task.Success();
            yield break;
        }
        Report(_platformError);
        task.Retry(_platformError.Error);
    }

    /// <summary>Players with an account can sign in again later. A guest whom the platform does not know any more has nothing to lose.</summary>
    private bool CanBeginAnew => Preferences.GetInt("user_has_credentials") == 1 || _platformError is { Error: "InvalidRefreshTokenError" };

    /// <summary>
    /// Chooses the answer to a missed goal, and the first case that fits wins. Trouble with the
    /// stored sign-in comes before errors of the platform, and only what is left over reaches the
    /// count of failures.
    /// </summary>
    private void OnGoalMissed(Goal goal)
    {
        if (!Secrets.Store.IsReadable)
        {
            Fail(LanguageManager.Get("SignInUnreadable"), LanguageManager.Get("SignInUnreadableText"), canBeginAnew: true);
            return;
        }
        if (AccessToken.IsLost)
        {
            Fail(LanguageManager.Get("SignInUnreadable"), LanguageManager.Get("SignInGoneText", Files.DataFolder), canBeginAnew: true);
            return;
        }
        if (_platformError is { Error: "NewerSaveError" or "DamagedSaveError" or "MissingSaveError" } error)
        {
            // A newer save offers no new beginning, since it is whole and only this client is too
            // old for it. A damaged or missing one does.
            var isNewer = error.Error == "NewerSaveError";
            var text = isNewer ? "SaveNewerText" : error.Error == "DamagedSaveError" ? "SaveDamagedText" : "SaveGoneText";
            Fail(LanguageManager.Get(isNewer ? "ErrorBelowMinimum" : "SignInUnreadable"), LanguageManager.Get(text, error.Message), canBeginAnew: !isNewer);
            return;
        }
        // Its folder has come from elsewhere, without the sign-in that belongs to it.
        if (_platformError is { Error: "InvalidRefreshTokenError" } && !_isFoundCaptain && FindCaptain())
        {
            // FindCaptain stands last in the condition, so it runs for this error alone and only
            // while no captain was found before. Otherwise the error goes on to the count below.
            EndAttempt();
            Begin();
            return;
        }
        // The name is compared first, so misses of other goals do not raise the count.
        var isTooOften = goal.Name == LOAD_WAIT_PLAT && ++_waitForPlatFailureCount > MAX_WAIT_PLAT_FAILS_ALLOWED;
        if (isTooOften)
        {
            ServiceManager.Resolve<PlatformService>().Analytics.TrackEvent(new CoreEvent(nameof(AutoSignInPanel), "max_failures",
                new Dictionary<string, object?> { ["location"] = nameof(TaskWaitForPlatform), ["unique_session_id"] = $"{uniqueSessionId}" }));
        }
        // The third failed wait offers a new beginning if CanBeginAnew agrees; otherwise it ends
        // like the first two, with the platform's code, or 0 when there is none.
        if (isTooOften && CanBeginAnew) Fail(LanguageManager.Get("MaxFailures"), LanguageManager.Get("MaxFailuresMessage"), canBeginAnew: true);
        else FailAtServer(_platformError?.Code ?? 0);
    }

    /// <summary>Reports an error with the time at which the tokens run out, but never with the tokens.</summary>
    private void Report(ErrorCode error)
    {
        // A host that cannot be resolved mostly means no network, so it is neither logged nor
        // reported.
        if (error.Error == "Cannot resolve destination host") return;
        Log.Warning($"Error initializing the platform {error.Error} : {error.Message}");
        Reporter.Current.Error(new InvalidOperationException("PlatformService Error") { Source = "AutoSignInPanel.TaskWaitForPlatform" });
        var platform = ServiceManager.Resolve<PlatformService>();
        // The old expiry is that of the saved token and the new one that of the platform's token;
        // either may be null.
        platform.Analytics.TrackEvent(new CoreEvent(nameof(AutoSignInPanel), "Error", new Dictionary<string, object?>
        {
            ["location"] = nameof(TaskWaitForPlatform),
            ["error"] = error.Error,
            ["message"] = error.Message,
            ["old_expiration"] = AccessToken.TokenInstance?.ExpiresAt.ToString("O"),
            ["new_expiration"] = platform.AccessToken?.ExpiresAt.ToString("O"),
            ["platform"] = Machine.Platform,
            ["version"] = BuildVersion.ClientVersion,
            ["revision"] = BuildVersion.Revision,
            ["build_number"] = BuildVersion.BuildNumber,
            ["asset_bundle_version"] = _assetConfig?.assetBundleVersion,
        }), sendImmediately: true);
    }
}
