/*
 * Makes FriendPanel a place in the home menu, with friends' mail as its count.
 */
using Game.Hud;

public sealed class FriendsPlace() : GamePlace(typeof(FriendPanel), "friends", "HomeFriends")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Menu, 20);

    public override int Count => HuddyBadger.Get.FriendsMailCount;
    public override bool CanWait => true;
}
