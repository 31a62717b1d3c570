/*
 * Checks what the game learns from its surroundings and keeps on disk: the build's version text,
 * the launch link's parameters, the report log and lists among the preferences. The link and the
 * analytics switch are static, so Dispose puts them back before the base class cleans up;
 * otherwise they would leak into later tests.
 */
using Core.OS;
using Core.Reporting;
using Kelm.Scripts.Utility;

namespace Tests;

public class DeviceTests : EngineTest
{
    public override void Dispose()
    {
        Machine.LaunchLink = null;
        DeepLink.Reset();
        FirebaseDelegate.AnalyticsEnabled = false;
        base.Dispose();
    }

    [Fact]
    public void TheBuildTellsItsVersion()
    {
        const string text = "COMMIT_SHA:\r\nCLIENT_VERSION:  7.4.1\r\nBUILD_NUMBER: x";
        Assert.True(BuildVersion.TryReadValue(text, "CLIENT_VERSION", out var version));
        Assert.True(BuildVersion.TryReadValue(text, "COMMIT_SHA", out var revision));
        Assert.False(BuildVersion.TryReadValue(text, "GIT_BRANCH", out _));
        Assert.Equal(("7.4.1", ""), (version, revision));
        // A part that is no number, as in 7.x, makes the comparison false instead of throwing.
        Assert.Equal([true, true, false, false], new[] { "7.4.1", "8.0.0", "7.3.9", "7.x" }.Select(v => BuildVersion.IsAtLeast(v, 7, 4, 0)));
        Assert.True(BuildVersion.ClientVersionAtLeast(1, 0, 0));
    }

    [Fact]
    public void LinksHaveParameters()
    {
        Machine.LaunchLink = "halden-reach://open?server=staging&flag&Profile=1&x=a=b&y=a%20b";
        // Names match in any case, a value ends at a second equals sign, escapes stay undecoded,
        // and a bare flag counts as absent and yields the fallback.
        Assert.Equal(["staging", "1", "a", "a%20b", "no"], new[] { "server", "profile", "X", "y", "flag" }.Select(name => DeepLink.GetParameter(name, "no")));
        Assert.Equal("staging", DeepLink.GetDynamicParameter("server"));

        Machine.LaunchLink = "halden-reach://open?server=live";
        DeepLink.RefreshUrl();
        // GetParameter stays with the link read first, while GetDynamicParameter follows
        // RefreshUrl.
        Assert.Equal(("staging", "live"), (DeepLink.GetParameter("server"), DeepLink.GetDynamicParameter("server")));
        Machine.LaunchLink = "halden-reach://open?server=live?x";
        DeepLink.RefreshUrl();
        Assert.Equal("", DeepLink.GetDynamicParameter("server"));
    }

    [Fact]
    public void OnlyAllowedReportsAreKept()
    {
        FirebaseDelegate.SetUserId("42");
        FirebaseDelegate.TrackLevelAchieved(3);
        FirebaseDelegate.AnalyticsEnabled = true;
        FirebaseDelegate.TrackShipBattleEnd("pvp", true);
        Reporter.Current.Error(new InvalidOperationException("oh"));
        var lines = File.ReadAllLines(Files.Data("reports.log"));
        // The level event came before the switch was turned on and is dropped, which leaves the
        // battle event and the error.
        Assert.Equal(2, lines.Length);
        Assert.Contains("""
            "user":"42","event":"ship_battle_end","parameters":{"mission_symbol":"pvp","succeess":"True"}
            """, lines[0]);
        Assert.Contains("oh", lines[1]);
    }

    [Fact]
    public void ListsAreKeptAmongThePreferences()
    {
        var list = new PlayerPrefsList("seen");
        Assert.Empty(list.Value);
        list.AddItem("a\"b");
        list.AddItem("a\"b");
        list.RemoveItem("a\"b");
        // Duplicates are stored and RemoveItem takes out one of them, so two additions and one
        // removal leave one entry.
        Assert.Equal("[\"a\\\"b\"]", Preferences.GetText("seen"));
        Assert.Equal((true, false), (list.ContainsItem("a\"b"), list.ContainsItem("A\"B")));

        Preferences.Set("seen", """["a",1,null]""");
        // Entries that are not strings keep their place as null, whereas text that cannot be
        // parsed gives an empty list.
        Assert.Equal(["a", null, null], list.Value);
        Preferences.Set("seen", "{");
        Assert.Empty(list.Value);
    }
}
