[assembly: NetMsg.ObjectType<Kelm.Scripts.ServerState.AnalyticsData>]

namespace Kelm.Scripts.ServerState;

/// <summary>How often the player has finished what outside services measure.</summary>
public sealed class AnalyticsData : NetMsg.RootObject, ISerializable
{
    public int completedShipBattles;
    public int completedPvpBattles;
    public int completedGauntletBattles;
    public int completedShuttleAdventures;
    public int completedAwayMissions;

    public override string GetObjectTypeName() => "analytics_data";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("completed_ship_battles_count", ref completedShipBattles);
        s.Serialize("completed_pvp_battles_count", ref completedPvpBattles);
        s.Serialize("completed_gauntlets_battles_count", ref completedGauntletBattles);
        s.Serialize("completed_shuttle_adventures_count", ref completedShuttleAdventures);
        s.Serialize("completed_away_missions_count", ref completedAwayMissions);
    }
}
