/*
 * Plays a skirmish event through the client's messages: choose a ship and crew, pay the entry,
 * fight, then take loot or mend the hull before the next battle. The constructor loads the
 * configuration and signs in as a veteran, whose skirmish is already under way with a choice open,
 * so some tests go on from there and others begin anew with Enter. The damage to the hull carries
 * over from battle to battle. Running and Skirmish look the event up at each use, so they show
 * what the latest reply has brought.
 */
using System.Text.Json.Nodes;
using LocalServer;
using ShipBattle;
using static GameEvent.SkirmishEventContent;

namespace Tests.Server;

/// <summary>Runs of a skirmish, from the entry to the end.</summary>
public sealed class SkirmishTests : GameTest
{
    private const int Flagship = 1, Voyager = 2, Lark = 4, Harbour = 5, Lamplighter = 6, Event = 9161, Ottoline = 31;

    public SkirmishTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    private static GameEvent Running => GameEvent.FindByInstanceId(Event)!;
    private static GameEvent.SkirmishEventContent Skirmish => Running.SkirmishContent!;
    private static int Intel => Account.Instance.GetCurrency(Currency.Intel);

    /// <summary>Begins anew with a full crew.</summary>
    private void Enter(string difficulty, int ship)
    {
        Server.Edit(player => player.FindEvent(Event)["content"]!["currency"]!["seconds_from_basis"] = -1);
        // The reset has to come before the ship, because a ship can't be changed in the middle of
        // a skirmish.
        Do(EventMessages.ResetSkirmishProgression(Event, 0));
        Do(ShipMessages.ShipForEvent(ship, Event, 0, difficulty));
        int[] crew = [30, 34, 38];
        // The number of stations is that of the ship just chosen. With two stations 30 and 34 get
        // a seat and 38 stays out.
        for (var i = 0; i < Math.Min(crew.Length, Skirmish.configs[difficulty].currentShip!.battleStations.Length); i++)
            Do(BattleStationsMessages.AddCrewForEvent(crew[i], i, Event, 0, difficulty));
        // Comes last, as it pays the entry and begins the run with the ship and crew chosen above.
        Do(EventMessages.SkirmishDifficulty(Event, 0, difficulty));
    }

    private static Battle Start()
    {
        var reply = Reply(ShipBattleMessages.StartForEventCheat(Event, 0));
        Assert.False(reply.IsError, reply.RequestText);
        var battle = new Battle();
        reply.DeserializeInto("ship_battle", battle);
        return battle;
    }

