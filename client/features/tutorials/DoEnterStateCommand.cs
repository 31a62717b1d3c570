/// <summary>Stands, among what is done after a new start of the game, for all that is done when the state is entered.</summary>
[TutorialCommandType("do_enter_commands")]
public sealed class DoEnterStateCommand : TutorialCommand
{
    public override void Execute(Action onComplete) => throw new InvalidOperationException("The commands that it stands for run in its place");

    public override void Serialize(IStreamSerializer s) { }
}
