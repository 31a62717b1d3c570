/*
 * Lists the player's chats and shows, fills and answers the selected one. OnEnter registers the
 * listeners and OnExit removes them; in between, events lead to DrawCategories, which updates the
 * rows and selects a chat, or to Show, which adds lines to ChatTalk and seats the speakers in
 * ChatGuests. currentCategory decides what is shown and where Send publishes. ShowState then
 * chooses between the loading sign, the empty notice and the talk.
 */
using System.Globalization;
using Core.Serialization.SmallerJSON;
using CorvaneEngine;
using GameNotificationChat;
using Notification = CorvaneEngine.Notification;

/// <summary>The mess hall at night: the player's chats, and what is said in one of them.</summary>
public sealed class ChatPanel : UIPanel
{
    private readonly List<ChatContentCategoryPrefab> _categories = [];

    private SceneObject categoryContent = null!;
    private ChatTalk talk = null!;
    private ChatGuests guests = null!;
    private TextEntry draft = null!;
    private Button sendBtn = null!;
    private LoadingServerPrefab loading = null!;
    private Text nothing = null!;

    private string currentCategory = "";
    private string currentChatType = "";

    // What is half written stays in its chat.
    private readonly Dictionary<string, string> _drafts = [];
    /// <summary>
    /// The chat to which the text in the entry belongs. OnExit empties currentCategory but not
    /// this, so text left in the entry can still be filed under its own chat after reopening.
    /// </summary>
    private string _draftOf = "";
    /// <summary>
    /// Becomes true with the first completed history since entering. Until then an empty chat
    /// counts as still loading.
    /// </summary>
    private bool _isLoaded;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public override object? Subject => currentCategory;

    private static Notification Client => Notification.instance;

    /// <summary>Opens the screen with one of the chats, such as that of <see cref="Notification.InitiatePrivateChat"/>. From there the player comes back to where he was.</summary>
    public static void OpenSpecificChat(ChatInfo info) => UIMgr.Instance.EnsurePanel<ChatPanel>(panel =>
        panel.Visit(() => (panel.currentCategory, panel.currentChatType) = (info.channel ?? "", info.chatType ?? "")));

    public void ShowChat(ChatInfo info)
    {
        (currentCategory, currentChatType) = (info.channel ?? "", info.chatType ?? "");
        DrawCategories();
    }

