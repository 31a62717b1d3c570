/*
 * Holds how much mail waits, split by subject, and tells listeners when the numbers have been
 * read. Counts passes the serializer on to ReasonCounts and then raises its signal. The total is
 * added up on each read, so it cannot fall behind the fields.
 */
namespace Mailbox;

/// <summary>How much mail waits.</summary>
public sealed class Counts : ISerializable
{
    public ReasonCounts reasons = new();

    public Signal OnCountChanges { get; } = new();

    public int received => reasons.Total;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("stores", ref reasons);
        // Raised last, so that listeners find the new numbers, and on every call, even if none has
        // changed.
        OnCountChanges.Raise();
    }
}

/// <summary>How much mail waits, by what it is about.</summary>
public sealed class ReasonCounts : ISerializable
{
    public int system;
    public int gifts;
    public int guildInfo;
    public int guildInvite;
    public int guildAccept;
    public int guildSquadAccept;
    public int guildSquadInvite;
    public int friends;
    public int gameRewards;
    public int leagueRewards;
    public int pvpRewards;

    /// <summary>
    /// A new reason has to be added both here and in Serialize, or it is left out of the total or
    /// never filled.
    /// </summary>
    public int Total => system + gifts + guildInfo + guildInvite + guildAccept + guildSquadAccept + guildSquadInvite + friends + gameRewards + leagueRewards + pvpRewards;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("SYSTEM", ref system);
        s.Serialize("SOCIAL.GIFT", ref gifts);
        s.Serialize("SOCIAL.GUILD.INFO", ref guildInfo);
        s.Serialize("SOCIAL.GUILD.INVITE", ref guildInvite);
        s.Serialize("SOCIAL.GUILD.ACCEPT", ref guildAccept);
        s.Serialize("SOCIAL.GUILD.SQUADACCEPT", ref guildSquadAccept);
        s.Serialize("SOCIAL.GUILD.SQUADINVITE", ref guildSquadInvite);
        s.Serialize("SOCIAL.FRIEND", ref friends);
        s.Serialize("GAME.REWARD", ref gameRewards);
        s.Serialize("KELMENGINE.LEAGUE", ref leagueRewards);
        s.Serialize("PVP.PVPREWARD", ref pvpRewards);
    }
}
