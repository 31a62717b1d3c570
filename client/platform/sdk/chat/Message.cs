using System.Text.Json.Serialization;

namespace Core.Platform.SDK.Chat;

public enum MessageType { Admin, User }

/// <summary>What somebody has said in a room.</summary>
public sealed class Message
{
    public string messageId = "";
    public string roomId = "";
    /// <summary>The sender; 0 for an administrator.</summary>
    public long gamerTag;
    public string content = "";
    public string censoredContent = "";
    public long timestampMillis;

    [JsonIgnore] public MessageType Type => gamerTag == 0 ? MessageType.Admin : MessageType.User;
}
