using System.Text.Json.Serialization;

namespace Core.Platform.SDK.Chat;

using static Core.Serialization.JsonSerializable;

public enum MessageType { Admin, User }

/// <summary>What somebody has said in a room.</summary>
public sealed class Message : ISerializable
{
    public string messageId = "";
    public string roomId = "";
    /// <summary>The sender; 0 for an administrator.</summary>
    public long gamerTag;
    public string content = "";
    public string censoredContent = "";
    public long timestampMillis;

    [JsonIgnore] public MessageType Type => gamerTag == 0 ? MessageType.Admin : MessageType.User;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("messageId", ref messageId);
        s.Serialize("roomId", ref roomId);
        s.Serialize("gamerTag", ref gamerTag);
        s.Serialize("content", ref content);
        s.Serialize("censoredContent", ref censoredContent);
        s.Serialize("timestampMillis", ref timestampMillis);
    }
}
