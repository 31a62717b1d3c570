using Core.Utility;

/// <summary>Asks a player who is in good spirits to rate the game, where it came from a store.</summary>
public sealed class RatingPopup : UIPanel
{
    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.ItemInfoPopup;

    public static void ShowRatingPopup() => UIMgr.Instance.GotoPanel<RatingPopup>();

    /// <summary>The server decides when to ask again.</summary>
    public static void ReceivedPlayerInput(bool agreed) =>
        LoginMessages.UpdateRatingsEligibility(agreed, UIMgr.UnlockUIOnResponse, ErrorPanel.DoStandardErrorUnlockUI);

    private void AgreedToRate()
    {
        Close();
        AppStoreUtility.OpenGamePage();
        AppsFlyerDelegate.TrackRate();
        ReceivedPlayerInput(true);
    }

    private void DeniedRating()
    {
        Close();
        ReceivedPlayerInput(false);
    }
}
