/*
 * Measures how often captains of rising level win each contest of an encounter, and holds the
 * averages within set bounds. For each level SetOut builds a game and starts the event's voyage,
 * Try fights the same encounter over and over from a saved state, and BestFor picks the fighter.
 * The shares then go to the theory, which judges them across the levels, contest by contest. The
 * game's random numbers are seeded with the level.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>
/// Those who bar the way of an event's voyage, against captains who have come there by playing. Each fills the posts with whoever is best at
/// them, and sends into each contest whoever is best at that. One has another crew than the next, so the limits leave room.
/// </summary>
public sealed class EncounterBalanceTests(ITestOutputHelper output)
{
    private const int Tries = 100, Contests = 5;

    private static readonly int[] _levels = [8, 10, 12, 14, 16, 18, 20, 22, 24, 25, 27, 30, 33, 36, RisenCaptains.Farthest];

    [Theory]
    [InlineData("the_narrow_bridge")]
    [InlineData("the_wrong_finish")]
    [InlineData("the_borrowed_beacon")]
    public void AGoodCrewGetsToTheLeaderWhoIsHard(string encounter)
    {
        var won = new List<double[]>();
        foreach (var level in _levels)
        {
            won.Add(Try(level, encounter));
            // Written before anything is asserted, so that the figures for the levels are there
            // when a bound is missed.
            output.WriteLine($"{encounter} at level {level}: {string.Join(", ", won[^1].Select(share => $"{share:0} %"))}");
        }
        for (var contest = 0; contest < Contests; contest++)
        {
            // The average runs over the levels, while the lowest share belongs to the level that
            // fares worst. So one weak level can fail the test though the average is good. The
            // last contest also has an upper bound and fails when it is too easy.
            var (average, lowest) = (won.Average(shares => shares[contest]), won.Min(shares => shares[contest]));
            if (contest < Contests - 1) Assert.True(average >= 60 && lowest >= 20, $"Contest {contest + 1}: {average:0} %, at least {lowest:0} %");
            else Assert.True(average is >= 10 and <= 50 && lowest >= 1, $"Their leader: {average:0} %, at least {lowest:0} %");
        }
    }

    /// <summary>The share of victories in each contest, in percent.</summary>
    private static double[] Try(int level, string encounter)
    {
        var run = SetOut(level);
        run.MeetDecision(encounter);
        run.FastForward(TimeSpan.FromSeconds(VoyageRun.LineSeconds));
        // Fights change the record, so the encounter is copied while it is untouched and each try
        // gets its own copy of that copy.
        var (met, fought, won) = (run.Record.Encounter!.Json.DeepClone().AsObject(), new int[Contests], new int[Contests]);
        for (var i = 0; i < Tries; i++)
        {
            // Crew, antimatter and encounter are all set back, or the losses of one try would
            // weigh on the next.
            run.Squad.Rest();
            run.Record.Antimatter = run.Record.MaxAntimatter;
            run.Record.Encounter = new(met.DeepClone().AsObject());
            // Stops as soon as the encounter is no longer open, so later contests may be fought
            // less often than the first.
            for (var contest = 0; run.Record.Encounter is { IsOpen: true } open; contest++)
            {
                Encounters.Fight(run, open.Id, BestFor(run, open.Contests[contest].Skills), boost: null);
                fought[contest]++;
                if (run.Record.Encounter!.Contests[contest].State == DecisionState.Won) won[contest]++;
            }
        }
        // The share is of the contests fought, not of the tries: 30 victories in 60 fights are 50
        // %. The lower limit of 1 turns a contest that was never reached into 0 % instead of a
        // division by zero.
        return [.. won.Zip(fought, (victories, contests) => 100.0 * victories / Math.Max(1, contests))];
    }

    /// <summary>
    /// Strength is the sum of lowest and highest ability over the contest's skills, plus what the
    /// member holds in reserve. An ability of 10 to 30 with 5 to 5 held counts 50. The "is var"
    /// patterns always match and only name the values.
    /// </summary>
    private static int BestFor(VoyageRun run, IEnumerable<string> skills) => run.Aboard.Where(member => !run.Squad.IsOut(member))
        .MaxBy(member => skills.Sum(skill => member.AbilityIn(skill) is var own && run.Squad.HeldBy(member, skill) is var held ? own.Min + own.Max + (held?.Min ?? 0) + (held?.Max ?? 0) : 0))!.Id;

    /// <summary>Sends a captain's best on the way, the day on which the race begins.</summary>
    private static VoyageRun SetOut(int level)
    {
        var kept = RisenCaptains.At(level);
        var game = new LocalServer.Game(new() { Time = new ManualTime(kept.Returns), Random = new(level) }, default);
        var player = game.Players.Create();
        kept.Replace(player, kept.Returns);
        game.Players.Renew(player);
        var call = new Call(game, player, kept.Returns);
        // Replaces the whole list of events, which is why Single can be used next.
        call.Set(call.Character, EventRecord.List, new JsonArray(GameEvents.Make(call.World, EventPlan.Find(call.World, "the_lamplighters_race")!, player.NextId(), call.Now).Json));
        var running = call.Events.Single();
        GameEvents.Update(call, running);

        // Crew and ships may come back from the kept state still busy, so they are freed before
        // the voyage is manned.
        foreach (var member in call.Crew) member.Status = CrewStatus.Idle;
        foreach (var ship in call.Ships) ship.Status = ShipStatus.Idle;
        var offer = call.VoyageOffers.First(offer => offer.Symbol == running.Voyage!.Voyage);
        var crew = new List<CrewRecord>();
        // Seats are filled in turn, and nobody sits twice. An early seat can therefore take
        // somebody who would have been best at a later one.
        foreach (var seat in offer.Seats) crew.Add(call.Crew.Where(member => !member.IsDismissed && member.Skills.ContainsKey(seat.Skill) && !crew.Contains(member)).MaxBy(member => member.AbilityIn(seat.Skill).Max)!);
        return new(call, Departure.Begin(call, offer, call.Ships.First().Id, crew, ""));
    }
}
