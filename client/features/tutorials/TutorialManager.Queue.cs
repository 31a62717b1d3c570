using System.Collections;

/// <remarks>Runs the commands of tutorials, one after the other.</remarks>
public sealed partial class TutorialManager
{
    private readonly Queue<TutorialCommand> queue = [];
    private TutorialCommand? runningCommand;
    private Routine? _next;
    private int _run;
    private bool paused;
    private bool started;
    // Nothing is left to do, so the next command begins at once.
    private bool executeOnEnqueue;

    public Signal OnQueueEmpty { get; } = new();

    /// <summary>Without the one that runs.</summary>
    public int QueueSize => queue.Count;

    public bool HasCommands => queue.Count > 0 || runningCommand is not null;

    /// <summary>What runs, in red, and what waits. For the developer console.</summary>
    public string QueueInfo => string.Join("\n", queue.Select(command => command.Info)
        .Prepend(runningCommand is null ? null : $"<#FF0000FF>{runningCommand.Info}</color>").OfType<string>());

    /// <summary>Whether somebody speaks who goes before the visits to screens.</summary>
    public bool IsTeaching => queue.Append(runningCommand).Any(command => command is not null && !IsVisit(command.Tutorial));

    /// <summary>Whether the end of a visit, with what the player gets for it, is still to be told.</summary>
    public bool IsEndingVisit(string? except = null) =>
        queue.Append(runningCommand).Any(command => command is { State: TutorialStateMachine.Completed } && command.Tutorial != except && IsVisit(command.Tutorial));

    public bool HasCommand(TutorialCommand command) => command == runningCommand || queue.Contains(command);

    public void QueueCommand(TutorialCommand command) => QueueCommands([command], command.Tutorial, command.State, command.StateOrder);

    /// <summary>Queues all that a state asks for before the first begins: if that is done at once, the queue isn't empty yet.</summary>
    public void QueueCommands(IEnumerable<TutorialCommand> commands, string tutorial, string state, int order = 0)
    {
        MakeWayFor(tutorial);
        foreach (var command in commands)
        {
            (command.Tutorial, command.State, command.StateOrder) = (tutorial, state, order);
            queue.Enqueue(command);
        }
        if (queue.Count == 0) return;
        runningCommand?.CheckInterrupt();
        if (!executeOnEnqueue || queue.Count == 0) return;
        ExecuteNextCommand();
        // The others wait for it already.
        if (queue.Count > 0) runningCommand?.CheckInterrupt();
    }

    /// <summary>Until the game is loaded, commands wait.</summary>
    public void StartProcessingCommands()
    {
        started = true;
        if (runningCommand is null) ExecuteNextCommand();
    }

    /// <summary>The command that runs goes on.</summary>
    public void Pause(bool pause)
    {
        if (pause == paused) return;
        paused = pause;
        if (!paused && started && runningCommand is null) ExecuteNextCommand();
    }

    /// <summary>Forgets what waits. The next command doesn't wait for the one that runs.</summary>
    public void PrepareSkip()
    {
        queue.Clear();
        executeOnEnqueue = started;
    }

    public void ClearQueuedCommands()
    {
        queue.Clear();
        Forget();
        HandleEmptyQueue();
    }

    /// <summary>Forgets those of a tutorial that are next.</summary>
    public void ClearQueuedCommands(string tutorial)
    {
        while (queue.TryPeek(out var command) && command.Tutorial == tutorial) queue.Dequeue();
        if (!HasCommands) HandleEmptyQueue();
    }

    /// <summary>Ends the command that runs if it waits for a press on this element, which something else has taken.</summary>
    public void ForceFire(TutorialID target)
    {
        if (target.FullyQualifiedId is { } id && runningCommand?.IsTriggeredBy(id) == true) Complete(_run);
    }

    private void ExecuteNextCommand()
    {
        _next?.Stop();
        if (queue.Count == 0)
        {
            HandleEmptyQueue();
            return;
        }
        if (paused) return;
        executeOnEnqueue = false;
        runningCommand = queue.Dequeue();
        var run = ++_run;
        try { runningCommand.Execute(() => Complete(run)); }
        catch (Exception e)
        {
            // The player shall not be stuck with it.
            Log.Exception(e);
            Complete(run);
        }
    }

    /// <summary>One that has been forgotten meanwhile, or says it twice, changes nothing.</summary>
    private void Complete(int run)
    {
        if (run != _run || runningCommand is null) return;
        Forget();
        if (!queue.TryPeek(out var next)) HandleEmptyQueue();
        else if (next.SupportsImmediateExecution) ExecuteNextCommand();
        else _next = StartRoutine(ExecuteLater());
    }

    private void Forget()
    {
        runningCommand = null;
        _next?.Stop();
    }

    // What the command has opened or closed has settled then.
    private IEnumerator ExecuteLater()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        ExecuteNextCommand();
    }

    private void HandleEmptyQueue()
    {
        executeOnEnqueue = started;
        OnQueueEmpty.Raise();
        TutorialStateMachineManager.Instance.FireEvent("CommandQueueEmptied");
    }
}
