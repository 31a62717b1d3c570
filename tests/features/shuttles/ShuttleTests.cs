/*
 * Tests the model of shuttles, mostly without a screen: the value of a seat, who may take it, how
 * crew and missions find each other, and what a return, a speedup or a token does. Some tests feed
 * small pieces of JSON to the client through Update and Delete, which both speak of player 1 with
 * character 5. The others sign in as a veteran and let the local server answer. Those call a
 * method, wait for its callback or for a changed count, and then compare the state on the client.
 */
namespace Tests.Features.Shuttles;

/// <summary>Crew who are away on missions for factions.</summary>
public class ShuttleTests : GameTest
{
    private static Character Character => Character.Get;

    /// <summary>
    /// Merges fields into the one character of these tests. What isn't named stays as it was, so
    /// several calls build on each other.
    /// </summary>
    private static void Update(string fields) => Apply($"'player': {{'id': 1, 'character': {{'id': 5, {fields}}}}}");

    /// <summary>
    /// Creating the response is enough to carry it out, and the object itself isn't needed. The
    /// single quotes become double ones, since JSON knows no others.
    /// </summary>
    private static void Delete(string fields) =>
        _ = new NetMsg.Response($"[{{'action': 'delete', 'player': {{'id': 1, 'character': {{'id': 5, {fields}}}}}}}]".Replace('\'', '"'));

    /// <summary>
    /// The symbol and the trait are those that the test names in its bonuses, so both can take
    /// effect.
    /// </summary>
    private static OwnedCrew Skilled(int command, int diplomacy, int security) => new()
    {
        symbol = "voss",
        traits = ["ostran"],
        _skills = { ["command_skill"] = new() { core = command }, ["diplomacy_skill"] = new() { core = diplomacy }, ["security_skill"] = new() { core = security } },
    };

    /// <summary>
    /// A comma joins skills into a group, whose best counts in full and the other by a quarter. The
    /// groups are 100 + 50 * 0.25 = 112.5 and 120, so the second wins. A boost of 10 on command
    /// gives 122.5 and the first wins. Being tired weakens the crew but not the boost: 40 + 10 + 20
    /// * 0.25 = 55. With the trait and the event it is (122.5 + 15) * 2 = 275.
    /// </summary>
    [Theory]
    [InlineData(0, false, "", 1, 120)]
    [InlineData(10, false, "", 1, 122.5)]
    [InlineData(10, true, "", 1, 55)]
    [InlineData(10, false, "'ostran': 15, 'karsk': 99", 2, 275)]
    public void ASeatCountsTheBestOfItsGroupsOfSkills(int boost, bool isTired, string bonuses, int factor, float value)
    {
        // Set here so that the expected values don't hang on the configuration.
        var config = ConfigFromServer.Instance;
        (config.shuttle_adventures.secondary_skill_percentage, config.conflict.tired_crew_coefficient) = (0.25f, 0.4f);
        var shuttle = Read<Shuttle>($"{{'id': 3, 'slots': [{{'skills': ['command_skill,diplomacy_skill', 'security_skill'], 'trait_bonuses': {{{bonuses}}}}}]}}");
        shuttle.gameEventData = new() { crew_bonuses = { ["voss"] = factor } };
        var lantern = new Item { bonuses = new() { [Skill.command_skill] = new() { core = boost } } };
        var crew = Skilled(100, 50, 120);
        crew.Tired = isTired;
        Assert.Equal(value, shuttle.slots![0].CalcSkillValue(crew, lantern));
        // An empty seat is worth nothing and must not throw.
        Assert.Equal(0, shuttle.slots[0].CalcSkillValue(null));
    }

    /// <summary>
    /// Whoever is pending may still be moved to another seat, while somebody on a voyage may not.
    /// The level must be reached, not exceeded: 10 is enough for 10, and 9 is not.
    /// </summary>
    [Theory]
    [InlineData(CrewActiveStatus.Idle, 10, true)]
    [InlineData(CrewActiveStatus.PendingOnShuttle, 10, true)]
    [InlineData(CrewActiveStatus.OnVoyage, 10, false)]
    [InlineData(CrewActiveStatus.Idle, 9, false)]
    public void ASeatTakesThoseWhoAreFreeAndGoodEnough(CrewActiveStatus status, int level, bool isTaken)
    {
        // The trait is given only among the hidden ones, and it has to count for the seat all the
        // same.
        var crew = new OwnedCrew { level = level, traits_hidden = ["ostran"], activeLocation = new() { status = status } };
        Assert.Equal(isTaken, Read<Shuttle.Slot>("{'level': 10, 'required_trait': 'ostran'}").ValidateCrew(crew));
        Assert.False(Read<Shuttle.Slot>("{'level': 10, 'required_trait': 'karsk'}").ValidateCrew(crew));
    }

