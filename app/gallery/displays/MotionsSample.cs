/*
 * Shows a row whose motions come with the template; the code just replaces the noted Row with the
 * motions' class names.
 */
using Engine;

namespace App;

internal sealed class MotionsSample : Sample
{
    protected override void Show()
    {
        Add<Row>("SampleMotions");
        Classes.Clear();
        Classes.UnionWith([nameof(RotateUI), nameof(UIPulse), nameof(Kelm.Scripts.Utility.UISystem.UILevitation), nameof(UIFlipper)]);
    }
}
