using Game;
using Game.Shop;
using KelmSpace;

namespace Tests.Features.Shop;

/// <summary>Many screens lead into the shop. From there the player comes back to them.</summary>
public sealed class WaysToTheShopTests : ShopTest
{
    public static TheoryData<string> Panels => EveryPanelTests.Panels;

    [Theory]
    [MemberData(nameof(Panels))]
    public void WhoeverLooksForPrismsComesBack(string name)
    {
        var panel = Open(NavigationIndex.GetPanelTypeNamed(name)!);
        if (panel is ShopPanel || panel.Object.GetAllInChildren<BalanceButton>().Find(balance => balance.currency == Currency.PremiumPurchasable && balance.Object.IsVisibleInHierarchy()) is not { } prisms) return;
        Logged.Clear();
        prisms.Object.Get<Button>()!.OnClick.Raise();
        Shown<ShopPanel>();
        Assert.True(Sees("Prisms and Good Names"));
        Press("backBtn");
        RunUntil(() => panel.isEntered && !UIMgr.Instance.IsPanelOpen<ShopPanel>());
        Rest();
        Assert.Empty(Logged.Where(entry => entry.Level >= LogLevel.Warning).Select(entry => entry.Message));
    }

    [Fact]
    public void CrewIsFoundWhereItIsSold()
    {
        var service = Run(CrewSourceService.InitializeAsync(5));
        var sources = service.MerchandisingSources(Character.Get.crew.Find(crew => crew.Symbol == "ilka_voss")!);
        Assert.Contains(sources, source => (source.Key, source.Listing) == (ShopPanel.CrewStore, "lamplighters_one"));
        CrewSourceService.GoToSource(sources.Find(source => source.Key == ShopPanel.HonorStore)!);
        Shown<ShopPanel>();
        Assert.True(Sees("The Hall of Honour"));
    }

    [Fact]
    public void CrewThatAnEventIsAboutIsWonThere()
    {
        var service = Run(CrewSourceService.InitializeAsync(5));
        var source = service.MerchandisingSources(Character.Get.crew.Find(crew => crew.Symbol == "ilka_voss")!)[0];
        Assert.Equal((CrewSource.EventStore, "lanterns_over_ostra"), (source.Key, source.Listing));
        CrewSourceService.GoToSource(source);
        Shown<EventsIntroPanel>();
        Assert.True(Sees("Lanterns over Ostra"));
    }

    [Fact]
    public void TheLiftLeadsBackIntoTheShop()
    {
        var hasLeft = false;
        ShopPanel.OpenAsync(() => hasLeft = true, ShopPanel.HonorStore).Forget();
        Press(Shown<ShopPanel>().Object.GetInChildren<ShopVipProgressDisplay>()!.Object.Get<Button>()!);
        Shown<VipPanel>();
        Answer("storeBtn");
        Assert.True(Sees("Prisms and Good Names"));
        Press("backBtn");
        RunUntil(() => hasLeft);
    }
}
