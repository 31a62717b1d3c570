using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>All other tests live on one day. Here somebody looks in every evening of a leap year, from Christmas to the next one.</summary>
public sealed class CalendarTests
{
    private readonly ManualTime _time = new(new(2031, 12, 24, 18, 0, 0, TimeSpan.Zero));
    private readonly List<string> _log = [];

    [Fact]
    public void EveryDayHasItsChallengeItsTasksAndItsGift()
    {
        using var game = new LocalServer.Game(new() { Time = _time, Log = _log.Add }, default);
        var player = game.Players.Create();
        var (character, challenges, seasons, months) = (player.Character, new HashSet<int>(), new HashSet<int>(), new HashSet<string>());
        character["level"] = 20;
        for (var evening = 0; evening < 368; evening++)
        {
            _time.Advance(TimeSpan.FromDays(1));
            game.Beat.Run(player);
            var now = _time.GetUtcNow();
            var (call, day, midnight) = (new Call(game, player, now), $"{now:yyyy-MM-dd}", new DateTimeOffset(now.Date.AddDays(1), TimeSpan.Zero));

            var week = character[Cadets.Schedule]!;
            Assert.Equal((day, (int)now.DayOfWeek, midnight), (day, week.Int("day"), Moment.Read(week["ends_in"]!)));
            Cadets.Check(call, week.Int("current"));
            challenges.Add(week.Int("current"));

            var tasks = character["daily_activities"].Objects().Where(task => task.Text("lifetime") == "daily").Select(task => task.Text("category")).ToList();
            Assert.True(tasks.Count >= 9 && tasks.Distinct().Count() == tasks.Count, $"{day}: {string.Join(", ", tasks)}");

            // Whoever comes every day gets the gift of that day, and the first of the month begins a new calendar.
            DailyGifts.Claim(call);
            var gifts = GiftCalendarRecord.Of(call)!;
            months.Add($"{now:yyyy-MM}");
            Assert.Equal((day, DateTime.DaysInMonth(now.Year, now.Month) + 1, midnight), (day, gifts.Days.Count, gifts.NextGift));
            if (months.Count > 1) Assert.Equal((day, now.Day), (day, gifts.Today));

            seasons.Add(Assert.Single(Seasons.All(call), season => !Seasons.IsOver(call, season)).Id);
            // The last hour of a month is for counting, so in the evening the arena is open, and it closes with the month.
            Assert.Equal((day, true, now.Month), (day, ArenaTimerRecord.Of(call).IsOpen, ArenaTimerRecord.Of(call).Changes.AddHours(-2).Month));
        }
        Assert.Equal((7, 13), (challenges.Count, months.Count));
        Assert.InRange(seasons.Count, 12, 20);
        Assert.Empty(_log);
    }
}
