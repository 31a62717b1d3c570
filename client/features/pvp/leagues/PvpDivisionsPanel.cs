/*
 * Runs the arena screen, which switches between a page of division steps and the ranking of one
 * division. OnEnter shows the steps and follows the buildable ships, so ShowDivisions can deal the
 * divisions out again. A step calls OpenLeaderboard, which fills the ranking and its rewards, and
 * ShowMonth keeps the chosen month within what the division offers. Which page is open is told by
 * _division alone, and CloseLeaderboard resets it together with the lists.
 */
using Game.Activities;
using Pvp;

/// <summary>The leagues of the arena as steps, each higher than the last, and the ranking of one of them beside what its ranks win.</summary>
public sealed class PvpDivisionsPanel : UIPanel
{
    private const float LightOfLeagues = 0.8f, LightOfRanking = 0.25f;

    private readonly ArenaStage stage = null!;
    private readonly Text titleTxt = null!;
    private readonly Text timerTitle = null!;
    private readonly TimerDisplay timer = null!;
    private readonly List<PvpDivisionItem> divisionItems = [];
    private readonly SceneObject mainPage = null!;
    private readonly CanvasGroup rankingPage = null!;
    private readonly WebSprite tierIcon = null!;
    private readonly Text divisionTitle = null!;
    private readonly PvpLeaderboard leaderboard = null!;
    private readonly PvpRewards rewards = null!;
    private readonly Button leftArrow = null!;
    private readonly Button rightArrow = null!;
    private readonly Text monthTxt = null!;

    /// <summary>
    /// Null while the steps are shown. GoBack reads it to choose between leaving the screen and
    /// returning to the steps.
    /// </summary>
    private Division? _division;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>Shows the ranking of a league.</summary>
    public void OpenLeaderboard(Division division)
    {
        // Set before ShowMonth is attached, since that returns at once without a division.
        _division = division;
        mainPage.SetActive(false);
        rankingPage.Object.SetActive(true);
        rankingPage.Alpha = 0;
        rankingPage.TweenAlpha(1, 0.25);
        titleTxt.Value = "";
        (tierIcon.ImageRef, tierIcon.Color) = (division.GetDivisionImage(), division.GetDivisionColor());
        (divisionTitle.Value, divisionTitle.Color) = (division.name, division.GetDivisionColor());
        (stage.Tone, stage.Life) = (division.GetDivisionColor(), LightOfRanking);
        leaderboard.Open(division);
        rewards.Open(division);
        // One league may know fewer months than another.
        Follow(ShowMonth, division.RewardsChanged);
        Novelty.Begin(Object);
    }

    protected override void OnEnter()
    {
        ShowMainPage();
        var timeLeft = Character.Get.pvpTimer?.changesAt ?? default;
        // Only a timer that says the arena is closed counts to its opening; an open arena or a
        // missing timer gets the title of the prizes.
        timerTitle.Key = Character.Get.pvpTimer is { pvpAllowed: false } ? "ArenaOpensIn" : "ArenaPrizesIn";
        // Hides the whole block, title or not, when the time has already run out.
        timer.Object.Parent!.SetActive(timeLeft.IsIncomplete);
        timer.Set(timeLeft);
        Follow(ShowDivisions, ShipSchematicManager.instance.BuildableShipsChanged);
        foreach (var (i, item) in divisionItems.Index()) item.Rise(i);
        TutorialStateMachineManager.Instance.FireEvent("pvp_divisons_open");
    }

    protected override void OnExit()
    {
        timer.Clear();
        // Emptying the steps makes them ignore later changes of rank and rewards.
        foreach (var item in divisionItems) item.Set(null, isMain: false);
        CloseLeaderboard();
    }

    private void GoBack()
    {
        if (_division is null) Return();
        else ShowMainPage();
    }

    private void ShowMainPage()
    {
        CloseLeaderboard();
        rankingPage.Object.SetActive(false);
        mainPage.SetActive(true);
        (stage.Tone, stage.Life) = (UIConfig.UIColor.BlueHighlight, LightOfLeagues);
        titleTxt.SetTextLocalized("pvpDivisionSelectTitle");
        Novelty.Begin(Object);
    }

    private void CloseLeaderboard()
    {
        _division = null;
        leaderboard.Clear();
        rewards.Clear();
    }

    private void ShowDivisions()
    {
        // Only as many leagues as there are steps are considered, so the main one is sure to be on
        // screen.
        var divisions = Character.Get.pvpDivisions ?? [];
        // The way on is where the captain has a rank, or in the highest league that is open.
        var open = divisions.Take(divisionItems.Count).Where(division => division.CanUseAny(Character.Get.ships)).ToList();
        // Relies on divisions running from lowest to highest. With three open and a rank in the
        // second alone, the second is chosen; with no rank at all, the third; with none open,
        // null.
        var main = open.FindLast(division => division.rank > 0) ?? open.LastOrDefault();
        for (var i = 0; i < divisionItems.Count; i++)
        {
            var division = divisions.ElementAtOrDefault(i);
            // The null check matters when no league is open: main is then null too, and an empty
            // step would pass for the main one.
            divisionItems[i].Set(division, division is not null && division == main);
        }
    }

    private void ShowNextMonth() => ChangeRewardMonth(1);
    private void ShowPreviousMonth() => ChangeRewardMonth(-1);

    private void ChangeRewardMonth(int shift)
    {
        // May step outside the range; ShowMonth brings it back.
        rewards.MonthOffset += shift;
        ShowMonth();
    }

    private void ShowMonth()
    {
        if (_division is not { } division) return;
        // The inner Max covers a division with no months: the upper limit would be -1, and Clamp
        // throws when it lies below the lower one.
        rewards.MonthOffset = Math.Clamp(rewards.MonthOffset, 0, Math.Max(0, division.MaxMonths - 1));
        rewards.PopulateRewardTiers();
        leftArrow.Object.SetActive(rewards.MonthOffset > 0);
        rightArrow.Object.SetActive(rewards.MonthOffset < division.MaxMonths - 1);
        // Zero means that no month is faked, and the month in UTC is used.
        var now = Character.Get.fakePvpRewardMonth is not 0 and var fake ? fake : Clock.UtcNow.Month;
        // Wraps past the end of the year: in December an offset of 1 gives (1 + 12 - 1) % 12 + 1 =
        // 1, January.
        monthTxt.Value = Text.Language.DateTimeFormat.GetMonthName((rewards.MonthOffset + now - 1) % 12 + 1);
    }
}
