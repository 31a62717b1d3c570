/// <summary>How a quest starts and opens.</summary>
public partial class Quest
{
    public virtual bool CanOpenUI(MasteryLevel mastery) => status != Status.Completed && (symbol is null || !autoOpenDisabledList.Contains(symbol));

    /// <summary>Opens the quest's screen, and tells whether it may open.</summary>
    public virtual bool OpenUI(MasteryLevel mastery) => CanOpenUI(MasteryLevel.Standard);

    /// <summary>The same with a way back of the caller's.</summary>
    public virtual bool OpenUI(QuestContext context, MasteryLevel mastery) => OpenUI(mastery);

    /// <summary>Opens it for a player who has chosen it on a screen, to which he comes back unless he plays.</summary>
    public bool OpenChosen(MasteryLevel mastery, Action? comeBack) =>
        comeBack is null ? OpenUI(mastery) : OpenUI(new ChosenQuestContext(MissionQuestContext.ForQuest(this), comeBack), mastery);

    /// <summary>Shows what the quest begins with, then takes the next step.</summary>
    public virtual void ShowIntro(Action? next, bool force) => next?.Invoke();

    /// <summary>Lets somebody say what the quest is about, with what it brings. Unless forced, only where its screen may open after it.</summary>
    protected void TellIntro(Action? next, bool force, QuestMastery? rewarded)
    {
        if (intro is null || !force && !CanOpenUI(MasteryLevel.Standard))
        {
            next?.Invoke();
            return;
        }
        var dialogue = intro.ToDialogue(() => next?.Invoke());
        (dialogue.rewards, dialogue.isContinuum) = ([.. rewarded?.AllRewards ?? [], .. mission?.RewardsWith(id) ?? []], IsContinuum);
        MissionResponsePanel.ShowConfirm(dialogue);
    }

    /// <summary>Starts the quest when the server does not know it as started, shows its intro and opens its screen.</summary>
    public async void Resume(Action<bool>? onComplete = null)
    {
        if (status != Status.Unstarted)
        {
            ShowIntro(Finish, false);
        }
        else if (CanOpenBeforeStartResponse)
        {
            MissionMessages.StartQuest(id, IsContinuum).OnError(reply =>
            {
                MissionResponsePanel.Abandon(this);
                ErrorPanel.DoStandardError(reply);
            }).Send();
            Finish();
        }
        else if (intro is null)
        {
            // Nothing covers the button yet, and a second press would open the quest twice.
            var reply = await MissionMessages.StartQuest(id, IsContinuum).SendAsync(lockUI: true);
            if (!ErrorPanel.TryHandleError(reply)) Finish();
        }
        else
        {
            var start = new PendingQuestStart(Finish);
            MissionMessages.StartQuest(id, IsContinuum).OnSuccess(start.OnStartSuccess).OnError(start.OnStartError).Send();
            ShowIntro(start.OnClientReady, false);
        }

        void Finish()
        {
            FireEvent("QuestStarted");
            var opened = OpenChosen(mission?.TakeLevel(this) ?? MasteryLevel.Standard, mission?.TakeWayBack(this));
            onComplete?.Invoke(opened);
        }
    }

    /// <summary>Asks whether to set out for the quest's place, where the quest then goes on; or resumes it when the ship is there.</summary>
    public void TravelAndResume(Action<bool>? callback = null)
    {
        if (IsHere)
        {
            if (!IsRefusedOnTheWay(callback)) Resume(callback);
        }
        else
            TravelConfirmationPopup.Build().Destination(Character.Get.navMap?.FindPlace(placeSymbol)).OnComplete(engages =>
            {
                if (engages) HUD.SetQuestPendingTravel(this, callback);
                else callback?.Invoke(false);
            }).Show();
    }

    /// <summary>The same without a question.</summary>
    public void TravelAndResumeNoConfirm(Action<bool>? callback = null)
    {
        if (IsHere)
        {
            Resume(callback);
            return;
        }
        HUD.SetQuestPendingTravel(this, callback);
        HUD.SetOut(placeSymbol!);
    }

    /// <summary>Does something at the quest's place: at once, or when the ship has come there.</summary>
    public void AtItsPlace(Action action, Action? onSetOut = null)
    {
        if (IsHere)
        {
            if (!IsRefusedOnTheWay(null)) action();
            return;
        }
        HUD.SetActionPendingTravel(action);
        HUD.SetOut(placeSymbol!);
        onSetOut?.Invoke();
    }

    /// <summary>The quest can be played where the ship is.</summary>
    public bool IsHere => AllowOpenAnywhere || Character.Get.location.place == placeSymbol;

    /// <summary>Says that nothing begins before the ship has arrived, for it counts as there as soon as it sets out.</summary>
    private static bool IsRefusedOnTheWay(Action<bool>? callback)
    {
        if (UIMgr.Instance.FindPanel<HUD>() is not { inTransit: true }) return false;
        TravelConfirmationPopup.Refuse("AlreadyEnRoute", "CannotBeginQuest", callback);
        return true;
    }

    public void Continue() => mission?.Continue(this);

    /// <summary>Goes on when the mission has moved past this quest.</summary>
    public void ContinueIfImmediate()
    {
        if (mission is not null && mission.current_quest != this) mission.Continue(this);
    }
}
