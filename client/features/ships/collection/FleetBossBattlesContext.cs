using Game.FleetBossBattles;
using Game.FleetBossBattles.UI;

namespace Game.ShipCollection;

/// <summary>The collection shows which ships may attack a boss.</summary>
/// <param name="Difficulty">That of the boss.</param>
/// <param name="Tracker">Takes the chosen ship. Without one the player only looks for ships that he could have.</param>
public sealed record FleetBossBattlesContext(Difficulty Difficulty, ShipSetupTracker? Tracker);
