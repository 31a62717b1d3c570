/// <summary>Runs typed lines.</summary>
public static class ConsoleController
{
    private static bool _isRefused;

    /// <summary>Whether lines are taken. Only with the admin right.</summary>
    public static bool IsEnabled { get; internal set; }

    /// <summary>Prints a line and what its command answers.</summary>
    public static void Submit(string line)
    {
        if (!IsEnabled || line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, .. var arguments]) return;
        ConsoleLog.Print("> " + line.Trim(), ConsoleLineKind.Typed);
        Execute(name, arguments);
    }

    /// <summary>For commands: the answer says why nothing of what was asked for is done.</summary>
    public static string Refuse(string answer)
    {
        _isRefused = true;
        return answer;
    }

    /// <summary>False when the command broke off with an error, which the log tells.</summary>
    public static bool Execute(string name, IReadOnlyList<string> arguments)
    {
        if (CommandDatabase.Find(name) is not { } command)
        {
            ConsoleLog.Print($"Command {name.ToUpperInvariant()} not found.", ConsoleLineKind.Trouble);
            return true;
        }
        try
        {
            var answer = command.Run(arguments);
            // One that answers with its own help was used wrongly.
            var isTrouble = _isRefused || command.MainName != "HELP" && answer == CommandDatabase.Find(command.MainName)?.HelpText;
            _isRefused = false;
            ConsoleLog.Print(answer, isTrouble ? ConsoleLineKind.Trouble : ConsoleLineKind.Answer);
            return true;
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Command {command.MainName}");
            ConsoleLog.Print($"{command.MainName} broke off: {e.Message}", ConsoleLineKind.Trouble);
            return false;
        }
    }
}
