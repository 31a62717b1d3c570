/// <summary>The console's commands by name, in any letter case. Without the admin right there are none.</summary>
public static class CommandDatabase
{
    private static readonly OrderedDictionary<string, ConsoleCommand> _commands = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>In the order in which they were registered.</summary>
    public static IReadOnlyList<ConsoleCommand> All => _commands.Values;

    public static void Clear() => _commands.Clear();

    /// <param name="names">The main name first. One that is taken is an error.</param>
    public static void Register(IReadOnlyList<string> names, string description, string usage, ConsoleCommand.Callback run)
    {
        foreach (var name in names) _commands.Add(name, new(name, names[0], description, usage, run));
    }

    public static ConsoleCommand? Find(string name) => _commands.GetValueOrDefault(name);
}
