/*
 * Answers the presses that rank up, fuse, train or favour the selected crew member, or buy room
 * for more. Handlers copy _selectedCrew into a local first, because the selection can change
 * during a wait or before a callback. Replies go through ErrorPanel, which reports whether
 * something failed.
 */
using Game.CrewQuarters;

/// <remarks>What the player does for a crew member.</remarks>
public sealed partial class CrewDetailsPanel
{
    private TrainingPopUpPanel trainingPopup = null!;
    private Particles rankUpParticles = null!;

    private async void RankUp()
    {
        if (_selectedCrew is not { } crew) return;
        if (crew.AtMaxEquipmentRank) ConfirmationPopupPanel.Tell("RankCrewMaximumTitle", "RankCrewMaximumMessage");
        else if (!crew.AreEquipmentSlotsFull) ConfirmationPopupPanel.Tell("RankCrewInsufficientTitle", "RankCrewInsufficientMessage");
        else
        {
            rankUpParticles.Play();
            // Each rank takes four items: a second press would meet empty slots.
            ErrorPanel.TryHandleError(await CrewMessages.RankUp(crew.id).SendAsync(lockUI: true));
        }
    }

    private void OnFuseClick()
    {
        if (_selectedCrew is not { } crew) return;
        var partners = crew.FindCrewToFuse(includeCrossFuse: true);
        Close();
        // The panel opens again with the fused crew member; the flag is true only if there is one
        // and it is immortal.
        FusionPanel.Show(crew, partners, fused => Open(fused, openedForImmortalize: fused is { IsImmortal: true }));
    }

    private void OnTrainClick()
    {
        if (_selectedCrew is { } crew && !trainingPopup.isEntered) trainingPopup.Open(crew);
    }

    private async void SetFavorite(bool value)
    {
        if (_selectedCrew is not { } crew) return;
        var reply = await CrewMessages.SetFavorite(crew.id, value).SendAsync(lockUI: false);
        var hasFailed = ErrorPanel.TryHandleError(reply);
        // The interface is not locked during this request, so the panel may have been left or the
        // selection changed by now.
        if (!isEntered) return;
        // Reads the crew member and not the requested value, so a refused change puts the toggle
        // back.
        if (crew == _selectedCrew) favoriteToggle.SetQuietly(crew.isFavorite);
        if (!hasFailed) crewPicker.UpdateCrewFavorites();
    }

    private void OnCrewMaxIncreasePurchaseClick()
    {
        var character = Character.Get;
        if (!character.canPurchaseCrewLimitIncrease) return;
        PurchasePopupPanel.Build().TMessage("CrewMaximumIncreasePurchasePrompt", character.crewLimitIncreasePerPurchase)
            .DisableQuellonTimerText().Cost(character.nextCrewLimitIncreaseCost).OnCompletion(BuyRoom).Show();
    }

    private static async void BuyRoom() => ErrorPanel.TryHandleError(await CrewMessages.PurchaseCrewLimitIncrease().SendAsync(lockUI: true));
}
