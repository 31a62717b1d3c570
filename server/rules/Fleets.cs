using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The fleets of the Reach and their squadrons, as a player finds them: those of the world, with what the player has changed, and those
/// that the player has founded. Both kinds of group have one form; a squadron has its fleet as "parent".
/// </summary>
internal sealed class Fleets(World world, PlayerState player, Captains captains)
{
    private FleetRanks? _ranks;

    /// <summary>What the player has changed about each group, or all of it when he has founded it.</summary>
    public const string Changes = "fleet_groups";

    public const int Size = 50;
    public const int SquadSize = 5;

    public IEnumerable<JsonObject> All => Groups.Where(group => group.Int("parent") == 0);

    public IEnumerable<JsonObject> Squads => Groups.Where(group => group.Int("parent") != 0);

    private IEnumerable<JsonObject> Groups => Read(static _ => true);

    public JsonObject? Find(int id) => id == 0 ? null : Read(other => other == id).FirstOrDefault();

    public string? NameOf(int id) => Find(id)?.Text("slabel");

    public IEnumerable<JsonObject> SquadsOf(int fleet) => fleet == 0 ? [] : Groups.Where(group => group.Int("parent") == fleet);

    public bool IsTaken(string name) => Groups.Any(group => string.Equals(group.Text("slabel"), name.Trim(), StringComparison.OrdinalIgnoreCase));

    /// <summary>How many belong to a group, with the player.</summary>
    public int Count(int group) => captains.In(group).Count() + (IsOwn(group) ? 1 : 0);

    public static int SizeOf(JsonObject group) => group.Int("parent") == 0 ? Size : SquadSize;

    /// <summary>A fleet or a squadron, as the records of its members name it; id 0 for none.</summary>
    public JsonObject Describe(int id, string? rank) => Find(id) is { } group ? Describe(group, LeaderOf(group), rank) : new() { ["id"] = 0 };

    /// <summary>All that others may know of a group.</summary>
    /// <param name="invitation">The letter that asks the player to come; 0 for none.</param>
    public JsonObject Detail(Call call, JsonObject group, int invitation = 0)
    {
        var (id, leader) = (group.Int("id"), LeaderOf(group));
        var details = Describe(group, leader, null);
        details["description"] = call.Translate(group.Text("description"));
        details["motd"] = IsOwn(id) || IsOwn(group.Int("parent")) ? call.Translate(group.Text("motd")) : "";
        details["rlevel"] = group.Int("nstarbase_level");
        details["cursize"] = Count(id);
        details["maxsize"] = SizeOf(group);
        details["created"] = 0;
        details["giftid"] = invitation;
        details["is_asked"] = FleetMembership.IsAsked(player, id);
        details["leader"] = leader?.ToEntry() ?? captains.OwnEntry();
        details["event_rank"] = (_ranks ??= new(call)).Of(group);
        return details;
    }

    /// <summary>Everybody in a fleet, its leader first.</summary>
    public IEnumerable<JsonObject> MembersOf(Call call, int fleet)
    {
        var (now, ranks) = (call.Now, _ranks ??= new(call));
        var squads = SquadsOf(fleet).ToDictionary(squad => squad.Int("id"), squad => LeaderOf(squad)?.Id ?? player.Id);
        var isLed = IsOwn(fleet) && player.Account["fleet"].Text("rank", "") == FleetRoles.Leader;
        var members = captains.In(fleet).Select(captain =>
        {
            var rank = isLed && captain.Rank == FleetRoles.Leader ? FleetRoles.Officer : captain.Rank;
            return Member(captain.ToEntry(), captain.Avatar, rank, captain.Squad, FleetGoals.PointsOf(world, captain, now), captain.Points(FleetGoals.Tasks(now)));
        });
        if (IsOwn(fleet))
            members = members.Append(Member(captains.OwnEntry(), player.Character["crew_avatar"]!.DeepClone(), player.Account["fleet"].Text("rank", ""),
                player.Account["squad"].Int("id", 0), FleetGoals.OwnPoints(player, now), Tasks.DoneToday(player)));
        return members.OrderBy(member => member.Text("rank") switch { FleetRoles.Leader => 0, FleetRoles.Officer => 1, _ => 2 });

        JsonObject Member(JsonObject entry, JsonNode avatar, string rank, int squad, int points, int done)
        {
            var isInSquad = squads.TryGetValue(squad, out var squadLeader);
            entry["rank"] = rank;
            entry["squad_rank"] = isInSquad && squadLeader == entry.Int("id") ? FleetRoles.Leader : FleetRoles.Member;
            entry["squad_id"] = isInSquad ? squad : 0;
            entry["crew_avatar"] = avatar;
            entry["starbase_activity"] = 0;
            entry["daily_activity"] = points;
            entry["event_rank"] = ranks.OfCaptain(entry.Int("id"));
            entry["daily_meta_progress"] = new JsonObject { ["progress"] = Math.Min(done, FleetGoals.TasksADay), ["goal"] = done == 0 ? -1 : FleetGoals.TasksADay };
            return entry;
        }
    }

    /// <summary>Null when it is the player.</summary>
    public Captain? LeaderOf(JsonObject group)
    {
        var id = group.Int("id");
        if (IsOwn(id) && player.Account[group.Int("parent") == 0 ? "fleet" : "squad"].Text("rank", "") == FleetRoles.Leader)
            return null;
        var members = captains.In(id).ToList();
        return members.Find(captain => captain.Id == group.Int("leader", 0)) ?? members.Find(captain => group.Int("parent") == 0 && captain.Rank == FleetRoles.Leader) ?? members.FirstOrDefault();
    }

    /// <summary>Copies of the groups whose ids are wanted.</summary>
    private IEnumerable<JsonObject> Read(Func<int, bool> isWanted)
    {
        var changes = player.Hidden[Changes]?.AsObject() ?? [];
        foreach (var fleet in world["fleets"].Objects())
        {
            foreach (var (group, parent) in fleet["squads"].Objects().Select(squad => (squad, fleet.Int("id"))).Prepend((fleet, 0)))
            {
                if (!isWanted(group.Int("id")))
                    continue;
                var record = new JsonObject { ["parent"] = parent, ["enrollment"] = "OPEN", ["nicon_index"] = fleet.Int("nicon_index"), ["nmin_level"] = 0, ["nstarbase_level"] = 1, ["description"] = "", ["motd"] = "" };
                foreach (var (key, value) in group.Concat(changes[$"{group.Int("id")}"]?.AsObject() ?? []))
                {
                    if (key != "squads")
                        record[key] = value?.DeepClone();
                }
                if (!record.Is("gone"))
                    yield return record;
            }
        }
        foreach (var (_, founded) in changes.Where(change => change.Value.Is("founded") && isWanted(change.Value!.Int("id"))))
            yield return founded!.DeepClone().AsObject();
    }

    private JsonObject Describe(JsonObject group, Captain? leader, string? rank) => new()
    {
        ["id"] = group.Int("id"),
        ["slabel"] = group.Text("slabel"),
        ["rank"] = rank,
        ["enrollment"] = group.Text("enrollment"),
        ["nicon_index"] = group.Int("nicon_index"),
        ["nmin_level"] = group.Int("nmin_level"),
        ["nleader_player_kelmid"] = leader?.Kelmid ?? player.Account.Long("kelmid"),
        ["nstarbase_level"] = group.Int("nstarbase_level"),
    };

    private bool IsOwn(int group) => group != 0 && (player.Account["fleet"].Int("id", 0) == group || player.Account["squad"].Int("id", 0) == group);
}
