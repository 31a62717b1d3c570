/*
 * Plays arena duels against the local server and checks tickets, ranks, refusals and the prizes at
 * the end of a month. A duel takes three steps: Search gets the opponents on offer, Fight has the
 * server create the battle and simulates it here, and Report sends the result, which alone moves
 * the rank. A smaller rank is better, and 0 means none. The constructor leaps to the second day of
 * a month, so that no test runs into a month's end by accident.
 */
using LocalServer;
using Pvp;
using ShipBattle;

namespace Tests.Server;

/// <summary>The leagues of the arena: duels, what they do to a rank, and what the ranks of a month win.</summary>
public sealed class ArenaRankTests : GameTest
{
    private const int Dinghy = 1, Clipper = 2, Leviathan = 3;

    public ArenaRankTests()
    {
        // At the beginning of a month, whenever the test runs.
        LeapTo(LocalServer.League.MonthOf(Time.GetUtcNow()).AddMonths(1).AddDays(1));
        SignInAsVeteran();
        LoadConfig();
    }

    private static Character Captain => Character.Get;
    private static int Tickets => Captain.pvpTickets!.current;

    private static Division League(int id) => Captain.FindPvpDivision(id)!;

    private static Opponent[] Search(int league)
    {
        var offer = new OpponentsResponse();
        Do(PvpMessages.Opponents(league)).DeserializeInto(offer);
        return offer.pvpOpponents;
    }

    /// <summary>
    /// The fixed seed and the fixed step of 1/30 second make the same battle run the same way each
    /// time. Nothing is reported here, so a caller can leave a battle unfinished for the server.
    /// </summary>
    private static BattleSimulation Fight(int league, Opponent opponent)
    {
        var battle = new Battle();
        Do(ShipBattleMessages.CreateForId(opponent.id, league)).DeserializeInto("ship_battle", battle);
        Assert.Equal((BattleType.Pvp, opponent.name), (battle.type, battle.opponentName));
        var fight = new BattleSimulation(battle, new Random(1), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = true };
        while (fight.IsOngoing) fight.Update(1 / 30f);
        return fight;
    }