    /// <summary>Whoever comes back finds the same chat.</summary>
    public override Action Resumer()
    {
        // Copied now, because OnExit empties both fields before the returned action runs.
        var (channel, chatType) = (currentCategory, currentChatType);
        return () =>
        {
            (currentCategory, currentChatType) = (channel, chatType);
            Open();
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        draft.OnEditEnded.Add(end =>
        {
            // Editing can also end without Enter, and that must not send anything.
            if (end.ByEnter) Send();
        });
    }

    protected override void OnEnter()
    {
        _isLoaded = false;
        // The listeners come before the subscription, so that nothing it brings about goes
        // unheard. Each one needs its counterpart in OnExit.
        Client.AddHistoryCompleteListener(OnHistoryComplete);
        Client.AddChatReceivedListener(OnChatReceived);
        Client.AddChatCountChangedListener(ShowCounts);
        Client.SubscribeToGameChat();
        DrawCategories();
        draft.Focus();
    }

    protected override void OnExit()
    {
        Client.RemoveHistoryCompleteListener(OnHistoryComplete);
        Client.RemoveChatReceivedListener(OnChatReceived);
        Client.RemoveChatCountChangedListener(ShowCounts);
        Client.UnsubscribeFromGameChat();
        loading.Stop();
        _categories.Clear();
        categoryContent.ClearChildren();
        talk.Clear();
        guests.Clear();
        (currentCategory, currentChatType) = ("", "");
    }

    private void OnHistoryComplete(string? channel)
    {
        // The channel isn't looked at: a history completed for one chat ends the waiting for all
        // of them.
        _isLoaded = true;
        DrawCategories();
    }

    private void OnChatReceived(Notification client, string channel, string chatType)
    {
        // A channel without a row makes the list be drawn again, which also reloads the selected
        // chat. For a known channel, lines are added only if it is the one being shown.
        if (_categories.TrueForAll(row => row.chatChannel != channel)) DrawCategories();
        else if (channel == currentCategory) Show(Chat.GetNewChats(channel), isNew: true);
    }

    private void DrawCategories()
    {
        // One that is being pressed stays the same.
        var known = _categories.ToList();
        // Rows are matched by channel and taken out of known as they are used, so what remains
        // there at the end belongs to chats that are gone and is destroyed. With rows A and B and
        // a new list B, C, row B is kept and moved to the top, C is created and A is destroyed.
        _categories.Clear();
        foreach (var info in Chat.GetChatList())
        {
            var row = known.Find(row => row.chatChannel == info.channel);
            if (row is null) row = Templates.Create<ChatContentCategoryPrefab>("ChatCategory", categoryContent);
            else known.Remove(row);
            row.Set(info, Choose);
            row.Object.SiblingIndex = _categories.Count;
            _categories.Add(row);
        }
        foreach (var row in known) row.Object.DestroyNow();
        // Falls back to the game chat if the wanted channel is empty or no longer listed.
        var current = _categories.Find(row => row.chatChannel == currentCategory) ?? _categories.Find(row => Notification.IsGameChat(row.chatType));
        if (current is not null) Select(current);
        else ShowState(0);
    }

    private void Choose(ChatContentCategoryPrefab chosen)
    {
        Select(chosen);
        draft.Focus();
    }

    private void Select(ChatContentCategoryPrefab chosen)
    {
        (currentCategory, currentChatType) = (chosen.chatChannel, chosen.chatType);
        foreach (var row in _categories) row.IsSelected = row == chosen;
        // Must follow the change of currentCategory, which TakeDraft compares with _draftOf.
        TakeDraft();
        draft.Placeholder?.SetTextLocalized("ChatWriteTo", chosen.Title);
        // Emptied first because Show only adds; without this, selecting the same chat again would
        // double its lines.
        talk.Clear();
        guests.Clear();
        Show(Chat.GetAllChats(currentCategory), isNew: false);
    }

    private void TakeDraft()
    {
        // Redrawing the list selects the same chat again, and the entry is then left as it is.
        if (_draftOf == currentCategory) return;
        // Leaving A with "hi" for B stores "hi" under A, then fills the entry with B's draft, or
        // with nothing if it has none.
        _drafts[_draftOf] = draft.Value;
        _draftOf = currentCategory;
        draft.SetQuietly(_drafts.GetValueOrDefault(_draftOf, ""));
    }

    private void Show(List<ChatMsg> messages, bool isNew)
    {
        // Read gives null for a message without sender information. Those are dropped here, which
        // is what allows the null-forgiving marks below.
        var lines = messages.ConvertAll(ChatLine.Read).FindAll(line => line is not null);
        talk.Add(lines!, isNew);
        guests.Welcome(lines!);
        ShowCounts();
        ShowState(talk.Count);
    }

    private void ShowCounts() => _categories.ForEach(row => row.ShowCount());

    private void ShowState(int lines)
    {
        var isWaiting = !_isLoaded && lines == 0;
        // Acts only on a change, or when the sign should be moving but isn't, so repeated calls
        // don't restart the animation.
        if (loading.Object.ActiveSelf != isWaiting || isWaiting && !loading.IsAnimating)
        {
            loading.Object.SetActive(isWaiting);
            if (isWaiting) loading.Play(showText: true, showBackground: false);
            else loading.Stop();
        }
        nothing.Object.SetActive(!isWaiting && lines == 0);
        draft.Interactable = sendBtn.Interactable = currentCategory.Length > 0;
    }

    /// <summary>Sends what is written. It comes back as what everybody hears, and is shown then.</summary>
    private async void Send()
    {
        draft.Focus();
        // The chat is remembered because the player may select another during the questions below.
        // In that case nothing is sent.
        var (text, chat) = (draft.Value.Trim(), currentCategory);
        // Whoever is asked something first keeps what they have written.
        if (text.Length == 0 || !Character.Get.EnsureCharacterName(this) || !await WillHearAnswer() || chat != currentCategory) return;
        draft.Value = "";
        // If the player has moved on when the reply comes, the text goes to that chat's stored
        // draft. Otherwise it returns to the entry, but only if that still exists and is empty, so
        // newer writing isn't overwritten.
        Client.PublishChat(chat, currentChatType, text, 0, null, reply =>
        {
            if (chat != _draftOf) _drafts[chat] = text;
            else if (draft.Live() is { Value: "" }) draft.Value = text;
            ErrorPanel.DoStandardError(reply);
        });
    }

    /// <summary>Who writes to somebody whom he has muted or blocked is asked whether he wants to hear him again.</summary>
    private async Task<bool> WillHearAnswer()
    {
        var friends = Account.Instance.friendInfo;
        // In a private chat the channel is the other player's id as a number. Any other chat, an
        // unreadable id or a player who isn't muted needs no question.
        if (currentChatType != Notification.PrivateChat || !long.TryParse(currentCategory, CultureInfo.InvariantCulture, out var other) || !friends.IsPlayerMuted(other)) return true;
        var name = _categories.Find(row => row.chatChannel == currentCategory)?.Title;
        // Somebody both blocked and muted is asked about twice, unblocking first. A refusal or a
        // failed request ends it with false, and Send leaves the text in the entry.
        return (!friends.IsPlayerBlocked(other) || await Forgive("UnblockPlayer", FriendMessages.UnBlockPlayer))
            && (!friends.muted.Exists(player => player.kelmid == other) || await Forgive("UnmutePlayer", FriendMessages.UnMutePlayer));

        // True only if the player agrees and the request succeeds. The key also names the
        // question's text: "UnmutePlayer" leads to "UnmutePlayerMessage".
        async Task<bool> Forgive(string key, Func<long, NetMsg.Builder> request) =>
            await ConfirmationPopupPanel.Build().TTitle(key).TMessage(key + "Message", name).TDeed(key).ShowAsync()
            && !FriendErrors.TryShow(await request(other).SendAsync(lockUI: true), key);
    }
}
