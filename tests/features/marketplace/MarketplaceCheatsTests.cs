/*
 * Types MARKETPLACE commands into the console through Say and looks for phrases in the text it
 * returns. The first test covers wrong arguments, the second walks through one session whose steps
 * build on each other.
 */
using Tests.DevTools;

namespace Tests.Features.Marketplace;

/// <summary>The market from the console.</summary>
public sealed class MarketplaceCheatsTests : ConsoleTest
{
    /// <summary>
    /// Contains is used, so the usage text may stand among other output.
    /// </summary>
    [Theory]
    [InlineData("MARKETPLACE trade", "MARKETPLACE")]
    [InlineData("MARKETPLACE sell officer_keystone 1", "MARKETPLACE sell <archetype> <quantity> <price>")]
    [InlineData("MARKETPLACE sell officer_keystone one 5", "MARKETPLACE sell <archetype> <quantity> <price>")]
    [InlineData("MARKETPLACE listingfeerate now", "MARKETPLACE listingfeerate")]
    public void AWrongUseIsAnsweredWithTheRightOne(string line, string answer) => Assert.Contains(answer, Say(line));

    [Fact]
    public void TradesAndSearchesArePrinted()
    {
        // Bots and dummy orders go first, or the sale below might be filled at once and the
        // searches would count strangers' offers.
        Assert.Contains("Bot traders have been killed.", Say("MARKETPLACE killbots"));
        Assert.Matches("Destroyed [1-9][0-9]* dummy orders", Say("MARKETPLACE depopulate"));
        // Written in capitals on purpose: commands are found regardless of case.
        var sold = Say("MARKETPLACE SELL officer_keystone 2 70");
        Assert.Contains("Create sale listing request sent", sold);
        Assert.Contains("Order Fill Status: Unfilled\n        id: ", sold);
        Assert.Contains("quantity: 2", sold);
        Assert.Contains("Located 2 sale listings for officer_keystone\n    Order 1:", Say("MARKETPLACE locatemysales officer_keystone"));
        // The search for offers leaves out the captain's own, so it finds 0 while two of them
        // stand.
        Assert.Contains("Located 0 sale listings for officer_keystone.", Say("MARKETPLACE locatesales officer_keystone"));
        // Stays unfilled although the captain's own sale stands at 70: nobody buys from himself.
        Assert.Contains("Order Fill Status: Unfilled", Say("MARKETPLACE quickbuy officer_keystone 70"));
        Assert.Matches("Created [1-9][0-9]* dummy orders", Say("MARKETPLACE populate 300"));
        // 3 minutes at 20 actions each make the 60 that are announced.
        Assert.Contains("Bot traders enabled! 60 bot actions scheduled across the next 3 minutes.", Say("MARKETPLACE enablebots 3 20 5"));
        Assert.Contains("Listing Fee Rate: 0", Say("MARKETPLACE listingfeerate"));
        Assert.Contains("Complete!", Say("MARKETPLACE manifest"));
        Assert.Contains("Request failed", Say("MARKETPLACE claimsale 1"));
    }
}
