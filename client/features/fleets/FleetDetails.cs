using Leaderboard;

namespace Fleet;

/// <summary>A fleet or squadron as lists and its own page show it.</summary>
public class FleetDetails : BasicFleetInfo
{
    public string? desc;
    public string? motd;
    public FleetChannels? channels;
    public int level;
    public int size;
    public int maxSize;
    public long created;
    /// <summary>Not 0 when the player has been invited.</summary>
    public long inviteGiftId;
    /// <summary>Whether the player has applied and waits for an answer.</summary>
    public bool isAsked;
    public LeaderboardEntry? leader;
    /// <summary>Below 1 when the fleet has no rank.</summary>
    public int eventRank;

    public bool IsInvitation => inviteGiftId != 0;

    /// <summary>Whether the player applies and waits for an answer. Who is invited just comes.</summary>
    public bool AsksFirst => IsRestricted && !IsInvitation;

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        s.Serialize("description", ref desc);
        s.Serialize("motd", ref motd);
        s.Serialize("chatchannels", ref channels);
        s.Serialize("rlevel", ref level);
        s.Serialize("cursize", ref size);
        s.Serialize("maxsize", ref maxSize);
        s.Serialize("created", ref created);
        s.Serialize("giftid", ref inviteGiftId);
        s.Serialize("is_asked", ref isAsked);
        s.Serialize("leader", ref leader);
        s.Serialize("event_rank", ref eventRank);
    }

    public string GetRankString() => LeaderboardEntry.RankText(eventRank);
}

/// <summary>The chat channels of the fleet.</summary>
public sealed class FleetChannels : ISerializable
{
    public string? all;
    public string? officers;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("a", ref all);
        s.Serialize("o", ref officers);
    }
}
