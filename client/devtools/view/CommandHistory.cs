/// <summary>The lines typed before, and the one begun.</summary>
internal sealed class CommandHistory
{
    private readonly List<string> _lines = [];
    private string _draft = "";
    private int _place;

    public void Add(string line)
    {
        // Repeated lines stand there once, and what was secret does not come back.
        _lines.Remove(line);
        if (ConsoleSecrets.Hide(line) == line) _lines.Add(line);
        (_place, _draft) = (_lines.Count, "");
    }

    /// <summary>Goes back in time by -1, forward by 1, and gives the line there.</summary>
    public string Step(int way, string present)
    {
        if (_place == _lines.Count) _draft = present;
        _place = Math.Clamp(_place + way, 0, _lines.Count);
        return _place == _lines.Count ? _draft : _lines[_place];
    }
}
