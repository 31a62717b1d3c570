using System.Collections;
using Core.Service;
using CorvaneEngine;
using Voyages;

public sealed partial class GameInit
{
    private const string LoginScene = "Login";

    /// <summary>
    /// Throws away everything that belongs to the player and signs in again. While content loads nothing happens, unless the
    /// caller cannot wait for that.
    /// </summary>
    public static void ForceRestart(bool ignoreLoadingState)
    {
        if (!ignoreLoadingState && (!AssetBundleManager.CanLoad || AssetBundleManager.instance.isLoading)) return;
        isWebLinkingEnabled = false;
        foreach (var source in SceneTree.FindAll<AudioSource>()) source.Stop();
        SceneFader.DrawColor(Color.Black);
        ForgetPlayer();
        ObjectPool.Reset();
        RenderingStack.Reset();
        ServiceManager.OnTeardown();
        Scenes.Load("Empty");
        // The panels have gone with their scenes. Locks that waited for an answer would stay for ever.
        UIMgr.Reset();
        instance.StopRoutines();
        instance.StartRoutine(instance.LoadSceneForRestart());
    }

    /// <summary>Forgets what the servers have said of the player. Answers that are still on their way change nothing any more.</summary>
    internal static void ForgetRecords()
    {
        NetMsg.Reset();
        Account.Reset();
        Account.FullReset();
        ConfigFromServer.Reset();
        Fleet.BasicFleetInfo.Reset();
        VoyageService.Reset();
        Galaxy.GalaxyService.Reset();
        Gauntlet.Reset();
        ShipSchematicManager.Reset();
        CrewNotificationManager.Reset();
        CrewDetailsPanel.ForgetPlayer();
        Game.CrewCrafting.CrewCraftingMessages.Reset();
        Game.CrewQuarters.ContinuumItemSourceFetcher.Reset();
        Quest.autoOpenDisabledList.Clear();
        if (Notification.exists) Notification.instance.Reset();
        GameDataUpdates.Reset();
        GlobalGameTimerUtils.EnsureDestroyed();
        PlatformUser.Reset();
        PlatformService.Reset();
        // Whether errors and milestones may be reported the server says for each player.
        ErrorAnaltyics.Reset();
        FirebaseDelegate.AnalyticsEnabled = false;
    }

    /// <summary>The one list of what belongs to the player. Whatever outlives its scene and tells of the player has a line here or above.</summary>
    internal static void ForgetPlayer()
    {
        ForgetRecords();
        AsyncPanelLoader.EnsureDestroyed();
        TutorialStateMachineManager.Reset();
        Corvane.Ads.AdContext.Reset();
        TutorialManager.EnsureDestroyed();
        TutorialEffects.Reset();
        Kelm.Scripts.Utility.RewardsUtils.Reset();
        UIButtonSound.Reset();
        KelmSpace.FeatureSetup.Reset();
        HUD.ForgetMode();
        CallToActionManager.Reset();
        DisputeInfoPrefab.isLockedForTutorial = false;
        Pley.Connect.PleyConnectService.Reset();
        Pley.Integration.EngagementDetector.EnsureDestroyed();
    }

    private IEnumerator LoadSceneForRestart()
    {
        yield return null;
        yield return null;
        LoadingBarPanel.Reset();
        AssetBundleManager.instance.UnloadAllBundles();
        FollowPlayer();
        yield return Scenes.LoadLater(LoginScene, isAlone: true);
        SceneFader.FadeIn(0.2, Color.Black);
    }
}
