using System.Collections;
using KelmSpace;

public sealed partial class GameInit
{
    private const string WorldTask = "loadWorld";

    // Making the world and drawing it for the first time takes longer than fetching it.
    private const float DownloadShare = 0.4f;

    private string? lastSpaceBundle;
    private int fileCount;
    private int curFile;

    /// <summary>The place whose world is shown or being loaded.</summary>
    public Location? shownPlace { get; private set; }

    /// <summary>What is seen of space: 0 the world around the ship, 1 a conflict, 2 the star map, 3 nothing.</summary>
    public int currentViewMode => UIMgr.Instance.IsPanelOpen<ConflictPanel>() ? 1 : SectorMapPanel.instance is { open: true } ? 2 : SpaceWorld.exists ? 0 : 3;

    /// <summary>Shows the world around a place on the star map in place of the present one.</summary>
    public IEnumerator LoadScene(Location loc, bool showLoadingBar)
    {
        if (loc.FindSystem() is null)
        {
            Log.Error($"Could not find system {loc.system} in NavMap");
            yield break;
        }
        if (SpaceWorld.exists)
        {
            SpaceWorld.instance.Object.DestroyNow();
            if (lastSpaceBundle is not null) AssetBundleManager.instance.UnloadAssetBundle(lastSpaceBundle);
            yield return null;
        }
        shownPlace = new(loc.system, loc.place);
        lastSpaceBundle = loc.FindMapFile();
        if (lastSpaceBundle is null)
        {
            Log.Error($"There is no map of {loc.place}");
            yield break;
        }
        try
        {
            if (showLoadingBar) ShowProgress();
            yield return AssetBundleManager.instance.LoadLevelAsync(lastSpaceBundle, "scene", isAdditive: true);
        }
        finally
        {
            if (showLoadingBar) HideProgress();
        }
    }

    private void ShowProgress()
    {
        (fileCount, curFile) = (AssetBundleManager.instance.FileCount(lastSpaceBundle!), 0);
        LoadingBarPanel.StartTask(WorldTask, "loadParked", showProgress: true, enforceLocalization: true);
        AssetBundleManager.instance.OnDownloadFinished.Add(UpdateProgress);
    }

    private void HideProgress()
    {
        if (AssetBundleManager.exists) AssetBundleManager.instance.OnDownloadFinished.Remove(UpdateProgress);
        LoadingBarPanel.SetTaskProgress(WorldTask, 1);
        LoadingBarPanel.EndTask(WorldTask);
    }

    private void UpdateProgress((string Bundle, string Error) download)
    {
        curFile++;
        LoadingBarPanel.SetTaskProgress(WorldTask, Math.Clamp((float)curFile / fileCount, 0, 1) * DownloadShare);
        var isDeveloper = Config.GetString("env") == "development";
        LoadingBarPanel.SetTaskDisplay(WorldTask, isDeveloper ? download.Bundle : "loadDownloadingFiles", isLocalized: !isDeveloper);
    }
}
