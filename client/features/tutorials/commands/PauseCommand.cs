/// <summary>Stops the game's time, or has it go on.</summary>
[TutorialCommandType("pause")]
public sealed class PauseCommand : TutorialCommand
{
    private bool pause;

    public override bool SupportsImmediateExecution => true;

    public override void Serialize(IStreamSerializer s) => s.Serialize("pause", ref pause);

    public override void Execute(Action onComplete)
    {
        Clock.Scale = pause ? 0 : 1;
        onComplete();
    }
}
