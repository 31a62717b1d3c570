using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The fleets of the Reach and their squadrons.</summary>
internal static class Fleets
{
    /// <summary>A fleet or a squadron, as the records of its members name it; id 0 for none.</summary>
    public static JsonObject Describe(World world, int id, string? rank)
    {
        if (Find(world, id) is not var (fleet, group))
            return new() { ["id"] = 0 };
        var leader = world["captains"].Objects().First(captain => captain.Int(group == fleet ? "fleet" : "squad", 0) == id);
        return new()
        {
            ["id"] = id,
            ["slabel"] = group.Text("slabel"),
            ["rank"] = rank,
            ["enrollment"] = fleet.Text("enrollment"),
            ["nicon_index"] = fleet.Int("nicon_index"),
            ["nmin_level"] = fleet.Int("nmin_level"),
            ["nleader_player_kelmid"] = PlayerState.KelmidOf(leader.Int("id")),
            ["nstarbase_level"] = fleet.Int("nstarbase_level"),
        };
    }

    public static string? NameOf(World world, int id) => Find(world, id)?.Group.Text("slabel");

    private static (JsonObject Fleet, JsonObject Group)? Find(World world, int id)
    {
        foreach (var fleet in world["fleets"].Objects())
        {
            if ((fleet.Int("id") == id ? fleet : fleet["squads"].WithId(id)) is { } group)
                return (fleet, group);
        }
        return null;
    }
}
