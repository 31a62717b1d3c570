/*
 * Puts a popup over the screen with the legal documents that the player still has to accept.
 * ShowLegalPopup takes the variant from the account and gives it to Show, which refuses NONE and
 * has the panel manager run Ask on the panel. Ask fills in texts, toggles and groups before it
 * opens the panel; from then on ToggleChanged decides whether the accept button works, and
 * AcceptedTerms reports the answer and runs the stored callback. UIMgr's IsLegalPopupOpen goes up
 * in Ask and comes down on acceptance or in OnExit.
 */
using Variant = Account.LegalPopupVariant;

/// <summary>Asks the player to accept the documents that are new to them. There is no way past it.</summary>
public sealed class LegalDisclosurePopup : UIPanel
{
    private const int AboveEverything = 101;

    private Text titleTxt = null!;
    private Text descTxt = null!;
    private SceneObject termsOfServiceGroup = null!;
    private SceneObject privacyPolicyGroup = null!;
    private Toggle termsOfServiceAcceptedToggle = null!;
    private Toggle privacyPolicyAcceptedToggle = null!;
    private Button acceptBtn = null!;
    private Action? _onAccept;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.ItemInfoPopup;

    public static IPanelFuture ShowLegalPopup(Action? onAccept) => Show(Account.Instance.legalPopupVariant, onAccept);

    public override void OpenSample() => Show(Variant.FIRST_TIME_TERMS, null);

    /// <summary>It wants an answer.</summary>
    public override void OnEscapePressed() { }

    protected override void OnExit() => UIMgr.Instance.IsLegalPopupOpen = false;

    private static IPanelFuture Show(Variant variant, Action? onAccept)
    {
        if (variant == Variant.NONE) throw new InvalidOperationException("LegalDisclosurePopup cannot handle the LegalPopupVariant - None.");
        return UIMgr.Instance.EnsurePanel<LegalDisclosurePopup>(panel => panel.Ask(variant, onAccept));
    }

    private void Ask(Variant variant, Action? onAccept)
    {
        _onAccept = onAccept;
        Get<Canvas>()!.SortOrder = AboveEverything;
        UIMgr.Instance.IsLegalPopupOpen = true;
        // Two variants have texts of their own; the others share the update texts, whose body is
        // told apart by the document named below.
        var (title, text) = variant switch
        {
            Variant.FIRST_TIME_TERMS => ("FirstTimeTermsTitle", "FirstTimeTermsBody"),
            Variant.WE_ARE_QZ_TERMS => ("NowBrakmarTermsTitle", "NowBrakmarTermsBody"),
            _ => ("UpdatedTermsTitle", "UpdatedTermsBody"),
        };
        titleTxt.SetTextLocalized(title);
        descTxt.SetTextLocalized(text, new TextKey(variant switch
        {
            Variant.UPDATED_TERMS_SERVICE => "TermsOfService",
            Variant.UPDATED_PRIVACY_POLICY => "PrivacyPolicy",
            _ => "TermsAndPrivacy",
        }));
        // One that has not changed is accepted already.
        termsOfServiceAcceptedToggle.SetQuietly(variant == Variant.UPDATED_PRIVACY_POLICY);
        // With UPDATED_TERMS_SERVICE this toggle starts on and its group is hidden, so the terms
        // toggle alone decides whether the button works.
        privacyPolicyAcceptedToggle.SetQuietly(variant == Variant.UPDATED_TERMS_SERVICE);
        termsOfServiceGroup.SetActive(variant != Variant.UPDATED_PRIVACY_POLICY);
        privacyPolicyGroup.SetActive(variant != Variant.UPDATED_TERMS_SERVICE);
        // Works the button out for the starting toggles: with FIRST_TIME_TERMS both are off, so it
        // starts disabled.
        ToggleChanged();
        Open();
    }

    private void ToggleChanged() => acceptBtn.Interactable = termsOfServiceAcceptedToggle.IsOn && privacyPolicyAcceptedToggle.IsOn;

    private void AcceptedTerms()
    {
        LoginMessages.PlayerAcceptedLegalTerms().OnError(ErrorPanel.DoStandardErrorUnlockUI).Send();
        // Lowered before the callback, so that what runs there no longer finds the popup marked as
        // open.
        UIMgr.Instance.IsLegalPopupOpen = false;
        _onAccept?.Invoke();
        Close();
    }

    private void GoToTermsOfService() => TermsOfService.GoTo();

    private void GoToPrivacyPolicy() => PrivacyPolicy.GoTo();
}
