using CorvaneEngine;

/// <summary>What others have done in the arena.</summary>
internal static partial class ServerNews
{
    [News("KELMENGINE.LEAGUE.RELSOON")]
    private static void OnRelegation()
    {
        if (FindNotice("relegation_soon") is { } text) NotificationPopupPanel.ShowToast(text);
    }

    [News("QVM.PVPLOST")]
    private static void OnRankLost(NotificationMsg push)
    {
        if (FindNotice("pvp_lost_2") is not { } text) return;
        if (push.messageParams is { Count: > 1 } parameters) NotificationPopupPanel.ShowToast(Text.Fill(text, parameters[1]));
        else Log.Warning("PvP Lost notification is missing parameters");
    }

    /// <summary>The wording of a notice; null when the server has switched it off.</summary>
    private static string? FindNotice(string symbol) =>
        ConfigFromServer.Instance.platform.notificationDefs.GetValueOrDefault(symbol) is { enabled: true } notice ? notice.message : null;
}
