using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Where captains, squadrons and fleets stand in the latest timed event; 0 for those who have no place.</summary>
internal sealed class FleetRanks(Call call)
{
    private readonly JsonObject? _event = GameEvents.Latest(call).FirstOrDefault();
    private Dictionary<int, int>? _captains, _squads, _fleets;

    public int OfCaptain(int id) => Of(id, ref _captains, GameEvents.Ranking, "id");

    public int Of(JsonObject group)
    {
        var id = group.Int("id");
        return group.Int("parent") == 0 ? Of(id, ref _fleets, GameEvents.FleetRanking, "squad_id") : Of(id, ref _squads, GameEvents.SquadronRanking, "squad_id");
    }

    /// <summary>One of the events with the places of the player and those he flies with.</summary>
    public static void Show(Call call, int index)
    {
        var events = GameEvents.Latest(call).ToList();
        call.Ephemeral("event_count", events.Count);
        if (events.Count == 0)
            return;
        index = Math.Clamp(index, 0, events.Count - 1);
        var shown = events[index];
        call.Ephemeral("index", index);
        call.Ephemeral("event_name", call.Translate(shown.Text("name")));
        call.Ephemeral("image", shown["image"]?.DeepClone());
        call.Ephemeral("member_rank", GameEvents.Ranking(call, shown).Own);
        call.Ephemeral("squad_rank", GameEvents.SquadronRanking(call, shown).Own);
        call.Ephemeral("fleet_rank", GameEvents.FleetRanking(call, shown).Own);
        // Where the platform has the whole of each ranking.
        call.Ephemeral("member_lb_id", BoardOf("captains", shown));
        call.Ephemeral("squad_lb_id", BoardOf("squads", shown));
        call.Ephemeral("fleet_lb_id", BoardOf("fleets", shown));
    }

    /// <summary>The platform's board of an event: "fleets.12" is that of the fleets in event 12.</summary>
    private static string BoardOf(string kind, JsonObject past) => $"{kind}.{past.Int("instance_id")}";

    private int Of(int id, ref Dictionary<int, int>? ranks, Func<Call, JsonObject, (List<JsonObject> Places, int Own)> rank, string key)
    {
        ranks ??= _event is null ? [] : rank(call, _event).Places.Where(place => place.Int("score") > 0).ToDictionary(place => place.Int(key), place => place.Int("rank"));
        return ranks.GetValueOrDefault(id);
    }
}
