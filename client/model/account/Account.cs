using CorvaneEngine;

[assembly: NetMsg.ObjectType<Account>]

/// <summary>
/// The signed-in player: identity, settings and currencies, with the <see cref="Character"/> that plays.
/// Each area has a file of its own.
/// </summary>
public sealed partial class Account : NetMsg.RootObject, ISerializable
{
    private static Account? _instance;

    public int id;
    /// <summary>The player's id towards other players.</summary>
    public long kelmid;
    public string? lang;
    public string? timezone;
    public string? locale;
    public Character character = new();
    public ChatInfoList chats = new();
    /// <summary>The players at the place where the player is.</summary>
    public LocationInfoList locationInfo = new();
    public PlayerEnvironment environment = new();
    public MOTD motd = new();
    public AdaptiveOffer adaptiveOffer = new();
    public bool npe_complete;

    /// <summary>Set while the settings change the language on the server: the game ends then, and its language must not switch before.</summary>
    public bool deferLanguageUpdate;
    public bool _loaded;
    /// <summary>The player has left the sign-in screen.</summary>
    public bool playerStarted;

    /// <summary>The one account. It is there from the start; the first reply fills it.</summary>
    public static Account Instance => _instance ??= NetMsg.GetFirstAvailableInstance<Account>("player");

    public static bool Exists => _instance is not null;
    public static bool Loaded => _instance is { _loaded: true };

    public Signal OnLoaded { get; } = new();
    public Signal OnPlayerStart { get; } = new();
    public Signal OnNPECompleteChange { get; } = new();

    /// <summary>Drops the character, until the next reply brings one.</summary>
    public static void Reset()
    {
        if (_instance is null) return;
        _instance.character = null!;
        _instance.deferLanguageUpdate = false;
    }

    public static void FullReset() => _instance = null;

    public override string GetObjectTypeName() => "player";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("kelmid", ref kelmid);
        if (s.Serialize("lang", ref lang) && lang is not null && !deferLanguageUpdate) LanguageManager.SetLanguage(lang);
        s.Serialize("timezone", ref timezone);
        s.Serialize("locale", ref locale);
        s.SerializeOrEmpty("character", ref character);
        SerializeFleet(s);
        s.SerializeOrEmpty("friends", ref friendInfo);
        s.SerializeOrEmpty("chats", ref chats);
        s.SerializeOrEmpty("locationInfo", ref locationInfo);
        s.SerializeOrEmpty("environment", ref environment);
        s.SerializeOrEmpty("motd", ref motd);
        s.SerializeOrEmpty("adaptive_offer", ref adaptiveOffer);
        s.Serialize("eligible_for_rate_prompt", ref eligibleForRatePrompt);
        SerializeConsent(s);
        var hasTutorial = s.Serialize("npe_complete", ref npe_complete);
        SerializeBalances(s);
        s.SerializeList("currency_exchanges", ref currencyExchanges);
        s.SerializeOrEmpty("shop_config", ref shopConfig);
        SerializeReplicator(s);
        SerializeVip(s);
        SerializeSaving(s);
        SerializeMail(s);
        if (hasTutorial) OnNPECompleteChange.Raise();

        AfterLoad();
        if (!s.isLoading) return;
        _loaded = true;
        OnLoaded.Raise();
    }

    public void DispatchPlayerStart()
    {
        playerStarted = true;
        OnPlayerStart.Raise();
    }

    public void SetNPEComplete(bool value)
    {
        npe_complete = value;
        OnNPECompleteChange.Raise();
    }
}
