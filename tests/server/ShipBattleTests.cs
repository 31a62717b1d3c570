/*
 * Plays battles the way the game does: a message starts one, the reply is read into a Battle, a
 * BattleSimulation fights it, and its log goes back as the report that the server checks and pays
 * for. Account.Instance and Character.Get hold what the client has been told, while Server.Edit
 * reaches the server's own record. A test that edits the record therefore has to load the player
 * or send a request before it can expect the client to know. Two tests leave the server out and
 * give logs straight to BattleReplay.
 */
using System.Text;
using System.Text.Json.Nodes;
using Core.Serialization.SmallerJSON;
using LocalServer;
using ShipBattle;
using Tests.Features.Battles;

namespace Tests.Server;

/// <summary>A quest's battle, from its start to its rewards.</summary>
public class ShipBattleTests : GameTest
{
    private const int Thief = 6103, NinthVerse = 2, KestrelLark = 4;

    /// <summary>
    /// Searches the quests of all accepted missions and returns the node itself, not a copy, so
    /// that setting a key on it changes the player. First throws if the quest isn't there.
    /// </summary>
    private static JsonObject Entry(JsonNode character) => character["accepted_missions"]!.AsArray()
        .SelectMany(mission => mission!["quests"]!.AsArray()).First(quest => (int)quest!["id"]! == Thief)!.AsObject();

    private static Battle Start(int mastery = 0, string? roster = null, int quest = Thief)
    {
        var reply = Reply(ShipBattleMessages.StartForQuest(quest, mastery, roster));
        // A refused start fails the test here, with the request in the message. Tests that expect
        // a refusal call Reply themselves.
        Assert.False(reply.IsError, reply.RequestText);
        var battle = new Battle();
        reply.DeserializeInto("ship_battle", battle);
        return battle;
    }

