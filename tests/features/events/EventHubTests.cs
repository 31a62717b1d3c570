/*
 * Checks the notice board of events in a running game. A test opens the board for a loaded player,
 * presses buttons or changes the server's or the client's records, and judges by the texts in
 * sight and by whether the board is still entered. LookAt scrolls to a poster, counted from zero,
 * and lets the screen settle before its text is read.
 */
using Game;

namespace Tests.Features.Events;

/// <summary>The notice board with all events, and what tells of them.</summary>
public sealed class EventHubTests : GameTest
{
    private static void LookAt(EventHUB hub, int poster)
    {
        hub.Object.GetInChildren<VirtualList.VirtualHorizontalList>()!.CenterOn(poster);
        Rest();
    }

    [Fact]
    public void EachPosterSaysHowItsEventStands()
    {
        var hub = Open<EventHUB>();
        // All that there is, with those that are past last.
        Assert.Equal(17, hub.Count);
        Assert.All(["See the result", "Review", "Counting points", "Claim reward"], text => Assert.True(Sees(text), text));
        LookAt(hub, 6);
        Assert.True(Sees("Phase 2 of 3"));
        LookAt(hub, 0);
        Press("Review");
        RunUntil(() => Sees("Events – The Soup Regatta"));
        Rest();
        // The review is shown while the board stays entered, whereas the result has a panel of its
        // own.
        Assert.True(hub.isEntered);
    }

    [Fact]
    public void WhoEndsAnEventComesBackToTheBoard()
    {
        Open<EventHUB>();
        Press("See the result");
        Shown<EventResolutionPanel>();
        Answer("Claim");
        Shown<EventHUB>();
    }

    [Fact]
    public void AnEventThatTheServerHasClosedIsOnlyPast()
    {
        LoadConfig();
        SignInAsVeteran();
        // Without this check the last line would also pass for a player who hadn't had the event
        // to begin with.
        Assert.NotNull(GameEvent.FindByInstanceId(9156));
        Server.Edit(player => player.Hidden["past_events"]![0]!["instance_id"] = 9156);
        Open<EventHUB>();
        Assert.Null(GameEvent.FindByInstanceId(9156));
    }

    /// <summary>The season's stall hangs before all others, and whoever looks at the board hears when it leaves.</summary>
    [Fact]
    public void TheStallComesFirstAndItsEndIsTold()
    {
        var hub = Open<EventHUB>();
        var stall = Game.SeasonalEventShop.SeasonalEventShopRoot.Get;
        var first = SceneTree.FindAll<EventHUBCard>().MinBy(card => card.Rect.Position.X)!;
        Assert.Contains(first.Object.GetAllInChildren<Text>(), text => text.Value == stall.Title);
        Merge(stall, "{'end_time': '2020-01-01T00:00:00.000Z'}");
        Character.Get.EventsChanged.Raise();
        RunUntil(() => Sees("The stall has packed up"));
        Assert.False(hub.isEntered);
    }

    [Fact]
    public void WhileTheBoardIsOpenACountingIsShownAtOnce()
    {
        var hub = Open<EventHUB>();
        LookAt(hub, 6);
        Assert.True(Sees("Phase 2 of 3"));
        GameEventService.OnPhaseCalculationStarted(9154);
        Rest();
        Assert.True(hub.isEntered);
        // The poster is brought back into view first, since its text would also be missing if the
        // list had merely scrolled away.
        LookAt(hub, 6);
        Assert.True(GameEvent.FindByInstanceId(9154)!.IsCalculatingCurrentPhase);
        Assert.False(Sees("Phase 2 of 3"));
    }
}
