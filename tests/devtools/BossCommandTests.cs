/*
 * Checks the FLEETBOSS console command: its refusals, the requests it sends and the state and
 * panels that follow. Commands go in through Say, and their effect is read back from the battle
 * root, the account or the captain. The battles, their combo chains and their rewards come with
 * the prepared account, so the symbols used here must exist in it. Tests that end in a panel load
 * the panels first.
 */
using Game.FleetBossBattles;
using Game.FleetBossBattles.UI;
using Game.FleetBossBattles.UI.Announcements;

namespace Tests.DevTools;

/// <summary>Battles against bosses, brought to the moment that one wants to see.</summary>
public sealed class BossCommandTests : ConsoleTest
{
    /// <summary>
    /// Done closes the answer of a request that went through. Ending names a battle that is already
    /// running, which sethp and settime need. Fresh names one whose combo chain has not been closed
    /// yet.
    /// </summary>
    private const string Done = "\nRequest succeeded", Ending = "brass_tide_2", Fresh = "hollow_choir_0";

    private static FleetBossBattlesRoot Root => FleetBossBattlesRoot.Get();

    /// <summary>
    /// Looks the battle up anew on each call, so an assertion after a command sees the current
    /// state. The symbol must exist, since a missing battle would only show as a null reference.
    /// </summary>
    private static FleetBossBattle Battle(string symbol) => Root.GetBattle(symbol)!;

    /// <summary>Each is answered, and none leaves a script waiting.</summary>
    [Theory]
    [InlineData("FLEETBOSS", "Unrecognized fleet boss command: \n\nHelp information about FLEETBOSS", true)]
    [InlineData("FLEETBOSS unlock", "Unrecognized fleet boss command: \n\nHelp", true)]
    [InlineData("FLEETBOSS unlockall now", "Unrecognized fleet boss command: \n\nHelp", true)]
    [InlineData("FLEETBOSS battles", "FBB Battles:\ndesc_id: 9011, symbol: hollow_choir_0\ndesc_id: 9012, symbol: hollow_choir_1\n")]
    [InlineData("FLEETBOSS Groups", "Group: The Hollow Choir\n    symbol: hollow_choir\n    order: 1\n    combo trending traits: musician, officer, mystic\n\n")]
    [InlineData("FLEETBOSS unlock brass_tide_5", "Unlocking brass_tide_5 battle..." + Done)]
    [InlineData("FLEETBOSS unlock nobody", "Unlocking nobody battle...\nRequest failed:", true)]
    [InlineData("FLEETBOSS unlockall", "Unlocking all battles..." + Done)]
    [InlineData("FLEETBOSS combonodereveal 9 1", "no battle with difficulty tier 9. Input integer in range 0..5", true)]
    [InlineData("FLEETBOSS combonodecrew 0 1", "Searching for crew for node 1 on Drowsy difficulty ..." + Done + "\nresponse [\"")]
    [InlineData("FLEETBOSS combonodereveal 0 9", "Revealing node 9 on Drowsy difficulty ...\nRequest failed:", true)]
    [InlineData("FLEETBOSS sethp nobody 5", "Wrong battle symbol - nobody", true)]
    [InlineData("FLEETBOSS sethp brass_tide_5 5", "No active battle for symbol brass_tide_5 found", true)]
    [InlineData("FLEETBOSS sethp brass_tide_2 150%", "Wrong health value: 150%", true)]
    [InlineData("FLEETBOSS sethp brass_tide_2 %", "Wrong health value: %", true)]
    [InlineData("FLEETBOSS sethp brass_tide_2 0", "Wrong health value: 0", true)]
    [InlineData("FLEETBOSS sethp brass_tide_2 -5", "Wrong health value: -5", true)]
    [InlineData("FLEETBOSS sethp brass_tide_2 ten", "Wrong health value: ten", true)]
    [InlineData("FLEETBOSS settime brass_tide_2 -1H", "Wrong value -1h. Must be positive", true)]
    [InlineData("FLEETBOSS settime brass_tide_2 xh", "FLEETBOSS broke off", true)]
    [InlineData("FLEETBOSS settime brass_tide_2 1h30m", "Setting brass_tide_2 boss timer to 5400 seconds" + Done)]
    [InlineData("FLEETBOSS settime brass_tide_2 2m30", "Setting brass_tide_2 boss timer to 120 seconds" + Done)]
    [InlineData("FLEETBOSS set_attack_count brass_tide_2 0", "Wrong count value: 0", true)]
    [InlineData("FLEETBOSS set_attack_count brass_tide_2 4", "Sending request...\n[{")]
    [InlineData("FLEETBOSS reward hollow_choir_0 bonus", "Unknown reward type - $bonus", true)]
    [InlineData("FLEETBOSS reward hollow_choir_0 damage:x", "FLEETBOSS broke off", true)]
    [InlineData("FLEETBOSS reward hollow_choir_0 damage:2", "Giving hollow_choir_0 boss battle damage 2 reward " + Done)]
    [InlineData("FLEETBOSS reward hollow_choir_0 destruction:9", "Giving hollow_choir_0 boss battle destruction 9 reward \nRequest failed:", true)]
    [InlineData("FLEETBOSS reward hollow_choir_0 impact:40%", "Giving hollow_choir_0 boss battle reward: destruction 40%" + Done)]
    [InlineData("FLEETBOSS start 5", "Request to start battle sent\nError: ", true)]
    [InlineData("FLEETBOSS changeeffectp 1 0 20 2", "Changing combo effect\nRequest failed:", true)]
    [InlineData("FLEETBOSS attackdemo nobody", "starting...\nRequest failed:", true)]
    public void ACommandIsAnswered(string line, string answer, bool isTrouble = false)
    {
        // Only the beginning is compared, as help texts and server replies go on after it. Times
        // are summed by unit: 1h30m is 3600 + 1800 = 5400 seconds, while the 30 in 2m30 has no
        // unit and adds nothing. Health must be above zero and at most 100%.
        Assert.StartsWith(answer, Say(line));
        // This holds for commands that broke off or were refused by the server, too. A flag left
        // standing would make the console look busy.
        Assert.False(KelmCommands.AsynchCommandInProcess);
        // Looks through the whole console rather than at a difference, so nothing before the
        // command may have written a line of trouble.
        Assert.Equal(isTrouble, ConsoleLog.Lines.Any(said => said.Kind == ConsoleLineKind.Trouble));
    }

