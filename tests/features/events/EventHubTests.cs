using Game;

namespace Tests.Features.Events;

/// <summary>The notice board with all events, and what tells of them.</summary>
public sealed class EventHubTests : GameTest
{
    [Fact]
    public void EachPosterSaysHowItsEventStands()
    {
        var hub = Open<EventHUB>();
        // All that there is, with those that are past last.
        Assert.Equal(17, hub.Count);
        Assert.All(["End event", "Review", "Counting points", "Claim reward", "Phase 2 of 3"], text => Assert.True(Sees(text), text));
        Press("Review");
        RunUntil(() => Sees("– The Soup Regatta"));
        Rest();
        Assert.True(hub.isEntered);
    }

    [Fact]
    public void AnEventThatTheServerHasClosedIsOnlyPast()
    {
        LoadConfig();
        SignInAsVeteran();
        Assert.NotNull(GameEvent.FindByInstanceId(9156));
        Server.Edit(player => player.Hidden["past_events"]![0]!["instance_id"] = 9156);
        Open<EventHUB>();
        Assert.Null(GameEvent.FindByInstanceId(9156));
    }

    [Fact]
    public void WhileTheBoardIsOpenACountingIsShownAtOnce()
    {
        Open<EventHUB>();
        GameEventService.OnPhaseCalculationStarted(9154);
        Rest();
        Assert.True(UIMgr.Instance.IsPanelOpen<EventHUB>());
        Assert.True(GameEvent.FindByInstanceId(9154)!.IsCalculatingCurrentPhase);
        Assert.False(Sees("Phase 2 of 3"));
    }
}
