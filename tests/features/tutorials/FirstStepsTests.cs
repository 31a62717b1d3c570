namespace Tests;

public sealed class FirstStepsTests : TutorialCommandTest
{
    [Fact]
    public void SeatCompletes()
    {
        var panel = Open<ConflictCrewSelectPanel>();
        var command = Queue("'command': 'tooltip', 'target': 'ConflictCrewSelectPanel:board', 'text': 'x', 'instruction': 'y', 'ui_triggers': ['ConflictCrewSelectPanel:seat_1', 'ConflictCrewSelectPanel:seat_2']");
        Frames(60);
        Press("Choose somebody");
        Assert.False(Manager.HasCommand(command));
    }
}
