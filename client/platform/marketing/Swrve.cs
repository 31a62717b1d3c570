using System.Globalization;

/// <summary>
/// Tells the marketing service of a few milestones. Its messages and pushes lead back into the game; see the other file.
/// </summary>
public static partial class Swrve
{
    private static Vector2 _screen;
    private static int? _toldLevel;

    [ForgetsPlayer]
    internal static void Reset()
    {
        _toldLevel = null;
        actionsHandled.Clear();
    }

    /// <summary>Called once, when the player has been loaded.</summary>
    public static void Initialize()
    {
        var account = Account.Instance;
        account.OnLoaded.Remove(Initialize);
        (_screen, _toldLevel) = (Window.Size, Character.Get.level);
        SwrveCore.Initialize(Config.GetInt("swrve_app_id"), Config.GetString("swrve_api_key"), account.kelmid.ToString(CultureInfo.InvariantCulture));
        account.OnPlayerStart.Add(CheckScreen);
        account.OnPlayerStart.Add(TellOfStart);
    }

    /// <summary>One event for each level since the last time, as a captain may rise by several at once.</summary>
    public static void SendCaptainLevelChangedEvent()
    {
        var level = Character.Get.level;
        if (_toldLevel is { } told) SendLevels("level_up.captain", told, level);
        _toldLevel = level;
    }

    public static void SendVipLevelChangedEvent() => SendLevels("level_up.vip", Account.Instance.previousVipLevel, Account.Instance.vipLevel);

    public static void UpdateLastPushNotificationProperty() =>
        SwrveCore.UpdateUserProperty("LAST_PUSH_NOTIFICATION_RECEIVED_TIME", Clock.UtcNow.ToString(CultureInfo.InvariantCulture));

    public static void UpdateTestUserProperty() => SwrveCore.UpdateUserProperty("TEST_PROPERTY", "test");

    private static void SendLevels(string name, int before, int now)
    {
        for (var level = before + 1; level <= now; level++) SwrveCore.SendEvent(name, "level", level.ToString(CultureInfo.InvariantCulture));
    }

    // Campaigns are made for one size of screen.
    private static void CheckScreen()
    {
        if (Window.Size != _screen) Log.Warning("Kelm Swrve: Resolution changed! Need to redownload campaigns, but not implemented yet.");
    }

    private static void TellOfStart()
    {
        Account.Instance.OnPlayerStart.Remove(TellOfStart);
        SwrveCore.SendEvent("hud_loaded");
    }
}
