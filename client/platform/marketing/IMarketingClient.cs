/// <summary>The service that writes to players at the right moment: it hears of milestones, and calls the listeners here.</summary>
public interface IMarketingClient
{
    /// <summary>Says who plays. One of the two is called once, with a status and the service's own id, or a status code and a message.</summary>
    void Identify(string userId, Action<string, string> onSuccess, Action<long, string> onError);

    void SendEvent(string name, IReadOnlyDictionary<string, string>? payload);

    void UpdateUserProperty(string key, string value);
}
