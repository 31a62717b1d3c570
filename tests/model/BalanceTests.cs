/*
 * Checks how balances of energy, tickets and intel follow from a reply and the game clock. A test
 * applies JSON that says how many seconds ago counting began or how soon a reset comes, reads the
 * result through Account.Instance or the chargeable itself, then often leaps the clock and reads
 * again. No second reply arrives between the two reads, so a changed balance comes from the clock
 * alone. The clock and the signed-in captain are shared state, which makes the order of leaps and
 * replies matter.
 */
namespace Tests.Model;

/// <summary>Energy, tickets and intel, which grow with the clock between replies.</summary>
public class BalanceTests : GameTest
{
    private static Character Character => Character.Get;

    /// <summary>
    /// Wraps single-quoted JSON members into a player with captain 5. The doubled braces are
    /// literal ones inside the interpolated string.
    /// </summary>
    private static void ApplyCharacter(string fields) => Apply($"'player': {{'id': 1, 'character': {{'id': 5, {fields}}}}}");

    /// <summary>
    /// At 360 seconds a point, 3600 seconds give 10 points; the next is a whole 360 away and the
    /// other 89 follow, 32400 in all. One second less gives 9 points with 1 second to go. Null
    /// marks a full balance: growth stops at 100, overflow counts on top of the maximum (100 + 5,
    /// whatever the clock says), and a basis of -1 means full.
    /// </summary>
    [Theory]
    [InlineData(3600, 0, 10, 360, 360 + 360 * 89)]
    [InlineData(3599, 0, 9, 1, 1 + 360 * 90)]
    [InlineData(99 * 360 + 60, 0, 99, 300, 300)]
    [InlineData(1_000_000, 0, 100, null, null)]
    [InlineData(3600, 5, 105, null, null)]
    [InlineData(-1, 0, 100, null, null)]
    public void EnergyComesBackByTheClock(int secondsAgo, int overflow, int balance, int? next, int? full)
    {
        ApplyCharacter($"'replay_energy_max': 100, 'replay_energy_rate': 360, 'replay_energy_overflow': {overflow}, 'seconds_from_replay_energy_basis': {secondsAgo}");
        var energy = Character.energy;
        Assert.Equal((balance, next is not null), (Account.Instance.GetCurrency(Currency.Energy), Account.Instance.CurrencyIsBelowCap(Currency.Energy)));
        // Full rows have no countdown to compare, so they check the text and stop before the cast
        // of full below, which would throw on null.
        if (next is null)
        {
            Assert.Equal("Energy is full", Account.Instance.CurrencyTimerText(Currency.Energy));
            return;
        }
        Assert.Equal((next, full), (energy.SecondsToNextRegeneration, energy.SecondsToRegenerationCompletion));
        // Leaping by exactly the promised time must fill the energy, which ties the countdown to
        // the balance.
        Time.Leap(TimeSpan.FromSeconds((double)full!));
        Assert.Equal(100, energy.Balance);
    }

    [Fact]
    public void TheBalancesOfTheSamplePlayerGrow()
    {
        SignInAsVeteran();
        var account = Account.Instance;
        Assert.Equal((41, 1, 1_284_300), (account.GetCurrency(Currency.Energy), account.GetCurrency(Currency.CadetTickets), account.GetCurrency(Currency.Nonpremium)));
        Assert.Equal(("The Lamplighter's", 2, 5), (account.adaptiveOffer.title, Character.storedImmortals.Count, account.vipLevel));
        Time.Leap(TimeSpan.FromHours(1));
        // Integer division, as only whole points count.
        Assert.Equal(41 + 3600 / Character.energy.rate, account.GetCurrency(Currency.Energy));
        // Together with the hour above this makes a full day, enough for the tickets to reach
        // their maximum.
        Time.Leap(TimeSpan.FromHours(23));
        Assert.Equal((93, 3), (account.GetCurrency(Currency.Energy), account.GetCurrency(Currency.CadetTickets)));
        Assert.Equal((Character.pvpTickets!.max, Character.eventTickets!.max), (account.GetCurrency(Currency.PvpTickets), account.GetCurrency(Currency.EventTickets)));
    }

