using System.Collections;

namespace KelmSpace;

/// <summary>The world around the place where the player's ship is parked: the root of that place's scene.</summary>
public sealed class SpaceWorld : SceneSingleton<SpaceWorld, DontCreateOnRequest>
{
    private const string CameraBundle = "camera", CameraTemplate = "WorldCameraMain", ShipTemplate = "player_ship";
    private const string ShipTask = "loadShip";

    // Of the files that the ship and the camera need.
    private static int fileCount, curFile;

    /// <summary>Whether the world is drawn. Setting it switches the world and its camera.</summary>
    public bool rendering
    {
        get => SpaceCamera.instance.Object.ActiveSelf;
        set
        {
            Object.SetActive(value);
            if (SpaceCamera.exists) SpaceCamera.instance.Object.SetActive(value);
        }
    }

    protected override bool IsDontDestroyOnLoad => false;

    /// <summary>Brings the camera and the player's ship, and puts that at a place for ships.</summary>
    public static IEnumerator LoadShipAsync(Component owner)
    {
        SpaceShip.instance?.Object.DestroyNow();
        var ship = Templates.Create<SpaceShip>(ShipTemplate);
        (fileCount, curFile) = (AssetBundleManager.instance.FileCount(CameraBundle) + AssetBundleManager.instance.FileCount(ship.GetModelName()), 0);
        LoadingBarPanel.StartTask(ShipTask, "loadTransportSequence", showProgress: true, enforceLocalization: true);
        AssetBundleManager.instance.OnDownloadFinished.Add(DoProgress);
        try
        {
            yield return owner.StartRoutine(LoadCamera());
            yield return ship.StartRoutine(ship.LoadModelAsync());
        }
        finally
        {
            if (AssetBundleManager.exists) AssetBundleManager.instance.OnDownloadFinished.Remove(DoProgress);
            LoadingBarPanel.EndTask(ShipTask);
        }
        if (!ship.IsDestroyed) ship.Goto(-1);
    }

    /// <summary>Makes sure that there is a camera to see the world with.</summary>
    public static IEnumerator LoadCamera()
    {
        if (SpaceCamera.exists) yield break;
        if (AssetBundleManager.exists) yield return AssetBundleManager.instance.LoadAssetAsync(CameraBundle, CameraTemplate);
        Templates.Create(CameraTemplate);
    }

    protected override void OnStarted()
    {
        // The ship may arrive while the player looks at the star map.
        if (SpaceCamera.exists && RenderingStack.Top == RenderingStack.Mode.World) RaycastClickable.raycastCamera = SpaceCamera.instance.cam;
    }

    /// <summary>Another file has come, whichever it was.</summary>
    private static void DoProgress((string Bundle, string Error) download)
    {
        curFile++;
        LoadingBarPanel.SetTaskProgress(ShipTask, Math.Clamp((float)curFile / fileCount, 0, 1));
        var text = Config.GetString("env") == "development" ? download.Bundle : LanguageManager.Get("loadTessaline");
        LoadingBarPanel.SetTaskDisplay(ShipTask, text, isLocalized: true);
    }
}
