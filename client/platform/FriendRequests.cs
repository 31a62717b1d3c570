/*
 * Pairs each friend action with a verb and a path: status, ignore and destroy share friend/{tag}
 * and differ by verb alone, while an invitation appends /invite after the escaped tag.
 */
namespace CorvaneEngine;

public sealed class FriendListRequest() : TokenRequest(Verb.GET, "friend");

/// <summary>A request about one friend, who is known by a gamer tag.</summary>
public abstract class FriendRequest(TokenRequest.Verb method, string tag, string action = "")
    : TokenRequest(method, $"friend/{Uri.EscapeDataString(tag)}{action}");

public sealed class FriendStatusRequest(string tag) : FriendRequest(Verb.GET, tag);
public sealed class FriendIgnoreRequest(string tag) : FriendRequest(Verb.PUT, tag);
public sealed class FriendDestroyRequest(string tag) : FriendRequest(Verb.DELETE, tag);
public sealed class FriendInviteRequest(string tag) : FriendRequest(Verb.POST, tag, "/invite");
