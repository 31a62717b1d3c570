/*
 * Registers two console commands: one plays through what a push or message would cause, the other
 * switches off the environment info. Execute chooses by the first word, whatever its case, and
 * calls the same methods that real pushes use.
 */
using Utility.Cheats;

/// <summary>Does what the marketing service could ask for.</summary>
public sealed class SwrveCheats : CheatRegistrar
{
    public override void RegisterCommands()
    {
        CommandDatabase.Register(["swrve"], "mimic swrve push notification", "swrve [ customaction action ]", Execute);
        CommandDatabase.Register(["disei"], "disable environment info", "disei", _ =>
        {
            GameInit.instance.DisableEnvironmentInfo();
            return "Success";
        });
    }

    private static string Execute(IReadOnlyList<string> arguments)
    {
        switch (arguments.FirstOrDefault()?.ToLowerInvariant())
        {
            // Without an action behind it the word falls through to the help text.
            case "customaction" when arguments.Count > 1:
                // The action is not cleaned here, so it has to be typed as one word that begins
                // with a lower-case "goto".
                Swrve.HandleCustomAction(arguments[1]);
                return "Custom action handled";
            case "resumed":
                return $"{KelmSwrvePushNotificationListener.ResumedFromBackground}";
            case "testdeeplink":
                // Clean makes this "customaction" with "gotofleethubpanel". The jump waits for the
                // next change to a safe panel; the one already open doesn't count.
                KelmSwrvePushNotificationListener.DeeplinkWhenSafe(KelmSwrvePushNotificationListener.Clean([new("customAction", "goto FleetHubPanel")]));
                return "Success";
            case "testprop":
                Swrve.UpdateTestUserProperty();
                return "Success";
            default:
                return Help(["SWRVE"]);
        }
    }
}
