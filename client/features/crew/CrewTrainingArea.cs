/// <summary>The quarters of somebody who has something to learn.</summary>
public sealed class CrewTrainingArea() : NavigationArea("CrewDetailsPanel", null, "crew_training", "crew_level_up")
{
    protected override void Open(Action? returnAction) => CrewDetailsPanel.Open(NextStep.FindCrew(NextStep.CanTrain)).Then(panel => panel.LeadBack(returnAction));
}
