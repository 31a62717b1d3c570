/*
 * Fetches the keys and channel names with a single GET and hands the reply on unchanged. Nothing
 * is kept here, so each call asks again, and listening on the channels is left to the caller.
 */
namespace Core.Platform.SDK.Notification;

/// <summary>Asks the platform for the channels on which the player gets news.</summary>
public sealed class RealtimeNotificationService(IPlatformRequester requester)
{
    public Promise<SubscriberDetailsResponse> GetSubscriberDetails() =>
        requester.Request<SubscriberDetailsResponse>(Method.GET, "/basic/chat/subscriberDetails", null, true);
}

public sealed class SubscriberDetailsResponse
{
    public string subscribeKey = "";
    public string gameNotificationChannel = "";
    public string gameGlobalNotificationChannel = "";
    public string playerChannel = "";
    public string playerForRealmChannel = "";
    public string customChannelPrefix = "";
    public string authenticationKey = "";
}
