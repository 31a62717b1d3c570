/// <remarks>Settings and preferences of this program, which outlive it.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("CONFIG", "Manipulate config values.", "CONFIG [list | get <name> | set <name> <value> | reset [name]]")]
    public static string ChangeConfig(IReadOnlyList<string> arguments)
    {
        // An unknown name surfaces as a KeyNotFoundException, caught once for all branches. The
        // handler names arguments[1], which is where get, set and reset keep the variable's name.
        try
        {
            // The patterns are tried from the top and match lower case only. "reset" alone resets
            // everything, while "reset x" goes on to the longer pattern. Empty input, "get" and
            // "set" without a name lead to the help, so the default branch can rely on
            // arguments[0] being there.
            switch (arguments)
            {
                case ["list", ..]:
                    return "Config Variables:" + string.Concat(Config.GetAllValueNames().Select(name => $"\n   {Describe(name)}"));
                case ["get", var name, ..]:
                    return Describe(name);
                case ["set", var name, ..]:
                    // "set x" without a value reaches this point and throws a FormatException,
                    // which the handler below does not catch. Only the third argument is stored,
                    // so further words are ignored. The reply reads the value back and shows what
                    // the configuration now holds.
                    Config.SetString(name, arguments.ElementAtOrDefault(2) ?? throw new FormatException($"No value for {name}"));
                    return Describe(name);
                case ["reset"]:
                    foreach (var name in Config.GetAllValueNames()) Config.Reset(name);
                    return "Resetting all config variables...";
                case ["reset", var name, ..]:
                    Config.Reset(name);
                    return Describe(name);
                case [] or ["get" or "set"]:
                    return Help(["CONFIG"]);
                default:
                    return ConsoleController.Refuse($"Unrecognized Config Command: {arguments[0]}\n\n{Help(["CONFIG"])}");
            }
        }
        catch (KeyNotFoundException e) { return ConsoleController.Refuse($"Invalid config variable: {arguments[1]} {e}"); }

        // The value goes through ConsoleSecrets.Show together with its name and is not printed
        // directly. Any new branch that shows a value should use this function too.
        static string Describe(string name) => $"{name} = {ConsoleSecrets.Show(name, Config.GetString(name))}";
    }

    [HostCommand("stagemirror", "For testing stage mirror connection.", "STAGEMIRROR")]
    public static string UseStageMirror(IReadOnlyList<string> arguments)
    {
        // An empty address means that the build has no mirror. This is checked before the setting
        // is written, so a refusal leaves the present server in place.
        if (BuildVersion.MirrorServer.Length == 0) return ConsoleController.Refuse("This build knows no stage mirror");
        // This writes the ordinary "server" setting, so "CONFIG get server" shows the change and
        // "CONFIG reset server" resets it.
        try { Config.SetString("server", BuildVersion.MirrorServer); }
        catch (KeyNotFoundException e) { return ConsoleController.Refuse($"Invalid config variable: server {e}"); }
        return $"Pointed to stage mirror at {BuildVersion.MirrorServer}";
    }

    [HostCommand("LOGPLAY", "Start or stop logging play scripts to file", "LOGPLAY <on/off> [<filename>]")]
    public static string LogPlay(IReadOnlyList<string> arguments)
    {
        switch (arguments)
        {
            case ["on", ..]:
                // A file name is taken only when there are exactly two arguments. "LOGPLAY on
                // a.txt" uses a.txt; "LOGPLAY on" uses LogPlay.txt.
                var file = arguments.Count == 2 ? arguments[1] : "LogPlay.txt";
                Config.SetBool("LogPlay", true);
                Config.SetString("LogPlayFile", file);
                return $"LogPlay recording turned on for file {file}";
            case ["off", ..]:
                // Only the switch is changed. The file name stays in the configuration until the
                // next "on" writes it anew.
                Config.SetBool("LogPlay", false);
                return "LogPlay recording turned off.";
            default:
                return ConsoleController.Refuse("Usage: LogPlay <on/off> [<filename>]");
        }
    }

    [HostCommand("PPREF", "Tests player preferences", "PPREF [get|get_int|set|set_int|delete|oblit] [key] <value>")]
    public static string ChangePreference(IReadOnlyList<string> arguments)
    {
        // Word and argument count are matched together, so each case proves that the arguments it
        // reads exist: "get" needs at least 2, "set" at least 3. Too few arguments, none at all or
        // an unknown word end in the help.
        switch (arguments.ElementAtOrDefault(0)?.ToLowerInvariant(), arguments.Count)
        {
            // Needs no key, and clears the access token along with the preferences, which is more
            // than the reply mentions.
            case ("oblit", _):
                Preferences.DeleteAll();
                CorvaneEngine.AccessToken.Clear();
                return "Deleted all player prefs";
            case ("get", > 1):
                return $"PlayerPrefs(Get) {arguments[1]} : {ShowPreference(arguments[1], "<UNSET>")}";
            case ("get_int", > 1):
                // The fallback is -1, so a missing key and a stored -1 look the same here. The
                // text form tells them apart by printing <UNSET>.
                return $"PlayerPrefs(Get) {arguments[1]} : {Preferences.GetInt(arguments[1], -1)}";
            case ("delete", > 1):
                Preferences.Delete(arguments[1]);
                Preferences.Save();
                return $"PlayerPrefs(Delete) {arguments[1]}";
            case ("set", > 2):
                Preferences.Set(arguments[1], arguments[2]);
                Preferences.Save();
                return $"PlayerPrefs(Set) {arguments[1]} : {ShowPreference(arguments[1], "")}";
            // The number is read as part of the condition. "set_int lives x" therefore fails to
            // match, shows the help and stores nothing.
            case ("set_int", > 2) when ConsoleArguments.ToInt(arguments[2]) is { } number:
                Preferences.Set(arguments[1], number);
                Preferences.Save();
                return $"PlayerPrefs(Set) {arguments[1]} : {Preferences.GetInt(arguments[1])}";
            default:
                return Help(["PPREF"]);
        }
    }

    /// <summary>
    /// Asks first whether the key exists, so that an empty stored text is not mistaken for a
    /// missing one. Stored text passes through ConsoleSecrets.Show; the fallback is returned as it
    /// is.
    /// </summary>
    private static string ShowPreference(string key, string fallback) =>
        Preferences.Has(key) ? ConsoleSecrets.Show(key, Preferences.GetText(key)) : fallback;
}
