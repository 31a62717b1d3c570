/*
 * Lets the player write a letter, sends it through ZenDeskTicket and keeps a copy through
 * SentLetter. Entering the panel resets it to a default subject and an empty body; the static
 * openers then put their own text over that. CanSubmit guards the sending, and GetBody adds data
 * about account and device below what the player wrote. The panel closes only once the desk has
 * taken the letter.
 */
using Core.Platform.SDK;
using Core.Service;

/// <summary>A letter to the people who help.</summary>
public sealed class SupportTicketPanel : UIPanel
{
    private TextEntry subject = null!;
    private TextEntry email = null!;
    private TextEntry body = null!;
    private Text note = null!;
    private Button submit = null!;
    /// <summary>
    /// Null for a letter without a report; GetBody then leaves nothing after "ERROR:".
    /// </summary>
    private string? _errorText;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    public bool CanSubmit => IsEmailValid(email.Value) && subject.Value.Length > 0 && body.Value.Length > 0;

    /// <summary>With a report of an error, which the player may add to.</summary>
    public static void OpenForErrorText(string errorText) => UIMgr.Instance.EnsurePanel<SupportTicketPanel>(panel =>
    {
        // Must come first: OnEnter clears _errorText and fills in the defaults, which would wipe
        // out what is set below.
        panel.Open();
        panel._errorText = errorText;
        panel.Fill(LanguageManager.Get("StandardErrorTicketSubject"), LanguageManager.Get("StandardErrorTicketBody"));
    });

    public static void OpenWithMessage(string subject, string message) => UIMgr.Instance.EnsurePanel<SupportTicketPanel>(panel =>
    {
        panel.Open();
        panel.Fill(subject, message);
    });

    protected override void OnEnter()
    {
        _errorText = null;
        var address = ServiceManager.ResolveIfExists<PlatformService>()?.User.email ?? "";
        // A guest with kelmid 42 has the address 42@ plus guest_mail_domain. It fails the check,
        // so the field stays empty for the player to fill in.
        email.SetQuietly(IsEmailValid(address) ? address : "");
        Fill(LanguageManager.Get("SupportSubjectDefault"), "");
    }

    /// <summary>Guests have an address that no letter reaches.</summary>
    private static bool IsEmailValid(string address) => address.Split('@') is [var name, var domain]
        && (name, domain) != ($"{Account.Instance.kelmid}", Config.GetString("guest_mail_domain"));

    private void Fill(string subjectText, string message)
    {
        subject.SetQuietly(subjectText);
        body.SetQuietly(message);
        // Button and note depend on the body, so this follows once both texts are set.
        UpdateUI();
    }

    private void UpdateUI()
    {
        submit.Interactable = CanSubmit;
        // Whoever has written a letter reads why it can't go.
        note.Key = body.Value.Length > 0 && !IsEmailValid(email.Value) ? "SupportNeedsAddress" : "SupportSends";
    }

    private async void OnSubmit()
    {
        if (!CanSubmit) return;
        if (!await ZenDeskTicket.SendTicket(email.Value, subject.Value, GetBody()))
        {
            // The letter stays, to be sent again.
            ErrorPanel.DoStandardError(LanguageManager.Get("Error"), LanguageManager.Get("SupportFailureMessage"));
            return;
        }
        // Kept only after the desk has accepted the letter, and with the same added data. A null
        // path merely changes the closing message.
        var copy = SentLetter.Keep(subject.Value, GetBody());
        Close();
        if (copy is null) ConfirmationPopupPanel.Tell("AccountThanks", "SupportSuccessNoCopy");
        else ConfirmationPopupPanel.Tell("AccountThanks", "SupportSuccessMessage", copy);
    }

    private string GetBody()
    {
        var account = Account.Instance;
        // Level 3 adds the line "VIP LEVEL: 3"; level 0 adds no line at all.
        var vipLevel = account.vipLevel > 0 ? $"\nVIP LEVEL: {account.vipLevel}" : "";
        return $"{body.Value}\n\n\n\n-- DO NOT DELETE: FOR SUPPORT USE ONLY --\nKELMID: {account.kelmid}\nPLATFORM: {Machine.Platform}\nDEVICE NAME: {Environment.MachineName}"
            + $"\nDEVICE MODEL: {System.Runtime.InteropServices.RuntimeInformation.RuntimeIdentifier}{vipLevel}\nCLIENT VERSION: {BuildVersion.ClientVersion}\nERROR: {_errorText}";
    }
}
