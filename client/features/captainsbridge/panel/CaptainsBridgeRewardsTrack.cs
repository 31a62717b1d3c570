/*
 * Fills the row of one level. Setup joins the level's rewards with its progress and claimed
 * positions, and CardSource deals the result out to the cards, which claim single rewards
 * themselves. The row's own button claims through ClaimAll, using the symbol that Setup stored
 * last.
 */
using Kelm.Scripts.CaptainsBridge;
using Kelm.Scripts.Utility;
using Kelm.Scripts.Utility.UISystem.Recyclable;
using VirtualList;

namespace Game.CaptainsBridge.UI;

/// <summary>How far a level of a bridge is, and which of its rewards have been claimed.</summary>
public sealed record CaptainsBridgeRewardsTrackData(int Level, float Progress, IReadOnlyCollection<int> ClaimedRewardsPositions);

/// <summary>The rewards of one level of a bridge, side by side.</summary>
public sealed class CaptainsBridgeRewardsTrack : Component
{
    private RecyclerList rewardsList = null!;
    private Text levelText = null!;
    /// <summary>
    /// May be null, so Setup and OnCreated reach it through a null check.
    /// </summary>
    private readonly Button? claimAllButton;
    private string _currentSymbol = "";

    public void Setup(CaptainsBridgeRewardsTrackData bridgeStatus, string symbol)
    {
        _currentSymbol = symbol;
        levelText.Value = FormatUtil.FormatAmount(bridgeStatus.Level);
        var rewards = CaptainsBridgeReward.Track(CaptainsBridgeRoot.Get(symbol).RewardsOfLevel(bridgeStatus.Level), bridgeStatus.Progress, bridgeStatus.ClaimedRewardsPositions);
        rewardsList.SetSource(new CardSource(rewards, symbol));
        // Shown from two open rewards upwards; a single one is claimed on its card.
        claimAllButton?.Object.SetActive(rewards.Count(static reward => reward is { Locked: false, Claimed: false }) > 1);
    }

    protected override void OnCreated() => claimAllButton?.OnClick.Add(ClaimAll);

    private async void ClaimAll()
    {
        // Can't be null here, since OnCreated registers this handler only on a button that exists.
        var button = claimAllButton!;
        button.Interactable = false;
        // The request names the bridge alone, not the level of this row.
        var reply = await CaptainsBridgeMessages.ClaimAllRewards(_currentSymbol).SendAsync(lockUI: true);
        button.Interactable = true;
        if (!ErrorPanel.TryHandleError(reply)) RewardsUtils.DisplayMultipleRewards(reply);
    }

    private sealed class CardSource(IReadOnlyList<CaptainsBridgeReward> rewards, string symbol) : IListSource
    {
        public int Count => rewards.Count;

        /// <summary>
        /// The index is also the position the card sends when it claims, so the rewards must keep
        /// the order in which Track returned them.
        /// </summary>
        public void SetItem(SceneObject view, int index) => view.Get<CaptainsBridgeRewardCard>()!.Init(rewards[index], index, symbol);
    }
}
