using Core.Serialization.SmallerJSON;
using CorvaneEngine;

/// <summary>Something that was said, and who has said it.</summary>
public sealed record ChatLine(ChatMsg Message, ChatMember Member)
{
    public bool IsOwn => Message.sourceKelmid == Account.Instance.kelmid;

    public string Name => Member.displayName is { Length: > 0 } name ? name : Message.sourceName;

    public string Time => Message.timeReceived < 1 ? "" : Message.TimeReceivedStr;

    /// <summary>Null when the message doesn't say who has sent it.</summary>
    public static ChatLine? Read(ChatMsg message)
    {
        if (message.messageParams is not [var sender, ..] || Json.Deserialize(sender) is not IDictionary<string, object?> fields)
        {
            Log.Error("ChatMsg: ERROR with chat message. No member information provided!");
            return null;
        }
        var member = new ChatMember();
        JsonSerializable.Deserialize(member, fields, ListMode.kMerge);
        return new(message, member);
    }
}

/// <summary>Who has sent a message.</summary>
public sealed class ChatMember : ISerializable
{
    /// <summary>To look at the player with.</summary>
    public int player_id;
    public string? displayName;
    public CrewAvatar? crewAvatar;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref player_id);
        s.Serialize("display_name", ref displayName);
        s.Serialize("crew_avatar", ref crewAvatar);
    }
}
