/*
 * Scans again and again against the local server and watches the price, the rewards and the reset
 * of the period. The price is taken from the status that ScanningRoot holds, which changes with
 * replies and with time, so Status is read anew at each step. Time is leapt over instead of waited
 * for.
 */
using Core.Service;
using Game.Scanning;

namespace Tests.Features.Scanning;

public class ScanningTests : GameTest
{
    private static ScanningStatus Status => ScanningRoot.Get.Status!;

    [Fact]
    public void ThePriceClimbsUntilItBeginsAnewAndACrateComesWithinADozen()
    {
        LoadConfig();
        SignInAsVeteran();
        using var service = new ScanningService();
        // Coins are counted once their archetype is known.
        RunUntil(() => Account.Instance.GetCurrency(Currency.IsmSubcoin) > 0);
        Assert.Equal(0, Status.CurrentCost);
        List<int> paid = [];
        ScanningMessages.ScanResultsResponse? results = null;
        // Stops at the first critical reward or after 12 scans. The pattern also holds while
        // results is still null, so the first round runs.
        for (var i = 0; i < 12 && results is not { HasCriticalReward: true }; i++)
        {
            var coins = Account.Instance.GetCurrency(Currency.IsmSubcoin);
            var price = Status.CurrentCost;
            // The last ones are after films, of which there is one each hour.
            var request = ScanningMessages.Scan();
            // From the eighth scan on, or sooner if the coins run out, a film pays. The leap of an
            // hour comes first, as the next film is due only then.
            if (price > coins || i > 6)
            {
                Time.Leap(TimeSpan.FromHours(1));
                request.Param("ad_reward", true);
            }
            var reply = Run(request.SendAsync(lockUI: false));
            Assert.False(reply.IsError, reply.RequestText);
            if (i <= 6) paid.Add(coins - Account.Instance.GetCurrency(Currency.IsmSubcoin));
            results = Ephemeral.DeserializeResponse<ScanningMessages.ScanResultsResponse>(reply);
            Assert.NotNull(results.standardReward);
        }
        Assert.True(results!.HasCriticalReward);
        // The list equals its sorted copy, so no scan cost less than the one before; equal prices
        // are allowed.
        Assert.Equal(paid.Order(), paid);
        // It can be the first that the popup shows.
        RunUntil(() => results.CriticalRewardArchetype is not null);
        LoadPanels();
        Run(ScanningResultsPopupPanel.OpenAsync(results, canWatchVideo: false, static () => { }, static () => { }, priorChance: 0));
        Assert.True(Shown<ScanningResultsPopupPanel>().isEntered);

        // Leaps exactly to the reset. The price must fall to 0 and a new period must already be
        // running.
        Time.Leap(TimeSpan.FromSeconds(Status.SecondsToReset.SecondsFromNow));
        RunUntil(() => Status.CurrentCost == 0);
        Assert.True(Status.SecondsToReset.IsIncomplete);
    }

    /// <summary>The client can't know where in a later period the player comes back.</summary>
    [Fact]
    public void WhoeverComesBackSeesWhenThePriceBeginsAnew()
    {
        LoadConfig();
        SignInAsVeteran();
        // Comes back an hour into the next period, so 3600 seconds of it are gone. The upper bound
        // takes off 3500 and leaves some room for the time the test itself needs.
        Time.Leap(TimeSpan.FromSeconds(Status.SecondsToReset.SecondsFromNow + 3600));
        LoadPlayer();
        Assert.InRange(Status.SecondsToReset.SecondsFromNow, 1, Status.SecondsInResetPeriod - 3500);
    }

    [Fact]
    public void WithoutAPeriodThePriceStays()
    {
        // Step 5 lies beyond the three prices, so the last one, 20, holds. With a period of 0
        // nothing may set it back to the first.
        Apply("'scanning_root': {'id': 1, 'config': {'ism_subcoin_cost': [0, 10, 20]}, 'scanning_status': {'id': 1, 'seconds_to_reset': 0, 'seconds_in_reset_period': 0, 'cost_step': 5}}");
        using var service = new ScanningService();
        Frames();
        Assert.Equal(20, Status.CurrentCost);
    }
}
