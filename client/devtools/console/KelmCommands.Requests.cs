/// <remarks>How all commands ask the game server.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>Sends a request, prints how it went, and has scripts wait for that.</summary>
    /// <param name="answer">Runs after a success, in place of printing that it was one.</param>
    public static void Ask(NetMsg.Builder request, NetMsg.CallbackDelegate? answer = null) => Expect(request, answer).Send();

    /// <summary>Sends one request after the other. Scripts wait for the last.</summary>
    public static void AskAll(params IEnumerable<NetMsg.Builder> requests) => AskAllAsync([.. requests]).Forget();

    /// <summary>An <see cref="Ask"/> for the caller to add parameters and send.</summary>
    public NetMsg.Builder StandardGet(string action, NetMsg.CallbackDelegate? success = null) => Expect(NetMsg.Get("admin/" + action), success);

    /// <inheritdoc cref="StandardGet"/>
    public NetMsg.Builder StandardPost(string action, NetMsg.CallbackDelegate? success = null) => Expect(NetMsg.Post("admin/" + action), success);

    public void StandardSuccess(NetMsg.Response response) => Report(response);

    public void StandardFailure(NetMsg.Response response) => Report(response);

    internal static NetMsg.Builder Expect(NetMsg.Builder request, NetMsg.CallbackDelegate? answer = null)
    {
        AsynchCommandInProcess = true;
        return request.OnError(reply => Report(reply)).OnSuccess(reply =>
        {
            AsynchCommandInProcess = false;
            if (answer is null) Report(reply);
            else answer(reply);
        });
    }

    /// <summary>Prints how a request went, and lets scripts go on. False when it failed.</summary>
    internal static bool Report(NetMsg.Response reply)
    {
        AsynchCommandInProcess = false;
        if (reply.IsError)
        {
            ConsoleLog.Print("Request failed:", ConsoleLineKind.Trouble);
            ConsoleLog.Print(reply.RequestText, ConsoleLineKind.Trouble);
        }
        else ConsoleLog.Print("Request succeeded");
        return !reply.IsError;
    }

    private static async Task AskAllAsync(List<NetMsg.Builder> requests)
    {
        try
        {
            foreach (var request in requests)
            {
                AsynchCommandInProcess = true;
                Report(await request.SendAsync(lockUI: false));
            }
        }
        finally { AsynchCommandInProcess = false; }
    }
}
