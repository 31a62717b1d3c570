/*
 * Runs the notification client against the local server and checks what pushed news and chat
 * messages change in the game. As a rule a test begins with Connect, lets the server push, beat or
 * break something, and steps frames until the effect shows. Two lists record what arrives: the
 * contexts of the news, and the channels whose history is complete. To show that something doesn't
 * arrive, a test pushes another piece of news afterwards and waits for that one.
 */
using CorvaneEngine;

namespace Tests.Platform;

/// <summary>The connection over which the server speaks to the player.</summary>
public class RealtimeTests : GameTest
{
    private readonly List<string?> _heard = [], _histories = [];

    /// <summary>
    /// Listeners are added before the subscription, so that neither the ready signal nor early news
    /// can be missed. The game's own handler is among them, because without it news would be
    /// recorded here but change nothing in the game.
    /// </summary>
    private Notification Connect()
    {
        LoadConfig();
        LoadPlatform();
        SignInAsVeteran();
        var client = Notification.instance;
        var isReady = false;
        client.AddNotificationReadyListener(_ => isReady = true);
        client.AddNotificationReceivedListener(GameNotificationChat.Notification.ProcessReceived);
        client.AddNotificationReceivedListener((_, push) => _heard.Add(push.context));
        client.AddHistoryCompleteListener(_histories.Add);
        client.NotificationAndChatSubscribe();
        RunUntil(() => isReady);
        return client;
    }

    [Fact]
    public void NewsOfTheMarketChangeWhatThePlayerCanClaim()
    {
        Connect();
        Server.Edit(player => player.Character["total_marketplace_claimables"] = 41);
        Server.PushNews("MARKET.TRANSACTION");
        RunUntil(() => Character.Get.totalMarketplaceClaimables == 41);
        Assert.Equal(["MARKET.TRANSACTION"], _heard);
    }

    [Fact]
    public void WhatHappensByItselfReachesTheScreensBeforeWhatComesLater()
    {
        Connect();
        int Exchanges() => Account.Instance.FindExchange(Currency.Nonpremium)!.ExchangeRate(1).exchangesToday;
        Assert.Equal(2, Exchanges());
        // A new day, and a purchase before the game has heard of it.
        Time.Leap(TimeSpan.FromDays(1));
        Server.Beat();
        // The new day sets the count from 2 back to 0 and this purchase makes it 1. If the old day
        // still counted, it would be 3.
        Run(CommerceMessages.ExecuteExchange(Currency.PremiumEarnable, Currency.Nonpremium, 1).SendAsync(lockUI: false));
        Assert.Equal(1, Exchanges());
        RunUntil(() => _heard.Contains("PLAYER.CHANGED") && Http.InFlight.Count == 0);
        // Two more frames let a late answer be applied; the count must not fall back to 0.
        Frames(2);
        Assert.Equal(1, Exchanges());
    }

    /// <summary>The server has told of the new day, and its reply is still under way when the one to a purchase comes.</summary>
    [Fact]
    public void AnOlderReplyThatComesLastUndoesNothing()
    {
        Connect();
        var isTold = false;
        using var proxy = new SpoilingProxy(Server.Address, "player/news", [SpoilingProxy.Damage.Overtaken]) { Spoiling = () => isTold = true };
        Config.UseServer(proxy.Address);
        Time.Leap(TimeSpan.FromDays(1));
        Server.Beat();
        // Before the game hears of it and asks for more.
        var older = NetMsg.Get("player/news").SendAsync(lockUI: false);
        // Waits without stepping frames, so that the game can't take in the pushed news and send a
        // request of its own before the purchase.
        Assert.True(SpinWait.SpinUntil(() => isTold, TimeSpan.FromSeconds(30)));
        Run(CommerceMessages.ExecuteExchange(Currency.PremiumEarnable, Currency.Nonpremium, 1).SendAsync(lockUI: false));
        // The answer from before the purchase is taken in last. It knows of no exchange on the new
        // day, so applying it would turn the 1 into a 0.
        Run(older);
        Assert.Equal(1, Account.Instance.FindExchange(Currency.Nonpremium)!.ExchangeRate(1).exchangesToday);
    }

    /// <summary>As after a sale at the market, which the server tells once.</summary>
    [Fact]
    public void WhatHappensByItselfIsShownThoughTheAnswerIsLost()
    {
        Connect();
        // The answer is spoiled in two ways, by a cut connection and by a web page in its place.
        // The 777 can arrive only with an answer that gets through.
        using var proxy = new SpoilingProxy(Server.Address, "player/news", [SpoilingProxy.Damage.Cut, SpoilingProxy.Damage.WebPage]);
        Config.UseServer(proxy.Address);
        Server.Edit(player => player.Account["money"] = 777);
        Server.PushNews("PLAYER.CHANGED");
        RunUntil(() => Account.Instance.money == 777);
    }

