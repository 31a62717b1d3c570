/// <summary>The quarters of somebody for whom something to wear lies ready, or can be built, or at least found.</summary>
public sealed class CrewEquipmentPlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["crew_item_equip"];

    public override void Open(Action? back) => CrewDetailsPanel.Open(Whose(NextStep.Kind.Equip) ?? Whose(NextStep.Kind.Build) ?? Whose(NextStep.Kind.Find) ?? NextStep.FindCrew(NextStep.CanWearMore))
        .Then(panel => panel.LeadBack(back));

    private static Crew? Whose(NextStep.Kind step) => NextStep.FindCrew(crew => NextStep.For(crew).What == step);
}
