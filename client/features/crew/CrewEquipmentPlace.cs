/// <summary>The quarters of somebody for whom something to wear lies ready, or can be built, or at least found.</summary>
public sealed class CrewEquipmentPlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["crew_item_equip"];

    public override void Open(Action? back) =>
        CrewDetailsPanel.Open(NextStep.FindCrew(static crew => NextStep.For(crew).What == NextStep.Kind.Equip) ?? NextStep.FindCrew(static crew => NextStep.For(crew).What == NextStep.Kind.Build) ?? NextStep.FindCrew(NextStep.CanWearMore)).Then(panel => panel.LeadBack(back));
}
