using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A fleet or a squadron with all that the server knows of it. The player keeps what he has changed, or all of one that he has founded.</summary>
internal sealed class FleetGroup(JsonObject json) : GroupRecord(json, call: null)
{
    private const string Kept = "fleet_groups", SquadsOfWorld = "squads";

    // Groups that players found get numbers far from those of the world.
    private const int FirstFounded = 1_000_000;

    /// <summary>The fleet of a squadron; 0 for a fleet.</summary>
    public int Parent { get => Json.Int("parent"); set => Set("parent", value); }
    public bool IsSquad => Parent != 0;

    public string Description { get => Json.Text("description"); set => Set("description", value); }

    /// <summary>What its leader has to say.</summary>
    public string Motto { get => Json.Text("motd"); set => Set("motd", value); }

    /// <summary>The captain whom the player has made the leader of a squadron; 0 when there was no need to.</summary>
    public int Leader { get => Json.Int("leader", 0); set => Set("leader", value); }

    public bool IsFounded { get => Json.Is("founded"); private set => Set("founded", value); }
    public bool IsGone { get => Json.Is("gone"); set => Set("gone", value); }

    /// <summary>Copies of those groups whose ids are wanted.</summary>
    public static IEnumerable<FleetGroup> Read(World world, PlayerState player, Func<int, bool> isWanted)
    {
        var changes = player.Hidden[Kept]?.AsObject() ?? [];
        foreach (var fleet in world["fleets"].Objects().Select(fleet => new FleetGroup(fleet)))
        {
            foreach (var (group, parent) in fleet.Json[SquadsOfWorld].Objects().Select(squad => (squad, fleet.Id)).Prepend((fleet.Json, 0)))
            {
                if (!isWanted(group.Int("id")))
                    continue;
                var record = new FleetGroup([]) { Parent = parent, Enrollment = GroupEnrollment.Open, Icon = fleet.Icon, MinLevel = 0, StarbaseLevel = 1, Description = "", Motto = "" };
                foreach (var (key, value) in group.Concat(changes[$"{group.Int("id")}"]?.AsObject() ?? []))
                {
                    if (key != SquadsOfWorld)
                        record.Json[key] = value?.DeepClone();
                }
                if (!record.IsGone)
                    yield return record;
            }
        }
        foreach (var founded in changes.Select(change => new FleetGroup(change.Value!.AsObject())).Where(group => group.IsFounded && isWanted(group.Id)))
            yield return new(founded.Json.DeepClone().AsObject());
    }

    /// <summary>Founds a new one.</summary>
    public void Found(Call call)
    {
        Set("id", FirstFounded + call.Player.NextId());
        (IsFounded, Motto, StarbaseLevel) = (true, "", 1);
        call.Remember(Kept, $"{Id}", Json);
    }

    /// <summary>Remembers what the player changes about a group.</summary>
    public static void Change(Call call, int id, Action<FleetGroup> change)
    {
        var changed = new FleetGroup(call.Player.Hidden[Kept]?[$"{id}"]?.DeepClone().AsObject() ?? []);
        change(changed);
        call.Remember(Kept, $"{id}", changed);
    }

    /// <summary>Nobody finds it any more.</summary>
    public void End(Call call)
    {
        if (IsFounded)
            call.Forget(Kept, $"{Id}");
        else
            Change(call, Id, group => group.IsGone = true);
    }
}
