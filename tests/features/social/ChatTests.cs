/*
 * Drives the chat panel as a player would, with clicks, typing and the escape key, against a local
 * server that also speaks for the others. Enter signs in, subscribes and opens the panel once the
 * chats are known; most checks then count the rows in the scene, either all of them or only the
 * player's own. Messages arrive over several frames, so tests wait with RunUntil for what should
 * appear and use Rest before they check that nothing more has come. Wait moves the clock on for
 * those who answer later.
 */
using CorvaneEngine;

namespace Tests.Features.Social;

/// <summary>The chats, as the player uses them.</summary>
public sealed class ChatTests : GameTest
{
    private ChatPanel Enter()
    {
        LoadConfig();
        LoadPlatform();
        SignInAsVeteran();
        var isReady = false;
        // The listener is added before subscribing, so that the signal can't go by unheard.
        Notification.instance.AddNotificationReadyListener(_ => isReady = true);
        Notification.instance.NotificationAndChatSubscribe();
        RunUntil(() => isReady);
        var panel = Open<ChatPanel>();
        RunUntil(() => Rows().Count > 0);
        return panel;
    }

    private static List<ChatContentRow> Rows() => [.. SceneTree.FindAll<ChatContentRow>()];

    /// <summary>
    /// The player's own lines are told apart by the type of their row, not by the name of the
    /// sender.
    /// </summary>
    private static List<ChatContentRow> OwnRows() => Rows().FindAll(row => row is ChatContentPlayerResponsePrefab);

    private static TextEntry Draft(ChatPanel panel) => panel.Object.GetInChildren<TextEntry>()!;

    /// <summary>
    /// The leap alone does nothing for the others: they speak when the server beats.
    /// </summary>
    private void Wait(double seconds)
    {
        Time.Leap(TimeSpan.FromSeconds(seconds));
        Server.Beat();
    }

    [Fact]
    public void OnlyEnterAndTheButtonSend()
    {
        var panel = Enter();
        Press("The Ember Watch");
        Rest();
        var before = Rows().Count;
        Player.Click(Draft(panel));
        Player.Type("Is there <b>soup</b>?");
        // Going to another chat and back takes the focus from the entry, which must neither send
        // the line nor lose it.
        Press("Third Lantern");
        Press("The Ember Watch");
        Rest();
        Assert.Empty(OwnRows());
        Player.Click(Draft(panel));
        Player.Press(Key.Enter);
        RunUntil(() => OwnRows().Count == 1);
        Rest();
        // The tags must appear as typed and not make the word bold, so the escaped text is what
        // the scene has to hold.
        Assert.True(Sees(Text.Escape("Is there <b>soup</b>?")));
        Assert.Equal(("", before + 1), (Draft(panel).Value, Rows().Count));
        // The entry is empty by now, so the button has nothing to send and the one row stays
        // alone.
        Press("Send");
        Rest();
        Assert.Single(OwnRows());
    }

    [Fact]
    public void WhoComesBeforeTheChatsAreKnownHearsThemToo()
    {
        LoadConfig();
        LoadPlatform();
        SignInAsVeteran();
        // Unlike in Enter, nobody waits for the ready signal here: the panel opens first and has
        // to fill itself when the chats arrive.
        Notification.instance.NotificationAndChatSubscribe();
        Open<ChatPanel>();
        RunUntil(() => Rows().Count > 0);
    }

