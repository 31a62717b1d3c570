/*
 * Draws the month's rewards from Character's dailyRewardsState and lets the player claim today's.
 * Show rebuilds the windows from scratch whenever the state or the VIP level changes, or when
 * ShowNewDay sees that the gift has become ready. A claim goes to the server, and Reveal then
 * shows the loot piece by piece. LightWindows fades in only the windows that stand when it starts.
 */
using System.Collections;

/// <summary>The gifts of the month: a town of cardboard with a window for each day. Today's stands in its box beside it.</summary>
public sealed class DailyRewardsPanel : UIPanel
{
    // Where the windows of the town are; see content-builder/rooms/paper_town.py.
    private const int Houses = 7;
    private const int RoomsInHouses = 4 * Houses;
    private const int HouseWidth = 170;
    private const int FloorHeight = 152;
    private const double PauseBetweenGifts = 0.2;
    // Somebody who comes aboard has a name and stars to be read.
    private const float TimeForGift = 1, TimeForFace = 3;
    private const double WindowPause = 0.02;

    /// <summary>
    /// Row n - 1 lists the houses, counted from 0, that have a room under the roof when there are n
    /// such rooms.
    /// </summary>
    private static readonly int[][] _housesWithRoof = [[3], [1, 4], [1, 3, 5], [0, 2, 4, 6]];

    private Text statusText = null!;
    private Text refreshText = null!;
    private Text vipText = null!;
    private Button claimBtn = null!;
    private WebSprite town = null!;
    private SceneObject dailyRewardItemDisplayRoot = null!;
    private DailyRewardItem todaysRewardItem = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    /// <param name="onClose"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    public static void OpenWith(Action? onClose) => UIMgr.Instance.EnsurePanel<DailyRewardsPanel>(panel => panel.OpenBefore(onClose));

    protected override void OnEnter()
    {
        Follow(Show, Character.Get.DailyRewardsStateChanged, Account.Instance.OnVipLevelChange);
        Follow(ShowNewDay, Seconds.Passed);
        StartRoutine(LightWindows());
    }

    protected override void OnExit()
    {
        StopRoutines();
        dailyRewardItemDisplayRoot.ClearChildren();
    }

    private void Show()
    {
        var canClaim = Character.Get.CanClaimTodaysDailyReward;
        claimBtn.Interactable = canClaim;
        claimBtn.SetKey(canClaim ? "DailyRewardsClaim" : "DailyRewardsTomorrow");
        vipText.SetTextLocalized("VIPLevelLabel", Account.Instance.vipLevel);
        var today = Clock.UtcNow;
        // Counts today too, by UTC: on the 28th of a month of 30 days it says 3, on the last day
        // 1.
        refreshText.SetTextLocalized("DailyRewardsTimeUntilReset", DateTime.DaysInMonth(today.Year, today.Month) - today.Day + 1);
        dailyRewardItemDisplayRoot.ClearChildren();
        if (Character.Get.dailyRewardsState is not { } state) return;
        statusText.Value = string.Join(' ', DescribeDays(state));
        var days = state.rewardDays;
        town.ImageRef = new($"rooms/town_{RoomsInHouses + RoofsFor(days.Length).Length}");
        foreach (var (i, day) in days.Index())
        {
            // A day without a preview gets no window, but the later days keep their places because
            // i still counts it.
            if (day.rewardPreviews is not [var gift, ..]) continue;
            var isToday = i == state.nextRewardDayIndex && state.CanClaimRewardForToday;
            // The last day is numbered 0, the others from 1.
            var (isClaimed, number) = (i < state.nextRewardDayIndex, i == days.Length - 1 ? 0 : i + 1);
            // Once it is taken, the box stays open and empty until tomorrow.
            if (isClaimed || isToday)
            {
                // Each claimed day overwrites the one before, so the box ends on today's gift if
                // it can be claimed, and otherwise on the last one taken.
                todaysRewardItem.Set(gift, isClaimed, number, claimable: false);
                // An earlier turn of this loop may have hidden the display, so the search must
                // include inactive objects.
                todaysRewardItem.Object.GetInChildren<ItemDisplay>(includeInactive: true)!.Object.SetActive(!isClaimed);
            }
            var window = Templates.Create<DailyRewardItem>("TownWindow", dailyRewardItemDisplayRoot);
            Place(window.Object, i, days.Length);
            window.Set(gift, isClaimed, number, isToday);
            if (day.doubleAtVip >= 1) window.SetVip(day.doubleAtVip);
            if (isToday && day.doubleAtVip >= 1) todaysRewardItem.SetVip(day.doubleAtVip);
        }
    }

