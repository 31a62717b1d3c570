using Core.Utility;

public sealed partial class Account
{
    public bool eligibleForRatePrompt;
    /// <summary>The player shall be asked for a rating at the next quiet moment.</summary>
    public bool ratePromptTriggered;

    public void SetRatePromptFlagIfEligible() => ratePromptTriggered |= eligibleForRatePrompt;

    public void TryShowRatingPopup()
    {
        if (!ratePromptTriggered) return;
        ratePromptTriggered = false;
        // Only a store has ratings.
        if (AppStoreUtility.HasGamePageId) RatingPopup.ShowRatingPopup();
    }
}
