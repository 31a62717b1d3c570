using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The stall that takes tokens, as a player finds it, with his tokens.</summary>
internal sealed class StallRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Root = "seasonal_event_shop_root", Number = "run_id", Balance = "conquest_tokens_balance", Earned = "conquest_tokens_earned_today", Reset = "daily_reset_at", Goods = "shop_items";

    /// <summary>Whether it has come at all yet.</summary>
    public bool HasBegun => Json.ContainsKey(Number);

    /// <summary>The number of its season.</summary>
    public int Run => Json.Int(Number, 0);

    public DateTimeOffset Begin => Moment.ReadDate(Json.Text("start_time"));
    public DateTimeOffset End => Moment.ReadDate(Json.Text("end_time"));

    /// <summary>The player's tokens, those of them that this day has brought, and how many it may bring.</summary>
    public int Tokens { get => Json.Int(Balance, 0); set => Set(Balance, value); }
    public int Today { get => Json.Int(Earned); set => Set(Earned, value); }
    public int MostToday => Json.Int(HasPass ? "daily_limit_with_pass" : "daily_limit_without_pass");
    public DateTimeOffset NextDay { get => DateTimeOffset.FromUnixTimeSeconds((long)Json[Reset]!); set => Set(Reset, value.ToUnixTimeSeconds()); }

    /// <summary>With a pass a day may bring more.</summary>
    public bool HasPass { get => Json.Is("event_pass_activated"); set => Set("event_pass_activated", value); }
    public bool IsAnnounced { set => Set("announcement_seen", value); }

    /// <summary>They have no ids, so clients get all of them anew.</summary>
    public IReadOnlyList<StallGoodRecord> Items
    {
        get => [.. Json[Goods].Objects().Select(item => new StallGoodRecord(item))];
        set => Set(Goods, new JsonArray([.. value.Select(item => item.Json)]));
    }

    public static StallRecord Of(Call call) => new(call.Player[Root], call);

    /// <summary>Begins a season.</summary>
    /// <param name="data">What the world says of the stall.</param>
    public void Open(JsonObject data, DateTimeOffset begin, DateTimeOffset end, int tokens, int today, DateTimeOffset nextDay)
    {
        var values = new JsonObject
        {
            ["id"] = 9700, ["is_active"] = true, [Number] = Run + 1, ["title"] = data.Text("title"), ["season_title"] = data.Text("season_title"),
            ["start_time"] = Moment.Date(begin), ["end_time"] = Moment.Date(end),
            ["daily_limit_without_pass"] = data.Int("daily_limit"), ["daily_limit_with_pass"] = data.Int("daily_limit_with_pass"),
            [Balance] = tokens, [Earned] = today,
            ["event_pass_activated"] = false, ["announcement_seen"] = false,
            ["event_hub_icon"] = Records.Picture("rooms/market_stall"), ["announcement_background"] = Records.Picture("rooms/market_stall"),
            ["announcement_text"] = data.Text("announcement"), ["rules"] = data.Text("rules"),
            [Reset] = nextDay.ToUnixTimeSeconds(), ["daily_limit_reset_period"] = (long)TimeSpan.FromDays(1).TotalSeconds,
        };
        foreach (var (key, value) in values)
            Set(key, value!.DeepClone());
    }

    /// <summary>Answers whether it is there, and how many tokens the player has.</summary>
    public void Repeat() => Call.Repeat(Json, "is_active", Balance, Earned);
}

/// <summary>Something that the stall sells.</summary>
internal sealed class StallGoodRecord : WireRecord
{
    public StallGoodRecord(JsonObject json) : base(json, call: null) => IsUntold = true;

    /// <param name="data">What the world says of it.</param>
    public StallGoodRecord(JsonObject data, RewardRecord reward, bool isLocked) : this(new JsonObject
    {
        ["symbol"] = data.Text("symbol"), ["reward"] = reward.Json, ["name"] = reward.Name.DeepClone(), ["description"] = data.Text("description"),
        ["cost"] = data.Int("cost"), ["limit"] = data.Int("limit"), ["is_special"] = data.Is("special"), ["available_in_days"] = data.Int("day"),
        ["is_locked"] = isLocked, ["purchased"] = 0, ["available_amount"] = data.Int("limit"),
    })
    {
    }

    public string Symbol => Json.Text("symbol");
    public JsonObject Reward => Json["reward"]!.AsObject();

    /// <summary>In tokens.</summary>
    public int Price => Json.Int("cost");

    /// <summary>It is put on the shelf so many days after the stall has come.</summary>
    public int Day => Json.Int("available_in_days");
    public bool IsLocked { get => Json.Is("is_locked"); set => Set("is_locked", value); }

    /// <summary>0 when there is no end to it.</summary>
    private int Limit => Json.Int("limit");
    public bool IsSoldOut => Limit > 0 && Json.Int("available_amount") < 1;

    public StallGoodRecord Copy() => new(Json.DeepClone().AsObject());

    public void Sell()
    {
        Set("purchased", Json.Int("purchased") + 1);
        if (Limit > 0)
            Set("available_amount", Limit - Json.Int("purchased"));
    }
}
