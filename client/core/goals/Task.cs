/*
 * Wraps one routine and turns the outcome it reports into a status that its goal can poll and
 * listen to. The goal starts the routine with Run; the routine then calls Success, Failed or
 * Retry, which set the status and raise OnStatusChanged. The goal waits while a task is running,
 * and resets the tasks that asked for a retry before it runs them again.
 */
using System.Collections;

namespace Core.Utility;

/// <summary>One piece of work of a goal: a routine that reports its own outcome, once a run.</summary>
public sealed class Task
{
    private readonly Goal _goal;
    private readonly GoalManager.PerformTask _performTask;
    private readonly List<string> _auditLog = [];
    private IEnumerator _action;
    private Routine? _routine;

    internal Task(Goal goal, GoalManager.PerformTask performTask)
    {
        (_goal, _performTask) = (goal, performTask);
        _action = performTask(this);
    }

    public enum Status { Pending, Executing, Success, Failed, Retry }

    public Signal<Task> OnStatusChanged { get; } = new();

    public Status CurrentStatus { get; private set; }

    public bool IsRunning => CurrentStatus == Status.Executing;
    public bool HasFailed => CurrentStatus == Status.Failed;
    public bool ShouldRetry => CurrentStatus == Status.Retry;
    public bool IsDone => CurrentStatus is Status.Success or Status.Failed;

    public bool Run(GoalManager manager)
    {
        if (IsRunning) return false;
        // Set before the routine starts, so that an outcome reported during the start is not
        // overwritten.
        CurrentStatus = Status.Executing;
        _routine = manager.StartRoutine(_action, _goal.Name);
        return true;
    }

    public void Success() => Report(Status.Success);

    public void Retry(string error = "", GoalError? displayError = null)
    {
        _goal.LastError = error;
        // A retry without a message keeps the one that another task of this run has set.
        _goal.DisplayError = displayError ?? _goal.DisplayError;
        Report(Status.Retry);
    }

    public void Failed(string error = "")
    {
        _goal.LastError = error;
        Report(Status.Failed);
    }

    /// <summary>Tells the listeners without a new status.</summary>
    public void Completed() => OnStatusChanged.Raise(this);

    public CompletionWait WaitForComplete() => new(this);

    public void LogAudit(string? text)
    {
        if (text is not null) _auditLog.Add(text);
    }

    public void PrintAuditLog()
    {
        Log.Info("[Task] Failure Audit Log:");
        foreach (var entry in _auditLog) Log.Info($"[Task] {entry}");
    }

    internal void ResetForRetry()
    {
        CurrentStatus = Status.Pending;
        // An enumerator that has run can't be started over, so a retry needs a fresh one.
        _action = _performTask(this);
    }

    /// <summary>A routine that broke off will never report.</summary>
    internal void FailOnError()
    {
        // Without this the status would stay at Executing and the goal would go on waiting. An
        // error after a report changes nothing.
        if (IsRunning && _routine?.Error is { } error) Failed(error.Message);
    }

    internal void Stop() => _routine?.Stop();

    private void Report(Status status)
    {
        CurrentStatus = status;
        OnStatusChanged.Raise(this);
    }

    public sealed class CompletionWait(Task task) : IWait
    {
        /// <summary>
        /// A retry ends the wait too, though the task's own IsDone is false then.
        /// </summary>
        public bool IsDone => !task.IsRunning;
    }
}
