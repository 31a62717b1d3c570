/*
 * Runs goals made of coroutine tasks through a GoalManager and compares the order of its
 * callbacks. Listen turns each callback into a line in _events, and After builds a task that waits
 * some frames and then reports success, failure or a wish to retry. The tests add goals, call Run,
 * let frames pass and read the list, so both the content and the order of the events are pinned.
 */
using System.Collections;
using System.Globalization;
using Core.Utility;
using GoalTask = Core.Utility.Task;

namespace Tests;

public class GoalManagerTests : EngineTest
{
    private readonly GoalManager _manager;
    private readonly List<string> _events = [];

    public GoalManagerTests()
    {
        _manager = new SceneObject("Startup").Add<GoalManager>();
        Listen();
    }

    /// <summary>
    /// Kept apart from the constructor because Clear also drops the callbacks, so a test that goes
    /// on after Clear has to call this again.
    /// </summary>
    private void Listen()
    {
        _manager.OnProgress.Add(share => _events.Add(share.ToString("0.00", CultureInfo.InvariantCulture)));
        _manager.OnGoalComplete.Add(goal => _events.Add($"{goal.Name} done"));
        _manager.OnGoalFailed.Add(goal => _events.Add($"{goal.Name} failed: {goal.LastError}"));
        _manager.OnGoalRetry.Add(goal => _events.Add($"{goal.Name} again"));
        _manager.OnFinished.Add(success => _events.Add(success ? "finished" : "broken off"));
    }

    /// <summary>
    /// With zero frames the task reports in its first step, without yielding. A report that throws
    /// does so inside the coroutine, which is how a broken task is made.
    /// </summary>
    private static GoalManager.PerformTask After(int frames, Action<GoalTask> report)
    {
        IEnumerator Perform(GoalTask task)
        {
            for (var i = 0; i < frames; i++) yield return null;
            report(task);
        }
        return Perform;
    }

    [Fact]
    public void GoalsFollowOneAnother()
    {
        _manager.AddGoalWithTasks("a", [After(2, t => t.Success())]);
        _manager.AddGoalWithTasks("b", [After(0, t => t.Success()), After(3, t => t.Success())]);
        _manager.AddGoalWithTasks("c", [After(2, t => t.Success())]);
        Assert.True(_manager.Run());
        // A second Run during a run is refused and changes nothing.
        Assert.False(_manager.Run());
        Frames(20);
        // Progress is the share of goals completed when a goal starts, so the second of three
        // shows 0.33; the end is told by "finished" and not by 1.00. Goal b waits for its slower
        // task.
        Assert.Equal(["0.00", "a done", "0.33", "b done", "0.67", "c done", "finished"], _events);
        Assert.Equal((false, null), (_manager.IsRunning, _manager.CurrentGoal));
    }

    [Fact]
    public void OneFailureEndsTheRunAndTheOtherTasks()
    {
        var went = false;
        _manager.AddGoalWithTasks("a", [After(1, t => t.Retry()), After(1, t => t.Failed("no network")), After(5, _ => went = true)]);
        _manager.AddGoalWithTasks("b", [After(0, _ => went = true)]);
        _manager.Run();
        Frames(10);
        // Failure outranks the retry wished for in the same frame. It also stops the five-frame
        // task and keeps goal b from starting, which the flag confirms.
        Assert.Equal(["0.00", "a failed: no network", "broken off"], _events);
        Assert.False(went);
    }

    [Fact]
    public void ATaskThatBreaksOffHasFailed()
    {
        _manager.AddGoalWithTasks("a", [After(1, _ => throw new InvalidOperationException("oh"))]);
        _manager.Run();
        Frames(5);
        // The exception's message becomes the goal's LastError.
        Assert.Equal(["0.00", "a failed: oh", "broken off"], _events);
    }

    [Fact]
    public void OnlyTasksThatAskedForItRunAgain()
    {
        int first = 0, second = 0;
        var goal = _manager.AddGoalWithTasks("a", [
            After(1, t => { first++; t.Success(); }),
            After(1, t => { if (++second < 2) t.Retry("busy", new("Sorry", "Again?")); else t.Success(); })]);
        _manager.AddGoalWithTasks("b", [After(1, t => t.Success())]);
        // Nothing has asked for a retry yet, so the call is refused.
        Assert.False(goal.Retry());
        _manager.Run();
        Frames(10);
        // The goal now waits: ten frames bring neither failure nor the next goal until Retry is
        // called.
        Assert.Equal(["0.00", "a again"], _events);
        Assert.Equal(("busy", "Again?"), (goal.LastError, goal.DisplayError?.body));

        Assert.True(goal.Retry());
        Frames(10);
        Assert.Equal(["a done", "0.50", "b done", "finished"], _events[2..]);
        // The task that succeeded is not run again, and the retry sends no second progress event
        // for the goal.
        Assert.Equal((1, 2), (first, second));
    }

    [Fact]
    public void ClearForgetsARunAndItsLateRetry()
    {
        var old = _manager.AddGoalWithTasks("old", [After(1, t => t.Retry())]);
        _manager.Run();
        Frames(5);
        _manager.Clear();
        _events.Clear();
        Listen();

        _manager.AddGoalWithTasks("new", [After(4, t => t.Success())]);
        _manager.Run();
        // The old goal is still waiting for a retry when Clear runs. Calling it afterwards must
        // not disturb the new run, whose task is still under way.
        old.Retry();
        Frames(20);
        Assert.Equal(["0.00", "new done", "finished"], _events);
    }
}