    [Fact]
    public void CrewTakeTheirSeatsThoughTheyComeBeforeTheShuttles()
    {
        // The crew name a shuttle that isn't known yet when they are read, so they can be seated
        // only after the whole message is in. Shuttle 99 doesn't come at all.
        Update("'crew': [{'id': 7, 'active_status': 'OnShuttle', 'active_id': 31, 'active_index': 1}, {'id': 8, 'active_status': 'OnShuttle', 'active_id': 99}], "
            + "'shuttle_adventures': [{'id': 3, 'shuttles': [{'id': 31, 'slots': [{}, {}]}]}]");
        var shuttle = Character.shuttle_adventures[0].shuttles[0];
        var (first, second) = (Character.FindCrew(7)!, Character.FindCrew(8)!);
        Assert.Equal([null, first], shuttle.AssignedCrew!);
        // The one without a shuttle is reported once, and the other is seated nevertheless.
        Assert.Equal("Could not shuttle 99 for crew", Assert.Single(Logged, entry => entry.Message.StartsWith("Could not shuttle")).Message);
        Assert.Same(shuttle, Character.FindShuttleAdventureOccupyingCrew(first));

        // The second crew member takes the seat before the first has left it.
        Update("'crew': [{'id': 8, 'active_id': 31, 'active_index': 1}, {'id': 7, 'active_status': 'OnVoyage'}]");
        // The departure of the first is handled when the seat already belongs to the second. It
        // may clear the seat only if the one who leaves still sits there.
        Assert.Equal([null, second], shuttle.AssignedCrew!);
    }

