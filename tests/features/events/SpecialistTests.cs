/*
 * Sends crew on the errands of a galaxy event and holds what the screen promised (chance, time and
 * cost) against what the server then does. A test that needs another state opens the panel once
 * and closes it, changes the event on the server, loads the player and opens the panel again.
 * Errands, Content and Find read the current state at each call, while values for comparison are
 * stored before the press. Time passes by Time.Leap. Refusals are checked by sending
 * GalaxyMessages directly, past the screen.
 */
using System.Text.Json.Nodes;
using Galaxy;
using Game;
using Kelm.Scripts.UI.Panels;

namespace Tests.Features.Events;

/// <summary>Errands of an event: what is shown before somebody goes is what happens.</summary>
public sealed class SpecialistTests : GameTest
{
    private const int Instance = 9165;
    /// <summary>
    /// Ilka is free to go, while the other one is still in a cooldown; the tests on waking and on
    /// refusals need one of each.
    /// </summary>
    private const int Ilka = 30, Resting = 14;

    private static GameEvent Errands => GameEvent.FindByInstanceId(Instance)!;

    private static GameEvent.GalaxyEventContent Content => Errands.GalaxyContent!;

    private static GalaxyMission Find(string title) => Content.missions.Find(mission => mission.title == title)!;

    /// <summary>
    /// Goes by the name of the text object. Hidden ones are left out, and Single throws when none
    /// or more than one is visible, so a value can't come from the wrong panel unnoticed.
    /// </summary>
    private static string Shows(string text) => SceneTree.FindAll<Text>().Single(shown => shown.Name == text && shown.Object.IsVisibleInHierarchy()).Value;

    /// <summary>
    /// The server is changed first and the client loads afterwards. Errands or content taken before
    /// this call may be out of date, so tests read them after it.
    /// </summary>
    private void Edit(Action<JsonObject> change)
    {
        Server.Edit(player => change(player.FindEvent(Instance)["content"]!.AsObject()));
        LoadPlayer();
    }

    /// <summary>
    /// Each press brings up what the next one needs, so the order is fixed. It ends with somebody
    /// chosen and nothing sent yet.
    /// </summary>
    private void Ask(string errand, string whom)
    {
        Answer(errand);
        Answer("Whom will you ask?");
        Answer(whom);
    }

    [Fact]
    public void AnErrandTakesAsLongAsTheScreenSaysAndBringsTheNext()
    {
        Open<GalaxyMainPanel>();
        var (errand, energy, points) = (Find("A Piano for Gap Beacon"), Account.Instance.GetCurrency(Currency.Energy), Errands.victory_points);
        Ask(errand.Title, "Ilka Voss");
        // She is what the event is about, and one errand has brought no bonus.
        Assert.Equal("35%", Shows("chanceText"));
        // The promised time is read from the screen itself, and the errand's real length must
        // equal it to the tick.
        var time = TimeSpan.Parse(Shows("timeToCompleteText"), System.Globalization.CultureInfo.InvariantCulture);
        var cost = errand.StartMissionCost;
        Press("Start");
        RunUntil(() => errand.State == GalaxyMission.GalaxyMissionState.started);
        Rest();
        Assert.Equal((time, 35, Ilka, energy - cost), (errand.CompletionTime - errand.StartTime, errand.BonusChance, errand.crewId, Account.Instance.GetCurrency(Currency.Energy)));

        // Two seconds before the end the errand must be nearly done but not done. The second leap
        // covers exactly the rest.
        Time.Leap(time - TimeSpan.FromSeconds(2));
        Assert.InRange(errand.ProgressPercent, 97, 99);
        Time.Leap(TimeSpan.FromSeconds(2));
        RunUntil(() => Content.missions.Take(3).Contains(errand) && errand.Completed);
        Rest();
        // Taken after the errand is done and before it is claimed, so that the one new errand and
        // the gain of the great errand can be told apart from what was there.
        var (ids, before) = (Content.missions.ConvertAll(mission => mission.id), Content.mainMission!.progress);
        Button? complete = null;
        // The button may appear some frames after the errand is done, so the item is searched anew
        // each time.
        RunUntil(() => (complete = SceneTree.FindAll<GalaxyMissionItem>().First(item => item.Mission == errand).Object.GetAllInChildren<Button>().Find(button => button.Name == "completeButton")) is not null);
        Press(complete!);
        RunUntil(() => Errands.victory_points > points);
        Rest();
        Assert.Equal((errand.VictoryPointsReward, 4), (Errands.victory_points - points, Content.missions.Count));
        Assert.DoesNotContain(Content.missions, mission => mission.id == errand.id);
        Assert.Single(Content.missions, mission => !ids.Contains(mission.id));
        // An errand brings 10, and 20 with the bonus. At 35% either may happen, so the expected
        // sum follows what the server rolled.
        Assert.Equal(before + (Content.mainMission.bonusGained ? 20 : 10), Content.mainMission.progress);
        Assert.True(GalaxyService.Instance.IsInCooldown(Character.Get.FindCrew(Ilka)!));
        Assert.Empty(ServerLog);
    }