    [Fact]
    public void IntelWithoutACapGrowsForEver()
    {
        // 150 / 60 gives 2 whole points, and the overflow of 7 makes 9. A maximum of 0 doesn't
        // stop growth, but there is no completion to count down to, hence -1.
        var intel = Read<Chargeable>("{'currency': 'intel', 'max': 0, 'rate': 60, 'overflow': 7, 'seconds_from_basis': 150}");
        Assert.Equal((9, true, -1, "Intel is full"), (intel.Balance, intel.Regenerating, intel.SecondsToRegenerationCompletion, intel.BuildTimerText()));
        // Here 150 seconds are 2 points and 30 seconds towards the third. The remaining 30 seconds
        // plus 7 further points of 60 make 450 seconds, or 7m 30s.
        intel = Read<Chargeable>("{'currency': 'intel', 'max': 10, 'rate': 60, 'overflow': 0, 'seconds_from_basis': 150}");
        Assert.Equal((2, "Next intel in 30s, full in 7m 30s"), (intel.Balance, intel.BuildTimerText()));
    }

    [Fact]
    public void TicketsAreFullAgainOnceTheDayHasPassed()
    {
        // Event tickets are left out and read as 0. PvP tickets start above their maximum, so they
        // have no timer, and the reset must not cut them down to 3.
        ApplyCharacter("'cadet_tickets': {'current': 1, 'max': 3, 'reset_in': 60}, 'pvp_tickets': {'current': 5, 'max': 3, 'reset_in': 60}");
        Assert.Equal((1, 5, 0), (Account.Instance.GetCurrency(Currency.CadetTickets), Account.Instance.GetCurrency(Currency.PvpTickets), Account.Instance.GetCurrency(Currency.EventTickets)));
        Assert.Equal(("New tickets in 1m 0s", null), (Account.Instance.CurrencyTimerText(Currency.CadetTickets), Account.Instance.CurrencyTimerText(Currency.PvpTickets)));
        Time.Leap(TimeSpan.FromSeconds(61));
        Assert.Equal((3, 5), (Account.Instance.GetCurrency(Currency.CadetTickets), Account.Instance.GetCurrency(Currency.PvpTickets)));
        Assert.Null(Account.Instance.CurrencyTimerText(Currency.CadetTickets));
    }

    /// <summary>
    /// Windows run from 1 to 2, 12 to 13 and 18 to 19 o'clock. At 12:30 a claim 1200 seconds ago
    /// lies inside the open window and uses it up, so the next is 64800 - 45000 = 19800 seconds
    /// away; one 7200 seconds ago came before it opened and doesn't count. The boundary ignores
    /// claims and stays at 13:00, 1800 seconds off. After the last window both values are -1, with
    /// no look ahead to tomorrow.
    /// </summary>
    [Theory]
    [InlineData(11, -1, false, 3600, 3600)]
    [InlineData(12.5, -1, true, -1, 1800)]
    [InlineData(12.5, 1200, false, 19800, 1800)]
    [InlineData(12.5, 7200, true, -1, 1800)]
    [InlineData(19.5, -1, false, -1, -1)]
    public void FreeEnergyCanBeClaimedOnceInEachWindowOfTheDay(double hour, int claimedAgo, bool inClaimable, int secondsTo, int boundary)
    {
        // The hour is set before the reply because claimedAgo counts back from the reply's
        // arrival.
        Time.LeapToHour(hour);
        ApplyCharacter($"'boost_windows': [{{'window': [3600, 7200]}}, {{'window': [43200, 46800]}}, {{'window': [64800, 68400]}}], 'seconds_from_last_boost_claim': {claimedAgo}");
        Character.energy.NextBoostWindow(out var next, out var isOpen, out var seconds);
        Assert.Equal((inClaimable, secondsTo, boundary), (isOpen, seconds, Character.energy.NextBoostBoundary));
        Assert.Equal((inClaimable || secondsTo > 0, inClaimable), (next is not null, Character.energy.InBoostWindow));
    }
}
