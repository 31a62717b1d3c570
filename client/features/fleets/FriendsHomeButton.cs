/// <summary>
/// Configures a menu button tied to FriendPanel whose IsNews is constantly true.
/// </summary>
public sealed class FriendsHomeButton() : HomeButton(HomeArea.Menu, 20, "friends", "HomeFriends", panel: "FriendPanel")
{
    public override bool IsNews => true;
}
