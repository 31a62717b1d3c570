namespace Tests.DevTools;

/// <summary>A captain with the admin right, and the console.</summary>
public abstract class ConsoleTest : GameTest
{
    protected ConsoleTest(bool isAdmin = true)
    {
        ConsoleLog.Clear();
        LoadConfig();
        if (isAdmin) SignInAsVeteran();
        else LoadPlayer();
        Host = new SceneObject("Console host").Add<KelmCommands>();
        Frames(2);
    }

    private protected KelmCommands Host { get; }

    /// <summary>Types a line and gives what the console says until it has been answered.</summary>
    protected string Say(string line)
    {
        ConsoleLog.Clear();
        ConsoleController.Submit(line);
        RunUntil(() => !Host.IsBusy && Http.InFlight.Count == 0);
        Frames(2);
        return string.Join('\n', ConsoleLog.Lines.Where(said => said.Kind != ConsoleLineKind.Typed).Select(said => said.Text));
    }
}
