/*
 * Checks the guide for new captains in two ways: that each thing it points at can be found on a
 * screen, and that its commands speak at the right moment. For the second, Begin registers a small
 * tutorial of its own and brings it to a step that waits for a screen the player has left.
 * OpenHome has to run before Begin, because it resets the tutorials. The class is the storage for
 * that tutorial as well. Waits are counted in frames of 0.1 seconds.
 */
using System.Text.Json.Nodes;
using Game.Hud;
using LocalServer;

namespace Tests;

/// <summary>The guide of a new captain, with the server's own words.</summary>
public sealed class FirstStepsTests : TutorialCommandTest, ITutorialStateStorage
{
    private static readonly JsonObject _guide = new World().Find("tutorials", "npe")!;

    /// <summary>
    /// Puts the tutorial into 'begin' when it is initialized, without any saved player. Nothing is
    /// stored, so each test starts from the same state.
    /// </summary>
    string? ITutorialStateStorage.GetTutorialState(string tutorial) => "begin";

    void ITutorialStateStorage.SetTutorialState(string tutorial, string state) { }

    /// <summary>A name that no screen has would leave the player alone.</summary>
    [Fact]
    public void EverythingThatItPointsAtIsThere()
    {
        // Gathers the target and the ui_triggers of each command, on entering as well as on
        // restoring. A command without a target adds a null, which OfType drops. The names have
        // the form panel:id, so 'HUD:HomeCollections' becomes the panel HUD and the id
        // HomeCollections.
        var named = from state in _guide["states"].Objects()
                    from list in new[] { "on_enter_commands", "on_restore_commands" }
                    from command in state[list].Objects()
                    from target in (command["ui_triggers"]?.AsArray() ?? []).Prepend(command["target"]).OfType<JsonNode>()
                    select ((string)target!).Split(':') into parts
                    select (Panel: parts[0], Id: parts[1]);
        // Quest symbols on the HUD are left out of the check below.
        var quests = new World()["quests"].Objects().Select(quest => quest.Text("symbol")).ToHashSet();
        Open<HUD>();
        // Unfolds the menu, so that the buttons inside it can be found too.
        Press("HomeCollections");
        foreach (var (panel, id) in named.Distinct().Where(target => !(target.Panel == "HUD" && quests.Contains(target.Id))))
        {
            // Panels other than the HUD are opened by their name when they aren't on the screen
            // yet; names that start with HUD belong to the one opened above.
            if (!panel.StartsWith("HUD", StringComparison.Ordinal) && UIMgr.Instance.FindPanelByName(panel) is not { isEntered: true }) Open(KelmSpace.NavigationIndex.GetPanelTypeNamed(panel)!);
            Assert.True(Manager.GetTutorialObject($"{panel}:{id}") is not null, $"{panel}:{id}");
        }
    }

    [Fact]
    public void WhoeverComesHomeInTheMiddleOfAStepIsLedBackOnceEachTime()
    {
        var home = OpenHome();
        Begin();
        Assert.False(Sees("Over here"));
        // Nobody is told anything that he is about to find out.
        Frames(6, seconds: 0.1);
        Assert.False(Sees("Over here"));
        RunUntil(() => Sees("Over here"));
        Press("HomeCollections");
        // After the press, four seconds must pass without the hint coming back. The same wait is
        // made with the settings open, where it must stay silent too; only coming home from there
        // brings it once more.
        Frames(40, seconds: 0.1);
        Assert.False(Sees("Over here"));

        var elsewhere = Open<SettingsPanel>();
        Frames(40, seconds: 0.1);
        Assert.False(Sees("Over here"));
        elsewhere.Close();
        RunUntil(() => Sees("Over here"));
        Assert.True(home.isEntered);
    }

    /// <summary>What the player has done before he was told needs no telling any more.</summary>
    [Fact]
    public void AStepThatIsOverSaysNoMore()
    {
        OpenHome();
        Begin();
        RunUntil(() => Sees("Over here"));
        TutorialStateMachineManager.Instance.FireEvent("done");
        RunUntil(() => Sees("Well done"));
        Assert.False(Sees("Over here"));
        // Only the command of the 'end' state is left in the queue, so the wait of 'middle' has
        // gone along with its hint. The colour tags are taken out because they are only for
        // display.
        Assert.Equal("first/end/ModalTooltipCommand character=", Manager.QueueInfo.Replace("<#FF0000FF>", "").Replace("</color>", ""));
    }

    [Fact]
    public void TheScreenIsThePlayersForAWhileBeforeSomebodySpeaks()
    {
        OpenHome();
        var popup = Open<MissionResponsePanel>();
        // The two seconds count only while nothing lies over the HUD. Four seconds under the popup
        // don't help, and 1.5 after closing it are still too few, so the count begins with the
        // closing.
        Queue("'command': 'wait_for_panel', 'panel': 'HUD', 'operation': 'Entered', 'seconds': 2", "'command': 'modal', 'text': 'Look at that.'");
        Frames(40, seconds: 0.1);
        Assert.False(Sees("Look at that."));
        popup.Close();
        Frames(15, seconds: 0.1);
        Assert.False(Sees("Look at that."));
        RunUntil(() => Sees("Look at that."));
    }

    private HUD OpenHome()
    {
        var home = Open<HUD>();
        // Drops the tutorials and commands that are there already, so that nothing but the test's
        // own speaks.
        TutorialStateMachineManager.Reset();
        Manager.ClearQueuedCommands();
        Manager.StartProcessingCommands();
        return home;
    }

    /// <summary>The player is in a step that waits for a screen which he has left.</summary>
    private void Begin()
    {
        // The player goes from 'begin' to 'middle', whose command waits for ShuttlePanel, which
        // these tests don't open. With leads_back, the restore command of 'middle', the tooltip
        // "Over here", is what calls him back. The event 'never' isn't fired, so the tutorial
        // doesn't complete.
        var tutorial = Read<TutorialStateMachine>("""
            {'symbol': 'first', 'leads_back': true, 'states': [
              {'state_id': 'begin', 'enter_condition': {'event': 'begun'},
                'on_restore_commands': [{'command': 'wait_for_panel', 'panel': 'ShuttlePanel'}]},
              {'state_id': 'middle', 'enter_condition': {'event': 'left'}, 'on_enter_commands': [{'command': 'wait_for_panel', 'panel': 'ShuttlePanel'}],
                'on_restore_commands': [{'command': 'tooltip', 'target': 'HUD:HomeCollections', 'text': 'Over here'}]},
              {'state_id': 'end', 'enter_condition': {'event': 'done'}, 'on_enter_commands': [{'command': 'modal', 'text': 'Well done'}]},
              {'state_id': 'completed', 'enter_condition': {'event': 'never'}}]}
            """);
        TutorialStateMachineManager.Instance.Register(tutorial);
        // Initialize reads the state from this class and so has to come before the event: 'left'
        // moves the tutorial on from 'begin'.
        tutorial.Initialize(this);
        TutorialStateMachineManager.Instance.FireEvent("left");
    }
}
