/*
 * Runs three diagnostic helpers and judges them by their traces: messages in the log, text in a
 * file, and a console line that tells of a report to the server.
 */
using KelmTest;

namespace Tests.DevTools;

public sealed class DiagnosticsTests : GameTest
{
    [Fact]
    public void RecordsComeBackAsTheyWereWritten()
    {
        new SceneObject("check").Add<TestJsonSerializer>();
        Frames();
        var said = Logged.Select(entry => entry.Message).Where(message => message.StartsWith("TestJsonSerializer", StringComparison.Ordinal));
        Assert.Equal(["TestJsonSerializer: passed serialize in/out test", "TestJsonSerializer: Passed merge item in test", "TestJsonSerializer: Passed change value in List<T> item by id test"], said);
    }

    [Fact]
    public void TheLogGoesOnInAFile()
    {
        var path = Files.Data("my log.txt");
        File.WriteAllText(path, "earlier");
        // Set before the handler is added, as this preference is how it learns its path.
        Preferences.Set(VxlSteamLogHandler.logPathKey, path);
        var handler = new SceneObject("log").Add<VxlSteamLogHandler>();
        Frames();
        Log.Warning("watch out");
        handler.DestroyNow();
        Log.Warning("too late");
        // The old text stays in front, and the pattern ends after the first warning, so nothing
        // logged after DestroyNow may be written.
        Assert.Matches(@"^earlier\n\n=+ VXL Steam Log Started =+\n\n\n [\d-]+ [\d:]+ Warning \n watch out\n $", File.ReadAllText(path));
    }

    [Fact]
    public void MemoryIsReported()
    {
        WebGLMemoryStats.LogToGameServer("test");
        RunUntil(() => ConsoleLog.Lines.Any(line => line.Text == "Successfully logged data to game server."));
        Assert.Empty(ServerLog);
    }
}
