using System.Text;

namespace Utility.Cheats;

/// <summary>Tutorials, played again without being remembered.</summary>
public sealed class TutorialCheats : CheatRegistrar
{
    private static TutorialStateMachineManager Manager => TutorialStateMachineManager.Instance;

    public override void RegisterCommands() => CommandDatabase.Register(["TUTORIAL"], "Commands for tutorials", "tutorial [list | fetch | clear]", Tutorial);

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
                Manager.Clear();
                TutorialManager.instance.ClearQueuedCommands();
                return "removing all tutorials...";
            default:
                return Help(["TUTORIAL"]);
        }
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
