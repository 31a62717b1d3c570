/// <summary>Whatever the captain would go on with, wherever that is.</summary>
public sealed class NextQuestPlace : GamePlace
{
    public override IReadOnlyList<string> Tasks => ["quest"];

    public override void Open(Action? back) => NextGoal.GoOn();
}
