/*
 * Draws the player's VIP level and the points still missing to the next one. While enabled it
 * follows changes of the level, and reads the points for each level from the server's config.
 */
namespace Game.Shop;

/// <summary>The player's VIP level, and the way to what it brings.</summary>
public sealed class ShopVipProgressDisplay : Component
{
    private Text _levelText = null!;
    private Text _pointsTxt = null!;
    private ProgressBar _progressSlider = null!;
    private SceneObject _levelProgressGroup = null!;
    private SceneObject _levelZeroGroup = null!;

    protected override void OnEnabled() => this.Follow(UpdateLevelDisplay, Account.Instance.OnVipLevelChange);

    private void UpdateLevelDisplay()
    {
        var (account, vip) = (Account.Instance, ConfigFromServer.Instance.vip);
        _levelText.SetTextLocalized("VIPLevelLabel", account.vipLevel);
        _levelProgressGroup.SetActive(account.vipLevel > 0);
        _levelZeroGroup.SetActive(account.vipLevel <= 0);
        // Settled first, because below the entry for the level after the present one is looked up.
        if (vip.VipIsMaxedOut())
        {
            (_pointsTxt.Value, _progressSlider.Value) = (FormatUtil.FormatAmount(account.vipPoints), 1);
            return;
        }
        // With levels at 100 and 300 points, a player with 150 reads that 150 are missing, and the
        // bar stands at 50 / 200 = 0.25.
        var (first, next) = (vip.pointsForLevel[account.vipLevel], vip.pointsForLevel[account.vipLevel + 1]);
        _pointsTxt.SetTextLocalized("VipToNext", next - account.vipPoints);
        // Two levels with the same points would make the divisor 0, which Max prevents.
        _progressSlider.Value = (float)(account.vipPoints - first) / Math.Max(1, next - first);
    }

    private void OpenVipLevels() => UIMgr.Instance.Visit<VipPanel>();
}
