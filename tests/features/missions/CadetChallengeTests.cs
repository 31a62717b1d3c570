/*
 * Plays the daily challenge from its panel through the dispute, the quest popup and the crew
 * selection to the conflict and its rewards, and checks the way back. The constructor leaps to the
 * next Sunday, so each test knows its weekday: on a Wednesday, day 3, it leaps (7 - 3) % 7 = 4
 * days, and on a Sunday none. Panel, Week and Engage look up the current state at each use, so
 * they stay right after the schedule is replaced. Some tests move the clock or apply pieces of
 * player data to reach a state, then wait some frames for the panel to follow.
 */
using Conflict;

namespace Tests.Features.Missions;

/// <summary>The challenge of the day, from its announcement to its rewards.</summary>
public sealed class CadetChallengeTests : GameTest
{
    /// <summary>On a Sunday everybody may come.</summary>
    public CadetChallengeTests() => Time.Leap(TimeSpan.FromDays((7 - (int)Time.GetUtcNow().DayOfWeek) % 7));

    private static CadetChallengePanel Panel => UIMgr.Instance.FindPanel<CadetChallengePanel>()!;
    private static Cadet.Schedule Week => Character.Get.cadetSchedule!;
    private static Button Engage => Panel.Object.GetAllInChildren<Button>().First(button => button.Name == "engageBtn");

    [Fact]
    public void TheWeekGoesOnAtMidnight()
    {
        Open<CadetChallengePanel>();
        // Kept from before midnight, because Week reads the new schedule once it arrives.
        var (today, next) = (Week.day, Week.next);
        Assert.Equal((int)Time.GetUtcNow().DayOfWeek, today);
        Assert.True(Sees(Week.CurrentMissionInfo!.title!));
        Assert.True(Sees("Next challenge in"));

        var asked = 0;
        Character.Get.CadetScheduleChanged.Add(() => asked++);
        Time.Leap(TimeSpan.FromDays(1));
        RunUntil(() => Week.day != today);
        // The extra frames would bring a repeated change to light: the schedule may change once at
        // midnight, not over and over.
        Frames(180);
        // Yesterday's next challenge is now the current one, the schedule still has 7 entries, and
        // one change was announced.
        Assert.Equal((next, 7, 1), (Week.current, Week.schedule!.Length, asked));
        Assert.True(Sees(Week.CurrentMissionInfo!.title!));
    }