    /// <summary>
    /// The great errand starts at 60. A sure bonus gives 80 and leaves no failures counted; a sure
    /// miss gives 70 and leaves 2.
    /// </summary>
    [Theory]
    [InlineData(100, 80, 0)]
    [InlineData(0, 70, 2)]
    public void TheChanceThatWasShownDecides(int chance, int progress, int failures)
    {
        Open<GalaxyMainPanel>().Close();
        Edit(content =>
        {
            // All of these get the same chance, and the increase is zero, so neither who goes nor
            // earlier failures can move it away from 0 or 100.
            foreach (var key in new[] { "featured_crew_bonus_chance", "featured_trait_bonus_chance", "main_mission_bonus_chance_min" }) content[key] = chance;
            content["bonus_chance_inc"] = 0;
        });
        Errands.OpenContentUI();
        Shown<GalaxyMainPanel>();
        var energy = Account.Instance.GetCurrency(Currency.Energy);
        var errand = Find("Soup for the Night Watch");
        Ask(errand.Title, "Ilka Voss");
        // The price depends on who goes, so it is reckoned for Ilka, and before the warp is paid.
        var cost = errand.CalculateWarpCostForCrew(Character.Get.FindCrew(Ilka)!, null).amount;
        Assert.Equal($"{chance}%", Shows("chanceText"));
        Answer("Warp");
        RunUntil(() => Content.mainMission!.progress != 60);
        Assert.Equal((progress, failures, chance == 100), (Content.mainMission!.progress, Content.mainMission.bonusFailures, Content.mainMission.bonusGained));
        Assert.Equal(energy - cost, Account.Instance.GetCurrency(Currency.Energy));
        Assert.Equal(4, Content.missions.Count);
    }

    /// <summary>There would be nothing to exchange.</summary>
    [Fact]
    public void NobodyPaysForOtherErrandsWhenAllAreUnderWay()
    {
        Open<GalaxyMainPanel>().Close();
        Edit(content =>
        {
            // With every errand started on the server, none is left to exchange. The request must
            // be refused before any merits are taken.
            foreach (var errand in content["missions"]!.AsArray()) errand!["state"] = "started";
        });
        var merits = Account.Instance.premiumEarnable;
        Refuses("Somebody is on every errand", GalaxyMessages.RerollMissions(Instance));
        Assert.Equal(merits, Account.Instance.premiumEarnable);
    }

