using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The ship and crew that a captain has chosen for a difficulty of a skirmish.</summary>
internal sealed class SkirmishShipRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <summary>No ship yet.</summary>
    public static SkirmishShipRecord None => new([]) { ShipId = 0, Ship = null, MoreHull = 0, Crew = [] };

    public int ShipId { get => Json.Int("current_ship_id"); private set => Set("current_ship_id", value); }

    /// <summary>As it was when it was chosen or entered the skirmish.</summary>
    public ShipRecord? Ship { get => Json["current_ship"] is JsonObject ship ? new(ship) : null; private set => Set("current_ship", value?.Json); }

    /// <summary>What the event adds to its hull.</summary>
    public int MoreHull { get => Json.Int("ship_bonus_hull"); private set => Set("ship_bonus_hull", value); }

    /// <summary>Who serves at which station.</summary>
    public IReadOnlyList<(int Id, int Station)> Crew
    {
        get => [.. Json["crew"].Objects().Select(seat => (seat.Int("id"), seat.Int("index")))];
        set => Set("crew", new JsonArray([.. value.Select(seat => new JsonObject { ["id"] = seat.Id, ["index"] = seat.Station })]));
    }

    public void Take(ShipRecord ship, int moreHull) => (ShipId, Ship, MoreHull) = (ship.Id, new(ship.Json.DeepClone().AsObject()), moreHull);
}
