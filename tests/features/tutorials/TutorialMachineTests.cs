/*
 * Follows a tutorial from state to state, with this class as the storage of its progress. Begin
 * and Load read a tutorial from JSON, register it with the shared manager and initialize it.
 * Events then move it on, _saved collects the states it stores, and Queued shows the commands it
 * has asked for. Other tests poll TutorialCondition directly against the loaded player, and the
 * last one keeps the progress on the local server instead.
 */
using Conflict;

namespace Tests;

public sealed class TutorialMachineTests : GameTest, ITutorialStateStorage
{
    private readonly List<string> _saved = [];
    /// <summary>
    /// What the tutorial finds as its stored progress when it is initialized. Null means that it
    /// has not begun.
    /// </summary>
    private string? _state;

    private static TutorialStateMachineManager Manager => TutorialStateMachineManager.Instance;

    // Until the game is loaded the queue only collects, so it tells what has been asked for.
    private static string Queued => TutorialManager.instance.QueueInfo.Replace("/DoEnterStateCommand", "").Replace('\n', ' ');

    string? ITutorialStateStorage.GetTutorialState(string tutorial) => _state;

    void ITutorialStateStorage.SetTutorialState(string tutorial, string state) => _saved.Add(state);

    [Fact]
    public void ATutorialGoesOnWithEachEventThatItWaitsFor()
    {
        var tutorial = Begin();
        Assert.Equal("", Queued);
        // The first event has the wrong symbol and the last has a name that no state waits for, so
        // both pass by. "opened" counts with "ring" because that state asks for no symbol, and the
        // additional "more" does no harm.
        foreach (var (name, symbol) in new[] { ("arrived", "ring"), ("arrived", "pell"), ("opened", "ring"), ("closed", "") }) Manager.FireEvent(name, ("symbol", symbol), ("more", "1"));
        Assert.Equal(["map", "panel"], _saved);
        // One command comes from "map" and two from "panel". The panel lists three, but "dO_enter"
        // is no known command and adds nothing.
        Assert.Equal("first/map first/panel first/panel", Queued);
        Assert.Equal(tutorial, Manager.ActiveStateMachine);
        Manager.FireEvent("ended");
        // It has taken the event, so it is the active one, although it is over.
        Assert.True(tutorial.IsCompleted);
        // A completed tutorial refuses further events, even the one that ended it.
        Assert.False(tutorial.FireEvent(new() { ["event"] = "ended" }));
    }

    [Fact]
    public void ANewStartGoesOnWhereThePlayerWas()
    {
        _state = "panel";
        Assert.Equal("panel", Begin().CurrentState!.Id);
        // Taking up "panel" again queues four entries, where entering it by an event queues two,
        // because its restore commands have a part in it. Nothing is saved, since the storage
        // already holds this state.
        Assert.Equal("first/panel first/panel first/panel first/panel", Queued);
        Assert.Empty(_saved);

        GameInit.ForgetPlayer();
        // An unknown state leaves the tutorial without a current one and writes a log entry. It is
        // registered and active all the same. The count of 1 shows that forgetting the player has
        // also removed the tutorial from before.
        _state = "gone";
        var tutorial = Begin();
        Assert.Equal((null, tutorial, 1), (tutorial.CurrentState, Manager.ActiveStateMachine, Manager.StateMachines.Count));
        Assert.Contains(Logged, entry => entry.Message == "Could not find state gone in tutorial first.");
    }

    [Fact]
    public void WhatThePlayerHasDoneWithoutItIsPassedOver()
    {
        LoadPlayer();
        // "ilka" is replaced by the symbol of somebody already in the crew, so the first condition
        // is met from the start. The quest of the second is not, and the tutorial stops between
        // them.
        var tutorial = Load("""
            {'symbol': 'first', 'states': [
              {'state_id': 'crew', 'enter_condition': {'event': 'CrewObtained', 'symbol': 'ilka'}, 'on_enter_commands': [{'command': 'do_enter_commands'}]},
              {'state_id': 'story', 'enter_condition': {'event': 'QuestStarted', 'mission': 'first_light', 'symbol': 'first_light_welcome'}},
              {'state_id': 'completed', 'enter_condition': {'event': 'ended', 'stage': 2}}]}
            """.Replace("ilka", Character.Get.crew[0].symbol));
        // Conditions may ask the server, so the state is settled only when no request is left.
        RunUntil(() => Http.InFlight.Count == 0);
        Assert.Equal("crew", tutorial.CurrentState!.Id);
        Assert.Equal(["crew"], _saved);
        // The state was saved as reached, but its enter command was not queued: the player needs
        // no guide for what is done.
        Assert.Equal("", Queued);
    }