    [Fact]
    public void AReturnIsAnnouncedAndCompletedOnce()
    {
        LoadPlatform();
        SignInAsVeteran();
        var heard = new List<string>();
        CorvaneEngine.Notification.instance.OnToast.Add(heard.Add);
        var shuttle = Character.ShuttleReturningSoonest!;
        var bram = Character.FindCrew(32)!;
        Assert.Equal((820, bram, 2, 0), (shuttle.id, shuttle.CrewInSlot(0), Character.NumShuttlesInProgress, Character.NumRentalsInProgress));
        Time.Leap(TimeSpan.FromSeconds(3));
        Frames(2);
        // Comparing the whole list shows that the toast came once, though more than one frame has
        // passed since the landing.
        Assert.Equal(["A shuttle is back at the dock."], heard);

        var completions = new List<Shuttle.CompleteResponse>();
        // Only the first request fails. The shuttle has to allow another try after that, or the
        // crew would be stuck in it.
        Server.Switches.Faults["shuttle/complete"] = LocalServer.Fault.Once(500);
        shuttle.Complete(completions.Add);
        RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true });
        shuttle.Complete(completions.Add);
        // Called again while the request before it is still on its way. The server must find
        // nothing to complain of, which the empty log shows at the end.
        shuttle.Complete(completions.Add);
        RunUntil(() => completions.Count > 0);
        Assert.Equal((true, true), (completions[0].results.success, completions[0].HasRewards));
        Assert.Equal([bram], completions[0].results.crew);
        Assert.Equal((CrewActiveStatus.Idle, 1), (bram.activeLocation.status, Character.NumShuttlesInProgress));
        // A completed mission is gone from the client, and its id finds nothing any more.
        Assert.Null(NetMsg.GetInstanceById<Shuttle>(820));
        Assert.Empty(ServerLog);
    }

    /// <summary>An adventure may have several missions, which end one by one.</summary>
    [Fact]
    public void WhoComesHomeLeavesTheOthersOnTheirWay()
    {
        SignInAsVeteran();
        var crew = new List<Crew> { Character.FindCrew(31)!, Character.FindCrew(38)! };
        var other = NetMsg.GetInstanceById<Shuttle>(821)!;
        Run(ShuttleMessages.Start(other.id, crew, 0, "", isRental: false).SendAsync(lockUI: false));
        // Brings home the shuttle that was already under way, while the one just sent must keep
        // its crew and its place.
        Run(ShuttleMessages.Speedup(820).SendAsync(lockUI: false));
        Assert.Null(NetMsg.GetInstanceById<Shuttle>(820));
        Assert.Equal((Shuttle.State.InProcess, crew[0]), (other.state, other.CrewInSlot(0)));
        Assert.Contains(other, Character.AllShuttles());
        Assert.Empty(ServerLog);
    }

    [Fact]
    public void ALostAdventureIsHeardOf()
    {
        Update("'shuttle_adventures': [{'id': 1, 'token_archetype_id': 40, 'shuttles': [{'id': 11}, {'id': 12}]}, {'id': 2}]");
        // The second adventure has no token at all. A missing id must not be taken for a match
        // with 0.
        Assert.Null(Character.FindShuttleAdventureForToken(0));
        var changes = 0;
        Character.ShuttlesChanged.Add(() => changes++);
        // The adventure is named only to say where the shuttle is. Just the innermost entry goes,
        // so adventure 1 remains with shuttle 12, and the change is still announced.
        Delete("'shuttle_adventures': [{'id': 1, 'shuttles': [{'id': 11}]}]");
        Assert.True(changes > 0);
        Assert.Equal([12], Character.shuttle_adventures[0].shuttles.Select(shuttle => shuttle.id));
    }

    [Fact]
    public void AMissionIsAsBeforeOnceItsEventIsOver()
    {
        // The mission and the event are joined by way of the faction: shuttle 11 belongs to
        // faction 7, whose token 4 is listed by the event.
        Update("'factions': [{'id': 7, 'shuttle_token_id': 4}], 'events': [{'id': 1, 'instance_id': 9, 'content': {'content_type': 'shuttles', 'shuttles': [{'token': 4}]}}]");
        Update("'shuttle_adventures': [{'id': 1, 'shuttles': [{'id': 11, 'faction_id': 7}]}]");
        var shuttle = NetMsg.GetInstanceById<Shuttle>(11)!;
        Assert.NotNull(shuttle.gameEventData);
        Update("'events': [{'id': 1, 'instance_id': 9, 'content': {'shuttles': []}}]");
        // The update doesn't mention the shuttle, so the change of the event has to reach it and
        // undo the link.
        Assert.Null(shuttle.gameEventData);
    }

    /// <summary>
    /// The phase ends in 7200 seconds. A mission of 3600 is back in time and one of 8000 is not,
    /// unless a boost takes off 900 (7100) or another phase follows in which the points still
    /// count.
    /// </summary>
    [Theory]
    [InlineData(3600, 0, 0, 200)]
    [InlineData(8000, 0, 0, 0)]
    [InlineData(8000, -900, 0, 200)]
    [InlineData(8000, 0, 1, 200)]
    public void TheCaptainKnowsBeforehandWhetherAMissionBringsPointsOfAnEvent(int seconds, int boost, int phasesToCome, int points)
    {
        SignInAsVeteran();
        var mission = Character.AllShuttles().Find(shuttle => shuttle is { state: Shuttle.State.Revealed, gameEventData: not null })!;
        mission.shuttleAdventure!.completes_in_seconds = seconds;
        var running = mission.gameEventData!.gameEvent!;
        running.CurrentPhase!.end_time = Timestamp.FromOffset(7200);
        // Keeps the phases up to the current one and as many after it as the case asks for. With
        // three phases, the first one running and one to come, it removes 3 - 0 - 1 - 1 = 1 from
        // index 2 on.
        running.phases.RemoveRange(running.CurrentPhase.index + 1 + phasesToCome, running.phases.Count - running.CurrentPhase.index - 1 - phasesToCome);
        // No points can also mean no reward at all, so null is read as 0.
        Assert.Equal(points, mission.FindEventPoints(boost)?.quantity ?? 0);
    }

    [Fact]
    public void PremiumCurrencyBringsAShuttleHome()
    {
        LoadConfig();
        SignInAsVeteran();
        var shuttle = NetMsg.GetInstanceById<Shuttle>(810)!;
        var (price, owned) = (shuttle.SpeedUpCost, Account.Instance.premiumPurchasable);
        var isHome = false;
        LoadPanels();
        shuttle.Speedup(_ => isHome = true);
        RunUntil(() => UIMgr.Instance.FindPanel<PurchasePopupPanel>() is { isEntered: true });
        var question = UIMgr.Instance.FindPanel<PurchasePopupPanel>()!.Object;
        Assert.Contains("Bring this shuttle home now?\n\nThat costs 19 Prisms.", question.GetAllInChildren<Text>().Select(text => text.Value));
        // Asking costs nothing yet. The prisms go only after "OK".
        Assert.Equal(owned, Account.Instance.premiumPurchasable);
        // Long enough for a slow machine to ask.
        Server.Switches.Delay = TimeSpan.FromSeconds(1);
        Press("OK");
        // Whoever asks again before the answer has come pays only once.
        shuttle.Speedup(_ => isHome = true);
        RunUntil(() => App.Pressable.Find("OK") is not null);
        Press("OK");
        RunUntil(() => isHome);
        // The shuttle is home already, so its callback must not run a second time.
        shuttle.Complete(_ => Assert.Fail("It came home twice"));
        // A late answer would come after the wait for isHome, so the requests are let run out
        // before the balance is read.
        RunUntil(() => Http.InFlight.Count == 0);
        Assert.Empty(ServerLog);
        Assert.Equal((19, owned - 19, Shuttle.State.Completed), (price, Account.Instance.premiumPurchasable, shuttle.state));
    }

    [Fact]
    public void ATokenBringsAShuttle()
    {
        SignInAsVeteran();
        var token = Character.GetFirstItemOfType(ItemType.ShuttleToken)!;
        var before = Character.shuttle_adventures.Count;
        // An item that is no token is refused and reported by the return value, without a request
        // to wait for.
        Assert.False(Character.items[0].RedeemShuttleToken());
        Assert.True(token.RedeemShuttleToken());
        // True says only that the token was accepted. The adventure comes later with the server's
        // answer.
        RunUntil(() => Character.shuttle_adventures.Count > before);
        // The new adventure is the last in the list.
        Assert.Equal((1, 1), (token.Quantity, Character.shuttle_adventures[^1].GetTokenCount()));
    }
}
