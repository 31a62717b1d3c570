/*
 * Shows three roll cards: one that spins, one landing on 437 and a critical one landing on 548.
 */
namespace App;

internal sealed class ContestRollSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        Add<ContestRoll>("ContestRollCard").Spin();
        Add<ContestRoll>("ContestRollCard").Land(437, isCritical: false);
        Add<ContestRoll>("ContestRollCard").Land(548, isCritical: true);
    }
}
