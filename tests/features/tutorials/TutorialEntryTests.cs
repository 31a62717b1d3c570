/*
 * Checks how tutorial events and tutorial targets are matched up. The first test registers fake
 * Machine objects with its own TutorialStateMachineManager and follows which of them becomes
 * active. The second reads reference texts through ParsedTutorialRef. The third uses the shared
 * TutorialManager.instance: callbacks wait there for a name, a loaded panel registers its
 * elements, and the callbacks run in a later frame.
 */
namespace Tests;

public sealed class TutorialEntryTests : PanelTest
{
    private readonly TutorialStateMachineManager _manager = new();

    [Fact]
    public void AnEventGoesToTheActiveTutorialAndThenToTheOthers()
    {
        var (first, second) = (new Machine("first", "go"), new Machine("second", "go", "stop"));
        // Nobody is registered yet, so this event is lost: it is not kept for the machines that
        // come later.
        _manager.FireEvent("go");
        _manager.Register(first);
        _manager.Register(second);
        // Only second knows "stop", so it takes the event and becomes the active one. The pair
        // with a null value is left out of the dictionary.
        _manager.FireEvent("stop", ("symbol", "kestrel"), ("mission", null));
        Assert.Equal(second, _manager.ActiveStateMachine);
        Assert.Equal(new Dictionary<string, string> { ["event"] = "stop", ["symbol"] = "kestrel" }, Assert.Single(second.Taken));

        // Both know "go", but the active machine is asked first and takes it. So second has two
        // events and first still has none.
        _manager.FireEvent(new() { ["event"] = "go" });
        Assert.Equal((0, 2), (first.Taken.Count, second.Taken.Count));
        // Naming a machine that isn't active changes nothing, while null clears whichever is
        // active. After that "go" reaches first, which was registered earlier.
        _manager.RemoveActiveStateMachine(first);
        Assert.Equal(second, _manager.ActiveStateMachine);
        _manager.RemoveActiveStateMachine(null);
        _manager.FireEvent("go");
        Assert.Equal(first, _manager.ActiveStateMachine);
    }

    [Theory]
    [InlineData("MapPanel:depart", "Direct MapPanel:depart 0")]
    [InlineData("MapPanel:places:12", "Index MapPanel:places 12")]
    [InlineData("MapPanel:*", "Prefix MapPanel:* 9")]
    [InlineData("mission:3", "Direct mission:3 0")]
    [InlineData(":places:3", "Direct :places:3 0")]
    [InlineData("depart", "Invalid  0")]
    [InlineData("MapPanel:", "Invalid  0")]
    [InlineData("MapPanel:places:3rd", "Invalid  0")]
    [InlineData("MapPanel:places:99999999999", "Invalid  0")]
    public void ReferencesAreRead(string text, string parsed)
    {
        // An index needs three parts and a whole number that fits: "3rd" and 99999999999 make the
        // reference invalid. With two parts, as in "mission:3", the number belongs to the name.
        var (type, id, num) = ParsedTutorialRef.Parse(text);
        Assert.Equal(parsed, $"{type} {id} {num}");
    }

    [Fact]
    public void ElementsOfAPanelAreFoundAsSoonAsTheyAreThere()
    {
        var manager = TutorialManager.instance;
        var found = new List<string>();
        // Index 1 counts from zero, so it means "far", the second child of "list". The star
        // collects both registered elements, and "other" never comes, so its callback doesn't run.
        foreach (var target in new[] { "HomePanel:depart", "HomePanel:places:1", "HomePanel:*", "HomePanel:other" })
            manager.ExecuteCommandOnRegister(target, targets => found.Add(string.Join("+", targets.Select(t => t.Name))));
        var panel = Load<HomePanel>("""
            <HomePanel>
              <Object name="ship"><TutorialID tutorial_id="depart"/></Object>
              <Object name="list"><TutorialID tutorial_id="places"/><Object name="near"/><Object name="far"/></Object>
            </HomePanel>
            """);
        Assert.Empty(found);
        Frames();
        Assert.Equal(["ship", "far", "ship+list"], found);

        // One that is gone makes room for the next.
        panel.Object.DestroyNow();
        Assert.Null(manager.GetTutorialObject("HomePanel:depart"));
        var next = new SceneObject("next");
        // The destroyed holder no longer counts, so the name is free for "next". A living holder
        // keeps it, and "late" is turned away.
        manager.RegisterTutorialID("HomePanel:depart", next);
        manager.RegisterTutorialID("HomePanel:depart", new("late"));
        Assert.Equal(next, manager.GetTutorialObject("HomePanel:depart"));
    }

    private sealed class Machine(string symbol, params string[] events) : ITutorialStateMachine
    {
        public List<Dictionary<string, string>> Taken { get; } = [];

        public string Symbol => symbol;
        public bool IsNPE => false;
        public bool IsCompleted => false;
        public bool ShouldPreventNoncompulsoryStartupActions => false;
        public ITutorialState? CurrentState => null;

        public bool FireEvent(Dictionary<string, string> what)
        {
            if (!events.Contains(what["event"])) return false;
            Taken.Add(what);
            return true;
        }
    }
}
