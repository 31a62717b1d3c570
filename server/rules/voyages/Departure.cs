using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How a voyage begins.</summary>
internal static class Departure
{
    private const string Feature = "gf_voyages";
    private const int ReviveMerits = 100;

    public static JsonObject Begin(Call call, JsonObject offer, int shipId, List<JsonObject> crew, string name)
    {
        if (!Openings.IsOpen(call, Feature))
            throw new GameError(400, "Voyages open later");
        var running = VoyageRun.IsCommon(offer) ? null : VoyageEvents.FindFor(call, offer);
        if (call.Character["voyage"].Objects().Any(other => running is null ? VoyageRun.IsCommon(other) : other.Int("event_instance_id", 0) == running.Int("instance_id")))
            throw new GameError(400, "Another ship of yours is away already");
        var ship = call.Character["ships"].WithId(shipId);
        if (ship is null || ship.Text("passive_status", "idle") != "idle")
            throw new GameError(400, "This ship can't go");
        var seats = offer["crew_slots"].Objects().ToList();
        if (crew.Count != seats.Count || crew.Distinct().Count() != seats.Count || !seats.Zip(crew).All(pair => pair.Second["skills"]!.AsObject().ContainsKey(pair.First.Text("skill"))))
            throw new GameError(400, "This crew can't go");

        var voyage = Describe(call, offer, ship, crew, name);
        var antimatter = ship.Int("antimatter") + (running is null ? Bonus(call, offer, ship, crew) : VoyageEvents.AntimatterFor(running["content"]!.AsObject(), ship, crew));
        (voyage["max_hp"], voyage["hp"]) = (antimatter, antimatter);
        if (running is not null)
            (voyage["event_instance_id"], voyage["phase_id"], voyage["encounter"]) = (running.Int("instance_id"), running.Int("opened_phase"), null);
        call.Set(ship, "passive_status", "inVoyage");
        for (var seat = 0; seat < crew.Count; seat++)
        {
            call.Set(crew[seat], "active_status", "OnVoyage");
            call.Set(crew[seat], "active_id", voyage.Int("id"));
            call.Set(crew[seat], "active_index", seat);
        }
        call.Add(call.Character["voyage"]!.AsArray(), voyage);
        return new VoyageRun(call, voyage).Record;
    }

    /// <summary>The antimatter that ship and crew bring because they suit the voyage.</summary>
    private static int Bonus(Call call, JsonObject offer, JsonObject ship, List<JsonObject> crew)
    {
        var settings = call.World["config"];
        var matched = CrewSkills.HasTrait(ship, offer.Text("ship_trait")) ? settings.Int("voyages_matched_ship_trait_bonus") : 0;
        return matched + offer["crew_slots"].Objects().Zip(crew).Where(pair => pair.First.Text("trait") != "").Sum(pair =>
            pair.Second.Int("antimatter_bonus", 0) + (CrewSkills.HasTrait(pair.Second, pair.First.Text("trait")) ? settings.Int("voyages_matched_crew_trait_bonus") : 0));
    }

    private static JsonObject Describe(Call call, JsonObject offer, JsonObject ship, List<JsonObject> crew, string name)
    {
        var voyage = new JsonObject { ["id"] = call.Player.NextId() };
        foreach (var key in new[] { "name", "symbol", "description", "voyage_type", "crew_slots", "skills", "ship_trait" })
            voyage[key] = offer[key]!.DeepClone();
        foreach (var (seat, member) in voyage["crew_slots"].Objects().Zip(crew))
            seat["crew"] = new JsonObject { ["id"] = member.Int("id") };
        voyage["ship_id"] = ship.Int("id");
        voyage["ship_name"] = name;
        voyage["state"] = "started";
        voyage["log_index"] = 0;
        voyage["revive_cost"] = new JsonObject { ["currency"] = "PremiumEarnable", ["amount"] = ReviveMerits };
        voyage["pending_rewards"] = new JsonObject { ["loot"] = new JsonArray() };
        voyage["skill_aggregates"] = VoyageHazard.Sum(crew);
        voyage["dilemma"] = null;
        voyage["seconds_between_dilemmas"] = VoyageRun.IsCommon(offer) ? VoyageRun.SecondsPerDilemma : Encounters.SecondsBetween;
        voyage["narrative_events_frequency"] = VoyageRun.LineSeconds;
        voyage["rewards_frequency"] = VoyageRun.LinesPerFind;
        voyage["first_leave"] = false;
        return voyage;
    }
}
