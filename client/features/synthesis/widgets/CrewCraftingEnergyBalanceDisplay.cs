namespace Game.CrewCrafting;

/// <summary>The energy for crew synthesis, out of how much: yellow while it comes back. A press offers more.</summary>
public sealed class CrewCraftingEnergyBalanceDisplay : Component
{
    private Text _quantity = null!;
    private Text maximum = null!;

    public void UpdateDisplay()
    {
        if (CrewCraftingRoot.Get().energy is not { } energy) return;
        _quantity.Value = FormatUtil.FormatAmount(energy.Balance);
        _quantity.Color = Theme.Color(energy.Regenerating ? "warning" : "good");
        maximum.Value = "/" + FormatUtil.FormatAmount(energy.MaxQuantity);
    }

    protected override void OnCreated() => this.Follow(UpdateDisplay, Records<Energy>.Changed);

    private void OnClick() => PurchasePopupPanel.OpenExchange(Currency.CrewCraftingEnergy, "");
}
