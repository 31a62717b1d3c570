using LocalServer;

namespace Tests.Server;

/// <summary>The client says that a film was watched. Whoever writes requests of his own gets no more than somebody who watches them all.</summary>
public sealed class FilmTests
{
    [Theory]
    [InlineData("zarvo?refresh=true", "zarvo/spin")]
    [InlineData("zarvo/spin", "zarvo?refresh=true")]
    [InlineData("scanning/scan?ad_reward=true", "scanning/scan?ad_reward=true")]
    public async Task APlaceGivesSomethingForAFilmOnceAnHour(string first, string second)
    {
        var time = new ManualTime(new(2031, 3, 1, 19, 0, 0, TimeSpan.Zero));
        await using var server = await TestServer.StartAsync(new() { Time = time, Random = new(1), NewPlayersAreVeterans = true });
        await server.GetAsync("zarvo");
        Assert.Equal(200, await Ask(first));
        var before = State();
        Assert.Equal((400, 400), (await Ask(first), await Ask(second)));
        Assert.Equal(before, State());
        // What pauses everywhere is over, and what pauses here isn't.
        time.Advance(TimeSpan.FromMinutes(30));
        Assert.Equal(400, await Ask(second));
        time.Advance(TimeSpan.FromMinutes(30));
        Assert.Equal(200, await Ask(second));

        async Task<int> Ask(string what) => (int)(what == "zarvo/spin"
            ? await server.PostRawAsync(what, ("expected_cost", "0"), ("is_free", "True"), ("expected_currency", "2"))
            : await server.GetRawAsync(what)).StatusCode;

        string State()
        {
            var state = "";
            server.Game.Edit(player => state = $"{player.Character["zarvo"]} {player.Account["premium_earnable"]} {player["zarod_root"]}");
            return state;
        }
    }

    /// <summary>No film is ever shown there.</summary>
    [Fact]
    public async Task APlaceWithoutFilmsGivesNothingForOne()
    {
        await using var server = await TestServer.StartAsync(new() { NewPlayersAreVeterans = true });
        Assert.Equal(400, (int)(await server.PostRawAsync("shuttle/speedup_with_ad", ("id", "810"))).StatusCode);
    }
}
