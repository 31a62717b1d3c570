using System.Collections;

/// <remarks>
/// Scripts: files in content/resources/scripts with a command on each line; the README here says what else they know. A line
/// begins when the command of the line before has been answered.
/// </remarks>
public sealed partial class KelmCommands
{
    private const string ScriptFolder = "scripts/";
    private const string ScriptEnding = ".txt";
    private const string Verbose = "verbose";

    private static readonly char[] _separators = [' ', ',', '\t'];

    private readonly Dictionary<string, string> variables = [];
    private List<string>? scriptLines;
    private int scriptLineIndex;
    private Routine? _script;

    /// <summary>Whether a command waits for its reply or a script has lines left.</summary>
    public bool IsBusy => asynchCommandInProcess || scriptLines is not null;

    [HostCommand("SCRIPT", "Executes a script of KelmCommands", "SCRIPT <filename>")]
    public string RunScript(IReadOnlyList<string> arguments)
    {
        if (scriptLines is not null) return ConsoleController.Refuse("Another script is still running.");
        // Behind the name, a word with a dash belongs to the script.
        var optionCount = arguments.TakeWhile(argument => argument.StartsWith('-')).Count();
        if (optionCount == arguments.Count) return ConsoleController.Refuse("usage: SCRIPT [options] <scriptName>");
        var path = ScriptFolder + arguments[optionCount];
        if (path.EndsWith(ScriptEnding, StringComparison.Ordinal)) path = path[..^ScriptEnding.Length];
        // Resources are looked up in a list, so that no name leads out of their folder.
        if (path.Contains("..") || Resources.Text(path) is not { } text) return ConsoleController.Refuse($"Unable to open script file: {path}");

        RunLines(text, [.. arguments.Take(optionCount).Select(option => option[1..].ToLowerInvariant())], [.. arguments.Skip(optionCount + 1)]);
        return "";
    }

    internal void RunLines(string text, HashSet<string> options, string[] scriptArguments)
    {
        (scriptLines, scriptLineIndex) = ([.. text.Split('\n')], 0);
        _script = StartRoutine(InterpretLineAsync(options, scriptArguments), "SCRIPT");
    }

    /// <summary>Interprets one line after the other, several in a frame where none has to wait.</summary>
    private IEnumerator InterpretLineAsync(HashSet<string> options, string[] scriptArguments)
    {
        try
        {
            while (ReadNextScriptLine() is { } line)
            {
                if (options.Contains(Verbose)) ConsoleLog.Print("script> " + line);
                if (!InterpretLine(line, scriptArguments)) yield break;
                while (asynchCommandInProcess) yield return null;
            }
            if (options.Contains(Verbose)) ConsoleLog.Print("Script execution complete.");
        }
        finally
        {
            scriptLines = null;
        }
    }

    private string? ReadNextScriptLine() => scriptLineIndex < scriptLines!.Count ? scriptLines[scriptLineIndex++].Trim() : null;

    /// <summary>False when the script cannot go on.</summary>
    private bool InterpretLine(string line, string[] scriptArguments)
    {
        if (LineIsComment(line) || LineIsEmpty(line)) return true;
        try { return ProcessLine(line) || ExecuteCommandFromLine(line, scriptArguments); }
        catch (Exception e)
        {
            Log.Exception(e, "Script");
            ConsoleLog.Print($"The script ends at \"{line}\": {e.Message}", ConsoleLineKind.Trouble);
            return false;
        }
    }

    private static bool LineIsComment(string line) => line.StartsWith('#');

    private static bool LineIsEmpty(string line) => line.Length == 0;

    /// <summary>Whether the line was about variables: ":name = value", or ":clear_variables".</summary>
    private bool ProcessLine(string line)
    {
        if (!line.StartsWith(':')) return false;
        var rest = line.TrimStart(':');
        if (rest.Split('=') is [var name, var value, ..]) variables.Add(name.Trim(), EvaluateExpression(value.Trim()).Trim());
        else if (rest == "clear_variables") variables.Clear();
        else return false;
        return true;
    }

    private bool ExecuteCommandFromLine(string line, string[] scriptArguments)
    {
        var words = line.Split(_separators);
        return ConsoleController.Execute(words[0], [.. words.Skip(1).Select(word => ProcessArgument(word, scriptArguments))]);
    }

    /// <summary>For a symbol in angle brackets the id of what the player has of it.</summary>
    private static string EvaluateExpression(string value) => value.StartsWith('<') && value.EndsWith('>')
        ? NetMsg.Builder.ToText(Character.Get.GetIdForSymbol(value.Trim('<', '>')))
        : value;

    /// <summary>For a number in braces that argument of the script, for a name that variable.</summary>
    private string ProcessArgument(string argument, string[] scriptArguments)
    {
        if (!argument.StartsWith('{') || !argument.EndsWith('}')) return argument;
        var name = argument.Trim('{', '}');
        if (ConsoleArguments.ToInt(name) is { } index) return scriptArguments.ElementAtOrDefault(index) ?? "";
        return variables.GetValueOrDefault(name, name);
    }

    private void EndScript()
    {
        _script?.Stop();
        (_script, scriptLines) = (null, null);
    }
}
