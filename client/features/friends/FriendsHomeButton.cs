/*
 * Leads from the home menu to FriendPanel and counts friends' mail.
 */
using Game.Hud;

public sealed class FriendsHomeButton() : HomeButton(HomeArea.Menu, 20, "friends", "HomeFriends", panel: "FriendPanel")
{
    public override int Count => HuddyBadger.Get.FriendsMailCount;
    public override bool IsNews => true;
}
