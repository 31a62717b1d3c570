using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Captains without a fleet who would like to fly in the one that the player leads. An open fleet they just join; to one that wants to
/// be asked first they write, and the player's answer decides.
/// </summary>
internal static class FleetApplicants
{
    private const string State = "fleet_applicants";

    private static readonly TimeSpan _between = TimeSpan.FromMinutes(5);

    /// <summary>Now and then somebody comes. Nobody does so twice, nor after the player has dismissed him.</summary>
    public static void GoOn(Call call, DateTimeOffset since)
    {
        if (call.Fleet is not { IsLeader: true } own || call.Elsewhere.NextDouble() >= (call.Now - since) / _between || call.Fleets.Find(own.Id) is not { } fleet)
            return;
        if (fleet.Enrollment == GroupEnrollment.Closed || call.Fleets.Count(fleet.Id) >= Fleets.SizeOf(fleet))
            return;
        if (call.Captains.All.Where(captain => captain.Fleet == 0 && captain.Level >= fleet.MinLevel && call.Player.Hidden[State]?[$"{captain.Id}"] is null).MinBy(captain => captain.SecondsAway) is not { } applicant)
            return;
        Know(call, applicant);
        if (fleet.Enrollment == GroupEnrollment.Open)
        {
            Accept(call, fleet.Id, applicant.Id);
            return;
        }
        // One after the other has words of his own.
        var letters = call.World["letters"]["fleets"]!["applications"]!.AsArray();
        FleetMembership.Write(call, letters[call.Player.Hidden[State]!.AsObject().Count % letters.Count]!, applicant, fleet.Id);
    }

    /// <summary>From now on this captain only comes when invited.</summary>
    public static void Know(Call call, Captain captain) => call.Remember(State, $"{captain.Id}", true);

    public static void Accept(Call call, int fleet, int applicant)
    {
        if (fleet == 0 || call.Player.FleetId != fleet)
            throw new GameError(403, "You are not in this fleet");
        if (call.Captains.Find(applicant) is not { Fleet: 0 } captain)
            throw new GameError(400, "This captain is in a fleet already");
        FleetMembership.RefuseWithoutPlace(call, call.Fleets.Find(fleet)!);
        FleetRoles.Place(call, captain, fleet, 0, FleetRoles.Member);
        call.PushNews(call.Player, "FLEET.CHANGED");
    }

    /// <summary>Who has written to a fleet that the player has left waits for no answer.</summary>
    public static void Forget(Call call)
    {
        foreach (var id in call.Player.Hidden[State]?.AsObject().Select(known => int.Parse(known.Key, System.Globalization.CultureInfo.InvariantCulture)).ToList() ?? [])
            Mail.Withdraw(call, MailReason.FleetApplication, id);
        call.Remember(State, null);
    }
}
