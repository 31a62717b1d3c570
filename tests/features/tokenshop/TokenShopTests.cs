/*
 * Buys from the token shop on the local server, partly by messages alone and partly through its
 * panels. The constructor signs in a veteran, loads the content and the panels and asks for the
 * shop once, so that Shop is filled before a test reads it. A change made with Server.Edit shows
 * in Shop only after another Ask. Time.Leap moves the clock, for goods that are due later and for
 * the turn of the day.
 */
using Game.SeasonalEventShop;

namespace Tests.Features;

/// <summary>The stall that takes tokens.</summary>
public sealed class TokenShopTests : GameTest
{
    public TokenShopTests()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadContent();
        LoadPanels();
        Ask();
    }

    private static SeasonalEventShopRoot Shop => SeasonalEventShopRoot.Get;

    /// <summary>
    /// Looked up anew at each call, so a State read after a purchase or a refresh is the current
    /// one. A symbol that the shop doesn't have throws.
    /// </summary>
    private static SeasonalEventShopItem Item(string symbol) => Shop.ShopItems.First(item => item.Symbol == symbol);

    /// <summary>
    /// Fails at once if the refresh is refused, so that no test goes on with an old shop.
    /// </summary>
    private static void Ask() => Assert.False(Run(SeasonalEventShopMessages.RefreshShop().SendAsync(lockUI: false)).IsError);

    [Fact]
    public void GoodsAreBoughtWithTokensUntilTheyAreGone()
    {
        Assert.Equal((130, ShopItemState.AvailableLegendary, ShopItemState.LockedLegendary), (Shop.ConquestTokensBalance, Item("beacon_share").State, Item("vesper").State));
        int Buy(string symbol) => Run(SeasonalEventShopMessages.BuyShopItem(symbol, Shop.RunId).SendAsync(lockUI: false)).StatusCode;
        // Two lanterns at 18 tokens bring 130 down to 94 and use up the stock of two.
        Assert.Equal((200, 200), (Buy("lantern"), Buy("lantern")));
        Assert.Equal((94, ShopItemState.SoldOutItem), (Shop.ConquestTokensBalance, Item("lantern").State));
        // Sold out, not on the shelf yet, too dear, and from another season.
        Assert.Equal((400, 400), (Buy("lantern"), Buy("crown")));
        // This takes 90 of the 94 tokens. The 4 that are left can't pay for a second one, and they
        // must still be there after all the refusals.
        Assert.Equal(200, Buy("beacon_share"));
        Assert.Equal(400, Buy("beacon_share"));
        Assert.Equal(400, Run(SeasonalEventShopMessages.BuyShopItem("lamps", Shop.RunId + 1).SendAsync(lockUI: false)).StatusCode);
        Assert.Equal(4, Shop.ConquestTokensBalance);
    }

    [Fact]
    public void WhatWasBoughtIsCountedAndOnlyDevelopersGiveThemselvesTokens()
    {
        var popup = Run(UIMgr.Instance.EnsurePanelAsync<SpecialRewardPopup>());
        popup.ShowSeasonalEventReward(Item("lantern"));
        // Nothing has been bought in this test, so the 1 is the lantern that the popup is just
        // showing, counted against the limit of 2.
        RunUntil(() => Sees("1 of 2 bought"));
        popup.RequestSkip();
        Rest();
        // Without any claimed entitlement the account is no developer's, and the server answers
        // the cheat with 403.
        Server.Edit(player => player.Account["entitlements"]!["claimed"]!.AsArray().Clear());
        Assert.Equal(403, Run(SeasonalEventShopMessages.SetEventTokensCheat(500).SendAsync(lockUI: false)).StatusCode);
    }

    [Theory]
    [InlineData(10, "You don't have enough tokens")]
    [InlineData(18, "for 18 tokens?")]
    public void NobodyIsAskedToBuyWhatHeCannotPay(int tokens, string said)
    {
        Server.Edit(player => player["seasonal_event_shop_root"]["conquest_tokens_balance"] = tokens);
        Ask();
        var panel = Open<SeasonalEventShopPanel>();
        Rest();
        // Many goods have a button called buyButton, so the view that shows the lantern's name is
        // found first and the button is then looked for only inside it. Single fails if either is
        // missing or there are two.
        Press(panel.Object.GetAllInChildren<SeasonalEventShopItemView>().Single(view => view.Object.GetAllInChildren<Text>().Exists(text => text.Value == Item("lantern").Name))
            .Object.GetAllInChildren<Button>().Single(button => button.Name == "buyButton"));
        Assert.Contains(said, string.Concat(Shown<ConfirmationPopupPanel>().Object.GetAllInChildren<Text>().Select(text => text.Value)));
    }

    /// <summary>It is the first thing that an evening shows, mostly to somebody without tokens.</summary>
    [Fact]
    public void EnterLeadsOnFromTheAnnouncement()
    {
        Server.Edit(static player => player["seasonal_event_shop_root"]["conquest_tokens_balance"] = 0);
        Ask();
        Open<SeasonalEventShopIntroPanel>();
        Rest();
        Player.Press(Key.Enter);
        Shown<SeasonalEventShopPanel>();
    }

    /// <summary>What is due is put on the shelf while one looks, the day's tokens begin anew, and after the season comes the next.</summary>
    [Fact]
    public void TheStallLivesThroughDaysAndSeasons()
    {
        Open<SeasonalEventShopPanel>();
        // The second condition covers a vesper that has already come onto the shelf, when no
        // countdown is shown any more.
        RunUntil(() => Sees("Available in") || Item("vesper").State == ShopItemState.AvailableLegendary);
        Time.Leap(TimeSpan.FromMinutes(2));
        // There is no Ask here: the open panel itself has to fetch what has become available.
        RunUntil(() => Item("vesper").State == ShopItemState.AvailableLegendary);
        UIMgr.Instance.ReturnToHUD();
        Time.Leap(TimeSpan.FromDays(1));
        Ask();
        Assert.Equal(0, Shop.ConquestsEarnedToday);
        var run = Shop.RunId;
        // An end in the past makes the next refresh start a new season: the run goes up by one,
        // its announcement counts as unseen, and the end lies more than 20 days ahead again.
        Server.Edit(player => player["seasonal_event_shop_root"]["end_time"] = "2020-01-01T00:00:00.000Z");
        Ask();
        Assert.Equal((run + 1, false), (Shop.RunId, Shop.IsAnnouncementSeen));
        Assert.True(Shop.TimeTillSeasonEnd > TimeSpan.FromDays(20));
    }
}
