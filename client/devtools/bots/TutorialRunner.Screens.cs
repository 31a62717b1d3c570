/// <remarks>The screens that it knows, and what it does in each.</remarks>
public sealed partial class TutorialRunner
{
    private const string ContinueId = "continue";

    public enum GameState { Normal, InAutoSignIn, InMap, InTutorialToolTip, InConflict, InRewardsPanel, InQuestNotification, InShipBattle, InMissionResponsePanel }

    private static QuestNotifier? Notifier => SceneTree.FindFirst<QuestNotifier>();

    /// <summary>
    /// The first match wins, so the order matters when several panels are shown. A quest
    /// notification over an open map gives InQuestNotification, and the map is left alone until it
    /// has gone.
    /// </summary>
    private static GameState GetGameState()
    {
        if (FindShown<AutoSignInPanel>() is not null) return GameState.InAutoSignIn;
        if (Notifier is { } notifier && CheckVisible(notifier.Object)) return GameState.InQuestNotification;
        if (FindShown<MissionResponsePanel>() is not null) return GameState.InMissionResponsePanel;
        if (SectorMapPanel.instance is { open: true }) return GameState.InMap;
        if (FindShown<ShipBattlePanel>() is not null) return GameState.InShipBattle;
        // A tooltip that doesn't block the world is passed over, and the checks below decide.
        if (FindShown<TutorialTooltipPanel>() is { BlockWorld: true }) return GameState.InTutorialToolTip;
        if (FindShown<RewardsPanel>() is not null || FindShown<LevelUpPanel>() is not null) return GameState.InRewardsPanel;
        return FindShown<ConflictPanel>() is not null ? GameState.InConflict : GameState.Normal;
    }

    /// <summary>
    /// A panel that exists but isn't active counts as absent, so callers need a single null check.
    /// </summary>
    private static T? FindShown<T>() where T : UIPanel => UIMgr.Instance.FindPanel<T>() is { isActive: true } panel ? panel : null;

    /// <summary>False when there is nothing for it to do on the screen.</summary>
    private bool PerformButtonOperations()
    {
        // True keeps EvaluateState from going on to the map, even when a running delay or a
        // covered button means that nothing is pressed this time.
        switch (GetGameState())
        {
            case GameState.InAutoSignIn:
                PushIfPressable(FindShown<AutoSignInPanel>()!.playBtn);
                return true;
            case GameState.InQuestNotification:
                // The delay counts from here, not from the press, which follows prePushDelay
                // later. With the defaults of 4 and 2 seconds, about 2 seconds remain after the
                // press.
                if (!bRunningMiddleDelay && PushIfPressable(Notifier!.btn)) _middleDelayEnd = Clock.Time + pushMiddleDelay;
                return true;
            case GameState.InMissionResponsePanel:
                PushIfPressable(FindShown<MissionResponsePanel>()!.FirstAnswer);
                return true;
            case GameState.InRewardsPanel:
                if (!bRunningLongDelay) TriggerRewardActions();
                return true;
            case GameState.InTutorialToolTip:
                return TriggerTutorialTooltipContinue();
            case GameState.InShipBattle:
                // No button is pressed in a battle. PerformMapOperations does nothing either,
                // since the state isn't InMap.
                return bRunningMiddleDelay;
            case GameState.InConflict:
                if (!bRunningLongDelay) TriggerConflictActions(FindShown<ConflictPanel>()!);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// True means that the button can be pressed, not that a press was scheduled: PushButton
    /// ignores it while another one is pending.
    /// </summary>
    private bool PushIfPressable(Button? button)
    {
        var isPressable = IsButtonPressable(button);
        if (isPressable) PushButton(button);
        return isPressable;
    }

    private void TriggerRewardActions()
    {
        // Set before a button is looked for, so a panel whose button isn't ready is also tried
        // again only after the long delay.
        _longDelayEnd = Clock.Time + pushLongDelay;
        // The level-up button gets its turn when the rewards panel is missing or its button can't
        // be pressed.
        if (!PushIfPressable(FindShown<RewardsPanel>()?.actionBtn)) PushIfPressable(FindShown<LevelUpPanel>()?.levelActionBtn);
    }

    private bool TriggerTutorialTooltipContinue()
    {
        // The tag must contain "continue" in lower case and sit on the same object as its button.
        // A tooltip without one gives false and no press.
        var tag = FindShown<TutorialTooltipPanel>()!.Object.GetAllInChildren<TutorialID>()
            .Find(tag => tag.tutorial_id?.Contains(ContinueId, StringComparison.Ordinal) == true && tag.Get<Button>() is not null);
        PushButton(tag?.Get<Button>());
        return tag is not null;
    }

    /// <summary>Goes on from a result, or else sends whoever comes first to the first challenge, hopeless or not.</summary>
    private void TriggerConflictActions(ConflictPanel panel)
    {
        _longDelayEnd = Clock.Time + pushLongDelay;
        // A confirmation comes first, then a finished result, then the choice. The choice takes
        // two rounds: the first picks the first crew card, and a later one, when IsCrewSelected
        // holds, presses the first conflict button. The long delay lies between them.
        if (FindShown<ConfirmationPopupPanel>() is { } question) PushButton(question.confirmBtn);
        else if (panel.challengeResult is { Object.IsActive: true } result && CheckVisible(result.group.Object)) PushButton(result.nextBtn);
        else PushButton(panel.IsCrewSelected ? panel.conflictButtons[0].button : panel.crewCards[0].button);
    }

    private void PerformMapOperations()
    {
        // The state is asked for again because PerformButtonOperations returns false for other
        // screens too. InMap also guarantees that the panel's instance isn't null.
        if (bRunningMapDelay || GetGameState() != GameState.InMap || SectorMapPanel.instance!.mapLock is not { } mapLock) return;
        // Takes the first place that the map's lock leaves open; with none open, no delay starts
        // and the next poll looks again.
        if (SceneTree.FindAll<MapPlaces>().Find(place => !mapLock.PoiLocked(place.place.symbol)) is not { } open) return;
        _mapDelayEnd = Clock.Time + pushDelay;
        // Clicked directly, without the wait and the second check that PushButton gives a button.
        open.Click();
    }
}
