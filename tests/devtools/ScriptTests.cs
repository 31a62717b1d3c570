/*
 * Runs scripts of console lines through the host and compares what they print. Script clears the
 * log, starts the lines and lets the game run until the host is idle, so the returned text belongs
 * to that one run; variables set with a colon outlive it and reach the next.
 */
namespace Tests.DevTools;

public sealed class ScriptTests : ConsoleTest
{
    private string Script(string text, params string[] arguments)
    {
        ConsoleLog.Clear();
        Host.RunLines(text, [], arguments);
        RunUntil(() => !Host.IsBusy);
        return string.Join('\n', ConsoleLog.Lines.Select(line => line.Text));
    }

    [Fact]
    public void ALineBeginsWhenTheOneBeforeHasBeenAnswered()
    {
        var member = Character.Get.crew.First(m => m.level < 90);
        // The symbol in angle brackets becomes the member's id, {0} and {1} become "100" and "c",
        // and {nobody}, which is not set, leaves its bare name. The two commas in "a,,b" turn into
        // two blanks. The remark and the empty line print nothing.
        var said = Script($"# nobody says this\r\n\r\n:who = <{member.symbol}>\r\nXP {{who}} {{0}}\r\nECHO a,,b {{1}} {{who}} {{nobody}}\r\n", "100", "c");
        Assert.Equal($"granting xp to crew...\nRequest succeeded\na  b c {member.id} nobody", said);
    }

    [Fact]
    public void AFaultEndsTheScriptAndVariablesStay()
    {
        Assert.StartsWith("one\nThe script ends at \":a = 2\"", Script(":a = 1\nECHO one\n:a = 2\nECHO two"));
        // The value from the script before is still 1; once cleared, {a} prints its own name.
        Assert.Equal("1\na", Script("ECHO {a}\n:clear_variables\nECHO {a}"));
        Assert.Equal("XP broke off: The input string 'x' was not in a correct format.", Script($"XP {Character.Get.crew[0].id} x\nECHO two"));
        Assert.Contains("The input string 'x'", Say("LAST-ERROR"));
        Assert.Equal("Command :ODD not found.", Script(":odd line"));
    }

    [Fact]
    public void ManyLinesRunInOneFrameWithoutDeepeningTheStack()
    {
        var (frame, lines) = (Clock.Frame, string.Join('\n', Enumerable.Repeat("ECHO x", 20_000)));
        Script(lines);
        Assert.Equal(frame, Clock.Frame);
    }

    /// <summary>
    /// A name leading out of the scripts folder is answered like one that does not exist.
    /// </summary>
    [Theory]
    [InlineData("SCRIPT -verbose", "usage: SCRIPT [options] <scriptName>")]
    [InlineData("SCRIPT nobody.txt", "Unable to open script file: scripts/nobody")]
    [InlineData("SCRIPT ../config-defaults", "Unable to open script file: scripts/../config-defaults")]
    public void OnlyScriptsAreRun(string line, string answer) => Assert.Equal(answer, Say(line));

    [Fact]
    public void TheScriptsOfTheGameWork()
    {
        var troubles = ConsoleLog.Troubles;
        // Resource names carry the folder but no ending, so the folder is cut off and ".txt"
        // added.
        foreach (var name in Resources.Names.Where(name => name.StartsWith("scripts/", StringComparison.Ordinal)))
            Assert.EndsWith("Script execution complete.", Say($"SCRIPT -Verbose {name["scripts/".Length..]}.txt"));
        Assert.Equal(troubles, ConsoleLog.Troubles);
        Assert.True(Account.Instance.honor > 250_000);
    }
}
