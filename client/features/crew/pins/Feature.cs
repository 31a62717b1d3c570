namespace Game.PinnedCrew;

/// <summary>The kinds of crew picker that keep pins of their own. Requests carry the numbers.</summary>
public enum Feature
{
    CrewDetails = 1,
    Voyage = 2,
    VoyageEvent = 3,
    Gauntlet = 4,
    Shuttles = 5,
    Missions = 6,
    ContinuumMissions = 7,
    ShipArenaAndMissions = 8,
    FBBBattles = 9,
    SkirmishEvent = 10,
    SpecialistEvent = 11,
    GalaxyEvent = 12,
    CadetChallenges = 13,
}
