/// <remarks>An expedition, whose time runs.</remarks>
public sealed partial class DisputePanel
{
    /// <summary>Lets the crew fly home before the time is up. The next attempt can begin then.</summary>
    private async void AskToEndAttempt()
    {
        if (_mainStoryMission is not { IsExpedition: true } mission || mission.FindEventContentStrict<GameEvent.ExpeditionContent>() is not { Parent: { } running } expedition) return;
        if (!await ConfirmationPopupPanel.Build().TTitle("ExpeditionEndAttemptTitle").TMessage("ExpeditionEndAttemptBody").ConfirmText(LanguageManager.Get("ExpeditionEndAttempt")).CancelText(LanguageManager.Get("NotNow")).While(() => isEntered).ShowAsync()) return;
        // The end is no surprise then.
        expeditionTimer.Cleanup();
        var reply = await EventMessages.SpeedupExpeditionAttempt(running.instance_id, running.opened_phase).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply))
        {
            expeditionTimer.Set(mission);
            return;
        }
        CloseForGood();
        ExpeditionPanel.Open(expedition, running);
    }

    private void CloseWithPopups()
    {
        if (!isEntered) return;
        UIMgr.Instance.ClosePanel<QuestPopup>();
        UIMgr.Instance.ClosePanel<ConfirmationPopupPanel>();
        Close();
    }
}
