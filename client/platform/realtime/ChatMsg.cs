using Core.Serialization.SmallerJSON;

namespace CorvaneEngine;

/// <summary>A chat message. The newest sorts first.</summary>
public sealed class ChatMsg(IDictionary<string, object?> message, long timeReceived) : IComparable<ChatMsg>
{
    public readonly long destinationKelmid = message.Number("destinationKelmid");
    public readonly long sourceKelmid = message.Number("sourceKelmid");
    public readonly string sourceName = message.Text("sourceName") ?? "";
    public readonly long severity = message.Number("severity");
    public readonly string chatType = message.Text("chatType") ?? "";
    public readonly string message = message.Text("message") ?? "";
    public readonly List<string>? messageParams = message.Texts("messageParams");
    public readonly long timeSent = message.Number("timeSent");
    /// <summary>The time of arrival, in units of 100 ns since 1970.</summary>
    public readonly long timeReceived = timeReceived;

    /// <summary>The sender's name at present, if the message tells it.</summary>
    public string DisplayName =>
        messageParams is [var sender, ..] && (Json.Deserialize(sender) as IDictionary<string, object?>)?.Text("display_name") is { } name ? name : sourceName;

    /// <summary>The time of the day at which the message came.</summary>
    public string TimeReceivedStr =>
        Clock.ToLocal(DateTime.UnixEpoch.AddTicks(timeReceived)).ToString("t", Text.Language);

    /// <summary>Reads a message as it comes over a channel; null when the text is no message.</summary>
    public static ChatMsg? Parse(string text, long timeReceived)
    {
        if (MessageFields.Parse(text) is { } message) return new(message, timeReceived);
        Log.Error("ChatMsg: ERROR deserializing json");
        return null;
    }

    public bool Older(ChatMsg other) => timeSent < other.timeSent;

    public int CompareTo(ChatMsg? other)
    {
        if (other is null) return 1;
        var order = other.timeSent.CompareTo(timeSent);
        if (order == 0) order = sourceKelmid.CompareTo(other.sourceKelmid);
        if (order == 0) order = string.CompareOrdinal(message, other.message);
        return order != 0 ? order : string.CompareOrdinal(chatType, other.chatType);
    }
}
