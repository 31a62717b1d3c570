/*
 * Plays the friend panel the way a person would, pressing buttons by their captions and reading
 * what is on the screen. Replies take time, so most steps wait until the text or the friend count
 * has changed. Pegs finds the buttons that remove a friend, and Own gives the account's current
 * friend list to compare with.
 */
namespace Tests.Features.Friends;

public sealed class FriendPanelTests : GameTest
{
    private static Friend.Summary Own => Account.Instance.friendInfo;

    /// <summary>
    /// Searched anew on each use, so it follows a redrawn list. The name alone isn't enough: the
    /// button must sit in a friend's entry and be visible.
    /// </summary>
    private static IEnumerable<Button> Pegs =>
        SceneTree.FindAll<Button>().Where(button => button.Object.Name == "removeButton" && button.Object.GetInParents<FriendListItemPrefab>() is not null && button.Object.IsVisibleInHierarchy());

    [Fact]
    public void RequestsAreAnsweredOneAfterTheOther()
    {
        Open<FriendPanel>();
        var known = Own.FriendTotalCount;
        // Both the text and the mailbox count must have arrived before the first request is
        // answered. Accepting Penny Wharf raises the friend count by one and brings up Onion Rob;
        // refusing him leaves the count alone.
        RunUntil(() => Sees("Penny Wharf") && Account.Instance.mailboxCounts.reasons.friends == 2);
        Answer("Pin it up");
        RunUntil(() => Own.FriendTotalCount == known + 1 && Sees("Onion Rob"));
        Answer("Not now");
        RunUntil(() => !Sees("Pin it up") && Account.Instance.mailboxCounts.reasons.friends == 0);
        Assert.Equal(known + 1, Own.FriendTotalCount);
    }

    [Fact]
    public void APegLetsGo()
    {
        Open<FriendPanel>();
        // Noted beforehand, because the list shrinks. The test relies on the first peg belonging
        // to the first friend in the list.
        var (known, first) = (Own.FriendTotalCount, Own.friends[0].displayName!);
        Press("Take some down");
        Rest();
        ReadInEachLanguage();
        Press(Pegs.First());
        RunUntil(() => Own.FriendTotalCount == known - 1 && !Sees(first));
    }

    /// <summary>Only digits are a number. Everything else is taken for an address, which nobody here has.</summary>
    [Theory]
    [InlineData(" ", "Whom do you want to ask?")]
    [InlineData("7000009069", "Your request is on its way.")]
    [InlineData("7000009069a", "Nobody here can be reached at this address")]
    [InlineData("12", "There is no such captain")]
    public void SomebodyIsAskedByNumberOrAddress(string input, string answer)
    {
        var panel = Open<FriendPanel>();
        Press("Add a friend");
        Rest();
        panel.Object.GetInChildren<TextEntry>()!.Value = input;
        Press("Ask");
        RunUntil(() => Sees(answer));
    }

    [Fact]
    public void EnterAsksAtOnce()
    {
        // The entry may still be hidden at this point, hence includeInactive. It is emptied so
        // that the typed 12 is all it holds.
        Open<FriendPanel>().Object.GetInChildren<TextEntry>(includeInactive: true)!.Value = "";
        Press("Add a friend");
        Rest();
        // No step here selects the entry, so it must take the keys as soon as it is shown.
        Player.Type("12");
        Player.Press(Key.Enter);
        RunUntil(() => Sees("There is no such captain"));
        // And the next one closes what was said.
        Rest();
        Player.Press(Key.Enter);
        RunUntil(() => !Sees("There is no such captain"));
    }

    [Fact]
    public void ANewCaptainFindsAnEmptyWall()
    {
        // Loaded without the veteran's sign-in, this player has no friends, so there is nothing to
        // take down and no button for it.
        LoadConfig();
        LoadPlayer();
        Open<FriendPanel>();
        Assert.True(Sees("0/0") && Sees("There is plenty of room on this wall. Most friendships begin at somebody's ship."));
        Assert.False(Sees("Take some down"));
    }

    [Fact]
    public void AFriendWithoutAProfileHangsThereToo()
    {
        Open<FriendPanel>();
        // The state arrives while the panel is open and replaces the whole friend list. Gus has a
        // player_id of -1 and no heartbeat, yet must be listed and get a peg, the single one left.
        Apply($"'player': {{'id': {Account.Instance.id}, 'friends': {{'players': [{{'player_id': -1, 'id': 7, 'display_name': 'Gus'}}]}}}}");
        RunUntil(() => Sees("Gus"));
        Press("Take some down");
        Rest();
        Assert.Single(Pegs);
    }
}
