/*
 * Drives the console through keys, touches and typed lines to settle who may open it, what HELP
 * lists, how typing, history and copying behave, and which secrets stay masked. The base class
 * starts here without the admin right, so the tests hand it out through GiveRight, which edits the
 * server's record and makes the client fetch it. View finds the console window anew at each use
 * and is null until it was first opened.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Tests.DevTools;

/// <summary>Who has the console, how it opens, and what it keeps to itself.</summary>
public sealed class ConsoleTests() : ConsoleTest(isAdmin: false)
{
    private static ConsoleView? View => SceneTree.FindFirst<ConsoleView>();

    [Fact]
    public void TheConsoleComesAndGoesWithTheRight()
    {
        // F1 toggles, so this needs a closed console to start from and, with the right, leaves it
        // open. A view that was never made counts as closed.
        void Expect(bool isThere)
        {
            Assert.Equal((isThere, isThere), (ConsoleController.IsEnabled, CommandDatabase.Find("help") is not null));
            Player.Press(Key.F1);
            Assert.Equal(isThere, View?.IsOpen == true);
        }
        Expect(false);
        GiveRight(true);
        Expect(true);
        GiveRight(false);
        Assert.False(View!.IsOpen);
        Expect(false);

        // Another player, whose rights are another record.
        NetMsg.Reset();
        Account.Reset();
        Account.FullReset();
        SignInAsVeteran();
        Frames(2);
        Expect(true);
        Player.Press(Key.F1);
        GiveRight(false);
        Expect(false);
    }

    [Fact]
    public void HelpListsAllInOrderAndExplainsOne()
    {
        GiveRight(true);
        // Names are matched without regard to case, and a run of blanks parts words as one blank
        // does.
        Assert.Equal("Help information about ECHO\n\tDescription: Repeat message to console.\n\tUsage: ECHO <message>", Say("help  echo"));
        Assert.Equal("Cannot find help information about NOPE. Are you sure it is a valid command?", Say("HELP nope"));
        Assert.Equal("Command NOPE not found.", Say("nope"));
        Assert.Equal("one two", Say("ECHO one   two"));

        var lines = Say("HELP").Split('\n');
        Assert.Equal("Listing commands:", lines[0]);
        string[] expected = ["dfp reset", "GIVEC <symbol>", "GIVEC <symbol>", "ROBME", "np <amount>", "APP-URL", "BACKGROUND", "BACKGROUND", "CHARACTER-XP", "XP <crew-id>", "SLOW-SERVER"];
        // FindIndex gives -1 for a usage that begins no line, which the next check catches. A
        // usage named twice finds the same line twice, and equal places still count as ordered.
        var places = expected.Select(usage => Array.FindIndex(lines, line => line.StartsWith(usage, StringComparison.Ordinal))).ToList();
        Assert.DoesNotContain(-1, places);
        Assert.Equal(places.Order(), places);
        Assert.Equal(CommandDatabase.All.Sum(command => $"{command.Usage} - {command.Description}".Split('\n').Length) + 2, lines.Length);
    }

    [Fact]
    public void OneTypesWithHistoryAndCompletionAndCopiesTheOutput()
    {
        GiveRight(true);
        Player.Press(Key.F1);
        Frames(30);
        Player.Type("give-c");
        Player.Press(Key.Tab);
        var entry = View!.Object.GetInChildren<TextEntry>()!;
        Assert.Equal("GIVE-CREW ", entry.Value);
        Player.Press(Key.Tab);
        Assert.Equal("GIVE-CURRENCY ", entry.Value);
        Player.Press(Key.Enter);
        Assert.Contains(ConsoleLog.Lines, line => line is { Kind: ConsoleLineKind.Trouble, Text: "\tUsage: GIVEC <symbol> <amount>" });

        Player.Type("ECHO hello");
        Player.Press(Key.Enter);
        // A draft that isn't sent. Two steps up reach GIVE-CURRENCY, kept without its trailing
        // blank; two steps down must bring the draft back.
        Player.Type("dra");
        Player.Press(Key.Up);
        Player.Press(Key.Up);
        Assert.Equal("GIVE-CURRENCY", entry.Value);
        Player.Press(Key.Down);
        Assert.Equal("ECHO hello", entry.Value);
        Player.Press(Key.Down);
        Assert.Equal("dra", entry.Value);

        Player.Click(View.Object.GetAllInChildren<ConsoleRow>().Single(row => row.Object.GetInChildren<Text>()!.Value == "hello"));
        Assert.Equal("hello", Clipboard.Text);
        Press("copy");
        Assert.EndsWith("> ECHO hello\nhello", Clipboard.Text);
        Player.Press(Key.Escape);
        Frames(30);
        Assert.Equal((false, false), (View.IsOpen, entry.Object.IsActive));
    }

    [Fact]
    public void ThreeFingersSwipeItOpenOnce()
    {
        GiveRight(true);
        // Sets the fingers 100 apart, all shifted by x. The swipe isn't yet one at 20 but is at
        // 24; going on to 100 mustn't toggle again until the fingers were lifted.
        void Touch(float x, int fingers = 3)
        {
            for (var i = 0; i < fingers; i++) Player.Touch(i, new(100 * i + x / Canvas.Scale, 0));
        }
        Touch(0);
        Touch(20);
        Assert.Null(View);
        Touch(24);
        Assert.True(View!.IsOpen);
        Touch(100);
        Assert.True(View.IsOpen);
        for (var i = 0; i < 3; i++) Player.Lift(i);
        Touch(0);
        Touch(30);
        Assert.False(View.IsOpen);
    }

    [Fact]
    public void SecretsAreNeverShown()
    {
        GiveRight(true);
        const string Secret = "s3cr3t-of-the-captain";
        var own = CorvaneEngine.AccessToken.TokenInstance!.Token;
        var save = $$"""{"token":"{{Secret}}","refreshToken":"{{Secret}}","expiresAt":"2031-01-01"}""";
        Preferences.Set("old_access_token", Secret);
        Preferences.Set("save", save);
        string[] lines =
        [
            "PPREF get old_access_token", $"PPREF set access_token {Secret}", "PPREF get save", "PPREF get access_token", $"ECHO {own}", "CONFIG list", "TOKEN",
            $"WIN-DECODE-CLOUD {Convert.ToBase64String(Encoding.UTF8.GetBytes(save))}", $"WIN-DECODE-CLOUD {Convert.ToBase64String(Encoding.Unicode.GetBytes(save))}",
        ];
        Logged.Clear();
        foreach (var line in lines) Say(line);
        var said = string.Join('\n', Logged.Select(entry => entry.Message));
        Assert.Contains(ConsoleSecrets.Hidden, said);
        // Disguised forms count as leaks too: both Base64 arguments, and the 12 characters that
        // begin the save when its UTF-8 bytes are read as UTF-16.
        string[] secrets = [Secret, own, lines[^1].Split(' ')[1], lines[^2].Split(' ')[1], Encoding.Unicode.GetString(Encoding.UTF8.GetBytes(save))[..12]];
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, said));
        // Harmless text is still decoded both ways: three bytes make one UTF-16 character and a
        // leftover byte, shown as U+FFFD, then abc in UTF-8.
        Assert.Equal("Decoding YWJj\nDecoding result : 扡\uFFFD\nDecoding result : abc\n", Say("WIN-DECODE-CLOUD YWJj"));
    }

    /// <summary>
    /// Replaces the whole entitlements record, with the right as a claimed entry or none. Without
    /// the refresh that follows, the client would go on with its old rights.
    /// </summary>
    private void GiveRight(bool isAdmin)
    {
        Server.Edit(player => player.Account["entitlements"] = new JsonObject
        {
            ["granted"] = new JsonArray(),
            ["claimed"] = isAdmin ? new JsonArray(new JsonObject { ["symbol"] = "game_admin_permission", ["state"] = "claimed" }) : new JsonArray(),
        });
        Run(NetMsg.Get("entitlement/refresh").SendAsync(lockUI: false));
        Frames(2);
    }
}
