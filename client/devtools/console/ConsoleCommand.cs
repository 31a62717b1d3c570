/// <summary>What the console knows by a name. A command with several names stands there once for each.</summary>
public sealed record ConsoleCommand(string Name, string MainName, string Description, string Usage, ConsoleCommand.Callback Run)
{
    /// <summary>Takes the words after the name and gives what the console prints at once.</summary>
    public delegate string Callback(IReadOnlyList<string> arguments);

    public string HelpText => $"Help information about {Name.ToUpperInvariant()}\n\tDescription: {Description}\n\tUsage: {Usage}";
}
