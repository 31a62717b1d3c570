/*
 * Puts the mailbox in the home menu, counting mail that isn't from friends.
 */
using Game.Hud;

public sealed class MailHomeButton() : HomeButton(HomeArea.Menu, 10, "mail", "HomeMail", panel: "MailPanel")
{
    public override int Count => HuddyBadger.Get.SansFriendsMailCount;
    public override bool IsNews => true;
}
