/// <summary>What the player asks of the arena.</summary>
public static class PvpMessages
{
    /// <summary>Asks for the timer of the rewards, which comes with the character.</summary>
    public static NetMsg.Builder RewardTimer() => NetMsg.Get("pvp/reward_timer");

    /// <summary>The reply is an <see cref="Pvp.OpponentsResponse"/>.</summary>
    public static NetMsg.Builder Opponents(int divisionId) => Ask("pvp/opponents", divisionId);

    // Both reply with a leaderboard under "pvp": of the best, and of those around the player.
    public static NetMsg.Builder PvpRankings(int divisionId) => Ask("pvp/pvp_rankings", divisionId);
    public static NetMsg.Builder YourRankings(int divisionId) => Ask("pvp/your_rankings", divisionId);

    // The reply updates the division.
    public static NetMsg.Builder PlayerRank(int divisionId) => Ask("pvp/player_rank", divisionId);
    public static NetMsg.Builder Rewards(int divisionId) => Ask("pvp/rewards", divisionId);

    public static NetMsg.Builder FriendRankings(int divisionId) => Ask("pvp/friend_rankings", divisionId);
    public static NetMsg.Builder FleetmateRankings(int divisionId) => Ask("pvp/fleetmate_rankings", divisionId);

    /// <summary>Whom somebody has left to defend a rank, under "defender".</summary>
    public static NetMsg.Builder InspectDefender(int divisionId, int characterId) => Ask("pvp/inspect_defender", divisionId).Param("character", characterId);

    /// <summary>Sends the ship, and who sits at its stations.</summary>
    public static NetMsg.Builder SetShipSetup(int divisionId, Pvp.InflatedShipSetup setup)
    {
        var ship = setup.ship ?? throw new ArgumentException("A setup needs a ship", nameof(setup));
        var request = NetMsg.Post("pvp/ship_setup").Param("division", divisionId).Param("ship", ship.id);
        for (var i = 0; i < ship.battleStations.Length; i++)
            if (setup.roster.GetCrew(i) is { } member) request.Param($"slots[{i}]", member.id);
        return request;
    }

    private static NetMsg.Builder Ask(string path, int divisionId) => NetMsg.Get(path).Param("division", divisionId);
}
