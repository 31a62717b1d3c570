/// <summary>What the console has said. It also goes to the engine's log; secrets go to neither.</summary>
public static class ConsoleLog
{
    private const int Longest = 500;

    private static readonly List<ConsoleLine> _lines = [];

    /// <summary>The latest lines, the oldest first.</summary>
    public static IReadOnlyList<ConsoleLine> Lines => _lines;

    /// <summary>Tells each text that is printed, without secrets, and an empty one when all is cleared.</summary>
    public static Signal<string> OnPrinted { get; } = new();

    /// <summary>How often something has gone wrong.</summary>
    public static int Troubles { get; private set; }

    /// <summary>Prints a text, each of its lines as one.</summary>
    public static void Print(string text, ConsoleLineKind kind = ConsoleLineKind.Answer)
    {
        text = ConsoleSecrets.Hide(text);
        Log.Info(text);
        _lines.AddRange(text.ReplaceLineEndings("\n").Split('\n').Select(line => new ConsoleLine(line, kind)));
        if (_lines.Count > Longest) _lines.RemoveRange(0, _lines.Count - Longest);
        if (kind == ConsoleLineKind.Trouble) Troubles++;
        OnPrinted.Raise(text);
    }

    public static void Clear()
    {
        _lines.Clear();
        OnPrinted.Raise("");
    }
}
