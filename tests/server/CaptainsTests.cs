/*
 * Checks the other captains whom Captains provides around a player. At builds them anew for a
 * given hour after the start, from the same world and player, so tests compare hours by asking
 * again rather than by moving a clock. The checks on ranges keep the world playable: ships and
 * squadrons are manned, a player of any tested level finds equals, and a contest stays within the
 * player's reach.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>The other captains of the Reach.</summary>
public class CaptainsTests
{
    private static readonly DateTimeOffset _start = new(2031, 3, 1, 12, 0, 0, TimeSpan.Zero);

    private readonly World _world = new();
    private readonly PlayerState _player;

    public CaptainsTests() => _player = new Players([], _world, new ManualTime(_start), areVeterans: true).Create();

    [Fact]
    public void Everybody_has_a_fleet_a_ship_and_a_voice_that_exist()
    {
        var voices = _world["voices"].AsObject();
        Assert.All(At(0).All, captain =>
        {
            Assert.NotNull(captain.Avatar);
            Assert.Equal(captain.Ship.Stations.Count, captain.Crew.Count());
            Assert.All(new[] { "greeting", "request", "reply", "talk", "win", "loss" }, occasion => Assert.NotEmpty(captain.Say(occasion, new Random(1))));
            Assert.Equal(captain.Fleet, new Fleets(_world, _player, At(0)).Describe(captain.Fleet, null).Id);
            Assert.True(captain.Squad == 0 || _world["fleets"].WithId(captain.Fleet)!["squads"].WithId(captain.Squad) is not null, captain.Name);
        });
        Assert.Equal(At(0).All.Count(), At(0).All.Select(captain => captain.Name).Distinct().Count());
        // The player joins the first squadron of a fleet. No squadron has more than five members.
        Assert.All(_world["fleets"].Objects(), fleet =>
        {
            Assert.Equal("LEADER", Assert.Single(At(0).In(fleet.Int("id")), captain => captain.Rank == "LEADER").Rank);
            // The leader must also come first in the list.
            Assert.Equal("LEADER", At(0).In(fleet.Int("id")).First().Rank);
            Assert.All(fleet["squads"].Objects(), squad => Assert.InRange(At(0).In(squad.Int("id")).Count(), 2, 5));
        });
        // At most four here, so that the player makes the fifth.
        Assert.InRange(At(0).In(_player.Account["squad"]!.AsObject().Int("id")).Count(), 2, 4);
    }

    [Fact]
    public void Players_of_any_level_find_equals()
    {
        for (var level = 3; level <= 60; level++)
            Assert.InRange(At(0).Near(level, 4).Max(captain => Math.Abs(captain.Level - level)), 0, 5);
    }

    [Fact]
    public void Captains_come_and_go_and_rise()
    {
        for (var hour = 0; hour < 24 * 30; hour++)
            Assert.InRange(At(hour).Online.Count(), 3, 45);
        var (before, after) = (At(0).All.Select(captain => captain.Level).ToList(), At(24 * 30).All.Select(captain => captain.Level).ToList());
        // Pairs the captains by position, so All must keep its order. Nobody may lose a level
        // within 30 days, and nobody may gain more than 15.
        Assert.All(before.Zip(after), levels => Assert.InRange(levels.Second, levels.First, levels.First + 15));
        Assert.True(after.Sum() > before.Sum() + before.Count);
    }

    [Fact]
    public void Whoever_has_just_written_was_there_a_moment_ago()
    {
        var away = At(0).All.First(captain => captain.SecondsAway > 3600);
        // A message from two minutes ago makes the entry say 120 seconds, while SecondsAway still
        // gives the longer absence.
        _player.Hidden["talks"] = new JsonObject { ["fleet.general.1"] = new JsonArray(new JsonObject { ["from"] = away.Id, ["at"] = _start.AddMinutes(-2).ToUnixTimeMilliseconds() }) };
        Assert.Equal((120, away.SecondsAway), (At(0).Find(away.Id)!.ToEntry().Json.Int("last_active"), At(0).Find(away.Id)!.SecondsAway));
    }

    /// <summary>Points grow, whoever asks again gets the same ones, and the player can win.</summary>
    [Fact]
    public void A_contest_can_be_won()
    {
        // Runs from hour 5 to hour 77, so nobody has points at hour 0.
        var contest = new Contest("race", _start.AddHours(5), _start.AddHours(5 + 72), Best: 10_000);
        var latest = At(0).All.ToDictionary(captain => captain.Id, captain => captain.Points(contest));
        Assert.All(latest.Values, points => Assert.Equal(0, points));
        for (var hour = 1; hour < 100; hour++)
        {
            foreach (var captain in At(hour).All)
            {
                // Points may not fall from one hour to the next. Up to hour 77 the limit is Best;
                // after that both ends of the range are the last value, so nothing may change once
                // the contest is over.
                Assert.InRange(captain.Points(contest), latest[captain.Id], hour < 77 ? contest.Best : hour == 77 ? contest.Best : latest[captain.Id]);
                latest[captain.Id] = captain.Points(contest);
            }
        }
        Assert.InRange(latest.Values.Max(), 7_000, 9_999);
        Assert.InRange(latest.Values.Min(), 500, 3_000);

        // With 10,000 points the player is ahead of the best captain, who has at most 9,999. With
        // none the player comes last of 148, as the captains have at least 500.
        Assert.Equal(_player.Id, At(100).Rank(contest, contest.Best).First().Who);
        Assert.Equal((148, 148), (At(100).Rank(contest, 0).Last().Rank, At(100).Rank(contest, 0).Count()));
        // The contest's name alone changes who leads.
        Assert.NotEqual(At(100).Rank(contest, 0).Select(entry => entry.Who).Take(5), At(100).Rank(contest with { Name = "regatta" }, 0).Select(entry => entry.Who).Take(5));
    }

    private Captains At(int hour) => new(_world, _player, _start.AddHours(hour));
}
