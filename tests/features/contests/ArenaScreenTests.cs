/*
 * Plays the arena through its panels and buttons against the local server, and checks what the
 * screen says as well as what Character.Get holds afterwards. Each test calls SignIn before it
 * opens a panel; a test that needs a special player hands over an action that alters the server's
 * record first. Refusals are brought about by entries in Server.Switches.Faults, keyed by the path
 * of the request, and waiting is replaced by moving Time. League and Tickets look the player up
 * anew at each use, so a value from before an action must be kept in a variable to be compared.
 */
using App;
using LocalServer;
using Pvp;

namespace Tests.Features.Contests;

/// <summary>The arena as the player uses it: leagues, opponents, the ship for each league, and the ranking.</summary>
public sealed class ArenaScreenTests : GameTest
{
    /// <summary>
    /// These are the ids that FindPvpDivision takes, counted from 1, not positions in an array.
    /// </summary>
    private const int Dinghy = 1, Clipper = 2, Leviathan = 3;

    private static int Tickets => Character.Get.pvpTickets!.Balance;

    private static Division League(int id) => Character.Get.FindPvpDivision(id)!;

    /// <summary>
    /// The action works on the server's PlayerState and not on the client's Character, so it has to
    /// be passed in here, before the client has a player.
    /// </summary>
    private void SignIn(Action<PlayerState>? prepare = null)
    {
        LoadConfig();
        SignInAsVeteran(prepare);
        LoadPanels();
    }

    private static PVPMatchPanel Enter(int league)
    {
        PVPMatchPanel.Open(League(league));
        return Shown<PVPMatchPanel>();
    }

    [Fact]
    public void ADuelLeadsBackToItsLeagueWithTheNewRank()
    {
        // A round that ends meanwhile takes the rank along.
        Time.LeapToHour(10);
        SignIn(player =>
        {
            // With such an attack the duel ends in victory, on which the checks for "Victory" and
            // for the better rank rest.
            foreach (var ship in player.Character["ships"]!.AsArray()) ship!["attack"] = 100000;
            // From the last place every victory leads up.
            player.Hidden[Arena.Points]![$"{Leviathan}"] = 1;
            var league = DivisionRecord.Of(player).First(division => division.Id == Leviathan);
            // The total is the size of the league and thus the number of its last place.
            league.Rank = (int)league.Json["total"]!;
        });
        // Both values are kept before the duel, because League and Tickets give the new ones
        // afterwards.
        var (rank, tickets, isBack) = (League(Leviathan).rank, Tickets, false);
        // From a list of tasks, for example.
        UIMgr.Instance.EnsurePanel<PvpDivisionsPanel>(panel => panel.OpenBefore(() => isBack = true));
        Shown<PvpDivisionsPanel>();
        Enter(Leviathan);
        RunUntil(() => Sees("#" + rank));
        Answer("Engage");
        Assert.True(Sees("Not every station is filled"));
        Answer("Fight");
        var battle = Shown<ShipBattlePanel>();
        // The start is awaited first: before it IsOngoing is false as well, and the wait for the
        // end would be over at once.
        RunUntil(battle.IsOngoing);
        Press("Auto off");
        RunUntil(() => !battle.IsOngoing());
        Shown<RewardsPanel>();
        // A smaller number is the better rank, so going from 40 to 39 would count as risen.
        Assert.True(League(Leviathan).rank < rank);
        Assert.True(Sees("Victory") && Sees("Your new rank") && Sees("You have risen") && Sees("#" + League(Leviathan).rank));
        Answer("Continue");
        Shown<PVPMatchPanel>();
        // A duel that is fought costs exactly one ticket, and the league's screen must already
        // show the new rank.
        Assert.Equal((true, tickets - 1), (Sees("#" + League(Leviathan).rank), Tickets));
        // Others are offered than before.
        RunUntil(() => Pressable.Find("Engage") is not null);

        // And the way goes on to where the player came from.
        Shown<PVPMatchPanel>().OnEscapePressed();
        // Escape leaves one panel at a time, the league first and then the list of leagues. The
        // callback given to OpenBefore runs only after the second.
        Shown<PvpDivisionsPanel>().OnEscapePressed();
        RunUntil(() => isBack);
    }

    [Fact]
    public void ARefusedDuelLeavesTheScreenAsItWas()
    {
        // With four crew ids in the slots, Engage leads straight to the request. The question
        // about empty stations, which the duel above has to answer, doesn't come up.
        SignIn(player => player.Character["pvp_divisions"]!.AsArray()[2]!["setup"]!["slots"] = new System.Text.Json.Nodes.JsonArray(30, 33, 34, 38));
        var panel = Enter(Leviathan);
        Server.Switches.Faults["ship_battles"] = Fault.Error(500);
        Answer("Engage");
        Shown<ErrorPanel>();
        Press("OK");
        // The frames leave time for anything late to happen. Then no music plays, no lock holds
        // the UI, and the veteran's four tickets are all there.
        Frames(120);
        Assert.Equal((false, false, 4), (UISoundMgr.IsMusicPlaying(), UIMgr.Instance.IsAnyUILocked, Tickets));
        Assert.Equal(1, panel.Object.GetInChildren<TopHudBar>()!.Get<CanvasGroup>()!.Alpha);
        // The search goes on, too.
        for (var i = 0; i < 3; i++) Answer("Other captains");
        RunUntil(() => Pressable.Find("Engage") is not null);
    }

