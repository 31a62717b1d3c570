using System.Net;
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>Requests that come again, because their reply was lost.</summary>
public sealed class GivenReplyTests
{
    private static readonly (string, string)[] _exchange = [("source", "2"), ("target", "0"), ("count", "1")];

    private static async Task<string> BuyAsync(TestServer server, string number, string path = "player/exchange_currency")
    {
        using var request = server.Post(path, _exchange);
        request.Headers.Add("Idempotency-Key", number);
        using var reply = await server.Http.SendAsync(request);
        Assert.Equal([number], reply.Headers.GetValues("Idempotency-Key"));
        return reply.StatusCode == HttpStatusCode.OK ? await reply.Content.ReadAsStringAsync() : $"{reply.StatusCode}";
    }

    private static int Exchanges(TestServer server)
    {
        var count = 0;
        server.Game.Edit(player => count = player.Account["currency_exchanges"].Objects().Sum(exchange => (int)exchange["exchanges_today"]!));
        return count;
    }

    [Fact]
    public async Task EachNumberIsServedOnceHoweverOftenItComesAndAlsoAfterARestart()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var options = new GameServerOptions { DataFolder = folder.FullName };
            string first, token;
            await using (var server = await TestServer.StartAsync(options))
            {
                token = server.Token;
                server.Game.Edit(player => player.Account["premium_earnable"] = 1000);
                // All at once, as from a network that sends everything twice.
                var replies = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => BuyAsync(server, "a")));
                first = Assert.Single(replies.Distinct());
                Assert.Contains("premium_earnable", first);
                Assert.NotEqual(first, await BuyAsync(server, "b"));
                Assert.Equal(2, Exchanges(server));
            }
            await using var again = await TestServer.StartAsync(options, token);
            Assert.Equal(first, await BuyAsync(again, "a"));
            Assert.Equal(2, Exchanges(again));
            // A number stands for one request only.
            Assert.Equal("BadRequest", await BuyAsync(again, "a", "player/set_age"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>Nothing was done, so it may succeed the next time.</summary>
    [Fact]
    public async Task ARefusalIsNotKept()
    {
        await using var server = await TestServer.StartAsync();
        server.Game.Edit(player => player.Account["premium_earnable"] = 0);
        Assert.Equal("BadRequest", await BuyAsync(server, "a"));
        server.Game.Edit(player => player.Account["premium_earnable"] = 1000);
        Assert.Contains("premium_earnable", await BuyAsync(server, "a"));
    }

    /// <summary>A client may do much else before a reply proves to be lost, but it doesn't wait for hours.</summary>
    [Fact]
    public async Task AReplyIsKeptHoweverManyFollowButTheStateDoesNotGrowForEver()
    {
        var time = new GameTime();
        await using var server = await TestServer.StartAsync(new() { Time = time });
        server.Game.Edit(player => player.Account["premium_earnable"] = 1_000_000);
        var first = await BuyAsync(server, "first");
        for (var i = 0; i < 30; i++)
            await BuyAsync(server, $"{i}");
        Assert.Equal(first, await BuyAsync(server, "first"));
        time.Leap(TimeSpan.FromHours(1));
        await BuyAsync(server, "last");
        var size = 0;
        server.Game.Edit(player => size = player.Hidden.ToJsonString().Length);
        Assert.InRange(size, 0, 5000);
    }
}