    [Fact]
    public void OthersTalkAndAnswer()
    {
        var panel = Enter();
        ChatPanel.OpenSpecificChat(Notification.instance.InitiatePrivateChat(7000009001, "Hollow Jane"));
        // The talk begins with five rows, two of them the player's. The line sent below makes six,
        // and the answer after twenty seconds makes seven, with three of them the player's.
        RunUntil(() => Rows().Count == 5);
        Assert.True(Sees("I'd like the ladder back all the same."));
        Assert.Equal(2, OwnRows().Count);
        Draft(panel).Value = "Tomorrow.";
        Press("Send");
        RunUntil(() => OwnRows().Count == 3);
        Wait(20);
        RunUntil(() => Rows().Count == 7);
        Assert.Equal(3, OwnRows().Count);

        // Meanwhile others go on: a count says so until somebody looks.
        const string Fleet = "fleet.general.81001.halden_reach";
        // Half an hour goes by in steps of a minute, with a beat after each, so that the others
        // get many turns to speak.
        for (var i = 0; i < 30; i++) Wait(60);
        RunUntil(() => Notification.instance.NewChatsCount(Fleet) > 0);
        // What is said in the fleet is counted there and adds no row to the private talk on show.
        Assert.Equal(7, Rows().Count);
        Press("The Ember Watch");
        Rest();
        Assert.Equal(0, Notification.instance.NewChatsCount(Fleet));
    }

    [Fact]
    public void AHalfWrittenLineStaysInItsChatAndTheWayBackLeadsToWhoWasLookedAt()
    {
        var panel = Enter();
        // The panel is closed but kept: the same object is shown again below, so the variable
        // still serves.
        panel.Close();
        Open<FriendPanel>();
        // The chat is opened from the list of friends, and that is where escape has to lead in the
        // end, although another chat was looked at in between.
        ChatPanel.OpenSpecificChat(Notification.instance.InitiatePrivateChat(7000009001, "Hollow Jane"));
        Shown<ChatPanel>();
        Draft(panel).Value = "Between you and me";
        Press("The Ember Watch");
        Assert.Equal("", Draft(panel).Value);
        Press("Hollow Jane");
        Assert.Equal("Between you and me", Draft(panel).Value);
        panel.OnEscapePressed();
        Shown<FriendPanel>();

        // So does a ranking within an event.
        UIMgr.Instance.ClosePanel<FriendPanel>();
        var lanterns = Open<EventsPanel>();
        Answer("Ranking");
        RunUntil(() => lanterns.Object.GetInChildren<EventLeaderboardPage>() is { Object.IsActive: true });
        ChatPanel.OpenSpecificChat(Notification.instance.InitiatePrivateChat(7000009001, "Hollow Jane"));
        Shown<ChatPanel>();
        panel.OnEscapePressed();
        Shown<EventsPanel>();
        RunUntil(() => lanterns.Object.GetInChildren<EventLeaderboardPage>() is { Object.IsActive: true });

        // Who comes from home goes home.
        UIMgr.Instance.ReturnToHUD();
        UIMgr.Instance.GotoPanel<ChatPanel>();
        Shown<ChatPanel>();
        Assert.Equal("", Draft(panel).Value);
        panel.OnEscapePressed();
        Rest();
        Assert.False(UIMgr.Instance.IsPanelOpen<FriendPanel>() || UIMgr.Instance.IsPanelOpen<EventsPanel>());
    }

    /// <summary>Somebody may begin a chat in that very moment.</summary>
    [Fact]
    public void APressOnAChatCountsThoughTheListChangesMeanwhile()
    {
        var panel = Enter();
        var row = SceneTree.FindAll<ChatContentCategoryPrefab>().First(static row => row.Title == "The Ember Watch");
        // If the row were already the chat on show, the check at the end would prove nothing.
        Assert.NotEqual(row.chatChannel, panel.Subject);
        Player.MoveTo(row.Object);
        Player.Press();
        // Between press and release another chat is shown, which changes the list under the
        // pointer. The release must still count for the row where the press began.
        panel.ShowChat(GameNotificationChat.Chat.GetChatList().First(chat => chat.channel != row.chatChannel));
        Player.Release();
        Assert.Equal(row.chatChannel, panel.Subject);
    }

    [Fact]
    public void WhoHasNoNameYetKeepsWhatIsWritten()
    {
        var panel = Enter();
        // The flag is set on the client alone, which is enough for the question to come up before
        // anything is sent.
        Character.Get.usingDefaultName = true;
        Draft(panel).Value = "Hello, everybody!";
        Press("Send");
        Shown<ConfirmationPopupPanel>();
        Assert.Equal("Hello, everybody!", Draft(panel).Value);
        Answer(LanguageManager.Get("MustChangeYourNameConfirm"));
        Character.Get.usingDefaultName = false;
        Assert.Equal("Hello, everybody!", Draft((ChatPanel)Open(typeof(ChatPanel))).Value);
    }