    /// <summary>The next gift is ready while the player looks on.</summary>
    private void ShowNewDay()
    {
        // The wait can run out without any signal. The button remembers what was last drawn, so
        // Show runs only when that no longer holds.
        if (Character.Get.CanClaimTodaysDailyReward != claimBtn.Interactable) Show();
    }

    private static IEnumerable<string> DescribeDays(DailyRewardsState state)
    {
        yield return LanguageManager.Get("dailyrewardsSubtitle");
        if (Character.Get.seasonManager.IsSeasonEnabled && state.seasonPointsPerDay > 0) yield return LanguageManager.Get("DailyRewardsSeasonPointsPerDay", state.seasonPointsPerDay);
        if (state.ismSubcoinPerDay >= 1) yield return LanguageManager.Get("DailyRewardsIsmSubcoinPerDay", state.ismSubcoinPerDay);
    }

    /// <summary>
    /// The 31 days of a long month leave three beyond the 28 rooms, which gives [1, 3, 5]. The
    /// clamp keeps at least one roof for 28 days or fewer, and at most four.
    /// </summary>
    private static int[] RoofsFor(int days) => _housesWithRoof[Math.Clamp(days - RoomsInHouses, 1, _housesWithRoof.Length) - 1];

    /// <summary>The rooms under the roofs come first, then those of each floor, from the top.</summary>
    private static void Place(SceneObject window, int index, int days)
    {
        var roofs = RoofsFor(days);
        // With 30 days the roofs are [1, 4]: index 1 goes to house 4 on floor -1, and index 12 is
        // the tenth after the first room below, so house 3 on floor 1.
        var (house, floor) = index < roofs.Length ? (roofs[index], -1) : ((index - roofs.Length) % Houses, (index - roofs.Length) / Houses);
        window.Rect.Place(0, 65 + house * HouseWidth, 152);
        window.Rect.Place(1, 368 + floor * FloorHeight + (floor < 0 ? 8 : 0), 132);
        // Each is glued on by hand, and always the same way.
        window.Rect.LocalAngles = new(0, 0, (index * 5 + 2) % 5 - 2);
    }

    private IEnumerator LightWindows()
    {
        var windows = dailyRewardItemDisplayRoot.Children.Select(window => window.GetOrAdd<CanvasGroup>()).ToList();
        // All go dark before the first fades in, or the later ones would be seen while they wait
        // their turn.
        foreach (var window in windows) window.Alpha = 0;
        foreach (var window in windows)
        {
            // Show may have rebuilt the town during the pause, and then the windows in this list
            // are gone.
            if (window.Object.IsDestroyed) yield break;
            window.TweenAlpha(1, 0.2);
            yield return Wait.Seconds(WindowPause);
        }
    }

    private async void OnClaimClick()
    {
        var reply = await DailyRewardsMessages.ClaimToday().SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        // The player may have left while the reply was on its way, and then nothing is revealed.
        // The windows are not redrawn here, since Show follows DailyRewardsStateChanged.
        if (Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards?.loot is { Count: > 0 } loot && isEntered) StartRoutine(Reveal(loot));
    }

    private static IEnumerator Reveal(List<Reward> loot)
    {
        foreach (var reward in loot)
        {
            yield return SpecialRewardPopup.Await(popup => popup.ShowReward(reward, displayTime: reward.type == Reward.Type.crew ? TimeForFace : TimeForGift));
            yield return Wait.Seconds(PauseBetweenGifts);
        }
    }
}
