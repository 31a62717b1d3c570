using CorvaneEngine;
using Mailbox;

/// <summary>The photograph of who would like to be a friend, on top of the pile of all who would.</summary>
public sealed class FriendRequestItemPrefab : Component
{
    private readonly List<SceneObject> pile = [];
    private SceneObject photo = null!;
    private Text pileCount = null!;
    private CrewAvatarDisplay avatar = null!;
    private SceneObject unknown = null!;
    private Text nameText = null!;
    private Text timeText = null!;

    private MessageDetails? _message;
    private FriendPanel? _panel;

    /// <param name="message">The request; null when there is none.</param>
    /// <param name="count">How many there are with it.</param>
    /// <param name="panel">Looks anew when it has been answered.</param>
    public void Set(MessageDetails? message, int count, FriendPanel panel)
    {
        var isNew = message is not null && message.msgId != _message?.msgId;
        (_message, _panel) = (message, panel);
        Object.SetActive(message is not null);
        if (message is null) return;
        nameText.SetPlain(message.player?.display_name ?? message.fromScreenName);
        avatar.CrewAvatar = message.player?.crew_avatar;
        unknown.SetActive(avatar.CrewAvatar is null);
        timeText.SetTextLocalized("FriendRequestTime", TimeUtil.FormatTimeAgo(TimeUtil.TimeSinceEpoch(message.created)));
        pile.ForEach(part => part.SetActive(count > 1));
        pileCount.Value = FormatUtil.FormatAmount(count);
        if (!isNew) return;
        photo.Transform.LocalAngles = new(0, 0, -9);
        photo.Transform.TweenRotation(new Vector3(0, 0, -3.5f), 0.5).Ease(Ease.OutBack);
    }

    private void InspectSender()
    {
        // Who only left a name can't be looked at.
        if (_message?.player is { } sender) LoginMessages.PlayerInspectFlow.Execute(sender.id, lockUi: false, _ => { }).Forget();
    }

    private void Accept() => Answer(MailboxMessages.Accept);

    private void Dismiss() => Answer(MailboxMessages.Deny);

    private async void Answer(Func<long, NetMsg.Builder> answer)
    {
        if (_message is null || ErrorPanel.TryHandleError(await answer(_message.msgId).SendAsync(lockUI: true))) return;
        _panel!.DisplayFriendRequests();
        _panel.DisplayFriends();
    }
}
