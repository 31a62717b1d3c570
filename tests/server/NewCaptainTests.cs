namespace Tests.Server;

/// <summary>The way of a new captain to level ten, in evenings of an hour.</summary>
public sealed class NewCaptainTests
{
    private const int Goal = 10, MostEvenings = 9;

    private static readonly TimeSpan _evening = TimeSpan.FromHours(1), _longestPause = TimeSpan.FromMinutes(5), _longestWish = TimeSpan.FromDays(4);

    [Fact]
    public async Task ThereIsAlwaysSomethingWorthDoingOnTheWayToLevelTen()
    {
        var time = new ManualTime(new(2031, 3, 1, 19, 0, 0, TimeSpan.Zero));
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1) });
        var captain = new NewCaptain(server, time);
        var levels = new List<int>();
        while (captain.Level < Goal && levels.Count < MostEvenings)
        {
            var begin = time.GetUtcNow();
            await captain.SignInAsync(until: begin + _evening);
            for (var pause = TimeSpan.Zero; time.GetUtcNow() < begin + _evening;)
            {
                if (await captain.PlayAsync())
                {
                    pause = TimeSpan.Zero;
                    continue;
                }
                time.Advance(TimeSpan.FromMinutes(1));
                pause += TimeSpan.FromMinutes(1);
                Assert.True(pause <= _longestPause, $"Nothing is worth doing on evening {levels.Count + 1}. {captain.Diary}");
            }
            Assert.All(captain.Wishes, wish => Assert.True(begin - wish.Value <= _longestWish, $"{wish.Key} can't be paid for since {wish.Value:d}. {captain.Diary}"));
            levels.Add(captain.Level);
            time.Advance(begin.AddDays(1) - time.GetUtcNow());
        }
        Assert.True(levels[0] is 4 or 5 && levels.Count is >= 5 and <= 8 && levels[^1] >= Goal, $"The levels after each evening: {string.Join(", ", levels)}");
        Assert.Empty(server.Log);
    }
}
