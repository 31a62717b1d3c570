/*
 * Checks the rules for payments, energy, rewards, the hold, saved players and quests directly on a
 * game object, without sending requests. xUnit builds the class anew for each test case, so a case
 * has its own game, player, clock and seeded Random, and Dispose ends that game. The rules work on
 * a Call from NewCall. What they change in the player's JSON outlasts the Call, so a later Call
 * can read what an earlier one has paid or earned.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>What all areas build on.</summary>
public sealed class RulesTests : IDisposable
{
    private readonly ManualTime _time = new(new DateTimeOffset(2031, 3, 1, 12, 0, 0, TimeSpan.Zero));
    private readonly LocalServer.Game _game;
    private readonly PlayerState _player;

    public RulesTests()
    {
        _game = new(new GameServerOptions { Time = _time, Random = new Random(1) }, CancellationToken.None);
        _player = _game.Players.Create();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A lookup made from an empty array answers any key with an empty sequence, so a rule that
    /// looks for a parameter finds none instead of failing.
    /// </summary>
    private Call NewCall() => new(_game, _player, null, "", Array.Empty<Parameter>().ToLookup(sent => sent.Name));

    [Fact]
    public void What_a_refused_action_has_changed_is_undone()
    {
        var before = _player.Account.Parent!.ToJsonString();
        var call = NewCall();
        var crew = _player.Character["crew"]!.AsArray();
        call.Remove(crew[2]!.AsObject());
        call.Add(crew, new JsonObject { ["id"] = 99 });
        // Two changes of one key show the order of undoing: backwards gives 8, 7 and then the
        // first level, while forwards would end at 7.
        call.Set(crew[0]!.AsObject(), "level", 7);
        call.Set(crew[0]!.AsObject(), "level", 8);
        call.Set(_player.Account, "brand_new", true);
        // Without this check the test would also pass if the changes had never reached the player.
        Assert.NotEqual(before, _player.Account.Parent!.ToJsonString());

        call.Undo();
        Assert.Equal(before, _player.Account.Parent!.ToJsonString());
    }

    [Theory]
    [InlineData("NonPremium", "money")]
    [InlineData("premium_earnable", "premium_earnable")]
    [InlineData("CadetTickets", "cadet_tickets.current")]
    public void A_currency_is_paid_from_its_balance_or_not_at_all(string currency, string place)
    {
        var owned = Wallet.Balance(NewCall(), currency);
        // One more than the balance is the smallest amount that has to be refused.
        var refusal = Assert.Throws<GameError>(() => Wallet.Pay(NewCall(), currency, (int)owned + 1));
        Assert.Equal((400, "You don't have enough"), (refusal.Status, refusal.Message));

        var call = NewCall();
        Wallet.Pay(call, new JsonObject { ["currency"] = currency, ["amount"] = 1 });
        // A place with a dot lies in the character, the others in the player. Aggregate then goes
        // down key by key: "cadet_tickets.current" reads character, cadet_tickets, current.
        var record = call.ToReply()[0]![place.Contains('.') ? "character" : "player"]!;
        Assert.Equal((int)owned - 1, (int)place.Split('.').Aggregate(record, (node, key) => node[key]!));
    }

    [Fact]
    public void Energy_comes_back_and_can_be_more_than_full()
    {
        Wallet.Earn(NewCall(), "energy", 5);
        Assert.Equal(65, Wallet.Balance(NewCall(), "energy"));
        Wallet.Pay(NewCall(), "energy", 15);
        Assert.Equal(50, Wallet.Balance(NewCall(), "energy"));

        // Six minutes bring one. What has grown of the next stays when some is spent.
        _time.Advance(TimeSpan.FromMinutes(10));
        Wallet.Pay(NewCall(), "energy", 1);
        Assert.Equal(50, Wallet.Balance(NewCall(), "energy"));
        // The ten minutes were one whole point and four minutes of the next, so two more complete
        // it. Had the payment started the growth afresh, the balance would still be 50.
        _time.Advance(TimeSpan.FromMinutes(2));
        Assert.Equal(51, Wallet.Balance(NewCall(), "energy"));
        // A day would bring 240 points at this pace, but growth stops at 60. Only earning goes
        // beyond that, as the 65 above shows.
        _time.Advance(TimeSpan.FromDays(1));
        Assert.Equal(60, Wallet.Balance(NewCall(), "energy"));
    }

    [Fact]
    public void A_reward_that_finds_no_room_stays_for_a_while()
    {
        // The id is cloned because a JsonNode can have just one parent, and this one already
        // belongs to the world.
        var reward = new JsonObject { ["type"] = "crew", ["id"] = _game.World["crew"][0]!["id"]!.DeepClone(), ["quantity"] = 1 };
        var call = NewCall();
        // Room for exactly one more: the first of the two rewards takes it, and the second gets
        // 172,800 seconds, which is two days.
        _player.Character["crew_limit"] = _player.Character["crew"]!.AsArray().Count + 1;
        Grants.Answer(call, reward, reward);

        var expiries = call.ToReply()[0]!["character"]!["crew"]!.AsArray().Select(member => (long?)member!["expires_in"]);
        Assert.Equal([null, 172_800], expiries);
    }

    [Fact]
    public void Things_of_the_continuum_take_no_room_in_the_hold()
    {
        var call = NewCall();
        call.Character["items"] = new JsonArray();
        call.Character["item_limit"] = 1;
        foreach (var type in new[] { "Gizmo", "Equipment", "Relikit", "Component" })
            Grants.GiveItem(call, _game.World["items"].Objects().First(item => item.Text("type") == type), 1);
        // Four things went into a hold for one, and just the last has to leave. So one of the
        // first three has taken the place, and the other two need none.
        Assert.Equal([false, false, false, true], call.Character["items"].Objects().Select(item => item["expires_in"] is not null));
        // The captain reads that it will go, once, and keeps it by making room.
        Grants.GiveItem(call, _game.World["items"].Objects().Last(item => item.Text("type") == "Component"), 1);
        Assert.Single(Mail.Read(call), letter => letter.Json.Text("subject") == "The hold is full");
        // Taking away the thing that holds the place lets one of the two waiting components stay,
        // so one is left that leaves.
        Inventory.Take(call, call.Items.Single(item => item.TakesRoom && item.Leaves is null).ArchetypeId, 1);
        Assert.Equal(1, call.Items.Count(item => item.TakesRoom && item.Leaves is not null));
    }

    [Fact]
    public void A_saved_player_gets_what_the_game_has_got_since()
    {
        var veteran = _game.Players.Create(isVeteran: true);
        foreach (var player in new[] { _player, veteran })
        {
            // The changed money stands for what a player has gained and must keep; the removed
            // motd stands for a key that his save lacks.
            player.Account["money"] = 7;
            player.Account.Remove("motd");
            _game.Players.Renew(player);
            Assert.Equal(7, (int)player.Account["money"]!);
        }
        Assert.NotEqual(_player.Account["motd"]!.ToJsonString(), veteran.Account["motd"]!.ToJsonString());
    }

    [Theory]
    [InlineData("the next quest", 3, true)]
    [InlineData("a conflict that was won before", 1, true)]
    [InlineData("a story that was told", 2, false)]
    [InlineData("a quest that comes later", 4, false)]
    [InlineData("a quest of a mission that has only been looked at", 5, false)]
    [InlineData("a quest that comes by itself", 6, true)]
    [InlineData("a quest of nobody's", 7, false)]
    public void A_quest_can_be_played_when_its_turn_has_come(string what, int id, bool expected)
    {
        _player.Character["freestanding_quests"] = JsonNode.Parse("""[{"id": 6, "quest_type": "AnimationQuest"}]""");
        // The lock alone doesn't decide: quest 3 is locked but is the current one of a started
        // mission, while quest 5 is unlocked in a mission that is unstarted.
        _player.Character["accepted_missions"] = JsonNode.Parse("""
            [{"id": 91, "state": "Unstarted", "quests": [{"id": 5, "quest_type": "ConflictQuest", "locked": false, "mastery_levels": [{}]}]},
             {"id": 92, "state": "Started", "current_quest": {"id": 3, "quest_type": "ConflictQuest"}, "quests": [
                {"id": 1, "quest_type": "ConflictQuest", "locked": false, "mastery_levels": [{}]}, {"id": 2, "quest_type": "NarrativeQuest", "locked": false, "mastery_levels": []},
                {"id": 3, "quest_type": "ConflictQuest", "locked": true, "mastery_levels": [{}]}, {"id": 4, "quest_type": "ConflictQuest", "locked": true, "mastery_levels": [{}]}]}]
            """);
        var quest = OpenQuest.TryFind(NewCall(), id);
        // "is" binds tighter than "==", so this compares expected with whether a quest was found.
        Assert.True(expected == quest is not null, what);
        // Next is there for quests 3 and 6. Quest 1 can be played again, but has no Next.
        Assert.Equal(expected && id != 1, quest?.Next is not null);
    }
}
