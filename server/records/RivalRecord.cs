/*
 * Lays out a captain and one contestant as a single JSON object, from which the properties read
 * back. Worth starts at 0 until it is set.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Another captain with somebody of his crew, who stands against the player's in a gauntlet.</summary>
internal sealed class RivalRecord : WireRecord
{
    private const string Data = "crew_contest_data", Crew = "crew";

    public RivalRecord(JsonObject json) : base(json, call: null) => IsUntold = true;

    /// <summary>
    /// The icon is cloned because a JSON node can have only one parent; the contestant's Json goes
    /// in as it is, so it must not already sit in another tree.
    /// </summary>
    public RivalRecord(Captain captain, ContestantRecord contestant, int rank, Fleets fleets) : this(new JsonObject
    {
        ["player_id"] = captain.Id,
        ["rank"] = rank,
        ["squad"] = fleets.NameOf(captain.Squad),
        ["fleet"] = fleets.NameOf(captain.Fleet),
        ["value"] = 0,
        ["level"] = captain.Level,
        ["name"] = captain.Name,
        ["icon"] = captain.Avatar["icon"]!.DeepClone(),
        ["background"] = null,
        ["material"] = null,
        [Data] = new JsonObject { [Crew] = new JsonArray(contestant.Json) },
    })
    {
    }

    public int CaptainId => Json.Int("player_id");

    /// <summary>The points for beating him.</summary>
    public int Worth { get => Json.Int("value"); set => Set("value", value); }

    /// <summary>
    /// Single throws unless the list holds exactly one, as the constructor fills it.
    /// </summary>
    public ContestantRecord Contestant => new(Json[Data]![Crew].Objects().Single());
}
