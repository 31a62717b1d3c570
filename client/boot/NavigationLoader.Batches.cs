using System.Collections;

namespace KelmSpace;

/// <remarks>The other way to bring the screens: all of them before the game begins, one batch after the other. The start takes longer, and no screen is waited for later.</remarks>
public sealed partial class NavigationLoader
{
    private const string AllAtOnce = "load_all_screens";

    /// <summary>Whether a screen comes when it is first needed, as for every player. A change holds from the next start on.</summary>
    public static bool lazy
    {
        get => Preferences.GetInt(AllAtOnce) == 0;
        set => Preferences.Set(AllAtOnce, value ? 0 : 1);
    }

    private static IEnumerator LoadUIFromBundle()
    {
        var batches = NavigationIndex.GetScenesByBatch();
        var (totalFiles, curFileCount) = (batches.Sum(static batch => batch.Count()), 0);
        LoadingBarPanel.StartTask(ScreenTask, "loadVeltro", showProgress: true, enforceLocalization: true);
        foreach (var batch in batches)
        {
            var loads = batch.Select(panel => AsyncPanelLoader.instance.LoadSceneForPanel(panel.subclass)).ToArray();
            foreach (var load in loads)
            {
                yield return load;
                LoadingBarPanel.SetTaskProgress(ScreenTask, (float)++curFileCount / totalFiles);
            }
        }
        LoadingBarPanel.EndTask(ScreenTask);
    }
}
