using System.Collections;
using Game.Archetype;

namespace KelmSpace;

/// <summary>
/// The last stage of the start: brings the screens that every player needs, and the world around the ship. Later it leads
/// from the sign-in screen to the home screen; see the other file.
/// </summary>
public sealed partial class NavigationLoader : Component
{
    private const float NoLimit = 999999;
    private const string ScreenTask = "uiLoad";

    private static readonly Type[] _neededAtOnce =
    [
        typeof(SectorMapUIPanel), typeof(HUD), typeof(SpecialRewardPopup), typeof(LoadingServerPanel), typeof(CinematicBarsPanel), typeof(TutorialMaskPanel),
        typeof(NPESubtitlesPanel), typeof(TutorialTooltipPanel), typeof(ActionPreviewPopup),
    ];

    /// <summary>Everything is loaded, and the game can begin.</summary>
    public bool doneLoading { get; private set; }

    protected override void OnStarted()
    {
        UIMgr.Instance.IsUILocked = false;
        AsyncPanelLoader.EnsureExists();
        StartRoutine(Load());
    }

    private IEnumerator Load()
    {
        yield return ArchetypeCache.Get.WaitForComplete();
        // Downloads may take more time, since nothing moves on the screen that they could disturb.
        var before = AssetBundleManager.maxMsPerFrame;
        AssetBundleManager.maxMsPerFrame = NoLimit;
        try
        {
            yield return lazy ? LoadScreens() : LoadUIFromBundle();
            yield return EnterGame();
        }
        finally { AssetBundleManager.maxMsPerFrame = before; }
        Window.Hurry(0);
        doneLoading = true;
    }

    private static IEnumerator LoadScreens()
    {
        var preloader = new AssetBundlePreloader();
        yield return preloader.BeginPreload([.. NavigationIndex.GetBundlesToPreCache()]);

        LoadingBarPanel.StartTask(ScreenTask, "loadVeltro", showProgress: true, enforceLocalization: true);
        var loads = Array.ConvertAll(_neededAtOnce, AsyncPanelLoader.instance.LoadSceneForPanel);
        preloader.EndPreload();
        int done;
        while ((done = loads.Count(load => load.IsDone)) < loads.Length)
        {
            LoadingBarPanel.SetTaskProgress(ScreenTask, (float)done / loads.Length);
            yield return null;
        }
        LoadingBarPanel.EndTask(ScreenTask);
    }

    private IEnumerator EnterGame()
    {
        LoadingBarPanel.SetHeader(LanguageManager.Get("loadConstructMultiverse"));
        yield return GameInit.instance.LoadScene(Character.Get.location, showLoadingBar: true);
        LoadingBarPanel.SetHeader(LanguageManager.Get("loadAscentor"));
        yield return SpaceWorld.LoadShipAsync(this);
        LoadingBarPanel.SetHeader("");
    }
}
