/// <summary>The player's VIP level, the way to the next one, and what each of them brings.</summary>
public sealed class VipPanel : UIPanel
{
    private Text vipLevelText = null!;
    private Text pointsTxt = null!;
    private ProgressBar vipProgressSlider = null!;
    private SceneObject levelProgressGroup = null!;
    private SceneObject levelZeroGroup = null!;
    private ScrollView levels = null!;
    private SceneObject itemRoot = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    protected override void OnEnter()
    {
        Follow(UpdateLevelDisplay, Account.Instance.OnVipLevelChange);
        itemRoot.ClearChildren();
        var top = ConfigFromServer.Instance.vip.pointsForLevel.Length - 1;
        for (var level = 1; level <= top; level++) Templates.Create<VipBenefitsItemLg>("VipBenefitsItemLg", itemRoot).Set(level);
        // The player's own level stands in sight, after the one below it; four fit in.
        levels.Position = new(Math.Clamp((Account.Instance.vipLevel - 2f) / Math.Max(1, top - 4), 0, 1), 1);
    }

    protected override void OnExit() => itemRoot.ClearChildren();

    private void UpdateLevelDisplay()
    {
        var (account, vip) = (Account.Instance, ConfigFromServer.Instance.vip);
        vipLevelText.SetTextLocalized("VIPLevelLabel", account.vipLevel);
        levelProgressGroup.SetActive(account.vipLevel > 0);
        levelZeroGroup.SetActive(account.vipLevel <= 0);
        if (account.vipLevel <= 0) return;
        if (vip.VipIsMaxedOut())
        {
            pointsTxt.Value = FormatUtil.FormatAmount(account.vipPoints);
            vipProgressSlider.Value = 1;
            return;
        }
        var (first, next) = (vip.pointsForLevel[account.vipLevel], vip.pointsForLevel[account.vipLevel + 1]);
        pointsTxt.SetTextLocalized("OutOfAmount", account.vipPoints, next);
        vipProgressSlider.Value = (float)(account.vipPoints - first) / Math.Max(1, next - first);
    }
}
