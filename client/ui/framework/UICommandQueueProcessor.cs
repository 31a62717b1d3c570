using System.Collections;

/// <summary>Runs commands one after another, each to its end, as long as the screen that owns it is there.</summary>
public sealed class UICommandQueueProcessor(Component host)
{
    private readonly Queue<UICommand> queue = [];
    private Routine? processor;

    public void Start()
    {
        Stop();
        processor = host.StartRoutine(Process());
    }

    /// <summary>Breaks off the command that runs. Those that wait stay for the next start.</summary>
    public void Stop() => processor?.Stop();

    /// <summary>Drops the commands that wait. The one that runs goes on to its end.</summary>
    public void Clear() => queue.Clear();

    public void Enqueue(UICommand command) => queue.Enqueue(command);

    private IEnumerator Process()
    {
        while (true)
        {
            if (queue.TryDequeue(out var command)) yield return command.Execute();
            yield return null;
        }
    }
}
