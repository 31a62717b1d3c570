public sealed partial class Character
{
    /// <summary>Whether the player has chosen a name. Otherwise it is asked for, and the panel makes way for the captain's profile, which leads back to it.</summary>
    public bool EnsureCharacterName(UIPanel panel)
    {
        if (!usingDefaultName) return true;
        ConfirmationPopupPanel.Build().TTitle("MustChangeYourNameTitle").TMessage("MustChangeYourName")
            .UseBigConfirm(true).ConfirmText(LanguageManager.Get("MustChangeYourNameConfirm"))
            .OnConfirm(() =>
            {
                if (panel.isEntered) CharacterPanel.OpenToName();
            }).Show();
        return false;
    }
}
