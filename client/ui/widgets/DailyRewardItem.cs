/// <summary>One day in the calendar of daily rewards.</summary>
public sealed class DailyRewardItem : Component
{
    private const float LockedAlpha = 0.5f;

    private ItemDisplay rewardPreview = null!;
    private SceneObject claimedCheck = null!;
    private SceneObject claimBackground = null!;
    private SceneObject overlayAlreadyClaimed = null!;
    private UIPulse? currentSelectionAnim;
    private UIPulse? doubleRewardAnim;
    private Text calendarDayTxt = null!;
    private SceneObject vipObject = null!;
    private Text vipLevelTxt = null!;
    private SceneObject vipCheck = null!;
    /// <summary>
    /// Kept from Set for SetVip, which shows the VIP mark only on a day that is not claimed yet.
    /// </summary>
    private bool _claimed;

    /// <param name="dayIndex">The number of the day; 0 for a preview, which stands alone.</param>
    public void Set(Reward reward, bool claimed, int dayIndex, bool claimable)
    {
        _claimed = claimed;
        rewardPreview.Set(reward);
        claimedCheck.SetActive(claimed);
        overlayAlreadyClaimed.SetActive(claimed);
        ShowAsClaimable(claimable);
        // Each Set hides the VIP mark again, so SetVip has to be called after it, not before.
        vipObject.SetActive(false);
        if (dayIndex == 0) calendarDayTxt.SetTextLocalized("Preview");
        else calendarDayTxt.Value = FormatUtil.FormatAmount(dayIndex);
        // Only a day of the calendar has its box drawn; for a preview, with day 0, it is switched
        // off.
        Get<Box>()?.Enabled = dayIndex != 0;
    }

    /// <summary>
    /// Set ends up here too, and a later call changes the background and the pulse alone, leaving
    /// reward, check and day as they are.
    /// </summary>
    public void ShowAsClaimable(bool on)
    {
        claimBackground.SetActive(on);
        if (on) currentSelectionAnim?.StartPulse();
        else currentSelectionAnim?.StopPulse();
    }

    /// <summary>Tells from which VIP level the reward counts twice.</summary>
    public void SetVip(int vipLevel)
    {
        // The level itself counts as reached: with vipLevel 3, a player at 3 sees the check at
        // full strength, one at 2 the level at half.
        var isReached = Account.Instance.vipLevel >= vipLevel;
        vipObject.SetActive(!_claimed);
        vipObject.GetOrAdd<CanvasGroup>().Alpha = isReached ? 1 : LockedAlpha;
        vipLevelTxt.SetTextLocalized("VIPLevelLabel", vipLevel);
        vipLevelTxt.Object.SetActive(!isReached);
        vipCheck.SetActive(isReached);
        if (isReached) doubleRewardAnim?.StartPulse();
    }
}
