/*
 * Checks what becomes of saved players when the game that opens them is older or newer than the
 * one that saved them. Two tests start real servers one after another or ask one over its
 * requests, with a temporary folder for the data. The others build a game in memory, put a player
 * into an old state, set Version back and call Renew, which brings the player up to
 * SaveSteps.Version. The version has to be set before Renew, because it decides which steps are
 * run.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>Saved games outlive the version of the game that has saved them.</summary>
public sealed class SavedGameTests : IDisposable
{
    /// <summary>
    /// An archetype id that stands for a kind which the game doesn't know.
    /// </summary>
    private const int Unheard = 99_999_999;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("reach-");

    /// <summary>
    /// Builds new options at each use, but with the same folder, so a second server finds what the
    /// first has saved.
    /// </summary>
    private GameServerOptions Options => new() { DataFolder = _folder.FullName };

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public async Task WhatANewerVersionHasSavedIsLeftAsItIs()
    {
        var path = Path.Combine(_folder.FullName, "players.json");
        // The server is disposed where this statement ends, so its save is complete before the
        // bytes are read below.
        await using (var newer = await TestServer.StartAsync(Options))
            newer.Game.Edit(player => player.Version++);
        var before = File.ReadAllBytes(path);
        await using (var older = await TestServer.StartAsync(Options))
        {
            var reply = JsonNode.Parse(await (await older.PostRawAsync("basic/auth/token", ("grant_type", "guest"))).Content.ReadAsStringAsync())!;
            Assert.Equal(("NewerSaveError", path), (reply.Text("error"), reply.Text("message")));
        }
        // Compared after the older server has been disposed, so a write at its shutdown would be
        // noticed as well as one during the request.
        Assert.Equal(before, File.ReadAllBytes(path));
    }

    [Fact]
    public async Task WhatNoVersionKnowsYetWaitsForOneThatDoes()
    {
        await using var server = await TestServer.StartAsync(Options);
        string[] lists = [CrewRecord.List, ShipRecord.List, ItemRecord.List];
        var given = new Dictionary<string, (int Id, int Kind)>();
        server.Game.Edit(player =>
        {
            foreach (var list in lists)
            {
                var record = player.Character[list]![0]!;
                // The id finds the record again in the answers, and the kind is needed to make it
                // known later.
                given[list] = (record.Int("id"), record.Int("archetype_id"));
                record["archetype_id"] = Unheard;
            }
        });
        foreach (var isKnown in new[] { false, true })
        {
            // Giving the waiting record its old kind back plays the part of a version that knows
            // it. The next request for the player has to move it back into its list.
            if (isKnown) server.Game.Edit(player => Assert.All(lists, list => UnknownRecords.Waiting(player, list)[0]!["archetype_id"] = given[list].Kind));
            var character = (await server.GetAsync("player"))[0]!["player"]!["character"]!;
            Assert.All(lists, list => Assert.Equal(isKnown, character[list].Objects().Any(record => record.Int("id") == given[list].Id)));
            // Whoever had a single ship flies another one.
            Assert.Contains(character[ShipRecord.List].Objects(), ship => ship.Int("id") == character.Int(ShipRecord.Current));
        }
    }

    [Fact]
    public void StoriesThatWereOnlyReadAboutLeaveAnOldSave()
    {
        using var game = new LocalServer.Game(new(), default);
        var player = game.Players.Create();
        var missions = player.Character[MissionRecord.List]!.AsArray();
        var own = missions.Select(mission => mission!.Int("id")).ToList();
        // Unstarted and not among the player's own missions, so the steps after version 2 have to
        // drop it and leave the others in their order.
        missions.Add(new JsonObject { ["id"] = 4711, ["state"] = "Unstarted", ["episode_title"] = "Much later" });
        player.Version = 2;
        game.Players.Renew(player);
        Assert.Equal(own, missions.Select(mission => mission!.Int("id")));
    }

    [Fact]
    public void AnOldSaveIsMendedOnce()
    {
        const string setting = "honor_purchase_popup_threshold";
        using var game = new LocalServer.Game(new(), default);
        var player = game.Players.Create();
        var usual = player.Settings.Int(setting);
        // From version 0 the changed setting goes back to the usual value. At the current version
        // the same change stays, since a player may have chosen it. Both fields are set in each
        // round because Renew has altered them.
        foreach (var (version, expected) in new[] { (0, usual), (SaveSteps.Version, usual + 1) })
        {
            player.Version = version;
            player.Settings[setting] = usual + 1;
            game.Players.Renew(player);
            Assert.Equal((expected, SaveSteps.Version), (player.Settings.Int(setting), player.Version));
        }
    }

    /// <summary>All of them led to the same shop.</summary>
    [Fact]
    public void OldLettersLeadToTheFactionThatWroteThem()
    {
        using var game = new LocalServer.Game(new() { NewPlayersAreVeterans = true }, default);
        var player = game.Players.Create();
        var letters = player.Hidden["mail"]!.AsArray();
        var others = letters.Count;
        // The two letters differ in their subject alone, so the faction has to be read from there:
        // "From the Karsk Holds" leads to faction_layout_karsk_holds.
        foreach (var name in new[] { "Karsk Holds", "Ithune Choir" }) letters.Add(new JsonObject { ["id"] = 1, ["reason"] = "SYSTEM.INFO", ["subject"] = $"From the {name}", ["leads_to"] = "goto FactionStorePanel" });
        player.Version = 5;
        game.Players.Renew(player);
        Assert.Equal(["goto faction_layout_karsk_holds", "goto faction_layout_ithune_choir"], Mail.Of(player).Skip(others).Select(letter => letter.LeadsTo));
        Assert.All(Mail.Of(player).Take(others), letter => Assert.Equal("", letter.LeadsTo));
    }

    /// <summary>An order that was placed before the market's moments had another form is still good.</summary>
    [Fact]
    public void OldOrdersInTheMarketStand()
    {
        using var game = new LocalServer.Game(new() { NewPlayersAreVeterans = true }, default);
        var (player, now) = (game.Players.Create(), DateTimeOffset.UtcNow);
        // The order was posted a minute ago and ends an hour after that, so it is still open now.
        // Sales are counted under the number of the hour since 1970.
        var (posted, hour) = (now.ToUnixTimeSeconds() - 60, now.ToUnixTimeSeconds() / 3600);
        // With three dollar signs a value stands in three braces and single ones are plain JSON.
        // The spaces between closing braces keep them from being read as the end of a value.
        player.Hidden["market"] = JsonNode.Parse($$$"""
            {"LastId": 7, "Orders": [{"Id": 7, "Item": 5111, "Price": 40, "Of": 2, "Left": 2, "Posted": {{{posted}}}, "Ends": {{{posted + 3600}}} }],
             "Deals": [{"Id": 6, "Item": 5111, "Count": 1, "Price": 40, "At": {{{posted}}} }], "Crowd": {"Until": {{{posted}}}, "Pace": 2, "Most": 3},
             "Sales": {"5111": {"LastPrice": 40, "Hours": {"{{{hour - 30}}}": 4, "{{{hour - 2}}}": 5} } } }
            """);
        player.Version = 4;
        game.Players.Renew(player);
        var book = Market.Of(new Call(game, player, now)).Book;
        Assert.True(book.Own.Single().IsOpen(now));
        Assert.Equal((posted, posted), (book.Deals.Single().At.ToUnixTimeSeconds(), book.Crowd!.Until.ToUnixTimeSeconds()));
        // The 4 sold thirty hours ago are outside the day, which leaves the 5 from two hours ago.
        Assert.Equal(5, book.Sales[5111].InDay(now));
    }
}
