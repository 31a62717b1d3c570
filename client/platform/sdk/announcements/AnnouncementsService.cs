/*
 * Receives the player's announcements and reports to the platform which are read or claimed.
 * OnRefresh passes the reply to Notify under an empty key, the same under which Send looks up the
 * known data. Send then changes the announcement in place and notifies again, so that the marks
 * need no new query.
 */
namespace Core.Platform.SDK.Announcements;

/// <summary>What the platform has to tell the player. What is read or claimed is marked here at once.</summary>
public sealed class AnnouncementsService(PlatformService platform, IPlatformRequester requester)
    : PlatformSubscribable<AnnouncementQueryResponse, AnnouncementQueryResponse>(platform, requester, "announcements")
{
    public Promise<EmptyResponse> MarkRead(string id) => Send(Method.PUT, "read", id, announcement => announcement.isRead = true);

    public Promise<EmptyResponse> Claim(string id) => Send(Method.POST, "claim", id, announcement => announcement.isRead = announcement.isClaimed = true);

    protected override void OnRefresh(AnnouncementQueryResponse reply) => Notify("", reply);

    /// <summary>
    /// The marks are set in Then, which runs on success only: a failed request leaves them as they
    /// were.
    /// </summary>
    private Promise<EmptyResponse> Send(Method method, string action, string id, Action<AnnouncementView> mark) => Requester
        .Request<EmptyResponse>(method, $"/object/announcements/{Platform.User.id}/{action}?announcement={Uri.EscapeDataString(id)}", null, true)
        .Then(_ =>
        {
            // With no data known yet there is nothing to mark, though the platform has accepted
            // the action.
            if (GetData("") is not { } known) return;
            if (known.announcements.Find(announcement => announcement.id == id) is { } found) mark(found);
            Notify("", known);
        });
}

public sealed class AnnouncementQueryResponse
{
    public List<AnnouncementView> announcements = [];
}
