/// <summary>How a quest starts and opens.</summary>
public partial class Quest
{
    public virtual bool CanOpenUI(MasteryLevel mastery) => status != Status.Completed && (symbol is null || !autoOpenDisabledList.Contains(symbol));

    /// <summary>Opens the quest's screen, and tells whether it may open.</summary>
    public virtual bool OpenUI(MasteryLevel mastery) => CanOpenUI(MasteryLevel.Standard);

    /// <summary>The same with a way back of the caller's.</summary>
    public virtual bool OpenUI(QuestContext context, MasteryLevel mastery) => OpenUI(mastery);

    /// <param name="isRepeated">Whether it leads on to nothing.</param>
    public bool OpenUI(MasteryLevel mastery, bool isRepeated) => isRepeated && !IsContinuum ? OpenUI(new RepeatedQuestContext(), mastery) : OpenUI(mastery);

    /// <summary>Shows what the quest begins with, and ends when the player has read it.</summary>
    public virtual Task ShowIntroAsync(bool force) => Task.CompletedTask;

    /// <summary>Lets somebody say what the quest is about, with what it brings. Unless forced, only where its screen may open after it.</summary>
    protected Task TellIntroAsync(bool force, QuestMastery? rewarded)
    {
        if (intro is null || !force && !CanOpenUI(MasteryLevel.Standard)) return Task.CompletedTask;
        var isRead = new TaskCompletionSource();
        var dialogue = intro.ToDialogue(() => isRead.TrySetResult());
        (dialogue.rewards, dialogue.isContinuum) = ([.. rewarded?.AllRewards ?? [], .. mission?.RewardsWith(id) ?? []], IsContinuum);
        MissionResponsePanel.ShowConfirm(dialogue);
        return isRead.Task;
    }

    /// <summary>
    /// Starts the quest when the server does not know it as started, shows its intro and opens its screen. Gives whether that may open; a
    /// start that the server refuses is told, and cancels the task.
    /// </summary>
    public async Task<bool> ResumeAsync()
    {
        if (status != Status.Unstarted) await ShowIntroAsync(force: false);
        else if (CanOpenBeforeStartResponse) StartMeanwhile();
        else
        {
            // Without an intro nothing covers the button yet, and a second press would open the quest twice.
            var start = StartAsync(lockUI: intro is null);
            await ShowIntroAsync(force: false);
            using (start.IsCompleted ? default : UIMgr.Instance.MakeLockScope(start, true))
                if (!await start) throw new OperationCanceledException($"{symbol} can't start");
        }
        FireEvent("QuestStarted");
        // The cadets' challenge of a day leads on to nothing.
        return OpenUI(mission?.TakeLevel(this) ?? MasteryLevel.Standard, isRepeated: mission is { IsCadetChallenge: true });
    }

    private async Task<bool> StartAsync(bool lockUI) => !ErrorPanel.TryHandleError(await MissionMessages.StartQuest(id, IsContinuum).SendAsync(lockUI));

    private async void StartMeanwhile()
    {
        var reply = await MissionMessages.StartQuest(id, IsContinuum).SendAsync(lockUI: false);
        // It may have begun though the answer got lost.
        if (!reply.IsError || reply.IsOpen && status == Status.Started) return;
        MissionResponsePanel.Abandon(this);
        ErrorPanel.DoStandardError(reply);
    }

    /// <summary>
    /// Asks whether to set out for the quest's place, and resumes it there; or at once when the ship is there. False when the player stays.
    /// </summary>
    public async Task<bool> TravelAndResumeAsync()
    {
        if (IsHere) return !await IsRefusedOnTheWay() && await ResumeAsync();
        if (!await TravelConfirmationPopup.Build().Destination(Character.Get.navMap?.FindPlace(placeSymbol)).ShowAsync()) return false;
        await HUD.ArrivalAsync();
        return await ResumeAsync();
    }

    /// <summary>The same without a question.</summary>
    public async Task<bool> TravelAndResumeNoConfirmAsync()
    {
        if (!IsHere)
        {
            var arrival = HUD.ArrivalAsync();
            HUD.SetOut(placeSymbol!);
            await arrival;
        }
        return await ResumeAsync();
    }

    /// <summary>Does something at the quest's place: at once, or when the ship has come there.</summary>
    public async void AtItsPlace(Action action, Action? onSetOut = null)
    {
        if (IsHere)
        {
            if (!await IsRefusedOnTheWay()) action();
            return;
        }
        onSetOut?.Invoke();
        HUD.SetActionPendingTravel(action);
        HUD.SetOut(placeSymbol!);
    }

    /// <summary>The quest can be played where the ship is.</summary>
    public bool IsHere => AllowOpenAnywhere || Character.Get.location.place == placeSymbol;

    /// <summary>Says that nothing begins before the ship has arrived, for it counts as there as soon as it sets out.</summary>
    private static async Task<bool> IsRefusedOnTheWay()
    {
        if (UIMgr.Instance.FindPanel<HUD>() is not { inTransit: true }) return false;
        await TravelConfirmationPopup.RefuseAsync("AlreadyEnRoute", "CannotBeginQuest");
        return true;
    }

    public void Continue() => mission?.Continue(this);

    /// <summary>Goes on when the mission has moved past this quest, and else back.</summary>
    public void ContinueIfImmediate()
    {
        if (mission is not null && mission.current_quest != this) mission.Continue(this);
        else UIMgr.Instance.GoBack();
    }
}
