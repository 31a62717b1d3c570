namespace CorvaneEngine;

/// <summary>The reason for which a player was shut out, and the end of the ban.</summary>
public sealed class PlayerBanStatus : ISerializable
{
    public Timestamp banEndsIn;
    public string banReason = "";

    public bool hasReason => !string.IsNullOrEmpty(banReason);
    public bool hasEndTime => banEndsIn.IsDefined;

    /// <summary>Reads the ban from a reply; null when the reply refuses for another reason.</summary>
    public static PlayerBanStatus? GetBanStatusFromResponse(NetMsg.Response response)
    {
        // The key alone marks such a reply, whatever its value.
        if (response.RequestBytesAsDictionary is not { } reply || !reply.ContainsKey("is_banned")) return null;
        var status = new PlayerBanStatus();
        JsonSerializable.Deserialize(status, reply, ListMode.kReplace);
        return status;
    }

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeTimestamp("ban_ends_in", ref banEndsIn);
        s.SerializeOrEmpty("ban_reason", ref banReason);
    }
}
