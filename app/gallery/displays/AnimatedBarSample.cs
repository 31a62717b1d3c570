/*
 * Sets the bar's maximum to the experience needed for the next level, then animates it to the
 * captain's present experience.
 */
namespace App;

internal sealed class AnimatedBarSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var captain = Character.Get;
        var bar = Add<AnimatedSlider>("AnimatedBar", width: 400);
        bar.maxValue = captain.xp_for_next_level;
        bar.AnimateToValue(captain.xp);
    }
}
