using Core.Coroutines;
using Core.GameServer.Net;
using Core.Platform.SDK;
using Core.Service;
using Core.Utility;
using Game.Archetype;
using Game.Shop.FeaturedCrew;
using Kelm.Scripts.Utility;
using KelmSpace;

/// <summary>
/// The first screen: it plays the intro, signs the player in and has the game loaded meanwhile, and ends with Play. Each
/// part of that has a file of its own.
/// </summary>
public sealed partial class AutoSignInPanel : UIPanel
{
    private static readonly Guid uniqueSessionId = Guid.NewGuid();

    internal Button playBtn = null!;
    private CanvasGroup sky = null!;
    private Text KELMIDnumberText = null!;
    private NavigationLoader? _navigationLoader;
    private Action? _tutorialCanContinue;
    private bool _tutorialsAreFetchedAndInitialized;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>The game is loaded, and the player can begin.</summary>
    public bool loadingComplete { get; set; }

    /// <summary>Signing in is over, and the game loads.</summary>
    public bool IsGameStarted => _navigationLoader is not null;

    /// <summary>After Play nothing is left to ask.</summary>
    public override void OnEscapePressed()
    {
        if (!_audioComplete) base.OnEscapePressed();
    }

    /// <summary>Called once the player has left this screen and answered what must be.</summary>
    public void TutorialCanContinue(Action action) => _tutorialCanContinue = action;

    protected override void OnStarted()
    {
        FirebaseUtility.CrashlyticsSetCustomKey("TotalLaunchesAfterInstall", $"{Count("TotalLaunchesAfterInstall")}");
        playBtn.Object.GetOrAdd<CanvasGroup>().SetVisible(false);
        KELMIDnumberText.Object.SetActive(false);
        Open();
        InstallServices();
        // The panel has to be there before the first lock that it shows.
        AsyncPanelLoader.instance.LoadSceneForPanel(typeof(LoadingServerPanel));
        Begin();
    }

    protected override void OnFrame()
    {
        SkipIntroOnPress();
        TellOfLateContent();
        if (_navigationLoader is not { doneLoading: true }) return;
        if (_audioStarted && !_audioComplete && !UISoundMgr.IsMusicPlaying()) _audioComplete = true;
        if (!loadingComplete)
        {
            if (_tutorialsAreFetchedAndInitialized) OnLoadingComplete();
        }
        else if (_audioComplete) StartGame(_navigationLoader);
    }

    protected override void OnDisabled()
    {
        if (!SingletonTeardown.sIsApplicationQuitting) _greetingBundle?.Unload();
        base.OnDisabled();
    }

    /// <summary>Adds one to a number that is kept for all starts.</summary>
    private static int Count(string preference)
    {
        var count = Preferences.GetInt(preference) + 1;
        Preferences.Set(preference, count);
        return count;
    }

    private static void InstallServices()
    {
        var host = GameInit.instance.Object;
        ServiceManager.Provide(SceneComponentServiceContainer<CoroutineService>.CreateComponent(host), overrideExisting: true);
        ServiceManager.Provide(SceneComponentServiceContainer<GoalManager>.CreateComponent(host), overrideExisting: true);
        ServiceManager.ProvideWithDefaultContainer(new PlatformService());
        ServiceManager.ProvideWithDefaultContainer(new EventBuffer(NetMsg.Response.ScheduleAfterDeserialize));
        ServiceManager.Provide(new ArchetypeCacheResolver(), overrideExisting: true);
        ServiceManager.ProvideWithDefaultContainer(new BundleInsightsProvider());
        ServiceManager.ProvideWithDefaultContainer(new ImmortalService());
    }

    private void OnLoadingComplete()
    {
        loadingComplete = true;
        playBtn.Object.Get<CanvasGroup>()!.DOVisible(true, fadeDuration);
        QualityManager.instance.canApplyScreenSize = true;
        QualityManager.instance.ApplyScreenSize();
        ShowWorld();
        LoadingBarPanel.SetSpinnerEnabled(false);
        SectorMapPanel.OnDestinationReached.Remove(TellOfArrival);
        SectorMapPanel.OnDestinationReached.Add(TellOfArrival);
        TutorialManager.instance.StartProcessingCommands();
    }

    private static void TellOfArrival() =>
        TutorialStateMachineManager.Instance.FireEvent("ArrivedAtPlace", ("system", Character.Get.location.system), ("place", Character.Get.location.place));

    private void StartGame(NavigationLoader loader)
    {
        _navigationLoader = null;
        masterSequence?.Kill();
        Close();
        loader.OnLoadingComplete(_tutorialCanContinue);
        Account.Instance.DispatchPlayerStart();
        Object.Destroy();
    }
}
