namespace Game.Behold;

/// <summary>Schematics of a ship to choose, and how far the player is with that ship.</summary>
public sealed class BeholdSchematicOptionDisplay : BeholdOptionDisplay
{
    private WebSprite _image = null!;
    private Text _nameLabel = null!;
    private Text _quantityLabel = null!;
    private Text _numOwnedLabel = null!;

    public override void Bind(Reward option)
    {
        base.Bind(option);
        _image.ImageRef = option.ship?.icon ?? option.icon;
        _nameLabel.Value = option.name ?? "";
        _quantityLabel.Value = $"{FormatUtil.FormatAmount(option.quantity)}x";
        // Which ships there are is asked of the server when somebody first wants to know.
        this.Follow(ShowOwned, ShipSchematicManager.instance.BuildableShipsChanged);
    }

    private void ShowOwned()
    {
        var preview = FindPreview();
        if (preview is not { IsOwned: true, characterShip: { } ship }) _numOwnedLabel.Key = "ShipDetailsSortUnowned";
        else if (preview.IsMaxed) _numOwnedLabel.Key = "MaxLevel";
        else _numOwnedLabel.SetTextLocalized("ChooseOneShipLvl", Character.Get.GetItemCount(Option!.id), ship.schematicCostForNextLevel);
    }

    private ShipSchematicManager.ShipPreviewEntry? FindPreview() =>
        ShipSchematicManager.instance.GetShipPreviewEntries()?.Find(entry => entry.info?.ship?.symbol is { } symbol && symbol == Option?.ship?.symbol);

    private void Explain()
    {
        if (FindPreview()?.info?.ship is { } ship) ItemInfoPopup.ShowShip(ship, inSchematic: true);
        else ItemInfoPopup.ShowReward(Option!);
    }
}
