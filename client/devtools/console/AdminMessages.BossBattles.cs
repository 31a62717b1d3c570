/// <remarks>Boss battles of the fleet.</remarks>
public static partial class AdminMessages
{
    /// <summary>
    /// Like its neighbours, this only builds a request and returns it; sending is up to the caller.
    /// The strings are the names used towards the server, so they cannot be changed on this side
    /// alone.
    /// </summary>
    public static NetMsg.Builder FleetBossBattlesUnlock(string symbol) => Get("fleet_boss_battle_unlock").Param("desc_symbol", symbol);

    public static NetMsg.Builder FleetBossBattlesUnlockAll() => Get("fleet_boss_battle_unlock_all");

    /// <summary>
    /// Health is a long, as is the damage of a reward further down, while counts and times are int.
    /// </summary>
    public static NetMsg.Builder FleetBossBattlesSetBossHealth(int id, long value) => Get("fleet_boss_battle_set_boss_health").Param("id", id).Param("hp", value);

    /// <summary>
    /// The request's name begins differently from the others here, so it cannot be derived from
    /// their pattern.
    /// </summary>
    public static NetMsg.Builder FleetBossBattlesSetAttackAttemptsCount(int id, int value) => Get("fbb2_set_attack_attempts_count").Param("id", id).Param("count", value);

    public static NetMsg.Builder FleetBossBattlesSetBossTimer(int id, int value) => Get("fleet_boss_battle_set_boss_time").Param("id", id).Param("time", value);

    /// <summary>
    /// The key is "symbol" here, whereas the other reward requests use "desc_symbol".
    /// </summary>
    public static NetMsg.Builder FleetBossBattlesGiveAttackReward(string symbol) => Get("fleet_boss_battle_give_attack_reward").Param("symbol", symbol);

    /// <summary>Null when there is nothing to reward: neither damage nor a share of destruction.</summary>
    public static NetMsg.Builder? FleetBossBattlesGiveReward(string symbol, long? damage, int? destructionPercent)
    {
        // Callers must be ready for null. Zero is not null: a damage of 0 still makes a request.
        if (damage is null && destructionPercent is null) return null;
        var request = Get("fleet_boss_battle_give_reward").Param("desc_symbol", symbol);
        // Only what was given is added: damage 500 without a percentage sends "damage" alone. The
        // result of Param is not used, so this relies on Param changing the builder itself.
        if (damage is { } done) request.Param("damage", done);
        if (destructionPercent is { } percent) request.Param("destruction_percent", percent);
        return request;
    }

    /// <summary>
    /// Shares its request name with the destruction reward below. Only "type" tells the two apart,
    /// so the index counts within the rewards of that type.
    /// </summary>
    public static NetMsg.Builder FleetBossBattlesGiveDamageReward(string symbol, int index) =>
        Get("fleet_boss_battle_give_reward_by_index").Param("desc_symbol", symbol).Param("type", "damage").Param("index", index);

    public static NetMsg.Builder FleetBossBattlesGiveDestructionReward(string symbol, int index) =>
        Get("fleet_boss_battle_give_reward_by_index").Param("desc_symbol", symbol).Param("type", "destruction").Param("index", index);

    /// <summary>
    /// The arguments are called indexes but travel as "battle_id" and "node_id", as they do in the
    /// crew request that follows.
    /// </summary>
    public static NetMsg.Builder FleetBossBattlesComboNodeReveal(int battleIndex, int nodeIndex) =>
        Get("fleet_boss_battle_combo_node_reveal").Param("battle_id", battleIndex).Param("node_id", nodeIndex);

    public static NetMsg.Builder FleetBossBattlesComboNodeCrew(int battleIndex, int nodeIndex) =>
        Get("fleet_boss_battle_combo_node_crew").Param("battle_id", battleIndex).Param("node_id", nodeIndex);

    public static NetMsg.Builder FleetBossBattlesComboEffectsDescription(int battleIndex) =>
        Get("fleet_boss_battle_combo_effects_description").Param("battle_id", battleIndex);

    /// <summary>
    /// The effect is picked by battle, domain and index together; value and multiplier are what it
    /// is given.
    /// </summary>
    public static NetMsg.Builder FleetBossBattlesChangeComboEffect(int battleIndex, string domain, int index, float value, int multiplier) =>
        Get("fleet_boss_battle_change_combo_effect")
            .Param("battle_id", battleIndex).Param("domain", domain).Param("index", index).Param("value", value).Param("multiplier", multiplier);

    /// <summary>
    /// Takes no node, since it concerns the whole battle, unlike the requests for a single node
    /// above.
    /// </summary>
    public static NetMsg.Builder FleetBossBattlesComboUnlockAll(int battleIndex) => Get("fleet_boss_battle_combo_unlock_all").Param("battle_id", battleIndex);
}
