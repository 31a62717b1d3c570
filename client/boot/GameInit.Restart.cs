using System.Collections;
using Core.Service;
using CorvaneEngine;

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
        AsyncPanelLoader.EnsureDestroyed();
        UIButtonSound.Reset();
        ObjectPool.Reset();
        RenderingStack.Reset();
        ServiceManager.OnTeardown();
        Scenes.Load("Empty");
        // The panels have gone with their scenes. Locks that waited for an answer would stay for ever.
        UIMgr.Reset();
        instance.StopRoutines();
        instance.StartRoutine(instance.LoadSceneForRestart());
    }

    /// <summary>
    /// Forgets the player: the records and the account first, then what features keep of them, which have a method with
    /// <see cref="ForgetsPlayerAttribute"/> for that. Answers that are still on their way change nothing any more.
    /// </summary>
    internal static void ForgetPlayer()
    {
        NetMsg.Reset();
        Account.Reset();
        Account.FullReset();
        ConfigFromServer.Reset();
        if (Notification.exists) Notification.instance.Reset();
        PlatformUser.Reset();
        PlatformService.Reset();
        ForgetsPlayerAttribute.RunAll();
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