    /// <summary>Whoever is muted would answer in vain.</summary>
    [Theory]
    [InlineData("UnmutePlayer", "Unmute")]
    [InlineData("UnblockPlayer", "Unblock")]
    public void WhoWritesToSomebodyMutedHearsTheAnswer(string key, string deed)
    {
        var panel = Enter();
        var friend = Account.Instance.friendInfo.friends[0];
        // The key only decides whether the friend is muted or blocked; the deed is the caption on
        // the button that undoes it.
        Do(key == "UnmutePlayer" ? FriendMessages.MutePlayer(friend.kelmid) : FriendMessages.BlockPlayer(friend.kelmid));
        ChatPanel.OpenSpecificChat(Notification.instance.InitiatePrivateChat(friend.kelmid, friend.displayName!));
        Rest();
        var before = OwnRows().Count;
        Draft(panel).Value = "Are you there?";
        Press("Send");
        Shown<ConfirmationPopupPanel>();
        Answer("Cancel");
        // Cancelling sends nothing and leaves the line in the entry, so that the second press on
        // the button can send the same words.
        Assert.Equal(("Are you there?", before), (Draft(panel).Value, OwnRows().Count));
        Press("Send");
        Shown<ConfirmationPopupPanel>();
        Answer(deed);
        RunUntil(() => OwnRows().Count == before + 1);
        Assert.False(Account.Instance.friendInfo.IsPlayerMuted(friend.kelmid));
    }

    [Fact]
    public void AMessageThatIsRefusedIsNotLost()
    {
        var panel = Enter();
        // Only the first attempt to publish fails. The entry may be emptied once the server has
        // taken the line, not at the press of the button.
        Server.Switches.Faults["notification/publish_game_chat"] = LocalServer.Fault.Once(503);
        Draft(panel).Value = "Is anybody there?";
        Press("Send");
        Shown<ErrorPanel>();
        Assert.Equal("Is anybody there?", Draft(panel).Value);
    }

    [Fact]
    public void ALongTalkIsMadeAsFarAsItIsRead()
    {
        var panel = Enter();
        for (var i = 0; i < 120; i++)
        {
            Server.Push("game.halden_reach", new()
            {
                ["chatType"] = "KELMENGINE.GAME", ["message"] = $"Message {i}", ["sourceKelmid"] = 7000009001, ["sourceName"] = "Hollow Jane", ["timeSent"] = 4_000_000_000_000 + i,
                ["messageParams"] = new System.Text.Json.Nodes.JsonArray(i == 110 ? [] : ["{\"id\": 9001}"]),
            });
        }
        RunUntil(() => Sees("Message 119"));
        Rest();
        // Rows for new messages are made as they come in, but the talk holds no more than the
        // latest hundred.
        Assert.InRange(Rows().Count, 90, 100);
        Press("The Ember Watch");
        Rest();
        Press("Everybody");
        Rest();
        // Coming back to the chat makes only the newest rows. Number 110 is missing although it is
        // recent, as it is the one message sent with empty parameters.
        Assert.InRange(Rows().Count, 10, 20);
        Assert.False(Sees("Message 110"));
        var view = panel.Object.GetInChildren<ChatTalk>()!.Object.GetInChildren<ScrollView>()!;
        for (var i = 0; i < 40; i++)
        {
            // Each look at the top has older rows made, and the two frames give them time to
            // appear before the next.
            view.VerticalPosition = 1;
            Frames(2);
        }
        // The latest hundred are the numbers 20 to 119; without number 110 that leaves 99 rows,
        // and the oldest is number 20.
        Assert.Equal(99, Rows().Count);
        Assert.Equal("Message 20", Rows()[0].Object.GetAllInChildren<Text>().Last().Value);
    }
}