    [Theory]
    [InlineData("first_light_welcome", "Started", true)]
    [InlineData("first_light_welcome", "Completed", true)]
    [InlineData("dark_beacon", "Started", true)]
    [InlineData("dark_beacon", "Completed", false)]
    [InlineData("beacon_thief", "Started", false)]
    [InlineData("nowhere", "Completed", false)]
    public void TheStoryTellsWhatHasBeenPlayed(string quest, string status, bool isSo)
    {
        LoadPlayer();
        var mission = Character.Get.GetMissionBySymbol("first_light")!;
        var current = mission.quests![1];
        // The second quest becomes the current one and has only been started. A quest before it
        // counts as started and completed, the current one as started, a later one as neither. A
        // symbol that the mission doesn't have gives false, not an open answer.
        mission.current_quest = new ConflictQuest { id = current.id, symbol = current.symbol, status = Quest.Status.Started };
        bool? answer = null;
        new TutorialCondition(new Dictionary<string, object?> { ["event"] = "Quest" + status, ["mission"] = "first_light", ["symbol"] = quest }).Poll(isMet => answer = isMet);
        Assert.Equal(isSo, answer);
    }

    /// <summary>A new start of the game in that step would pass it over otherwise.</summary>
    [Fact]
    public void ANewCrewHasSomebodyLeftToEquip()
    {
        LoadPlayer();
        Assert.False(IsSomebodyEquipped());
        // An item of 0 is an empty slot. The condition is false while this one member has nothing
        // at all, though the others wear something, and a single item in one slot turns it.
        var bare = Assert.Single(Character.Get.crew, member => member.equipment.All(item => item == 0));
        bare.equipment[0] = 1;
        Assert.True(IsSomebodyEquipped());

        static bool? IsSomebodyEquipped()
        {
            bool? answer = null;
            new TutorialCondition(new Dictionary<string, object?> { ["event"] = "CrewEquipped" }).Poll(isMet => answer = isMet);
            return answer;
        }
    }

    [Fact]
    public void ASkippedTutorialDoesOnlyWhatItsEndAsksFor()
    {
        var tutorial = Begin();
        // This queues the command of "map", which must be gone again after the skip.
        Manager.FireEvent("arrived", ("symbol", "pell"));
        Manager.FireEvent("TutorialSkipped", ("symbol", "other"));
        Assert.False(tutorial.IsCompleted);
        Manager.FireEvent("TutorialSkipped", ("symbol", "first"));
        // Skipping drops what was queued and leaves the skip command alone. "panel" is neither
        // entered nor saved: the tutorial goes from "map" straight to "completed".
        Assert.Equal("first/skip", Queued);
        Assert.Equal(["map", "completed"], _saved);
        Assert.True(tutorial.IsCompleted);
        // A second skip finds the tutorial completed and saves nothing more.
        Manager.FireEvent("TutorialSkipped", ("symbol", "first"));
        Assert.Equal(2, _saved.Count);
    }

    [Fact]
    public void TheServerKeepsHowFarThePlayerIs()
    {
        LoadConfig();
        LoadPlayer();
        var isReady = false;
        // The list of tutorials fails first, so the initializer must show the error and not report
        // that it is ready. "OK" sends the request again, which works once the fault is cleared.
        Server.Switches.Faults["tutorial/list/"] = LocalServer.Fault.Error(503);
        LoadContent();
        new TutorialInitializer().Initialize(() => isReady = true);
        RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true });
        Assert.False(isReady);
        Server.Switches.Faults.Clear();
        Press("OK");
        RunUntil(() => isReady);
        var tutorial = Manager.StateMachines[0];
        Manager.FireEvent("TutorialSkipped", ("symbol", tutorial.Symbol));
        // The skip is stored through a request, so the player's record shows it some frames later.
        RunUntil(() => Character.Get.GetTutorialState(tutorial.Symbol) == "completed");
        Assert.True(Account.Instance.npe_complete);

        // With the player forgotten and loaded anew, the completion can only come from what the
        // server has kept.
        GameInit.ForgetPlayer();
        LoadPlayer();
        new TutorialInitializer().Initialize(null);
        RunUntil(() => Manager.StateMachines.Count > 0);
        Assert.True(TutorialStateMachineManager.IsTutorialCompleted(tutorial.Symbol));
    }

    /// <summary>
    /// Three states that between them show a condition with a symbol, conditions without one,
    /// restore commands and an unknown command name. The tests count on these numbers of commands.
    /// </summary>
    private TutorialStateMachine Begin() => Load("""
        {'symbol': 'first', 'states': [
          {'state_id': 'map', 'enter_condition': {'event': 'arrived', 'symbol': 'pell'}, 'on_enter_commands': [{'command': 'do_enter_commands'}]},
          {'state_id': 'panel', 'enter_condition': {'event': 'opened'},
            'on_enter_commands': [{'command': 'do_enter_commands'}, {'command': 'dO_enter'}, {'command': 'do_enter_commands'}],
            'on_restore_commands': [{'command': 'do_enter_commands'}, {'command': 'do_enter_commands'}]},
          {'state_id': 'completed', 'enter_condition': {'event': 'ended'}}],
         'skip_commands': [{'command': 'do_enter_commands'}]}
        """);

    private TutorialStateMachine Load(string json)
    {
        var tutorial = Read<TutorialStateMachine>(json);
        Manager.Register(tutorial);
        // This class stands in as the storage, so _state is read here and later states land in
        // _saved.
        tutorial.Initialize(this);
        return tutorial;
    }
}
