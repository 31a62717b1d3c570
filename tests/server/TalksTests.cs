/*
 * Runs servers one after another on the same temporary folder and clock, and reads the talks from
 * the player's hidden record. RunAsync closes its server before it returns, so a second run with
 * the same token finds only what the first left in the folder. The other test reads chats over
 * several hours in a single run.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>What is said in the chats outlives the server.</summary>
public sealed class TalksTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees another's folder.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("reach-talks-").FullName;
    private readonly ManualTime _time = new(new(2031, 3, 1, 12, 0, 0, TimeSpan.Zero));

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>
    /// Without a token a new guest is made; without toSay the talk is only read. The token goes out
    /// through keepToken because an async method can't have out parameters.
    /// </summary>
    private async Task<List<string>> RunAsync(string? token, string? toSay, Action<string> keepToken)
    {
        await using var server = await TestServer.StartAsync(new() { DataFolder = _folder, Time = _time }, token);
        keepToken(server.Token);
        await server.GetAsync("notification/subscriber_details");
        if (toSay is not null)
        {
            await server.PostAsync("notification/publish_private_chat", ("destinationKelmid", "7000009003"), ("message", toSay), ("severity", "0"));
            // A minute and another request go by before the talk is read, so that it holds more
            // than the player's own line.
            _time.Advance(TimeSpan.FromMinutes(1));
            await server.GetAsync("player?lang=de");
        }
        List<string> said = [];
        server.Game.Edit(player => said.AddRange((player.Hidden["talks"]!.AsObject().First(talk => talk.Key.StartsWith("playerHist", StringComparison.Ordinal)).Value).Objects().Select(line => line.Text("text"))));
        return said;
    }

    /// <summary>Whoever reads all chats hears nothing twice within half an hour.</summary>
    [Fact]
    public async Task NobodyRepeatsWhatWasSaidInAnotherChat()
    {
        await using var server = await TestServer.StartAsync(new() { DataFolder = _folder, Time = _time, NewPlayersAreVeterans = true });
        // Forty steps of twelve minutes make eight hours.
        for (var i = 0; i < 40; i++)
        {
            _time.Advance(TimeSpan.FromMinutes(12));
            await server.GetAsync("player?lang=en");
        }
        List<(string Text, long At)> said = [];
        server.Game.Edit(player => said.AddRange(player.Hidden["talks"]!.AsObject().Where(talk => !talk.Key.StartsWith("playerHist", StringComparison.Ordinal))
            .SelectMany(talk => talk.Value.Objects()).Select(line => (line.Text("text"), line.Long("at")))));
        // The lower bound makes sure that there are enough lines for a repetition to show.
        Assert.InRange(said.Count, 100, 240);
        // Sorted times are paired with their followers, so each gap is checked. Times are in
        // milliseconds, and a gap of exactly half an hour passes.
        Assert.Empty(said.GroupBy(line => line.Text).Where(lines => lines.Select(line => line.At).Order().ToList() is var times && times.Zip(times.Skip(1)).Any(pair => pair.Second - pair.First < 30 * 60_000)).Select(lines => lines.Key));
    }

    [Fact]
    public async Task APrivateTalkCanBeReadAgain()
    {
        var token = "";
        var first = await RunAsync(null, "Is there soup?", kept => token = kept);
        Assert.Equal(("Is there soup?", 2), (first[0], first.Count));
        Assert.Equal(first, await RunAsync(token, null, _ => { }));
    }
}
