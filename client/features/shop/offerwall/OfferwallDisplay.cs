/*
 * Shows a button while the offerwall is enabled for the account and has content ready, and opens
 * the page when pressed. It listens to the service only between OnEnabled and OnDisabled.
 */
using Core.Service;
using Game.Shop;

namespace Game.Offerwall;

/// <summary>The button that opens the page of offers. It is there only while there are any.</summary>
public sealed class OfferwallDisplay : Component
{
    private SceneObject display = null!;
    private IDisposable? _subscription;

    private static IOfferwallService? Service => ServiceManager.ResolveIfExists<IOfferwallService>();

    protected override void OnEnabled()
    {
        _subscription = Service?.Subscribe(UpdateDisplay, OnClosed);
        // Comes after subscribing, as the answer may arrive within this call. The update that
        // follows is still needed, since content that was ready already may send no signal.
        Service?.Preload();
        UpdateDisplay();
    }

    protected override void OnDisabled()
    {
        _subscription?.Dispose();
        _subscription = null;
    }

    private void UpdateDisplay() => display.SetActive(Account.Instance.environment.offerwallEnabled && Service is { Available: true });

    private void OnClosed()
    {
        UpdateDisplay();
        // Only a player who is still in the shop gets the message; elsewhere just the button is
        // updated.
        if (UIMgr.Instance.FindPanel<ShopPanel>() is not { isEntered: true }) return;
        ConfirmationPopupPanel.Build().UseBigConfirm(true).TTitle("OfferwallReturnPopupTitle").TMessage("OfferwallReturnPopupMessage").ConfirmText(LanguageManager.Get("Okay")).Show();
    }

    private void Open() => Service?.TryShow();
}
