/*
 * Runs tutorial commands other than the tooltip from their JSON and checks what each does to the
 * game and when it counts as finished. RunToEnd serves commands that end by themselves. Queue
 * serves those that wait for a press, a panel or the server, and the test then supplies what is
 * awaited and looks at Manager.HasCommands. Some of the effects are kept in static state, such as
 * the clock's scale or the rewards to be skipped, so one test makes sure that forgetting the
 * player resets them.
 */
using LocalServer;

namespace Tests;

public sealed class TutorialCommandTests : TutorialCommandTest
{
    /// <summary>The names by which the server knows them.</summary>
    [Theory]
    [InlineData("accept_mission achievement_unlocked conflict_crew conflict_wait disable disable_quest_ui enable force_travel hide init_zoom lock_map mask_until_next modal narrative noop")]
    [InlineData("open_map pause play_animation preload_assetbundle remove_all_npe_crew returnToHUD send_performance_data set_draggable set_scene_fader_paused show show_123 skip_rewards skip_dispute_resolution_confirm")]
    [InlineData("cue_close_purchase purchase_bundle replace_storefront reset_storefronts show_store_front sound start_quest start_quest_in_mission battle_stations wait_for_ship_battle_action tooltip wait_for_load_complete wait_for_panel zoom_map")]
    public void EachIsMadeWithoutAnyOfItsKeys(string types) => Assert.All(types.Split(' '), type => Assert.NotNull(Make($"'command': '{type}'")));

    [Fact]
    public void ElementsAreShownAndUsedAsTheTutorialSays()
    {
        var stage = TutorialStage.Make();
        var (go, card) = (stage.Add<Button>("go", 0, 0), stage.Add<DragSource>("card", 0, 200));
        var group = stage.Add<CanvasGroup>("group", 0, -200);
        Frames(3);
        stage.Open();
        // "go" is hidden first and disabled afterwards, so a command must also find what is no
        // longer visible. "set_draggable" without its "draggable" key means false, and that is
        // what switches the card off. The "disable" after it finds nothing on the card to disable,
        // logs that and ends.
        RunToEnd("'command': 'hide', 'targets': ['TutorialStage:go', 'TutorialStage:group']", "'command': 'disable', 'target': 'TutorialStage:go'",
            "'command': 'set_draggable', 'target': 'TutorialStage:card'", "'command': 'disable', 'target': 'TutorialStage:card'");
        // A button is hidden by deactivating its object, a group by an alpha of 0 together with
        // letting the pointer through.
        Assert.Equal((false, false, false, 0f, false), (go.Object.ActiveSelf, go.Interactable, card.Enabled, group.Alpha, group.BlocksPointer));
        Assert.Contains(Logged, entry => entry.Message == "Tutorial: Disable command irrelevant on tutorial ID TutorialStage:card, nothing to disable found.");
        // The group is shown in full and then hidden with "alpha_only", so it ends up invisible
        // but still blocks the pointer.
        RunToEnd("'command': 'show', 'targets': ['TutorialStage:go', 'TutorialStage:group']", "'command': 'enable', 'target': 'TutorialStage:go'",
            "'command': 'hide', 'target': 'TutorialStage:group', 'alpha_only': true", "'command': 'set_draggable', 'target': 'TutorialStage:card', 'draggable': true");
        Assert.Equal((true, true, true, 0f, true), (go.Object.ActiveSelf, go.Interactable, card.Enabled, group.Alpha, group.BlocksPointer));

        // What isn't there yet is not waited for, and heard of later. A whole panel is waited for.
        RunToEnd("'command': 'disable', 'target': 'TutorialStage:late'");
        var late = stage.Add<Button>("late", 0, 300);
        Frames(2);
        Assert.False(late.Interactable);
        RunToEnd("'command': 'hide', 'panel': 'TutorialStage'");
        Assert.False(stage.Object.ActiveSelf);
        // A hidden panel still counts as found, or this command would go on waiting for it.
        RunToEnd("'command': 'enable', 'panel': 'TutorialStage'");
    }