    [Fact]
    public void ABossHasAsMuchLeftAsOneSays()
    {
        Say($"FLEETBOSS sethp {Ending} 100%");
        Assert.Equal(Battle(Ending).MaxHp, Battle(Ending).Status.Hp);
        // 12.5% is an eighth, hence the division by 8. The fraction shows that percentages are not
        // cut to whole numbers.
        Say($"FLEETBOSS sethp {Ending} 12.5%");
        Assert.Equal(Battle(Ending).MaxHp / 8, Battle(Ending).Status.Hp);
        // A day is 86,400 seconds. The range allows 400 of them to pass between the command and
        // the check.
        Say($"FLEETBOSS settime {Ending} 1d");
        Assert.InRange(Battle(Ending).Status.EndsIn.SecondsFromNow, 86000, 86400);
        Say($"FLEETBOSS set_attack_count {Ending} 7");
        // The number of attacks is not stored as such. The command sets the energy, and energy
        // divided by the cost of one attack gives back the 7.
        Assert.Equal(7, Account.Instance.GetCurrency(Currency.FleetBossBattlesEnergy) / Battle(Ending).AttackEnergyCost!.Amount);
    }

    [Fact]
    public void AChainClosesAndItsEffectChanges()
    {
        Assert.Equal(0, Battle(Fresh).Combo!.RestartNumber);
        // Opening the last node closes the chain, which then starts over, and RestartNumber goes
        // from 0 to 1.
        Say("FLEETBOSS combounlockall 0");
        Assert.Equal(1, Battle(Fresh).Combo!.RestartNumber);
        Assert.EndsWith(Done, Say("FLEETBOSS changeeffectf 0 0 33.5 4"));
        // The last two arguments come back as value and multiplier. The fraction survives the way
        // to the server and back.
        Assert.Contains("\"value\":\"33.5\",\"multiplier\":\"4\"", Say("FLEETBOSS comboeffects 0"));
        // The command counts nodes from 1 and the list from 0, so node 1 is Nodes[0]. The number
        // is taken after the restart, because only the difference of one trait counts.
        var open = Battle(Fresh).Combo!.Nodes[0].VisibleTraits.Count;
        Say("FLEETBOSS combonodereveal 0 1");
        Assert.Equal(open + 1, Battle(Fresh).Combo!.Nodes[0].VisibleTraits.Count);
    }

