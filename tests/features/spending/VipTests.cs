/*
 * Compares the client's table of VIP levels with what the server grants at the lowest, a middle
 * and the highest level. The level is set on the server, a day passes and the player is loaded
 * again, and only then are limits, bonuses and crew rules read.
 */
namespace Tests.Features.Spending;

/// <summary>The table of VIP levels, and what the server gives.</summary>
public sealed class VipTests : GameTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(10)]
    public void WhatTheTablePromisesIsGiven(int level)
    {
        LoadConfig();
        SignInAsVeteran();
        // The room for crew is noted before the level changes, as the base for the difference
        // below.
        var (account, room) = (Account.Instance, Character.Get.crewLimit);
        Server.Edit(player => player.Account["vip_level"] = level);
        // Limits and tickets are counted by the day, so a new day has to begin under the new
        // level.
        Time.Leap(TimeSpan.FromDays(1));
        LoadPlayer();

        var table = ConfigFromServer.Instance.vip.values;
        int Limit(Currency currency) => account.FindExchange(currency)!.ExchangeRate(1).exchangeLimit;
        Assert.Equal(
            (table.replicatorUses![level], table.energyExchangesPerDay![level], table.cadetTicketExchangesPerDay![level], table.pvpTicketExchangesPerDay![level], table.eventTickets![level]),
            (account.replicatorLimit, Limit(Currency.Energy), Limit(Currency.CadetTickets), Limit(Currency.PvpTickets), account.GetCurrency(Currency.EventTickets)));
        // The bonus is a percentage of 5,000 Credits, so each point adds 50: with 5% the exchange
        // yields 5,250.
        Assert.Equal(5000 + 50 * table.bonusNonpremium![level], account.FindExchange(Currency.Nonpremium)!.AmountPlusBonus);
        // The veteran starts at level 5, whose bonus is already in the noted room. For the row of
        // level 5 the difference is therefore 0.
        Assert.Equal(table.crewLimitBonus![level] - table.crewLimitBonus[5], Character.Get.crewLimit - room);

        Assert.Equal(table.minimumCrewLevelForAvatar![level] > 12, IsRefused("ottoline_marsh", 12));
        Assert.False(IsRefused("ottoline_marsh", 20));
        // Ottoline is lent already, and every level allows one.
        Assert.Equal((true, false), (Run(CrewMessages.Share(33).SendAsync(lockUI: false)).IsError, Run(CrewMessages.Share(33, 31).SendAsync(lockUI: false)).IsError));
    }

    /// <summary>
    /// Sets the level of the crew member on the server alone and then asks for the avatar, so the
    /// answer shows the server's own check.
    /// </summary>
    private bool IsRefused(string symbol, int level)
    {
        Server.Edit(player => player.Character["crew"]!.AsArray().First(member => (string)member!["symbol"]! == symbol)!["level"] = level);
        return Run(CharacterMessages.UpdateCrewAvatar(symbol).SendAsync(lockUI: false)).IsError;
    }
}
