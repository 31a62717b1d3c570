namespace Utility.Cheats;

/// <summary>
/// Commands of one feature. Each class made from this one takes part by itself: the host makes an object of it whenever it
/// registers its commands.
/// </summary>
public abstract class CheatRegistrar
{
    public virtual void RegisterCommands() { }

    /// <summary>For the caller to add parameters and send. Scripts wait for the reply.</summary>
    public NetMsg.Builder StandardGet(string action)
    {
        KelmCommands.AsynchCommandInProcess = true;
        return StandardGetBuilder(action).OnSuccess(StandardSuccess).OnError(StandardFailure);
    }

    /// <summary>Prints how a request went. False when it failed.</summary>
    public bool StandardResponseHandler(NetMsg.Response response)
    {
        if (response.IsError()) StandardFailure(response);
        else StandardSuccess(response);
        return !response.IsError();
    }

    protected static string Help(IReadOnlyList<string> arguments) => KelmCommands.Help(arguments);

    /// <summary>Scripts don't wait for this one, unless the command says so.</summary>
    protected static NetMsg.Builder StandardGetBuilder(string action) => NetMsg.Get("admin/" + action);

    protected void StandardSuccess(NetMsg.Response response)
    {
        ConsoleLog.Print("Request succeeded");
        KelmCommands.AsynchCommandInProcess = false;
    }

    protected void StandardFailure(NetMsg.Response response)
    {
        KelmCommands.PrintFailure(response);
        KelmCommands.AsynchCommandInProcess = false;
    }

    /// <inheritdoc cref="StandardResponseHandler"/>
    protected bool StandardAsyncHandler(NetMsg.Response response) => StandardResponseHandler(response);

    /// <summary>The same command with its first arguments given.</summary>
    protected static ConsoleCommand.Callback MakeAlias(ConsoleCommand.Callback command, params string[] prefix) =>
        arguments => command([.. prefix, .. arguments]);

    /// <summary>Runs a command with the arguments before the first that is missing.</summary>
    protected static string TrimNulls(ConsoleCommand.Callback command, IReadOnlyList<string?> arguments) =>
        command([.. arguments.TakeWhile(argument => argument is not null).Select(argument => argument!)]);
}
