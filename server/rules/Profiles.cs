using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What everybody may know of a captain.</summary>
internal static class Profiles
{
    // The keys of a ship that only its owner sees.
    private static readonly string[] _ofOwners = ["id", "level", "schematic_id", "schematic_icon", "battle_stations", "passive_status"];

    public static JsonObject Of(PlayerState player, bool isOnline)
    {
        var character = player.Character;
        return new()
        {
            ["id"] = player.Id,
            ["kelmid"] = player.Account["kelmid"]!.DeepClone(),
            ["lang"] = player.Account["lang"]?.DeepClone(),
            ["timezone"] = player.Account.Text("timezone"),
            ["locale"] = player.Account.Text("locale"),
            ["character"] = new JsonObject
            {
                ["id"] = character.Int("id"),
                ["display_name"] = character.Text("display_name"),
                ["level"] = character.Int("level"),
                ["location"] = character["location"]!.DeepClone(),
                ["current_ship"] = Ship(character["ships"].WithId(character.Int("current_ship_id"))!),
                ["crew_avatar"] = character["crew_avatar"]!.DeepClone(),
                ["crew"] = Crew(CrewRecord.Of(character).Where(member => member.IsSeated)),
            },
            ["fleet"] = player.Fleet?.Json.DeepClone() ?? new MembershipRecord(id: 0).Json,
            ["fleet_eligible"] = player.Fleet is null,
            ["friend_status"] = new FriendStatusRecord(player.Kelmid, player.Kelmid).Json,
            ["online_status"] = new JsonObject { ["lastSeen"] = isOnline ? 0 : -1, ["online"] = isOnline },
        };
    }

    public static JsonObject Of(Captain captain, Call call) => new()
    {
        ["id"] = captain.Id,
        ["kelmid"] = captain.Kelmid,
        ["character"] = new JsonObject
        {
            ["id"] = PlayerState.CharacterIdOf(captain.Id),
            ["display_name"] = captain.Name,
            ["level"] = captain.Level,
            ["current_ship"] = Ship(captain.Ship),
            ["crew_avatar"] = captain.Avatar,
            ["crew"] = Crew(captain.Crew),
        },
        ["fleet"] = call.Fleets.Describe(captain.Fleet, captain.Rank).Json,
        ["fleet_eligible"] = captain.Fleet == 0,
        ["friend_status"] = Friends.StatusOf(call, captain).Json,
        ["online_status"] = new JsonObject { ["lastSeen"] = captain.IsSeen ? captain.SecondsUnseen : -1, ["online"] = captain.IsSeen && captain.IsOnline },
    };

    private static JsonObject Ship(JsonObject ship) =>
        new(ship.Where(member => !_ofOwners.Contains(member.Key)).Select(member => KeyValuePair.Create(member.Key, member.Value?.DeepClone())));

    private static JsonArray Crew(IEnumerable<CrewRecord> crew) => new([.. crew.Select(member => member.ForOthers())]);
}
