/// <summary>The quarters of whoever lacks least to be immortal, of those for whom something can be done now. Without anybody, missions help.</summary>
public sealed class CrewPerfectionPlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["crew_immortalize"];

    public override void Open(Action? back)
    {
        var crew = Character.Get.crew.Where(static crew => !crew.IsImmortal && NextStep.For(crew).What is not NextStep.Kind.None).MaxBy(static crew => (crew.rarity >= crew.maxRarity, crew.level));
        if (crew is not null) CrewDetailsPanel.Open(crew).Then(panel => panel.LeadBack(back));
        else GamePlaces.Get<NextQuestPlace>().Open(back);
    }
}
