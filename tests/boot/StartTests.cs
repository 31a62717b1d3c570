/*
 * Begin forgets the sign-in and loads the first scene, ReachHome waits for the sign-in, presses
 * play and waits for the HUD, and Restart starts the game again within the same process. Between
 * these steps the tests spoil replies, files, the clock or the server, and answer the ErrorPanel
 * as a player would. Comparing kelmid before and after tells whether the same captain came home.
 * Tokens, preferences and secrets are also held in memory, so a test that changes their files has
 * to drop that memory before it restarts.
 */
using CorvaneEngine;
using LocalServer;

namespace Tests.Boot;

/// <summary>From the start of the program to the home screen, with the real server, which is not always at its best.</summary>
public class StartTests : GameTest
{
    /// <summary>
    /// This is looked up at each use, because a restart replaces the panel. It is null while there
    /// is none.
    /// </summary>
    internal static AutoSignInPanel? SignIn => SceneTree.FindFirst<AutoSignInPanel>();

    private static bool IsTold => UIMgr.Instance.IsPanelOpen<ErrorPanel>();

    /// <summary>The button for a new captain, where it is offered.</summary>
    private static Button? NewCaptain => SceneTree.FindFirst<ErrorPanel>()!.Object.GetAllInChildren<Button>().FirstOrDefault(button => button.Key == "NewCaptain");

    [Fact]
    public void TheSamePlayerComesHomeAfterEveryRestartAndLeavesNothingBehind()
    {
        Begin();
        ReachHome();
        var player = Account.Instance.kelmid;
        Assert.NotEqual(0, player);

        var sizes = new List<(int Objects, int Components)>();
        for (var i = 0; i < 3; i++)
        {
            // Bundles that still load in the background would make the counts depend on the moment
            // of the restart.
            RunUntil(() => !AssetBundleManager.instance.isLoading);
            Restart();
            ReachHome();
            Assert.Equal(player, Account.Instance.kelmid);
            // Screens that are loaded ahead come beside the game.
            Rest();
            sizes.Add((CountObjects(), SceneTree.FindAll<Component>(includeInactive: true).Count));
        }
        // The first and the third restart are compared, so what comes once with a first restart
        // does not count, but what grows with each one does.
        Assert.Equal(sizes[0], sizes[2]);
    }

    [Theory]
    [InlineData("config")]
    [InlineData("player")]
    [InlineData("config/platform")]
    [InlineData("basic/auth/token")]
    public void AServerThatFailsIsAskedAgainWhenThePlayerSaysSo(string path)
    {
        // The fault stays until it is cleared, so a repeated request cannot slip past before the
        // message is seen.
        Server.Switches.Faults[path] = Fault.Error(503);
        Begin();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        // A failed start must not count as complete, or the player could press play without the
        // data.
        Assert.False(SignIn!.loadingComplete);
        Server.Switches.Faults.Clear();
        Press("okBtn");
        ReachHome();
    }