    /// <summary>The server tells them with whichever answer comes next, and nobody waits for this one.</summary>
    [Fact]
    public void NewsThatCameWithALostAnswerAreSeenWithTheNextOne()
    {
        Connect();
        using var proxy = new SpoilingProxy(Server.Address, "refresh_motd", [SpoilingProxy.Damage.Cut, SpoilingProxy.Damage.WebPage]);
        Config.UseServer(proxy.Address);
        Time.Leap(TimeSpan.FromDays(1));
        Server.Beat();
        // This request has to end in an error, otherwise it would bring the news itself and the
        // test would prove nothing.
        Assert.True(Run(NetMsg.Get("player/refresh_motd").SendAsync(lockUI: false)).IsError);
        RunUntil(() => Account.Instance.FindExchange(Currency.Nonpremium)!.ExchangeRate(1).exchangesToday == 0);
    }

    [Fact]
    public void WhoHasARankIsWarnedOnceBeforeTheMonthOfTheArenaEnds()
    {
        // Starts four hours before the month ends. The five steps of 40 minutes leave 3:20, 2:40,
        // 2:00, 1:20 and 0:40, so the warning must not come with the first step but has to be
        // there after the last.
        LeapTo(LocalServer.League.MonthOf(Time.GetUtcNow()).AddMonths(1).AddHours(-4));
        Connect();
        Server.Beat();
        for (var i = 0; i < 5; i++)
        {
            // Not yet.
            if (i == 1) Assert.DoesNotContain("KELMENGINE.LEAGUE.RELSOON", _heard);
            Time.Leap(TimeSpan.FromMinutes(40));
            Server.Beat();
        }
        RunUntil(() => _heard.Contains("KELMENGINE.LEAGUE.RELSOON"));
        // A second warning would have been sent before this news, so the count is taken once this
        // is heard.
        Server.PushNews("MARKET.TRANSACTION");
        RunUntil(() => _heard.Contains("MARKET.TRANSACTION"));
        Assert.Single(_heard, "KELMENGINE.LEAGUE.RELSOON");
    }

    [Fact]
    public void NewsThatSayNothingUsefulAreDropped()
    {
        Connect();
        // All three still reach the recording listener, which tells the test that they have
        // arrived. They must neither start a request for events or relikits nor log an error.
        Server.PushNews("EVENT.REFRESH", "", "soon");
        Server.PushNews("market.transaction");
        Server.PushNews("RELIKIT.EXPIRED", "", "7");
        RunUntil(() => _heard.Count == 3);
        Assert.DoesNotContain(Http.InFlight, request => request.Address.Contains("event/") || request.Address.Contains("relikit"));
        Assert.DoesNotContain(Logged, entry => entry.Level >= LogLevel.Error);
    }

    [Fact]
    public void WhatIsSaidInAChatComesBackOnce()
    {
        var client = Connect();
        var chat = Account.Instance.chats.chatInfoList[1];
        // The complete history shows that the channel is joined, so the message published next can
        // come back.
        RunUntil(() => _histories.Contains(chat.channel));
        client.PublishChat(chat.channel!, chat.chatType!, "Is there soup & bread?", 0, null, null);
        RunUntil(() => client.NewChatsCount(chat.channel!) == 1);
        Assert.Equal("Is there soup & bread?", client.GetNewChats(chat.channel!)[0].message);

        // After a restart the history brings the same message again, and it stands there once.
        _histories.Clear();
        client.Reset();
        // The listener is added again after Reset, and the list was emptied before, so the wait
        // can end only with the history of the new subscription.
        client.AddHistoryCompleteListener(_histories.Add);
        client.NotificationAndChatSubscribe();
        RunUntil(() => _histories.Contains(chat.channel));
        Assert.Single(client.GetAllChats(chat.channel!), message => message.message == "Is there soup & bread?");
    }

    [Fact]
    public void WhatNobodyHasReadCountsNoLongerOnceTheChatIsLeft()
    {
        var client = Connect();
        var chats = Account.Instance.chats;
        var chat = chats.chatInfoList[1];
        RunUntil(() => _histories.Contains(chat.channel));
        client.PublishChat(chat.channel!, chat.chatType!, "Farewell", 0, null, null);
        RunUntil(() => client.NewChatsCount(chat.channel!) == 1);

        var shown = 1;
        // Only the listener changes this value, so reaching 0 proves both that the count fell and
        // that listeners were told.
        client.AddChatCountChangedListener(() => shown = client.NewChatsCount(chat.channel!));
        client.ChatUpdate(chats.Channels.FindAll(other => other.channel != chat.channel));
        RunUntil(() => shown == 0);
    }

