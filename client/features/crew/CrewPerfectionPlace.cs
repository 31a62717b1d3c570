/// <summary>The quarters of whoever lacks least to be immortal.</summary>
public sealed class CrewPerfectionPlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["crew_immortalize"];

    public override void Open(Action? back) => CrewDetailsPanel.Open(Character.Get.crew.Where(static crew => !crew.IsImmortal).MaxBy(static crew => (crew.rarity >= crew.maxRarity, crew.level)))
        .Then(panel => panel.LeadBack(back));
}
