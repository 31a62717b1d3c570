/*
 * Turns a push into a jump to a screen. Handle takes the text values under "onPlayerStart", cleans
 * them and passes them to Deeplink, which acts on "customaction". Before the player has started,
 * the jump waits for OnPlayerStart. Later it happens only if the app was resumed a moment ago: at
 * once on a safe screen, otherwise through DeeplinkWhenSafe.
 */
using Game.Activities;
using Game.Shop;

/// <summary>Leads players who come back through a push to what it is about, on the next screen where that disturbs nobody.</summary>
public static class KelmSwrvePushNotificationListener
{
    private static readonly TimeSpan _justNow = TimeSpan.FromSeconds(3), _patience = TimeSpan.FromSeconds(60);
    /// <summary>
    /// Types are compared exactly, so a panel derived from one of these is not safe unless it is
    /// listed itself.
    /// </summary>
    private static readonly Type[] _safePanels = [typeof(HUD), typeof(ActivitiesPanel), typeof(CrewDetailsPanel), typeof(ShopPanel), typeof(SectorMapUIPanel)];

    /// <summary>
    /// False when no resume was noted. Two seconds after a resume it is true, at three seconds no
    /// longer.
    /// </summary>
    public static bool ResumedFromBackground => GameInit.timeAppWasResumed is { } resumed && Clock.UtcNow - resumed < _justNow;

    /// <summary>Whether the player looks at a screen that he can leave at any time.</summary>
    public static bool IsSafe => IsSafePanel(UIMgr.Instance.TopPanel);

    public static void OnPushNotificationReceived(IDictionary<string, object?> notification) => Handle(notification);

    public static void OnOpenedFromPushNotification(IDictionary<string, object?> notification) => Handle(notification);

    public static Dictionary<string, string> Clean(IEnumerable<KeyValuePair<string, string>> payload)
    {
        var clean = new Dictionary<string, string>();
        // Keys that become equal by cleaning share one entry, and the last value wins.
        // "customAction" becomes "customaction", the key that Deeplink looks for.
        foreach (var (key, value) in payload) clean[KelmSwrveButtonListener.CleanString(key)] = KelmSwrveButtonListener.CleanString(value);
        return clean;
    }

    /// <summary>Waits for the next safe screen. Who comes there later than after a minute has something else in mind.</summary>
    public static void DeeplinkWhenSafe(Dictionary<string, string> payload)
    {
        var (screens, start) = (UIMgr.Instance, Clock.UtcNow);
        screens.OnTopPanelChanged.Add(Look);

        void Look(UIPanel top)
        {
            if (!IsSafePanel(top)) return;
            // Removed before the jump, because the jump itself can change the top panel and call
            // Look again. It is also removed when the minute is over, so an expired wait leaves
            // nothing behind.
            screens.OnTopPanelChanged.Remove(Look);
            if (Clock.UtcNow - start < _patience) Deeplink(payload);
        }
    }

    private static bool IsSafePanel(UIPanel? panel) => panel is not null && _safePanels.Contains(panel.GetType());

    private static void Handle(IDictionary<string, object?> notification)
    {
        try
        {
            // A missing or differently shaped part gives null and then an empty payload: the push
            // is still tracked, but leads nowhere.
            var sent = notification.TryGetValue("onPlayerStart", out var found) ? found as IDictionary<string, object?> : null;
            AppsFlyerDelegate.TrackOpenedFromPush();
            var payload = Clean((sent ?? new Dictionary<string, object?>()).Where(pair => pair.Value is string).Select(pair => KeyValuePair.Create(pair.Key, (string)pair.Value!)));
            Swrve.UpdateLastPushNotificationProperty();
            var account = Account.Instance;
            if (!account.playerStarted) account.OnPlayerStart.Add(Start);
            else if (!ResumedFromBackground) return;
            else if (IsSafe) Deeplink(payload);
            else DeeplinkWhenSafe(payload);

            void Start()
            {
                // OnPlayerStart may fire again, and this push must lead somewhere only once.
                account.OnPlayerStart.Remove(Start);
                Deeplink(payload);
            }
        }
        catch (Exception e)
        {
            Log.Error($"Exception occured when opening from push notification: {e.Message}");
        }
    }

    private static void Deeplink(Dictionary<string, string> payload)
    {
        if (payload.TryGetValue("customaction", out var action)) Swrve.HandleCustomAction(action);
    }
}
