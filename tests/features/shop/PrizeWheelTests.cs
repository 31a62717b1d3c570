/*
 * Plays the prize wheel through its panel against the local server: the way there and back, single
 * spins, failures, the change to a new wheel and the end of the prizes. Progress is read from the
 * screen, where Ticks counts the claimed tiles and IsRevealing tells by its button that a prize is
 * being unveiled. The player starts with 2 of 10 prizes claimed, so the first spin brings Ticks to
 * 3. Skip makes one whole spin and cuts the animations short.
 */
using Corvane.Ads;
using Game.Shop;
using LocalServer;

namespace Tests.Features.Shop;

/// <summary>Spinning the prize wheel, and what may come between a spin and its prize.</summary>
public sealed class PrizeWheelTests : ShopTest
{
    public override void Dispose()
    {
        // The provider is static, so a TestAdProvider left here would reach the tests that follow.
        VideoAds.AdProvider = new NullAdProvider();
        base.Dispose();
    }

    private static int Ticks => Tiles().Count(tile => tile.claimed);

    private static bool IsRevealing => App.Pressable.Find("expediteAnimationBtn") is not null;

    [Fact]
    public void TheShopLeadsToTheWheelAndTheWheelBackToTheShop()
    {
        var hasLeft = false;
        ShopPanel.OpenAsync(() => hasLeft = true, "crew").Forget();
        Shown<ShopPanel>();
        Answer("To the wheel");
        Shown<ZarvoWheelPanel>();
        Assert.False(UIMgr.Instance.IsPanelOpen<ShopPanel>());
        Assert.Equal((10, 2), (Tiles().Count, Ticks));
        Assert.Equal(Reward.Type.crew, Character.Get.zarvo!.drops[^1].reward!.type);
        Assert.True(Sees(Character.Get.zarvo.drops[^1].reward!.name!));

        Skip();
        Assert.Equal(3, Ticks);

        Answer("backBtn");
        Shown<ShopPanel>();
        Answer("backBtn");
        RunUntil(() => hasLeft);
    }

    /// <summary>Whoever pays for the spin.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewWheelWaitsForThePrizeOfTheOld(bool isFree)
    {
        VideoAds.AdProvider = new TestAdProvider();
        Open<ZarvoWheelPanel>();
        var merits = Account.Instance.GetCurrency(Currency.PremiumEarnable);
        Answer(isFree ? "Spin once free" : "Spin");
        // A spin may be over before its reveal is noticed, so either sign will do.
        RunUntil(() => IsRevealing || Ticks == 3);
        Assert.Equal(isFree, merits == Account.Instance.GetCurrency(Currency.PremiumEarnable));
        Time.Leap(TimeSpan.FromDays(1));
        // The day has changed, yet the third tick must come first. If the new wheel replaced the
        // old one at once, Ticks would fall to 0 without reaching 3.
        RunUntil(() => Ticks == 3);
        RunUntil(() => Ticks == 0);
        Assert.Equal(10, Tiles().Count);
    }

    [Fact]
    public void AWheelThatCannotBeFetchedSaysSoOnce()
    {
        // The wheel is removed on the server and the player loaded again, so the panel has nothing
        // to show and must fetch, which the fault then makes fail.
        Server.Edit(player => player.Character.Remove("zarvo"));
        LoadPlayer();
        Server.Switches.Faults["zarvo"] = Fault.Error(500);
        Run(Game.Shop.ShopPanel.OpenAsync());
        UIMgr.Instance.GotoPanel<ZarvoWheelPanel>();
        Shown<ErrorPanel>();
        Answer("OK");
        // These 720 frames leave time for a second error, which must not come.
        Frames(60 * 12);
        Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Server.Switches.Faults.Clear();
        Answer("backBtn");
        Shown<ShopPanel>();
        UIMgr.Instance.GotoPanel<ZarvoWheelPanel>();
        RunUntil(() => Tiles().Count == 10);
    }

    [Fact]
    public void AfterASpinThatFailedANewWheelStillComes()
    {
        Open<ZarvoWheelPanel>();
        Server.Switches.Faults["zarvo/spin"] = Fault.Error(503);
        Press("Spin");
        Shown<ErrorPanel>();
        Server.Switches.Faults.Clear();
        UIMgr.Instance.ClosePanel<ErrorPanel>();
        // A running spin holds back the new wheel. One that failed must not go on doing so, or
        // Ticks would never get to 0.
        Time.Leap(TimeSpan.FromDays(1));
        RunUntil(() => Ticks == 0);
        Answer("Spin");
        RunUntil(() => Ticks == 1);
    }

    [Fact]
    public void WhoHasWonEverythingIsToldSoAndSeesNoFilms()
    {
        VideoAds.AdProvider = new TestAdProvider();
        Open<ZarvoWheelPanel>();
        Assert.NotNull(App.Pressable.Find("Other prizes"));
        // Two prizes are already won, so eight spins bring the count from 3 to 10.
        for (var won = 3; won <= 10; won++)
        {
            Skip();
            Assert.Equal(won, Ticks);
        }
        Assert.True(Sees("You have won everything here. Other prizes come soon."));
        // The result is null only if neither button is found.
        Assert.Null(App.Pressable.Find("Spin") ?? App.Pressable.Find("Other prizes"));
    }

    /// <summary>Spins, and doesn't wait for the wheel.</summary>
    private static void Skip()
    {
        var won = Ticks;
        RunUntil(() => App.Pressable.Find("Spin") is not null);
        Press("Spin");
        RunUntil(() => IsRevealing || UIMgr.Instance.IsPanelOpen<PurchasePopupPanel>());
        // The last ones cost more than a day brings in.
        if (!IsRevealing) Answer("OK");
        RunUntil(() => IsRevealing);
        // The prize isn't ticked off until its reveal has ended.
        Assert.Equal(won, Ticks);
        Press("expediteAnimationBtn");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
        SpecialRewardPopup.Get().RequestSkip();
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
        Rest();
    }

    private static List<ItemDisplay> Tiles() =>
        [.. UIMgr.Instance.FindPanel<ZarvoWheelPanel>()!.Object.GetAllInChildren<ItemDisplay>().Where(static tile => tile.Object.IsActive)];
}
