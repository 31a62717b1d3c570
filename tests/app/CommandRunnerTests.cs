/*
 * Gives command lines to a CommandRunner and checks that they run in order and that a refused one
 * stops the run. Run returns true only if the runner finished.
 */
using App;
using Tests.DevTools;

namespace Tests;

/// <summary>Commands of the command line.</summary>
public class CommandRunnerTests : ConsoleTest
{
    private static bool Run(params string[] commands)
    {
        var (runner, isOver) = (new CommandRunner(commands), false);
        // Frame both advances the runner and tells whether it is done, so its result is kept here.
        RunUntil(() => (isOver = runner.Frame()) || runner.HasFailed);
        return isOver;
    }

    [Fact]
    public void EachWaitsForTheOneBefore()
    {
        Server.Switches.Delay = TimeSpan.FromMilliseconds(50);
        var honor = Account.Instance.honor;
        Assert.True(Run("GIVEC honor 5", "SCRIPT wealth", "ROBME", "GIVEC honor 7"));
        // 5 and then 7 leave 7, not 12: GIVEC sets the value.
        Assert.Equal(7, Account.Instance.honor);
        Assert.NotEqual(7, honor);
        Assert.False(Loop.IsQuitting);
    }

    [Theory]
    [InlineData("NOPE")]
    [InlineData("GIVEC honor")]
    [InlineData("GIVEC honor -999999999")]
    [InlineData("XP 99999999 5")]
    public void OneThatIsRefusedEndsTheRun(string command)
    {
        Assert.False(Run(command, "GIVEC honor 5"));
        Assert.True(Loop.IsQuitting);
    }
}