    [Fact]
    public void WhatABattleBringsCanBeClaimed()
    {
        // The two parts after "impact:" are the damage done and the percentage destroyed. They
        // return as DamageDone and DestructionPercent of a reward that waits to be claimed.
        Say("FLEETBOSS reward hollow_choir_0 impact:250000,40%");
        var battle = Battle("hollow_choir_0");
        Assert.Equal((FleetBossBattleState.PendingReward, 250000, 40), (battle.State, battle.RewardEntitlement!.DamageDone, battle.RewardEntitlement.DestructionPercent));
        // The commands below open panels, so these have to be loaded first.
        LoadPanels();
        Say("FLEETBOSS attackreward hollow_choir_0");
        Shown<FleetBossBattlesRewardsPanel>();
        Say("FLEETBOSS announcement brass_tide");
        Shown<FleetBossBattlesAnnouncementPanel>();
    }

    /// <summary>
    /// The number is how many other ships fight in the background: 4 if none is given, and 0 for a
    /// word that is not a number. The second argument names the battle.
    /// </summary>
    [Theory]
    [InlineData("FLEETBOSS ATTACKDEMO", 4)]
    [InlineData("FLEETBOSS attackdemo 11", 11)]
    [InlineData("FLEETBOSS attackdemo x hollow_choir_3", 0)]
    public void ABossIsFoughtWithoutAFleet(string line, int ships)
    {
        LoadPanels();
        Assert.Equal("starting..." + Done, Say(line));
        Shown<ShipBattlePanel>();
        var battle = ShipBattlePanel.ActiveBattle()!;
        Assert.Equal((true, ships), (battle.bossBattle, battle.backgroundBattles!.Count));
        // There are nine different ships, and from the tenth on they repeat in the same order.
        // With 11 ships, numbers 9 and 10 have the ships of 0 and 1, which makes 11 - 9 = 2
        // matches. With 4 or 0 nothing is left after Skip(9), so none is expected.
        Assert.Equal(Math.Max(0, ships - 9), battle.backgroundBattles.Skip(9).Zip(battle.backgroundBattles, (later, first) => later.ship0 == first.ship0).Count(same => same));
    }

    [Fact]
    public void ACaptainBeginsAgainWithTheBosses()
    {
        Assert.DoesNotContain("Failure", Say("FLEETBOSS reset"));
        // A reset that left the screen locked would block the captain even though its answer looks
        // fine.
        Assert.False(UIMgr.Instance.IsUILocked);
        Assert.Equal(2, Root.Battles.Count(battle => battle.CanStart));
        // The second reset starts from what the first one left behind, and must work just as well.
        Assert.DoesNotContain("Failure", Say("FLEETBOSS reset"));
        // Single also fails if two resets had left two such ships. The last difficulty must point
        // to the ship by its present id, not by one from before the reset.
        Assert.Equal(Character.Get.ships.Single(ship => ship.symbol == "hundred_hearths").id, Character.Get.fbbDifficulties[^1].Setup!.shipId);
    }
}