    private static Results Report(BattleSimulation fight)
    {
        var outcome = new Results();
        Do(ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds)).DeserializeInto("pvp", outcome);
        return outcome;
    }

    [Fact]
    public void AVictoryTakesOneTicketAndPassesTheOneWhoWasBeaten()
    {
        var (before, tickets, honor) = (League(Leviathan).rank, Tickets, Account.Instance.honor);
        var offer = Search(Leviathan);
        Assert.Equal((9, 9), (offer.Length, offer.DistinctBy(opponent => opponent.id).Count()));
        // The nearest opponent above the captain: from rank 50, with 30, 45 and 60 on offer, it is
        // the one at 45.
        var beaten = offer.Where(opponent => opponent.rank < before).MaxBy(opponent => opponent.rank)!;
        // Raised on the server, which builds the battle, so that the victory is certain.
        Server.Edit(player => player.Character["ships"]!.AsArray()[0]!["attack"] = 20000);
        // The connection was lost during the first attempt.
        Fight(Leviathan, beaten);
        var fight = Fight(Leviathan, beaten);
        Assert.Equal("player_won", fight.Result);
        Assert.InRange(fight.Seconds, 20, 150);
        var outcome = Report(fight);
        // Two battles were created but only one ticket is gone, as the first was never reported.
        Assert.Equal((true, Leviathan, tickets - 1), (outcome.won, outcome.divisionId, Tickets));
        Assert.Equal((before, true, honor + 15), (League(Leviathan).previousRank, League(Leviathan).rank <= beaten.rank, Account.Instance.honor));
        // Each report pays once.
        Assert.True(Reply(ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds)).IsError);

        // This opponent doesn't come from a search, and the refusal costs no ticket.
        Refuses("left the ring", ShipBattleMessages.CreateForId(9001, Dinghy));
        Assert.Equal(tickets - 1, Tickets);
    }

    [Fact]
    public void SomeCanBeBeatenAndSomeCannot()
    {
        var setup = new InflatedShipSetup { ship = Captain.FindShip(1) };
        // Index pairs each crew member with a position, so 30, 33, 34 and 38 go to stations 0 to
        // 3.
        foreach (var (station, member) in new[] { 30, 33, 34, 38 }.Index()) setup.roster.AddCrew(Captain.FindCrew(member), station);
        Do(PvpMessages.SetShipSetup(Leviathan, setup));
        // Enough tickets for all nine fights.
        Server.Edit(player => player.Character["pvp_tickets"]!["current"] = 100);
        // ToList fights each battle once; without it, each check below would fight them again.
        var won = Search(Leviathan).Select(opponent => Fight(Leviathan, opponent).Result == "player_won").ToList();
        Assert.Contains(false, won);
        // Among each three that are shown there is one whom the captain can beat.
        Assert.All(won.Chunk(3), page => Assert.Contains(true, page));
    }

    [Fact]
    public void WithoutRightToFightThereIsNoBattle()
    {
        var opponent = Search(Clipper)[0];
        // No ship has been chosen for this league yet, so the setup is tried first with a ship and
        // then with a crew member it doesn't admit.
        Refuses("Choose a ship", ShipBattleMessages.CreateForId(opponent.id, Clipper));
        Refuses("doesn't admit the ship", PvpMessages.SetShipSetup(Clipper, new() { ship = Captain.FindShip(1) }));
        var setup = new InflatedShipSetup { ship = Captain.FindShip(2) };
        setup.roster.AddCrew(Captain.FindCrew(30), 0);
        Refuses("everybody of this crew", PvpMessages.SetShipSetup(Clipper, setup));
        setup.roster.AddCrew(Captain.FindCrew(31), 0);
        Do(PvpMessages.SetShipSetup(Clipper, setup));
        Assert.True(League(Clipper).setup!.Inflate(Captain).EquivalentTo(setup));

        // Whoever gives up has to wait.
        var (tickets, rank) = (Tickets, League(Leviathan).rank);
        Do(ShipBattleMessages.CreateForId(opponent.id, Clipper));
        Do(ShipBattleMessages.Resign());
        // Giving up costs the ticket and starts a wait, but leaves the rank in the other league
        // alone. Six minutes later the wait is over.
        Assert.Equal((tickets - 1, true, rank), (Tickets, Captain.pvpTickets!.spendIn.IsIncomplete, League(Leviathan).rank));
        Refuses("isn't allowed", ShipBattleMessages.CreateForId(opponent.id, Clipper));
        Time.Leap(TimeSpan.FromMinutes(6));
        Do(ShipBattleMessages.CreateForId(opponent.id, Clipper));
    }

    [Fact]
    public void OthersPassWhoeverStaysAway()
    {
        var rank = League(Leviathan).rank;
        Time.Leap(TimeSpan.FromDays(8));
        LoadPlayer();
        // A higher number is a worse rank, so the others have moved past.
        Assert.True(League(Leviathan).rank > rank, $"from {rank} to {League(Leviathan).rank}");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(70)]
    public void TheRanksOfAMonthWinPrizesOnceByMail(int daysAway)
    {
        // Moves the end of the month to now or 70 days back; the two minutes that follow make sure
        // it has passed.
        Server.Edit(player => player.Character["pvp_timer"]!["changes_in"] = Moment.CountDown(Time.GetUtcNow().AddDays(-daysAway)));
        Time.Leap(TimeSpan.FromMinutes(2));
        LoadPlayer();
        // Nobody is paid for months in which he wasn't there.
        Assert.Equal(2, Prizes());
        var isClosed = daysAway == 0;
        // Right after the end the arena is closed and the ranks still stand. After a long absence
        // it is already open again and the ranks are gone.
        Assert.Equal((!isClosed, isClosed, isClosed), (Captain.pvpTimer!.pvpAllowed, League(Dinghy).rank > 0, League(Leviathan).rank > 0));
        if (!isClosed) return;
        Refuses("closed", ShipBattleMessages.CreateForId(Search(Leviathan)[0].id, Leviathan));
        // The pause is over after about an hour. The ranks are then cleared, and no further prizes
        // come.
        Time.Leap(TimeSpan.FromHours(1.1));
        LoadPlayer();
        Assert.Equal((true, 0, 2), (Captain.pvpTimer!.pvpAllowed, League(Dinghy).rank, Prizes()));

        int Prizes()
        {
            var count = 0;
            // Edit is used only to read here: the letters lie in the player's hidden data on the
            // server.
            Server.Edit(player => count = player.Hidden["mail"].Objects().Count(letter => letter.Text("reason") == "PVP.PVPREWARD" && letter.Text("subject").EndsWith("League", StringComparison.Ordinal)));
            return count;
        }
    }
}
