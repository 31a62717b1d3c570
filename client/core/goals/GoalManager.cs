using System.Collections;

namespace Core.Utility;

/// <summary>Runs goals one after another and reports its progress. Whether to try again is for its owner to decide.</summary>
public sealed class GoalManager : Component
{
    private List<Goal> goals = [];
    private Queue<Goal> pendingGoals = new();

    /// <summary>Makes the routine that does a task's work and reports its outcome.</summary>
    public delegate IEnumerator PerformTask(Task task);

    public Signal<Goal> OnGoalStart { get; } = new();
    public Signal<Goal> OnGoalComplete { get; } = new();
    public Signal<Goal> OnGoalFailed { get; } = new();
    public Signal<Goal> OnGoalRetry { get; } = new();

    /// <summary>Raised at the end of the run: true when all goals are reached.</summary>
    public Signal<bool> OnFinished { get; } = new();

    /// <summary>Raised with the share of the goals that are reached, below 1.</summary>
    public Signal<float> OnProgress { get; } = new();

    public Goal? CurrentGoal { get; private set; }
    public new bool IsRunning { get; private set; }

    protected override void OnFrame() => StartNext();
    protected override void OnLateFrame() => StartNext();

    public Goal AddGoalWithTasks(string name, IEnumerable<PerformTask> tasks) => Add(new(this, name, goals.Count, tasks));

    public Goal Add(Goal goal)
    {
        goal.OnGoalCompleted.Add(Completed);
        goal.OnGoalFailed.Add(Failed);
        goal.OnGoalRetry.Add(Retrying);
        goals.Add(goal);
        return goal;
    }

    /// <summary>Begins with the first goal in the next frame. False when the goals run already.</summary>
    public bool Run()
    {
        if (IsRunning) return false;
        pendingGoals = new(goals);
        CurrentGoal = null;
        return IsRunning = true;
    }

    /// <summary>Stops everything and forgets goals and listeners.</summary>
    public void Clear()
    {
        foreach (var goal in goals) goal.Abort();
        (goals, pendingGoals, CurrentGoal, IsRunning) = ([], new(), null, false);
        foreach (var signal in new[] { OnGoalStart, OnGoalComplete, OnGoalFailed, OnGoalRetry }) signal.Clear();
        OnFinished.Clear();
        OnProgress.Clear();
    }

    public void PrintAuditState()
    {
        foreach (var goal in goals)
            foreach (var task in goal.Tasks) task.PrintAuditLog();
    }

    private void StartNext()
    {
        while (IsRunning && CurrentGoal is null && pendingGoals.TryPeek(out var goal))
        {
            CurrentGoal = goal;
            OnGoalStart.Raise(goal);
            if (CurrentGoal != goal) continue;
            goal.Run();
            if (pendingGoals.Count > 0) OnProgress.Raise(1 - (float)pendingGoals.Count / goals.Count);
        }
    }

    private void Completed(Goal goal)
    {
        // A goal of an earlier run may still be tried again.
        if (goal != CurrentGoal) return;
        pendingGoals.Dequeue();
        CurrentGoal = null;
        OnGoalComplete.Raise(goal);
        if (!IsRunning || pendingGoals.Count > 0) return;
        IsRunning = false;
        OnFinished.Raise(true);
    }

    private void Failed(Goal goal)
    {
        if (goal != CurrentGoal) return;
        CurrentGoal = null;
        IsRunning = false;
        OnGoalFailed.Raise(goal);
        OnFinished.Raise(false);
    }

    private void Retrying(Goal goal)
    {
        if (goal == CurrentGoal) OnGoalRetry.Raise(goal);
    }
}
