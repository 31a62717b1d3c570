using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One currency for another, so often a day.</summary>
internal sealed class ExchangeRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <summary>How often the player has made it today, which begins anew with each day.</summary>
    public const string Count = "exchanges_today";

    public string Input => Json.Text("input");
    public string Output => Json.Text("output");

    public int Today { get => Json.Int(Count); set => Set(Count, value); }

    /// <summary>Below 0 without one.</summary>
    public int Limit { get => Json.Int("limit"); set => Set("limit", value); }

    /// <summary>What each exchange of a day costs. The last price holds for all further ones.</summary>
    public IReadOnlyList<int> Prices => [.. Json["schedule"].Ints()];

    /// <summary>What one brings, and what the VIP level adds to it.</summary>
    public int Amount => Json.Int("amount");
    public int Bonus { get => Json.Int("bonus"); set => Set("bonus", value); }

    /// <summary>When it brings as much as the captain has room for, the most of it; null otherwise.</summary>
    public int? MostRoom => Json["dynamic_amount"] is JsonObject room && room.Is("enabled") ? room.Int("max") : null;

    public static IEnumerable<ExchangeRecord> Of(PlayerState player, Call? call = null) => player.Account["currency_exchanges"].Objects().Select(exchange => new ExchangeRecord(exchange, call));
}
