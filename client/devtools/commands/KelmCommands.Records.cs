/*
 * Shows what the program holds about its environment and the players nearby, writes the log to a
 * file and decodes texts. The commands are independent of one another and share no state of their
 * own. Most return their text or print it to the console log at once; asking for players sends a
 * request, and STEAM-LOG leaves an object in the scene that works on after the command has ended.
 */
using System.Collections;
using System.Reflection;
using System.Text;

/// <remarks>What the program knows, and how it tells.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("PLAYER_ENVIRONMENT PLAY_ENV", "Display current player environment.", "PLAYER_ENVIRONMENT")]
    public static string ShowEnvironment(IReadOnlyList<string> arguments)
    {
        var environment = Account.Instance.environment;
        // Reflection picks up new fields without a change here, private ones included. Private
        // fields declared in a base class are not returned by this call.
        var fields = environment.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        return string.Concat(fields.OrderBy(field => field.Name).Select(field => $"{field.Name} = {ToText(field.GetValue(environment))}\n"));

        // The order of the cases matters: a string is itself a sequence of characters, and behind
        // the IEnumerable case it would be printed one character to a line. An empty collection
        // yields nothing after the equals sign.
        static string ToText(object? value) => value switch
        {
            null => "null",
            string text => text,
            IEnumerable items => string.Concat(items.Cast<object?>().Select(item => $"\n    {item}")),
            _ => $"{value}",
        };
    }

    [HostCommand("LOCATION", "For testing Location get/dump.", "LOCATION [GET <max_players> | DUMP]")]
    public static string ShowLocation(IReadOnlyList<string> arguments)
    {
        switch (arguments)
        {
            // Prints the list already held by the account and asks the server for nothing; "get"
            // is the form that sends a request.
            case ["dump"]:
                var players = Account.Instance.locationInfo.locationInfoList;
                foreach (var player in players) ConsoleLog.Print($"  KELMID={player.kelmid}, ShipKey={player.shipId}");
                return $"{players.Count} Entries";
            // A maximum that is no whole number fails the guard and ends in the refusal with the
            // usage.
            case ["get", var max] when ConsoleArguments.ToInt(max) is { } count:
                CorvaneEngine.LocationMessage.GetLocationPlayers(count);
                return "Get Location Players request issued.";
            default:
                return ConsoleController.Refuse($"unrecognized location command: \n\n{Help(["LOCATION"])}");
        }
    }

    [HostCommand("STEAM-LOG", "Output logs to a specified dir and file", "STEAM-LOG <full path>")]
    public static string LogToFile(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["STEAM-LOG"]);
        // The path may hold spaces, at which the line has been split.
        Preferences.Set(VxlSteamLogHandler.logPathKey, string.Join(' ', arguments));
        // Added after the path has been stored, so that the handler can find it from its first
        // moment.
        new SceneObject(nameof(VxlSteamLogHandler)).Add<VxlSteamLogHandler>();
        return "Successfully instantiated log handler. If you don't see your log output file please check the provided path.";
    }

    [HostCommand("WIN-DECODE-CLOUD", "", "WIN-DECODE-CLOUD <string>")]
    public static string DecodeCloud(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse("No string provided");
        ConsoleLog.Print($"Decoding {arguments[0]}");
        // Text that is not valid Base64 throws a FormatException here, before anything has been
        // decoded.
        var bytes = Convert.FromBase64String(arguments[0]);
        // The input does not say which encoding it holds, so the same bytes are read as UTF-16 and
        // as UTF-8. "QQA=" is the bytes 41 and 00: the first reading gives "A", the second "A" and
        // a null character.
        string[] readings = [Encoding.Unicode.GetString(bytes), Encoding.UTF8.GetString(bytes)];
        // Read in the wrong way, a sign-in looks like nothing and can still be turned back into one.
        var isSecret = readings.Any(IsSecret);
        // Once either reading is recognised as a secret, the one that was not recognised is
        // replaced by the placeholder. If neither is, both are printed as decoded.
        foreach (var reading in readings) ConsoleLog.Print($"Decoding result : {(isSecret && !IsSecret(reading) ? ConsoleSecrets.Hidden : reading)}");
        return "";

        // A text counts as secret when Hide would alter it, so the rules stay in ConsoleSecrets
        // and need no copy here.
        static bool IsSecret(string text) => ConsoleSecrets.Hide(text) != text;
    }

    /// <summary>
    /// Registered so that the name is known and explained, but it refuses whatever the arguments
    /// are.
    /// </summary>
    [HostCommand("WEBGL-MEM-STATS",
        "Instantiates prefab to output WebGL memory usage data to browser console. Specify frequency interval in seconds for output data.",
        "WEBGL-MEM-STATS [on <interval-sec> | off]")]
    public static string ShowWebMemory(IReadOnlyList<string> arguments) => ConsoleController.Refuse("Cannot use outside of a WebGL build!");
}
