/*
 * Sends a ship and its crew on a voyage. Begin makes all its checks before it changes anything,
 * then builds the record, gives it its antimatter, marks ship and crew as away, and adds it to the
 * character before a VoyageRun takes it over. Leave keeps a flag with the player, which Describe
 * reads for each later voyage.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How a voyage begins.</summary>
internal static class Departure
{
    private const string Feature = "gf_voyages";
    private const int ReviveMerits = 100;
    private const string HasLeft = "has_left_voyage";

    public static VoyageRecord Begin(Call call, VoyageOfferRecord offer, int shipId, List<CrewRecord> crew, string name)
    {
        if (!Openings.IsOpen(call, Feature))
            throw new GameError(400, "Voyages open later");
        var running = offer.IsCommon ? null : VoyageEvents.FindFor(call, offer);
        // A common voyage is refused beside another common one, an event's only beside one of the
        // same instance, so the two kinds don't block each other.
        if (call.Voyages.Any(other => running is null ? other.IsCommon : other.EventId == running.Instance))
            throw new GameError(400, "Another ship of yours is away already");
        var ship = call.Ships.FirstOrDefault(ship => ship.Id == shipId);
        // An unknown ship is refused here as well, since null isn't Idle.
        if (ship?.Status != ShipStatus.Idle)
            throw new GameError(400, "This ship can't go");
        var seats = offer.Seats;
        // Crew and seats belong together by position. The count comes first because Zip would
        // silently pass over whoever has no partner.
        if (crew.Count != seats.Count || crew.Distinct().Count() != seats.Count || !seats.Zip(crew).All(pair => pair.Second.Skills.ContainsKey(pair.First.Skill)))
            throw new GameError(400, "This crew can't go");

        var voyage = Describe(call, offer, ship, crew, name);
        // The ship's own antimatter plus what suits the voyage, which events reckon in their own
        // way. The sum is both the start and the limit.
        voyage.MaxAntimatter = ship.Antimatter + (running is null ? Bonus(call, offer, ship, crew) : VoyageEvents.AntimatterFor(running.Voyage!, ship, crew));
        voyage.Antimatter = voyage.MaxAntimatter;
        if (running is not null)
            (voyage.EventId, voyage.Phase, voyage.Encounter) = (running.Instance, running.OpenedPhase, null);
        ship.Status = ShipStatus.InVoyage;
        foreach (var (seat, member) in crew.Index())
            member.Leave(CrewStatus.OnVoyage, voyage.Id, seat);
        call.Add(call.Character["voyage"]!.AsArray(), voyage);
        return new VoyageRun(call, new(voyage, call)).Record;
    }

    /// <summary>The antimatter that ship and crew bring because they suit the voyage.</summary>
    private static int Bonus(Call call, VoyageOfferRecord offer, ShipRecord ship, List<CrewRecord> crew)
    {
        var settings = call.World["config"];
        var matched = CrewSkills.HasTrait(ship, offer.ShipTrait) ? settings.Int("voyages_matched_ship_trait_bonus") : 0;
        // For each seat counted here, the member's own antimatter comes in with or without the
        // trait. If the bonus were 25, a member with 10 would bring 35 with it and 10 without.
        return matched + offer.Seats.Zip(crew).Where(pair => pair.First.Trait != "").Sum(pair =>
            pair.Second.Antimatter + (CrewSkills.HasTrait(pair.Second, pair.First.Trait) ? settings.Int("voyages_matched_crew_trait_bonus") : 0));
    }

    private static VoyageRecord Describe(Call call, VoyageOfferRecord offer, ShipRecord ship, List<CrewRecord> crew, string name)
    {
        var voyage = new VoyageRecord(offer, call.Player.NextId())
        {
            ShipId = ship.Id,
            ShipName = name,
            State = VoyageState.Started,
            Line = 0,
            RevivePrice = Wallet.Price("PremiumEarnable", ReviveMerits),
            Hold = [],
            Ability = VoyageHazard.Sum(crew),
            Dilemma = null,
            SecondsPerDecision = offer.IsCommon ? VoyageRun.SecondsPerDilemma : Encounters.SecondsBetween,
            HasBeenLeft = call.Player.Hidden[HasLeft] is not null,
        };
        voyage.SetPace(VoyageRun.LineSeconds, VoyageRun.LinesPerFind);
        voyage.Seat(crew);
        return voyage;
    }

    /// <summary>The captain has been told that a voyage goes on without him. Once is enough.</summary>
    public static void Leave(VoyageRun run)
    {
        // The record serves the voyage under way, the remembered flag those that begin later.
        run.Record.HasBeenLeft = true;
        run.Call.Remember(HasLeft, true);
    }
}
