/*
 * Lets a developer drive tutorials from the console: the first argument, in any case, picks what
 * to do, and the text returned is the answer. A fetched tutorial takes a longer way, as Begin
 * builds the state machine from the server's reply, gives it a storage that keeps nothing, and
 * only then hands it to the manager. So playing it this way leaves no progress behind through that
 * storage.
 */
using System.Text;

namespace Utility.Cheats;

/// <summary>Tutorials, played again without being remembered.</summary>
public sealed class TutorialCheats : CheatRegistrar
{
    private static TutorialStateMachineManager Manager => TutorialStateMachineManager.Instance;

    public override void RegisterCommands() => CommandDatabase.Register(["TUTORIAL"], "Commands for tutorials", "tutorial [list | fetch <symbol> | clear | event <name> [<key>=<value> ...]]", Tutorial);

    private static string Tutorial(IReadOnlyList<string> arguments)
    {
        switch (arguments.FirstOrDefault()?.ToLowerInvariant())
        {
            case "list":
                return ListTutorials();
            case "fetch":
                Ask(AdminMessages.FetchTutorial(arguments[1]), Begin);
                return "fetching...";
            case "clear":
                // Commands already queued are held by TutorialManager, apart from the state
                // machines, so both have to be emptied.
                Manager.Clear();
                TutorialManager.instance.ClearQueuedCommands();
                return "removing all tutorials...";
            case "event" when arguments.Count > 1:
                return Fire(arguments[1], arguments.Skip(2));
            default:
                return Help(["TUTORIAL"]);
        }
    }

    /// <summary>Says what the next state waits for, and then that the event has happened.</summary>
    private static string Fire(string name, IEnumerable<string> pairs)
    {
        // "event QuestStarted mission=a=b" gives event → QuestStarted and mission → "a=b", since
        // only the first '=' divides. A word without '=' becomes both key and value, and a
        // repeated key keeps its last value.
        var what = new Dictionary<string, string> { ["event"] = name };
        foreach (var pair in pairs) what[pair.Split('=')[0]] = pair[(pair.IndexOf('=') + 1)..];
        // Asked before the event is fired, because firing may move the machine on and NextState
        // would then be another. Without a next state the event is fired all the same.
        var text = (Manager.ActiveStateMachine as TutorialStateMachine)?.NextState?.SpewConditions(what) ?? "No active tutorials";
        Manager.FireEvent(what);
        return text;
    }

    private static string ListTutorials()
    {
        var text = new StringBuilder(Manager.ActiveStateMachine is { } active ? $"Active tutorial: {active.Symbol}\n" : "No active tutorials\n");
        if (Manager.StateMachines.Count == 0) text.Append("No tutorials\n");
        foreach (var machine in Manager.StateMachines) text.Append($"Symbol: {machine.Symbol}, Current State: {machine.CurrentState?.Id ?? "None"}\n");
        return text.ToString();
    }

    private static void Begin(NetMsg.Response reply)
    {
        var tutorial = new TutorialStateMachine();
        reply.DeserializeInto("tutorial", tutorial);
        tutorial.Initialize(new NullTutorialStateStorage());
        Log.Info($"Deserializing\n{tutorial.Symbol}\nDone");
        Manager.Register(tutorial);
    }
}

/// <summary>Keeps nothing: a tutorial begins at its beginning, and nobody hears how far it came.</summary>
public sealed class NullTutorialStateStorage : ITutorialStateStorage
{
    public string GetTutorialState(string tutorial) => "";

    public void SetTutorialState(string tutorial, string state) { }
}
