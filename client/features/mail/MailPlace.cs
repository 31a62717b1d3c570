/*
 * Makes the mailbox a place in the home menu, counting mail that isn't from friends.
 */
using Game.Hud;

public sealed class MailPlace() : GamePlace(typeof(MailPanel), "mail", "HomeMail")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Menu, 10);

    public override int Count => HuddyBadger.Get.SansFriendsMailCount;
    public override bool CanWait => true;
}
