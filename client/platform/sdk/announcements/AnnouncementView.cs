/*
 * Holds one announcement and its attachments; AnnouncementsService sets isRead and isClaimed once
 * the platform has accepted the action.
 */
using System.Text.Json.Serialization;

namespace Core.Platform.SDK.Announcements;

public sealed class AnnouncementView
{
    public string id = "";
    public string channel = "";
    public string date = "";
    public string title = "";
    public string summary = "";
    public string body = "";
    public List<AnnouncementAttachment> attachments = [];
    public bool isRead;
    public bool isClaimed;

    /// <summary>
    /// Without attachments there is nothing to claim, whatever isClaimed says. The value is
    /// derived, so it stays out of the JSON.
    /// </summary>
    [JsonIgnore] public bool HasClaimsAvailable => !isClaimed && attachments.Count > 0;
}

public sealed class AnnouncementAttachment
{
    public string symbol = "";
    public int count;
}
