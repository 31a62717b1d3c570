/// <summary>Does nothing.</summary>
[TutorialCommandType("noop")]
public sealed class NoopCommand : TutorialCommand
{
    public override void Serialize(IStreamSerializer s) { }

    /// <summary>
    /// Completes within the call itself, so nothing is waited for.
    /// </summary>
    public override void Execute(Action onComplete) => onComplete();
}
