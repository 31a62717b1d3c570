/*
 * Shows the experience slider twice for one crew member: resting at its present value, and filling
 * through the level before.
 */
using Engine;

namespace App;

/// <summary>How a crew member stands, and a mission that has lifted it to its level.</summary>
internal sealed class CrewXpSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        // Saturated crew count as 0, so the one nearest to its next level is taken; a NormalizedXp
        // of 3.8 counts as 0.8.
        var crew = Character.Get.crew.MaxBy(c => c.XpSaturated ? 0 : c.NormalizedXp % 1)!;
        Add<CrewXpSlider>("RewardCrew").Set(crew.level, crew.xp, crew.xpForCurrentLevel, crew.xpForNextLevel);
        var gaining = Add<CrewXpSlider>("RewardCrew");
        // The current level's size serves for the previous one too: with bounds of 1000 and 1400,
        // the previous level is made to run from 600 to 1000, and the gain is 400 plus a bonus of
        // 100.
        var level = crew.xpForNextLevel - crew.xpForCurrentLevel;
        (crew.previousKnownLevel, crew.previousXpForCurrentLevel, crew.previousXpForNextLevel) = (crew.level - 1, crew.xpForCurrentLevel - level, crew.xpForCurrentLevel);
        Later(() => gaining.StartRoutine(gaining.AnimateXpGain(crew, baseXpGained: level, bonusXpGained: level / 4)));
    }
}
