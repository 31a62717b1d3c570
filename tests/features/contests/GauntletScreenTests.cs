/*
 * Plays the gauntlet through its panels: choosing the five, picking an opponent, the contest at
 * the table, and the rewards at the end. Tests that need a certain stage of the gauntlet call
 * Bring, which signs in and then has the server change it; others alter the player's record while
 * signing in, or start with Open right away. Current looks up the client's gauntlet at each use,
 * so results are compared with values that were kept before. PutAway closes the reward popup that
 * follows an opened box.
 */
using App;
using LocalServer;

namespace Tests.Features.Contests;

/// <summary>The gauntlet as it is played: five are chosen, one is sent to the table, and the boxes are opened.</summary>
public sealed class GauntletScreenTests : GameTest
{
    private static Gauntlet Current => Character.Get.ActiveGauntlet!;

    /// <summary>
    /// The state is the last part of an admin request, sent after the sign-in because it changes
    /// the gauntlet of the player who is signed in. An error there ends the test at once, before a
    /// later check could fail for an unclear reason.
    /// </summary>
    private void Bring(string state)
    {
        LoadConfig();
        SignInAsVeteran();
        Assert.False(Run(NetMsg.Get($"admin/{state}").SendAsync(lockUI: false)).IsError);
    }

    [Fact]
    public void FiveAreChosenAndEnter()
    {
        Bring("seed_gauntlet");
        var panel = Open<GauntletPanel>();
        Press("Choose your five");
        Rest();
        // The picker is looked for among inactive objects too, so it is found whether or not it is
        // being shown.
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        // The name is kept because AllCrew[0] is somebody else as soon as this one has been
        // chosen.
        var first = picker.AllCrew[0].name;
        // Whoever moves up into the place is somebody else.
        PressOn(Pressable.Find(first)!, 4, pause: 0.5);
        // Four presses on the same spot have filled one place only, as the second is still being
        // asked for.
        Assert.True(Sees("Who is the second?"));
        // One is chosen already, and these three make four, so the fifth place is the one left
        // open. Each turn reads AllCrew[0] again, since the list has moved up.
        for (var i = 0; i < 3; i++) Answer(picker.AllCrew[0].name);
        Assert.True(Sees("Who is the fifth?"));
        Assert.Null(Pressable.Find("Enter"));
        Answer("arrow_left");
        Answer("Choose the others");
        // Who has a place isn't offered again, but may give it to somebody else.
        Assert.Null(Pressable.Find(first));
        // The member is held as an object, as its state is changed further down.
        var last = picker.AllCrew[0];
        Answer(last.name);
        Assert.True(panel.IsFull);

        // The snapshot is taken with all five places filled and restored twice, once while the
        // fifth member is gone and once after the return.
        var kept = panel.CreateSnapshot();
        Answer("arrow_left");
        Assert.True(Sees("What can be won"));
        // Whoever has left meanwhile leaves the place free.
        last.inBuyBackState = true;
        // Restoring checks each member's present state and not only what was noted, so the same
        // snapshot now gives four.
        panel.RestoreSnapshot(kept);
        Rest();
        Assert.True(Sees("Who is the fifth?"));
        last.inBuyBackState = false;
        panel.RestoreSnapshot(kept);
        Rest();
        Answer("Enter");
        Assert.True(Sees("Your five are in"));
        Answer("Let's go");
        // Entering isn't yet starting: the gauntlet stays UNSTARTED until its time has come, and
        // the opponents appear only then.
        Assert.Equal(GauntletState.UNSTARTED, Current.state);
        Assert.True(Sees("Your five are ready"));

        // The screen goes on by itself.
        Time.Leap(TimeSpan.FromMinutes(2));
        RunUntil(() => Sees("To the opponents"));
        Assert.Equal((GauntletState.STARTED, 5), (Current.state, Current.opponents!.Length));
    }

    [Theory]
    [InlineData(Skill.medicine_skill)]
    [InlineData(Skill.diplomacy_skill)]
    public void WhoeverIsBestInWhatCountsTodayIsOfferedFirst(Skill skill)
    {
        Bring("seed_gauntlet");
        var panel = Open<GauntletPanel>();
        // The skill is set on the client before the picker opens, because the order is made for
        // the skill of the day. Two different skills are tried, so an order that merely happens to
        // suit one of them fails.
        Current.contestData!.featuredSkill = skill;
        Press("Choose your five");
        Rest();
        var offered = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!.AllCrew;
        // Whoever lacks the skill counts as 0 and belongs behind those who have it.
        var rolls = offered.Select(member => member.GetSkill(skill)?.range_max ?? 0).ToList();
        // Were all rolls alike, the first would be the highest in any order.
        Assert.True(rolls[0] > rolls[^1]);
        // The others have their turn as well.
        Assert.Equal(rolls.Max(), rolls[0]);
    }

