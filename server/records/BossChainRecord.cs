using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The chain of a battle against a boss, as clients know it.</summary>
internal sealed class BossChainRecord(JsonObject json) : WireRecord(json, call: null)
{
    public IEnumerable<BossLinkRecord> Links { set => Set("nodes", new JsonArray([.. value.Select(link => link.Json)])); }

    /// <summary>All that its links hide, and some others.</summary>
    public JsonNode Traits { set => Set("traits", value.DeepClone()); }

    /// <summary>How many chains have closed, of how many, and how long each was.</summary>
    public int Number { set => Set("restart_number", value); }
    public int Last { set => Set("restart_limit", value); }
    public IEnumerable<int> Lengths { set => Set("previous_node_counts", new JsonArray([.. value.Select(length => JsonValue.Create(length))])); }

    public BossEffectRecord? NextEffect { set => Set("next_effect", value?.Json); }
    public IEnumerable<BossEffectRecord> Effects { set => Set("active_effects", new JsonArray([.. value.Select(effect => effect.Json)])); }

    /// <summary>How often an effect has been drawn anew, how often it can be, and for what.</summary>
    public int Draws { set => Set("reroll_count", value); }
    public JsonNode MostDraws { set => Set("reroll_limit", value.DeepClone()); }
    public JsonNode DrawPrice { set => Set("reroll_price", value.DeepClone()); }

    /// <summary>The share of the boss's hull that a closed chain takes off, in percent.</summary>
    public JsonNode Damage { set => Set("damage", value.DeepClone()); }
}

/// <summary>A place in a chain, and who has taken it.</summary>
internal sealed class BossLinkRecord(JsonObject json) : WireRecord(json, call: null)
{
    public BossLinkRecord(IEnumerable<string> open, IEnumerable<string> hidden) : this(new JsonObject { ["open_traits"] = Texts(open), ["hidden_traits"] = Texts(hidden) })
    {
    }

    /// <param name="icon">The captain's picture.</param>
    public void Fill(int crewArchetype, string captain, JsonNode icon, bool isOwn)
    {
        Set("unlocked_crew_archetype_id", crewArchetype);
        Set("unlocked_character", new JsonObject { ["name"] = captain, ["crew_avatar_icon"] = icon.DeepClone(), ["is_current"] = isOwn });
    }

    private static JsonArray Texts(IEnumerable<string> texts) => new([.. texts.Select(text => JsonValue.Create(text))]);
}

/// <summary>What a chain does for all ships.</summary>
internal sealed class BossEffectRecord(JsonObject json) : WireRecord(json, call: null)
{
    public BossEffectRecord(BossEffectKind kind, BossEffect effect) : this(new JsonObject
    {
        ["icon"] = Records.Icon(kind.Icon),
        ["icon_color"] = kind.Color,
        ["description"] = kind.Description,
        ["stat"] = kind.Stat,
        ["multiplier"] = effect.Multiplier,
        ["value"] = effect.Value,
        ["min_value"] = kind.Least,
        ["max_value"] = kind.Most,
        ["string_format"] = "+{0:0.#}%",
    })
    {
    }
}
