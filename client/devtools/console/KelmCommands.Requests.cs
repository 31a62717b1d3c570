/// <remarks>What commands that ask the game server share.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>For the caller to add parameters and send.</summary>
    public NetMsg.Builder StandardGet(string action, NetMsg.CallbackDelegate? success = null) => Standard(NetMsg.Get("admin/" + action), success);

    /// <inheritdoc cref="StandardGet"/>
    public NetMsg.Builder StandardPost(string action, NetMsg.CallbackDelegate? success = null) => Standard(NetMsg.Post("admin/" + action), success);

    public void StandardSuccess(NetMsg.Response response)
    {
        ConsoleLog.Print("Request succeeded");
        asynchCommandInProcess = false;
    }

    public void StandardFailure(NetMsg.Response response)
    {
        PrintFailure(response);
        asynchCommandInProcess = false;
    }

    internal static void PrintFailure(NetMsg.Response response)
    {
        ConsoleLog.Print("Request failed:", ConsoleLineKind.Trouble);
        ConsoleLog.Print(response.RequestText, ConsoleLineKind.Trouble);
    }

    private NetMsg.Builder Standard(NetMsg.Builder request, NetMsg.CallbackDelegate? success)
    {
        asynchCommandInProcess = true;
        return request.OnSuccess(success ?? StandardSuccess).OnError(StandardFailure);
    }

    /// <summary>The last thing before a request of a builder that sends by itself.</summary>
    private void MarkRunning() => asynchCommandInProcess = true;
}
