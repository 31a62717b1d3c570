/*
 * Shows one chat in the list of chats and reports a press on it to whoever called Set. Set stores
 * the channel, the type and the callback, then picks title and icon by the chat's type. ChatPanel
 * keeps these rows, finds them by channel and sets IsSelected on them.
 */
using CorvaneEngine;

/// <summary>A chat among the player's others, with the number of its unread messages.</summary>
public sealed class ChatContentCategoryPrefab : Component
{
    /// <summary>
    /// The text key and icon for each chat type that has a fixed name. Keys are matched with their
    /// exact case.
    /// </summary>
    private static readonly Dictionary<string, (string Key, string Icon)> _kinds = new()
    {
        ["KELMENGINE.GAME"] = ("GlobalChatName", "galaxy"),
        ["FLEET.GENERAL"] = ("FleetGeneralChat", "fleet_flag"),
        ["FLEET.OFFICER"] = ("FleetOfficerChat", "fleet_rank"),
        ["SQUAD.GENERAL"] = ("SquadGeneralChat", "squadron"),
        ["SQUAD.OFFICER"] = ("SquadOfficerChat", "chevrons_up"),
    };

    private static readonly Color _quiet = Color.Parse("#C4D3E6");

    private Text titleTxt = null!;
    private Image icon = null!;
    private NotificationIcon unread = null!;
    private SceneObject chosen = null!;
    private Action<ChatContentCategoryPrefab>? _onSelected;

    public string chatChannel { get; private set; } = "";
    public string chatType { get; private set; } = "";

    /// <summary>The name as it stands there.</summary>
    public string Title { get; private set; } = "";

    public bool IsSelected
    {
        set
        {
            chosen.SetActive(value);
            titleTxt.Color = value ? Color.White : _quiet;
        }
    }

    public void Set(ChatInfo info, Action<ChatContentCategoryPrefab> onSelected)
    {
        (chatChannel, chatType, _onSelected) = (info.channel ?? "", info.chatType ?? "", onSelected);
        // A type that isn't listed, or is missing, gets an empty key and the person icon. The
        // empty key makes the chat's own name the title.
        var (key, picture) = _kinds.GetValueOrDefault(chatType, ("", "person"));
        Title = key.Length > 0 ? Text.Fill(LanguageManager.Get(key), info.chatName) : info.chatName ?? "";
        // The label is given the key and the name, while Title holds the finished text for use in
        // other sentences.
        if (key.Length > 0) titleTxt.SetTextLocalized(key, info.chatName);
        else titleTxt.SetPlain(Title);
        icon.Sprite = Sprites.Get(picture);
        ShowCount();
    }

    /// <summary>
    /// Asks for the number anew each time, so it can be called whenever counts change.
    /// </summary>
    public void ShowCount() => unread.SetCount(Notification.instance.NewChatsCount(chatChannel));

    private void Select() => _onSelected?.Invoke(this);
}
