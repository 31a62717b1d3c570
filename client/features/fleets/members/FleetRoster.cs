/*
 * Turns the server's answer about a fleet into the flat list of lines that the roster shows.
 * Arrange sorts the members into their squadrons, makes a line for each through Row, and then puts
 * out a head, the sorted members and perhaps a free place per squadron. The chosen order runs
 * through all steps: it decides what a line's score means, what Head sums up and how Sort
 * compares. Ordered by last presence, the list has members only.
 */
using Fleet;

/// <summary>A line of the roster: a member, a free place, or what stands over a squadron.</summary>
public sealed class MemberActivityObject
{
    public const int MEMBER = 0;
    public const int CREATE_SQAUD = 1;
    public const int JOIN_SQAUD = 2;
    public const int SQAUD = 3;

    /// <summary>
    /// Tells which fields are filled: a member's line has member and squad, a head or a free place
    /// has squad alone, and the line for founding a squadron has neither.
    /// </summary>
    public int rowType;
    public int score;
    /// <summary>The score says since when the member is away.</summary>
    public bool scoreIsDate;
    /// <summary>
    /// Set for daily missions only; null means that the score stands by itself.
    /// </summary>
    public int? scoreTarget;
    public string customScoreString = "";
    public bool isMe;
    public FleetMember? member;
    public SquadActivityObject? squad;
    public bool showInvite;
}

/// <summary>A squadron with its members, or all who are in none.</summary>
public sealed class SquadActivityObject(FleetDetails details)
{
    public List<MemberActivityObject> members = [];
    public FleetDetails squadDetails = details;
    public bool mySquad;

    /// <summary>
    /// Counts the lines handed out so far, so it is right only after Arrange has placed all
    /// members.
    /// </summary>
    public bool IsFull => members.Count >= BasicFleetInfo.MAX_SQUAD_SIZE;
    public bool IsJoinable => !IsFull && (squadDetails.IsOpen || squadDetails.IsRestricted);
}

/// <summary>Puts a fleet's members in order.</summary>
public static class FleetRoster
{
    public const int SORT_DEFAULT = 0;
    public const int SORT_EVENT = 1;
    public const int SORT_DAILY = 2;
    public const int SORT_ONLINE = 3;
    public const int SORT_DAILY_MISSIONS = 4;

    /// <summary>The lines to show: squadron by squadron, or everybody by when they were last there.</summary>
    public static List<MemberActivityObject> Arrange(GetFleetAllMembersAllSquadsResponse fleet, int order)
    {
        var own = Account.Instance;
        var groups = fleet.squads.ConvertAll(squad => new SquadActivityObject(squad));
        // A member whose squadron has just gone stands here, too.
        var alone = new SquadActivityObject(new() { fleetName = LanguageManager.Get("SquadNotIn"), enrollmentState = "CLOSED" });
        groups.Add(alone);
        foreach (var member in fleet.members)
        {
            // Whoever is in no squadron, or in one that the answer doesn't list, falls to the last
            // group.
            var group = groups.Find(group => member.IsInSquad && group.squadDetails.fleetID == member.squadId) ?? alone;
            var row = Row(member, order);
            if (row.isMe)
            {
                group.mySquad = true;
                if (order == SORT_DEFAULT)
                {
                    // The player's own group goes to the front. The loop runs over the members and
                    // finds groups by id, so moving one midway disturbs nothing.
                    groups.Remove(group);
                    groups.Insert(0, group);
                }
            }
            row.showInvite = own.IsSquadLeader && order != SORT_ONLINE;
            row.squad = group;
            group.members.Add(row);
        }
        // Fewest seconds first: somebody active 30 seconds ago stands before somebody active an
        // hour ago.
        if (order == SORT_ONLINE) return [.. groups.SelectMany(group => group.members).OrderBy(row => row.score)];

        var rows = new List<MemberActivityObject>();
        // A squadron without members gets no head and no free place.
        foreach (var group in groups.Where(group => group.members.Count > 0))
        {
            rows.Add(Head(group, order));
            rows.AddRange(Sort(group.members, order));
            // A single free place follows the members, however many there are, and only for a
            // player who is in no squadron himself.
            if (!own.InSquadron && group.IsJoinable) rows.Add(new() { rowType = MemberActivityObject.JOIN_SQAUD, squad = group });
        }
        if (!own.InSquadron) rows.Add(new() { rowType = MemberActivityObject.CREATE_SQAUD });
        return rows;
    }

    private static MemberActivityObject Row(FleetMember member, int order)
    {
        // Without daily data the goal is -1, so that a progress of 0 doesn't equal it and Head
        // doesn't count the member as done.
        var day = member.dailyMetaProgress ?? new() { goal = -1 };
        var row = new MemberActivityObject { member = member, isMe = member.kelmid == Account.Instance.kelmid, scoreIsDate = order is SORT_DEFAULT or SORT_ONLINE };
        row.score = order switch
        {
            SORT_DEFAULT or SORT_ONLINE => member.SecondsSinceActive,
            SORT_EVENT => member.eventRank,
            SORT_DAILY => member.dailyActivity,
            SORT_DAILY_MISSIONS => day.progress,
            _ => 0,
        };
        if (order != SORT_DAILY_MISSIONS) return row;
        row.scoreTarget = day.goal;
        // A progress of 3 with a goal of 5 reads "3/5".
        row.customScoreString = day.NotStarted ? LanguageManager.Get("FleetActivityMetaProgressNotStarted") : $"{row.score}/{day.goal}";
        return row;
    }

    /// <summary>
    /// In the orders without a case the score stays 0 and the target null, which leaves the head
    /// without a number.
    /// </summary>
    private static MemberActivityObject Head(SquadActivityObject group, int order)
    {
        var head = new MemberActivityObject { rowType = MemberActivityObject.SQAUD, squad = group };
        switch (order)
        {
            case SORT_EVENT:
                head.score = group.squadDetails.eventRank;
                break;
            case SORT_DAILY:
                head.score = group.members.Sum(row => row.score);
                break;
            // Counts who stands exactly at the goal: 5/5, 2/5 and 5/5 make a score of 2 with a
            // target of 3.
            case SORT_DAILY_MISSIONS:
                (head.score, head.scoreTarget) = (group.members.Count(row => row.score == row.scoreTarget), group.members.Count);
                break;
        }
        return head;
    }

    /// <summary>
    /// Event ranks go upwards with 0, no rank, at the end: 0, 12, 3 becomes 3, 12, 0. Missions
    /// compare by share, so 3/4 comes before 4/8; the cast keeps the fraction, and a score of 0
    /// skips the division. Equal lines keep the order in which they came.
    /// </summary>
    private static IEnumerable<MemberActivityObject> Sort(List<MemberActivityObject> rows, int order) => order switch
    {
        SORT_EVENT => rows.OrderBy(row => row.score == 0).ThenBy(row => row.score),
        SORT_DAILY => rows.OrderByDescending(row => row.score),
        SORT_DAILY_MISSIONS => rows.OrderByDescending(row => row.score == 0 ? 0 : (float)row.score / row.scoreTarget!.Value),
        // Who leads the squadron sits at its head, then who has been away for longest.
        _ => rows.OrderByDescending(row => row.member!.IsInSquad && row.member.IsSquadLeader).ThenByDescending(row => row.score),
    };
}
