/*
 * Collects changes of mails for MailService.Update, which sends them in one request.
 */
namespace Core.Platform.SDK.Mail;

/// <summary>Changes of any number of mails, one <see cref="Add"/> after the other.</summary>
public sealed class MailUpdateRequest
{
    public List<MailUpdateEntry> updateMailRequests = [];

    /// <summary>
    /// Returns the same request, so calls can be chained. A mail that is added twice gets two
    /// entries.
    /// </summary>
    public MailUpdateRequest Add(long id, MailState state, bool acceptAttachments, string expires)
    {
        updateMailRequests.Add(new() { id = id, update = new(id, state, acceptAttachments, expires) });
        return this;
    }
}

public sealed class MailUpdateEntry
{
    public long id;
    public MailUpdate? update;
}

public sealed class MailUpdate(long mailId, MailState state, bool acceptAttachments, string expires)
{
    public long mailId = mailId;
    /// <summary>
    /// The state is sent as the member's name, such as "Unread", so renaming a member changes the
    /// request.
    /// </summary>
    public string state = $"{state}";
    public string expires = expires;
    public bool acceptAttachments = acceptAttachments;
}
