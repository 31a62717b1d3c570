/*
 * Holds the player's counters of finished battles, shuttles and missions, and reports milestones
 * while it reads them. Serialize passes a counter on to AppsFlyerDelegate.TrackCount only when the
 * serializer returns true for its field, and TrackCount then decides whether the number is worth
 * an event.
 */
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
        if (s.Serialize("completed_ship_battles_count", ref completedShipBattles)) AppsFlyerDelegate.TrackCount("ship_battle", completedShipBattles, 5);
        if (s.Serialize("completed_pvp_battles_count", ref completedPvpBattles)) AppsFlyerDelegate.TrackCount("pvp_battle", completedPvpBattles, 10);
        if (s.Serialize("completed_gauntlets_battles_count", ref completedGauntletBattles)) AppsFlyerDelegate.TrackCount("gauntlet_battle", completedGauntletBattles, 10);
        // The numbers after the counter are its milestones: a count of 30 is reported as
        // "shuttle_completed_30", a count of 29 not at all.
        if (s.Serialize("completed_shuttle_adventures_count", ref completedShuttleAdventures)) AppsFlyerDelegate.TrackCount("shuttle", completedShuttleAdventures, 10, 30);
        if (s.Serialize("completed_away_missions_count", ref completedAwayMissions)) AppsFlyerDelegate.TrackCount("away_mission", completedAwayMissions, 5);
    }
}
