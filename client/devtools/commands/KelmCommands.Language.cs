/// <remarks>The language of the player, and its texts.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("LANG", "Change player's preferred in-game language", "LANG [SET <iso6391-language-code>")]
    public string ChangeLanguage(IReadOnlyList<string> arguments)
    {
        // The patterns match the whole line: "set" must be in lower case and have exactly one code
        // after it. "LANG set" alone, or with two codes, ends in the refusal.
        switch (arguments)
        {
            case []:
                ConsoleLog.Print($"Player's preferred language: {Account.Instance.lang}");
                return "";
            case ["set", var code]:
                Ask(PreferenceMessages.ChangeLanguage(code));
                return "Set Language request issued.";
            default:
                return ConsoleController.Refuse($"unrecognized language command\n\n{Help(["LANG"])}");
        }
    }

    /// <summary>
    /// Puts one key through each way of looking up a text, so that a key found by one and missed by
    /// another shows up side by side.
    /// </summary>
    [HostCommand("LM", "Get a value from the Language Manager", "LM <key>")]
    public static string LookUpText(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0)
        {
            ConsoleLog.Print("Must provide key");
            return "";
        }
        var key = arguments[0];
        // These two words are taken by the command, so a text whose key is "keys" or "values"
        // cannot be looked up here.
        if (key is "keys" or "values")
        {
            // Goes to the log, not to the console. Values come in the order of their keys, because
            // they are fetched key by key from the sorted list.
            foreach (var known in LanguageManager.instance.SortedKeyList()) Log.Info(key == "keys" ? known : LanguageManager.Get(known));
            return "";
        }
        // The default lookup stands first and last: if the two lines differ, the lookups between
        // them have changed its answer. The empty line at the end makes the text close with a line
        // break.
        return $"""
            Sorter Default yields [{LanguageManager.Get(key)}]
            Sorter Default with direct access yields [{LanguageManager.GetDirectly(key)}]
            Sorter StringComparer.OrdinalIgnoreCase yields [{LanguageManager.GetWithOrdinalCaseIgnore(key)}]
            Sorter No Comparer yields [{LanguageManager.GetWithNoSorter(key)}]
            Sorter Full Scan yields [{LanguageManager.GetWithFullScan(key)}]
            Trying again: Sorter Default yields [{LanguageManager.Get(key)}]

            """;
    }
}
