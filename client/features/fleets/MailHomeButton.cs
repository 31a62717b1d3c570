/// <summary>
/// Configures a menu button tied to MailPanel whose IsNews is constantly true.
/// </summary>
public sealed class MailHomeButton() : HomeButton(HomeArea.Menu, 10, "mail", "HomeMail", panel: "MailPanel")
{
    public override bool IsNews => true;
}
