/*
 * Fetches the keys and channels for test messages, and publishes such messages with their
 * parameters. The two calls don't depend on each other, and the service keeps no state between
 * them. Receiving a message is not handled here.
 */
namespace Core.Platform.SDK.QA;

/// <summary>A channel over which testers tell the game what to do.</summary>
public sealed class QAService(IPlatformRequester requester)
{
    public Promise<SubscriberDetails> GetSubscriberDetails() => requester.Request<SubscriberDetails>(Method.GET, "/basic/qa/subscriberDetails", null, true);

    public Promise<EmptyResponse> Publish(string message, List<string> parameters) =>
        requester.Request<EmptyResponse>(Method.POST, "/basic/qa/publish", new PublishRequest { message = message, @params = parameters }, true);
}

public sealed class SubscriberDetails
{
    public string subscribeKey = "";
    public string gameNotificationChannel = "";
    public string gameGlobalNotificationChannel = "";
    public string playerChannel = "";
    public string playerForRealmChannel = "";
    public string customChannelPrefix = "";
    // The platform spells it so.
    public string authneticationKey = "";
}

public sealed class PublishRequest
{
    public string message = "";
    /// <summary>
    /// The @ only lets a C# keyword serve as a name; the field itself is called params.
    /// </summary>
    public List<string> @params = [];
}
