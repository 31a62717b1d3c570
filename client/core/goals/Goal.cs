using System.Collections;

namespace Core.Utility;

/// <summary>Tasks that run side by side. The goal is reached when all have succeeded, and fails as soon as one has failed.</summary>
public sealed class Goal
{
    private bool _running;
    private double _startTime;
    private Routine? _execution;

    public Goal(GoalManager manager, string name, int index, IEnumerable<GoalManager.PerformTask> tasks)
    {
        (Manager, Name, Index) = (manager, name, index);
        Tasks = [.. tasks.Select(perform => new Task(this, perform))];
        foreach (var task in Tasks) task.OnStatusChanged.Add(StatusChanged);
    }

    public Signal<Goal> OnGoalCompleted { get; } = new();
    public Signal<Goal> OnGoalFailed { get; } = new();
    public Signal<Goal> OnGoalRetry { get; } = new();

    public GoalManager Manager { get; }
    public string Name { get; }
    public int Index { get; }

    /// <summary>The tasks that run. After a retry, only those that had asked for it.</summary>
    public Task[] Tasks { get; private set; }

    /// <summary>The tasks that have asked to be run again, in the order in which they asked.</summary>
    public List<Task> RetryTasks { get; private set; } = [];

    /// <summary>The error of the last task that did not succeed.</summary>
    public string LastError { get; internal set; } = "";

    /// <summary>What to tell the player before the retry.</summary>
    public GoalError? DisplayError { get; internal set; }

    /// <summary>The seconds since the goal last started.</summary>
    public float Duration => (float)(Clock.UnscaledTime - _startTime);

    public bool Run()
    {
        if (_running) return false;
        _startTime = Clock.UnscaledTime;
        _running = true;
        _execution = Manager.StartRoutine(Execute(), Name);
        return true;
    }

    /// <summary>Runs the tasks that asked for it again. False when none did.</summary>
    public bool Retry()
    {
        if (RetryTasks.Count == 0) return false;
        (Tasks, RetryTasks) = ([.. RetryTasks], []);
        foreach (var task in Tasks) task.ResetForRetry();
        _running = true;
        _execution = Manager.StartRoutine(Execute(), Name);
        return true;
    }

    public void Abort()
    {
        foreach (var task in Tasks) task.Stop();
        _execution?.Stop();
        _running = false;
    }

    private IEnumerator Execute()
    {
        DisplayError = null;
        foreach (var task in Tasks)
        {
            task.Run(Manager);
            if (_running) continue;
            task.Stop();
            yield break;
        }
        while (IsExecuting()) yield return null;

        if (Tasks.Any(task => task.HasFailed))
        {
            Abort();
            OnGoalFailed.Raise(this);
        }
        else if (RetryTasks.Count > 0 && OnGoalRetry.HasListeners) OnGoalRetry.Raise(this);
        else OnGoalCompleted.Raise(this);
    }

    private bool IsExecuting()
    {
        foreach (var task in Tasks) task.FailOnError();
        return Tasks.Any(task => task.IsRunning) && !Tasks.Any(task => task.HasFailed);
    }

    private void StatusChanged(Task task)
    {
        if (task.ShouldRetry && !RetryTasks.Contains(task)) RetryTasks.Add(task);
    }
}
