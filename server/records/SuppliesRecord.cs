using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A phase in which people order what the captain finds or makes.</summary>
internal sealed class SuppliesRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    /// <summary>The orders of each faction.</summary>
    public IEnumerable<OrderPoolRecord> Pools { get => Json["gather_pools"].Objects().Select(pool => new OrderPoolRecord(pool, Owner)); set => Set("gather_pools", new JsonArray([.. value.Select(pool => pool.Json)])); }

    public JsonObject ExchangePrice { get => Json["refresh_cost"]!.AsObject(); set => Set("refresh_cost", value); }

    /// <summary>By how much some of the crew are better at making things, and by how much everybody's chance is.</summary>
    public JsonNode CrewFactors { set => Set("crew_bonuses", value); }
    public double MoreChance { get => Json.Number("craft_bonus", 0); set => Set("craft_bonus", value); }

    /// <summary>Whether items help with it.</summary>
    public bool TakesBoosts { set => Set("supports_boosts", value); }

    public double FactorOf(CrewRecord member) => Json["crew_bonuses"].Number(member.Symbol, 1);
}
