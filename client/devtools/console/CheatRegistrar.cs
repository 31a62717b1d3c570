namespace Utility.Cheats;

/// <summary>
/// Commands of one feature. Each class made from this one takes part by itself: the host makes an object of it whenever it
/// registers its commands.
/// </summary>
public abstract class CheatRegistrar
{
    public virtual void RegisterCommands() { }

    /// <inheritdoc cref="KelmCommands.StandardGet"/>
    public NetMsg.Builder StandardGet(string action) => KelmCommands.Expect(StandardGetBuilder(action));

    /// <inheritdoc cref="KelmCommands.Report"/>
    public bool StandardResponseHandler(NetMsg.Response response) => KelmCommands.Report(response);

    protected static string Help(IReadOnlyList<string> arguments) => KelmCommands.Help(arguments);

    /// <inheritdoc cref="KelmCommands.Ask"/>
    protected static void Ask(NetMsg.Builder request, NetMsg.CallbackDelegate? answer = null) => KelmCommands.Ask(request, answer);

    /// <summary>For commands that await one request after the other: scripts don't wait for it.</summary>
    protected static NetMsg.Builder StandardGetBuilder(string action) => NetMsg.Get("admin/" + action);

    protected void StandardSuccess(NetMsg.Response response) => KelmCommands.Report(response);

    protected void StandardFailure(NetMsg.Response response) => KelmCommands.Report(response);

    /// <inheritdoc cref="KelmCommands.Report"/>
    protected bool StandardAsyncHandler(NetMsg.Response response) => KelmCommands.Report(response);

    /// <summary>The same command with its first arguments given.</summary>
    protected static ConsoleCommand.Callback MakeAlias(ConsoleCommand.Callback command, params string[] prefix) =>
        arguments => command([.. prefix, .. arguments]);

    /// <summary>Runs a command with the arguments before the first that is missing.</summary>
    protected static string TrimNulls(ConsoleCommand.Callback command, IReadOnlyList<string?> arguments) =>
        command([.. arguments.TakeWhile(argument => argument is not null).Select(argument => argument!)]);
}
