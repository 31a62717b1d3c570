/*
 * Shows one reward of a level and claims it when pressed. Init takes the reward's state, its
 * position and the bridge's symbol, and sets every visual for both outcomes, so a second call
 * leaves nothing of an earlier reward. A press on an open reward runs ClaimReward, which sends the
 * stored position and symbol and then shows either the error or the reward.
 */
using Kelm.Scripts.CaptainsBridge;
using Kelm.Scripts.Utility;

namespace Game.CaptainsBridge;

/// <summary>A reward of a bridge's level with its share of the way there. One that is open is claimed with a press.</summary>
public sealed class CaptainsBridgeRewardCard : Component
{
    private static readonly Color Green = Color.Parse("#75D03E"), Grey = Color.Parse("#9B9B9B");

    private ItemDisplay itemDisplay = null!;
    private CanvasGroup claimedCanvas = null!;
    private CanvasGroup lockCanvas = null!;
    private CanvasGroup itemCanvas = null!;
    private ProgressBar progress = null!;
    private Box frame = null!;
    private int position;
    private string _currentSymbol = "";
    private bool _isClaiming;

    public void Init(CaptainsBridgeReward bridgeReward, int index, string symbol)
    {
        (position, _currentSymbol) = (index, symbol);
        var isOpen = bridgeReward is { Locked: false, Claimed: false };
        // Only an open reward gets ClaimReward. A locked or claimed one passes null and keeps the
        // display's default click handler.
        itemDisplay.Set(bridgeReward.Reward, useDefaultClickHandler: !isOpen, onClick: isOpen ? ClaimReward : null);
        claimedCanvas.Alpha = bridgeReward.Claimed ? 1 : 0;
        lockCanvas.Alpha = bridgeReward.Locked ? 1 : 0;
        itemCanvas.Alpha = isOpen ? 1 : 0.5f;
        // Locked is tested before the claimed look, so the three cases are full green, faint grey
        // and faint green.
        frame.EdgeColor = isOpen ? Green : bridgeReward.Locked ? Grey.WithAlpha(0.6f) : Green.WithAlpha(0.35f);
        frame.Glow = isOpen ? 18 : 0;
        progress.Value = bridgeReward.Progress;
    }

    private async void ClaimReward()
    {
        // A second press while the first request is still awaited ends here, so one claim isn't
        // sent twice.
        if (_isClaiming) return;
        _isClaiming = true;
        var reply = await CaptainsBridgeMessages.ClaimReward(position, _currentSymbol).SendAsync(lockUI: true);
        _isClaiming = false;
        if (!ErrorPanel.TryHandleError(reply)) RewardsUtils.DisplaySingleReward(Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply));
    }
}
