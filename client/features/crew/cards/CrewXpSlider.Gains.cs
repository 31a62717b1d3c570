/*
 * Plays gains on the bar as routines that a caller steps through. The crew member passed in
 * already holds the gain, so the state before it is worked out backwards. AnimateXpGain runs
 * AnimateIncrease once for the base and again for the bonus, and the second run goes on from the
 * Level that the first one left. AnimateZentritGain needs only one run. The component can be
 * destroyed during a wait, so the routines check IsDestroyed before they touch the bar again.
 */
using System.Collections;

/// <remarks>Routines that show what a mission or a reward has brought.</remarks>
public sealed partial class CrewXpSlider
{
    /// <summary>
    /// Seconds for one run of the bar, whether it goes to the end or only part of the way.
    /// </summary>
    private const double Sweep = 0.5;

    /// <summary>Where somebody stands who has gained nothing.</summary>
    public void Show(Crew crew)
    {
        // Set writes the value and text of the bar, so the full look for saturated XP has to come
        // after it.
        Set(crew.level, crew.xp, crew.xpForCurrentLevel, crew.xpForNextLevel);
        if (crew.XpSaturated) ShowFull("MaxLevel", UIConfig.UIColor.Orange);
    }

    /// <summary>First what everybody gains, then the bonus.</summary>
    public IEnumerator AnimateXpGain(Crew crew, int baseXpGained, int bonusXpGained)
    {
        UpdateStyle(UIPanelStyle.PanelStyle.Standart);
        // No gain at all is shown as a full bar. Leaving here also keeps SplitLevels from dividing
        // by zero.
        if (baseXpGained + bonusXpGained == 0)
        {
            Level = crew.level;
            ShowFull("MaxLevel", UIConfig.UIColor.Orange);
            yield break;
        }
        FillColor = UIConfig.UIColor.GrayLight;
        xpTxt?.SetTextLocalized("CrewXpGain", baseXpGained);

        var (baseLevels, bonusLevels) = SplitLevels(crew, baseXpGained, bonusXpGained);
        var start = crew.PreviousNormalizedXp(crew.xp - baseXpGained - bonusXpGained);
        var bonusPart = crew.NormalizedXpRelative(bonusXpGained);
        // Where the bar stands between base and bonus. At 0.7 with a bonus part of 0.2 it is 0.5;
        // at 0.3 with 0.5 the bonus has crossed into this level, and the base ends at 0.
        var baseEnd = Math.Max(0, crew.NormalizedXp - bonusPart);
        bonusGroup?.Alpha = 0;
        yield return AnimateIncrease(start, baseEnd, crew.previousKnownLevel, baseLevels);
        // A bar that was full from the start has no room for a bonus run.
        if (IsDestroyed || start >= 1) yield break;

        if (bonusGroup is not null && bonusPart > 0)
        {
            yield return Wait.Seconds(1);
            // Fades out the sign for the levels of the base, so that the bonus can bring it up
            // afresh.
            if (baseLevels >= 1) yield return HideLevelUp();
            if (IsDestroyed) yield break;
            FillColor = UIConfig.UIColor.BlueHighlight;
            bonusParticles?.Play();
            bonusGroup.TweenAlpha(1, 1).Ease(Ease.InExpo);
            yield return ChangeText(() => xpTxt?.SetTextLocalized("CrewXpGain", bonusXpGained));
            yield return AnimateIncrease(baseEnd, crew.NormalizedXp, Level, bonusLevels);
        }
        if (IsDestroyed || !crew.XpSaturated) yield break;
        yield return Wait.Seconds(2.5);
        yield return ChangeText(() =>
        {
            xpTxt?.Key = "MaxLevel";
            FillColor = UIConfig.UIColor.Orange;
        });
    }

