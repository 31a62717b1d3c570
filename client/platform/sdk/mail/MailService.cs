namespace Core.Platform.SDK.Mail;

/// <summary>The player's mail on the platform. Whoever subscribes hears how much of it is unread.</summary>
public sealed class MailService(PlatformService platform, IPlatformRequester requester) : PlatformSubscribable<MailQueryResponse, MailQueryResponse>(platform, requester, "mail")
{
    private const string Search = "search";

    private string Own => $"/object/mail/{Platform.User.id}";

    public Promise<SearchMailResponse> SearchMail(SearchMailRequest request) => Requester.RequestJson<SearchMailResponse>(Method.POST, $"{Own}/search", request, true);

    /// <summary>The mail of a category, from one piece on; from the first when <paramref name="startId"/> is below 1.</summary>
    public Promise<ListMailResponse> GetMail(string category, long startId, long limit)
    {
        var clause = new SearchMailRequestClause { name = Search, categories = [category], states = [nameof(MailState.Read), nameof(MailState.Unread)], limit = limit, start = startId > 0 ? startId : null };
        return SearchMail(new() { clauses = [clause] }).Map(reply => new ListMailResponse { result = reply.results.Find(found => found.name == Search)?.content });
    }

    public Promise<EmptyResponse> Update(MailUpdateRequest updates) => Requester.Request<EmptyResponse>(Method.PUT, $"{Own}/bulk", updates, true);

    protected override void OnRefresh(MailQueryResponse reply) => Notify("", reply);
}

public sealed class MailQueryResponse
{
    public int unreadCount;
}
