/*
 * Reads and answers letters through the mail panel, and through the mailbox messages where the
 * server's own reply matters. Send replaces the whole mailbox on the server with a single letter,
 * number 5000, whose reason and extra fields decide which buttons and answers a test expects. It
 * has to run before the panel is opened or the mail is asked for. Mail and Gifts ask the server
 * for the list anew, so they show what is really left there, while Account holds the counts and
 * money the client knows.
 */
using LocalServer;
using Mailbox;

namespace Tests.Features.Social;

/// <summary>The captain's mail.</summary>
public sealed class MailTests : GameTest
{
    private static Account Account => Account.Instance;

    /// <summary>
    /// The extra text is pasted in after the last field, so it must begin with a comma and be valid
    /// JSON, as in , "group": 81002. The tags in the letter's text are there on purpose, to see
    /// them shown as they stand.
    /// </summary>
    private void Send(string reason, string more = "") => Server.Edit(player => player.Hidden["mail"] = System.Text.Json.Nodes.JsonNode.Parse(
        $$"""[{"id": 5000, "created": 0, "reason": "{{reason}}", "subject": "About {{reason}}", "text": "<b>Hello</b>"{{more}}}]"""));

    [Fact]
    public void AGiftIsHadOnce()
    {
        Open<MailPanel>();
        // Both are taken before the gift is accepted, as the checks below compare with the state
        // before it.
        var (money, count) = (Account.money, Account.mailboxCounts.received);
        // A note among friends asks for nothing, and doesn't count.
        Assert.Equal(count + 1, SceneTree.FindAll<MailPanel>().Single().Object.GetInChildren<VirtualList.VirtualVerticalList>()!.ItemCount);
        Press("For the cold watch");
        Answer("Accept");
        Assert.Equal((money + 800, count - 1), (Account.money, Account.mailboxCounts.received));
        Assert.True(Sees("It's all aboard."));
        Assert.False(Sees("For the cold watch"));
        // Another device still shows it.
        var again = Run(MailboxMessages.Accept(5000).SendAsync(lockUI: false));
        // The letter is gone, so accepting it again gives status 400, and the money stays at the
        // 800 gained the first time.
        Assert.Equal((400, money + 800), (again.StatusCode, Account.money));
    }

    /// <summary>It speaks of somebody.</summary>
    [Fact]
    public void ALetterAboutTheCrewLeadsToWhoeverHasNoBunk()
    {
        LoadConfig();
        // With only fourteen bunks, some of the veteran's crew is left over, and the letter has
        // somebody to lead to.
        SignInAsVeteran(static player => player.Character["crew_limit"] = 14);
        Send("SYSTEM", """, "leads_to": "goto CrewDetailsPanel" """);
        Open<MailPanel>();
        Answer("About SYSTEM");
        Answer("Go there");
        Assert.True(Shown<CrewDetailsPanel>().SelectedCrew is OwnedCrew { InOverFlow: true });
        // And back to the letter.
        UIMgr.Instance.OnEscapeKeyPressed();
        Shown<MailPanel>();
        RunUntil(static () => Sees("Go there"));
    }

    /// <summary>Nothing on a letter throws away what lies in it.</summary>
    [Theory]
    [InlineData("SOCIAL.GIFT", "Accept")]
    [InlineData("SYSTEM.INFO", "Claim")]
    public void APresentIsTaken(string reason, string answer)
    {
        LoadConfig();
        SignInAsVeteran();
        Send(reason, """, "rewards": {"nonpremium": 800}""");
        Open<MailPanel>();
        Press($"About {reason}");
        Rest();
        // The same reason, SYSTEM.INFO, offers to throw the letter away when nothing lies in it;
        // with rewards inside, that button must be missing.
        Assert.Null(App.Pressable.Find("Decline") ?? App.Pressable.Find("Throw away"));
        var money = Account.money;
        Answer(answer);
        Assert.Equal(money + 800, Account.money);
    }