    /// <summary>After "Next opponent" the mouse still lies there, over somebody whom nobody has chosen.</summary>
    [Fact]
    public void AMouseThatRestsChoosesNobody()
    {
        var panel = Open<GauntletOpponentsPanel>();
        var tiles = panel.Object.GetAllInChildren<GauntletOpponentPrefab>(includeInactive: false).ToList();
        // Single also demands that exactly one tile is marked, here and in the checks below.
        var advised = tiles.Single(IsMain);
        Assert.True(advised.Share < 0.95f);
        var other = tiles.First(tile => tile != advised);
        Player.MoveTo(other.Object);
        // While the mouse is over a tile, that tile takes the mark from the advised one.
        Assert.True(IsMain(other));

        panel.Close();
        Rest();
        Open<GauntletOpponentsPanel>();
        Frames(30);
        // The mouse hasn't moved since the panel was closed, and a pointer that merely lies over a
        // tile must not mark it.
        Assert.Equal(advised, tiles.Single(IsMain));
        // Whoever only passes by is forgotten, too.
        Player.MoveTo(tiles.Last(tile => tile != advised).Object);
        // The mouse crosses a tile and comes to rest on the heading, where there is none, so the
        // mark must return to the advised one.
        Player.MoveTo(SceneTree.FindAll<Text>().Single(static text => text.Value == "Opponents" && text.Object.IsVisibleInHierarchy()).Object.Rect.WorldRect.Center);
        Assert.Equal(advised, tiles.Single(IsMain));

        // The marked tile is known by its Challenge button, the only one whose Shine is above 0.
        static bool IsMain(GauntletOpponentPrefab tile) => tile.Object.GetAllInChildren<Button>(includeInactive: false).Single(static button => button.Label?.Value == "Challenge").Shine > 0;
    }

    [Fact]
    public void AWinBringsPointsABoxAndTokens()
    {
        Open<GauntletOpponentsPanel>();
        // The win is forced before the contest begins, so the checks on streak and score don't
        // hang on luck.
        Gauntlet.ForceWin = true;
        var (score, wins) = (Current.score, Current.consecutiveWins);
        Press("Challenge");
        Shown<ContestPanel>();
        // Whoever has lost must be brought back first.
        Assert.Null(Pressable.Find("Isolde Vey"));
        Answer("Ilka Voss");
        Press("Begin");
        // The button for the speed is there only once the contest runs, so it has to be awaited.
        RunUntil(() => Pressable.Find("1x") is not null);
        Press("1x");
        RunUntil(() => Pressable.Find("Results") is not null);
        // Fast-forwarding ends with the contest, though the choice is remembered for the next one.
        Assert.False(FastForwardButton.IsFastForwarding);
        Answer("Results");
        Assert.True(Sees("Won"));
        Assert.Equal((wins + 1, true), (Current.consecutiveWins, Current.score > score));
        Press("Open");
        PutAway();
        RunUntil(() => Pressable.Find("Next opponent") is not null);
        // Winning has its price, too: the member who was sent is tired afterwards.
        Assert.Equal(4, Current.contestData!.GetChosenCrew()!.debuff);

        // Whoever was in a hurry once still is.
        Answer("Next opponent");
        Shown<GauntletOpponentsPanel>();
        Answer("Challenge");
        Shown<ContestPanel>();
        Answer("Ilka Voss");
        Press("Begin");
        // Nobody presses the speed button this time; the choice from the first contest must take
        // effect by itself.
        RunUntil(() => FastForwardButton.IsFastForwarding);
        RunUntil(() => Pressable.Find("Results") is not null);
    }

    /// <summary>From a list of tasks to the gauntlet, to the opponents and the table, and all the way back.</summary>
    [Fact]
    public void WhoeverWasSentHereFindsBackAfterTheOpponents()
    {
        var (panel, isBack) = (Open<GauntletPanel>(), false);
        panel.Close();
        // The panel is closed and opened again with a callback, as a list of tasks would do it.
        // The callback has to survive the way through two further panels.
        panel.OpenBefore(() => isBack = true);
        Rest();
        Answer("To the opponents");
        Shown<GauntletOpponentsPanel>();
        Answer("Challenge");
        Shown<ContestPanel>().OnEscapePressed();
        Shown<GauntletOpponentsPanel>().OnEscapePressed();
        Shown<GauntletPanel>();
        Rest();
        // Coming back to the gauntlet's own panel isn't the end of the way. Only the escape from
        // there may call the callback.
        Assert.False(isBack);
        panel.OnEscapePressed();
        RunUntil(() => isBack);
    }

