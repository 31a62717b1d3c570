/// <remarks>Errors, those that have happened and those that are wanted.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("LAST-ERROR LE", "Prints the last exception to the console", "LAST-ERROR [STACK]")]
    public string LastError(IReadOnlyList<string> arguments)
    {
        if (_lastError is null) return "no exceptions (yet)";
        ConsoleLog.Print(_lastError);
        // The message is printed first and then returned as the answer. "stack" in any case adds
        // the stored stack to the answer, not to the printed line.
        return arguments is [var what, ..] && what.Equals("STACK", StringComparison.OrdinalIgnoreCase) ? $"{_lastError}\n{_lastErrorStack}" : _lastError;
    }

    [HostCommand("CLEAR-LAST-ERROR CLE", "Clears the last exception", "CLE")]
    public string ClearLastError(IReadOnlyList<string> arguments)
    {
        // The dot on the screen is reset along with the stored error; without one in the scene,
        // the fields are still cleared.
        SceneTree.FindFirst<ErrorDotTrigger>()?.Reset();
        (_lastError, _lastErrorStack) = (null, null);
        return "Cleared last error";
    }

    /// <summary>
    /// Throws when the error panel can't be found or has no text, instead of returning an empty
    /// answer.
    /// </summary>
    [HostCommand("ForceSeeError fse", "Logs the most recent error that cause the error panel to appear", "FSE")]
    public static string SeeError(IReadOnlyList<string> arguments) =>
        UIMgr.Instance.FindPanel<ErrorPanel>()?.ErrorText ?? throw new InvalidOperationException("No error has been shown yet");

    [HostCommand("CE", "Causes a runtime error", "CE")]
    public string CauseError(IReadOnlyList<string> arguments)
    {
        // The error is asked of the server, and its answer goes through the standard error panel.
        AdminMessages.CauseError().OnSuccess(StandardSuccess).OnError(ErrorPanel.DoStandardError).Send();
        return "";
    }
}
