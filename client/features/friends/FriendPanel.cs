/*
 * Shows the friends on two lines, online and offline, and the first of the friend requests.
 * OnEnter clears what the last visit left, follows the signals and asks for the friends; when they
 * are loaded, OnFriendsLoaded leads to DisplayFriends and DisplayFriendRequests. The friends
 * themselves live in the account's Summary, and the panel keeps only whether photographs are being
 * taken down and the number of the latest question.
 */
using Friend;
using Mailbox;
using VirtualList;

/// <summary>The wall above the captain's bunk: friends hang on lines of lights, and who would like to be one lies on the pillow.</summary>
public sealed partial class FriendPanel : UIPanel
{
    private const int MostRequests = 100;

    private VirtualHorizontalList onlineList = null!;
    private VirtualHorizontalList offlineList = null!;
    private Text countText = null!;
    private Text nobodyOnline = null!;
    private SceneObject wall = null!;
    private SceneObject noFriends = null!;
    private FriendRequestItemPrefab request = null!;
    private Button removeButton = null!;

    private bool _isRemoving;
    private int _requestsAsked;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private static Summary Friends => Account.Instance.friendInfo;

    /// <summary>Looks anew who would like to be a friend.</summary>
    public async void DisplayFriendRequests()
    {
        // Two signals lead here, so questions can overlap: with 1 and 2 under way, the reply to 1
        // finds the counter at 2 and is dropped, even if it comes last.
        var asked = ++_requestsAsked;
        var reply = await MailboxMessages.ListWithBody(MailboxMessages.Received, MailAnswer.FriendRequest, 0, MostRequests).SendAsync(lockUI: false);
        // A newer question has a newer answer.
        if (!isEntered || asked != _requestsAsked || ErrorPanel.TryHandleError(reply)) return;
        var mail = Ephemeral.DeserializeResponse<ListBodyResponse>(reply);
        // No mail gives null, which hides the photograph. The count is of the letters in this
        // reply.
        request.Set(mail.msgs.FirstOrDefault(), mail.msgs.Count, this);
    }

    public void DisplayFriends()
    {
        countText.Value = $"{Friends.FriendOnlineCount}/{Friends.FriendTotalCount}";
        wall.SetActive(Friends.FriendTotalCount > 0);
        noFriends.SetActive(Friends.FriendTotalCount == 0);
        nobodyOnline.Object.SetActive(Friends.FriendOnlineCount == 0);
        removeButton.Object.SetActive(Friends.FriendTotalCount > 0);
        // The button that ends removal is hidden when nobody is left, so the mode has to end here,
        // before the photographs are built.
        if (Friends.FriendTotalCount == 0) _isRemoving = false;
        ShowPhotos();
    }

    protected override void OnEnter()
    {
        _isRemoving = false;
        request.Set(null, 0, this);
        addFriend.SetActive(false);
        Follow(DisplayFriends, Friends.OnFriendsLoaded);
        Follow(DisplayFriendRequests, Account.Instance.mailboxCounts.OnCountChanges, Friends.OnFriendsLoaded);
        // Sent after the signals are followed, so that the reply finds the panel listening.
        FriendMessages.GetFriends().Send();
    }

    protected override void OnExit()
    {
        onlineList.SetSource(null);
        offlineList.SetSource(null);
    }

    private void ShowPhotos()
    {
        onlineList.SetSource(Photos(isOnline: true));
        offlineList.SetSource(Photos(isOnline: false));
        removeButton.SetKey(_isRemoving ? "FriendsPressPeg" : "FriendsTakeDown");
    }

    /// <summary>
    /// Each photograph gets the removal flag as it is built, so a change of the flag shows only
    /// after ShowPhotos has built both sources again.
    /// </summary>
    private SimpleSource<FriendPhoto, FriendListItemPrefab> Photos(bool isOnline) =>
        new([.. Friends.friends.Where(friend => friend.isOnline == isOnline).Select(friend => new FriendPhoto(friend, _isRemoving))]);

    /// <summary>Puts a button on every photograph that takes it down, or takes them away again.</summary>
    private void ToggleFriendRemoval()
    {
        _isRemoving = !_isRemoving;
        ShowPhotos();
    }
}
