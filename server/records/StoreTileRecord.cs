using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A tile of a shop, with something that it sells.</summary>
internal sealed class StoreTileRecord : WireRecord
{
    /// <param name="format">The template that shows it.</param>
    /// <param name="owner">The event to which it belongs; null for none.</param>
    public StoreTileRecord(string format, StoreGoodRecord good, string? owner = null) : base(new JsonObject { ["format"] = format }, call: null)
    {
        if (owner is not null)
            Set("event_owner", owner);
        Set("primary_click_action", new JsonObject { ["action"] = "purchase" });
        Set("primary_content", new JsonArray(good.Json));
    }
}

/// <summary>What a tile sells.</summary>
internal sealed class StoreGoodRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Offer = "offer", Cost = "cost";

    /// <param name="left">How much of it there still is; -1 for as much as the player wants.</param>
    public StoreGoodRecord(string symbol, RewardRecord reward, int count, int left) : this(new JsonObject
    {
        ["symbol"] = symbol,
        ["type"] = "offer",
        ["info"] = "",
        ["count"] = count,
        [Offer] = new JsonObject { ["game_item"] = reward.Json, ["purchase_avail"] = left },
    })
    {
    }

    public string Title { set => Set("title", value); }

    /// <summary>How often it can be bought at all, and until when.</summary>
    public int Limit { set => Json[Offer]!["purchase_limit"] = value; }
    public DateTimeOffset End { set => Json[Offer]!["seconds_remain"] = Moment.CountDown(value); }

    public JsonObject Price { set => (Json[Offer]![Cost], Json[Cost]) = (value.DeepClone(), value.DeepClone()); }

    /// <summary>Why the player can't buy it yet.</summary>
    public string Lock
    {
        set
        {
            Set("locked", true);
            Set("lock_prereq", new JsonObject { ["fail_msg"] = value });
        }
    }
}
