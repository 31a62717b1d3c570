/*
 * Plays the effect as soon as the sample is shown, with no data of its own.
 */
namespace App;

internal sealed class UnlockSlotSample : Sample
{
    public override bool Happens => true;

    protected override void Show() => Add<UnlockSlotEffect>("UnlockSlotEffect").Play();
}
