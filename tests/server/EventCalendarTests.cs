/*
 * Follows timed events through their life on a manual clock: planned, open, counted phase by
 * phase, settled and replaced. After moves the clock and runs the game's beat once for the player,
 * and that beat is what carries events forward. Begin puts one chosen event in place of the
 * others, so that a test does not depend on the calendar. State is read through Now, which makes a
 * new Call with the present time, while the long tests walk through 120 days to judge the plan as
 * a whole.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>Timed events come, change, end and are paid for without anybody asking.</summary>
public sealed class EventCalendarTests
{
    private readonly ManualTime _time = new(new(2031, 3, 1, 12, 0, 0, TimeSpan.Zero));
    private readonly LocalServer.Game _game;
    private readonly PlayerState _player;
    private readonly ITestOutputHelper _output;

    public EventCalendarTests(ITestOutputHelper output)
    {
        _output = output;
        // Any message the game logs fails the test, so trouble inside the beat does not go unseen.
        _game = new(new() { Time = _time, Log = message => Assert.Fail(message) }, default);
        _player = _game.Players.Create();
        // The level must be set before the first beat: a player left at the starting level gets no
        // events, as the first test shows.
        _player.Character["level"] = 8;
        After(TimeSpan.FromSeconds(5));
    }

    private List<EventRecord> Events => [.. Now.Events];
    private EventRecord Running => Events.First(running => GameEvents.IsOpen(running, _time.GetUtcNow()));
    /// <summary>
    /// A Call carries its time with it, so one kept from before After would still live in the past.
    /// </summary>
    private Call Now => new(_game, _player, _time.GetUtcNow());

    private void After(TimeSpan time)
    {
        // However long the time, the beat runs only once. A long step therefore tests whether
        // everything missed is caught up in one go.
        _time.Advance(time);
        _game.Beat.Run(_player);
    }

    /// <summary>Has an event begin now, alone.</summary>
    private EventRecord Begin(string symbol)
    {
        var call = Now;
        // The old list is replaced as a whole, and Update then brings the new event to its present
        // state. The record is read again afterwards to return what is stored.
        call.Set(call.Character, EventRecord.List, new JsonArray(GameEvents.Make(call.World, EventPlan.Find(call.World, symbol)!, _player.NextId(), call.Now).Json));
        GameEvents.Update(call, call.Events.Single());
        return call.Events.Single();
    }

    [Fact]
    public void WhoeverMayTakePartFindsAnEventThatHasJustBegunAndTheNext()
    {
        // An empty kind marks the event that is announced but has not begun.
        Assert.Equal([("who_eats_the_light", "shuttles"), ("the_big_kettle", "")], Events.Select(each => (each.Symbol, each.Kind)));
        var beginner = _game.Players.Create();
        _time.Advance(TimeSpan.FromDays(9));
        _game.Beat.Run(beginner);
        Assert.Empty(beginner.Character["events"]!.AsArray());
    }

    [Fact]
    public void APhaseIsCountedForAMinuteAndGivesWayToTheNext()
    {
        string[] Phases() => [.. Events[0].Phases.Select(phase => phase.Status)];

        // At the end of a phase its points are first being counted, and the next phase stays shut;
        // the minute added below completes the change.
        After(TimeSpan.FromHours(48));
        Assert.Equal(["calculating", "pending"], Phases());
        Assert.Equal(0, Events[0].OpenedPhase);
        After(TimeSpan.FromMinutes(1));
        Assert.Equal(["complete", "pending"], Phases());
        Assert.Equal(1, Events[0].OpenedPhase);
        // The faction that has won is grateful.
        Assert.Single(_player.Character["factions"].Objects(), faction => faction["event_winner_rewards"] is JsonArray { Count: 1 });
    }

    [Fact]
    public void WhoMissesAWholePhaseFindsNoMissionsThatStillCountForIt()
    {
        var lanterns = Begin("lanterns_over_ostra");
        GameEvents.Earn(Now, lanterns, 200, -1);
        // A single beat spans all 100 hours, so the player is never there when the first phase
        // ends.
        After(TimeSpan.FromHours(100));
        Assert.Equal(("lanterns_over_ostra", 1), (Events[0].Symbol, Events[0].OpenedPhase));
        Assert.Empty(ShuttleHelpRecord.Of(Events[0]));
    }

    [Theory]
    [InlineData(7)]
    [InlineData(24 * 40)]
    public void ThereIsAlwaysANextOne(int hours)
    {
        // Steps of 7 hours give 412 beats, steps of 40 days only three. Both must lead to the same
        // picture.
        for (var i = 0; i < 24 * 120; i += hours)
        {
            After(TimeSpan.FromHours(hours));
            Assert.Contains(Events, each => each.Begin > _time.GetUtcNow());
            // The client tells them apart by it.
            Assert.Equal(Events.Count, Events.Select(each => each.Id).Distinct().Count());
            Assert.InRange(Events.Count, 1, 4);
        }
        // The history is the same length however rarely the beat has run.
        Assert.Equal(5, PastEvent.Of(_player).Count());
    }

    [Fact]
    public void WhoeverComesBackSeesWhatAllHaveReachedMeanwhile()
    {
        After(TimeSpan.FromHours(20));
        // The player has earned nothing, so these points come from the others.
        Assert.All(Running.Phases[0].Goals, goal => Assert.True(goal.Points > 1000));
    }

    [Fact]
    public void OtherCaptainsGainPointsAndCanBeBeaten()
    {
        var begun = Begin("lanterns_over_ostra");
        // Worked out anew at each call, and 0 while there are no places.
        int Best() => GameEvents.Ranking(Now, GameEvents.FindPast(Now, begun.Instance)).Places.FirstOrDefault()?.Score ?? 0;

        After(TimeSpan.FromHours(30));
        var early = Best();
        After(TimeSpan.FromHours(60));
        Assert.InRange(early, 1, Best() - 1);
        Assert.InRange(Best(), 2000, 4000);

        // 4000 is the upper end of the range just checked, so the player at least equals the best
        // of the others. After 90 hours the points go to the second phase, to the goal that 4001
        // names.
        GameEvents.Earn(Now, begun, 4000, 4001);
        Assert.Equal(1, GameEvents.Ranking(Now, GameEvents.FindPast(Now, begun.Instance)).Own);
        Assert.Equal(4000, begun.Phases[1].Goals[0].OwnPoints);
    }

    [Fact]
    public void EachRewardIsPaidOnce()
    {
        var begun = Begin("lanterns_over_ostra");
        GameEvents.Earn(Now, begun, 900, -1);
        // 900 points lie between the steps at 800 and 1800. Four rewards are due, and asking again
        // brings none.
        Assert.Equal((800, 1800), (begun.Json.Int("last_threshold_points"), begun.Json.Int("next_threshold_points")));
        Assert.Equal(4, GameEvents.TakeSteps(Now, begun).Count);
        Assert.Empty(GameEvents.TakeSteps(Now, begun));
        // This reaches 1800 and so a further step, which is left untaken on purpose. Settling is
        // refused while the event still runs, and pays that step after its end.
        GameEvents.Earn(Now, begun, 900, -1);
        Assert.Throws<GameError>(() => GameEvents.Settle(Now, begun));

        After(TimeSpan.FromHours(97));
        var steps = GameEvents.Settle(Now, begun).Select(reward => reward.Text("symbol")).ToList();
        // The third step, and what all have reached together; then the prize for the place.
        Assert.Contains("training_3", steps);
        Assert.DoesNotContain("ostran_charter", steps);
        Assert.Contains("honor", steps);
        Assert.DoesNotContain(begun, Events);
        Assert.Equal(1800, PastEvent.Of(_player).First().Points);
    }

    [Fact]
    public void WhoNeverClaimsLosesNothing()
    {
        GameEvents.Earn(Now, Running, 6000, -1);
        var honour = _player.Account.Int("honor");
        // Neither TakeSteps nor Settle is called in these 30 days; the daily beat alone has to
        // pay.
        for (var day = 0; day < 30; day++)
            After(TimeSpan.FromDays(1));
        Assert.True(_player.Account.Int("honor") >= honour + 600);
    }

    /// <summary>Whoever is new meets all kinds within ten days, and then each of them about once a month.</summary>
    [Fact]
    public void AllKindsOfEventTakeTurns()
    {
        var (begun, met) = (_time.GetUtcNow(), new List<(double Day, string Symbol, string Kind)>());
        for (var hour = 0; hour < 24 * 120; hour += 6)
        {
            // An event is noted once for each kind it takes on while it runs. One noted on day 10
            // that began on day 9.5 is known, as 10 > 8.5; if it begins again on day 40, 10 > 39
            // fails and it is noted anew.
            foreach (var running in Events.Where(running => running.Kind != "" && GameEvents.IsOpen(running, _time.GetUtcNow()) && !met.Exists(one => one.Symbol == running.Symbol && one.Kind == running.Kind && one.Day > (running.Begin - begun).TotalDays - 1)))
                met.Add(((_time.GetUtcNow() - begun).TotalDays, running.Symbol, running.Kind));
            After(TimeSpan.FromHours(6));
        }
        _output.WriteLine(string.Join("\n", met));
        var kinds = met.GroupBy(one => one.Kind).ToList();
        Assert.Equal(6, kinds.Count);
        // Groups keep the order of meeting, so the first entry is the earliest, and zipping a
        // group with itself shifted by one gives the gaps: days 2, 30 and 61 give 28 and 31. Max
        // throws on an empty sequence, so a kind met only once fails too.
        Assert.All(kinds, kind => Assert.True(kind.First().Day <= 10 && kind.Zip(kind.Skip(1), (one, next) => next.Day - one.Day).Max() <= 35, $"{kind.Key} comes on the days {string.Join(", ", kind.Select(one => $"{one.Day:0}"))}"));
        Assert.Equal(EventPlan.All(Now.World).Count(), met.Select(one => one.Symbol).Distinct().Count());
    }

    /// <summary>Both sides of a phase win now and then, and whoever plays much decides it.</summary>
    [Fact]
    public void TwoPeoplesAreCloseEnoughForACaptainToDecide()
    {
        var (first, gaps) = (0, new List<double>());
        for (var run = 0; run < 40; run++)
        {
            foreach (var plan in EventPlan.All(Now.World).Where(plan => plan.Phases[0].Goals.Count == 2))
            {
                var running = Begin(plan.Symbol);
                // Goes right to the end of the first phase, when its points are all in. The event
                // is then looked up again by its instance, to read what the beat has stored.
                After(running.Phases[0].End - _time.GetUtcNow());
                var goals = Events.First(known => known.Instance == running.Instance).Phases[0].Goals;
                if (goals[0].Points > goals[1].Points) first++;
                // The gap is measured against the best captain's share of one phase. With a best
                // of 4000 over two phases, a gap of 500 points is 500 / 2000 = 0.25.
                gaps.Add(Math.Abs(goals[0].Points - goals[1].Points) / ((double)plan.Best / plan.Phases.Count));
            }
        }
        // Sorted, so that an index at a tenth, half or nine tenths of the count reads off that
        // share of the gaps.
        gaps.Sort();
        _output.WriteLine($"The first has won {first} of {gaps.Count} times, by {gaps[gaps.Count / 10]:0.00}, {gaps[gaps.Count / 2]:0.00}, {gaps[gaps.Count * 9 / 10]:0.00} and {gaps[^1]:0.00} of what the best captain gathers");
        Assert.InRange(first, 0.35 * gaps.Count, 0.65 * gaps.Count);
        Assert.InRange(gaps[gaps.Count / 2], 0.1, 0.5);
        // In nine of ten phases the gap is no more than the best captain gathers in one, so a
        // single player could have turned it.
        Assert.True(gaps[gaps.Count * 9 / 10] <= 1);
    }
}
