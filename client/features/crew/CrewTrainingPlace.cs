/// <summary>The quarters of somebody who has something to learn.</summary>
public sealed class CrewTrainingPlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["crew_training", "crew_level_up"];

    public override void Open(Action? back) => CrewDetailsPanel.Open(NextStep.FindCrew(NextStep.CanTrain)).Then(panel => panel.LeadBack(back));
}