    /// <summary>Ten lamps make a bridge, and the next one begins with what was left over.</summary>
    [Fact]
    public void TheGreatErrandPaysAndBeginsAgain()
    {
        Open<GalaxyMainPanel>().Close();
        // From 90 an errand reaches 100 or, with the bonus, 110. The next round therefore begins
        // at 0 or 10.
        Edit(content => (content["main_mission"]!["progress"], content["main_mission_bonus_chance_min"]) = (90, 100));
        // The reward is read before the claim, because the great errand moves to its next level
        // with it. The points must grow by both rewards at once.
        var (points, reward, done) = (Errands.victory_points, Content.mainMission!.VictoryPointsReward, Content.missions.Find(mission => mission.Completed)!);
        Content.mainMission.progress = 90;
        var reply = Run(GalaxyMessages.ClaimMission(done.id, 0).SendAsync(lockUI: false));
        Assert.False(reply.IsError);
        Assert.Equal((points + reward + done.VictoryPointsReward, 3, true), (Errands.victory_points, Content.mainMission.Level, Content.mainMission.progress is 0 or 10));
    }

    /// <summary>
    /// Salts go first: one of 6 is used and the merits stay at 500. Without salts waking costs 15
    /// merits, 500 to 485. With only 3 merits nobody is woken, and the way leads to the purchase
    /// popup.
    /// </summary>
    [Theory]
    [InlineData(6, 500, "Wake up", 5, 500)]
    [InlineData(0, 500, "Wake up", 0, 485)]
    [InlineData(0, 3, null, 0, 3)]
    public void WhoeverRestsCanBeWoken(int salts, int merits, string? answer, int saltsLeft, int meritsLeft)
    {
        Open<GalaxyMainPanel>().Close();
        Server.Edit(player =>
        {
            player.Account["premium_earnable"] = merits;
            var items = player.Character["items"]!.AsArray();
            var stack = items.First(item => (string?)item!["symbol"] == "crew_revival_token")!;
            if (salts == 0) items.Remove(stack);
        });
        // Emptied before loading, so that the list holds only what the server has now and a
        // removed stack can't linger.
        Character.Get.items.Clear();
        LoadPlayer();
        Assert.Equal(salts, GalaxyCrewRevivalPanel.ReviveConsumable?.Quantity ?? 0);
        Errands.OpenContentUI();
        Shown<GalaxyMainPanel>();
        Answer("A Piano for Gap Beacon");
        Answer("Whom will you ask?");
        var corin = Character.Get.FindCrew(Resting)!;
        var picker = SceneTree.FindAll<SelectCrewPanel>().Single(panel => panel.isEntered);
        // Whoever rests is listed too, but at the end.
        Assert.Equal(corin, picker.AllCrew[^1]);
        // A press on somebody who rests chooses nobody.
        picker.SelectCrew(corin, playerDriven: true);
        picker.ScrollToSelected();
        Assert.True(picker.isEntered);
        Answer("Wake up");
        // No answer stands for the case that can't be paid, which ends at the popup.
        if (answer is null)
        {
            Shown<PurchasePopupPanel>();
            return;
        }
        Shown<GalaxyCrewRevivalPanel>();
        Answer(answer);
        RunUntil(() => !GalaxyService.Instance.IsInCooldown(corin));
        Rest();
        Assert.False(UIMgr.Instance.IsPanelOpen<GalaxyCrewRevivalPanel>());
        Assert.Equal((saltsLeft, meritsLeft), (GalaxyCrewRevivalPanel.ReviveConsumable?.Quantity ?? 0, Account.Instance.GetCurrency(Currency.PremiumEarnable)));
    }

    /// <summary>Neither a look at somebody's details nor a walk through the shop loses whom the player had in mind.</summary>
    [Fact]
    public void TheWayBackLeadsToTheSameErrand()
    {
        var panel = Open<GalaxyMainPanel>();
        Ask("A Piano for Gap Beacon", "Ilka Voss");
        LookAway(panel);
        Assert.Equal(("Ilka Voss", "35%"), (Shows("crewNameText"), Shows("chanceText")));

        // The snapshot is registered before the panel closes, and opening it again goes by it.
        // After three days the remembered errand is out of date, and the player is told so instead
        // of being led there.
        UIMgr.Instance.RegisterSnapshot(panel, panel.CreateSnapshot());
        panel.Close();
        Time.Leap(TimeSpan.FromDays(3));
        panel.Open();
        RunUntil(() => Sees("Too late"));
    }

