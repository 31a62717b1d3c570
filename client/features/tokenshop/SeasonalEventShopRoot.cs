/*
 * Holds the season's shop as the server sends it: run, times, token balance, limits, texts and
 * items. Get looks up the shared instance, and the panels, the hub card and the service read the
 * shop through it. Serialize serves both loading and writing; after a load it runs AfterLoad and
 * then notifies the event buffer. UpdateState raises a separate signal that the shop panel also
 * follows, for a redraw on demand. A small second type carries the number of tokens just added.
 */
using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Game.SeasonalEventShop.SeasonalEventShopRoot>]

namespace Game.SeasonalEventShop;

/// <summary>A stall that stays for a season and takes tokens in place of money.</summary>
public sealed class SeasonalEventShopRoot : NetMsg.RootObject, ISerializable
{
    public int id;
    private bool _isActive;
    private int _runId;
    private string _title = "";
    private string _seasonTitle = "";
    private DateTime _seasonStartDateTime;
    private DateTime _seasonEndDateTime;
    private int _dailyLimitWithoutPass;
    private int _dailyLimitWithPass;
    private int _conquestTokensBalance;
    private int _conquestTokensEarnedToday;
    private bool _eventPassActivated;
    private bool _isAnnouncementSeen;
    private List<SeasonalEventShopItem> _shopItems = [];
    private ImageRef? _iconEventHudCard;
    private ImageRef? _backgroundAnnouncement;
    private string _infoAnnouncement = "";
    private string _infoDescription = "";
    private long _tokensResetPeriod;

    /// <summary>
    /// The key is the same text that GetObjectTypeName returns, so the two have to change together.
    /// </summary>
    public static SeasonalEventShopRoot Get => NetMsg.GetFirstAvailableInstance<SeasonalEventShopRoot>("seasonal_event_shop_root");

    /// <summary>
    /// Needs both the server's flag and the unlocked feature. The end time is not looked at, so
    /// this can stay true after the season has run out, until a load clears the flag.
    /// </summary>
    public static bool IsAvailableToPlayer => Get.IsActive && !FeatureUnlocks.IsSeasonalShopLocked();

    public Signal ShopStateUpdateEvent { get; } = new();

    public bool IsActive => _isActive;
    public bool IsPassActive => _eventPassActivated;
    public int RunId => _runId;
    public string Title => _title;
    public string SeasonTitle => _seasonTitle;
    public DateTime SeasonStartDateTime => _seasonStartDateTime;
    public DateTime SeasonEndDateTime => _seasonEndDateTime;
    public int ConquestsEarnedToday => _conquestTokensEarnedToday;
    public int ConquestTokensBalance => _conquestTokensBalance;
    public int DailyLimitWithPass => _dailyLimitWithPass;
    public int DailyLimitWithoutPass => _dailyLimitWithoutPass;
    public int DailyLimit => _eventPassActivated ? _dailyLimitWithPass : _dailyLimitWithoutPass;
    /// <summary>
    /// Depends on the pass through DailyLimit: with limits of 100 and 200 and 120 tokens earned,
    /// the limit is reached without the pass but not with it.
    /// </summary>
    public bool IsDailyLimitReached => _conquestTokensEarnedToday >= DailyLimit;
    /// <summary>
    /// Worked out from the clock at each read, and negative once the season is over, so callers
    /// compare it with zero.
    /// </summary>
    public TimeSpan TimeTillSeasonEnd => _seasonEndDateTime - Clock.UtcNow;
    public string InfoTitle => LanguageManager.Get("EventRules");
    public string InfoDescription => _infoDescription;
    public bool IsAnnouncementSeen => _isAnnouncementSeen;
    public IReadOnlyList<SeasonalEventShopItem> ShopItems => _shopItems;
    public ImageRef? IconEventHudCard => _iconEventHudCard;
    public ImageRef? BackgroundAnnouncement => _backgroundAnnouncement;
    public string InfoAnnouncement => _infoAnnouncement;
    public DateTime DailyResetAt { get; private set; }
    public long TokensResetPeriod => _tokensResetPeriod;

    public static void UpdateState() => Get.ShopStateUpdateEvent.Raise();

    public override string GetObjectTypeName() => "seasonal_event_shop_root";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("is_active", ref _isActive);
        s.Serialize("run_id", ref _runId);
        s.SerializeOrEmpty("title", ref _title);
        s.SerializeOrEmpty("season_title", ref _seasonTitle);
        s.SerializeServerDateTimeUTC("start_time", ref _seasonStartDateTime);
        s.SerializeServerDateTimeUTC("end_time", ref _seasonEndDateTime);
        s.Serialize("daily_limit_without_pass", ref _dailyLimitWithoutPass);
        s.Serialize("daily_limit_with_pass", ref _dailyLimitWithPass);
        s.Serialize("conquest_tokens_balance", ref _conquestTokensBalance);
        s.Serialize("conquest_tokens_earned_today", ref _conquestTokensEarnedToday);
        s.Serialize("event_pass_activated", ref _eventPassActivated);
        s.Serialize("announcement_seen", ref _isAnnouncementSeen);
        s.SerializeList("shop_items", ref _shopItems);
        s.Serialize("event_hub_icon", ref _iconEventHudCard);
        s.Serialize("announcement_background", ref _backgroundAnnouncement);
        s.SerializeOrEmpty("announcement_text", ref _infoAnnouncement);
        s.SerializeOrEmpty("rules", ref _infoDescription);
        // The reset time travels as Unix seconds, and a property can't be passed by ref, so a
        // local stands in for it. It is written back only when Serialize returns true; otherwise
        // the old time stays. The zero offset suits the unset initial value and the UTC times
        // assigned here, whereas a DateTime of local kind would throw wherever the local offset is
        // not zero.
        var reset = new DateTimeOffset(DailyResetAt, TimeSpan.Zero).ToUnixTimeSeconds();
        if (s.Serialize("daily_reset_at", ref reset)) DailyResetAt = DateTimeOffset.FromUnixTimeSeconds(reset).UtcDateTime;
        s.Serialize("daily_limit_reset_period", ref _tokensResetPeriod);
        // Writing changes nothing, so only a load goes on from here. The notice comes last, when
        // the fields have been read, so that listeners don't meet a half-loaded shop.
        if (!s.isLoading) return;
        AfterLoad();
        EventBuffer.TryNotify(typeof(SeasonalEventShopRoot));
    }
}

/// <summary>Tokens that something has just brought.</summary>
public sealed class SeasonalEventClaimedTokens : ISerializable
{
    /// <summary>
    /// A field and not a property, because Serialize passes it by ref.
    /// </summary>
    public int ConquestTokensAdded;

    public void Serialize(IStreamSerializer s) => s.Serialize("conquest_tokens_added", ref ConquestTokensAdded);
}
