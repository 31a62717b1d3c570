/// <summary>The ways to get help.</summary>
public sealed class ContactSupportPanel : UIPanel
{
    /// <summary>
    /// Written anew whenever the panel is entered.
    /// </summary>
    private Text clientVersion = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    protected override void OnEnter() => clientVersion.SetTextLocalized("RevisionNumber", BuildVersion.Revision);

    private void HelpCenter() => Machine.OpenAddress(Config.GetString("help_center_url"));

    /// <summary>
    /// The letter begins with its default subject and no error text, unlike one opened through
    /// OpenForErrorText.
    /// </summary>
    private void OpenSupportTicket() => UIMgr.Instance.Visit<SupportTicketPanel>();
}
