using System.Collections;
using Engine;

namespace App;

/// <summary>How a crew member stands, and what a mission has brought.</summary>
internal sealed class CrewXpSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var crew = Character.Get.crew.MaxBy(c => c.XpSaturated ? 0 : c.NormalizedXp % 1)!;
        Add<CrewXpSlider>("CrewXpBar").Set(crew.level, crew.xp, crew.xpForCurrentLevel, crew.xpForNextLevel);
        var gaining = Add<CrewXpSlider>("CrewXpBar");
        Later(() => gaining.StartRoutine(Gain(gaining, crew)));
    }

    private static IEnumerator Gain(CrewXpSlider bar, Crew crew)
    {
        var half = (crew.xp - crew.xpForCurrentLevel) / 3;
        yield return bar.AnimateXpGain(crew, half, half);
        yield return bar.AnimateTo(crew.level + 1, 0.2f);
    }
}
