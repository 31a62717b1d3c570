/// <summary>A request without which a tutorial cannot go on. When it fails, closing the error sends it again.</summary>
internal static class TutorialRequest
{
    public static void Send(Func<NetMsg.Builder> request, Action next) =>
        request().OnSuccess(_ => next()).OnError(reply => ErrorPanel.DoStandardError(reply, () => Send(request, next), null)).Send();
}
