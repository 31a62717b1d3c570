/// <remarks>What the two are to each other.</remarks>
public sealed partial class PlayerInspectorPanel
{
    private SceneObject friendMark = null!;
    private SceneObject blockedMark = null!;
    private SceneObject mutedMark = null!;
    private Button writeButton = null!;
    private Button messageButton = null!;
    private Button addFriendButton = null!;
    private Button friendButton = null!;
    private SceneObject soundGroup = null!;
    private Button blockButton = null!;
    private Button muteButton = null!;

    /// <summary>
    /// Runs within Show, so a refresh while the panel is open works the buttons out anew from
    /// friendStatus and IsMe. With an invitation but no friendship, for instance, isStranger is
    /// false: the add and message buttons go, the write button is shown, and the friend button
    /// reads "Pending".
    /// </summary>
    private void CheckFriendStatus()
    {
        var status = player.friendStatus;
        var (isFriend, isPending) = (status.friendship is not null, status.invitation is not null);
        friendMark.SetActive(isFriend && !IsMe);
        blockedMark.SetActive(status.isBlocked);
        mutedMark.SetActive(status.isMuted);
        // Who is blocked can neither be asked nor written to. With strangers one makes friends first, but can write all the same.
        var (isReached, isStranger) = (!IsMe && !status.isBlocked, !isFriend && !isPending);
        addFriendButton.Object.SetActive(isReached && isStranger);
        messageButton.Object.SetActive(isReached && isStranger);
        writeButton.Object.SetActive(isReached && !isStranger);
        // Doesn't depend on isBlocked, unlike the three above, so a friendship or an invitation
        // can still be ended while the player is blocked.
        friendButton.Object.SetActive(!IsMe && (isFriend || isPending));
        friendButton.SetKey(isFriend ? "Unfriend" : "Pending");
        soundGroup.SetActive(!IsMe);
        blockButton.SetKey(status.isBlocked ? "Unblock" : "Block");
        muteButton.SetKey(status.isMuted ? "Unmute" : "Mute");
    }

    private void MessageAction() => ChatPanel.OpenSpecificChat(CorvaneEngine.Notification.instance.InitiatePrivateChat(player.kelmid, PlayerName));

    private async void AddFriend()
    {
        // Change has asked for the player anew before Tell picks its message: a friendship that is
        // still null means that the invitation waits, otherwise the two are friends already.
        if (await Change(FriendMessages.InviteFriend(player.kelmid), "FriendInvitation")) Tell("FriendInvitation", player.friendStatus.friendship is null ? "FriendInvite" : "FriendAlready");
    }

    /// <summary>
    /// One button serves both states, so the test here must match the label that CheckFriendStatus
    /// gives it.
    /// </summary>
    private void PressFriend()
    {
        if (player.friendStatus.friendship is null) CancelFriendRequest();
        else RemoveFriend();
    }

    private async void RemoveFriend()
    {
        if (await Change(FriendMessages.Unfriend(player.kelmid), "RemoveFriend")) Tell("FriendRemoved", "FriendRemovedMessage");
    }

    private async void CancelFriendRequest()
    {
        if (await Ask("FriendInvitation", "FriendRequestCancel", "FriendTakeBack")) await Change(FriendMessages.CancelFriendInvite(player.kelmid), "FriendInvitation");
    }

    private void PressBlock()
    {
        if (player.friendStatus.isBlocked) AskAndChange("UnblockPlayer", FriendMessages.UnBlockPlayer);
        else AskAndChange("BlockPlayer", FriendMessages.BlockPlayer);
    }

    private void PressMute()
    {
        if (player.friendStatus.isMuted) AskAndChange("UnmutePlayer", FriendMessages.UnMutePlayer);
        else AskAndChange("MutePlayer", FriendMessages.MutePlayer);
    }

    /// <summary>
    /// One key yields all the texts: "BlockPlayer" is the title and the deed, "BlockPlayerMessage"
    /// the question. The request comes as a function, so that it is built only after the player has
    /// agreed.
    /// </summary>
    private async void AskAndChange(string key, Func<long, NetMsg.Builder> request)
    {
        if (await Ask(key, key + "Message", key)) await Change(request(player.kelmid), key);
    }

    private Task<bool> Ask(string titleKey, string messageKey, string deedKey) =>
        ConfirmationPopupPanel.Build().TTitle(titleKey).TMessage(messageKey, PlayerName).TDeed(deedKey).ShowAsync();

    /// <summary>Has the server change something between the two, and shows what they are now.</summary>
    private async Task<bool> Change(NetMsg.Builder request, string titleKey)
    {
        // Held until the method returns, so it spans both the request and the refresh; SendAsync
        // therefore needs no lock of its own.
        using var scope = UIMgr.Instance.MakeLockScope(this, true);
        if (FriendErrors.TryShow(await request.SendAsync(lockUI: false), titleKey)) return false;
        // Must come before the return, as AddFriend reads friendStatus right after it. On an error
        // there is no refresh, and the callers stay silent because TryShow has told of it.
        await RefreshData();
        return true;
    }

    private void Tell(string titleKey, string messageKey) =>
        ConfirmationPopupPanel.Build().TTitle(titleKey).TMessage(messageKey, PlayerName).UseBigConfirm(true).ConfirmText(LanguageManager.Get("FriendUnderstood")).Show();
}
