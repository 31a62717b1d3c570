using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// One offer of the stores in world/stores.json, as a player finds it now. It may be open at times only, for so many days of every so many,
/// and be had so often a day, in that time, or at all. What is made to one player alone stands in that player's record.
/// </summary>
internal sealed class Listing
{
    private const string Purchases = "purchases";

    private readonly Call _call;
    private readonly JsonObject _data;
    private readonly PersonalOfferRecord? _personal;
    private readonly DateTimeOffset _now;
    private readonly DateTimeOffset _from;
    private readonly DateTimeOffset? _closes;
    private readonly DateTimeOffset? _opensAgain;

    public Listing(Call call, JsonObject data)
    {
        (_call, _data, _now) = (call, data, StoreTime.Of(call));
        if (data.Is("personal"))
        {
            _personal = PersonalOfferRecord.Of(call) is { } offer && offer.Offer == data.Text("symbol") ? offer : null;
            _closes = _personal?.End > _now ? _personal.End : _now;
        }
        else if (IsStallPass)
        {
            _closes = _opensAgain = TokenShop.End(call);
        }
        else if (data["opens"] is JsonObject times)
        {
            var (every, open) = (TimeSpan.FromHours(times.Int("every")), TimeSpan.FromHours(times.Int("for")));
            var since = new TimeSpan((_now - DateTimeOffset.UnixEpoch + TimeSpan.FromHours(times.Int("shift", 0))).Ticks % every.Ticks);
            _from = _now - since;
            (_closes, _opensAgain) = (_from + open, _from + every);
        }
        else if (data.Is("daily"))
        {
            _opensAgain = DailyReset.Next(_now);
            _from = _opensAgain.Value.AddDays(-1);
        }
        else
        {
            _from = DateTimeOffset.UnixEpoch;
        }
    }

    public string Symbol => _data.Text("symbol");

    /// <summary>Null for what isn't bought, such as the prize wheel.</summary>
    public PriceRecord? Price => _data["price"] is JsonObject price ? new(price) : null;

    public IEnumerable<JsonObject> Contents => _personal?.Items ?? _data["gives"].Objects();

    /// <summary>Whether it is one for everybody, or for this player. What only a feature uses waits for the level at which that opens.</summary>
    public bool IsOffered => (!_data.Is("personal") || _personal is not null) && _call.Player.Level >= _data.Int("from_level", 1);

    /// <summary>How often the player can have it for nothing.</summary>
    public int Coupons => _call.Rights.Granted.Count(IsCoupon);

    /// <summary>Null when there is no end to it.</summary>
    public int? Left => Path is { } path ? (IsOn(path) ? 0 : 1) : IsStallPass ? (TokenShop.HasPass(_call) ? 0 : 1) : _personal is not null ? _personal.Left : _data["limit"] is null ? null : Math.Max(0, _data.Int("limit") - Bought);

    public bool IsActive => OpensAt is null && (_closes is null || _now < _closes) && Left != 0;

    /// <summary>The captain's level at which there is a use for it; null once that is reached.</summary>
    private int? OpensAt => _data["feature"] is { } feature && !Openings.IsOpen(_call, (string)feature!) ? Openings.LevelOf(_call.World, (string)feature!) : null;

    /// <summary>Until it closes, or opens again; 0 when it does neither.</summary>
    public long SecondsRemain => (IsActive ? _closes : _opensAgain) is { } change ? (long)Math.Ceiling((change - _now).TotalSeconds) : 0;

    /// <summary>The paid path of the season that it opens; null for anything else.</summary>
    private string? Path => (string?)Contents.FirstOrDefault()?["right"]?["track"];

    /// <summary>Whether it is the pass for the stall that takes tokens, which is sold as long as the stall stays.</summary>
    private bool IsStallPass => (string?)Contents.FirstOrDefault()?["symbol"] == TokenShop.Pass;

    private int Bought => _call.Player.Hidden[Purchases]?[Symbol] is JsonObject bought && bought.Long("from") == _from.ToUnixTimeSeconds() ? bought.Int("count") : 0;

    public void CountPurchase()
    {
        if (_personal is not null)
            _personal.Left--;
        else if (_data["limit"] is not null)
            _call.Remember(Purchases, Symbol, new JsonObject { ["from"] = _from.ToUnixTimeSeconds(), ["count"] = Bought + 1 });
    }

    public void TakeCoupon()
    {
        var coupon = _call.Rights.Granted.FirstOrDefault(IsCoupon) ?? throw new GameError(400, "You have no voucher for this");
        _call.Rights.Granted = _call.Rights.Granted.Where(right => right != coupon);
    }

    /// <summary>As the backend platform tells clients of it.</summary>
    public ListingRecord Describe()
    {
        var listing = new ListingRecord(Symbol,
            ("content_type", _data.Is("second") ? "secondary" : "primary"), ("render_component", _data.Text("shown_as")), ("click_action", Price is null ? "open" : "purchase"))
        {
            Offer = new([])
            {
                Symbol = Symbol,
                Titles = Texts("title", "title_2"),
                Descriptions = Texts("button_text", "info_text", "subtitle", "text", "bonus_text", "last_text"),
                Picture = _data["picture"]!,
                Contents = Contents.Select(content => ((content["table"] ?? content["symbol"])!, content.Int("quantity", 1))),
                Price = (Price?.Currency ?? "", Price?.Amount ?? 0),
                Coupons = Coupons,
            },
            IsActive = IsActive,
            SecondsRemain = SecondsRemain,
            ChangesWhenBought = Left is not null || Coupons > 0,
        };
        if (OpensAt is { } level)
            listing.OpensAt = level;
        else if (Left is { } left)
            listing.Left = left;
        return listing;
    }

    /// <summary>Whether the player is on it already. Without a season there is none to go.</summary>
    private bool IsOn(string path) => Seasons.Current(_call) is not { } season || Seasons.HasTrack(_call, season, path);

    private IEnumerable<string?> Texts(params string[] keys) => keys.Select(key => _data.ContainsKey(key) ? _call.Translate(_data.Text(key)) : null);

    private bool IsCoupon(RightRecord right) => Rights.IsGift(right, Symbol);
}
