using System.Collections;

namespace KelmSpace;

/// <summary>A ship's model on its way to a battle. One that can't be had is replaced by the usual one.</summary>
internal sealed class BattleShipLoad(string? name, bool isPlayer)
{
    private string? _held = Hold(name);
    private AssetBundleLoadAssetOperation _load = SpaceShipModel.LoadModel(Hold(name), isPlayer);

    public int FileCount => AssetBundleManager.instance.FileCount(SpaceShipModel.GetModelName(_held!, isPlayer));

    public IEnumerator Finish()
    {
        yield return _load;
        if (_load.GetAsset() is not null || _held == SpaceShip.DefaultModel) yield break;
        Log.Error($"There is no ship model '{_held}' for a battle");
        Release();
        _held = SpaceShip.DefaultModel;
        yield return _load = SpaceShipModel.LoadModel(_held, isPlayer);
    }

    /// <summary>From now on the ship itself keeps the model.</summary>
    public SpaceShipModel Create(SceneObject parent)
    {
        var ship = SpaceShipModel.Create(_held!, isPlayer, parent);
        _held = null;
        return ship;
    }

    public void Release()
    {
        if (_held is not null) SpaceShipModel.UnloadModel(_held, isPlayer);
        _held = null;
    }

    private static string Hold(string? name) => string.IsNullOrEmpty(name) ? SpaceShip.DefaultModel : name;
}
