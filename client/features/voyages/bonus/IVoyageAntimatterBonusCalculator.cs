using ServerState.Voyage;

namespace Voyages;

/// <summary>Knows with how much more antimatter a voyage begins for whoever suits it.</summary>
public interface IVoyageAntimatterBonusCalculator
{
    int ForCrew(VoyageCrewSlot? crewSlot, Crew? crew);

    int ForShip(ShipInfo? ship);

    /// <summary>Null for the voyage of an event that doesn't run.</summary>
    static IVoyageAntimatterBonusCalculator? Create(VoyageDescription voyageDescription) =>
        voyageDescription.IsVoyageCommon ? new VoyageAntimatterBonusCalculatorCommon(voyageDescription)
        : GameEvent.VoyageEventContent.FindEvent(voyageDescription)?.VoyageContent is { } content ? new VoyageAntimatterBonusCalculatorVoyageEvent(content)
        : null;
}
