/*
 * Draws one ship of the list from its model and marks it while it is the chosen one. Set fills the
 * whole view and follows the panel's signal for the choice. A press only hands the model to the
 * panel, whose signal then brings every item that follows it to compare itself with SelectedShip.
 */
using VirtualList;

namespace Game.ShipCollection;

/// <summary>One ship of the collection. A press chooses her.</summary>
public sealed class ShipDetailsItem : Component, IViewFor<ShipPreviewModel>
{
    private readonly Box frame = null!;
    private readonly WebSprite shipIcon = null!;
    private readonly CanvasGroup shipOpacity = null!;
    private readonly Text shipName = null!;
    private readonly Text levelTxt = null!;
    private readonly RarityDisplay rarityDisplay = null!;
    private readonly ProgressBar slider = null!;
    private readonly Text progressTxt = null!;
    private readonly SceneObject inUse = null!;
    private readonly SceneObject onVoyage = null!;
    private readonly SceneObject bonusGroup = null!;
    private readonly SceneObject voyageBonusGroup = null!;
    private readonly NotificationIcon alertBadge = null!;
    private readonly UIPulse selection = null!;

    private ShipPreviewModel? _model;

    public Color EquippedColor { get; set; }
    public Color OwnedColor { get; set; }
    public Color UnownedColor { get; set; }
    public Color EquippedEdge { get; set; }
    public Color OwnedEdge { get; set; }

    /// <summary>How clear the picture is of a ship that is away or has not been built.</summary>
    public float UnownedShipOpacity { get; set; } = 0.4f;

    /// <summary>
    /// Each state is written whether it holds or not, so that nothing of a model shown earlier
    /// remains.
    /// </summary>
    public void Set(ShipPreviewModel model)
    {
        _model = model;
        var (entry, ship) = (model.ShipPreviewEntry, model.Ship);
        shipIcon.ImageRef = ship.icon;
        shipName.Value = ship.name;
        if (model.IsOwned) levelTxt.SetTextLocalized("ShipLevel", model.LevelProgressString());
        else levelTxt.Key = "ShipDetailsSortUnowned";
        rarityDisplay.SetRarity(ship.rarity, ship.rarity);

        slider.Value = entry.Progress;
        slider.ShowState(entry);
        if (entry.IsMaxed) progressTxt.Key = "MaxLevel";
        else progressTxt.Value = $"{entry.count}/{entry.info!.cost}";
        // The first match wins: a ship at her highest level is "good" even if she also calls for
        // action.
        progressTxt.Color = Theme.Color(entry.IsMaxed ? "good" : entry.IsNotificationAction ? "pressed" : "muted");
        alertBadge.SetShriek(model.IsNotificationAction);

        // Being away outranks being the current ship: the current ship on a voyage shows onVoyage,
        // not inUse, and has the frame and edge of any owned ship.
        var isAway = model is { IsOwned: true, IsOnVoyage: true };
        inUse.SetActive(model.IsCurrentShip && !isAway);
        onVoyage.SetActive(isAway);
        bonusGroup.SetActive(model.HasSkirmishBonus);
        voyageBonusGroup.SetActive(model.HasVoyageAntimatterBonus && !isAway);
        frame.Color = isAway ? OwnedColor : model.IsCurrentShip ? EquippedColor : model.IsOwned ? OwnedColor : UnownedColor;
        frame.EdgeColor = model.IsCurrentShip && !isAway ? EquippedEdge : OwnedEdge;
        // Only a ship that is owned and at home is fully clear.
        shipOpacity.Alpha = model.IsOwned && !isAway ? 1 : UnownedShipOpacity;
        levelTxt.Color = Theme.Color(model.IsOwned ? "text" : "muted");
        this.Follow(OnSelectedShipChanged, model.ShipSelectPanel.SelectedShipChanged);
    }

    private void OnSelected() => _model?.ShipSelectPanel.OnShowDetails(_model);

    private void OnSelectedShipChanged()
    {
        // Without a choice the mark stays as it was.
        if (_model?.ShipSelectPanel.SelectedShip is not { } selected) return;
        // Ids are compared because the panel makes new models with each refresh, so the same ship
        // may be there as two objects.
        var isSelected = selected.ShipPreviewEntry.info!.id == _model.ShipPreviewEntry.info!.id;
        selection.Object.SetActive(isSelected);
        if (isSelected) selection.StartPulse();
        else selection.StopPulse(waitUntilComplete: true);
    }
}