    [Fact]
    public void AfterAFailedSearchOneCanSearchAgain()
    {
        SignIn();
        Server.Switches.Faults["pvp/opponents"] = Fault.Error(500);
        PVPMatchPanel.Open(League(Leviathan));
        Shown<ErrorPanel>();
        Press("OK");
        // The fault is still set during these frames, so a search that repeated itself would bring
        // up a second error panel.
        Frames(240);
        // One error is enough.
        Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        // A fault stays in force until it is removed; without this line the next search would fail
        // as well.
        Server.Switches.Faults.Clear();
        Answer("Try again");
        RunUntil(() => Pressable.Find("Engage") is not null);
    }

    [Fact]
    public void WithoutAShipAFightLeadsToTheStationsAndCostsNothing()
    {
        SignIn();
        var tickets = Tickets;
        Enter(Clipper);
        Assert.True(Sees("Your berth is empty"));
        Answer("Engage");
        Shown<PVPBattleStationsPanel>();
        // The veteran has two ships for this league. The first press leads from 1/2 to the second
        // ship and the next one round to the first again, which is why ninth_verse is the ship
        // that is saved below.
        Assert.True(Sees("Ninth Verse") && Sees("1/2"));
        Press("chevron_right");
        Assert.True(Sees("Green Harbour"));
        Press("chevron_right");
        Answer("Ready to fight");
        Shown<PVPMatchPanel>();
        // The saved setup holds ids only; Inflate looks up the ship for them among what the player
        // owns.
        Assert.Equal(("ninth_verse", tickets), (League(Clipper).setup!.Inflate(Character.Get).ship!.symbol, Tickets));
        Assert.False(Sees("Your berth is empty"));
        // Nothing has changed, so nothing is asked or sent.
        Answer("Battle Stations");
        Shown<PVPBattleStationsPanel>();
        // The fault gives a request away: if the setup were sent, an error would appear instead of
        // the match panel.
        Server.Switches.Faults["pvp/ship_setup"] = Fault.Error(500);
        Answer("Ready to fight");
        Shown<PVPMatchPanel>();
    }

    [Theory]
    [InlineData("closed", "The lamps are out")]
    [InlineData("first", "Nobody is before you")]
    [InlineData("waiting", "The ring is being swept")]
    public void WhyNobodyCanBeChallengedIsSaid(string state, string title)
    {
        SignIn(player =>
        {
            if (state == "closed") player.Character["pvp_timer"]!["pvp_allowed"] = false;
            if (state == "waiting") player.Character["pvp_tickets"]!["spend_in"] = Moment.CountDown(Time.GetUtcNow().AddMinutes(3));
        });
        // "first" changes nothing in the record. It relies on the veteran's place in the Dinghy
        // league, where nobody stands above him.
        Enter(state == "first" ? Dinghy : Leviathan);
        Assert.True(Sees(title));
        Assert.Null(Pressable.Find("Engage"));
        // Only the waiting ends by itself. The tickets can be spent in 3 minutes, so a leap of 4
        // is past that, and opponents must appear without a press.
        if (state != "waiting") return;
        Time.Leap(TimeSpan.FromMinutes(4));
        RunUntil(() => Pressable.Find("Engage") is not null);
    }

    [Theory]
    [InlineData(true, "Prizes in")]
    [InlineData(false, "Opens in")]
    public void TheLeaguesSayWhatComesNext(bool isOpen, string title)
    {
        SignIn(player => player.Character["pvp_timer"]!["pvp_allowed"] = isOpen);
        Open<PvpDivisionsPanel>();
        Assert.True(Sees(title));
    }

    [Fact]
    public void TheMonthIsLimitedToThoseThatALeagueKnows()
    {
        SignIn();
        UIMgr.Instance.GotoPanel<PvpDivisionsPanel>();
        var panel = Shown<PvpDivisionsPanel>();
        panel.OpenLeaderboard(League(Clipper));
        Rest();
        Press("chevron_right");
        Press("chevron_right");
        Assert.Null(Pressable.Find("chevron_right"));
        // Two quick presses on the same spot may close only the ranking. The second must not reach
        // the list of leagues beneath it, so that panel is still entered.
        PressOn(Pressable.Find("arrow_left")!, 2, pause: 0.15);
        Assert.Equal((true, true), (panel.isEntered, Sees("Prizes in")));
        // A new rank may come while no ranking is open.
        League(Clipper).RankChanged.Raise();
        // A listener left over from the closed ranking would run now, and its exception would be
        // found in Logged below.
        Frames(2);
        panel.OpenLeaderboard(League(Leviathan));
        Rest();
        Assert.DoesNotContain(Logged, entry => entry.Exception is not null);
        // The ranking opens at the last month this league knows, though the player had gone two
        // months on in the other league. That a later month does come back after a step to the
        // left shows that the button is missing only at the end.
        Assert.Null(Pressable.Find("chevron_right"));
        Press("chevron_left");
        Assert.NotNull(Pressable.Find("chevron_right"));
        Assert.True(Sees("Top 5%"));
        // Far down the list, the player's own row rests at its foot.
        Assert.True(Sees("#" + League(Leviathan).rank));
        Answer("Your rank");
        RunUntil(() => Sees("#" + League(Leviathan).rank));
        Answer("ship");
        Shown<ItemInfoPopup>();
    }
}
