/*
 * Checks three things the server tells a captain: the daily message, the face shown on a waiting
 * quest, and the name of whoever first perfected a crew member. The message test reads the board
 * day by day through a signed-in server while it moves the clock. The others work on a Game
 * directly and look at the JSON it leaves behind.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>What the harbour says each day, who calls for quests, and who was the first to bring somebody to the top.</summary>
public sealed class MessageTests
{
    private static readonly World _world = new();

    [Fact]
    public async Task EachDayHasAnotherMessageOfWhatTheCaptainCanDo()
    {
        var time = new ManualTime(new(2031, 3, 1, 19, 0, 0, TimeSpan.Zero));
        await using var server = await TestServer.StartAsync(new() { Time = time });
        // Each reading moves the clock on, so the later ones continue from where this ends.
        var atLevelOne = await ReadAsync(days: 20);
        server.Game.Edit(player => player.Character["level"] = 25);
        var atLevel25 = await ReadAsync(days: 40);
        Assert.Equal("Welcome to Halden Reach", atLevelOne[0]);
        Assert.DoesNotContain("Something Large", atLevelOne);
        string[] invitations = ["There Is a Chair Free", "Your Shuttle Is Bored"];
        // The first set is the larger one: both invitations must turn up somewhere in the forty
        // days.
        Assert.Subset(atLevel25.ToHashSet(), invitations.ToHashSet());
        await server.GetAsync("fleet/auto_join");
        // With a fleet joined and a shuttle under way, neither invitation has a reason any more,
        // and the next forty days must not bring them.
        server.Game.Edit(player => player.Character["shuttle_adventures"]![0]!["shuttles"]![0]!["state"] = "InProcess");
        Assert.Empty(invitations.Intersect(await ReadAsync(days: 40)));
        Assert.True(atLevelOne.Distinct().Count() >= 6 && atLevel25.Distinct().Count() >= 12, string.Join(", ", atLevel25));
        // Pairs each day with the next, so a title may come again, but not on two days running.
        Assert.All(new[] { atLevelOne, atLevel25 }, told => Assert.DoesNotContain(told.Zip(told.Skip(1)), days => days.First == days.Second));

        async Task<List<string>> ReadAsync(int days)
        {
            var told = new List<string>();
            for (var day = 0; day < days; day++, time.Advance(TimeSpan.FromDays(1)))
            {
                server.SignIn();
                var message = (await server.GetAsync("player"))[0]!["player"]!["motd"]!;
                told.Add((string)message["title"]!);
                // The whole board is read out on Sundays.
                var others = message["additional_motds"].Objects().Select(more => more.Text("title")).ToList();
                // Only the forty-day readings are held to this: two further messages on a Sunday,
                // none on other days.
                if (days > 20) Assert.Equal(time.GetUtcNow().DayOfWeek == DayOfWeek.Sunday ? 2 : 0, others.Count);
                Assert.DoesNotContain(told[^1], others);
            }
            return told;
        }
    }

    [Fact]
    public void EveryQuestThatWaitsSomewhereShowsWhoCalls()
    {
        var calls = _world["quests"].Objects().Where(quest => quest["place"] is not null).ToList();
        Assert.NotEmpty(calls);
        // The file "crew/ilka_voss" leads to the crew symbol "ilka_voss". A quest without an icon,
        // or with one that names nobody in the world, is listed by name.
        Assert.Empty(calls.Where(quest => quest["notifier_icon"]?["file"] is not { } face || _world.Find("crew", ((string)face!).Replace("crew/", "")) is null).Select(quest => quest.Text("name")));
    }

    /// <summary>Somebody who began when nobody showed a face.</summary>
    [Fact]
    public void SavedCaptainsSeeWhoCalls()
    {
        using var game = new LocalServer.Game(new() { Random = new(1) }, default);
        var player = game.Players.Create();
        var quest = player.Character["accepted_missions"]![0]!["current_quest"]!.AsObject();
        // Makes the state of an older save. The check that something was removed keeps the test
        // from passing on a quest that never had an icon.
        Assert.True(quest.Remove("notifier_icon"));
        // Renew has to mend the quest in place, because the same object is read again afterwards.
        game.Players.Renew(player);
        Assert.Equal("crew/ilka_voss", (string?)quest["notifier_icon"]!["file"]);
    }

    [Fact]
    public void TheFirstAtTheTopIsKeptAlsoInTheVault()
    {
        var time = new ManualTime(new(2031, 3, 1, 12, 0, 0, TimeSpan.Zero));
        using var game = new LocalServer.Game(new() { Time = time, Random = new(1) }, default);
        var call = new Call(game, game.Players.Create(), time.GetUtcNow());
        call.Character["display_name"] = "Wren";
        var member = call.Crew.First();
        var archetype = member.Archetype(call.World);
        // Notes the captain's present name and the time, in Unix seconds, on the member.
        Immortals.Perfect(call, member);
        Assert.Equal(("Wren", time.GetUtcNow().ToUnixTimeSeconds()), (member.Json["cap_achiever"]!.Text("name"), (long)member.Json["cap_achiever"]!["date"]!));

        call.Character["display_name"] = "Somebody Else";
        time.Advance(TimeSpan.FromDays(3));
        // A second copy of the same archetype, made under another name and three days later, must
        // still show the first one.
        var again = Immortals.Make(call.World, archetype, call.Player.NextId(), zentrits: 0);
        Grants.AddCrew(call, again);
        Assert.Equal("Wren", again.Json["cap_achiever"]!.Text("name"));
        var legend = CrewRecord.New(call.World, call.World.Find("crew", "ilka_voss")!, call.Player.NextId(), 1, 1);
        Grants.AddCrew(call, legend);
        // The record made here shares its JSON with legend, so the result can be read there. The
        // name is Marrow, although the captain is called Somebody Else by now.
        Immortals.Perfect(call, new(legend.Json, call));
        Assert.Equal("Marrow", legend.Json["cap_achiever"]!.Text("name"));
    }
}
