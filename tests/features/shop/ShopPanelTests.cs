using Core.Service;
using Game.Offers;
using Game.Shop;
using Game.Shop.FeaturedCrew;

namespace Tests.Features.Shop;

/// <summary>What a captain does in the shop.</summary>
public sealed class ShopPanelTests : GameTest
{
    public ShopPanelTests()
    {
        LoadConfig();
        SignInAsVeteran();
        SignInToPlatform();
        LoadPanels();
        ServiceManager.ProvideWithDefaultContainer(new StoreService());
        ServiceManager.ProvideWithDefaultContainer(new BundleInsightsProvider());
    }

    [Fact]
    public void APackIsOpenedAndTheShopIsThereAgain()
    {
        var hasLeft = false;
        ShopPanel.OpenAsync(() => hasLeft = true).Forget();
        Shown<ShopPanel>();
        Assert.True(Sees("Crew for Every Ship"));
        var crew = Character.Get.crew.Count;
        Press("Open one free");
        Shown<PurchaseResultsPanel>();
        Assert.Equal(crew + 1, Character.Get.crew.Count);
        Answer("Continue");
        Shown<ShopPanel>();
        Assert.False(hasLeft);
        Press("backBtn");
        RunUntil(() => hasLeft);
    }

    [Fact]
    public void EachTabHasItsStallsAndKeepsThem()
    {
        ShopPanel.OpenAsync(store: "honor").Forget();
        Shown<ShopPanel>();
        Assert.True(Sees("The Hall of Honour") && Sees("Compass Citation"));
        foreach (var (tab, seen) in new[] { ("Supplies", "The Galley's Best"), ("Prisms", "100 Prisms"), ("Visitors", "Far Travellers") })
        {
            Press(tab);
            Rest();
            Assert.True(Sees(seen), seen);
        }
        UIMgr.Instance.ClosePanel<ShopPanel>();
        ShopPanel.OpenAsync().Forget();
        Shown<ShopPanel>();
        Assert.True(Sees("Far Travellers"));
    }
}
