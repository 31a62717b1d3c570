/*
 * Offers to double the loot of the shown results for watching a video. OfferToDouble shows the
 * button only once a video is reserved; WatchAndDouble plays it, asks the server by quest id,
 * merges the answer into the results and reveals the loot again. Both keep _shown in a local,
 * because other results may have taken its place after an await.
 */
using Corvane.Ads;

/// <remarks>Twice the loot for watching a film.</remarks>
public sealed partial class RewardsPanel
{
    private Button doubleRewardsBtn = null!;

    // Warps that were paid for together are not doubled.
    private bool CanDouble => Account.Instance.npe_complete && _shown is { _questId: >= 0, _factor: 1 or -1, _success: true, _isContinuum: false };

    /// <summary>Adds what came later to what is alike, or else behind it.</summary>
    private static void MergeLoot(Rewards into, List<Reward> more)
    {
        var loot = into.loot ??= [];
        foreach (var reward in more)
        {
            // Only the symbol is compared: 3 of a kind and 3 more become one entry of 6.
            if (loot.Find(known => known.symbol == reward.symbol) is { } known) known.quantity += reward.quantity;
            else loot.Add(reward);
        }
    }

    private void CheckAdChannel() => OfferToDouble().Forget();

    private async Task OfferToDouble()
    {
        doubleRewardsBtn.Object.SetActive(false);
        var results = _shown;
        // CanDouble is tested first, so that no video is reserved for results that cannot be
        // doubled.
        if (CanDouble && await AdContext.Default.TryReserveAsync(VideoAds.qvm_rewarded_double_rewards) && _shown == results && isEntered)
            doubleRewardsBtn.Object.SetActive(true);
    }

    private void DoubleLoot() => WatchAndDouble().Forget();

    private async Task WatchAndDouble()
    {
        var results = _shown;
        // This lock lasts only as long as the video; the request below sets its own.
        using (UIMgr.Instance.MakeLockScope(this, true))
            if (!await AdContext.Default.TryWatchAsync(VideoAds.qvm_rewarded_double_rewards)) return;
        var reply = await MissionMessages.DoubleRewards(results._questId).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply) || _shown != results) return;
        if (Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards?.loot is not { Count: > 0 } more)
        {
            Log.Error($"Nothing came when the rewards of quest {results._questId} were doubled");
            return;
        }
        MergeLoot(results._rewards ??= new(), more);
        // Once is enough, also when they are shown again.
        results._questId = -1;
        doubleRewardsBtn.Object.SetActive(false);
        // A reveal still running is stopped first, or two would work on the same loot.
        _loot?.Stop();
        _loot = StartRoutine(RevealLoot());
        await UpdateWarpVideo();
    }
}
