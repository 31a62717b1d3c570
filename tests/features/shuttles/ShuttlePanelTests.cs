/*
 * Plays the panel on which crew are put into the seats of a mission and sent off or sent with a
 * hired shuttle. Show brings up the panel for a mission by its id, Seats gives the slots that the
 * mission uses, and the tests then press buttons or call SetCrew directly. The state they watch is
 * the crew's ActiveStatus: idle, pending while chosen, and on a shuttle once the server has
 * agreed.
 */
namespace Tests.Features.Shuttles;

/// <summary>Choosing who goes, and sending them.</summary>
public class ShuttlePanelTests : GameTest
{
    private static Shuttle Find(long id) => NetMsg.GetInstanceById<Shuttle>(id)!;

    /// <summary>
    /// Slots that the mission doesn't need are switched off and left out, so the count is the
    /// number of its seats.
    /// </summary>
    private static List<ShuttleCrewSlot> Seats(UIPanel panel) =>
        [.. panel.Object.GetAllInChildren<ShuttleCrewSlot>().Where(slot => slot.Object.ActiveSelf)];

    /// <summary>
    /// Opens the panel once to get hold of it, closes it and shows it again for the given mission.
    /// The frames at the end let it settle before anything is read.
    /// </summary>
    private ShuttlePanel Show(long id)
    {
        var panel = Open<ShuttlePanel>();
        panel.Close();
        Frames(30);
        ShuttlePanel.Show(Find(id));
        RunUntil(() => panel.isEntered);
        Frames(60);
        return panel;
    }

    [Fact]
    public void TheChanceGrowsWithTheCrewAndTheBoostAndTheShuttleLeaves()
    {
        // "Soup Run" has one seat.
        var panel = Show(850);
        Assert.True(Sees("0%"));
        var thalen = Character.Get.FindCrew(38)!;
        Press("Choose somebody");
        Frames(30);
        Press("Ottoline Marsh");
        Frames(200);
        // The chance counts up on the screen, which is why some frames pass before it is read.
        Assert.True(Sees("99%"));
        var ottoline = Character.Get.FindCrew(31)!;
        // Choosing reserves only the one who was chosen. The other stays idle and could still go
        // elsewhere.
        Assert.Equal((CrewActiveStatus.PendingOnShuttle, CrewActiveStatus.Idle), (ottoline.ActiveStatus, thalen.ActiveStatus));

        Press("Send shuttle");
        RunUntil(() => Find(850).state == Shuttle.State.InProcess);
        Frames(5);
        Assert.Empty(ServerLog);
        Assert.Equal((CrewActiveStatus.OnShuttle, ottoline), (ottoline.ActiveStatus, Find(850).CrewInSlot(0)));
        Assert.True(Sees("On its way"));
        var bay = panel.Object.GetInChildren<ShuttleStage>()!;
        // Flight runs from 0 to 1. Shortly after the start it must not have passed the half, so
        // the departure can be seen and isn't skipped.
        Assert.InRange(bay.Flight, 0, 0.5f);
        RunUntil(() => bay.Flight == 1);
        // Whoever is aboard stays there when the panel is left.
        panel.Close();
        Frames(30);
        // Closing frees those who were only chosen, but not those whom the server has sent.
        Assert.Equal(CrewActiveStatus.OnShuttle, ottoline.ActiveStatus);
    }

    [Fact]
    public void NobodySitsInTwoSeatsAndAllAreFreeAgainAfterwards()
    {
        var panel = Show(840);
        var seats = Seats(panel);
        var thalen = Character.Get.FindCrew(38)!;
        seats[0].SetCrew(thalen);
        Assert.True(Sees($"Fill every seat first: 1 of {seats.Count}"));
        seats[1].OnSlotClick();
        Frames(30);
        // The wording depends on the mission: with two seats there is just one other, with more it
        // could be any of them.
        Assert.True(Sees(seats.Count == 2 ? "In the other seat" : "In another seat"));
        seats[1].SetCrew(thalen);
        // Sitting down in the second seat empties the first, and the status stays pending through
        // the change.
        Assert.Equal((null, thalen, CrewActiveStatus.PendingOnShuttle), (seats[0].crew, seats[1].crew, thalen.ActiveStatus));
        panel.Close();
        Frames(30);
        // Leaving without sending has to undo the choice on both sides, in the seat and in the
        // crew member.
        Assert.Equal((null, CrewActiveStatus.Idle), (seats[1].crew, thalen.ActiveStatus));
    }

    [Fact]
    public void AfterALookIntoTheShopAllSitWhereTheySat()
    {
        var panel = Show(840);
        var thalen = Character.Get.FindCrew(38)!;
        // The second seat is taken and the first left empty, so that a return which filled the
        // seats from the front would be noticed.
        Seats(panel)[1].SetCrew(thalen);
        LookAway(panel);
        Assert.Equal((null, thalen), (Seats(panel)[0].crew, Seats(panel)[1].crew));
        Assert.True(Sees($"Fill every seat first: 1 of {Seats(panel).Count}"));
    }

    [Fact]
    public void TroubleIsCalledByItsNameAndOverWithTheNextTry()
    {
        Show(850);
        Seats(UIMgr.Instance.FindPanel<ShuttlePanel>()!)[0].SetCrew(Character.Get.FindCrew(31));
        // Each fault strikes one request and is then used up. Both failures leave the mission
        // unsent with its crew in place, so the next button can be tried without choosing again.
        foreach (var (button, path) in new[] { ("Hire", "shuttle/validate_allowed_shuttle"), ("Send shuttle", "shuttle/start") })
        {
            Server.Switches.Faults[path] = LocalServer.Fault.Once(500);
            Press(button);
            Shown<ErrorPanel>();
            Assert.True(Sees("Server trouble"));
            Press("okBtn");
            Frames(30);
        }
        // No fault is left, and nobody has been put into the seat again, so this also shows that
        // the choice outlived both errors.
        Press("Send shuttle");
        RunUntil(() => Find(850).state == Shuttle.State.InProcess);
    }

    [Fact]
    public void AHiredShuttleNeedsNoBay()
    {
        Show(850);
        Seats(UIMgr.Instance.FindPanel<ShuttlePanel>()!)[0].SetCrew(Character.Get.FindCrew(31));
        var (tokens, inBays) = (Account.Instance.shuttleRentalTokens, Character.Get.NumShuttlesInProgress);
        // What was being chosen then can't come along any more.
        Press("No boost chosen");
        RunUntil(() => Sees("Leave empty"));
        Press("Hire");
        var question = Shown<PurchasePopupPanel>();
        // A token would be wasted while a bay is free, so the question has to say so before it is
        // spent.
        Assert.Contains(question.Object.GetAllInChildren<Text>(), static text => text.Value.StartsWith("A bay is free", StringComparison.Ordinal));
        Press("OK");
        RunUntil(() => Find(850).state == Shuttle.State.InProcess);
        // The choice of a boost was still open when the shuttle left, and it has to close by
        // itself.
        RunUntil(() => !Sees("Leave empty"));
        Assert.Empty(ServerLog);
        // One token is spent, and the hired shuttle counts among the rentals but not among those
        // in the bays.
        Assert.Equal((tokens - 1, inBays, 1), (Account.Instance.shuttleRentalTokens, Character.Get.NumShuttlesInProgress, Character.Get.NumRentalsInProgress));
    }
}
