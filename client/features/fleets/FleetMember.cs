/*
 * Describes one captain as a fleet's member lists give him, with his ranks, his activity and his
 * progress towards the goal of the day. Serialize ties the fields to the server's keys, and the
 * properties work out their answers from those fields at each read, so they follow whatever was
 * loaded last.
 */
namespace Fleet;

public sealed class FleetMember : PlayerBasic
{
    public string? rank;
    public string? squadRank;
    public CrewAvatar? crewAvatar;
    public int starbaseActivity;
    public int dailyActivity;
    public int eventRank;
    /// <summary>0 or less when the member is in no squadron.</summary>
    public long squadId;
    public DailyMetaProgress? dailyMetaProgress;

    /// <summary>
    /// Ranks are compared exactly, capitals included, so null or "leader" does not count.
    /// </summary>
    public bool IsFleetLeader => rank == "LEADER";
    public bool IsFleetLeaderOrOfficer => rank is "LEADER" or "OFFICER";
    public bool IsSquadLeader => squadRank == "LEADER";
    public bool IsSquadLeaderOrOfficer => squadRank is "LEADER" or "OFFICER";
    public bool IsInSquad => squadId > 0;

    /// <summary>
    /// Null and unknown ranks are shown as an ordinary member.
    /// </summary>
    public string LocalizedRank => LanguageManager.Get(rank switch
    {
        "LEADER" => "FleetTitleLeader",
        "OFFICER" => "FleetTitleOfficer",
        _ => "FleetTitleMember",
    });

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        s.Serialize("rank", ref rank);
        s.Serialize("squad_rank", ref squadRank);
        s.Serialize("crew_avatar", ref crewAvatar);
        s.Serialize("starbase_activity", ref starbaseActivity);
        s.Serialize("daily_activity", ref dailyActivity);
        s.Serialize("event_rank", ref eventRank);
        s.Serialize("squad_id", ref squadId);
        s.Serialize("daily_meta_progress", ref dailyMetaProgress);
    }
}

/// <summary>How far a member is with the goal of the day.</summary>
public sealed class DailyMetaProgress : ISerializable
{
    public int progress;
    public int goal;

    /// <summary>
    /// Only -1 means this: a goal of 0, as in a fresh object, counts as started.
    /// </summary>
    public bool NotStarted => goal == -1;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("progress", ref progress);
        s.Serialize("goal", ref goal);
    }
}
