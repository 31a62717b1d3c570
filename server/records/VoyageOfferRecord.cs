using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A voyage that can begin: where it leads, and which ship and people suit it.</summary>
internal class VoyageOfferRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const string OffersKey = "voyage_descriptions";

    public string Symbol => Json.Text("symbol");
    public string Name { get => Json.Text("name"); set => Set("name", value); }

    /// <summary>Whether it meets dilemmas. Those of events meet encounters, and end with their phase.</summary>
    public bool IsCommon => Json.Text("voyage_type") == VoyageKind.Common;

    public string ShipTrait { get => Json.Text("ship_trait"); set => Set("ship_trait", value); }

    /// <summary>The two that most dangers ask for.</summary>
    public JsonObject Skills { get => Json["skills"]!.AsObject(); set => Set("skills", value); }
    public string FirstSkill => Skills.Text("primary_skill");
    public string SecondSkill => Skills.Text("secondary_skill");

    public IReadOnlyList<VoyageSeatRecord> Seats
    {
        get => [.. Json["crew_slots"].Objects().Select(seat => new VoyageSeatRecord(seat))];
        set => Set("crew_slots", new JsonArray([.. value.Select(seat => seat.Json)]));
    }

    /// <summary>What may be found.</summary>
    public IEnumerable<JsonObject> Examples { get => Json["potential_rewards"].Objects(); set => Set("potential_rewards", new JsonArray([.. value])); }

    /// <summary>How likely a critical is in a contest, in percent, for somebody who shares so many traits with the encounter.</summary>
    public int CriticalChance(int traits) => Json["crit_chances"]!.Int($"{traits}");

    /// <summary>The voyage as it begins, with what the offer says of it.</summary>
    protected static JsonObject Begin(VoyageOfferRecord offer) => new(
        new[] { "name", "symbol", "description", "voyage_type", "crew_slots", "skills", "ship_trait" }.Select(key => KeyValuePair.Create(key, offer.Json[key]?.DeepClone())));
}

/// <summary>What the ways of voyages are closed by. The client calls its kinds otherwise.</summary>
internal static class VoyageKind
{
    public const string Common = "dilemma";
    public const string OfEvent = "encounter";
}
