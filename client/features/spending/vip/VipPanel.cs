/*
 * Shows the player's VIP level, points and progress, with a dial above a scrolling row of doors.
 * Entering builds the dial and the doors from the server's configuration, then scrolls to the
 * player's level. UpdateLevelDisplay follows changes of the level and turns the dial, while the
 * doors follow the same event by themselves. The doors are removed on exit and built anew on the
 * next entry.
 */
using Game.Shop;

/// <summary>The lobby of a great lift: each VIP level is a floor with a door, and the dial says where the player is.</summary>
public sealed class VipPanel : UIPanel
{
    private Text vipLevelText = null!;
    private Text pointsTxt = null!;
    private Text nextLevelTxt = null!;
    private Text nextTxt = null!;
    private ProgressBar vipProgressSlider = null!;
    private SceneObject levelProgressGroup = null!;
    private SceneObject levelZeroGroup = null!;
    private VipDial dial = null!;
    private ScrollView levels = null!;
    private SceneObject itemRoot = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    protected override void OnEnter()
    {
        // The array starts with level 0, so 11 entries make 10 the top level.
        var top = ConfigFromServer.Instance.vip.pointsForLevel.Length - 1;
        // Comes before the display is followed: it creates the numbers that limit the hand's
        // place, and puts the hand back to 0.
        dial.SetTop(top);
        Follow(UpdateLevelDisplay, Account.Instance.OnVipLevelChange);
        itemRoot.ClearChildren();
        // Level 0 has no door, so door index 0 belongs to level 1.
        for (var level = 1; level <= top; level++) Templates.Create<VipBenefitsItemLg>("VipBenefitsItemLg", itemRoot).Set(level);
        ShowOwnLevel();
    }

    protected override void OnExit() => itemRoot.ClearChildren();

    private void GoToStore() => ShopPanel.OpenAsync(store: ShopPanel.CurrencyStore).Forget();

    /// <summary>The player's own level stands in sight, after the one below it.</summary>
    private void ShowOwnLevel()
    {
        // The doors were only just created, and their positions are read below.
        Layout.Force(itemRoot.Rect);
        var (hidden, doors) = (itemRoot.Rect.Width - levels.Rect.Width, itemRoot.Children);
        // At level 5 this is index 3, the door of level 4. Levels 0 to 2 start at the first door.
        var first = doors[Math.Clamp(Account.Instance.vipLevel - 2, 0, doors.Count - 1)].Rect.AnchoredPosition.X - doors[0].Rect.AnchoredPosition.X;
        // Turns the distance into a share of what is out of sight: 450 of 900 gives 0.5. The Max
        // avoids dividing by zero when all doors fit.
        levels.Position = new(Math.Clamp(first / Math.Max(1, hidden), 0, 1), 1);
    }

    private void UpdateLevelDisplay()
    {
        var (account, vip) = (Account.Instance, ConfigFromServer.Instance.vip);
        vipLevelText.SetTextLocalized("VIPLevelLabel", account.vipLevel);
        pointsTxt.SetTextLocalized("VipPoints", account.vipPoints);
        levelProgressGroup.SetActive(account.vipLevel > 0);
        levelZeroGroup.SetActive(account.vipLevel <= 0);
        vipProgressSlider.Value = ShareOfLevel(account, vip);
        nextLevelTxt.Object.SetActive(!vip.VipIsMaxedOut());
        nextLevelTxt.SetTextLocalized("VIPLevelLabel", account.vipLevel + 1);
        if (vip.VipIsMaxedOut()) nextTxt.SetTextLocalized("VipHighest");
        else nextTxt.SetTextLocalized("VipToNext", vip.pointsForLevel[account.vipLevel + 1] - account.vipPoints);
        // Reads the slider set above. Halfway through level 3 the hand goes to 3.5; at level 0 and
        // at the top it stays on the number itself.
        dial.TurnTo(account.vipLevel + (account.vipLevel > 0 && !vip.VipIsMaxedOut() ? vipProgressSlider.Value : 0));
    }

    private static float ShareOfLevel(Account account, ConfigFromServer.VipConfig vip)
    {
        // Returns before the entry of the next level is read, as the top level has none.
        if (vip.VipIsMaxedOut()) return 1;
        var (first, next) = (vip.pointsForLevel[account.vipLevel], vip.pointsForLevel[account.vipLevel + 1]);
        // With thresholds of 100 and 300, 150 points give 0.25. The cast keeps the division from
        // being a whole-number one, and the Max covers two equal thresholds.
        return (float)(account.vipPoints - first) / Math.Max(1, next - first);
    }
}
