/*
 * Shows the column of balances and names TopHudBar and BalanceButton as the sample's only classes.
 */
using Engine;

namespace App;

internal sealed class BalancesSample : Sample
{
    protected override void Show()
    {
        Add<Column>("SampleBalances");
        Classes.Clear();
        Classes.UnionWith([nameof(TopHudBar), nameof(BalanceButton)]);
    }
}
