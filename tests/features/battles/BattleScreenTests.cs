/*
 * Plays the battle screens by pressing what a player would press, then checks what is shown and
 * what the account holds. Most tests go through OpenBattle, which opens the start panel and
 * engages, and then run frames until the panel's IsOngoing changes. Faults placed in
 * Server.Switches let a chosen request fail, so they have to be set before the press that sends
 * it. The screens, the clock and the account are reached through static members, so a balance must
 * be read before the step whose effect is measured.
 */
using App;
using LocalServer;
using ShipBattle;

namespace Tests.Features.Battles;

/// <summary>The screens before a battle, during it and after it, as the player uses them.</summary>
public sealed class BattleScreenTests : GameTest
{
    private static Character Captain => Character.Get;

    /// <summary>
    /// Waits until shots may fall. OpenBattle alone returns as soon as the panel is shown, which is
    /// earlier.
    /// </summary>
    private ShipBattlePanel StartBattle()
    {
        var battle = OpenBattle();
        RunUntil(battle.IsOngoing);
        return battle;
    }

    /// <summary>
    /// For tests that have to act between the opening of the panel and the beginning of the fight,
    /// such as pressing Escape during the film.
    /// </summary>
    private ShipBattlePanel OpenBattle()
    {
        Open<ShipBattleStartPanel>();
        return Engage();
    }

    /// <summary>
    /// Expects the start panel to be open already, so it also serves for a second battle after
    /// "Play again".
    /// </summary>
    private static ShipBattlePanel Engage()
    {
        Press("Engage");
        // Two of the stations are empty, which the game advises against.
        RunUntil(() => Sees("Not every station is filled"));
        Frames(30);
        // The button that goes against the advice must not draw the eye, even after thirty frames.
        Assert.Equal(0, Pressable.Find("Fight")!.Get<Button>()!.Shine);
        Press("Fight");
        return Shown<ShipBattlePanel>();
    }

