/*
 * Shows the energy balance against its maximum, follows both changes of the record and the passing
 * seconds, and opens the exchange when pressed.
 */
namespace Game.FleetBossBattles.UI;

/// <summary>How often the player can still attack. A press offers more.</summary>
public sealed class FleetBossEnergyBalanceButton : Component
{
    private readonly Text quantity = null!;
    private readonly Text maximum = null!;

    protected override void OnCreated() => this.Follow(Show, Records<FleetBossBattlesRoot>.Changed, Seconds.Passed);

    private void Show()
    {
        // As long as the record has no energy, the texts stay as they are.
        if (FleetBossBattlesRoot.Get().Energy is not { } energy) return;
        quantity.Value = $"{energy.Balance}";
        quantity.Color = Theme.Color(energy.Regenerating ? "warning" : "good");
        maximum.Value = $"/{energy.MaxQuantity}";
    }

    private void OnClick() => PurchasePopupPanel.OpenExchange(Currency.FleetBossBattlesEnergy, "");
}
