using Core.Service;
using Game.Offers;
using Game.Shop;

namespace Game.ShipCollection;

/// <summary>How many schematics of a ship the captain has, with the button that builds or improves her.</summary>
public sealed class ShardProgressDisplay : Component
{
    private readonly WebSprite schematicIcon = null!;
    private readonly ProgressBar slider = null!;
    private readonly Text progressTxt = null!;
    private readonly SceneObject unitTxt = null!;
    private readonly Button upgradeButton = null!;

    private ShipPreviewModel? _model;

    /// <summary>The reply is merged by then.</summary>
    public Signal<Item.GainShipResponse> OnShipBuiltOrUpgraded { get; } = new();

    /// <summary>The player wants to see where there are more schematics.</summary>
    public Signal OnVisitStoreForShards { get; } = new();

    /// <summary>What the Hall of Honour has of the ship's.</summary>
    public string Plans => $"plans_{_model?.ShipPreviewEntry.info?.ship?.symbol}";

    /// <summary>Whether the server has been asked, and the ship is about to change.</summary>
    public bool IsBuilding { get; private set; }

    public void Set(ShipPreviewModel model)
    {
        _model = model;
        var entry = model.ShipPreviewEntry;
        schematicIcon.ImageRef = entry.info!.icon;
        slider.Value = entry.Progress;
        slider.ShowState(entry);
        unitTxt.SetActive(!entry.IsMaxed);
        if (entry.IsMaxed) progressTxt.Key = "MaxLevel";
        else progressTxt.Value = $"{entry.count}/{entry.info.cost}";
        upgradeButton.Key = entry.IsOwned ? "UpgradeShip" : "BuildShip";
        upgradeButton.Interactable = !entry.IsMaxed;
        Theme.Apply(upgradeButton, entry.IsNotificationAction ? "primary" : "quiet");
    }

    private void OnClick()
    {
        if (_model?.ShipPreviewEntry is not { info: { } info } entry) return;
        var deficit = info.cost - entry.count;
        if (deficit < 1) Build(info.id);
        else TellWhereMoreAre(entry.IsOwned ? "InsufficientShipShardsUpgradeMessage" : "InsufficientShipShardsBuildMessage", deficit);
    }

    /// <summary>Whoever hasn't the honour that they cost is led to what brings schematics home.</summary>
    private async void TellWhereMoreAre(string message, int deficit)
    {
        bool canBuy;
        using (UIMgr.Instance.MakeLockScope(this, true))
            canBuy = await ServiceManager.Resolve<StoreService>().FetchListingAsync(ShopPanel.HonorStore, Plans) is { active: true } plans && plans.ToInGameCost()?.amount <= Account.Instance.honor;
        var question = ConfirmationPopupPanel.Build().TTitle("InsufficientShipShardsHeader").TMessage(message, deficit).CancelText(LanguageManager.Get("OK"));
        if (canBuy) question.TDeed("ShopToHonour").OnConfirm(OnVisitStoreForShards.Raise).Show();
        else question.TDeed("CrewTrainingFind").OnConfirm(static () => GamePlaces.Get<ShuttlesPlace>().Enter()).Show();
    }

    private async void Build(int schematicId)
    {
        if (Character.Get.FindSmallestStack(schematicId) is not { } stack) return;
        IsBuilding = true;
        var reply = await ShipSchematicMessages.GainShip(stack.id).SendAsync(lockUI: true);
        IsBuilding = false;
        if (ErrorPanel.TryHandleError(reply)) return;
        Item.GainShipResponse gained = new();
        reply.DeserializeInto(gained);
        OnShipBuiltOrUpgraded.Raise(gained);
    }
}
