using System.Globalization;

/// <summary>Knows the player's language and every text in it.</summary>
public sealed class LanguageManager
{
    public const string sResourcePath = "Localization/language_";
    private const string Preference = "currentISOLanguage";

    private static LanguageManager? _instance;

    private LanguageTable? _table;
    private LanguageLoader? _loader;
    private ISOLanguage _current = ISOLanguage.EN;

    /// <summary>Codes of languages. The game stores their names.</summary>
    public enum ISOLanguage
    {
        AF, AR, EU, BY, BG, CA, ZH, CS, DA, NL, EN, ET, FO, FI, FR, DE, EL, IW, HU, IS,
        IN, IT, JA, KO, LV, LT, NO, PL, PT, RO, RU, SH, SK, SL, ES, SV, TH, TR, UK, VI,
    }

    private LanguageManager() { }

    public static LanguageManager instance
    {
        get
        {
            if (_instance is not null) return _instance;
            // The instance is there first, since listeners may ask for it while it chooses its language.
            _instance = new();
            _instance.CurrentLanguage = TryParse(Preferences.GetText(Preference), out var stored)
                ? stored
                : ISOCodeFromSystemLanguage(Machine.Language);
            return _instance;
        }
    }

    public Signal OnLanguageChanged { get; } = new();

    public ISOLanguage CurrentLanguage
    {
        get => _current;
        set
        {
            if (!HasLanguage(value))
            {
                Log.Warning("Unknown language, falling back to english");
                value = ISOLanguage.EN;
            }
            LoadLanguage(value);
        }
    }

    /// <summary>Whether a language has been chosen, by the player or the server.</summary>
    public static bool IsLanguageSet => Preferences.Has(Preference);

    public static bool HasLanguage(ISOLanguage language) => Resources.Exists(TableName(language));

    /// <summary>Switches to the language of this code, in any case, and remembers it.</summary>
    public static void SetLanguage(string code)
    {
        if (!TryParse(code.ToUpperInvariant(), out var language))
        {
            Log.Error($"There is no language '{code}'");
            return;
        }
        instance.CurrentLanguage = language;
        BeginNextIn(language);
    }

    /// <summary>The game speaks this language from its next start on, from the first text.</summary>
    public static void BeginNextIn(ISOLanguage language) => Preferences.Set(Preference, $"{language}");

    /// <summary>Before the first use: speaks this language as if the system did and the player had chosen none. False when there are no texts in it.</summary>
    public static bool BeginIn(string code)
    {
        if (!TryParse(code.ToUpperInvariant(), out var language) || !HasLanguage(language)) return false;
        Preferences.Delete(Preference);
        Machine.Language = CultureInfo.GetCultureInfo(code);
        return true;
    }

    public static ISOLanguage ISOCodeFromSystemLanguage(CultureInfo language) => language.TwoLetterISOLanguageName switch
    {
        "be" => ISOLanguage.BY,
        "he" => ISOLanguage.IW,
        "id" => ISOLanguage.IN,
        "nb" or "nn" => ISOLanguage.NO,
        "sr" or "hr" or "bs" => ISOLanguage.SH,
        // The scripts of Chinese have no texts of their own.
        "zh" when language.Name != "zh" => ISOLanguage.EN,
        var code => TryParse(code.ToUpperInvariant(), out var same) ? same : ISOLanguage.EN,
    };

    /// <summary>The text of a key, its places filled as <see cref="Text.Fill"/> does; empty when there is none.</summary>
    public static string Get(string? key, params object?[]? arguments) => instance.GetValue(key, arguments);

    public static string? GetDirectly(string key) => instance._table?.Get(key);

    public static string? GetWithOrdinalCaseIgnore(string key) => instance._table?.GetWithOrdinalCaseIgnore(key);

    public static string? GetWithNoSorter(string key) => instance._table?.GetWithNoSorter(key);

    public static string? GetWithFullScan(string key) => instance._table?.GetWithFullScan(key);

    public string GetValue(string? key) => GetValueRaw(key) ?? "";

    public string GetValue(string? key, IReadOnlyList<object?>? arguments) => Text.Fill(GetValue(key), [.. arguments ?? []]);

    public string? GetValueRaw(string? key)
    {
        if (key is not null && _table is not null) return _table.Get(key);
        Log.Info($"LanguageManager: Key is null? {key is null}");
        Log.Info($"LanguageManager: Table is null? {_table is null}");
        return null;
    }

    public bool TryGetValue(string? key, out string text)
    {
        var found = key is null ? null : _table?.Get(key);
        text = found ?? "";
        return found is not null;
    }

    public bool KeyExists(string? key) => TryGetValue(key, out _);

    public string[] SortedKeyList()
    {
        if (_table is null) LoadLanguage(_current);
        return _table?.GetKeys() ?? [];
    }

    public void LoadLanguage(ISOLanguage language)
    {
        if (language == _current && _table is not null) return;
        _current = language;
        _table = LanguageTable.Parse(Resources.Bytes(TableName(language)));
        _loader.Live()?.Object.DestroyNow();

        // The bundle may have newer texts than the program.
        var bundle = BundleName(language);
        var isLoaded = AssetBundleManager.CanLoad && AssetBundleManager.instance.ExistsAndBundleIsDownloaded(bundle, bundle);
        if (isLoaded) _table = LanguageTable.Parse(AssetBundleManager.instance.GetAssetFromLoadedBundle<string>(bundle, bundle)) ?? _table;
        DoLanguageChange();
        if (!isLoaded) _loader = LanguageLoader.Load(bundle, Renew);
    }

    /// <summary>Puts other texts in place of the present ones, until the next change of the language.</summary>
    public void Use(LanguageTable table)
    {
        _table = table;
        DoLanguageChange();
    }

    /// <summary>Tells everyone, and renews the texts on the screen.</summary>
    public void DoLanguageChange()
    {
        Text.Language = CultureInfo.GetCultureInfo(_current.ToString());
        Text.Translate = GetValue;
        OnLanguageChanged.Raise();
        Follower.LanguageChanged();
        // The voices speak English only.
        if (_current == ISOLanguage.EN) MasterMixer.unmuteVoiceOvers();
        else MasterMixer.muteVoiceOvers();
    }

    /// <summary>Forgets the instance: the next use begins as after a start of the program.</summary>
    internal static void Reset() => _instance = null;

    private static string TableName(ISOLanguage language) => sResourcePath + language.ToString().ToLowerInvariant();

    private static string BundleName(ISOLanguage language) => "language_" + language.ToString().ToLowerInvariant();

    private void Renew(string? json)
    {
        // A bundle without texts is no reason to have none.
        if (LanguageTable.Parse(json) is { } table) Use(table);
    }

    // The enum's own parser also takes numbers and lists.
    private static bool TryParse(string code, out ISOLanguage language) =>
        Enum.TryParse(code, out language) && language.ToString() == code;
}
