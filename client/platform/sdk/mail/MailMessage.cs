/*
 * Models a mail and its attachments, with their states kept as text. The enum properties read that
 * text anew at each access, and HasNewAttachments relies on the one of the attachments, so a
 * changed text shows at once. JsonIgnore keeps these derived values out of the JSON.
 */
using System.Text.Json.Serialization;

namespace Core.Platform.SDK.Mail;

public enum MailState { Read, Unread, Deleted }

public enum MailAttachmentState { New, Accepted }

public sealed class MailMessage
{
    public long id;
    public long sent;
    public long receiverGamerTag;
    public long senderGamerTag;
    public string category = "";
    public string subject = "";
    public string body = "";
    public string state = "";
    public string expires = "";
    /// <summary>
    /// With an empty list, HasNewAttachments is false.
    /// </summary>
    public List<MailAttachment> attachments = [];

    /// <summary>
    /// The receiver of FromString is Read here, since the first member is an enum's default.
    /// </summary>
    [JsonIgnore] public MailState MailState => default(MailState).FromString(state);

    /// <summary>Whether something in it has not been taken yet.</summary>
    [JsonIgnore] public bool HasNewAttachments => attachments.Exists(attachment => attachment.MailAttachmentState == MailAttachmentState.New);
}

public sealed class MailAttachment
{
    public long id;
    public MailAttachmentEntitlement wrapped = new();
    public string state = "";
    public long target;

    [JsonIgnore] public MailAttachmentState MailAttachmentState => default(MailAttachmentState).FromString(state);
}

public sealed class MailAttachmentEntitlement
{
    public string symbol = "";
    public string specialization = "";
    public string action = "";
    public int quantity;
}
