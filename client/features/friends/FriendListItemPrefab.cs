/*
 * Draws one friend as a photograph and carries out what its buttons ask. FriendPanel wraps each
 * friend in a FriendPhoto, and Set fills the view from it. The view remembers the friend it showed
 * last, to tell a new face from a mere refresh and to know whom chat, profile and removal are
 * about, so Set must have run before a button is pressed.
 */
using CorvaneEngine;
using VirtualList;

/// <summary>A friend on the wall.</summary>
/// <param name="Friend">Who it is.</param>
/// <param name="IsRemoving">Whether the photograph can be taken down now.</param>
public sealed record FriendPhoto(Friend.Player Friend, bool IsRemoving);

/// <summary>A photograph on the line. A press leads to the friend's profile.</summary>
public sealed class FriendListItemPrefab : Component, IViewFor<FriendPhoto>
{
    private const float Swing = 3;

    private static readonly (Color Sky, Color Low)[] _skies =
        [.. new[] { ("#F0A070", "#8A4A7A"), ("#6FB0B8", "#2F5A7A"), ("#F2C870", "#B0603C"), ("#A8C890", "#3F7A6A"), ("#C8A0D8", "#5A4088") }.Select(pair => (Color.Parse(pair.Item1), Color.Parse(pair.Item2)))];

    private SceneObject frame = null!;
    private Box sky = null!;
    private CrewAvatarDisplay avatar = null!;
    private Text nameText = null!;
    private Text statusText = null!;
    private Button removeButton = null!;

    private Friend.Player? _friend;

    public void Set(FriendPhoto photo)
    {
        // Compared before _friend is overwritten; a view that has shown nobody yet counts as new.
        var (friend, isNew) = (photo.Friend, photo.Friend.kelmid != _friend?.kelmid);
        _friend = friend;
        nameText.SetPlain(friend.displayName);
        avatar.CrewAvatar = friend.crewAvatar;
        if (friend.isOnline) statusText.SetTextLocalized("Online");
        else if (friend.heartbeat < 1) statusText.SetTextLocalized("Offline");
        else statusText.SetTextLocalized("LastSeen", TimeUtil.FormatTimeAgo(TimeUtil.TimeSinceHeartbeat(friend.heartbeat)));
        // The remainder is taken before Abs, so the index stays within 0 to 4 and even the lowest
        // int can't overflow: -7 gives -2, then 2.
        var (light, low) = _skies[Math.Abs(friend.playerId % _skies.Length)];
        (sky.Color, sky.To) = friend.isOnline ? (light, low) : (Color.Lerp(light, Color.Black, 0.45f), Color.Lerp(low, Color.Black, 0.45f));
        removeButton.Object.SetActive(photo.IsRemoving);
        // The tilt hangs on the id, so a friend always hangs the same way: 12 % 7 - 3 is 2
        // degrees. A refresh of the same friend doesn't swing.
        if (isNew) SwingIn(friend.playerId % 7 - 3);
    }

    private void SwingIn(float tilt)
    {
        // Starts 3 degrees beyond the tilt, from where the tween falls back to it.
        frame.Transform.LocalAngles = new(0, 0, tilt + Swing);
        frame.Transform.TweenRotation(new Vector3(0, 0, tilt), 0.6).Ease(Ease.OutBack);
    }

    private void Write() => ChatPanel.OpenSpecificChat(Notification.instance.InitiatePrivateChat(_friend!.kelmid, _friend.displayName ?? ""));

    private void InspectFriend() => LoginMessages.PlayerInspectFlow.Execute(_friend!.playerId, lockUi: false, _ => { }).Forget();

    /// <summary>The reply takes the friend off the list, and the photograph with it.</summary>
    private async void Remove() => ErrorPanel.TryHandleError(await FriendMessages.Unfriend(_friend!.kelmid).SendAsync(lockUI: true));
}
