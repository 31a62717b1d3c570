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
    private readonly ListingPlan _plan;
    private readonly PersonalOfferRecord? _personal;
    private readonly DateTimeOffset _now;
    private readonly DateTimeOffset _from;
    private readonly DateTimeOffset? _closes;
    private readonly DateTimeOffset? _opensAgain;

    public Listing(Call call, ListingPlan plan)
    {
        (_call, _plan, _now) = (call, plan, StoreTime.Of(call));
        if (plan.IsPersonal)
        {
            _personal = PersonalOfferRecord.Of(call) is { } offer && offer.Offer == plan.Symbol ? offer : null;
            _closes = _personal?.End > _now ? _personal.End : _now;
        }
        else if (IsStallPass)
        {
            _closes = _opensAgain = TokenShop.End(call);
        }
        else if (Path is not null)
        {
            _closes = _opensAgain = Seasons.Current(call)?.End;
        }
        else if (plan.Opens is var (every, open, shift))
        {
            var since = new TimeSpan((_now - DateTimeOffset.UnixEpoch + shift).Ticks % every.Ticks);
            _from = _now - since;
            (_closes, _opensAgain) = (_from + open, _from + every);
        }
        else if (plan.IsDaily)
        {
            _opensAgain = DailyReset.Next(_now);
            _from = _opensAgain.Value.AddDays(-1);
        }
        else
        {
            _from = DateTimeOffset.UnixEpoch;
        }
    }

    public string Symbol => _plan.Symbol;

    /// <summary>Null for what isn't bought, such as the prize wheel.</summary>
    public PriceRecord? Price => _plan.Price;

    public IEnumerable<StockPlan> Contents => _personal?.Items.Select(item => new StockPlan(item)) ?? _plan.Contents;

    /// <summary>Whether it is one for everybody, or for this player. What only a feature uses waits for the level at which that opens.</summary>
    public bool IsOffered => (!_plan.IsPersonal || _personal is not null) && _call.Player.Level >= _plan.FirstLevel;

    /// <summary>How often the player can have it for nothing.</summary>
    public int Coupons => _call.Rights.Granted.Count(IsCoupon);

    /// <summary>Null when there is no end to it.</summary>
    public int? Left => Path is { } path ? (IsOn(path) ? 0 : 1) : IsStallPass ? (TokenShop.HasPass(_call) ? 0 : 1) : _personal is not null ? _personal.Left : _plan.Limit is { } limit ? Math.Max(0, limit - Bought) : null;

    public bool IsActive => OpensAt is null && (_closes is null || _now < _closes) && Left != 0;

    /// <summary>The captain's level at which there is a use for it; null once that is reached.</summary>
    private int? OpensAt => _plan.Feature is { } feature && !Openings.IsOpen(_call, feature) ? Openings.LevelOf(_call.World, feature) : null;

    /// <summary>Until it closes, or opens again; 0 when it does neither.</summary>
    public long SecondsRemain => (IsActive ? _closes : _opensAgain) is { } change ? (long)Math.Ceiling((change - _now).TotalSeconds) : 0;

    /// <summary>The paid path of the season that it opens; null for anything else.</summary>
    private string? Path => Contents.FirstOrDefault()?.Right is { } right && new RewardRecord(right) is { Symbol: Seasons.Track } path ? path.Track : null;

    /// <summary>Whether it is the pass for the stall that takes tokens, which is sold as long as the stall stays.</summary>
    private bool IsStallPass => Contents.FirstOrDefault()?.Symbol == TokenShop.Pass;

    private int Bought => _call.Player.Hidden[Purchases]?[Symbol] is JsonObject bought && bought.Long("from") == _from.ToUnixTimeSeconds() ? bought.Int("count") : 0;

    public void CountPurchase()
    {
        if (_personal is not null)
            _personal.Left--;
        else if (_plan.Limit is not null)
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
            ("content_type", _plan.IsSecond ? "secondary" : "primary"), ("render_component", _plan.Look), ("click_action", Price is null ? "open" : "purchase"))
        {
            Offer = new([])
            {
                Symbol = Symbol,
                Titles = Translate(_plan.Titles),
                Descriptions = Translate(_plan.Descriptions),
                Pictures = _plan.Pictures,
                Contents = Contents.Select(content => (content.Table ?? content.Symbol, content.Quantity)),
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

    private IEnumerable<string?> Translate(IEnumerable<string?> texts) => texts.Select(text => text is null ? null : _call.Translate(text));

    private bool IsCoupon(RightRecord right) => Rights.IsGift(right, Symbol);
}
