using Engine;

namespace App;

/// <summary>Types the commands of the command line into the developer console, each when the one before has been answered.</summary>
internal sealed class CommandRunner(IReadOnlyList<string> commands)
{
    private readonly int _troubles = ConsoleLog.Troubles;
    private int _next;

    public bool HasFailed { get; private set; }

    /// <summary>Whether all have been answered. To be asked in each frame once the player has signed in.</summary>
    public bool Frame()
    {
        if (HasFailed || KelmCommands.commandInstance is { IsBusy: true } || _next > 0 && Activity.IsLoading) return false;
        if (_next > 0 && ConsoleLog.Troubles > _troubles) return Fail($"\"{ConsoleSecrets.Hide(commands[_next - 1])}\" was refused");
        if (_next == commands.Count) return true;
        if (!ConsoleController.IsEnabled) return Fail("Only captains with the admin right have the console, such as that of --veteran");
        ConsoleController.Submit(commands[_next++]);
        return false;
    }

    private bool Fail(string reason)
    {
        HasFailed = true;
        Console.Error.WriteLine(reason);
        Loop.Quit();
        return false;
    }
}
