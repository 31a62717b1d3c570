/// <remarks>Boss battles of the fleet.</remarks>
public static partial class AdminMessages
{
    public static void FleetBossBattlesUnlock(string symbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_unlock", success, error).Param("desc_symbol", symbol).Send();

    public static void FleetBossBattlesUnlockAll(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_unlock_all", success, error).Send();

    public static void FleetBossBattlesSetBossHealth(int id, int value, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_set_boss_health", success, error).Param("id", id).Param("hp", value).Send();

    public static void FleetBossBattlesSetAttackAttemptsCount(int id, int value, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fbb2_set_attack_attempts_count", success, error).Param("id", id).Param("count", value).Send();

    public static void FleetBossBattlesSetBossTimer(int id, int value, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_set_boss_time", success, error).Param("id", id).Param("time", value).Send();

    public static void FleetBossBattlesGiveAttackReward(string symbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_give_attack_reward", success, error).Param("symbol", symbol).Send();

    /// <summary>Nothing is sent without a damage and a share of destruction.</summary>
    public static void FleetBossBattlesGiveReward(string symbol, long? damage, int? destructionPercent, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error)
    {
        if (damage is null && destructionPercent is null) return;
        var request = Get("fleet_boss_battle_give_reward", success, error).Param("desc_symbol", symbol);
        if (damage is { } done) request.Param("damage", done);
        if (destructionPercent is { } percent) request.Param("destruction_percent", percent);
        request.Send();
    }

    public static void FleetBossBattlesGiveDamageReward(string symbol, int index, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_give_reward_by_index", success, error).Param("desc_symbol", symbol).Param("type", "damage").Param("index", index).Send();

    public static void FleetBossBattlesGiveDestructionReward(string symbol, int index, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_give_reward_by_index", success, error).Param("desc_symbol", symbol).Param("type", "destruction").Param("index", index).Send();

    public static void FleetBossBattlesComboNodeReveal(int battleIndex, int nodeIndex, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_combo_node_reveal", success, error).Param("battle_id", battleIndex).Param("node_id", nodeIndex).Send();

    public static void FleetBossBattlesComboNodeCrew(int battleIndex, int nodeIndex, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_combo_node_crew", success, error).Param("battle_id", battleIndex).Param("node_id", nodeIndex).Send();

    public static void FleetBossBattlesComboEffectsDescription(int battleIndex, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_combo_effects_description", success, error).Param("battle_id", battleIndex).Send();

    public static void FleetBossBattlesChangeComboEffect(int battleIndex, string domain, int index, float value, int multiplier, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_change_combo_effect", success, error)
            .Param("battle_id", battleIndex).Param("domain", domain).Param("index", index).Param("value", value).Param("multiplier", multiplier).Send();

    public static void FleetBossBattlesComboUnlockAll(int battleIndex, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        Get("fleet_boss_battle_combo_unlock_all", success, error).Param("battle_id", battleIndex).Send();
}