    /// <summary>
    /// A failed request leaves the command queued behind the error panel, and "OK" there sends it
    /// once more.
    /// </summary>
    [Fact]
    public void AFailedRequestIsSentAgain()
    {
        LoadConfig();
        LoadPlayer();
        Server.Switches.Faults["mission/accept"] = Fault.Error(503);
        Queue("'command': 'accept_mission', 'symbol': 'lantern_accord'");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Assert.True(Manager.HasCommands);
        // The fault has to go before "OK" is pressed, or the second request would fail like the
        // first.
        Server.Switches.Faults.Clear();
        Frames(30);
        Press("OK");
        RunUntil(() => !Manager.HasCommands);
        Assert.Equal(Mission.State.Started, Character.Get.GetMissionBySymbol("lantern_accord")!.state);
    }

    [Fact]
    public void TheMapAnswersOnlyToWhatIsListed()
    {
        var map = new SceneObject("map").Add<SectorMapPanel>();
        // A lock closes whatever its whitelist leaves out. No stars are listed, so "pell" is
        // locked, and of the two places only "tide_market" stays open.
        RunToEnd("'command': 'lock_map', 'locked': true, 'whitelist': {'pois': ['tide_market']}");
        var rules = map.mapLock!;
        Assert.Equal((true, true, false), (rules.StarLocked("pell"), rules.PoiLocked("pell_harbour"), rules.PoiLocked("tide_market")));
        // A new lock replaces the old one and inherits nothing from it, so without a whitelist
        // "tide_market" is closed too.
        RunToEnd("'command': 'lock_map', 'locked': true");
        Assert.True(map.mapLock!.PoiLocked("tide_market"));
        // A missing "locked" key counts as false, which removes the rules altogether.
        RunToEnd("'command': 'lock_map'");
        Assert.Null(map.mapLock);
    }

    /// <summary>Where a screen says where it leads, its answers don't count.</summary>
    [Fact]
    public void ADialogueGoesWhereItsScreensOrAnswersLead()
    {
        Open<MissionResponsePanel>().Close();
        const string Dialogue = """
            'command': 'narrative', 'states': [
                {'id': 1, 'text': 'Who is there?', 'responses': [{'text': 'A friend', 'next': 3}, {'text': 'Nobody', 'next': 2}]},
                {'id': 2, 'text': 'Nobody knocks loudly.', 'responses': [{'text': 'Sorry', 'next': 1}], 'next': 3},
                {'id': 3, 'text': 'Come in.'}]
            """;
        Queue(Dialogue);
        // "Nobody" leads from screen 1 to screen 2. There "Sorry" names screen 1, but the screen's
        // own "next" is 3 and wins. Screen 3 has neither answers nor a next, so it offers
        // "Continue" and ends the dialogue.
        foreach (var (text, answer) in new[] { ("Who is there?", "Nobody"), ("Nobody knocks loudly.", "Sorry"), ("Come in.", "Continue") })
        {
            RunUntil(() => Sees(text));
            Frames(90);
            Press(answer);
        }
        RunUntil(() => !Manager.HasCommands);

        // A player who leaves it isn't stuck.
        Frames(60);
        Queue(Dialogue);
        Frames(60);
        // Closing the panel must end the command at once, without a frame in between, or the
        // tutorial would wait for an answer that can no longer be given.
        UIMgr.Instance.ClosePanel<MissionResponsePanel>();
        Assert.False(Manager.HasCommands);
    }

    [Fact]
    public void ThreeStepsEndWithOnePress()
    {
        var panel = Open<TutorialPanel123>();
        panel.Close();
        Frames(40);
        for (var round = 0; round < 2; round++)
        {
            // What has been read is remembered in the preferences. Without this the second round
            // would pass over the steps instead of showing them.
            Preferences.DeleteAll();
            Queue("'command': 'show_123', 'header': 'Voyages', 'sub_panels': [{'header': 'One'}, {'header': 'Two'}, {'header': 'Three'}]");
            Frames(60);
            // The steps appear one after another, so after 60 frames the third is still missing.
            // The round is compared with itself only so that a failure tells which round it was.
            Assert.Equal((true, true, false, round), (Sees("One"), Sees("Two"), Sees("Three"), round));
            Frames(90);
            Press("Let's go");
            // The command ends with the press itself, while the panel takes some frames more to
            // leave.
            Assert.False(Manager.HasCommands);
            Frames(50);
            Assert.False(panel.isEntered);
        }
    }

