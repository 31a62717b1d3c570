using CorvaneEngine.Net;

namespace CorvaneEngine;

/// <summary>The channels that a friend is on.</summary>
public sealed class FriendStatus(IDictionary<string, object?> answer)
{
    public readonly bool okay = answer.Number("status") == (int)HttpStatusCode.OK;
    public readonly List<string> channelList = answer.GetTable("payload")?.Texts("channels") ?? [];
}
