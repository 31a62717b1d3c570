/*
 * Carries what the server knows of two players: a friendship or an open invitation, whether one is
 * blocked or muted, and the friends they share. Each Serialize ties fields to their names in the
 * message, so those strings must keep to the server's while the fields may be renamed.
 */
namespace Friend;

/// <summary>What another player is to this one.</summary>
public sealed class Status : ISerializable
{
    public long playerA;
    public long playerB;
    /// <summary>Only between friends.</summary>
    public Friendship? friendship;
    /// <summary>Only while one of them waits for the other's answer.</summary>
    public Invitation? invitation;
    public bool isBlocked;
    public bool isMuted;
    public List<long> mutualFriends = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("playerA", ref playerA);
        s.Serialize("playerB", ref playerB);
        s.Serialize("friendship", ref friendship);
        // The message calls it friendRequest, unlike the field.
        s.Serialize("friendRequest", ref invitation);
        s.Serialize("isBlocked", ref isBlocked);
        s.Serialize("isMuted", ref isMuted);
        s.SerializeList("mutualFriends", ref mutualFriends);
    }
}

/// <summary>Who asked, who agreed, and when.</summary>
public sealed class Friendship : ISerializable
{
    /// <summary>
    /// Only ids here, where an Invitation has whole players.
    /// </summary>
    public long sender;
    public long receiver;
    public long created;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("sender", ref sender);
        s.Serialize("receiver", ref receiver);
        s.Serialize("created", ref created);
    }
}

public sealed class Invitation : ISerializable
{
    /// <summary>
    /// Can be null, so whoever reads it has to check.
    /// </summary>
    public Player? sender;
    public Player? receiver;
    public long created;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("sender", ref sender);
        s.Serialize("receiver", ref receiver);
        s.Serialize("created", ref created);
    }
}
