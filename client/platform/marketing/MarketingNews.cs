using SmallerJSON;

/// <summary>What the marketing service of the local server sends to the running game.</summary>
public static class MarketingNews
{
    private static readonly ImageRef _pushIcon = new("messages/push");

    public static void ShowMessage(string? json)
    {
        if (Json.Deserialize(json ?? "") is not IDictionary<string, object?> sent) return;
        var message = new MarketingMessage();
        JsonSerializable.Deserialize(message, sent, ListMode.kReplace);
        InAppMessageView.Show(message);
    }

    /// <summary>A desktop has nobody who would show a push for the game, so the game does. To press it is to come back through it.</summary>
    public static void ShowPush(string? json)
    {
        if (Json.Deserialize(json ?? "") is not IDictionary<string, object?> push) return;
        KelmSwrvePushNotificationListener.OnPushNotificationReceived(push);
        if (!Account.Instance.playerStarted) return;
        NotificationPopupPanel.Build().Title($"{push["text"]}").Icon(_pushIcon).OnClick(() =>
        {
            GameInit.timeAppWasResumed = Clock.UtcNow;
            KelmSwrvePushNotificationListener.OnOpenedFromPushNotification(push);
        }).Show();
    }
}
