using Engine;
using KelmSpace;

namespace App;

/// <summary>A fleet's battle against a boss, at a place that is there only for as long as the battle.</summary>
internal static class FleetBattle
{
    private const string Place = "map_the_shoals_wreckers_light";

    private static bool _isOpen;

    /// <param name="page">What loads it.</param>
    public static async Task Open(Component page)
    {
        if (_isOpen) return;
        _isOpen = true;
        var sky = SceneTree.FindFirst<Starfield>()?.Object;
        try
        {
            await SampleCaptain.SignIn();
            var place = AssetBundleManager.instance.LoadLevelAsync(Place, "scene", isAdditive: true);
            while (!place.IsDone) await Loop.NextFrame();
            // The camera comes with the ship.
            var ship = page.StartRoutine(SpaceWorld.LoadShipAsync(page));
            while (!ship.IsDone) await Loop.NextFrame();
            sky?.SetActive(false);
            var battle = await UIMgr.Instance.EnsurePanelAsync<ShipBattleBossPanel>();
            battle.OpenSample();
            // It opens once the battle has been made.
            while (!battle.Entered && !UIMgr.Instance.IsPanelOpen<ErrorPanel>()) await Loop.NextFrame();
            while (battle.Entered) await Loop.NextFrame();
        }
        finally
        {
            SpaceShip.instance?.Object.DestroyNow();
            if (SpaceWorld.exists) SpaceWorld.instance.Object.DestroyNow();
            if (SpaceCamera.exists) SpaceCamera.instance.Object.DestroyNow();
            AssetBundleManager.instance.UnloadAssetBundle(Place);
            sky?.SetActive(true);
            _isOpen = false;
        }
    }
}
