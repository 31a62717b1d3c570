namespace Tests.Features.Events;

/// <summary>The adventures of events, in which the player hands items over.</summary>
public class GatherTests : GameTest
{
    [Fact]
    public void AGiftBringsPointsAndTakesTheItems()
    {
        SignInAsVeteran();
        Server.Edit(player => OtherEvents.AddTo(player, Time.GetUtcNow()));
        LoadPlayer();
        var e = GameEvent.FindByInstanceId(9163)!;
        var pool = ((GameEvent.GatherEventContent)e.content!).gather_pools[0];
        var (bandages, lamp) = (pool.adventures[0], pool.adventures[1]);
        Assert.Equal((true, 40, false, 250), (bandages.Satisfied, bandages.VictoryPointReward, lamp.Satisfied, lamp.VictoryPointReward));
        Assert.Equal(e.CurrentPhaseGoals![0], pool.Goal);

        var (points, owned) = (e.victory_points, Character.Get.GetItemCount(3010));
        var isDone = false;
        lamp.Complete(_ => isDone = true);
        Assert.DoesNotContain(Http.InFlight, request => request.Address.Contains("gather"));
        bandages.Complete(_ => isDone = true);
        RunUntil(() => isDone);
        Assert.Equal((points + 40, owned - 7, 1), (e.victory_points, Character.Get.GetItemCount(3010), pool.adventures.Count));
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(4, false)]
    public void DemandsForTheSameItemAddUp(int owned, bool isEnough)
    {
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'items': [{{'id': 1, 'archetype_id': 30, 'quantity': {owned}}}]}}}}");
        Assert.Equal(isEnough, Read<Demands>("{'demands': [{'archetype_id': 30, 'count': 3}, {'archetype_id': 30, 'count': 2}]}").Satisfied);
        Assert.True(new Demands().Satisfied);
    }
}
