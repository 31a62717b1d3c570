using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Where captains, squadrons and fleets stand in the latest timed event; 0 for those who have no place.</summary>
internal sealed class FleetRanks(Call call)
{
    private readonly PastEvent? _event = GameEvents.Latest(call).FirstOrDefault();
    private Dictionary<int, int>? _captains, _squads, _fleets;

    public int OfCaptain(int id) => Of(id, ref _captains, GameEvents.Ranking);

    public int Of(FleetGroup group) =>
        group.IsSquad ? Of(group.Id, ref _squads, GameEvents.SquadronRanking) : Of(group.Id, ref _fleets, GameEvents.FleetRanking);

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
        call.Ephemeral("event_name", call.Translate(shown.Name));
        call.Ephemeral("image", shown.Image?.DeepClone());
        call.Ephemeral("member_rank", GameEvents.Ranking(call, shown).Own);
        call.Ephemeral("squad_rank", GameEvents.SquadronRanking(call, shown).Own);
        call.Ephemeral("fleet_rank", GameEvents.FleetRanking(call, shown).Own);
        // Where the platform has the whole of each ranking.
        call.Ephemeral("member_lb_id", BoardOf("captains", shown));
        call.Ephemeral("squad_lb_id", BoardOf("squads", shown));
        call.Ephemeral("fleet_lb_id", BoardOf("fleets", shown));
    }

    /// <summary>The platform's board of an event: "fleets.12" is that of the fleets in event 12.</summary>
    private static string BoardOf(string kind, PastEvent past) => $"{kind}.{past.Instance}";

    private int Of(int id, ref Dictionary<int, int>? ranks, Func<Call, PastEvent, (List<PlaceRecord> Places, int Own)> rank)
    {
        ranks ??= _event is null ? [] : rank(call, _event).Places.Where(place => place.Score > 0).ToDictionary(place => place.Who, place => place.Rank);
        return ranks.GetValueOrDefault(id);
    }
}
