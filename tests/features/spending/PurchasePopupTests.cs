/*
 * Drives the purchase popup from outside, as a player would: a test builds a purchase, shows it,
 * compares the visible texts as one string and presses buttons by caption. The constructor signs
 * in a veteran whose balances the expected numbers rest on, and a test that needs other balances
 * applies them first. Completed purchases are counted in one field, so an outcome is mostly
 * checked as a pair of that count and whether the popup is still entered. The cases run from
 * purchases that need no question to shortages, exchanges, daily limits and currencies that are
 * not sold.
 */
using LocalServer;

namespace Tests.Features.Spending;

/// <summary>What lies between the player and spending something.</summary>
public sealed class PurchasePopupTests : GameTest
{
    /// <summary>
    /// Raised by the completion callback that Buy attaches. xUnit makes a new instance for each
    /// test case, so the count starts at 0 each time.
    /// </summary>
    private int _bought;

    public PurchasePopupTests()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
    }

    private static Account Account => Account.Instance;

    /// <summary>
    /// The exclamation mark only quiets the compiler. Before the first showing this may still be
    /// null, which the pattern in Show tolerates.
    /// </summary>
    private static PurchasePopupPanel Panel => UIMgr.Instance.FindPanel<PurchasePopupPanel>()!;

    /// <summary>
    /// Joins the active, non-empty texts in the order in which the hierarchy yields them, so moving
    /// a label changes the expected strings. A blank line within a text becomes a space: the
    /// message and its price read as "Paint the hull? That costs 50 Merits."
    /// </summary>
    private static string Shown => string.Join(" | ", Panel.Object.GetAllInChildren<Text>().Where(text => text.Object.IsActive && text.Value.Length > 0).Select(text => text.Value.Replace("\n\n", " ")));

    /// <summary>
    /// Returns the builder before it is shown, so that a test can add a message or title. A later
    /// OnCompletion takes the place of the counter set here.
    /// </summary>
    private PurchasePopupPanel.Builder Buy(int amount, Currency currency) => PurchasePopupPanel.Build().Cost(new(amount, currency)).OnCompletion(() => _bought++);

    private static void Show(PurchasePopupPanel.Builder purchase)
    {
        // A null result means that the purchase went through without a popup, so this helper
        // serves only purchases that are expected to ask or explain.
        Assert.NotNull(purchase.Show());
        RunUntil(() => Panel is { isEntered: true });
        Frames(20);
    }

    /// <summary>
    /// The rows stand on both sides of each limit: 100 Merits pass and 101 are asked about,
    /// likewise 1,000 and 1,001 Honour. For Credits the balance counts too: 9,000 pass for the
    /// veteran but are asked about when he owns 10,364. A large share alone isn't enough, for 4,000
    /// out of 4,100 pass.
    /// </summary>
    [Theory]
    [InlineData(Currency.PremiumPurchasable, 1, true)]
    [InlineData(Currency.PremiumEarnable, 100, false)]
    [InlineData(Currency.PremiumEarnable, 101, true)]
    [InlineData(Currency.Honor, 1000, false)]
    [InlineData(Currency.Honor, 1001, true)]
    [InlineData(Currency.Nonpremium, 9000, false)]
    // A beginner, for whom this is nearly all.
    [InlineData(Currency.Nonpremium, 9000, true, 10_364)]
    [InlineData(Currency.Nonpremium, 4000, false, 4100)]
    public void OnlyMuchAtOnceIsAskedFor(Currency currency, int amount, bool isAsked, int? credits = null)
    {
        if (credits is { } owned) Apply($"'player': {{'id': {Account.id}, 'money': {owned}}}");
        // The tuple is evaluated from left to right, so Show has run before the count is read.
        // Without a question the completion must have run within that call, hence 1.
        Assert.Equal((isAsked, isAsked ? 0 : 1), (Buy(amount, currency).Show() is not null, _bought));
        // Without a cost there is nothing to ask, so Show returns null here too.
        Assert.Null(PurchasePopupPanel.Build().OnCompletion(() => _bought++).Show());
    }

    [Fact]
    public void APurchaseGoesAheadOnceAndOnlyWhenConfirmed()
    {
        // By amount alone 50 Merits would pass unasked, as 100 do in the theory above. With a text
        // of its own the purchase is put to the player all the same.
        Show(Buy(50, Currency.PremiumEarnable).TitleKey("GoToVip").Message("Paint the hull?").ButtonLabel("Paint"));
        Assert.Equal("VIP Levels | Paint the hull? That costs 50 Merits. | Cancel | Paint", Shown);
        Press("Cancel");
        Assert.Equal((0, false), (_bought, Panel.isEntered));

        // The title is not that of the showing before, and a second press finds nothing.
        Show(Buy(12_000, Currency.Honor));
        Assert.Equal("Confirm Purchase | That costs 12,000 Honour. | Cancel | OK", Shown);
        var confirm = Panel.Object.GetInChildren<BuyButton>()!;
        // Both clicks are raised on the same button with no frame between them, so the first one
        // has to settle the purchase within its own call.
        confirm.OnClick.Raise();
        confirm.OnClick.Raise();
        Assert.Equal((1, false), (_bought, Panel.isEntered));
    }

    [Fact]
    public void OneOfSomethingIsNotCalledMany()
    {
        Show(Buy(1, Currency.ShuttleRentalTokens).Message("It needs no bay."));
        Assert.Contains("That costs 1 Shuttle Charter.", Shown);
    }

    /// <summary>The popup has closed by then, and must not close the next one.</summary>
    [Fact]
    public void OnePurchaseMayLeadToTheNext()
    {
        // The second OnCompletion replaces the counter from Buy, so the first purchase opens the
        // second and counts nothing. That is why the count is 1 and not 2 at the end.
        Show(Buy(50, Currency.PremiumEarnable).Message("First?").OnCompletion(() => Buy(60, Currency.PremiumEarnable).Message("Second?").Show()));
        Press("OK");
        Frames(20);
        Assert.True(Panel.isEntered);
        Assert.Contains("Second?", Shown);
        Press("OK");
        Assert.Equal((1, false), (_bought, Panel.isEntered));
    }

    [Fact]
    public void WhatIsLackingIsExchangedAndThePurchaseWaitsForTheNextAttempt()
    {
        Show(Buy(3, Currency.CadetTickets).DisableQuellonTimerText());
        // He holds 1 ticket of the 3, so 2 are lacking, and they cost 100 Merits together.
        Assert.Equal("Not Enough Tickets | You need 2 more Cadet Tickets. Would you like to buy more? | Bought today: 0 of 6 | x2 | Cancel | Buy for | 100 Merits", Shown);

        // Only the first exchange fails. The popup has to outlast the error, or the second press
        // below would find no button.
        Server.Switches.Faults["player/exchange_currency"] = Fault.Once(503);
        Press("Buy for");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Press("OK");
        Frames(20);
        Assert.True(Panel.isEntered);

        Press("Buy for");
        RunUntil(() => !Panel.isEntered);
        // The exchange fills the tickets up from 1 to 3 and does no more, so the count is still 0.
        // The same purchase then finds enough and completes without a popup.
        Assert.Equal((0, 2250, 3), (_bought, Account.premiumEarnable, Account.GetCurrency(Currency.CadetTickets)));
        Assert.Null(Buy(3, Currency.CadetTickets).Show());
        Assert.Equal(1, _bought);
    }

    [Fact]
    public void ABalanceThatHasFallenIsExplained()
    {
        Show(Buy(50, Currency.PremiumEarnable).Message("Paint the hull?"));
        // The balance falls while the question is open. The press on OK checks it anew and turns
        // the popup into an explanation: 50 less 20 leaves 30 to find.
        Apply($"'player': {{'id': {Account.id}, 'premium_earnable': 20}}");
        Press("OK");
        Assert.Equal("Not Enough Merits | Paint the hull? That costs 50 Merits. You need 30 more Merits. You receive Merits for the day's tasks, for achievements, and with each new level. | Cancel | Today's tasks", Shown);
        Press("Cancel");
        Assert.Equal((0, false), (_bought, Panel.isEntered));
    }

    /// <summary>He hears what it would have been, and what it costs. There is nothing to agree to, not even to a large amount.</summary>
    [Fact]
    public void WhoCannotPayIsNotAskedWhetherHeWants()
    {
        Apply($"'player': {{'id': {Account.id}, 'premium_earnable': 20, 'honor': 20}}");
        Show(Buy(50, Currency.PremiumEarnable).Message("Paint the hull?"));
        Assert.StartsWith("Not Enough Merits | Paint the hull? That costs 50 Merits. You need 30 more Merits.", Shown);
        Press("Cancel");
        // 12,000 Honour is far above the limit for asking, but the shortage is looked at first.
        Show(Buy(12_000, Currency.Honor));
        Assert.StartsWith("Not Enough Honour", Shown);
    }

    /// <summary>An exchange for more than the player has says so, in place of a button that does nothing.</summary>
    [Fact]
    public void AnExchangeThatIsTooDearIsExplained()
    {
        Apply($"'player': {{'id': {Account.id}, 'premium_earnable': 20}}");
        Show(Buy(3, Currency.CadetTickets));
        Press("Buy for");
        // The 2 missing tickets cost 100 Merits and he has 20, so 80 are lacking. The popup now
        // speaks of Merits instead of tickets.
        Assert.StartsWith("Not Enough Merits | You need 80 more Merits.", Shown);
    }

    [Fact]
    public void EnergyIsSoldUntilItIsFull()
    {
        PurchasePopupPanel.OpenExchange(Currency.Energy, "");
        RunUntil(() => Panel is { isEntered: true });
        Frames(20);
        Assert.Contains("Next unit in", Shown);
        Press("Buy for");
        // The popup is gone right after the press, while the new Energy is waited for separately
        // below.
        Assert.False(Panel.isEntered);
        RunUntil(() => Account.GetCurrency(Currency.Energy) == 101);
        Show(PurchasePopupPanel.Build().Exchange(Currency.Energy));
        Assert.Equal("All Full | You have all the Energy that you can hold. Use some first. | Energy is full | OK", Shown);
    }

    [Fact]
    public void ALimitLeadsToTheVipLevels()
    {
        // For this many the popup names the daily limit, where the lack of a few Cadet Tickets
        // brought an offer to exchange.
        Show(Buy(20, Currency.PvpTickets));
        Assert.StartsWith("No More Tickets Today | Arena Tickets can be bought 6 times a day. Tomorrow there is more. A higher VIP level raises this limit.", Shown);
        Press("VIP Levels");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<VipPanel>());
        Assert.False(Panel.isEntered);
    }

    [Fact]
    public void WhoLacksHonorIsLedToTheCrew()
    {
        Apply($"'player': {{'id': {Account.id}, 'honor': 20}}");
        Show(Buy(50, Currency.Honor));
        Assert.Contains("You receive Honour when a crew member leaves with thanks.", Shown);
        Press("To the Crew");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<CrewDetailsPanel>());
        // Being led to the crew ends the popup without completing the purchase.
        Assert.Equal((0, false), (_bought, Panel.isEntered));
    }

    [Fact]
    public void WhatNobodySellsIsSaid()
    {
        Show(PurchasePopupPanel.Build().Exchange(Currency.Honor));
        Assert.StartsWith("Honour | Honour cannot be bought at the moment.", Shown);
        // Shown while the popup before is still open, so its texts must replace the old ones. No
        // currency is named, hence the general title.
        Show(PurchasePopupPanel.Build().VipLimitHit());
        Assert.Equal("That Is All for Today | A higher VIP level raises this limit. | Cancel | VIP Levels", Shown);
    }
}
