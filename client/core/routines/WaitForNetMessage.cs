namespace Assets.Kelm.Scripts.Utility.YieldInstructions;

/// <summary>Sends a request, and lets a routine wait until it is answered and the handler has run.</summary>
public sealed class WaitForNetMessage : IWait
{
    /// <param name="start">Sends the request with the two callbacks that it is given: for success and for an error.</param>
    public WaitForNetMessage(
        Action<NetMsg.CallbackDelegate, NetMsg.CallbackDelegate> start, Action<NetMsg.Response>? onSuccess = null, Action<NetMsg.Response>? onError = null) =>
        start(response => Finish(onSuccess, response), response => Finish(onError, response));

    public WaitForNetMessage(Action<NetMsg.CallbackDelegate, NetMsg.CallbackDelegate> start, Action? onSuccess, Action? onError)
        : this(start, _ => onSuccess?.Invoke(), _ => onError?.Invoke()) { }

    public bool IsDone { get; private set; }

    private void Finish(Action<NetMsg.Response>? handler, NetMsg.Response response)
    {
        // This comes first, so that a handler which fails does not hold the routine for ever.
        IsDone = true;
        handler?.Invoke(response);
    }
}