    /// <summary>Whoever comes back to a screen in the middle of his first visit isn't stopped by what he has read.</summary>
    [Fact]
    public void ThreeStepsAreReadOnce()
    {
        Open<TutorialPanel123>().Close();
        Frames(40);
        var steps = Queue("'command': 'show_123', 'header': 'Voyages', 'sub_panels': [{'header': 'One'}, {'header': 'Two'}, {'header': 'Three'}]");
        Frames(150);
        Press("Let's go");
        Frames(50);
        // The very same command is queued again under its own tutorial and state. As the steps
        // have been read and the preferences were not cleared, it ends within a few frames and
        // without a press.
        Manager.QueueCommands([steps], steps.Tutorial, steps.State);
        Frames(5);
        Assert.False(Manager.HasCommands);
    }

    /// <summary>The light needs four seconds to the button for help. Nobody waits for it.</summary>
    [Fact]
    public void TheStepsShowWhereHelpIsFound()
    {
        Open<StasisVaultPanel>();
        var panel = Open<TutorialPanel123>();
        Frames(150);
        Press("Let's go");
        // With the vault's help button on the screen below, the panel stays after "Let's go" to
        // show the way there, and after 230 frames it is still open. Pressing the help button cuts
        // this short.
        Frames(230);
        Assert.True(panel.isEntered);
        Press(TutorialManager.instance.GetTutorialObject("StasisVaultPanel:info")!.Get<Button>()!);
        Frames(20);
        Assert.False(panel.isEntered);
    }

    /// <summary>A new start of the game finds nothing of what a tutorial has changed.</summary>
    [Fact]
    public void NothingOutlivesASkippedTutorial()
    {
        // Each of these commands ends at once but leaves something changed behind it, which would
        // carry over to the next player.
        RunToEnd("'command': 'pause', 'pause': true", "'command': 'set_scene_fader_paused', 'value': true", "'command': 'skip_rewards'", "'command': 'disable_quest_ui', 'symbol': 'dark_beacon'");
        Assert.Equal(0, Clock.Scale);
        GameInit.ForgetPlayer();
        Assert.Equal((1f, false, 0), (Clock.Scale, RewardsPanel.skipNext, Quest.autoOpenDisabledList.Count));
        var isSeen = false;
        // Whether the fader is paused is found out by using it: a fade that is held up would not
        // call back.
        SceneFader.FadeIn(0.1, Color.Black, callback: () => isSeen = true);
        Frames(20);
        Assert.True(isSeen);
    }

    [Fact]
    public void PanelsAreWaitedFor()
    {
        // The panel does not exist yet when the command starts. Making it is not enough to end the
        // wait; it has to be opened.
        Queue("'command': 'wait_for_panel', 'panel': 'TutorialStage'");
        Frames(5);
        var stage = TutorialStage.Make();
        Frames(5);
        Assert.True(Manager.HasCommands);
        stage.Open();
        Frames(2);
        Assert.False(Manager.HasCommands);
        // With "Exited" the wait is turned round: it lasts while the panel is open and ends when
        // it closes.
        Queue("'command': 'wait_for_panel', 'panel': 'TutorialStage', 'operation': 'Exited'");
        Frames(2);
        Assert.True(Manager.HasCommands);
        stage.Close();
        Frames(2);
        Assert.False(Manager.HasCommands);
        // The stage is opened again so that the return to the home screen has something to close.
        stage.Open();
        RunToEnd("'command': 'returnToHUD'");
        Assert.False(stage.isEntered);
    }
}