    /// <summary>
    /// The report is built but not sent, so that a test can send it twice or compare the fight with
    /// what the server makes of it.
    /// </summary>
    private static (BattleSimulation Fight, NetMsg.Builder Report) Fight(Battle battle)
    {
        var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = true };
        while (fight.IsOngoing) fight.Update(1 / 30f);
        return (fight, ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds));
    }

    /// <summary>
    /// Fights and mends in turn until the run is lost or complete. battleIndex has then counted the
    /// battles that were won.
    /// </summary>
    private static int Victories()
    {
        while (true)
        {
            Do(Fight(Start()).Report);
            if (Skirmish.currentProgress != ProgressSuccess) return Skirmish.battleIndex;
            Do(EventMessages.SkirmishHullRepair(Event, 0));
        }
    }

    [Fact]
    public void TheDamageStaysAndPartOfItIsMended()
    {
        Enter(DifficultyNormal, Lark);
        Assert.Equal((0, 56277, 56277, 40), (Skirmish.battleIndex, Skirmish.hull, Skirmish.maxHull, Intel));
        // Repeats until a victory has left some damage, since there is nothing to mend before
        // that.
        while (Skirmish.HullDamage == 0)
        {
            var points = Running.victory_points;
            var (fight, report) = Fight(Start());
            Assert.Equal(BattleState.PlayerWon, fight.State);
            DoTwice(report);
            Assert.Equal(fight.Player.Hull, Skirmish.hull);
            // The index has already moved on after the victory, so the battle just won is one
            // before it: after the first, entry 0. Points added twice would show here.
            Assert.Equal(points + Skirmish.BattlesOf(DifficultyNormal)[Skirmish.battleIndex - 1].Vp, Running.victory_points);
            Refuses("Take the loot or mend the hull first", ShipBattleMessages.StartForEvent(Event, 0, ""));
            // Taking the loot opens the way to the next battle. With damage the choice is left
            // open for the repair below.
            if (Skirmish.HullDamage == 0) Do(EventMessages.SkirmishClaimLoot(Event, 0));
        }
        // Noted before the repair, because its reply changes both numbers.
        var (hull, gain) = (Skirmish.hull, Skirmish.expHullRepair);
        Assert.InRange(gain, 1, Skirmish.HullDamage);
        Do(EventMessages.SkirmishHullRepair(Event, 0));
        Assert.Equal(hull + gain, Skirmish.hull);
        Refuses("You have made your choice", EventMessages.SkirmishClaimLoot(Event, 0));
        var next = Start();
        // The next battle starts from the mended hull, while its maximum is unchanged.
        Assert.Equal((hull + gain, 56277), (next.player!.hull, next.player.maxHull));
    }

    /// <summary>Who takes the right ship gets far, and the last opponent wants a good one.</summary>
    [Theory]
    [InlineData(DifficultyNormal, Lark, 2, 5)]
    [InlineData(DifficultyNormal, Lamplighter, 5, 5)]
    [InlineData(DifficultyElite, Harbour, 2, 4)]
    [InlineData(DifficultyElite, Voyager, 5, 5)]
    [InlineData(DifficultyEpic, Voyager, 1, 4)]
    [InlineData(DifficultyEpic, Flagship, 5, 5)]
    public void HowFarAShipGets(string difficulty, int ship, int least, int most)
    {
        Enter(difficulty, ship);
        // Read after the entry and before the first battle, so a rise can only come from the run.
        var honour = Account.Instance.honor;
        var victories = Victories();
        Assert.InRange(victories, least, most);
        // Five victories complete the run and bring honour. With fewer it has failed, and honour
        // must not have grown.
        Assert.Equal(victories == 5 ? (ProgressComplete, true) : (ProgressFailed, false), (Skirmish.currentProgress, Account.Instance.honor > honour));
        // The next run begins with a whole ship.
        Do(EventMessages.SkirmishDifficulty(Event, 0, difficulty));
        Assert.Equal((0, 0, ProgressReady), (Skirmish.battleIndex, Skirmish.HullDamage, Skirmish.currentProgress));
    }

    [Fact]
    public void EachEntryAndEachContainerIsPaidOnce()
    {
        // Works without a battle because the veteran signs in with a victory whose loot is still
        // to be taken.
        Do(EventMessages.SkirmishClaimLoot(Event, 0));
        Assert.Equal(2, Skirmish.rerollsAvailable);
        var prisms = Account.Instance.premiumPurchasable;
        DoTwice(EventMessages.SkirmishRerollLoot(Event, 0));
        // One of the two rerolls is used and 15 prisms are paid, though the message went through
        // DoTwice.
        Assert.Equal((prisms - 15, 1), (Account.Instance.premiumPurchasable, Skirmish.rerollsAvailable));
        Do(EventMessages.SkirmishRerollLoot(Event, 0));
        Refuses("There is nothing more to take", EventMessages.SkirmishRerollLoot(Event, 0));

        Enter(DifficultyElite, Harbour);
        // Enter has already paid for this run, so asking for it again must not cost anything.
        Do(EventMessages.SkirmishDifficulty(Event, 0, DifficultyElite));
        Assert.Equal(40, Intel);
        Time.Leap(TimeSpan.FromMinutes(10));
        // Ten minutes bring 2. The 42 pay for the two entries that follow but not for a third, so
        // an entry costs between 15 and 21.
        Assert.Equal(42, Intel);
        for (var i = 0; i < 2; i++)
        {
            Do(EventMessages.ResetSkirmishProgression(Event, 0));
            Do(EventMessages.SkirmishDifficulty(Event, 0, DifficultyElite));
        }
        Do(EventMessages.ResetSkirmishProgression(Event, 0));
        Refuses("You don't have enough", EventMessages.SkirmishDifficulty(Event, 0, DifficultyElite));
        // The refused entry must not have begun a run.
        Assert.Equal(ProgressAvailable, Skirmish.currentProgress);
    }

    [Fact]
    public void ABattleThatWasCutShortIsFoughtAgain()
    {
        // Settles the open choice, without which no battle can start.
        Do(EventMessages.SkirmishHullRepair(Event, 0));
        var hull = Skirmish.hull;
        Start();
        LoadPlayer();
        // Loading in the middle of a battle marks it as disconnected and costs no hull, so it can
        // be started again from the same state.
        Assert.Equal((ProgressDisconnected, hull), (Skirmish.currentProgress, Skirmish.hull));
        Assert.Equal(hull, Start().player!.hull);
        // Giving up is losing.
        Do(ShipBattleMessages.Resign());
        Assert.Equal(ProgressFailed, Skirmish.currentProgress);
        Assert.Equal(403, Reply(ShipBattleMessages.Complete("player_won", "[]"u8.ToArray(), 1)).StatusCode);
    }

    [Fact]
    public void ShipAndCrewAreKeptForEachDifficulty()
    {
        var usual = Character.Get.battleStations.ToArray();
        // The three refusals have different reasons: a run under way, a ship that the difficulty
        // doesn't admit and a station that the ship lacks.
        Refuses("Your ship is in the middle of a skirmish", ShipMessages.ShipForEvent(Lark, Event, 0, DifficultyElite));
        Refuses("This ship isn't allowed there", ShipMessages.ShipForEvent(Lark, Event, 0, DifficultyEpic));
        Refuses("The ship has no such station", BattleStationsMessages.AddCrewForEvent(Ottoline, 5, Event, 0, DifficultyElite));
        // Unlike the ship, the crew may be changed while the run is under way.
        Do(BattleStationsMessages.AddCrewForEvent(Ottoline, 2, Event, 0, DifficultyElite));
        // Order sorts the pairs by crew id, so the order in which the seats are listed doesn't
        // matter.
        Assert.Equal([(30, 1), (Ottoline, 2)], Skirmish.BattleStations!.Select(seat => (seat.crewID, seat.shipSlot)).Order());
        Do(BattleStationsMessages.RemoveCrewForEvent(Ottoline, Event, 0, DifficultyElite));
        Assert.Equal([30], Skirmish.BattleStations!.Select(seat => seat.crewID));
        Assert.Single(Skirmish.configs[DifficultyNormal].battleStations);
        // The seats for the event are apart from the ship's ordinary stations, which must be as
        // they were at the start.
        Assert.Equal(usual!, Character.Get.battleStations.ToArray()!);
        // The chosen ship is a copy: what comes of the captain's own still reaches her.
        Assert.Same(Character.Get.ships.Find(ship => ship.id == Harbour), NetMsg.GetInstanceById<Ship>(Harbour));
    }
}
