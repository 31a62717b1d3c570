using Core.OS;
using CorvaneEngine;
using Fenwold.Test;
using Game.ObjectiveEvent;
using Pley.Connect;
using Skyvault;
using Utility;

/// <summary>
/// Starts the game and stays for as long as the program runs, also while everything else begins anew. Signing in is up to
/// <see cref="AutoSignInPanel"/>.
/// </summary>
public sealed partial class GameInit : SceneSingleton<GameInit, DontCreateOnRequest>
{
    // By then something is amiss, and the player waits for a server rather than for this machine.
    private const double LongestHurry = 5, PictureShare = 0.25;

    private Text? environmentText;
    private CanvasGroup? environmentCanvas;
    private ErrorDotTrigger? errorDotTrigger;

    private DateTime timeAppWasPaused;
    private bool pauseReceived;
    private bool bRestartOnResume;

    /// <summary>Whether the game was started as such, and no scene is shown on its own.</summary>
    public static bool isFullGame { get; private set; }

    /// <summary>When the player last came back to the game.</summary>
    public static DateTime? timeAppWasResumed { get; set; }

    /// <summary>Whether links of the web portal may ask for something now. While the game starts they wait.</summary>
    public static bool isWebLinkingEnabled { get; set; }

    /// <summary>Reads the settings of the server that the launch link names, else the default ones.</summary>
    public static void InitializeConfig()
    {
        var file = "config-defaults";
        var target = DeepLink.GetParameter("server");
        if (target == "live") target = "production";
        // The link comes from outside: it may choose among the files that ship with the program, and name no other.
        if (target.Length > 0 && Resources.Exists($"{file}-{target}"))
        {
            AccessToken.SetServerTarget(target);
            file += "-" + target;
        }
        else if (target.Length > 0) Log.Warning("The launch link names a server that this build does not know");
        Config.Init(file);
        Core.Config.ConfigDatabase.Init(file);
        if (DeepLink.GetParameter("profile").Length > 0) LoadProfile.isOn = true;
    }

    /// <summary>Has the game begin anew when the player comes back to it, however soon that is.</summary>
    public static void RestartOnResume() => instance.bRestartOnResume = true;

    /// <summary>Says in a corner which server this is.</summary>
    public void DisplayEnvironentInfo(string text)
    {
        environmentText?.Value = text;
        environmentCanvas?.Alpha = 1;
    }

    public void DisableEnvironmentInfo() => environmentCanvas?.Alpha = 0;

    /// <summary>Called when the game goes to the background, and when it comes back.</summary>
    public void HandlePauseChange(bool paused)
    {
        if (paused)
        {
            (pauseReceived, timeAppWasPaused) = (true, Clock.UtcNow);
            return;
        }
        if (!pauseReceived) return;
        pauseReceived = false;
        timeAppWasResumed = Clock.UtcNow;
        if (bRestartOnResume)
        {
            bRestartOnResume = false;
            ForceRestart(ignoreLoadingState: false);
            return;
        }
        var longestAbsence = Account.Instance.environment.background_idle_period;
        if (longestAbsence == 0 || (Clock.UtcNow - timeAppWasPaused).TotalSeconds <= longestAbsence) OnResume();
        else
        {
            AppsFlyerDelegate.TrackReengage();
            ForceRestart(ignoreLoadingState: false);
        }
    }

    /// <summary>Runs one of the developer console's scripts.</summary>
    public static void LoadServerScript(string scriptName) => ConsoleController.Execute("SCRIPT", [scriptName]);

    internal static void Reset() => (isFullGame, isWebLinkingEnabled, timeAppWasResumed) = (false, false, null);

    protected override void OnCreated()
    {
        base.OnCreated();
        environmentCanvas?.Alpha = 0;
        if (SpaceViewer.IsWanted)
        {
            SpaceViewer.LoadSpaceDirectly(this);
            return;
        }
        AndroidBackButton.EnsureExists();
        TutorialRunner.EnsureExists();
    }

    protected override void OnStarted()
    {
        InitializeConfig();
        AppsFlyerDelegate.Initialize();
        errorDotTrigger?.Intialize();
        isFullGame = true;
        Window.Hurry(LongestHurry, PictureShare);
        NetMsg.InitObjectTypesIfRequired();
        FollowPlayer();
        var cloud = Cloud.Provider;
        cloud.OnCloudLoadComplete.Add(_ => SkyvaultDelegate.onCloudLoadComplete());
        cloud.Initialize(loadsCloud: true);
        SetVolume(Config.GetFloat("volume"));
    }

    /// <param name="volume">From 0 to 1.</param>
    public static void SetVolume(float volume) => Mixer.Main.SetLevel("MasterVolume", ToDecibels(volume));

    protected override void OnPause(bool paused) => HandlePauseChange(paused);

    internal static void FollowPlayer()
    {
        Account.Instance.OnLoaded.Add(Swrve.Initialize);
        var captain = Character.Get;
        captain.LevelChanged.Add(() => FirebaseDelegate.TrackLevelAchieved(captain.level));
        captain.LevelChanged.Add(() => AppsFlyerDelegate.TrackLevelAchieved(captain.level, captain.previousKnownLevel));
    }

    private static float ToDecibels(float volume) => volume <= 0 ? Mixer.Silence : 20 * MathF.Log10(volume);

    private static void OnResume()
    {
        DeepLink.RefreshUrl();
        if (isWebLinkingEnabled && PleyConnectService.ConsumeWebLinkingToken() is { } portalToken) WebLinkingConfirmationPanel.Build(portalToken).Show();
        if (!AccessToken.IsTokenLoaded() || !ConfigFromServer.Loaded || !Account.Loaded) return;
        // The orders on the open list may be gone.
        EventMessages.RefreshAll().OnSuccess(static _ => UIMgr.Instance.ClosePanel<GatherQuestPanel>()).Send();
        ObjectiveEventMessages.Refresh().Send();
    }
}