    [Fact]
    public void AChallengeIsPlayedWithATicket()
    {
        Open<CadetChallengePanel>();
        Press("Take part");
        TimelineQuestItem? node = null;
        // The condition also assigns node, so the item found by the last poll can be pressed
        // afterwards.
        RunUntil(() => (node = UIMgr.Instance.FindPanel<DisputePanel>()?.Object.GetInChildren<TimelineQuestItem>()) is not null);
        Frames(60);
        Press(node!.Object.GetInChildren<Button>()!);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<QuestPopup>() && !UIMgr.Instance.IsAnyUILocked);
        Frames(30);
        Press("actionBtn");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ConflictCrewSelectPanel>());
        Assert.False(UIMgr.Instance.IsPanelOpen<DisputePanel>());
        Assert.Empty(ServerLog);
    }

    /// <summary>Each day of the week has another challenge, and asks for other crew. On the days that are missing this captain has too few of them.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(5)]
    public void AfterAChallengeThePlayerIsBackWhereHeChoseIt(int day)
    {
        // Counts from the Sunday of the constructor, so 2 is Tuesday and 5 is Friday.
        Time.Leap(TimeSpan.FromDays(day));
        var tasks = Open<Game.Activities.ActivitiesPanel>();
        // Opened and closed only to be the place he came from; the last wait checks that the way
        // back ends here.
        tasks.Close();
        NavigationHelper.NavigateToArea("cadet_challenge");
        Shown<CadetChallengePanel>();
        // Cleared on the server, reloaded and cleared in the client too, so that a conflict
        // already running can't take the place of the new one.
        Server.Edit(player => player.Character["active_conflict"] = null);
        LoadPlayer();
        Character.Get.activeConflict = null;
        Answer("Take part");
        var node = Shown<DisputePanel>().Object.GetInChildren<TimelineQuestItem>()!;
        Frames(60);
        Press(node.Object.GetInChildren<Button>()!);
        Shown<QuestPopup>();
        Press("actionBtn");
        var preparation = Shown<ConflictCrewSelectPanel>();
        var slots = preparation.Object.GetAllInChildren<ConflictCrewSlot>(includeInactive: false);
        var asked = preparation.Object.GetInChildren<ConflictCrewSelectPanelNodeTooltip>(includeInactive: true)!.quest!.crew_requirements;
        // When the quest has no requirements, asked is null and the comparison with false lets
        // everybody through. Those with the most skills come first, to raise the chance that
        // somebody can go on.
        var team = Character.Get.crew.Where(member => member.ActiveStatus == CrewActiveStatus.Idle && !member.inBuyBackState && asked?.MeetsRequirements(member) != false).OrderByDescending(member => member.GetSkillEntries(includeTiredModifier: true).Length).ToList();
        // Zip stops at the shorter list, so slots stay empty when too few crew are fit.
        foreach (var (slot, member) in slots.Zip(team)) slot.SetCrew(member);
        Answer("Start");
        var panel = Shown<ConflictPanel>();
        var run = Character.Get.activeConflict!;
        while (!IsOver())
        {
            var next = Choose();
            next.button.OnClick.Raise();
            // A press leads either to a warning or straight to a result, so both end this wait,
            // and the warning is answered before waiting for the result.
            RunUntil(() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>() || !IsAhead(next));
            if (UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>()) Answer("Go all the same");
            RunUntil(() => !IsAhead(next));
        }
        Answer("Continue");
        // And from there where he has come from.
        Shown<DisputePanel>().Return();
        Shown<CadetChallengePanel>().Return();
        RunUntil(() => tasks.isEntered);

        // Somebody who can do it at all.
        ConflictButton Choose()
        {
            foreach (var card in panel.Object.GetAllInChildren<CrewCard>(includeInactive: false).Where(card => card.button is { Interactable: true }))
            {
                // The offers depend on the chosen card, so each is selected in turn until one of
                // its offers can be pressed.
                card.button!.OnClick.Raise();
                if (Offers().Find(offer => offer.button.Interactable && IsAhead(offer)) is { } found) return found;
            }
            throw new InvalidOperationException("Nobody can go on");
        }

        // A challenge is still ahead when it has no result, or a result whose crew is 0.
        bool IsAhead(ConflictButton offer) => run.FindResultById(offer.challenge.id) is not { crew: not 0 };

        List<ConflictButton> Offers() => panel.Object.GetAllInChildren<ConflictButton>(includeInactive: false);

        // Goes on to the next challenge, or to the end.
        bool IsOver()
        {
            // Polling has an effect here: each pass presses the next button if a result is on
            // show. It ends at the rewards, or when an unfinished run offers something that is
            // still ahead.
            RunUntil(() =>
            {
                panel.Object.GetInChildren<ConflictChallengeResult>()?.Object.Find("nextBtn")?.Get<Button>()?.OnClick.Raise();
                return UIMgr.Instance.IsPanelOpen<RewardsPanel>() || !run.IsComplete && Offers().Exists(IsAhead);
            }, "the next challenge or the end");
            return UIMgr.Instance.IsPanelOpen<RewardsPanel>();
        }
    }

    /// <summary>From a list of tasks to the challenge, into a quest and out again, and all the way back.</summary>
    [Fact]
    public void WhoeverWasSentHereFindsBackAfterAQuest()
    {
        var isBack = false;
        // Opened and closed once, as Panel only finds an existing panel and OpenBefore is called
        // on it.
        Open<CadetChallengePanel>().Close();
        Panel.OpenBefore(() => isBack = true);
        Rest();
        Press("Take part");
        LookAway(Shown<DisputePanel>()).OnEscapePressed();
        Shown<CadetChallengePanel>();
        // Leaving the dispute leads to the challenge first. The caller's callback must wait until
        // that panel is left too.
        Assert.False(isBack);
        Panel.OnEscapePressed();
        RunUntil(() => isBack);
    }

    [Fact]
    public void OnlyTodaysChallengeIsOpen()
    {
        Open<CadetChallengePanel>();
        // Asks the server directly, past the panel, so the refusal doesn't rest on a disabled
        // button.
        Assert.True(Run(MissionMessages.EnterCadet(Week.next).SendAsync(lockUI: false)).IsError);
    }

    /// <summary>
    /// Seconds of -1 mean that there is nothing to count down to. Only a current challenge other
    /// than 0 can be played.
    /// </summary>
    [Theory]
    [InlineData("'current': 0, 'next': 6601, 'ends_in': -1, 'next_starts_in': 60", "Next challenge", "Next challenge in", false)]
    [InlineData("'current': 6601, 'next': 6602, 'ends_in': 60, 'next_starts_in': 600", "Today's challenge", "Ends in", true)]
    [InlineData("'current': 0, 'next': 0, 'ends_in': -1, 'next_starts_in': -1", "No challenge today. Even cadets sleep sometimes.", null, false)]
    public void APauseIsAnnounced(string week, string says, string? countdown, bool canPlay)
    {
        Open<CadetChallengePanel>();
        // Replaces the schedule with the row's values, while the id says which character they
        // belong to.
        Apply($"'character': {{'id': {Character.Get.id}, 'cadet_schedule': {{{week}}}}}");
        Frames(3);
        Assert.True(Sees(says));
        if (countdown is not null) Assert.True(Sees(countdown));
        Assert.Equal(canPlay, Engage.Interactable);

        // Whoever has just played waits a little.
        Apply($"'character': {{'id': {Character.Get.id}, 'cadet_tickets': {{'spend_in': 30}}}}");
        Frames(3);
        // This has to hold even in the row that could be played a moment ago, since 30 seconds
        // remain before a ticket can be spent.
        Assert.False(Engage.Interactable);
    }

    [Fact]
    public void ADayTellsWhatItAsksFor()
    {
        Open<CadetChallengePanel>();
        Press("scheduleBtn");
        Frames(30);
        // The first ChallengeObject isn't one of the seven days of the schedule, so it is skipped.
        var days = Panel.Object.GetAllInChildren<ChallengeObject>().Skip(1).ToList();
        Assert.Equal(7, days.Count);
        var info = days[0].Object.GetAllInChildren<Text>().First(text => text.Name == "infoTxt");
        Assert.False(info.Object.IsVisibleInHierarchy());
        // The same button opens and closes the details, so the third check needs a second press.
        Press(days[0].Object.GetInChildren<Button>()!);
        Assert.True(info.Object.IsVisibleInHierarchy());
        Press(days[0].Object.GetInChildren<Button>()!);
        Assert.False(info.Object.IsVisibleInHierarchy());
    }
}
