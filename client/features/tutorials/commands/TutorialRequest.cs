/// <summary>A request without which a tutorial cannot go on. When it fails, closing the error sends it again.</summary>
internal static class TutorialRequest
{
    public static void Send(Func<NetMsg.Builder> request, Action next) =>
        request().OnSuccess(_ => next()).OnError(reply => ErrorPanel.DoStandardError(reply, () => Send(request, next), null)).Send();

    /// <summary>
    /// The same for a request that may be refused, which is an answer, too. One that comes again because its reply was lost does nothing twice.
    /// </summary>
    public static async Task<NetMsg.Response> SendAsync(NetMsg.Builder request)
    {
        while (true)
        {
            var reply = await request.SendAsync(lockUI: true);
            if (!reply.IsError || reply.StatusCode is >= 400 and < 500) return reply;
            var isRead = new TaskCompletionSource();
            ErrorPanel.DoStandardError(reply, isRead.SetResult, null);
            await isRead.Task;
        }
    }
}
