/// <summary>Says while a line is typed which commands it may become, and what the command takes.</summary>
public sealed class CommandHints : Component
{
    private List<Button> nameBtns = [];
    private Text usageTxt = null!;
    private Text descriptionTxt = null!;
    private List<ConsoleCommand> _matches = [];
    private string? _completed;
    private int _place;

    /// <summary>Raised with the command whose name was pressed.</summary>
    public Signal<ConsoleCommand> OnChosen { get; } = new();

    public void Show(string line)
    {
        // While the player goes through the matches, they stay.
        if (line != _completed) (_matches, _completed) = (Match(line), null);
        for (var i = 0; i < nameBtns.Count; i++)
        {
            nameBtns[i].Object.SetActive(i < _matches.Count);
            if (i < _matches.Count) nameBtns[i].Text = _matches[i].Name;
        }
        var command = CommandDatabase.Find(line.Split(' ')[0]) ?? _matches.FirstOrDefault();
        if (command is null)
        {
            usageTxt.SetTextLocalized(line.Length == 0 ? "ConsoleBegin" : "ConsoleUnknown");
            descriptionTxt.SetTextLocalized("ConsoleKeys");
            return;
        }
        usageTxt.SetPlain(command.Usage);
        descriptionTxt.SetPlain(command.Description);
    }

    /// <summary>The line with its command written out; asked again, with the next one that fits. Null when none does.</summary>
    public string? Complete(string line)
    {
        if (line != _completed) (_matches, _place) = (Match(line), 0);
        else _place = (_place + 1) % _matches.Count;
        return _completed = _matches.Count > 0 ? _matches[_place].Name + " " : null;
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < nameBtns.Count; i++)
        {
            var place = i;
            nameBtns[i].OnClick.Add(() => OnChosen.Raise(_matches[place]));
        }
    }

    /// <summary>What begins as it was typed goes before what only has it inside.</summary>
    private List<ConsoleCommand> Match(string line) => line.Length == 0 || line.Contains(' ')
        ? []
        :
        [
            .. CommandDatabase.All.Where(command => command.Name.Contains(line, StringComparison.OrdinalIgnoreCase))
                .OrderBy(command => !command.Name.StartsWith(line, StringComparison.OrdinalIgnoreCase)).ThenBy(command => command.Name.Length)
                .Take(nameBtns.Count),
        ];
}
