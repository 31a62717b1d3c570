using App;
using Game.Activities;
using Game.CrewCrafting;
using Game.Shop;
using Tests.Features.Shop;

namespace Tests.UI;

/// <summary>From the day's tasks the player goes far, and is back at them in the end.</summary>
public sealed class WayBackTests : ShopTest
{
    private readonly ActivitiesPanel _tasks;

    public WayBackTests()
    {
        Open<HUD>();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<HUDHideable>());
        _tasks = Open<ActivitiesPanel>();
        // A choice that a voyage has brought would come first.
        Character.Get.BeholdRewardRolls.Clear();
        // As the button of a task does.
        UIMgr.Instance.CloseAll();
    }

    public static TheoryData<string> Areas => [.. GamePlaces.All.SelectMany(static place => place.Tasks)];

    [Theory]
    [MemberData(nameof(Areas))]
    public void EachTaskLeadsToItsPlaceAndBack(string area)
    {
        NavigationHelper.NavigateToArea(area);
        Rest();
        var reached = UIMgr.Instance.AllPanels.Where(static panel => panel is { isEntered: true, IsPlace: true }).Select(static panel => panel.GetType().Name).ToList();
        // Some things are done at home and on the star map.
        if (reached.Count > 0) LeaveForTheTasks(string.Join(", ", reached));
    }

    [Fact]
    public void APurchaseLeadsBackIntoTheShopAndThenToTheTasks()
    {
        var shop = Run(ShopPanel.OpenAsync(store: ShopPanel.HonorStore))!;
        shop.ShowResultsAfterPurchase(new() { symbol = ShopPanel.HonorStore }, new() { rewards = new() { loot = [RewardSamples.Money(Currency.Nonpremium, "nonpremium", 300)] } });
        Shown<PurchaseResultsPanel>();
        Answer("Continue");
        Shown<ShopPanel>();
        Assert.True(Sees("The Hall of Honour"));
        LeaveForTheTasks("the shop");
    }

    [Fact]
    public void TheAdviceAfterADefeatLeadsBackToItAndThenToTheTasks()
    {
        var member = Character.Get.crew[^1];
        RewardsPanel.Build().Success(false).Crew([member]).Show();
        Shown<RewardsPanel>();
        Answer("To your crew");
        Assert.Equal(member, Shown<CrewDetailsPanel>().SelectedCrew);
        UIMgr.Instance.FindPanel<CrewDetailsPanel>()!.Return();
        RunUntil(() => Pressable.Find("To your crew") is not null);
        Answer("Continue");
        RunUntil(() => _tasks.isEntered);
    }

    [Fact]
    public void WhoeverHasWelcomedSomebodyIsBackAtTheTasks()
    {
        Open<CrewCraftingRewardMoment>();
        Answer(LanguageManager.Get("CrewCraftingContinue"));
        Shown<CrewCraftingPanel>();
        LeaveForTheTasks("synthesis");
    }

    private void LeaveForTheTasks(string from)
    {
        for (var i = 0; i < 4 && !_tasks.isEntered; i++)
        {
            Frames(30);
            UIMgr.Instance.OnEscapeKeyPressed();
            Rest();
            // Whoever leaves a voyage for the first time is told that it goes on.
            if (UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>()) Answer("Leave");
        }
        Assert.True(_tasks.isEntered, $"From {from} nothing leads back");
    }
}
