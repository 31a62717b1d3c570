using System.Text;

/// <summary>One step of a tutorial, as the server describes it.</summary>
public sealed class TutorialState : ITutorialState, ISerializable
{
    private string _id = "";
    private int _order;
    private TutorialCondition? _enterCondition;
    private List<TutorialCommand> _onEnterCommands = [];
    private List<TutorialCommand> _onRestoreCommands = [];

    public string Id => _id;
    public string Tutorial { get; set; } = "";

    /// <summary>What has to be open before it is entered, such as "gf_voyages".</summary>
    public string? Feature => _enterCondition?["feature"];

    public bool Speaks => _onEnterCommands.Count > 0;

    public bool ShouldEnter(Dictionary<string, string> what) => _enterCondition?.ShouldEnter(what) == true;

    /// <summary>Answers, now or later, whether the player has done already what it waits for.</summary>
    public void ShouldAlreadyBeEntered(Action<bool> answer)
    {
        if (_enterCondition is null) answer(false);
        else _enterCondition.Poll(answer);
    }

    /// <summary>An event beside what this state waits for, for the developer console.</summary>
    public string SpewConditions(IReadOnlyDictionary<string, string> what)
    {
        var text = new StringBuilder($"Tutorial - Next State: {_id}\nTutorial - Event Fired\nTutorial - - Next State Enter Conditions:\n");
        foreach (var (key, value) in _enterCondition?.Pairs ?? new Dictionary<string, string>()) text.Append($"Tutorial - - - Key: {key} ,Value: {value}\n");
        text.Append("Tutorial - - Event conditions:\n");
        foreach (var (key, value) in what) text.Append($"Tutorial - - - Key: {key} ,Value: {value}\n");
        return text.ToString();
    }

    public void EnteredState() => ExecuteCommands(_onEnterCommands);

    /// <summary>Brings the player back into it after a new start of the game.</summary>
    public void RestoreState() => ExecuteCommands(_onRestoreCommands.SelectMany(command => command is DoEnterStateCommand ? _onEnterCommands : [command]));

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("state_id", ref _id);
        s.Serialize("order", ref _order);
        IDictionary<string, object?>? condition = null;
        if (s.Serialize("enter_condition", ref condition)) _enterCondition = condition!.ContainsKey("event") ? new(condition) : null;
        s.SerializePolymorphicList("on_enter_commands", ref _onEnterCommands, TutorialCommands.Process);
        s.SerializePolymorphicList("on_restore_commands", ref _onRestoreCommands, TutorialCommands.Process);
    }

    private void ExecuteCommands(IEnumerable<TutorialCommand> commands) => TutorialManager.instance.QueueCommands(commands, Tutorial, _id, _order);
}
