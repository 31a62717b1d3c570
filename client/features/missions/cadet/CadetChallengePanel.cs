/*
 * Shows the running or next cadet challenge, the week's schedule and the state of the tickets, and
 * starts a challenge when the player engages. Two paths refresh it: a changed schedule refills the
 * cards and texts, while each second or ticket change redraws only the timers and the engage
 * button. Once the displayed countdown has ended, the panel requests new data itself, and the
 * schedule change that follows allows the next request.
 */
using Cadet;

/// <summary>Today's challenge of the cadets, and those of the week.</summary>
public sealed class CadetChallengePanel : UIPanel
{
    private const double ViewTime = 0.25;

    /// <summary>
    /// Indexed by ScheduleEntry.day, so the order must stay from Sunday at 0 to Saturday at 6; a
    /// day outside that range would throw.
    /// </summary>
    private static readonly string[] _dayKeys = ["DaySunday", "DayMonday", "DayTuesday", "DayWednesday", "DayThursday", "DayFriday", "DaySaturday"];

    private readonly Text challengeResetTxt = null!;
    private readonly Text challengeResetPromptTxt = null!;
    private readonly Text challengePromptTxt = null!;
    private readonly Text narratorName = null!;
    private readonly Text narratorDesc = null!;
    private readonly WebSprite narratorImg = null!;
    private readonly Text attemptNumTxt = null!;
    private readonly Text attemptTimeTxt = null!;
    private readonly CanvasGroup attemptGrp = null!;
    private readonly Button engageBtn = null!;
    private readonly ChallengeObject currentChallenge = null!;
    private readonly CanvasGroup challengeGrp = null!;
    private readonly CanvasGroup scheduleGrp = null!;
    private readonly List<ChallengeObject> dailyChallenges = [];

    /// <summary>
    /// Keeps UpdateRefreshTimer, which runs every second, from sending another request on each tick
    /// while the ended countdown is still displayed.
    /// </summary>
    private bool _isAwaitingSchedule;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private static Schedule? Week => Character.Get.cadetSchedule;
    private static Character.Tickets? Tickets => Character.Get.cadetTickets;

    protected override void OnEnter()
    {
        ToggleSchedule(false);
        Follow(OnCadetScheduleChanged, Character.Get.CadetScheduleChanged);
        // The tickets' signal is picked once, on entering. The seconds also cover tickets that
        // arrive or are replaced later, as the method reads them anew on each call.
        Follow(UpdateRefreshTimer, Tickets?.Changed, Seconds.Passed);
    }

    private void OnCadetScheduleChanged()
    {
        _isAwaitingSchedule = false;
        var week = Week;
        // A running challenge goes before the next one. HasCurrent looks at the id and not at the
        // clock, so an ended challenge stays on the card until a new schedule comes. The prompt
        // can be set while info is null, when no mission has the id; the card then hides and the
        // description is blank.
        var (info, prompt) = week switch
        {
            { HasCurrent: true } => (week.CurrentMissionInfo, "CadetTodaysChallenge"),
            { HasNext: true } => (week.NextMissionInfo, "CadetNextChallenge"),
            _ => (null, null),
        };
        currentChallenge.Object.SetActive(info is not null);
        currentChallenge.Set(info?.image, info?.title, info?.requirement);
        (narratorName.Value, narratorImg.ImageRef) = (info?.speaker ?? "", info?.portrait);
        if (prompt is null) narratorDesc.SetTextLocalized("CadetChallengeEmpty");
        else
        {
            narratorDesc.Value = info?.description ?? "";
            challengePromptTxt.SetTextLocalized(prompt);
            // Between two challenges may be a pause. Moments of one reply can be a little apart.
            var isPause = week is { HasCurrent: true, HasNext: false } || week!.HasCurrent && week.nextStartsAt.RawSecondsFromNow - week.endsAt.RawSecondsFromNow >= 1;
            // With an end 100 seconds away, a start 100.4 seconds away follows directly, while one
            // 160 seconds away means a pause, and the prompt then speaks of the end.
            challengeResetPromptTxt.SetTextLocalized(isPause ? "CadetChallengeEndsIn" : "CadetChallengeNext");
        }
        ShowWeek(week);
        UpdateRefreshTimer();
    }

    private void ShowWeek(Schedule? week)
    {
        // Runs over the cards, not the entries: cards without an entry are hidden, and entries
        // beyond the last card are not shown.
        for (var i = 0; i < dailyChallenges.Count; i++)
        {
            var entry = week?.schedule?.ElementAtOrDefault(i);
            dailyChallenges[i].Object.SetActive(entry is not null);
            if (entry is null) continue;
            var info = week!.InfoForMission(entry.mission);
            dailyChallenges[i].Set(info?.imageSmall, info?.title, info?.requirement);
            dailyChallenges[i].SetDay(_dayKeys[entry.day], entry.day == week.day);
        }
    }

    private void UpdateRefreshTimer()
    {
        var (week, tickets) = (Week, Tickets);
        attemptNumTxt.Value = $"{tickets?.Balance ?? 0}/{tickets?.max ?? 0}";
        var isWaiting = tickets is { spendIn.IsIncomplete: true };
        attemptGrp.SetVisible(isWaiting);
        if (isWaiting) attemptTimeTxt.Value = tickets!.spendIn.FormatSecondsFromNow();
        engageBtn.Interactable = week is { HasCurrent: true } && !isWaiting;

        // A defined end goes before the next start, even when it has already passed; the completed
        // moment is what triggers the refresh below. The timer is hidden when the chosen moment is
        // undefined.
        var end = week is null ? default : week.endsAt.IsDefined ? week.endsAt : week.nextStartsAt;
        challengeResetTxt.Object.Parent!.SetActive(end.IsDefined);
        challengeResetTxt.Value = end.FormatSecondsFromNow();
        if (end.IsComplete && !_isAwaitingSchedule) RefreshChallenges();
    }

    /// <summary>Asks once. After a failure nothing is asked again before the week has changed.</summary>
    private async void RefreshChallenges()
    {
        // Set before the await, because further ticks can come while the reply is outstanding.
        _isAwaitingSchedule = true;
        ErrorPanel.TryHandleError(await CadetMessages.Refresh().SendAsync(lockUI: false));
    }

    private async void OnEngageClick()
    {
        // Week is expected to be there because the button is interactable only with a current
        // challenge. When no mission comes back, no dispute is opened.
        if (await Character.Get.EnterCadetAsync(Week!.current) is { } mission) DisputePanel.Open(mission);
    }

    private void ShowSchedule() => ToggleSchedule(true);
    private void ShowChallenge() => ToggleSchedule(false);

    private void ToggleSchedule(bool isOn)
    {
        var (shown, hidden) = isOn ? (scheduleGrp, challengeGrp) : (challengeGrp, scheduleGrp);
        hidden.SetVisible(false);
        shown.SetVisible(true);
        // Set after the group is made visible, so that the fade starts from transparent.
        shown.Alpha = 0;
        shown.TweenAlpha(1, ViewTime);
    }
}
