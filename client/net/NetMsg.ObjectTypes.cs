using Assets.Kelm.Scripts.ServerState.Starbase;
using Continuum;
using Game.Archetype;
using Game.CaptainsBridge;
using Game.FleetBossBattles;
using Kelm.Scripts.ServerState;
using ServerState.Voyage;

public sealed partial class NetMsg
{
    /// <summary>Every record class that the server sends by itself has its line here.</summary>
    public static void InitObjectTypesIfRequired()
    {
        if (sObjectTypesByName.Count > 0) return;
        RegisterObjectType<Account>();
        RegisterObjectType<Character>();
        RegisterObjectType<OwnedCrew>();
        RegisterObjectType<DailyActivity>();
        RegisterObjectType<Dispute>();
        RegisterObjectType<Dispute.History>();
        RegisterObjectType<Faction>();
        RegisterObjectType<GameEvent>();
        RegisterObjectType<GameEvent.Phase>();
        RegisterObjectType<ArchetypeCache>();
        RegisterObjectType<Mission>();
        RegisterObjectType<Quest>();
        RegisterObjectType<Ship>();
        RegisterObjectType<Shuttle>();
        RegisterObjectType<ShuttleAdventure>();
        RegisterObjectType<ConfigFromServer>();
        RegisterObjectType<Starbase>();
        RegisterObjectType<StarbaseRoomData>();
        RegisterObjectType<Voyage>();
        RegisterObjectType<VoyageDescription>();
        RegisterObjectType<ContinuumInfo>();
        RegisterObjectType<FleetBossBattlesRoot>();
        RegisterObjectType<Difficulty>();
        RegisterObjectType<CaptainsBridgeRoot>();
        RegisterObjectType<AnalyticsData>();
    }
}
