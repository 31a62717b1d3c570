/// <summary>The quarters of somebody for whom something to wear lies ready, or can be built.</summary>
public sealed class CrewEquipmentArea() : NavigationArea("CrewDetailsPanel", null, "crew_item_equip")
{
    protected override void Open(Action? returnAction) =>
        CrewDetailsPanel.Open(NextStep.FindCrew(static crew => NextStep.For(crew).What == NextStep.Kind.Equip) ?? NextStep.FindCrew(static crew => NextStep.For(crew).What == NextStep.Kind.Build)).Then(panel => panel.LeadBack(returnAction));
}
