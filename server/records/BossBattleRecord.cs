using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A boss in one difficulty as clients know it, with the battle against it if there is one.</summary>
internal sealed class BossBattleRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <summary>Its symbol and number.</summary>
    public (string Symbol, int Id) Boss
    {
        set
        {
            Set("symbol", value.Symbol);
            Set("desc_id", value.Id);
        }
    }

    public string Group { set => Set("group", value); }
    public int DifficultyId { set => Set("difficulty_id", value); }

    /// <summary>The easier one that has to be beaten first; null for none.</summary>
    public string? BlockedBy
    {
        set
        {
            Set("blocker_boss", value);
            Set("blocked_by_another_boss", value is not null);
        }
    }

    /// <summary>In seconds.</summary>
    public JsonNode Duration { set => Set("duration", value.DeepClone()); }
    public string Place { set => Set("place", value); }
    public JsonObject AttackPrice { set => Set("attack_energy_cost", value); }
    public BossShipRecord Ship { set => Set("boss_ship", value.Json); }
    public JsonObject Card { set => Set("card_icon", value); }
    public IEnumerable<BossTierRecord> DamageTiers { set => Set("damage_rewards", new JsonArray([.. value.Select(tier => tier.Json)])); }
    public IEnumerable<BossTierRecord> DestructionTiers { set => Set("destruction_rewards", new JsonArray([.. value.Select(tier => tier.Json)])); }
    public BossRewardRecord? Reward { set => Set("fbb_reward_entitlement", value?.Json.DeepClone()); }

    /// <summary>Says what opens it, and whether that has been done.</summary>
    public void SetAccess(string item, bool isOpen, JsonObject? price)
    {
        Set("unlock_item_symbol", item);
        Set("unlocked", isOpen);
        Set("unlock_item_cost", price?.DeepClone());
    }

    /// <summary>Adds the battle that runs.</summary>
    /// <param name="starter">The name and the picture of whoever has begun it.</param>
    public void SetBattle(int id, DateTimeOffset ends, long hull, (string Name, JsonObject Avatar) starter, JsonObject chain)
    {
        Set("id", id);
        Set("ends_in", Moment.CountDown(ends));
        Set("hp", hull);
        Set("creator_character", new JsonObject { ["name"] = starter.Name, ["crew_avatar_icon"] = starter.Avatar["icon"]!.DeepClone() });
        Set("combo", chain);
    }
}

/// <summary>What a boss gives for so much damage, or for so many percent of all that there was to destroy.</summary>
internal sealed class BossTierRecord(JsonObject json) : WireRecord(json, call: null)
{
    public BossTierRecord(JsonNode least, IEnumerable<JsonObject> rewards) : this(new JsonObject { ["threshold"] = least.DeepClone(), ["rewards"] = new JsonArray([.. rewards]) })
    {
    }

    public long Least => Json.Long("threshold");
    public IEnumerable<JsonObject> Rewards => Json["rewards"].Objects();
}
