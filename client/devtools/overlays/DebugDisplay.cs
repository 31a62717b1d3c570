using System.Collections;

/// <summary>Shows over the game which steps of tutorials run and wait. It comes when it is first wanted.</summary>
public sealed class DebugDisplay : Component
{
    private const string BundleName = "ui_debug_display";

    private readonly CanvasGroup tutorialQueueGroup = null!;
    private readonly Text tutorialQueueInfo = null!;

    public static void ToggleTutorialQueueInfo()
    {
        if (SceneTree.FindFirst<DebugDisplay>() is not { } display) AssetBundleManager.instance.StartRoutine(Load());
        else display.tutorialQueueGroup.Alpha = display.tutorialQueueGroup.Alpha == 0 ? 1 : 0;
    }

    protected override void OnFrame()
    {
        if (tutorialQueueGroup.Alpha == 1) tutorialQueueInfo.Value = TutorialManager.instance.QueueInfo;
    }

    private static IEnumerator Load()
    {
        var manager = AssetBundleManager.instance;
        var load = manager.LoadAssetAsync(BundleName, nameof(DebugDisplay));
        while (!load.IsDone) yield return null;
        // Pressed twice, it comes once.
        if (load.GetAsset() is not null && SceneTree.FindFirst<DebugDisplay>() is null) Templates.Create(nameof(DebugDisplay));
        manager.UnloadAssetBundle(BundleName);
    }
}
