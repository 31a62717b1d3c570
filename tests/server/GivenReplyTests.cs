/*
 * Sends numbered purchases to a test server, some of them repeatedly, to check that a repeated
 * number gets the kept reply instead of buying twice. BuyAsync puts the number and the list of
 * awaited replies into two headers and hands back the body or the name of the status. Exchanges
 * reads from the player's state how much was really bought, so a second purchase shows even when
 * the reply looks right. The last test measures how much room the kept replies take up in the
 * hidden state.
 */
using System.Net;
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>Requests that come again, because their reply was lost.</summary>
public sealed class GivenReplyTests
{
    private static readonly (string, string)[] _exchange = [("source", "2"), ("target", "0"), ("count", "1")];

    /// <summary>
    /// Gives the body of an OK reply and otherwise the name of the status, such as "BadRequest" or
    /// "Gone", so a test can compare either as text. The key joins game and number: a/1 and b/1 are
    /// different requests.
    /// </summary>
    private static async Task<string> BuyAsync(TestServer server, int number, string awaited = "", string game = "a")
    {
        using var request = server.Post("player/exchange_currency", _exchange);
        request.Headers.Add("Idempotency-Key", $"{game}/{number}");
        // A request also awaits its own reply: number 2 with awaited "1" sends "1 2".
        request.Headers.Add("Awaited-Replies", $"{awaited} {number}");
        using var reply = await server.Http.SendAsync(request);
        // It repeats the number of what it answers.
        Assert.Equal(reply.StatusCode != HttpStatusCode.Gone, reply.Headers.Contains("Idempotency-Key"));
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
            // The inner block ends the first server before the second one opens the same folder,
            // so what the second knows of number 1 has to come from there.
            await using (var server = await TestServer.StartAsync(options))
            {
                token = server.Token;
                server.Game.Edit(player => player.Account["premium_earnable"] = 1000);
                // All at once, as from a network that sends everything twice.
                var replies = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => BuyAsync(server, 1)));
                // Single fails if even one of the eight got another body than the rest.
                first = Assert.Single(replies.Distinct());
                Assert.Contains("premium_earnable", first);
                // Number 2 still names 1 as awaited, so the reply to 1 has to outlast it. The
                // eight copies count as one exchange, and this makes two.
                Assert.NotEqual(first, await BuyAsync(server, 2, awaited: "1"));
                Assert.Equal(2, Exchanges(server));
            }
            await using var again = await TestServer.StartAsync(options, token);
            Assert.Equal(first, await BuyAsync(again, 1));
            Assert.Equal(2, Exchanges(again));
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
        // The same number is used before and after the money comes. Had the refusal been kept, the
        // second try would get it again.
        Assert.Equal("BadRequest", await BuyAsync(server, 1));
        server.Game.Edit(player => player.Account["premium_earnable"] = 1000);
        Assert.Contains("premium_earnable", await BuyAsync(server, 1));
    }

    /// <summary>Whatever else is done meanwhile, and on which device. A copy that comes late from the network does nothing.</summary>
    [Fact]
    public async Task AReplyIsKeptAsLongAsItIsAwaited()
    {
        await using var server = await TestServer.StartAsync();
        server.Game.Edit(player => player.Account["premium_earnable"] = 1_000_000);
        // Under way at once with the next ones, it comes last.
        await BuyAsync(server, 2, awaited: "1");
        // Number 1 arrives after 2 but is still carried out, because 2 named it as awaited.
        var first = await BuyAsync(server, 1);
        for (var i = 3; i < 30; i++)
            await BuyAsync(server, i, awaited: "1");
        // The other game's number 1 is a new purchase: 29 from game a and this one make the 30
        // expected next.
        Assert.NotEqual(first, await BuyAsync(server, 1, game: "b"));
        // The tuple is evaluated from left to right, so the repeat is sent before the exchanges
        // are counted.
        Assert.Equal((first, 30), (await BuyAsync(server, 1), Exchanges(server)));
        // From number 3 on only 1 was named, so the reply to 2 has been let go and its late copy
        // buys nothing.
        Assert.Equal("Gone", await BuyAsync(server, 2, awaited: "1"));

        // Names nothing but itself, which releases number 1. It is the 31st exchange, and the copy
        // of 1 after it must not become the 32nd.
        await BuyAsync(server, 30);
        Assert.Equal(("Gone", 31), (await BuyAsync(server, 1), Exchanges(server)));
    }

    /// <summary>However often the game is opened, and should it never say that a reply has come.</summary>
    [Fact]
    public async Task TheStateDoesNotGrowForEver()
    {
        await using var server = await TestServer.StartAsync();
        server.Game.Edit(player => player.Account["premium_earnable"] = 1_000_000);
        int Size()
        {
            var size = 0;
            server.Game.Edit(player => size = player.Hidden.ToJsonString().Length);
            return size;
        }

        // Measured before the first purchase, so the limits below apply to the growth alone.
        var least = Size();
        for (var game = 0; game < 20; game++)
            await BuyAsync(server, 1, game: $"{game}");
        Assert.InRange(Size() - least, 0, 3000);
        // The list grows with each request: number 199 names 1 to 198 and itself, so the client
        // never lets go of a reply.
        for (var i = 2; i < 200; i++)
            await BuyAsync(server, i, awaited: string.Join(' ', Enumerable.Range(1, i - 1)));
        Assert.InRange(Size() - least, 0, 60_000);
    }
}