    [Fact]
    public void TheGamesChatIsHeardWhileItsScreenIsOpen()
    {
        var client = Connect();
        var chat = Account.Instance.chats.chatInfoList.Find(chat => Notification.IsGameChat(chat.chatType))!;
        void Say(string message) => client.PublishChat(chat.channel!, chat.chatType!, message, 0, null, null);
        var joined = 0;
        client.AddHistoryCompleteListener(channel => joined += channel == chat.channel ? 1 : 0);
        client.SubscribeToGameChat();
        RunUntil(() => joined == 1);

        // Closed and opened again before the service has answered.
        client.UnsubscribeFromGameChat();
        client.SubscribeToGameChat();
        // The second opening needs a history of its own, and the message then proves that the
        // unsubscribing before it didn't win.
        RunUntil(() => joined == 2);
        Say("Still here?");
        RunUntil(() => client.NewChatsCount(chat.channel!) == 1);

        // Opened only for a moment.
        client.UnsubscribeFromGameChat();
        RunUntil(() => client.NewChatsCount(chat.channel!) == 0);
        client.SubscribeToGameChat();
        client.UnsubscribeFromGameChat();
        // The history of the brief opening still arrives although the chat is closed again.
        // Waiting for it keeps the message from being sent before the joining has run its course.
        RunUntil(() => joined == 3);
        Say("Nobody listens");
        Server.PushNews("BUFF.CHANGED");
        RunUntil(() => _heard.Count > 0);
        Assert.Equal(0, client.NewChatsCount(chat.channel!));
    }

    [Fact]
    public void NewsOfABrokenConnectionComeLater()
    {
        Connect();
        Server.PushNews("FIRST");
        RunUntil(() => _heard.Count == 1);
        // SECOND is pushed right after the break and has to arrive over the renewed connection,
        // once and before THIRD.
        Server.BreakConnections();
        Server.PushNews("SECOND");
        RunUntil(() => _heard.Count == 2);
        Server.PushNews("THIRD");
        RunUntil(() => _heard.Count == 3);
        Assert.Equal(["FIRST", "SECOND", "THIRD"], _heard);
    }

    [Fact]
    public void AConversationIsFiledUnderTheOtherPlayerAndHiddenFromTheNextAccount()
    {
        const string Other = "7000000999";
        var client = Connect();
        client.SendChat(Other, "KELMENGINE.PRIVATE", "Keep this to yourself", 0);
        RunUntil(() => client.NewChatsCount(Other) == 1);
        List<ChatInfo> chats = [];
        client.AppendPrivateChatList(chats);
        Assert.Contains(Other, chats.Select(chat => chat.channel));

        var former = Account.Instance.kelmid;
        NetMsg.Reset();
        Account.FullReset();
        client.Reset();
        SignInAsVeteran();
        // With the same account, the empty lists below would say nothing about hiding.
        Assert.NotEqual(former, Account.Instance.kelmid);
        client.NotificationAndChatSubscribe();
        chats.Clear();
        client.AppendPrivateChatList(chats);
        Assert.Empty(chats);
        Assert.Empty(client.GetAllChats(Other));
    }

    [Fact]
    public void OtherCaptainsAnswer()
    {
        const string Brisket = "7000009003";
        var client = Connect();
        client.SendChat(Brisket, "KELMENGINE.PRIVATE", "Is there any soup left?", 0);
        // The player's own message counts as the first new one; the answer after the leap and the
        // beat is the second.
        RunUntil(() => client.NewChatsCount(Brisket) == 1);
        Time.Leap(TimeSpan.FromSeconds(20));
        Server.Beat();
        RunUntil(() => client.NewChatsCount(Brisket) == 2);
        var answer = client.GetAllChats(Brisket)[^1];
        Assert.Equal(("Brisket", Account.Instance.kelmid), (answer.sourceName, answer.destinationKelmid));
    }

    [Fact]
    public void AFailedStartIsRepairedByTheHeartbeat()
    {
        LoadConfig();
        LoadPlatform();
        LoadPlayer();
        var client = Notification.instance;
        var isReady = false;
        client.AddNotificationReadyListener(_ => isReady = true);
        // Connect can't be used here, because it waits for a readiness that this start doesn't
        // bring. The fault strikes once, so a later attempt can succeed.
        Server.Switches.Faults["notification/subscriber_details"] = LocalServer.Fault.Once(503);
        client.NotificationAndChatSubscribe();
        // Once the failure is logged, the fault is used up, and only the heartbeat is left to
        // bring readiness.
        RunUntil(() => Logged.Exists(entry => entry.Message == "ERROR - Notification Details Failure"));
        client.StartHeartbeat(Config.GetString("platform"), 1, "halden_reach", Account.Instance.kelmid);
        RunUntil(() => isReady);
    }

    [Fact]
    public void OnlyThePlayersOwnChannelsAreHeard()
    {
        Connect();
        // Sent first, and to the channel of another player id. If it leaked, SECRET would stand in
        // the list before BUFF.CHANGED.
        Server.Push("player.7000000999.halden_reach", new() { ["pid"] = "halden_reach", ["context"] = "SECRET" });
        Server.PushNews("BUFF.CHANGED");
        RunUntil(() => _heard.Count > 0);
        Assert.Equal(["BUFF.CHANGED"], _heard);
    }
}
