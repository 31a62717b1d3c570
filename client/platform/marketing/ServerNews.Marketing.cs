using CorvaneEngine;

/// <summary>What the marketing service sends to the running game.</summary>
internal static partial class ServerNews
{
    [News("MARKETING.MESSAGE")]
    private static void OnMarketingMessage(NotificationMsg push) => MarketingNews.ShowMessage(push.messageFull);

    [News("MARKETING.PUSH")]
    private static void OnMarketingPush(NotificationMsg push) => MarketingNews.ShowPush(push.messageFull);
}