    /// <summary>Whoever only asks what it costs to bring somebody back has chosen nobody.</summary>
    [Fact]
    public void WhoeverIsToRestIsTheOneWhoRests()
    {
        LoadConfig();
        SignInAsVeteran(player =>
        {
            // Everybody who can still compete is made tired, so that there is something to rest
            // from. The disabled one is left alone, as she is the one to be brought back.
            foreach (var member in player.Character["gauntlets"]![0]!["contest_data"]!["selected_crew"].Objects().Where(static member => !member.Is("disabled"))) member["debuff"] = 4;
        });
        Open<ContestPanel>();
        Answer("Ilka Voss");
        Answer("Bring back");
        // The question names Isolde Vey, although Ilka Voss is the one chosen. After "Cancel" the
        // choice must still be Ilka, so that "Let rest" reaches her.
        Assert.True(Shown<PurchasePopupPanel>().Object.GetAllInChildren<Text>().Exists(static text => text.Value.Contains("Isolde Vey")));
        Answer("Cancel");
        Answer("Let rest");
        Answer("OK");
        Assert.Equal((0, true), (Member("ilka_voss").debuff, Member("isolde_vey").disabled));
        Answer("Bring back");
        Answer("OK");
        // Only bringing somebody back for real makes her the chosen one.
        Assert.Equal((false, "isolde_vey"), (Member("isolde_vey").disabled, Current.contestData!.GetChosenCrew()!.archetypeSymbol));

        static ContestCrew Member(string symbol) => Array.Find(Current.contestData!.selectedCrew!, member => member.archetypeSymbol == symbol)!;
    }

    [Fact]
    public void ALostStreakCanBeSaved()
    {
        LoadConfig();
        SignInAsVeteran(player =>
        {
            // Without skills the player's crew can't win, so the contest is surely lost.
            foreach (var member in player.Character["gauntlets"]![0]!["contest_data"]!["selected_crew"].Objects()) member["skills"] = new System.Text.Json.Nodes.JsonArray();
        });
        Open<ContestPanel>();
        Answer("Ilka Voss");
        Press("Begin");
        RunUntil(() => Pressable.Find("Results") is not null);
        Answer("Results");
        Assert.Equal((0, true), (Current.consecutiveWins, Sees("Lost")));
        Answer("Save the streak");
        Shown<PurchasePopupPanel>();
        Answer("OK");
        // The streak fell to 0 with the defeat, and saving it restores the 4 wins from before. The
        // member who lost is ready to compete again as well.
        RunUntil(() => Current.consecutiveWins == 4);
        Assert.False(Current.contestData!.GetChosenCrew()!.disabled);
    }

    [Fact]
    public void BoxesAreOpenedOneByOne()
    {
        Bring("end_players_gauntlet");
        Open<GauntletPanel>();
        // The first claim fails. The reward must remain claimable, so the same button is pressed
        // again once the fault is gone.
        Server.Switches.Faults["gauntlet/claim_rank_rewards"] = Fault.Error(503);
        Answer("Claim reward");
        Shown<ErrorPanel>();
        Answer("OK");
        // It can be tried again.
        Server.Switches.Faults.Clear();
        Answer("Claim reward");
        // Two chests make two rounds of opening and putting away, and the second is announced as
        // the last.
        Assert.True(Sees("2 chests to open"));
        Press("Open");
        PutAway();
        RunUntil(() => Sees("The last chest"));
        Rest();
        Press("Open");
        PutAway();
        RunUntil(() => Sees("What can be won"));
    }

    /// <summary>However long the player looks elsewhere, what has been won is still there.</summary>
    private static void PutAway()
    {
        RunUntil(UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>);
        // In 600 frames a popup that closed by itself would be gone. Only the escape below may
        // close it.
        Frames(600);
        Assert.True(UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>() && Sees("Continue"));
        UIMgr.Instance.OnEscapeKeyPressed();
        Frames(20);
    }

    [Fact]
    public void ARefusedStatusLeavesAWayOn()
    {
        // In the last hours of a day nobody can join any more.
        Time.LeapToHour(10);
        Bring("exit_gauntlet");
        Server.Switches.Faults["gauntlet/status"] = Fault.Error(503);
        Open<GauntletPanel>();
        Shown<ErrorPanel>();
        Answer("OK");
        // After the error is put away the panel still offers a way to ask again, instead of
        // staying empty.
        Assert.True(Sees("Nobody answers at the gauntlet"));
        Server.Switches.Faults.Clear();
        Answer("Try again");
        Assert.True(Sees("What can be won"));
    }

    [Fact]
    public void NothingStaysLoadedAtHome()
    {
        Open<GauntletPanel>();
        Open<GauntletOpponentsPanel>();
        Open<ContestPanel>();
        string[] heavy = ["music_gauntlet", "images_rooms_gauntlet", "images_rooms_lineup", "images_rooms_contest", "images_rooms_contest_table"];
        // Here at least one of the bundles has to be loaded, and at the end none may be. Without
        // this check the last one would also pass if a name were wrong or nothing had ever been
        // loaded.
        Assert.Contains(heavy, AssetBundleManager.instance.IsAssetBundleLoaded);
        UIMgr.Instance.ReturnToHUD();
        // Bundles needn't be gone at the very moment of leaving, so the check allows them 300
        // frames.
        Frames(300);
        Assert.DoesNotContain(heavy, AssetBundleManager.instance.IsAssetBundleLoaded);
    }
}
