/// <summary>A request without which a tutorial cannot go on. When it fails, closing the error sends it again.</summary>
internal static class TutorialRequest
{
    public static void Send(Func<NetMsg.Builder> request, Action next) =>
        Send((success, error) => request().OnSuccess(success).OnError(error).Send(), next);

    public static void Send(Action<NetMsg.CallbackDelegate, NetMsg.CallbackDelegate> send, Action next) =>
        send(_ => next(), reply => ErrorPanel.DoStandardError(reply, () => Send(send, next), null));
}
