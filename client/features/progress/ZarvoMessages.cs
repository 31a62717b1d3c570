/// <summary>The prize wheel.</summary>
public static class ZarvoMessages
{
    public static void View(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error, bool refresh) =>
        NetMsg.Get("zarvo").Param("refresh", refresh).OnSuccess(success).OnError(error).Send();
}
