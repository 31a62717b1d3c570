using System.Collections;
using Core.Serialization.SmallerJSON;
using Settings = Config;

namespace CorvaneEngine;

/// <summary>The operators' message to players who sign in, which can be read also while the game servers are down.</summary>
public sealed class ServerLaunchMessageStatus : ISerializable
{
    private const double kTimeout = 5;

    private List<string> mEnabledEnvironments = [];
    private Dictionary<string, ServerLaunchMessage> mLocalizedMessages = [];

    /// <summary>Reads the message anew. Without an answer in time there is none.</summary>
    public IEnumerator Download()
    {
        // The number keeps old files in caches from standing in.
        var address = $"{Settings.GetString("status_url")}{Settings.GetString("game_name")}-status-message.txt?z={Random.Shared.Next()}";
        var request = Http.Get(address);
        request.Timeout = kTimeout;
        yield return request.Send();
        try
        {
            if (Json.Deserialize(request.Bytes) is IDictionary<string, object?> status) JsonSerializable.Deserialize(this, status, ListMode.kReplace);
        }
        // Whatever came in its place must not keep the player from signing in.
        catch (Exception e) { Log.Exception(e, "The message of the operators"); }
    }

    /// <summary>The message in the player's language, else in English.</summary>
    public ServerLaunchMessage? GetMessage() =>
        GetMessage((Account.Exists ? Account.Instance.lang : null) ?? LanguageManager.instance.CurrentLanguage.ToString().ToLowerInvariant());

    public ServerLaunchMessage? GetMessage(string language) => GetMessage(language, Settings.GetString("env"));

    public ServerLaunchMessage? GetMessage(string language, string environment) =>
        mEnabledEnvironments.Contains(environment) ? mLocalizedMessages.GetValueOrDefault(language) ?? mLocalizedMessages.GetValueOrDefault("en") : null;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("enabledEnvironments", ref mEnabledEnvironments);
        s.SerializeOrEmpty("message", ref mLocalizedMessages);
    }
}

public sealed class ServerLaunchMessage : ISerializable
{
    public string title = "";
    public string text = "";

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("title", ref title);
        s.SerializeOrEmpty("text", ref text);
    }
}
