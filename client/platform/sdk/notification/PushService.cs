namespace Core.Platform.SDK.Notification;

/// <summary>Tells the platform where its push messages reach the player.</summary>
public sealed class PushService(IPlatformRequester requester)
{
    public Promise<EmptyResponse> Register(string provider, string token) =>
        requester.Request<EmptyResponse>(Method.POST, "/basic/push/register", new PushRegisterRequest { provider = provider, token = token }, true);
}

public sealed class PushRegisterRequest
{
    public string provider = "";
    public string token = "";
}
