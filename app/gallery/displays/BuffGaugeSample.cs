/*
 * Shows a spinner for each of the first four buffs, or for fewer if there are fewer.
 */
namespace App;

internal sealed class BuffGaugeSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        foreach (var buff in Character.Get.allBuffs.Take(4)) Add<BuffSpinner>("ActiveBuff").Set(buff);
    }
}
