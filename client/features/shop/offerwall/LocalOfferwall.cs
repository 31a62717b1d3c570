/*
 * Answers each connection at once as connected, and hands out placements that hold no content,
 * only a flag. RequestContent sets the flag and ShowContent clears it, so content has to be
 * requested again after each showing.
 */
namespace Game.Offerwall;

/// <summary>Stands for an outside service: it is always there, and its page says that it has no offers.</summary>
public sealed class LocalOfferwall : IOfferwallProvider
{
    public void SetPrivacy(bool consent, bool belowConsentAge, string usPrivacy) { }

    public Task<OfferwallConnection> ConnectAsync(string key, string userId) => Task.FromResult(new OfferwallConnection(ConnectionState.Connected));

    public IOfferwallPlacement CreatePlacement(string name) => new Placement();

    private sealed class Placement : IOfferwallPlacement
    {
        public bool IsContentReady { get; private set; }
        public Signal ContentReady { get; } = new();
        public Signal ContentDismissed { get; } = new();

        public void RequestContent()
        {
            // Listeners hear of content once each time it becomes ready, not once for each
            // request.
            if (IsContentReady) return;
            IsContentReady = true;
            ContentReady.Raise();
        }

        public async void ShowContent()
        {
            // Cleared before the signal below, because a listener that requests content on
            // dismissal would otherwise be turned away by the flag.
            IsContentReady = false;
            await ConfirmationPopupPanel.Build().TTitle("OfferwallTitle").TMessage("OfferwallEmpty").UseBigConfirm(true).ConfirmText(LanguageManager.Get("Okay")).ShowAsync();
            ContentDismissed.Raise();
        }
    }
}
