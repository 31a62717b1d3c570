using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Another captain at the player's place.</summary>
internal sealed class VisitorRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Key = "locationInfo", Visitors = "locationInfoList";

    /// <param name="position">Where the player is, too.</param>
    public VisitorRecord(Captain captain, PositionRecord position) : this(new JsonObject
    {
        ["gt"] = captain.Kelmid,
        ["player_id"] = captain.Id,
        ["display_name"] = captain.Name,
        ["portrait"] = CrewRecord.AvatarIcon(captain.Avatar),
        ["ship_model"] = captain.Ship.Model,
        ["location"] = position.Json.DeepClone(),
    })
    {
    }

    public int Who => Json.Int("player_id");

    /// <summary>Whether the captain has come to where the player is now.</summary>
    public bool IsAt(PositionRecord position) => JsonNode.DeepEquals(Json["location"], position.Json);

    public static IEnumerable<VisitorRecord> Of(PlayerState player) => player.Account[Key]?[Visitors].Objects().Select(visitor => new VisitorRecord(visitor)) ?? [];

    public static void Set(Call call, IEnumerable<VisitorRecord> visitors) => call.Set(call.Account, Key, List(visitors));

    /// <summary>Answers with all of them.</summary>
    public static void Repeat(Call call) => call.Repeat(call.Account, Key);

    /// <summary>Gives them to somebody who signs in only after this.</summary>
    public static void Give(PlayerState player, IEnumerable<VisitorRecord> visitors) => player.Account[Key] = List(visitors);

    private static JsonObject List(IEnumerable<VisitorRecord> visitors) => new() { [Visitors] = new JsonArray([.. visitors.Select(visitor => visitor.Json.DeepClone())]) };
}
