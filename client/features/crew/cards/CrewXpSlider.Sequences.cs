/// <remarks>Sequences that a screen plays among its own, and ends.</remarks>
public sealed partial class CrewXpSlider
{
    private const double Step = 0.25;

    /// <summary>Runs the bar up to a level and its value.</summary>
    public Sequence AnimateTo(int toLevel, float value)
    {
        DoBarSparkles(toLevel >= Level);
        var sequence = new Sequence();
        // From level 3 to 5 with a value of 0.4, this adds two fills, each ending in a reset to 0
        // and one level more; the step after the loop goes to 0.4.
        for (var passed = Level; passed < toLevel; passed++)
        {
            sequence.Append(slider.TweenValue(1, Step)).AppendCallback(() =>
            {
                slider.Value = 0;
                Level++;
            });
        }
        if (toLevel >= Level) sequence.Append(slider.TweenValue(value, Step)).AppendCallback(() => DoBarSparkles(false));
        // Level still has its old value here, as the callbacks that raise it run only when the
        // sequence plays.
        if (toLevel != Level) sequence.Append(BuildLevelUpSequence());
        return sequence;
    }

    public Sequence AnimateMaxLevelTo(int toLevel)
    {
        DoBarSparkles(true);
        var sequence = new Sequence().Append(Tween.To(() => MaxLevel, shown => MaxLevel = shown, toLevel, 0.5));
        if (maxLevelTxt is not null) sequence.Append(Swell(maxLevelTxt));
        return sequence.AppendCallback(() => DoBarSparkles(false));
    }

    public Sequence BuildLevelUpSequence()
    {
        var sequence = new Sequence().AppendCallback(() => levelUpParticles?.Play()).Append(Swell(levelTxt));
        if (levelUpGroup is not null)
            sequence.Append(levelUpGroup.TweenAlpha(1, 0.5).Ease(Ease.OutExpo)).AppendInterval(1).Append(levelUpGroup.TweenAlpha(0, 0.01));
        // A screen can end the sequence halfway, and the sign and particles mustn't stay behind.
        return sequence.OnKill(ResetLevelUp);
    }

    /// <summary>
    /// Two loops there and back end at the colour and size they began with. Join runs both
    /// together, for twice Step in all.
    /// </summary>
    private static Sequence Swell(Text number) => new Sequence()
        .Append(number.TweenColor(UIConfig.UIColor.Orange, Step).Loop(2, LoopType.ThereAndBack))
        .Join(number.Transform.TweenScale(2, Step).Loop(2, LoopType.ThereAndBack));
}
