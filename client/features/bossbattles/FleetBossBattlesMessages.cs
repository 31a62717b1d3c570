using Pvp;

namespace Game.FleetBossBattles;

/// <summary>
/// The requests about fleet bosses. A boss and the battle against it have numbers of their own: "desc_id", and "battle_id", which is the
/// one of the battle's status.
/// </summary>
public static class FleetBossBattlesMessages
{
    public static NetMsg.Builder Start(int descriptionId) => Post("start").Param("desc_id", descriptionId);

    /// <summary>Asks for all battles, or for one.</summary>
    public static NetMsg.Builder Refresh(int? descriptionId = null)
    {
        var request = Get("refresh");
        return descriptionId is { } id ? request.Param("desc_id", id) : request;
    }

    /// <param name="restartNumber">The closed chain whose effect is drawn anew; -1 for the next one's.</param>
    public static NetMsg.Builder RerollCombo(int battleId, int restartNumber) => Post("reroll_combo").Param("battle_id", battleId).Param("restart_number", restartNumber);

    public static NetMsg.Builder SetupShip(int difficultyId, InflatedShipSetup setup)
    {
        var request = Post("setup_ship").Param("difficulty_id", difficultyId).Param("ship", setup.ship!.id);
        for (var i = 0; i < setup.ship.battleStations.Length; i++)
            if (setup.roster.GetCrew(i) is { } crew) request.Param($"slots[{i}]", crew.id);
        return request;
    }

    /// <summary>Lets the player into a running battle, for one of the things that open it.</summary>
    public static NetMsg.Builder UnlockAttackBattle(int battleId) => Post("unlock_access_to_battle").Param("battle_id", battleId);

    /// <summary>Buys one of the things that open battles.</summary>
    public static NetMsg.Builder PurchaseAccessToBattle(string itemSymbol) => Post("purchase_access_to_battle").Param("item_symbol", itemSymbol);

    public static NetMsg.Builder ClaimReward(int descriptionId) => Post("claim_reward").Param("desc_id", descriptionId);

    public static NetMsg.Builder FetchLeaderboard(int descriptionId, int? battleId)
    {
        var request = Get("fetch_leaderboard").Param("desc_id", descriptionId);
        return battleId is { } id ? request.Param("battle_id", id) : request;
    }

    private static NetMsg.Builder Get(string path) => NetMsg.Get($"fleet_boss_battles/{path}");

    private static NetMsg.Builder Post(string path) => NetMsg.Post($"fleet_boss_battles/{path}");
}