    [Fact]
    public void WhatMustBeAnsweredIsAskedOneAfterTheOther()
    {
        Begin();
        ReachHome();
        // This changes the player on the server. The running game learns of it with the restart
        // below.
        Server.Edit(player =>
        {
            player.Account["legal_update"] = true;
            player.Account["legal_popup_variant"] = "UPDATED_TERMS_SERVICE";
            player.Account["environment"]!["age_gate"] = true;
            player.Account["ads_consent_required"] = true;
            player.Account.Remove("u_13");
        });
        // Each screen comes out of the dark by itself, and has to be there first.
        Frames(120);
        Restart();
        RunUntil(() => SignIn is { loadingComplete: true });
        Frames(30);
        ReachHome();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<LegalDisclosurePopup>());
        Press("I accept the terms of service");
        Press("Accept");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<AgeGatePopupPanel>());
        SceneTree.FindFirst<AgeGatePopupPanel>()!.Object.GetInChildren<TextEntry>()!.Value = "30";
        Press("Continue");
        RunUntil(() => Sees("Your data, your choice"));
        // The dark goes only with the last answer.
        var dark = SceneTree.FindFirst<SceneFader>()!.Object.GetInChildren<CanvasGroup>()!;
        // Two questions are answered and the third is open, so the fader still has to cover the
        // game completely.
        Assert.Equal(1, dark.Alpha);
        Press("Decline");
        RunUntil(() => dark.Alpha == 0);
    }

    [Fact]
    public void AConnectionThatBreaksOffIsNoEnd()
    {
        // Here the connection is cut instead of answered with an error code, and the way back has
        // to be the same.
        Server.Switches.Faults["player"] = Fault.Dropped;
        Begin();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Server.Switches.Faults.Clear();
        Press("okBtn");
        ReachHome();
    }

    [Fact]
    public void AServerThatIsDownIsWaitedFor()
    {
        Config.UseServer("http://127.0.0.1:9/");
        Begin();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Press("okBtn");
        // The old message needs these frames to close. Without them the next wait could be met by
        // the panel that was just answered.
        Frames(2);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Config.UseServer(Server.Address);
        Press("okBtn");
        ReachHome();
    }

    [Fact]
    public void AnOldClientIsStoppedForAsLongAsItIsTooOld()
    {
        Server.Switches.MinimumClientVersion = "999.0";
        Begin();
        // In the first round the button is pressed while the version is still too high, and the
        // message comes back. In the second the server gives way before the press, and the start
        // goes on.
        for (var i = 0; i < 2; i++)
        {
            RunUntil(() => IsTold);
            Assert.Contains("999.0", SceneTree.FindFirst<ErrorPanel>()!.ErrorText);
            if (i == 1) Server.Switches.MinimumClientVersion = "0.0";
            Press("okBtn");
            Frames(2);
        }
        ReachHome();
    }

    /// <summary>Whatever becomes of the replies of one path, the player only ever presses the main button, and comes home as before.</summary>
    [Theory]
    [InlineData("_minimum_version.txt")]
    [InlineData("_asset_server_url.txt")]
    [InlineData("_{0}.txt")]
    [InlineData("/basic/auth/token")]
    [InlineData("/basic/accounts/me")]
    [InlineData("/basic/session")]
    [InlineData("/config")]
    [InlineData("/player")]
    [InlineData("/config/platform")]
    [InlineData("/asset_bundles")]
    public void SpoiltRepliesNeverCostThePlayer(string path)
    {
        Begin();
        ReachHome();
        var player = Account.Instance.kelmid;
        var crew = Character.Get.crew.Count;

        // The proxy is given each kind of damage once for this path. Format fills the client's
        // version into _{0}.txt and leaves the other paths as they are.
        using var proxy = new SpoilingProxy(Server.Address, string.Format(path, BuildVersion.ClientVersion), Enum.GetValues<SpoilingProxy.Damage>());
        Config.UseServer(proxy.Address);
        // Some damages stop nobody: then the next start meets the others.
        while (!proxy.IsUsedUp)
        {
            // The token has run out, and is renewed on the way.
            Time.Leap(TimeSpan.FromDays(15));
            Restart();
            while (true)
            {
                // The condition also acts: each check ends a silence of the proxy, so a reply that
                // is held back does not stop the test.
                RunUntil(() =>
                {
                    proxy.EndSilence();
                    return SignIn is { loadingComplete: true } || IsTold;
                });
                // The sign-in is complete and no message is open, so this start has got through.
                if (!IsTold) break;
                // A spoilt reply says nothing about the player, so a new captain must not be
                // offered here.
                Assert.Null(NewCaptain);
                Press("okBtn");
                Frames(2);
            }
            Assert.Equal((player, crew), (Account.Instance.kelmid, Character.Get.crew.Count));
            Assert.NotNull(Character.Get.CurrentShip);
            // Steps that were repeated after an error must not build a second world.
            Assert.Single(SceneTree.FindAll<KelmSpace.SpaceWorld>());
        }
        // The loop ends at the sign-in panel. This shows that the last start also leads into the
        // game.
        ReachHome();
    }

    /// <summary>Only the platform itself can say that it has forgotten a player. Then a new captain may begin, but need not.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyAForgottenPlayerMayBeginAnew(bool isForgotten)
    {
        Begin();
        ReachHome();
        var player = Account.Instance.kelmid;
        if (isForgotten)
        {
            // The server knows no such token. It has to be saved in both places, or the good one
            // would still be found in the other.
            var token = new AccessToken("unknown", "unknown", (long)TimeSpan.FromDays(14).TotalMilliseconds);
            AccessToken.SaveInstance(token);
            AccessToken.SaveForPlatformService(token);
        }
        else Server.Switches.Faults["basic/accounts/me"] = Fault.Error(401, "<html>Sign in first</html>");
        // In the other case the refusal is a page of HTML with code 401, which does not come from
        // the platform and so proves nothing about the player.
        Restart();
        for (var i = 0; i < 4; i++)
        {
            RunUntil(() => IsTold);
            // The button comes with the third message: for i of 0 and 1 it is missing, for 2 and 3
            // it is there, and after the foreign 401 it does not come at all.
            Assert.Equal(isForgotten && i >= 2, NewCaptain is not null);
            // The fourth message stays open, as the choice below is made on it.
            if (i < 3) Press("okBtn");
            Frames(2);
        }
        Server.Switches.Faults.Clear();
        if (isForgotten) Press(NewCaptain!);
        else Press("okBtn");
        ReachHome();
        Assert.Equal(isForgotten, player != Account.Instance.kelmid);
    }

    /// <summary>
    /// Locked leaves the content whole but holds the file open, cut lacks the last nine bytes, and
    /// zeros keeps the length. Marked has a byte order mark in front and can still be read, so it
    /// has to work without a message.
    /// </summary>
    [Theory]
    [InlineData("locked", false)]
    [InlineData("cut", false)]
    [InlineData("cut", true)]
    [InlineData("zeros", false)]
    [InlineData("marked", false)]
    public void ASignInThatCannotBeReadIsNotLost(string fault, bool beginsAnew)
    {
        Begin();
        ReachHome();
        var player = Account.Instance.kelmid;
        var file = Files.Data("secrets.json");
        var whole = File.ReadAllBytes(file);
        byte[] spoilt = fault switch
        {
            "cut" => whole[..^9],
            "zeros" => new byte[whole.Length],
            "marked" => [.. "\uFEFF"u8, .. whole],
            _ => whole,
        };
        File.WriteAllBytes(file, spoilt);
        // The stream shares the file with nobody, so the game cannot open it. It comes after the
        // writing, which it would block as well.
        var other = fault == "locked" ? new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None) : null;

        // Without these two calls the game would go on with the sign-in it has in memory and never
        // look at the file.
        Secrets.Store.Reload();
        AccessToken.Reset();
        Restart();
        for (var i = 0; i < 2 && fault != "marked"; i++)
        {
            RunUntil(() => IsTold);
            Assert.Equal(LanguageManager.Get("SignInUnreadableText"), SceneTree.FindFirst<ErrorPanel>()!.ErrorText);
            // The first press tries again and meets the same message. The second message stays
            // open for the choice below.
            if (i == 0) Press("okBtn");
            Frames(2);
        }
        // The lock has to go before the test itself can read the file.
        other?.Dispose();
        // Failed attempts must leave the file as it was, because it may become readable again.
        Assert.Equal(spoilt, File.ReadAllBytes(file));
        if (beginsAnew) Press(NewCaptain!);
        else if (fault != "marked")
        {
            File.WriteAllBytes(file, whole);
            // With the whole file back in place, trying again is enough to find the old captain.
            Press("okBtn");
        }
        ReachHome();
        Assert.Equal(beginsAnew, player != Account.Instance.kelmid);
        // Even who begins anew keeps the old file, under another name beside the new one.
        if (beginsAnew) Assert.Equal(spoilt, File.ReadAllBytes(file + ".unreadable"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WithoutTheFileOfTheSignInNobodyBeginsAnewUnasked(bool beginsAnew)
    {
        Begin();
        ReachHome();
        var (player, file) = (Account.Instance.kelmid, Files.Data("secrets.json"));
        // The file is moved and not deleted, so that one of the cases can put it back.
        File.Move(file, file + ".copy");
        Secrets.Store.Reload();
        AccessToken.Reset();
        Restart();
        RunUntil(() => IsTold);
        // The message names the folder, so the player knows where the file belongs.
        Assert.Contains(Files.DataFolder, SceneTree.FindFirst<ErrorPanel>()!.ErrorText);
        if (beginsAnew) Press(NewCaptain!);
        else
        {
            File.Move(file + ".copy", file);
            Press("okBtn");
        }
        ReachHome();
        Assert.Equal(beginsAnew, player != Account.Instance.kelmid);
    }

    /// <summary>The player reads what has become of the captain, and where the file is.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASavedGameThatIsNewerOrDamagedIsSpokenOf(bool isNewer)
    {
        // The test has a server of its own, since it must be stopped and started again over the
        // same data folder.
        var options = new GameServerOptions { ContentFolder = ContentFolder.Bundles, DataFolder = Files.Data("server"), Time = Time, Log = ServerLog.Enqueue };
        var file = Path.Combine(options.DataFolder, "players.json");
        var server = Run(GameServer.StartAsync(options));
        Config.UseServer(server.Address);
        Begin();
        ReachHome();
        // A version one higher than the server writes itself makes the saved game look newer than
        // the program.
        if (isNewer) server.Edit(player => player.Version++);
        Run(server.DisposeAsync().AsTask());
        // The server has stopped by now and cannot write over the damage. The copy named .before
        // is spoilt as well, so there is no whole one to fall back on.
        if (!isNewer) foreach (var copy in new[] { file, file + ".before" }) File.WriteAllText(copy, "{");

        // As often as the game is started, until somebody begins anew.
        for (var start = 0; start < 2; start++)
        {
            // In the first round the server was already stopped above. In the second it is started
            // once more, and the message has to come again.
            if (start > 0) Run(server.DisposeAsync().AsTask());
            server = Run(GameServer.StartAsync(options));
            Config.UseServer(server.Address);
            Restart();
            RunUntil(() => IsTold);
            Assert.Contains(file, SceneTree.FindFirst<ErrorPanel>()!.ErrorText);
            // A newer saved game is still whole, so nobody is offered to begin anew over it.
            Assert.Equal(!isNewer, NewCaptain is not null);
        }
        if (!isNewer)
        {
            Press(NewCaptain!);
            ReachHome();
            // Once the player has begun anew, there is nothing left to report as not kept.
            Assert.Equal("", Account.Instance.NotKept);
        }
        Run(server.DisposeAsync().AsTask());
    }

    /// <summary>Whatever has become of the files beside the saved game, or however it has come to this computer. Only the program's own server lets in without a sign-in.</summary>
    [Theory]
    [InlineData("deleted")]
    [InlineData("deleted, with the settings")]
    [InlineData("damaged")]
    [InlineData("another computer's")]
    [InlineData("deleted", false)]
    [InlineData("damaged", false)]
    public void WhoeverHasASavedGamePlaysOn(string signIn, bool isOwnServer = true)
    {
        var options = new GameServerOptions { ContentFolder = ContentFolder.Bundles, DataFolder = Files.Data("server"), Time = Time, Log = ServerLog.Enqueue };
        var server = Run(GameServer.StartAsync(options));
        Config.UseServer(server.Address);
        Begin();
        ReachHome();
        var player = Account.Instance.kelmid;
        // Somebody newer who has never played.
        server.NewGuest();
        Run(server.DisposeAsync().AsTask());

        server = Run(GameServer.StartAsync(options));
        Config.UseServer(server.Address);
        // This permits the new server to let the last player in without a sign-in. Without it the
        // same loss ends with the offer of a new captain.
        if (isOwnServer) App.ServerHost.LetLastIn(server);
        // The settings have to be on the disk before their file is deleted or read again below.
        Preferences.Save();
        var file = Files.Data("secrets.json");
        if (signIn == "damaged") File.WriteAllText(file, "{");
        else File.Delete(file);
        if (signIn.EndsWith("settings")) File.Delete(Files.Data("preferences.json"));
        // The files are as the case wants them. Now the copies in memory go, as they would with a
        // new process.
        Preferences.Reset();
        Secrets.Store.Reload();
        AccessToken.Reset();
        // The file was deleted above, and a token that this server does not know takes its place.
        if (signIn == "another computer's") AccessToken.SaveInstance(new("unknown", "unknown", (long)TimeSpan.FromDays(14).TotalMilliseconds));
        AccessToken.LoadInstanceAndSaveForPlatformService();
        Restart();
        RunUntil(() => IsTold);
        // The text about the captain that was found has to appear with the own server and must not
        // appear with another.
        Assert.Equal(isOwnServer, SceneTree.FindFirst<ErrorPanel>()!.ErrorText == LanguageManager.Get("CaptainFoundText"));
        if (isOwnServer)
        {
            RunUntil(() => App.Pressable.Find("okBtn") is not null);
            Press("okBtn");
            // It is said once.
            for (var i = 0; i < 2; i++)
            {
                ReachHome();
                Assert.Equal((player, false), (Account.Instance.kelmid, IsTold));
                Secrets.Store.Reload();
                AccessToken.Reset();
                // The sign-in is read from the disk again, so the next round shows that it was
                // really saved and not just remembered.
                AccessToken.LoadInstanceAndSaveForPlatformService();
                Restart();
            }
        }
        else Assert.NotNull(NewCaptain);
        Run(server.DisposeAsync().AsTask());
    }

    /// <summary>The first message says it.</summary>
    [Fact]
    public void WhenTheSavedGameIsGoneANewCaptainMayBegin()
    {
        var options = new GameServerOptions { ContentFolder = ContentFolder.Bundles, DataFolder = Files.Data("server"), Time = Time, Log = ServerLog.Enqueue };
        var server = Run(GameServer.StartAsync(options));
        Config.UseServer(server.Address);
        Begin();
        ReachHome();
        Run(server.DisposeAsync().AsTask());
        // The server is stopped first, so it neither holds the files nor writes them anew.
        Directory.Delete(options.DataFolder, recursive: true);

        server = Run(GameServer.StartAsync(options));
        Config.UseServer(server.Address);
        // The server may let the last player in, but with its folder gone there is none, and the
        // message has to name that folder.
        App.ServerHost.LetLastIn(server);
        Restart();
        RunUntil(() => IsTold);
        Assert.Equal(LanguageManager.Get("SaveGoneText", options.DataFolder), SceneTree.FindFirst<ErrorPanel>()!.ErrorText);
        Press(NewCaptain!);
        ReachHome();
        // Level 1 shows that the captain is new, and the panel over the home screen greets him
        // with its heading.
        Assert.Equal((1, "A new beginning"), (Character.Get.level, SceneTree.FindFirst<ErrorPanel>()!.Object.GetInChildren<Text>()!.Value));
        Run(server.DisposeAsync().AsTask());
    }

    [Fact]
    public void ContentThatDoesNotComeIsSpokenOf()
    {
        // Sixty failures in a row keep the content away long enough for the text about it to
        // appear. No button is pressed here, so the game has to go on asking by itself.
        using var proxy = new SpoilingProxy(Server.Address, "/asset_bundles", Enumerable.Repeat(SpoilingProxy.Damage.Failed, 60));
        Config.UseServer(proxy.Address);
        Begin();
        RunUntil(() => SceneTree.FindAll<Text>().Any(text => text.Value == LanguageManager.Get("ContentIsLate")));
        ReachHome();
    }

    /// <summary>While the game starts, its own message says it.</summary>
    [Fact]
    public void OnlyAtHomeThePlayerIsToldAtOnceThatTheInternetIsGone()
    {
        Begin();
        RunUntil(() => SignIn is not null);
        var verifier = SceneTree.FindFirst<ReachabilityVerifier>()!;
        verifier.Status = ReachabilityVerifier.NetStatus.Offline;
        Frames(2);
        Assert.False(IsTold);
        // The connection is back before the start goes on, so the second loss happens at home.
        // There the message has to come within two frames.
        verifier.Status = ReachabilityVerifier.NetStatus.Verified;
        ReachHome();
        verifier.Status = ReachabilityVerifier.NetStatus.Offline;
        Frames(2);
        Assert.True(IsTold);
    }

    [Fact]
    public void TheBackKeyAsksNothingOnceThePlayerHasPressedPlay()
    {
        Begin();
        RunUntil(() => SignIn is { loadingComplete: true });
        SignIn!.Play();
        // The key comes right after play, before a frame has passed, while the sign-in panel is
        // still there. Neither a question nor an error may open over the HUD.
        SignIn.OnEscapePressed();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<HUD>());
        Frames(10);
        Assert.False(UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>() || IsTold);
    }

    /// <summary>After two weeks, after years, and with a clock that is wrong and then right again.</summary>
    [Theory]
    [InlineData(15)]
    [InlineData(900, -900)]
    [InlineData(-9000, 9000)]
    public void HoweverMuchTimeHasGoneByTheCaptainIsTheSame(params int[] days)
    {
        Begin();
        ReachHome();
        var player = Account.Instance.kelmid;
        foreach (var leap in days)
        {
            Time.Leap(TimeSpan.FromDays(leap));
            Restart();
            ReachHome();
            Assert.Equal(player, Account.Instance.kelmid);
            Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        }
    }

    /// <summary>The server has begun the player anew: the game takes its usual road, and signs in once.</summary>
    [Fact]
    public void APlayerWhoWasResetStartsAsAlways()
    {
        Begin();
        ReachHome();
        // The level on the server differs from the one in the game, so a 2 at the end shows that
        // the player was fetched again.
        Server.Edit(player => player.Character["level"] = 2);
        Scenes.Load("ContinueFromReset");
        RunUntil(() => SignIn is { loadingComplete: false });
        ReachHome();
        Assert.Equal((2, false), (Character.Get.level, IsTold));
        // A second HUD would mean that the game was entered twice.
        Assert.Single(SceneTree.FindAll<HUD>());
    }

    /// <summary>Whoever looks for another account and finds none is still who they were.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoIsNotLetInMayHaveAnotherAccount(bool has)
    {
        const string email = "wren@ostra.example", password = "a quiet watch";
        Begin();
        ReachHome();
        var first = Account.Instance.kelmid;
        // Registering ties the first captain to the address and password. Reset then drops the
        // sign-in, so the restart begins a second captain.
        Run(new Game.Auth.LoginService().Register(email, password));
        Run(new Game.Auth.LoginService().Reset());
        Restart();
        ReachHome();
        var second = Account.Instance.kelmid;
        Assert.NotEqual(first, second);

        // The refusal blocks the second captain, and its message offers the way to another
        // account.
        Server.Switches.Faults["player"] = Fault.Error(403, "{\"is_banned\": true, \"ban_reason\": \"Not now\"}");
        Restart();
        RunUntil(() => IsTold);
        Press("Switch account");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<SwitchAccountPanel>());
        // The fault would also hit the account that is signed in to next, so it has to go before.
        Server.Switches.Faults.Clear();
        var panel = SceneTree.FindFirst<SwitchAccountPanel>()!;
        var fields = panel.Object.GetAllInChildren<TextEntry>().ToDictionary(field => field.Object.Name);
        (fields["emailField"].Value, fields["passwordField"].Value) = (email, has ? password : "no idea");
        Press("Sign in");
        if (has)
        {
            RunUntil(() => Sees("Continue"));
            Press("Continue");
        }
        else
        {
            RunUntil(() => IsTold);
            Press("okBtn");
            RunUntil(() => !IsTold);
            // The wrong password has been answered with a message. Closing the panel leaves the
            // second captain signed in, and the start goes on with him.
            panel.Close();
        }
        ReachHome();
        Assert.Equal(has ? first : second, Account.Instance.kelmid);
    }

    /// <summary>A developer may leave the captain behind, and the next start finds a new one.</summary>
    [Fact]
    public void AfterTheResetOfTheConsoleANewCaptainBegins()
    {
        Begin();
        ReachHome();
        var player = Account.Instance.kelmid;
        // The entitlement is given on the server and reaches the game with the restart. Level 2
        // sets this captain apart from a new one, who has level 1.
        Server.Edit(state =>
        {
            state.Account["entitlements"]!["claimed"]!.AsArray().Add(new System.Text.Json.Nodes.JsonObject { ["symbol"] = "game_admin_permission" });
            state.Character["level"] = 2;
        });
        Restart();
        ReachHome();
        Rest();
        // The first reset fails at the token, which has to be told and must leave the game running
        // for another try.
        Server.Switches.Faults["basic/auth/token"] = Fault.Error(503);
        ConsoleController.Submit("VEGAS F");
        RunUntil(() => Sees("Reset Error"));
        Press("okBtn");
        Rest();
        Server.Switches.Faults.Clear();
        // This form asks first, and the reset begins with the answer. The one above went ahead
        // without a question.
        ConsoleController.Submit("VEGAS");
        Answer("RESET GAME");
        RunUntil(() => Sees("Account Switched"));
        Press("okBtn");
        RunUntil(() => SignIn is { loadingComplete: false });
        ReachHome();
        Assert.NotEqual(player, Account.Instance.kelmid);
        Assert.Equal(1, Character.Get.level);
    }

    /// <summary>
    /// Without tokens the server gives the game a new captain, so each test begins with one of its
    /// own.
    /// </summary>
    internal static void Begin()
    {
        AccessToken.ClearTokens();
        Scenes.Load("Start");
    }

    /// <summary>
    /// Waits for a panel that is not yet complete. The panel from before the restart is complete,
    /// and a ReachHome that came too early would press play on that one.
    /// </summary>
    internal static void Restart()
    {
        GameInit.ForceRestart(ignoreLoadingState: true);
        RunUntil(() => SignIn is { loadingComplete: false });
    }

    /// <summary>
    /// Needs a start that is under way and meets no message, since nothing is answered here. Play
    /// is called on the panel directly, and the open HUD counts as home.
    /// </summary>
    internal static void ReachHome()
    {
        RunUntil(() => SignIn is { loadingComplete: true });
        SignIn!.Play();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<HUD>());
    }

    /// <summary>
    /// Counts each object with what lies below it: a root with two children that have none gives 1
    /// + 1 + 1 = 3.
    /// </summary>
    private static int CountObjects()
    {
        static int Count(SceneObject o) => 1 + o.Children.Sum(Count);
        return SceneTree.AllRoots.Sum(Count);
    }
}
