/*
 * Plays the lending of crew within a squadron during a timed event, with the client and a local
 * server running together and the clock leapt by hand. Begin puts a mission and an event that is
 * one minute away into the server's player and then signs in; JoinSquadron makes the captain an
 * ordinary member. From there Pass lets time go by within a session, and SignInAfter lets it go by
 * between two. The tests compare the client's Character and GameEvent with what the server has
 * stored.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Features.Shuttles;

/// <summary>Somebody whom the leader of a squadron lends for the missions of an event, from both sides.</summary>
public sealed class SquadronCrewTests : GameTest
{
    private const int Event = 7001;

    private static readonly World _world = new();

    private static GameEvent Lanterns => GameEvent.FindByInstanceId(Event)!;

    /// <summary>
    /// Looked up anew at each use, so a test sees the mission as it stands after the latest reply
    /// or sign-in. Where two share the name, the first one counts.
    /// </summary>
    private static Shuttle Tea => Character.Get.AllShuttles().First(shuttle => shuttle.name == "Tea for Nine");

    private JsonArray Borrowed
    {
        get
        {
            JsonArray borrowed = [];
            // The copy is a snapshot: later edits on the server don't change a list that was
            // already taken.
            Server.Edit(player => borrowed = player.Character["crew_borrows"]!.DeepClone().AsArray());
            return borrowed;
        }
    }

    /// <summary>A captain who has played from the beginning, with a mission on offer whose faction's event begins in a minute.</summary>
    private void Begin()
    {
        LoadConfig();
        Server.Edit(player =>
        {
            player.Character["level"] = 12;
            player.Account["npe_complete"] = true;
            player.Character["shuttle_adventures"]!.AsArray().Add(LocalServer.Shuttles.Offer(player, new(_world.Find("shuttles", "tea_for_nine")!), token: 0, Time.GetUtcNow()).Json);
            player.Character["events"]!.AsArray().Add(GameEvents.Make(_world, EventPlan.Find(_world, "lanterns_over_ostra")!, Event, Time.GetUtcNow().AddMinutes(1)).Json);
        });
        // Signing in comes last, as the client learns of the edits above only from the server.
        LoadPlayer();
    }

    /// <summary>
    /// The player stays signed in: the server's beat catches up with the leap, and the request for
    /// news lets the client hear of it.
    /// </summary>
    private void Pass(TimeSpan time)
    {
        Time.Leap(time);
        Server.Beat();
        Do(NetMsg.Get("player/news"));
    }

    /// <summary>
    /// Without a beat or news, whatever happened meanwhile has to come out of the sign-in itself.
    /// </summary>
    private void SignInAfter(TimeSpan time)
    {
        Time.Leap(time);
        LoadPlayer();
    }

    private void JoinSquadron()
    {
        // The squad lies within the fleet, so the fleet comes first. The check on the rank matters
        // because the borrower must not be the leader.
        Do(FleetMessages.JoinFleet(81007));
        Do(FleetMessages.JoinSquad(81071, 81007));
        Assert.True(Account.Instance is { InSquadron: true, IsSquadLeader: false });
    }

    [Fact]
    public void AMemberTakesTheLeadersBestAlongAndGivesThemBack()
    {
        Begin();
        JoinSquadron();
        Assert.Null(Tea.gameEventData);
        LoadPanels();
        ShuttlePanel.Show(Tea);
        Shown<ShuttlePanel>();
        // The event begins while the player looks at the mission.
        Pass(TimeSpan.FromMinutes(2));
        // The event was set one minute ahead, so it is now one minute old. The open panel has to
        // take it up without being shown again.
        RunUntil(() => Tea.gameEventData is not null && Sees("Ilka and Neve know the way in the dark."));

        var panel = UIMgr.Instance.FindPanel<ShuttlePanel>()!;
        var seat = panel.Object.GetInChildren<ShuttleCrewSlot>()!;
        // The pattern asks for exactly one person on offer, and one who isn't the player's own.
        RunUntil(() => seat.extraCrew is [{ IsOwned: false }]);
        seat.SetCrew(seat.extraCrew![0]);
        Assert.Contains(seat.crew!.symbol, _world["captains"].WithId(9054)!["crew"].Texts());
        Press("Send shuttle");
        RunUntil(() => Tea.state == Shuttle.State.InProcess);
        Assert.Equal(Tea.id, Assert.Single(Character.Get.crewBorrows).activeLocation.id);
        Assert.Same(seat.crew, Assert.Single(Character.Get.FindCrewOnShuttle(Tea.id)!));

        // Neither a new start nor the end of the squadron keeps them from coming back.
        LoadPlayer();
        Do(FleetMessages.KickOrLeave(81007, Account.Instance.kelmid));
        Assert.Single(Borrowed);
        var (id, points) = (Tea.id, Lanterns.victory_points);
        // The 200 points below depend on success, so the chance is made certain before the mission
        // ends.
        Server.Edit(player => player.Character["shuttle_adventures"].Objects().SelectMany(adventure => adventure["shuttles"].Objects()).First(shuttle => shuttle.Int("id") == id)["chance"] = 1.0);
        Time.Leap(TimeSpan.FromMinutes(20));
        Do(ShuttleMessages.Complete(id));
        Assert.Empty(Borrowed);
        Assert.Empty(Character.Get.crewBorrows);
        Assert.Equal(points + 200, Lanterns.victory_points);
        Assert.Empty(ServerLog);
    }

    /// <summary>The seat is empty then, and the list closes in which the player was choosing for another one.</summary>
    [Fact]
    public void WhoeverWasLentIsSaidToGoWithTheEvent()
    {
        Begin();
        JoinSquadron();
        LoadPanels();
        Pass(TimeSpan.FromMinutes(2));
        ShuttlePanel.Show(Tea);
        var panel = Shown<ShuttlePanel>();
        var seat = panel.Object.GetInChildren<ShuttleCrewSlot>()!;
        RunUntil(() => seat.extraCrew is [{ IsOwned: false }]);
        seat.SetCrew(seat.extraCrew![0]);
        seat.OnSlotClick();
        Rest();
        // Ten seconds past the end, so that the event is surely over when the server beats.
        Pass(TimeSpan.FromSeconds(Lanterns.NextEnd.SecondsFromNow + 10));
        RunUntil(() => Sees("This phase is over"));
        Assert.Null(seat.crew);
        Assert.True(UIMgr.Instance.IsPanelOpen<ShuttlePanel>());
    }

    [Fact]
    public void NobodyIsLentTwiceOrWithoutAnEvent()
    {
        Begin();
        JoinSquadron();
        var response = new BorrowableCrewResponse();
        Reply(CrewMessages.BorrowableCrew()).DeserializeInto(response);
        var lent = Assert.Single(response.borrowableCrew!);
        // The server already names whom the leader would lend, but a start with them is refused
        // until the event has begun.
        Refuses("lends nobody", ShuttleMessages.Start(Tea.id, [lent], 0, "", isRental: false));
        SignInAfter(TimeSpan.FromMinutes(2));
        Do(ShuttleMessages.Start(Tea.id, [lent], 0, "", isRental: false));
        Server.Edit(player =>
        {
            // A second bay and a second offer leave the lent crew member as the reason for the
            // refusal. The new offer is appended, hence [^1] below, while Tea still finds the
            // first.
            player.Character["shuttle_bays"] = 2;
            player.Character["shuttle_adventures"]!.AsArray().Add(LocalServer.Shuttles.Offer(player, new(_world.Find("shuttles", "tea_for_nine")!), token: 0, Time.GetUtcNow()).Json);
        });
        LoadPlayer();
        Refuses("away already", ShuttleMessages.Start(Character.Get.AllShuttles()[^1].id, [lent], 0, "", isRental: false));
    }

    /// <summary>Also while the game is closed, and only in the time of the event.</summary>
    [Fact]
    public void ALeaderHasPointsWhenTheOthersComeBack()
    {
        Begin();
        Do(FleetMessages.JoinFleet(81007));
        // The rank is written straight into the account, since joining as above makes only a
        // member.
        Server.Edit(player => player.Account["squad"] = new JsonObject { ["id"] = 81071, ["rank"] = "LEADER" });
        LoadPlayer();
        SignInAfter(TimeSpan.FromHours(24));
        Assert.Equal(0, Lanterns.bonus_victory_points);
        Do(CrewMessages.Share(Character.Get.crew[0].id, 0));
        SignInAfter(TimeSpan.FromHours(24));
        var bonus = Lanterns.bonus_victory_points;
        Assert.InRange(bonus, 20, 1000);
        // No mission was flown, so the bonus makes up all the points.
        Assert.Equal(bonus, Lanterns.victory_points);
        SignInAfter(TimeSpan.FromDays(4));
        Assert.InRange(Lanterns.bonus_victory_points, bonus + 20, 2000);
        bonus = Lanterns.bonus_victory_points;
        SignInAfter(TimeSpan.FromHours(20));
        // Six days had passed at the last sign-in and the event is over, so twenty hours more add
        // nothing.
        Assert.Equal(bonus, Lanterns.bonus_victory_points);
    }
}