    private static BattleSimulation Fight(Battle battle, bool usesAbilities = true)
    {
        // The seed is the same for each fight, so what differs from one to the next comes with the
        // battle.
        var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = usesAbilities };
        while (fight.IsOngoing) fight.Update(1 / 30f);
        return fight;
    }

    /// <summary>
    /// Whatever is left null is taken from the fight, so a test can falsify the result or the log
    /// and leave the rest honest.
    /// </summary>
    private static NetMsg.Response Report(BattleSimulation fight, string? result = null, string? log = null) =>
        Reply(ShipBattleMessages.Complete(result ?? fight.Result, log is null ? fight.BuildLog() : Encoding.ASCII.GetBytes(log), fight.Seconds));

    /// <summary>What the goal "Complete 500 missions" has counted.</summary>
    private int MissionsDone()
    {
        var done = 0;
        // Read from the server's record, because the client's copy could lag behind.
        Server.Edit(player => done = player.Character["daily_activities"].WithId(8407)!.Int("progress"));
        return done;
    }

    private void Open()
    {
        LoadPlayer();
        // The lock is lifted in the server's record after the client has loaded. That is enough,
        // since the server decides whether a quest may start.
        Server.Edit(player => Entry(player.Character)["locked"] = false);
    }

    [Fact]
    public void EachNewLevelBringsItsRewards()
    {
        Server.Edit(player => player.Account["entitlements"]!["claimed"] = new JsonArray(new JsonObject { ["symbol"] = "game_admin_permission", ["state"] = "claimed" }));
        LoadPlayer();
        var merits = Account.Instance.premiumEarnable;
        var reply = new Rewards.EphemeralQuestResponse();
        // Levels 2 and 3 at once: some gifts come with each level, and others with some only.
        Reply(NetMsg.Get("admin/give_character_xp").Param("xp", 130)).DeserializeInto(reply);
        Assert.Equal(3, Character.Get.level);
        Assert.Equal([("energy", 40), ("premium_earnable", 20), ("wayfarer_schematic", 20), ("training_2", 2)], reply.levelUpRewards!.loot!.Select(gift => (gift.symbol!, gift.quantity)));
        // The merits in the reply must also have reached the balance, and once: the 20 listed
        // above are the 20 added here.
        Assert.Equal(merits + 20, Account.Instance.premiumEarnable);
    }

    [Fact]
    public void AVictoryIsPaidOnceHoweverOftenItIsReported()
    {
        Open();
        // Makes the quest the current one of its mission, so that winning it also completes the
        // mission.
        Server.Edit(player => player.Character["accepted_missions"]![0]!["current_quest"] = new JsonObject { ["id"] = Thief, ["quest_type"] = "ShipBattleQuest" });
        var (money, missions) = (Account.Instance.money, MissionsDone());
        var fight = Fight(Start());
        Assert.Equal("player_won", fight.Result);
        // Long enough to be worth fighting, and well within the clock.
        Assert.InRange(fight.Seconds, 30, 150);
        var outcome = new Rewards.EphemeralQuestResponse();
        DoTwice(ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds)).DeserializeInto(outcome);
        Assert.Equal((80, 0, 1), (outcome.rewards!.loot![0].quantity, outcome.masteryProgress.progress!.before.progress, outcome.masteryProgress.progress.after.progress));
        // 80 is the loot of the battle and 500 comes on top of it. If the second report were paid
        // too, the money or the count of missions would be higher.
        Assert.Equal((money + 80 + 500, missions + 1), (Account.Instance.money, MissionsDone()));
        // It was the last quest of its mission, which gives something itself.
        Assert.Equal(92, Character.Get.xp);
        Assert.Equal((Mission.State.Completed, 1), (Character.Get.accepted_missions[0].state, Character.Get.accepted_missions[0].stars_earned));
        // Another report finds no battle.
        Assert.Equal(403, Report(fight, log: "[]").StatusCode);
    }

    [Fact]
    public void AReportThatDoesNotMatchTheSeedsIsRefused()
    {
        Open();
        var fight = Fight(Start());
        var log = Encoding.ASCII.GetString(fight.BuildLog());
        // The cut before the last such entry also drops the comma in front of it, so the shortened
        // log is still a valid array and has to be refused for what it lacks.
        var lastHit = log.LastIndexOf("{\"e\":1,", StringComparison.Ordinal);
        // Five is the length of "hr": with its quotes and colon, so this is where the number
        // begins. A 1 put there turns 0.4, for example, into 10.4.
        var roll = log.IndexOf("\"hr\":", StringComparison.Ordinal) + 5;
        // The first four are empty, no JSON, no array and an array without an entry; the others
        // are real logs with one thing changed. If a text to be replaced were missing, the log
        // would stay honest, be taken and fail the test.
        string[] forged = ["[]", "", "{}", "[null]", log[..(lastHit - 1)] + "]", log[..roll] + "1" + log[roll..], log.Replace("\"d\":", "\"d\":9"), log.Replace("\"a\":1", "\"a\":7")];
        foreach (var (i, text) in forged.Index()) Assert.True(Report(fight, log: text).StatusCode == 403, $"Forgery {i} was taken");
        // An honest log with another result is refused, as the log has to prove the result.
        Assert.Equal(403, Report(fight, result: "enemy_won").StatusCode);
        // Taken after all those refusals, so a refused report must leave the battle open.
        Assert.Equal(200, Report(fight).StatusCode);
    }

    [Fact]
    public void EveryHonestReportIsTaken()
    {
        for (var seed = 1; seed <= 100; seed++)
        {
            var battle = SampleBattle.Make(seed, 30000);
            // Made before the fight, so the record holds the battle as it began. It goes through
            // the client's own JSON, which is the form that the server's replay has to read.
            var record = JsonNode.Parse(Json.Serialize(JsonSerializable.Serialize(battle)))!.AsObject();
            var fight = Fight(battle);
            Assert.True(BattleReplay.Proves(new BattleRecord(record), Encoding.ASCII.GetString(fight.BuildLog()), fight.Result), $"Battle {seed}, {fight.Result}");
        }
    }

    [Fact]
    public void AnAnswerToAHitComesSoonAfterOne()
    {
        var sample = SampleBattle.Make();
        var record = new BattleRecord(JsonNode.Parse(Json.Serialize(JsonSerializable.Serialize(sample)))!.AsObject());
        // The place of the action in the list is what the log gives as "i".
        var waits = sample.player!.actions.FindIndex(action => action.ability?.condition == UnitStatus.JustHitEnemy);
        // The first action shows that a log with one entry at this time is acceptable. The second
        // log differs only in the action, which needs a hit that the log doesn't contain.
        Assert.True(BattleReplay.Proves(record, """[{"e":8,"t":3,"a":0,"i":0}]""", "timeout"));
        Assert.False(BattleReplay.Proves(record, $$"""[{"e":8,"t":3,"a":0,"i":{{waits}}}]""", "timeout"));
    }

    [Fact]
    public void ABattleThatWasLostWithTheConnectionIsNotPaidTwice()
    {
        Open();
        int Spent() => Character.Get.energy.max - Character.Get.energy.Balance;
        // A start costs 4. Starting again without an end to the first battle leaves it at 4, but
        // after resigning the next start makes it 8.
        Start();
        Assert.Equal(4, Spent());
        Start();
        Assert.Equal(4, Spent());
        Assert.False(Reply(ShipBattleMessages.Resign()).IsError);
        Start();
        Assert.Equal(8, Spent());
        // Whoever comes back has left the battle, unless it is ended after all.
        LoadPlayer();
        // Loading gives back the price of the battle that is still open, 8 to 4, and resigning
        // from it afterwards takes the price again.
        Assert.Equal(4, Spent());
        Assert.False(Reply(ShipBattleMessages.Resign()).IsError);
        Assert.Equal(8, Spent());
        Assert.Equal(400, Reply(ShipBattleMessages.StartForQuest(Thief, 1, null)).StatusCode);
    }

    [Fact]
    public void AStrongOpponentIsBeatenByAbilitiesAndNotByWaiting()
    {
        SignInAsVeteran(player =>
        {
            (player.Character["current_ship_id"], player.Character["level"]) = (NinthVerse, 28);
            Entry(player.Character)["mastery_levels"]![2]!["locked"] = false;
        });
        // Three stations, none of them empty.
        int Won(bool usesAbilities) => Enumerable.Range(0, 40).Count(_ => Fight(Start(mastery: 2, roster: "30, 34, 38"), usesAbilities).State == BattleState.PlayerWon);
        // At least 70 in 100 with abilities and at most 25 without: the wide gap leaves room for
        // chance.
        Assert.InRange(Won(usesAbilities: true), 28, 40);
        Assert.InRange(Won(usesAbilities: false), 0, 10);
    }

    [Fact]
    public void EvenTheBestShipHasTimeForItsAbilities()
    {
        SignInAsVeteran();
        // The lower bound is the one that matters here: a strong ship against the easiest level
        // must not win before its abilities can be used.
        Assert.All(Enumerable.Range(0, 10), _ => Assert.InRange(Fight(Start()).Seconds, 30, 90));
    }

    [Fact]
    public void TheHardestBattleCanBeWonWithTheBestShip()
    {
        SignInAsVeteran(player => Entry(player.Character)["mastery_levels"]![2]!["locked"] = false);
        // One lost battle in twenty is allowed for.
        Assert.InRange(Enumerable.Range(0, 20).Count(_ => Fight(Start(mastery: 2)).State == BattleState.PlayerWon), 19, 20);
    }

    [Fact]
    public void OpponentsGrowWithTheCaptainAndTheCrewFights()
    {
        SignInAsVeteran();
        var battle = Start(mastery: 1, roster: "31, 30");
        // The order is that of the roster, not of the ids, and the start also makes it the crew of
        // the stations.
        Assert.Equal([31, 30], battle.player!.actions.Where(action => action.isCrew).Select(action => action.crewId));
        Assert.Equal([31, 30], Character.Get.battleStations.ToArray()!.Select(member => member.id));

        var quest = new Quest.ShipBattleQuest { IsEphemeral = true };
        Reply(ShipBattleMessages.ReplayDescription(Thief)).DeserializeInto(quest);
        // The opponent that the description shows before a battle must be the one that is met in
        // it.
        Assert.Equal(battle.enemy!.maxHull, quest.mastery_levels![1].opponent!.hull);
        // With the captain back at level 1 the same quest has to bring a weaker opponent, by more
        // than a tenth in attack.
        Server.Edit(player => player.Character["level"] = 1);
        Assert.True(battle.enemy.stats.attack > 1.1 * Start(mastery: 1).enemy!.stats.attack);
    }

    [Fact]
    public void WhoeverIsInTheMiddleOfTheGameHearsTheDistressCalls()
    {
        // Used below as the id of the mission and also as that of its quest.
        const int Blockade = 6550;
        // He was saved before there were any.
        SignInAsVeteran(player => player.Character["accepted_missions"]!.AsArray().Remove(player.Character["accepted_missions"].WithId(Blockade)));
        Assert.Single(Character.Get.accepted_missions, mission => mission.id == Blockade);
        Assert.Equal("The Queue Warden", Start(quest: Blockade).opponentName);
    }

    [Fact]
    public void AChangeToASmallerShipLeavesNobodyBehindAStationThatItLacks()
    {
        SignInAsVeteran();
        foreach (var (member, station) in new[] { (30, 0), (31, 3) }) Assert.False(Reply(BattleStationsMessages.AddCrew(member, station)).IsError);
        // From four stations to two: the one who sat at the last takes the free one.
        Assert.False(Reply(ShipMessages.Switch(KestrelLark)).IsError);
        Assert.Equal([30, 31], Character.Get.battleStations.ToArray()!.Select(member => member.id));
        Start(roster: Character.Get.battleStations.IdStringFromRoster());

        // Somebody's captain was saved in the old way.
        Server.Edit(player =>
        {
            var lost = player.Character["crew"].WithId(34)!;
            (lost["passive_status"], lost["passive_id"], lost["passive_index"]) = ("InBattleStation", player.Character["id"]!.DeepClone(), 2);
        });
        LoadPlayer();
        Assert.Equal([30, 31], Character.Get.battleStations.ToArray()!.Select(member => member.id));
        Start(roster: Character.Get.battleStations.IdStringFromRoster());
    }

    [Fact]
    public void AShipEntersABattleAsItsCaptainKnowsIt()
    {
        SignInAsVeteran();
        var before = Character.Get.CurrentShip!.hull;
        Server.Edit(player => player.Character["starbase_buffs"]!.AsArray().Add(new JsonObject { ["stat"] = "ship_hull", ["operator"] = "percent_increase", ["value"] = 0.5 }));
        // The edit went past the client, and the reply to this request is what brings it the
        // ship's new numbers.
        Assert.False(Reply(NetMsg.Get("admin/clear_buff_char_cache")).IsError);
        var (ship, unit) = (Character.Get.CurrentShip!, Start(mastery: 1).player!);
        // Half as much again is added, but 1.3 is asked for, so the test doesn't depend on how the
        // bonus combines with others.
        Assert.True(ship.hull > 1.3 * before);
        Assert.Equal((ship.hull, ship.shields, ship.attack, ship.accuracy, ship.evasion), (unit.maxHull, unit.maxShields, unit.stats.attack, unit.stats.accuracy, unit.stats.evasion));
    }
}
