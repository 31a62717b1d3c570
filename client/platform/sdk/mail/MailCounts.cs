/*
 * Carries counts of mail, split by state for what was received, and filters by category and state.
 * It is plain data: nothing here makes the total agree with the counts by state.
 */
namespace Core.Platform.SDK.Mail;

/// <summary>How much mail there is, sent and received.</summary>
public sealed class MailCounts
{
    public long sent;
    public MailStateCounts received = new();
}

public sealed class MailStateCounts
{
    public long all;
    public long unread;
    public long read;
    public long deleted;
}

public sealed class MailGetCountsResponse
{
    public MailCounts total = new();
}

public sealed class MailReceivedRequest
{
    public string[] categories = [];
    public string[] states = [];
    public long limit;
}

public sealed class MailCountRequest
{
    public string[] categories = [];
}
