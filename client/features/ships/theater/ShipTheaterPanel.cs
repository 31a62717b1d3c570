/*
 * Shows one ship of the collection as the model in space and lets the arrows step through the
 * others. OpenWith hands over the preview before the panel opens, because SetDisplay reads it
 * without a null check. SetDisplay looks the ship up in the current list, then updates the labels
 * and the model; Step only swaps the preview and calls it again. ShowModel is the single way to
 * change the model, which keeps _shownModel true.
 */
using Game.Hud;
using KelmSpace;
using static ShipSchematicManager;

namespace Game.ShipCollection;

/// <summary>The ships of the collection full-size in space, one after the other.</summary>
public sealed class ShipTheaterPanel : Theater
{
    private readonly Text _nameLabel = null!;
    private readonly RarityDisplay _rarityDisplay = null!;
    private readonly List<Button> _arrows = [];

    private ShipPreviewEntry _currentPreview = null!;
    private int _currentIndex;
    private string? _shownModel;

    /// <param name="preview">The first ship to show.</param>
    /// <param name="back"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    public static void OpenWith(ShipPreviewEntry preview, Action? back) => UIMgr.Instance.EnsurePanel<ShipTheaterPanel>(panel =>
    {
        panel.Set(preview);
        panel.OpenBefore(back);
    });

    public void Set(ShipPreviewEntry preview)
    {
        _currentPreview = preview;
        // Before the panel is entered the preview is only stored.
        if (isEntered) SetDisplay();
    }

    public override void OpenSample()
    {
        var ship = Character.Get.CurrentShip!;
        OpenWith(new() { info = new() { ship = ship }, characterShip = ship }, back: null);
    }

    protected override void OnEnter()
    {
        base.OnEnter();
        // Records what is in space already, so that showing the same ship first causes no change
        // of model.
        _shownModel = SpaceShip.instance?.GetModelName();
        Follow(SetDisplay, instance.BuildableShipsChanged);
    }

    /// <summary>However it is closed, the player's own ship is back in space.</summary>
    protected override void OnExit()
    {
        if (SpaceShip.instance is { } space) ShowModel(space.GetModelName());
    }

    private void SetDisplay()
    {
        // A missing list counts as empty: the index becomes -1, the arrows vanish, and the preview
        // that was handed in is still shown.
        var ships = instance.GetShipPreviewEntries() ?? [];
        // The list is made anew whenever something changes.
        _currentIndex = ships.FindIndex(entry => entry.info?.ship?.archetype_id == _currentPreview.info?.ship?.archetype_id);
        // Swaps the old entry for its counterpart in the new list, matched by archetype_id, so
        // that what is shown is up to date.
        if (_currentIndex >= 0) _currentPreview = ships[_currentIndex];
        foreach (var arrow in _arrows) arrow.Object.SetActive(ships.Count > 1);
        // The captain's own ship goes before the general one from info.
        if ((_currentPreview.characterShip ?? _currentPreview.info?.ship) is not { } ship) return;
        _nameLabel.Value = ship.name;
        _rarityDisplay.SetRarity(ship.rarity, ship.rarity);
        ShowModel(ship.model);
    }

    private void ShowModel(string model)
    {
        if (_shownModel == model) return;
        _shownModel = model;
        SpaceShip.instance?.ChangeShip(model);
    }

    private void OnLeft() => Step(-1);

    private void OnRight() => Step(1);

    private void Step(int way)
    {
        if (instance.GetShipPreviewEntries() is not { Count: > 0 } ships) return;
        // _currentIndex is left alone here, since SetDisplay finds it again from the new preview.
        _currentPreview = ships[ships.IncrementIndexModulo(_currentIndex, way)];
        SetDisplay();
    }
}
