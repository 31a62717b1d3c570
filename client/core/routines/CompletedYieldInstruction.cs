namespace Core.Coroutines;

/// <summary>A wait that is already over.</summary>
public sealed class CompletedYieldInstruction : IWait
{
    private CompletedYieldInstruction() { }

    public static CompletedYieldInstruction Instance { get; } = new();

    public bool IsDone => true;
}
