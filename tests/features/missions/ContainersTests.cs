/*
 * Checks the arithmetic of Containers against a clock the tests control, with container data read
 * from JSON instead of fetched. At builds two containers, the first of which began filling a given
 * time ago, or will begin if the time is negative. The tests then compare amounts, remaining
 * seconds, cooldown and price with values worked out by hand. Locked containers and those without
 * a start are covered as cases of their own.
 */
using System.Globalization;
using Continuum;

namespace Tests.Features.Missions;

/// <summary>How full the collectors are at a time, counted from the start of the first's filling.</summary>
public class ContainersTests : GameTest
{
    private Containers At(TimeSpan time, int locks = 1)
    {
        // A negative time puts the start into the future, which is how a container cools down. The
        // format drops fractions of a second.
        var start = (Time.GetUtcNow() - time).ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture);
        return Read<Containers>($$"""
            {'manual_fill_counts': [20, 0], 'locks': {{locks}}, 'auto_fill_starts': ['{{start}}'], 'container_configs': [
              {'fill_cap': 100, 'fill_rate_quantity': 10, 'fill_rate_time_unit': 'hours', 'cooldown_skip_cost_per_minute': 3, 'unlock_currency': 'premium_purchasable'},
              {'fill_cap': 100, 'fill_rate_quantity': 1, 'fill_rate_time_unit': 'minutes'}]}
            """);
    }

    [Theory]
    [InlineData(3 * 3600, 30, 0.5f, 50, 18000)]
    [InlineData(12 * 3600, 120, 1, 0, 0)]
    [InlineData(-61, 0, 0.2f, 80, 28861)]
    public void ContainersFillByTheClock(int seconds, int autoFill, float rate, int room, double secondsLeft)
    {
        // Moves on to a whole second, as the start is written without fractions and the seconds
        // left are compared to within 0.01.
        Time.Leap(TimeSpan.FromSeconds(1 - Time.GetUtcNow().Millisecond / 1000.0));
        var containers = At(TimeSpan.FromSeconds(seconds));
        // After 3 hours at 10 an hour, 30 have gathered; with the 20 put in by hand that is 0.5 of
        // 100, with room for 50. After 12 hours the 120 stay uncapped, but the rate stops at 1 and
        // the room at 0.
        Assert.Equal((autoFill, rate, room), (containers.GetAutoFill(0), containers.FillAmountAsRate(0), containers.MaxManualIncrementFor(0)));
        // The missing 50 take 5 hours, or 18000 seconds. In the last case 80 take 28800, and the
        // 61 seconds of rest come on top.
        Assert.Equal(secondsLeft, containers.SecondsLeftToFull(0), 0.01);
        Assert.Equal((rate == 1 ? 1 : 0, rate == 0.5f), (containers.FullCount, containers.AnyIsProgress));
    }

    [Fact]
    public void AContainerRestsAfterItWasEmptied()
    {
        Time.Leap(TimeSpan.FromSeconds(1 - Time.GetUtcNow().Millisecond / 1000.0));
        var containers = At(TimeSpan.FromSeconds(-61));
        // 61 seconds count as 2 begun minutes, at 3 each.
        Assert.Equal((true, 2, 6, "00:01:01"), (containers.IsCoolingDown(0), containers.CooldownMinutesRemaining(0), containers.SkipCost(0), containers.PrettyCooldownTimer(0)));
        Assert.Equal(Currency.PremiumPurchasable, containers.UnlockCurrency(0));
    }

    [Fact]
    public void LockedContainersAreEmpty()
    {
        // The locks are bits: 2 opens the container at index 1, and 256 belongs to no configured
        // container, so one counts as unlocked.
        var containers = At(TimeSpan.FromHours(3), locks: 2 + 256);
        Assert.Equal((0, 0, 0f, 0, 0, 1), (containers.GetManualFill(0), containers.GetAutoFill(0), containers.FillAmountAsRate(0),
            containers.MaxManualIncrementFor(0), containers.SecondsLeftToFull(0), containers.CountUnlocked));
        Assert.Throws<ArgumentOutOfRangeException>(() => containers.IsUnlocked(5));
    }

    [Fact]
    public void AContainerThatWasNeverStartedIsFull()
    {
        // Without a start the 20 of 100 don't matter: the container counts as full and takes
        // nothing more.
        var containers = Read<Containers>("""
            {'manual_fill_counts': [20], 'locks': 1, 'auto_fill_starts': [null],
             'container_configs': [{'fill_cap': 100, 'fill_rate_quantity': 10, 'fill_rate_time_unit': 'minutes', 'unlock_currency': 'shells'}]}
            """);
        Assert.Equal((true, 0), (containers.IsFull(0), containers.MaxManualIncrementFor(0)));
    }
}
