/*
 * Checks that a brace without arguments is logged untouched, and that the filter matches the
 * formatted message, case included.
 */
using Core.Spew;

namespace Tests;

public class LoggerTests : EngineTest
{
    public override void Dispose()
    {
        // The filter is static and would outlast this test.
        Logger.filter = "";
        base.Dispose();
    }

    [Fact]
    public void TheFilterReadsTheFinishedText()
    {
        ChatLogger.Log("{plain");
        Logger.DoSpew("{plain");
        Logger.filter = "Wren";
        ChatLogger.LogFormat("Hello {0}", "Wren");
        ChatLogger.LogFormat("Hello {0}", "wren");
        Assert.Equal(["{plain", "{plain", "Hello Wren"], Logged.Select(entry => entry.Message));
    }
}
