/*
 * Runs the version check as a task of a GoalManager against the version the server names, and
 * compares the status in which the task comes to rest.
 */
using Core.Config;
using Core.Loading.Tasks;
using Core.Utility;

namespace Tests.Boot;

public sealed class MinimumVersionTests : GameTest
{
    [Theory]
    [InlineData("0.9.12\n", "Success")]
    [InlineData("{0}", "Success")]
    [InlineData("{0}.1", "Failed")]
    [InlineData("999.0", "Failed")]
    [InlineData("1.0.x", "Retry")]
    [InlineData("", "Retry")]
    public void OnlyAClientThatIsTooOldIsStopped(string minimum, string outcome)
    {
        ConfigDatabase.Init("config-defaults");
        // Format puts the client's own version in place of {0}. The same version is enough, while
        // one more part, as in {0}.1, already asks for a newer client. What cannot be read leads
        // to Retry and not to a stop.
        Server.Switches.MinimumClientVersion = minimum = string.Format(minimum, BuildVersion.ClientVersion);
        string? needed = null;
        var manager = new SceneObject("Startup").Add<GoalManager>();
        var goal = manager.AddGoalWithTasks("Version", [new CheckMinimumVersion(version => needed = version).PerformTask]);
        manager.Run();
        RunUntil(() => goal.Tasks[0].CurrentStatus is not (Core.Utility.Task.Status.Pending or Core.Utility.Task.Status.Executing));
        Assert.Equal(outcome, $"{goal.Tasks[0].CurrentStatus}");
        Assert.Equal(outcome == "Failed" ? minimum : null, needed);
    }
}
