/*
 * Dismisses the selected crew member, or freezes an immortal one, through a chain of checks, a
 * question and a server request. The same check that refuses a dismissal also dims the button, so
 * look and behaviour agree. The reply decides which moment is played, and the picker then moves on
 * to another crew member.
 */
using Game;

/// <remarks>Letting somebody go, or freezing those who can get no better.</remarks>
public sealed partial class CrewDetailsPanel
{
    private const float UnlikelyAlpha = 0.5f;

    /// <summary>Asks, and lets the crew member go who is shown now, whoever is shown when the player answers.</summary>
    public async void SellCrew()
    {
        if (_selectedCrew is not { } crew) return;
        // With a minimum of 10, a count of 10 is refused below and 11 is let through.
        if (WhyNotDismiss(crew) is { } reason) ConfirmationPopupPanel.Tell("DismissErrorTitle", reason, crew.shortName);
        else if (ConfigFromServer.Instance.minimal_crew_count >= Character.Get.CrewCountWithOverFlow)
            ConfirmationPopupPanel.Tell("SellCrewBelowMinimumTitle", "SellCrewBelowMinimumMessage", ConfigFromServer.Instance.minimal_crew_count);
        else if (await DismissalQuestion.AskAsync(crew)) await Dismiss(crew);
    }

    /// <summary>
    /// The first match wins: a favorite on a battle station gets the battle station reason. Null
    /// means that nothing stands in the way.
    /// </summary>
    private static string? WhyNotDismiss(Crew crew) => crew switch
    {
        _ when !crew.IsPassiveIdle() => "DismissErrorBattlestation",
        _ when !crew.IsActiveIdle() => crew.ActiveStatus == CrewActiveStatus.OnVoyage ? "DismissErrorVoyage" : "DismissErrorShuttle",
        { isFavorite: true } => "DismissErrorFavorite",
        _ => null,
    };

    private async Task Dismiss(Crew crew)
    {
        dismissBtn.Interactable = false;
        var reply = await CrewMessages.Sell(crew.id).SendAsync(lockUI: true);
        dismissBtn.Interactable = true;
        if (ErrorPanel.TryHandleError(reply)) return;
        // A reply without loot is taken as a freeze.
        if (Ephemeral.DeserializeResponse<Rewards>("rewards", reply).loot?.FirstOrDefault() is { } reward)
        {
            SpecialRewardPopup.Get()?.ShowReward(reward, displayTime: 1);
            moments.DismissMoment(crew, reward);
            TutorialStateMachineManager.Instance.FireEvent("honor_123");
        }
        else moments.FreezeMoment(crew);
        // The player may have closed the screen during the request.
        if (isEntered) crewPicker.ReselectLastIndex();
    }

    private void ShowDismissal(Crew crew)
    {
        dismissBtn.Key = crew.IsImmortal ? "Freeze" : "Dismiss";
        dismissBtn.Sprite = Sprites.Get(crew.IsImmortal ? "freeze" : "log_out");
        // Only the look changes, so a press still reaches SellCrew, which tells the reason.
        dismissGroup.Alpha = WhyNotDismiss(crew) is null ? 1 : UnlikelyAlpha;
    }
}
