/*
 * Keeps the answer to one request for friends and blocks as a promise, so that callers who ask
 * while it runs or after it has come share it. The promise is dropped when it fails, when the
 * platform sends a social notice, and when a player has been blocked or unblocked; the next Get
 * then asks again.
 */
namespace Core.Platform.SDK.Social;

/// <summary>Knows the player's friends on the platform, and whom the player has blocked there.</summary>
public sealed class SocialListService
{
    private readonly IPlatformRequester _requester;
    /// <summary>
    /// Null means that the next Get must ask; a promise still under way counts as kept.
    /// </summary>
    private Promise<SocialList>? _socialList;

    public SocialListService(PlatformService platform, IPlatformRequester requester)
    {
        _requester = requester;
        platform.Notification.Subscribe("SOCIAL.UPDATE", _ => InvalidateCache());
    }

    /// <summary>Asks once, and then again only when the list may have changed or could not be had.</summary>
    public Promise<SocialList> Get() => _socialList ?? RefreshSocialList();

    public Promise<SocialList> RefreshSocialList()
    {
        var list = _socialList = _requester.Request<SocialList>(Method.GET, "/social/my", null, true);
        // Whoever asks next shall not get the same failure.
        return list.Error(_ =>
        {
            // A newer refresh may have taken the field meanwhile, and an old failure must not
            // throw that one away.
            if (_socialList == list) _socialList = null;
        });
    }

    public Promise<PlayerBlockStatus> BlockPlayer(long gamerTag) => ChangeBlock(Method.POST, gamerTag);

    public Promise<PlayerBlockStatus> UnblockPlayer(long gamerTag) => ChangeBlock(Method.DELETE, gamerTag);

    public Promise<EmptyResponse> SendFriendRequest(long gamerTag) =>
        _requester.Request<EmptyResponse>(Method.POST, $"/social/friend/invite?gt={gamerTag}", null, true);

    public Promise<EmptyResponse> RemoveFriend(long gamerTag) => _requester.Request<EmptyResponse>(Method.DELETE, $"/social/friend/{gamerTag}", null, true);

    public void InvalidateCache() => _socialList = null;

    /// <summary>
    /// The list is dropped only after the change has succeeded; a failed one leaves it as it was.
    /// </summary>
    private Promise<PlayerBlockStatus> ChangeBlock(Method method, long gamerTag) =>
        _requester.Request<PlayerBlockStatus>(method, $"/social/blocked/{gamerTag}", null, true).Then(_ => InvalidateCache());
}

public sealed class SocialList
{
    public List<long>? friend;
    public List<long>? block;

    /// <summary>
    /// A missing list gives null, which is not true, so the answer is false.
    /// </summary>
    public bool IsFriend(long gamerTag) => friend?.Contains(gamerTag) == true;

    public bool IsBlocked(long gamerTag) => block?.Contains(gamerTag) == true;
}

public sealed class PlayerBlockStatus
{
    public long playerB;
    public bool isBlocked;

    public long Player => playerB;
}