    /// <summary>
    /// In each row, confirm is the one answer offered, or null if there is none, and canDismiss
    /// says whether the letter can also be declined.
    /// </summary>
    [Theory]
    [InlineData("SYSTEM.INFO", "Throw away", false)]
    [InlineData("GAME.REWARD", "Claim", false)]
    [InlineData("SOCIAL.GUILD.ACCEPT", "Accept", true)]
    [InlineData("SOCIAL.FRIEND", null, false)]
    [InlineData("SOMETHING.NEW", null, false)]
    public void TheReasonSaysWhatCanBeAnswered(string reason, string? confirm, bool canDismiss)
    {
        LoadConfig();
        SignInAsVeteran();
        Send(reason);
        Open<MailPanel>();
        Press($"About {reason}");
        Rest();
        // Tags of others are shown as they stand.
        Assert.Contains(SceneTree.FindAll<Text>(), text => text.Value == Text.Escape("<b>Hello</b>"));
        // SingleOrDefault gives null if none of the captions is there and throws if there are two,
        // so this also proves that a letter never offers two of them at once.
        Assert.Equal(confirm, new[] { "Throw away", "Claim", "Accept" }.SingleOrDefault(caption => App.Pressable.Find(caption) is not null));
        Assert.Equal(canDismiss, App.Pressable.Find("Decline") is not null);
        Assert.Equal(confirm is null, Sees("This letter needs no answer. It goes by itself."));
        if (confirm is null) return;
        Answer(confirm);
        // Send left just this one letter, so once it is answered the mailbox is empty.
        Assert.True(Sees("No mail yet. Somebody will think of you."));
    }

    [Fact]
    public void ALetterIsStillOpenAfterALookElsewhere()
    {
        LoadConfig();
        SignInAsVeteran();
        Send("SYSTEM.INFO");
        var panel = Open<MailPanel>();
        Press("About SYSTEM.INFO");
        Rest();
        LookAway(panel);
        // The button belongs to the opened letter, so finding it shows that the letter and not
        // just the list has come back.
        RunUntil(() => App.Pressable.Find("Throw away") is not null);
    }

    [Fact]
    public void WhoWantsToBeAFriendIsAnsweredAmongFriends()
    {
        LoadConfig();
        SignInAsVeteran();
        Send("SOCIAL.FRIEND.INVITE");
        var panel = Open<MailPanel>();
        Press("About SOCIAL.FRIEND.INVITE");
        Answer("To my friends");
        // The invitation is answered in another panel; returning from there must enter the mail
        // again.
        Shown<FriendPanel>().Return();
        RunUntil(() => panel.isEntered);
    }

    [Fact]
    public void APrizeSaysUntilWhenItWaits()
    {
        LoadConfig();
        SignInAsVeteran();
        var panel = Open<MailPanel>();
        Press("For the cold watch");
        Rest();
        // The number of tiles tells which letter is open: three for the first, two for the prize
        // from the arena.
        Assert.Equal(3, Tiles());
        Press("Arena");
        Rest();
        Assert.Equal(2, Tiles());
        Assert.True(Sees("Rank 14 in the arena"));
        // The deadline is compared only down to the hour, in local time, so that the minutes it
        // ends on don't matter.
        var deadline = Clock.ToLocal(Clock.UtcNow.AddMinutes(42)).ToString("yyyy-MM-dd HH", System.Globalization.CultureInfo.InvariantCulture);
        Assert.Contains(SceneTree.FindAll<Text>(), text => text.Value.Contains($"Claim it before {deadline}"));

        // The time runs on while other letters are read.
        Time.Leap(TimeSpan.FromMinutes(10));
        panel.Object.GetInChildren<VirtualList.VirtualVerticalList>()!.Invalidate();
        // Of the 42 minutes, ten have been leapt over and a little more has run by, so under 32
        // remain and 31 full minutes are shown. The list is invalidated first to have its rows
        // written anew.
        Assert.Contains(SceneTree.FindAll<Text>(), text => text.Value.StartsWith("Expires in 31m", StringComparison.Ordinal));

        int Tiles() => panel.Object.GetAllInChildren<ItemDisplay>().Count();
    }

