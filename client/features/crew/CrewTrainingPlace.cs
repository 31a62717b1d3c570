/// <summary>The quarters of somebody who has something to learn. Without materials for that, missions teach.</summary>
public sealed class CrewTrainingPlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["crew_training", "crew_level_up"];

    public override void Open(Action? back)
    {
        if (NextStep.FindCrew(NextStep.CanTrain) is { } crew) CrewDetailsPanel.Open(crew).Then(panel => panel.LeadBack(back));
        else GamePlaces.Get<NextQuestPlace>().Open(back);
    }
}
