using ServerState.Voyage;
using Voyages;

namespace Game.ShipCollection;

/// <summary>The voyage that a ship is chosen for.</summary>
/// <param name="VoyageType">Events have their own.</param>
/// <param name="BonusCalculator">Knows which ships suit it.</param>
/// <param name="CurrentShip">The one that goes so far.</param>
/// <param name="OnSelect">Gets the chosen ship before the way back is taken.</param>
public sealed record VoyageContext(Voyage.VoyageType VoyageType, IVoyageAntimatterBonusCalculator? BonusCalculator, Ship? CurrentShip, Action<Ship> OnSelect);
