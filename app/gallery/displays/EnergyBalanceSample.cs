/*
 * Shows the energy balance button as its template makes it.
 */
namespace App;

internal sealed class EnergyBalanceSample : Sample
{
    protected override void Show() => Add<EnergyBalanceButton>("EnergyBalanceButton");
}
