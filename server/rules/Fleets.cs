/*
 * Puts together what the player sees of fleets and squadrons, which are both FleetGroup objects
 * and share one space of ids, with 0 for none. Lookups read the groups anew through
 * FleetGroup.Read at every use, while the members come from the captains. The player isn't among
 * those captains, so counting, listing and naming a leader each add him separately, guided by
 * IsOwn. LeaderOf decides who leads, and the short record, the details and the member list all
 * rest on its answer.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The fleets of the Reach and their squadrons, as a player finds them: those of the world, with what the player has changed, and those
/// that the player has founded.
/// </summary>
internal sealed class Fleets(World world, PlayerState player, Captains captains)
{
    /// <summary>
    /// Made at the first need and then kept, so the ranks stay those of the event that was the
    /// latest for that first call, as long as this object lives.
    /// </summary>
    private FleetRanks? _ranks;

    public const int Size = 50;
    public const int SquadSize = 5;

    public IEnumerable<FleetGroup> All => Groups.Where(group => !group.IsSquad);

    public IEnumerable<FleetGroup> Squads => Groups.Where(group => group.IsSquad);

    private IEnumerable<FleetGroup> Groups => FleetGroup.Read(world, player, static _ => true);

    public FleetGroup? Find(int id) => id == 0 ? null : FleetGroup.Read(world, player, other => other == id).FirstOrDefault();

    public string? NameOf(int id) => Find(id)?.Name;

    /// <summary>
    /// 0 is turned away first, as it means no fleet and must not be compared with Parent.
    /// </summary>
    public IEnumerable<FleetGroup> SquadsOf(int fleet) => fleet == 0 ? [] : Groups.Where(group => group.Parent == fleet);

    /// <summary>
    /// Fleets and squadrons share their names: one can't take the other's, whatever the case. Only
    /// the name asked for is trimmed.
    /// </summary>
    public bool IsTaken(string name) => Groups.Any(group => string.Equals(group.Name, name.Trim(), StringComparison.OrdinalIgnoreCase));

    /// <summary>How many belong to a group, with the player.</summary>
    public int Count(int group) => captains.In(group).Count() + (IsOwn(group) ? 1 : 0);

    /// <summary>
    /// Invitations compare this with Count, which includes the player: his squadron is full with
    /// four captains beside him.
    /// </summary>
    public static int SizeOf(FleetGroup group) => group.IsSquad ? SquadSize : Size;

    /// <summary>A fleet or a squadron, as the records of its members name it; id 0 for none.</summary>
    public MembershipRecord Describe(int id, string? rank)
    {
        // An id that no longer leads to a group gives the same empty record as 0, and the rank is
        // dropped.
        if (Find(id) is not { } group)
            return new(id: 0);
        var record = new MembershipRecord(id) { Rank = rank };
        Fill(record, group, LeaderOf(group));
        return record;
    }

    /// <summary>All that others may know of a group.</summary>
    /// <param name="invitation">The letter that asks the player to come; 0 for none.</param>
    public GroupDetailRecord Detail(Call call, FleetGroup group, int invitation = 0)
    {
        var leader = LeaderOf(group);
        // The motto is only for the group's own people, though a squadron's can be read by the
        // player's whole fleet, through Parent.
        var details = new GroupDetailRecord(group.Id)
        {
            Rank = null,
            Description = call.Translate(group.Description),
            Motto = IsOwn(group.Id) || IsOwn(group.Parent) ? call.Translate(group.Motto) : "",
            StarbaseRank = group.StarbaseLevel,
            Count = Count(group.Id),
            Size = SizeOf(group),
            Created = 0,
            Invitation = invitation,
            IsAsked = FleetMembership.IsAsked(player, group.Id),
            Leader = leader?.ToEntry() ?? captains.OwnEntry(),
            EventRank = (_ranks ??= new(call)).Of(group),
        };
        Fill(details, group, leader);
        return details;
    }

    /// <summary>Everybody in a fleet, its leader first.</summary>
    public IEnumerable<MemberRecord> MembersOf(Call call, int fleet)
    {
        var (now, ranks) = (call.Now, _ranks ??= new(call));
        // Leaders are looked up once per squadron here, not again for each member; no captain as
        // leader means the player's id.
        var squads = SquadsOf(fleet).ToDictionary(squad => squad.Id, squad => LeaderOf(squad)?.Id ?? player.Id);
        var isLed = IsOwn(fleet) && player.Fleet?.IsLeader == true;
        var members = captains.In(fleet).Select(captain =>
        {
            // The data may still call a captain leader of the fleet that the player leads; he is
            // shown as an officer, so that there aren't two.
            var rank = isLed && captain.Rank == FleetRoles.Leader ? FleetRoles.Officer : captain.Rank;
            return Member(captain.ToEntry(), captain.Avatar, rank, captain.Squad, FleetGoals.PointsOf(world, captain, now), captain.Points(FleetGoals.Tasks(now)));
        });
        if (IsOwn(fleet))
            members = members.Append(Member(captains.OwnEntry(), player.Avatar.DeepClone(), player.Fleet?.Rank ?? "", player.SquadId, FleetGoals.OwnPoints(player, now), Tasks.DoneToday(player)));
        // The sort is stable: within a rank captains keep their order, and the player, appended
        // last, follows them.
        return members.OrderBy(member => member.Rank switch { FleetRoles.Leader => 0, FleetRoles.Officer => 1, _ => 2 });

        MemberRecord Member(JsonObject entry, JsonNode avatar, string rank, int squad, int points, int done)
        {
            // A squadron that isn't one of this fleet's counts as none.
            var isInSquad = squads.TryGetValue(squad, out var squadLeader);
            var member = new MemberRecord(entry)
            {
                Rank = rank,
                SquadId = isInSquad ? squad : 0,
                Avatar = avatar,
                StarbaseActivity = 0,
                Activity = points,
            };
            member.SquadRank = isInSquad && squadLeader == member.Id ? FleetRoles.Leader : FleetRoles.Member;
            member.EventRank = ranks.OfCaptain(member.Id);
            // Beyond the daily number the count stays at it; with none done the pair is 0 and -1.
            member.SetTasks(Math.Min(done, FleetGoals.TasksADay), done == 0 ? -1 : FleetGoals.TasksADay);
            return member;
        }
    }

    /// <summary>Null when it is the player.</summary>
    public Captain? LeaderOf(FleetGroup group)
    {
        if (IsOwn(group.Id) && (group.IsSquad ? player.Squad : player.Fleet)?.IsLeader == true)
            return null;
        var members = captains.In(group.Id).ToList();
        // The group's own Leader counts only while he is a member. Rank is a captain's place in
        // the fleet, so it can't tell who leads a squadron; there the first member follows.
        return members.Find(captain => captain.Id == group.Leader) ?? members.Find(captain => !group.IsSquad && captain.Rank == FleetRoles.Leader) ?? members.FirstOrDefault();
    }

    private void Fill(MembershipRecord record, FleetGroup group, Captain? leader)
    {
        (record.Name, record.Enrollment, record.Icon, record.MinLevel, record.StarbaseLevel) = (group.Name, group.Enrollment, group.Icon, group.MinLevel, group.StarbaseLevel);
        record.LeaderKelmid = leader?.Kelmid ?? player.Kelmid;
    }

    /// <summary>
    /// Without the test for 0, a player who has no squadron would own every group whose Parent is
    /// 0.
    /// </summary>
    private bool IsOwn(int group) => group != 0 && (player.FleetId == group || player.SquadId == group);
}
