public sealed partial class Account
{
    /// <summary>
    /// FriendPanel listens to this instance's signal; another instance would leave the open panel
    /// deaf.
    /// </summary>
    public Friend.Summary friendInfo = new();
}