    [Fact]
    public void AFleetThatInvitesTakesTheCaptainIn()
    {
        LoadConfig();
        LoadPlayer();
        Send("SOCIAL.GUILD.INVITE", """, "from": 9003, "group": 81002""");
        Run(MailboxMessages.FleetInviteCount().SendAsync(lockUI: false));
        Assert.Equal(1, Account.fleetInviteCounts.received);
        // The pattern always matches and merely gives the reply a name within the expression, so
        // the null after the colon is never used.
        Assert.Equal("Brisket", Run(MailboxMessages.FleetInvites().SendAsync(lockUI: false)) is var reply ? Ephemeral.DeserializeResponse<Fleet.SearchFleetResponse>(reply).fleets.Single().leader!.displayName : null);
        Run(MailboxMessages.Accept(5000).SendAsync(lockUI: false));
        Assert.Equal(("The Soup Navy", 0), (Account.fleetInfo.fleetName, Account.fleetInviteCounts.received));
        // By now the captain belongs to a fleet. An invitation to another is refused with status
        // 400 and changes nothing.
        Send("SOCIAL.GUILD.INVITE", """, "from": 9003, "group": 81003""");
        Assert.Equal(400, Run(MailboxMessages.Accept(5000).SendAsync(lockUI: false)).StatusCode);
        Assert.Equal("The Soup Navy", Account.fleetInfo.fleetName);
        // Number 1 isn't in the mailbox, as Send left only number 5000; an unknown number must not
        // keep the other letter from being removed.
        Run(MailboxMessages.DenyList(["5000", "1"]).SendAsync(lockUI: false));
        Assert.Empty(Mail());
    }

    [Theory]
    [InlineData("SOCIAL.GUILD.INVITE", 81002, "To join another fleet, leave yours first.")]
    [InlineData("SOCIAL.GUILD.SQUADINVITE", 81012, "To join another squadron, leave yours first.")]
    public void WhoBelongsSomewhereHearsWhatToDoFirst(string reason, int group, string advice)
    {
        LoadConfig();
        SignInAsVeteran();
        // The veteran already has a fleet and a squadron, so either invitation runs into the
        // advice.
        Send(reason, $""", "from": 9003, "group": {group}""");
        Open<MailPanel>();
        Answer($"About {reason}");
        Answer("Accept");
        RunUntil(() => SceneTree.FindAll<Text>().Any(text => text.Value.Contains(advice, StringComparison.Ordinal)));
        // The server logs what it refuses; an empty log shows that the advice didn't come from a
        // refusal.
        Assert.Empty(ServerLog);
    }

    /// <summary>The sample captain's letters promise a place that is there.</summary>
    [Fact]
    public void WhoInvitesHasAFreeChair()
    {
        SignInAsVeteran();
        // Both kinds of invitation name their group by number, and the same request gives the size
        // of either.
        foreach (var letter in new World()["letters"]["waiting"].Objects().Where(letter => letter.Text("reason") is "SOCIAL.GUILD.INVITE" or "SOCIAL.GUILD.SQUADINVITE"))
        {
            var group = Ephemeral.DeserializeResponse<Fleet.GetFleetDetailsResponse>("fleet", Reply(FleetMessages.GetFleetDetails(letter.Int("group"))));
            Assert.True(group.size < group.maxSize, group.fleetName);
        }
    }

    [Fact]
    public void SomebodyThinksOfANewCaptainNowAndThen()
    {
        LoadConfig();
        LoadPlayer();
        Assert.Empty(Gifts());
        for (var day = 0; day < 3; day++)
        {
            // Three steps of 1.2 days make 3.6 days, in which two or three gifts arrive. Each
            // sign-in lets the server catch up.
            Time.Leap(TimeSpan.FromDays(1.2));
            LoadPlayer();
        }
        Assert.Equal(Gifts().Count, Account.mailboxCounts.reasons.gifts);
        Assert.InRange(Gifts().Count, 2, 3);
        Assert.All(Gifts(), mail => Assert.NotEmpty(mail.rewardDetails!.rewards));
        // What nobody wants goes by itself.
        Server.Edit(player => player.Hidden["next_gift"] = Moment.CountDown(DateTimeOffset.MaxValue.AddYears(-10)));
        Time.Leap(TimeSpan.FromDays(5));
        LoadPlayer();
        Assert.Equal((0, 0), (Gifts().Count, Account.mailboxCounts.reasons.gifts));
    }

    private static List<MessageDetails> Gifts() => Mail().FindAll(mail => mail.reason == "SOCIAL.GIFT");

    private static List<MessageDetails> Mail() =>
        Ephemeral.DeserializeResponse<ListBodyResponse>(Run(MailboxMessages.ListWithBody(MailboxMessages.Received, null, 0, 100).SendAsync(lockUI: false))).msgs;
}