    [Fact]
    public void OnePressLeadsHomeFromAnErrand()
    {
        // The main screen has to lie underneath, so that there is a home to go back to.
        Open<HUD>();
        Open<GalaxyMainPanel>();
        Answer("A Piano for Gap Beacon");
        Answer("home");
        RunUntil(() => UIMgr.Instance.TopPanel is HUD or HUDHideable);
        Rest();
        Assert.False(UIMgr.Instance.IsPanelOpen<EventsPanel>() || UIMgr.Instance.IsPanelOpen<EventHUB>());
    }

    [Fact]
    public void TheScreenEndsWithItsPhase()
    {
        Open<GalaxyMainPanel>();
        // Only the clock moves here. No event is raised and no player loaded, so the screen has to
        // notice the end by itself.
        Time.Leap(TimeSpan.FromHours(52.1));
        RunUntil(() => Sees("This phase is over"));
        Answer("OK");
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<GalaxyMainPanel>());
    }

    [Fact]
    public void OfTwoFactionsOneIsChosenFirst()
    {
        Open<GalaxyMainPanel>().Close();
        // The leap ends the first phase, the beat lets the server act on it, and the load brings
        // the next phase to the client. The panel is opened only then.
        Time.Leap(TimeSpan.FromHours(53));
        Server.Beat();
        LoadPlayer();
        Errands.OpenContentUI();
        Shown<GalaxyMainPanel>();
        Assert.True(Sees("For whom?") && Sees("Ostran Compact") && Sees("Pellish Houses"));
        // Both factions have a button with the same words. The last visible one belongs to the
        // second goal, index 1, which is the one checked below.
        Press(SceneTree.FindAll<Button>().Last(button => button.Label?.Value == "Help them" && button.Object.IsVisibleInHierarchy()));
        Rest();
        Assert.Equal((false, 4), (Sees("For whom?"), SceneTree.FindAll<GalaxyMissionItem>().Count()));
        // An errand that asks for a single match and that Ilka meets, so she can go alone.
        var (goals, errand) = (Errands.CurrentPhaseGoals!, Content.missions.Find(mission => mission.MinRequirementsThreshold == 1 && mission.MeetsRequirements(Character.Get.FindCrew(Ilka)!))!);
        var (own, other) = (goals[1].victory_points, goals[0].victory_points);
        Ask(errand.Title, "Ilka Voss");
        Answer("Warp");
        RunUntil(() => goals[1].victory_points > own);
        // The points go to the chosen faction only.
        Assert.Equal(other, goals[0].victory_points);
        Answer("arrow_left");
        RunUntil(() => Sees("For whom?"));
    }

    [Fact]
    public void TheServerSendsNobodyWhoCannotGo()
    {
        Open<GalaxyMainPanel>();
        var (free, taken) = (Find("A Piano for Gap Beacon"), Content.missions[0]);
        // In turn: somebody who rests, somebody who is already on an errand, and an errand that
        // somebody has already taken.
        Assert.True(IsRefused(GalaxyMessages.StartMission(free.id, Resting)));
        Assert.True(IsRefused(GalaxyMessages.StartMission(free.id, taken.crewId)));
        Assert.True(IsRefused(GalaxyMessages.StartMission(taken.id, Ilka)));
        Assert.True(IsRefused(GalaxyMessages.StartMission(free.id, Ilka, consumableArchetypeId: 3042)));
        Assert.True(IsRefused(GalaxyMessages.ClaimMission(Content.missions[1].id, 0)));
        Assert.True(IsRefused(GalaxyMessages.ClaimMission(taken.id, 7)));
        // She isn't resting, so there is nothing to reset.
        Assert.True(IsRefused(GalaxyMessages.ResetCooldown(Ilka)));
        // The refused starts must have left no trace on the errand.
        Assert.Equal(GalaxyMission.GalaxyMissionState.available, free.State);

        // Only status 400 counts as a refusal. An error of another kind, such as a 500, fails the
        // test.
        static bool IsRefused(NetMsg.Builder request) => Run(request.SendAsync(lockUI: false)).StatusCode == 400;
    }
}