    [Fact]
    public void AQuestsBattleLeadsToItsRewardsAndCanBePlayedAgain()
    {
        var battle = StartBattle();
        // Both are read while the battle runs, so its price is already paid and the later checks
        // see only what its end and "Play again" change.
        var (money, energy) = (Account.Instance.money, Captain.energy.Balance);
        Press("Auto off");
        Press("1x");
        Assert.True(Clock.Scale > 1);
        RunUntil(() => !battle.IsOngoing());
        // Nobody has pressed the speed button again. The end of the battle itself has to set the
        // clock back.
        Assert.Equal(1, Clock.Scale);
        // The report is lost on its way, and is sent again, also when the player is told of something else before he answers.
        Server.Switches.Faults["ship_battles/complete"] = Fault.Once(500);
        Shown<ErrorPanel>();
        ErrorPanel.DoStandardError("A shuttle is late", "");
        // No reward is booked while the report is still missing. Two errors have been raised by
        // now, yet the single OK below must be enough to go on.
        Assert.Equal(money, Account.Instance.money);
        Press("OK");
        Shown<RewardsPanel>();
        // Half as much again comes from the supplies.
        Assert.Equal(money + 120, Account.Instance.money);
        RunUntil(() => Pressable.Find("Play again") is not null);
        Press("Play again");
        Shown<ShipBattleStartPanel>();
        // Going back to the start panel costs nothing yet, so the balance is still the one from
        // after the first start.
        Assert.Equal(energy, Captain.energy.Balance);
        // The next battle begins as the first did.
        RunUntil(Engage().IsOngoing);
        // The speed chosen in the first battle must not carry over into the second.
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>Only a battle that was cut off gives back what it has cost.</summary>
    [Fact]
    public void WhoeverClosesTheGameInABattleGivesItUp()
    {
        var battle = StartBattle();
        RunUntil(battle.IsOngoing);
        // Read after the battle has begun, so a refund would show as a higher balance at the end.
        var energy = Captain.energy.Balance;
        battle.Quit();
        // Requests under way are finished first, so that the player loaded next is the one the
        // server knows after the quitting.
        Http.Finish();
        LoadPlayer();
        Assert.Equal(energy, Captain.energy.Balance);
    }

    /// <summary>The next hit is the end of each of the captain's ships.</summary>
    private void SignInWithWrecks()
    {
        LoadConfig();
        SignInAsVeteran();
        Server.Edit(player =>
        {
            // The shields are emptied too, because they take damage before the hull and would save
            // the ship once.
            foreach (var ship in player.Character["ships"]!.AsArray()) (ship!["hull"], ship["shields"]) = (1, 0);
        });
    }

    [Fact]
    public void NobodyShootsWhileTheGuideExplainsTheFirstAbility()
    {
        SignInWithWrecks();
        var battle = OpenBattle();
        TutorialTooltipPanel.Build().Message("Press here").Show();
        RunUntil(battle.IsOngoing);
        // With a hull of 1, a single hit in these 3600 frames would have ended the battle. That it
        // goes on shows that no shot has struck.
        Frames(3600);
        Assert.Equal((true, true), (Sees("Press here"), battle.IsOngoing()));
        Press("Auto off");
        // After the press the battle does run to its end, so it was being held and had not got
        // stuck.
        RunUntil(() => !battle.IsOngoing());
    }

    [Fact]
    public void WhoIsBeatenIsToldSo()
    {
        SignInWithWrecks();
        var battle = StartBattle();
        var money = Account.Instance.money;
        RunUntil(() => !battle.IsOngoing());
        Shown<RewardsPanel>();
        Assert.True(Sees(LanguageManager.Get("Failed")));
        // Money was read after the start, so the defeat has to leave it exactly as it was.
        Assert.Equal(money, Account.Instance.money);
        Assert.True(Sees("You used no ability"));
        Answer("Play again");
        Shown<ShipBattleStartPanel>();
    }

    [Fact]
    public void ARefusedBattleLeavesTheScreenAsItWas()
    {
        var panel = Open<ShipBattleStartPanel>();
        Server.Switches.Faults["ship_battles/start_for_quest"] = Fault.Error(500);
        // Opens the picker of a station, so that there is an open part of the screen to come back
        // to after the refusal.
        Press("Ottoline");
        Frames(30);
        // Called directly, past "Engage" and its question about empty stations, so that the
        // refusal meets the screen with the picker open.
        panel.StartBattle();
        Shown<ErrorPanel>();
        Press("OK");
        Frames(90);
        Assert.False(UISoundMgr.IsMusicPlaying());
        // A lock left behind would leave the player with a screen that takes no presses.
        Assert.Equal((false, true), (UIMgr.Instance.IsAnyUILocked, Sees("The Beacon Thief")));
        // The alarm lamp swells all the time.
        Assert.All(panel.Object.GetAllInChildren<CanvasGroup>().Where(group => group.Object.Parent == panel.Object && group.Object.Name != "redAlert"), group => Assert.Equal(1, group.Alpha));
        // Taken away so that the requests below are answered as usual.
        Server.Switches.Faults.Clear();
        // The picker that was open then opens again.
        Press("Ottoline");
        Assert.True(panel.Object.GetInChildren<BattleStations.BattleStationsDisplay>()!.IsChoosing);
        Press("Engage");
        RunUntil(() => Sees("Not every station is filled"));
    }

    [Fact]
    public void WhoPressesOnThroughAStoryBeginsNoBattle()
    {
        var panel = Open<ShipBattleStartPanel>();
        // Both are taken while the panel stands: the function that opens it again, and the place
        // of the button. The clicks below go to a place on the screen, as those of a hasty player
        // do, and not to a button that is looked up.
        var (again, engage) = (panel.Resumer(), Pressable.Find("Engage")!.Rect.WorldRect.Center);
        panel.Close();
        Frames(30);
        Novelty.Time = 0.3;
        again();
        RunUntil(() => panel.isEntered);
        Frames(30);
        // The first click on the returned panel must do nothing. The sixty frames after it give
        // the question time to appear if the click did count.
        Player.Click(engage);
        Frames(60);
        Assert.False(Sees("Not every station is filled"));
        // The same click at the same place now engages, so the first one was ignored and had not
        // missed the button.
        Player.Click(engage);
        RunUntil(() => Sees("Not every station is filled"));
    }

    [Fact]
    public void WhoWaitsForWhatNobodyBringsIsNotProposedFirst()
    {
        var panel = Open<ShipBattleStartPanel>();
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        // Somebody who knows the work, but is of no great use.
        var waiting = List().Last(member => member.HasSkill(Captain.CurrentShip!.battleStations[1].skill));
        // An amount of 1000 would put this member first if it counted, but the ability needs
        // Cloak, which no one provides yet.
        waiting.ShipAction!.ability = new() { condition = UnitStatus.Cloak, type = AbilityType.RepairHull, amount = 1000 };
        Assert.NotEqual(waiting, List()[0]);
        // Now the ship's first action brings Cloak, the condition can be met, and the same member
        // moves to the top.
        Captain.CurrentShip!.actions[0].status |= UnitStatus.Cloak;
        Assert.Equal(waiting, List()[0]);

        List<Crew> List()
        {
            // Ottoline sits at station 1, so this opens the list for that station. The picker is
            // closed again below, so that the next call has the list made anew.
            Press("Ottoline");
            Rest();
            // Whoever already serves is left out, so index 0 is the first free member.
            var free = picker.AllCrew.FindAll(static member => member.PassiveStatus == CrewPassiveStatus.Idle);
            picker.OnCloseClick();
            Rest();
            return free;
        }
    }

    /// <summary>One could take the first of each list, and a station would stay empty all the same.</summary>
    [Fact]
    public void NobodyIsProposedWhoWouldLeaveAnotherStationEmpty()
    {
        var panel = Open<ShipBattleStartPanel>();
        Press("Ottoline");
        Rest();
        // Takes the members who serve at stations other than 1, and the list as it is ordered for
        // station 1.
        var (others, listed) = (Captain.battleStations.ToArray()!.Except([Seated(1)!]).ToList(), panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!.AllCrew.ToList());
        // With nobody at the other stations the comparison below would hold without proving
        // anything.
        Assert.NotEmpty(others);
        // Compared as sets, since the members serving elsewhere have to fill the end of the list,
        // but in no fixed order.
        Assert.Equal(others.ToHashSet(), listed.TakeLast(others.Count).ToHashSet());
    }

    /// <summary>After a defeat whoever takes the first of each list has the crew that he would have chosen for an empty ship.</summary>
    [Fact]
    public void ACrewThatIsChosenAnewOwesNothingToTheOldOne()
    {
        var panel = Open<ShipBattleStartPanel>();
        var stations = panel.Object.GetInChildren<BattleStations.BattleStationsDisplay>()!;
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        Do(BattleStationsMessages.ForceSync(""));
        // The tuple is worked out from left to right: the first choice fills the ship, and then
        // the last of those still idle are taken, one for each active slot.
        var (proposed, worst) = (ChooseFirst(), picker.AllCrew.Where(static member => member.PassiveStatus == CrewPassiveStatus.Idle).TakeLast(stations.Slots.Count(static slot => slot.Object.ActiveSelf)).ToList());
        // One of the best serves already, but somewhere else.
        Do(BattleStationsMessages.ForceSync(string.Join(", ", worst.SkipLast(1).Append(proposed[0]).Select(static member => member.id))));
        // The ship now holds bad choices, and at its last station the member proposed for the
        // first. If either still influenced the lists, the second round would end with another
        // crew.
        stations.ChooseAnew();
        Assert.Equal(proposed, ChooseFirst());

        List<Crew> ChooseFirst()
        {
            foreach (var slot in stations.Slots.Where(static slot => slot.Object.ActiveSelf))
            {
                slot.button.OnClick.Raise();
                Rest();
                // The list is read after the click on the slot, because its order belongs to the
                // station just opened and to the seats already filled.
                picker.SelectCrew(picker.AllCrew[0], playerDriven: true);
                Rest();
            }
            stations.OnCloseClick();
            Rest();
            return [.. Captain.battleStations.ToArray()!];
        }
    }

    [Fact]
    public void ARefusedSeatIsGivenBackToWhoeverHadIt()
    {
        Open<ShipBattleStartPanel>();
        var (ilka, ottoline, bram) = (Seated(0)!, Seated(1)!, Captain.crew.First(member => member.name == "Bram Tolliver"));
        Refuse("Ottoline", [ilka, ottoline]);
        Press("Bram Tolliver");
        // The second press on Bram is not refused, as the fault worked once. The screen stays
        // locked until the seat is settled.
        RunUntil(() => !UIMgr.Instance.IsAnyUILocked);
        Assert.Equal((CrewPassiveStatus.Idle, 1), (ottoline.PassiveStatus, bram.passiveLocation.index));
        // Whoever comes from another station goes back there.
        Refuse("Ilka", [ilka, bram]);
    }

    /// <summary>
    /// Null when the station is empty.
    /// </summary>
    private static Crew? Seated(int station) => Captain.battleStations.GetCrew(station);

    /// <summary>
    /// Tries to put Bram at the station of the named member, has the server refuse it, and checks
    /// who sits at stations 0 and 1 afterwards. The picker stays open, so a caller may press Bram
    /// again.
    /// </summary>
    private void Refuse(string station, Crew[] after)
    {
        Press(station);
        UIMgr.Instance.FindPanel<ShipBattleStartPanel>()!.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!.SetSearchString("Bram");
        Rest();
        Server.Switches.Faults["battle_stations/add_crew"] = Fault.Once(400);
        Press("Bram Tolliver");
        Shown<ErrorPanel>();
        Press("OK");
        Frames(30);
        Assert.Equal(after.Select(member => member.name), [Seated(0)?.name, Seated(1)?.name]);
    }

    [Fact]
    public void EscapeGoesPastTheFilmsAndAsksOnlyDuringTheFight()
    {
        LoadConfig();
        SignInAsVeteran();
        Server.Edit(player =>
        {
            // So strong a ship ends the fight soon, which makes the 3600 frames of standing still
            // below a real test.
            foreach (var ship in player.Character["ships"]!.AsArray()) ship!["attack"] = 100000;
        });
        var battle = OpenBattle();
        var start = Clock.Time;
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(battle.IsOngoing);
        // Escape has cut the film short: at most half a second of game time lies between the
        // opening and the fight.
        Assert.InRange(Clock.Time - start, 0, 0.5);
        Frames(30);
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => Sees("Give up?"));
        // The fight stands still until the player has answered.
        Frames(3600);
        Assert.Equal((true, true), (battle.IsOngoing(), IsAsked()));
        Answer("Fight on");
        RunUntil(() => !battle.IsOngoing(), seconds: 60);
        // After the fight Escape skips the closing film and asks nothing.
        UIMgr.Instance.OnEscapeKeyPressed();
        Shown<RewardsPanel>();
        Assert.False(IsAsked());

        // Whoever may not go past a film is not asked there, either.
        Account.Instance.environment.shipBattleAssistCharacterLevel = -1;
        Press("Continue");
        battle = OpenBattle();
        // The film runs on, so after thirty frames the fight has not begun, and no question has
        // come up either.
        UIMgr.Instance.OnEscapeKeyPressed();
        Frames(30);
        Assert.Equal((false, false), (battle.IsOngoing(), IsAsked()));

        static bool IsAsked() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>();
    }

    [Fact]
    public void WhoResignsIsAskedAndGetsNothing()
    {
        var battle = StartBattle();
        Press("closeBtn");
        RunUntil(() => Sees("Give up?"));
        Frames(30);
        // Asking alone gives nothing up. The battle stays until "Give up" is pressed.
        Assert.True(battle.IsOngoing());
        Press("Give up");
        RunUntil(() => !battle.isEntered);
        Assert.Null(ShipBattlePanel.ActiveBattle());
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void ABeginnerDoesNotLoseTheBattleByQuittingWithEnter()
    {
        var battle = OpenBattle();
        // For a beginner the second Escape asks about leaving the game, and not about giving up
        // the battle.
        Account.Instance.npe_complete = false;
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(battle.IsOngoing);
        Frames(30);
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => Sees("Leave the game?"));
        Frames(30);
        // Enter must not count as a yes here: the battle goes on and the game does not quit.
        Player.Press(Key.Enter);
        Frames(30);
        Assert.Equal((true, false), (battle.IsOngoing(), Loop.IsQuitting));
    }
}
