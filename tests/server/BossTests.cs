/*
 * Plays a veteran's fleet boss battles through client messages against the local server, and
 * checks what the server keeps and the client shows. Take builds the request that sets up ship and
 * crew, Start opens an attack and reads the battle from the reply, and Fight plays it to its end
 * and builds the report; an attack's damage counts once that report is sent. Battles are looked up
 * by symbol, and their difficulty, status and description ids serve different requests. Time.Leap
 * moves the clock, and LoadPlayer then brings the client up to date.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Game.FleetBossBattles;
using LocalServer;
using ShipBattle;

namespace Tests.Server;

/// <summary>A fleet's bosses, from the first blow to the reward.</summary>
public sealed class BossTests : GameTest
{
    private const int Flagship = 1, Wayfarer = 3, Lark = 4, Harbour = 5;
    /// <summary>
    /// These start out in different states: one blow finishes the first, the fleet finishes the
    /// second within three hours, and the third has a chain that nobody has touched.
    /// </summary>
    private const string Wounded = "brass_tide_1", Ending = "brass_tide_2", Fresh = "hollow_choir_0";

    public BossTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    private static FleetBossBattlesRoot Root => FleetBossBattlesRoot.Get();
    private static int Valour => Account.Instance.GetCurrency(Currency.FleetBossBattlesEnergy);

    private static FleetBossBattle Battle(string symbol) => Root.GetBattle(symbol)!;

    /// <summary>
    /// Seats left out of crew aren't named in the request, so a ship may be set up with one member
    /// or none. The request is returned unsent, for Do or Refuses.
    /// </summary>
    private static NetMsg.Builder Take(string battle, int ship, params (int Station, int Crew)[] crew)
    {
        var request = NetMsg.Post("fleet_boss_battles/setup_ship").Param("difficulty_id", Battle(battle).DifficultyId).Param("ship", ship);
        foreach (var (station, member) in crew) request.Param($"slots[{station}]", member);
        return request;
    }

    private static Battle Start(string battle)
    {
        var fight = new Battle();
        Do(ShipBattleMessages.StartForFleetBossBattle(Battle(battle).Status.Id)).DeserializeInto("ship_battle", fight);
        return fight;
    }

    private static (BattleSimulation Fight, NetMsg.Builder Report) Fight(Battle battle)
    {
        // The fixed seed and the fixed step of a thirtieth of a second let the same battle run the
        // same way again. Nothing reaches the server here: the caller decides when to send the
        // report, and how often.
        var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = true };
        while (fight.IsOngoing) fight.Update(1 / 30f);
        return (fight, ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds));
    }

    [Fact]
    public void AVeteranFindsBattlesInAllStates()
    {
        Assert.Equal(12, Root.Battles.Count);
        // Both sides are in ascending order, so they are equal only if each state occurs in at
        // least one battle.
        Assert.Equal(Enum.GetValues<FleetBossBattleState>(), Root.Battles.Select(battle => battle.State).Distinct().Order());
        // Chains untouched, half filled, with the player's own link, and all closed.
        Assert.Equal((0, 0), (Battle(Fresh).Combo!.RestartNumber, Battle(Fresh).Combo!.Nodes.Count(node => node.IsActivated)));
        Assert.False(Battle(Ending).Combo!.CanUnlock);
        Assert.True(Battle(Wounded).Combo!.ReachedRestartLimit);
        Assert.All(Root.Battles.Where(battle => battle.Combo is not null), battle => Assert.All(battle.Combo!.Nodes.Where(node => !node.IsActivated), node => Assert.All(node.HiddenTraits, trait => Assert.Equal("?", trait))));
    }

    /// <summary>Two of the crew are enough to do a boss some harm.</summary>
    [Theory]
    [InlineData(Fresh, Lark, 100_000, 800_000)]
    [InlineData(Ending, Harbour, 40_000, 2_000_000)]
    public void AnAttackTakesItsDamageOffTheBossOnce(string symbol, int ship, long least, long most)
    {
        Do(Take(symbol, ship, (0, 31), (1, 36)));
        // Read before Start, which spends one point of valour but leaves the boss's hull as it is.
        var (hull, valour) = (Battle(symbol).Status.Hp, Valour);
        var battle = Start(symbol);
        Assert.Equal((valour - 1, hull, Battle(symbol).MaxHp, true), (Valour, battle.enemy!.hull, battle.enemy.maxHull, battle.bossBattle));
        var (fight, report) = Fight(battle);
        var done = hull - fight.Enemy.Hull;
        Assert.InRange(done, least, most);
        Assert.InRange(fight.Seconds, 40, 180);
        // Repeating the same request takes nothing more off the boss, while a newly built report
        // of the finished fight is answered with 403.
        DoTwice(report);
        // Closing a chain would take off more.
        Assert.Equal(hull - done, Battle(symbol).Status.Hp);
        Assert.Equal(403, Reply(ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds)).StatusCode);
    }

    [Fact]
    public void TheLastBlowEndsTheBattleAndItsRewardIsClaimedOnce()
    {
        Do(Take(Wounded, Lark, (0, 31)));
        var (fight, report) = Fight(Start(Wounded));
        Assert.Equal(BattleState.PlayerWon, fight.State);
        Do(report);
        var battle = Battle(Wounded);
        Assert.Equal((FleetBossBattleState.PendingReward, 100), (battle.State, battle.RewardEntitlement!.DestructionPercent));
        Assert.InRange(battle.RewardEntitlement.DamageDone, 2_000_000, 2_300_000);
        var honour = Account.Instance.honor;
        // A battle goes from PendingReward to ReadyToStart by the claim, and from there to
        // InProgress by Start, so starting is refused before the claim and claiming is refused
        // after it.
        Refuses("This battle can't begin now", FleetBossBattlesMessages.Start(battle.DescriptionId));
        Do(FleetBossBattlesMessages.ClaimReward(battle.DescriptionId));
        Assert.True(Account.Instance.honor > honour);
        Assert.Equal(FleetBossBattleState.ReadyToStart, Battle(Wounded).State);
        Refuses("There is nothing to claim", FleetBossBattlesMessages.ClaimReward(battle.DescriptionId));
        Assert.Equal(410, Reply(ShipBattleMessages.StartForFleetBossBattle(battle.Status.Id)).StatusCode);
        Do(FleetBossBattlesMessages.Start(battle.DescriptionId));
        Assert.Equal((FleetBossBattleState.InProgress, battle.MaxHp), (Battle(Wounded).State, Battle(Wounded).Status.Hp));
    }

    /// <summary>The ranking tells who was there.</summary>
    [Theory]
    [InlineData(30, 20)]
    [InlineData(3 * 3600, 1)]
    public void OnlyWhoIsThereStrikes(double seconds, int times)
    {
        // The set there gathers who was present during a leap, struck whose damage has grown in
        // it. The first row makes twenty leaps of 30 seconds, the second a single one of three
        // hours.
        var (world, there, struck) = (new World(), new HashSet<int>(), new HashSet<int>());
        for (var i = 0; i < times; i++)
        {
            var (from, before) = (Time.GetUtcNow(), Strikes());
            Time.Leap(TimeSpan.FromSeconds(seconds));
            LoadPlayer();
            Server.Edit(player =>
            {
                foreach (var captain in new Captains(world, player, Time.GetUtcNow()).In(player.FleetId).Where(captain => captain.Played(from, Time.GetUtcNow()) > 0)) there.Add(captain.Id);
            });
            struck.UnionWith(Strikes().Where(now => now.Value > before.GetValueOrDefault(now.Key)).Select(now => now.Key));
        }
        Assert.NotEmpty(struck);
        // Somebody may be there without striking, so only the other direction is checked.
        Assert.Subset(there, struck);

        Dictionary<int, long> Strikes()
        {
            var all = new Dictionary<int, long>();
            Server.Edit(player =>
            {
                // Adds up a captain's damage over the battles. An entry that is no object, or has
                // no damage yet, counts as empty.
                foreach (var (captain, damage) in player.Hidden["fleet_bosses"]!.AsObject().SelectMany(battle => (battle.Value as JsonObject)?["damage"]?.AsObject() ?? []))
                    all[int.Parse(captain, CultureInfo.InvariantCulture)] = all.GetValueOrDefault(int.Parse(captain, CultureInfo.InvariantCulture)) + (long)damage!;
            });
            return all;
        }
    }

    /// <summary>The fleet waits for a blow that was begun before the time was over.</summary>
    [Fact]
    public void AnAttackThatWasBegunInTimeCounts()
    {
        Do(Take(Ending, Harbour, (0, 31), (1, 36)));
        // Leaves 30 seconds, so after the three minutes below the report comes about 150 seconds
        // past the end. The beat before it gives the server the chance to close the battle too
        // early, and the beat after it lets the battle end.
        Time.Leap(TimeSpan.FromSeconds(Battle(Ending).Status.EndsIn.SecondsFromNow - 30));
        LoadPlayer();
        var attack = Start(Ending);
        var hull = attack.enemy!.hull;
        var (fight, report) = Fight(attack);
        Time.Leap(TimeSpan.FromMinutes(3));
        Server.Beat();
        Do(report);
        Server.Beat();
        LoadPlayer();
        Assert.Equal(FleetBossBattleState.PendingReward, Battle(Ending).State);
        Assert.True(hull > fight.Enemy.Hull);
        Assert.True(Battle(Ending).RewardEntitlement!.DamageDone >= hull - fight.Enemy.Hull);
    }

    [Fact]
    public void AccessIsPaidForWithAnItem()
    {
        // Unlocking uses up the veteran's last item of this kind, so the next battle can't be
        // started until another is bought for 120 crystals.
        const string locked = "hollow_choir_2", item = "hunters_writ";
        Do(Take(locked, Harbour));
        Refuses("You have no access to this battle", ShipBattleMessages.StartForFleetBossBattle(Battle(locked).Status.Id));
        Do(FleetBossBattlesMessages.UnlockAttackBattle(Battle(locked).Status.Id));
        Assert.True(Battle(locked).Unlocked);
        Assert.Null(Character.Get.GetFirstItemOfType(ItemType.FleetBossBattlesUnlock, item));
        Refuses("You don't have enough of it", FleetBossBattlesMessages.Start(Battle("hollow_choir_3").DescriptionId));
        var crystals = Account.Instance.premiumPurchasable;
        Do(FleetBossBattlesMessages.PurchaseAccessToBattle(item));
        Assert.Equal(crystals - 120, Account.Instance.premiumPurchasable);
        Do(FleetBossBattlesMessages.Start(Battle("hollow_choir_3").DescriptionId));
        Refuses("This ship isn't allowed there", Take("hollow_choir_3", Wayfarer));
        Refuses("Not everybody of them may come along", Take(Fresh, Lark, (0, 30)));
    }

    /// <summary>Whoever fits steps into the chain, and its effect is felt.</summary>
    [Fact]
    public void AnAttackBringsSomebodyIntoTheChain()
    {
        // Leaves the chain a single link that the crew member sent below fits, so that one attack
        // closes it and the planted next effect comes into force.
        Server.Edit(player =>
        {
            var chain = player.Hidden["fleet_bosses"]![Fresh]!["chain"]!;
            chain["nodes"] = JsonNode.Parse("""[{"open": ["murrow"], "hidden": 1, "meant": ["medic"]}]""");
            chain["traits"] = JsonNode.Parse("""["medic", "cook"]""");
            chain["next"] = JsonNode.Parse("""{"kind": 3, "multiplier": 2, "value": 10}""");
        });
        Do(Take(Fresh, Lark, (1, 31)));
        // Started while the chain is still open, so its ship is the measure for the stronger one
        // later.
        var before = Start(Fresh);
        var hull = Battle(Fresh).Status.Hp;
        var (fight, report) = Fight(before);
        Do(report);
        // The chain had one link only, so it has closed, and taken its piece out of the boss.
        Assert.Equal((1, 1), (Battle(Fresh).Combo!.RestartNumber, Battle(Fresh).Combo!.ActiveEffects.Count));
        // The blow itself, and a fiftieth of the boss's full hull for the closed chain.
        Assert.Equal(hull - (hull - fight.Enemy.Hull) - Battle(Fresh).MaxHp / 50, Battle(Fresh).Status.Hp);
        var stronger = Start(Fresh).player!;
        // The planted effect has value 10 and multiplier 2, which comes to 20 percent more hull.
        Assert.Equal((int)(before.player!.maxHull * 1.2), stronger.maxHull);
        // The player is shown the ship as it fights.
        var shown = Battle(Fresh).Combo!.Strengthen(Character.Get.ships.First(ship => ship.id == Lark));
        Assert.Equal((shown.hull, shown.attack), (stronger.maxHull, stronger.stats.attack));
        var merits = Account.Instance.premiumEarnable;
        Do(FleetBossBattlesMessages.RerollCombo(Battle(Fresh).Status.Id, 0));
        Assert.Equal((merits - 25, 1), (Account.Instance.premiumEarnable, Battle(Fresh).Combo!.RerollCount));
    }

    /// <summary>The fleet goes on without the player, and finishes what it can.</summary>
    [Fact]
    public void MatesFightOnWhileThePlayerIsAway()
    {
        var (hull, ending) = (Battle(Fresh).Status.Hp, Battle(Ending).Status.Hp);
        Time.Leap(TimeSpan.FromHours(3));
        LoadPlayer();
        Assert.InRange(Battle(Fresh).Status.Hp, hull * 0.7, hull * 0.95);
        // The boss was alive before the leap, so it is the mates who have brought it down.
        Assert.True(ending > 0);
        Assert.Equal(FleetBossBattleState.PendingReward, Battle(Ending).State);
        Game.FleetBossBattles.Leaderboard? ranking = null;
        // The ranking comes through a callback, so the test must run the client until it is there.
        Root.Leaderboards.FetchAnd(Battle(Fresh), found => ranking = found);
        RunUntil(() => ranking is not null);
        // The ranked damage must cover at least the hull that was lost during the three hours.
        Assert.True(ranking!.Entries.Count > 5 && ranking.Entries.Sum(entry => entry.Damage) >= hull - Battle(Fresh).Status.Hp);
        Time.Leap(TimeSpan.FromDays(2));
        LoadPlayer();
        Assert.DoesNotContain(Root.Battles, battle => battle.IsActive && battle.Status.EndsIn.IsComplete);
    }
}
