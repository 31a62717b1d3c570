using LocalServer;

namespace Tests.Features.Shuttles;

/// <summary>The list of shuttles and factions.</summary>
public class ShuttleBayTests : GameTest
{
    [Fact]
    public void AnOfferThatRunsOutLeavesTheListAndTheServerHasAnother()
    {
        var bay = Open<ShuttleBayPanel>();
        var count = bay.Count;
        Assert.True(Sees("Soup Run"));
        Time.Leap(TimeSpan.FromSeconds(5401));
        Frames(70);
        Assert.False(Sees("Soup Run"));
        Assert.Equal(count - 1, bay.Count);
        ShuttleMessages.Update(850).Send();
        RunUntil(() => bay.Count == count);
        Assert.Empty(ServerLog);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATokenLeadsToItsMission(bool isVeteran)
    {
        LoadConfig();
        if (isVeteran) SignInAsVeteran();
        else
        {
            Server.Edit(player => player.Character["items"]!.AsArray().Add(Records.Item(new World().Find("items", "ostran_charter")!, player.NextId(), 1)));
            LoadPlayer();
        }
        Open<ShuttleBayPanel>();
        Press("Start mission");
        RunUntil(() => UIMgr.Instance.FindPanel<ShuttlePanel>() is { isEntered: true });
        Frames(30);
        Assert.True(Sees("Letters for the Ring"));
        Assert.Empty(ServerLog);
    }

    [Fact]
    public void ABayIsBoughtForWhatItCosts()
    {
        Open<ShuttleBayPanel>();
        var (bays, price) = (Character.Get.shuttleBays, Character.Get.nextShuttleBayCost!.amount);
        var owned = Account.Instance.premiumEarnable;
        Press("bays free");
        RunUntil(() => UIMgr.Instance.FindPanel<PurchasePopupPanel>() is { isEntered: true });
        Frames(30);
        Server.Switches.Delay = TimeSpan.FromMilliseconds(100);
        Press("OK");
        // Nobody is to buy a second one because the first is late.
        RunUntil(() => UIMgr.Instance.IsAnyUILocked);
        RunUntil(() => Character.Get.shuttleBays > bays);
        Assert.Equal(owned - price, Account.Instance.premiumEarnable);
    }
}