    public IEnumerator AnimateZentritGain(Crew crew, int gained)
    {
        UpdateStyle(UIPanelStyle.PanelStyle.Continuum);
        var newLevel = Crew.RelikitLevelByZentrits(crew.zentrits);
        if (!crew.AnyRelikitSlotLocked)
        {
            Level = newLevel;
            ShowFull("MaxZP", UIConfig.UIColor.Green);
            yield break;
        }
        xpTxt?.SetTextLocalized("CrewZentritGain", gained);
        // The count before the gain, kept from falling below zero.
        var before = Math.Max(0, crew.zentrits - gained);
        var oldLevel = Crew.RelikitLevelByZentrits(before);
        var end = Crew.NormalizedZentrits(crew.zentrits, newLevel);
        bonusGroup?.Alpha = 0;
        yield return AnimateIncrease(newLevel == oldLevel ? end : Crew.NormalizedZentrits(before, oldLevel), end, oldLevel, newLevel - oldLevel);
    }

    /// <summary>Fills the bar once for each new level, and then up to the end value.</summary>
    public IEnumerator AnimateIncrease(float startValue, float endValue, int startLevel, int revolutions)
    {
        // Noted now, because the loop counts revolutions down.
        var isLevelUp = revolutions > 0;
        slider.Value = startValue;
        Level = startLevel;
        levelUpGroup?.Alpha = 0;
        DoBarSparkles(true);
        // One pass more than there are new levels. From level 3 with 2 revolutions and an end
        // value of 0.4, the bar fills twice, Level becomes 4 and then 5, and the last pass stops
        // at 0.4. With 0 revolutions there is just that last pass.
        for (; revolutions >= 0; revolutions--)
        {
            var sweep = slider.TweenValue(revolutions > 0 ? 1 : endValue, Sweep);
            yield return Wait.Seconds(Sweep);
            if (IsDestroyed) yield break;
            // Puts the tween at its end, so that it can't write over the 0 that follows.
            sweep.Complete();
            if (revolutions == 0) continue;
            slider.Value = 0;
            Level++;
        }
        levelTxt.Color = isLevelUp ? UIConfig.UIColor.Orange : UIConfig.UIColor.White;
        if (isLevelUp)
        {
            levelUpParticles?.Play();
            levelUpGroup?.TweenAlpha(1, 1).Ease(Ease.OutExpo);
            yield return Wait.Seconds(1);
        }
        if (!IsDestroyed) DoBarSparkles(false);
    }

    /// <summary>How many of the new levels are due to what everybody gains, and how many to the bonus.</summary>
    private static (int Base, int Bonus) SplitLevels(Crew crew, int baseXp, int bonusXp)
    {
        var gained = crew.level - crew.previousKnownLevel;
        // Shares the levels by XP, rounded down for the bonus: 3 levels with 100 base and 200
        // bonus give 1 and 2.
        var bonus = (int)Math.Floor(gained * (double)bonusXp / (baseXp + bonusXp));
        // The bonus counts as gained last. If the XP inside the current level is less than the
        // bonus, the bonus crossed the last threshold and gets at least that level. With 2 levels,
        // 300 base and 100 bonus, rounding gives 0, but 40 XP into the level makes it 1.
        if (bonus == 0 && gained > 0 && crew.xp - crew.xpForCurrentLevel < bonusXp) bonus = 1;
        return (gained - bonus, bonus);
    }

    private IEnumerator HideLevelUp()
    {
        yield return Wait.Seconds(1);
        if (IsDestroyed) yield break;
        levelUpGroup?.TweenAlpha(0, 0.5).Ease(Ease.InExpo);
        yield return Wait.Seconds(0.5);
        levelUpParticles?.Stop();
    }

    /// <summary>
    /// Swaps the text while it is invisible, half a second after the fade begins.
    /// </summary>
    private IEnumerator ChangeText(Action change)
    {
        xpTxt?.TweenAlpha(0, 0.5);
        yield return Wait.Seconds(0.5);
        if (IsDestroyed) yield break;
        change();
        xpTxt?.TweenAlpha(1, 0.5);
        yield return Wait.Seconds(0.5);
    }

    private void ShowFull(string key, Color color)
    {
        xpTxt?.Key = key;
        slider.Value = 1;
        FillColor = levelTxt.Color = color;
    }
}
