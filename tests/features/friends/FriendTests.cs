/*
 * Checks the friend list as data, without any panel: its order, who counts as online or muted, and
 * what asking, blocking and muting change. Send returns the reason of a refusal, or null when the
 * request went through. Status asks the server how it sees a captain, so tests can compare that
 * with Own, the client's list.
 */
using Friend;
using LocalServer;

namespace Tests.Features.Friends;

public sealed class FriendTests : GameTest
{
    private const long Stranger = 7_000_009_069;
    private static Summary Own => Account.Instance.friendInfo;

    [Fact]
    public void TheNewestComeFirstAndWhoIsBlockedIsMuted()
    {
        var now = (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;
        // A heartbeat 28 seconds old counts as online and one 31 seconds old doesn't, so the limit
        // lies between them. The entries are given oldest first to show that the list sorts them.
        var friends = Read<Summary>($"{{'players': [{{'id': 1, 'heartbeat': 0}}, {{'id': 2, 'heartbeat': {now - 31}}}, {{'id': 3, 'heartbeat': {now - 28}}}], 'blocked': [{{'id': 4}}], 'muted': [{{'id': 5}}]}}");
        Assert.Equal([3, 2, 1], friends.friends.Select(friend => friend.kelmid));
        Assert.Equal((1, 3), (friends.FriendOnlineCount, friends.FriendTotalCount));
        // Captain 3 is just a friend, 4 is blocked and 5 is muted; blocking counts as muting too.
        Assert.Equal([false, true, true], new[] { 3L, 4, 5 }.Select(friends.IsPlayerMuted));
        // Merging replaces the list instead of adding to it: three friends become one, who has no
        // heartbeat and so is offline.
        Merge(friends, "{'players': [{'id': 2}]}");
        Assert.Equal((0, 1), (friends.FriendOnlineCount, friends.FriendTotalCount));
    }

    [Fact]
    public void ANewCaptainKnowsNobody()
    {
        LoadPlayer();
        Assert.Equal((0, 0, 0), (Own.FriendTotalCount, Own.blocked.Count, Own.muted.Count));
    }

    [Fact]
    public void AVeteranKnowsSomebodyOfEachKind()
    {
        SignInAsVeteran();
        // At least two friends must be offline: one who has played before, and one with a
        // heartbeat of 0, who sorts last.
        Assert.InRange(Own.FriendOnlineCount, 1, Own.FriendTotalCount - 2);
        Assert.Contains(Own.friends, friend => friend is { heartbeat: > 0, isOnline: false });
        Assert.Equal(0, Own.friends[^1].heartbeat);
        Assert.Equal((1, 1), (Own.blocked.Count, Own.muted.Count));
    }

    /// <summary>A captain who is asked answers after having played again. Who asks once more, or asks somebody unknown, is refused.</summary>
    [Fact]
    public void WhoIsAskedAnswersAfterAWhile()
    {
        SignInAsVeteran();
        var known = Own.FriendTotalCount;
        // Four are asked because not each of them has to accept; the test needs one at least.
        long[] strangers = [Stranger, Stranger + 1, Stranger + 2, Stranger + 3];
        foreach (var captain in strangers) Assert.Null(Send(FriendMessages.InviteFriend(captain)));
        Assert.Equal("You have asked already", Send(FriendMessages.InviteFriend(strangers[0])));
        Assert.Equal("There is no such captain", Send(FriendMessages.InviteFriend(12)));
        Assert.Equal("That is you", Send(FriendMessages.InviteFriend(Account.Instance.kelmid)));
        // The invitation is on record, but the friend count stays until it is answered.
        Assert.NotNull(Status(strangers[0]).invitation);
        Assert.Equal(known, Own.FriendTotalCount);

        // Answers need time to pass, and the player has to be loaded again to see them.
        Time.Leap(TimeSpan.FromDays(2));
        LoadPlayer();
        Assert.DoesNotContain(ServerLog, line => line.Contains("No friends"));
        Assert.InRange(Own.FriendTotalCount, known + 1, known + strangers.Length);
        // The first invitation is settled by now, whether it was accepted or not.
        Assert.Null(Status(strangers[0]).invitation);
        // Which of them accepted isn't known beforehand, so the first stranger found among the
        // friends is inspected.
        Assert.NotNull(Status(Own.friends.First(friend => strangers.Contains(friend.kelmid)).kelmid).friendship);
    }

    [Fact]
    public void WhoIsBlockedIsNoFriendAnyMore()
    {
        SignInAsVeteran();
        var (friend, known) = (Own.friends[0].kelmid, Own.FriendTotalCount);
        Assert.Null(Send(FriendMessages.BlockPlayer(friend)));
        // Blocking also ends the friendship, so the count drops by one.
        Assert.Equal((known - 1, true, true), (Own.FriendTotalCount, Own.IsPlayerMuted(friend), Status(friend).isBlocked));
        Assert.Equal("You have blocked this captain", Send(FriendMessages.InviteFriend(friend)));
        Assert.Null(Send(FriendMessages.UnBlockPlayer(friend)));
        // Muting comes after unblocking to show that the server keeps the two apart: muted is true
        // while blocked is false.
        Assert.Null(Send(FriendMessages.MutePlayer(friend)));
        Assert.Equal((true, false), (Status(friend).isMuted, Status(friend).isBlocked));
        Assert.Null(Send(FriendMessages.UnMutePlayer(friend)));
        Assert.False(Own.IsPlayerMuted(friend));
    }

    /// <summary>
    /// Inspecting takes the short id, so 7000009069 becomes 9069. The subtraction must come before
    /// the cast, as a kelmid doesn't fit an int.
    /// </summary>
    private static Status Status(long kelmid) => Run(LoginMessages.PlayerInspectAsync((int)(kelmid - 7_000_000_000), null))!.friendStatus;

    /// <summary>Gives the reason of a refusal.</summary>
    private static string? Send(NetMsg.Builder request)
    {
        var reply = Run(request.SendAsync(lockUI: false));
        return reply.IsError ? (string?)reply.RequestTextAsDictionary!["message"] : null;
    }
}
