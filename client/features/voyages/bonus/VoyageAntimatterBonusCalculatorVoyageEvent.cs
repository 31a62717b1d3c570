using Game;
using ServerState.Voyage;

namespace Voyages;

/// <summary>An event names ships and people, who bring the most, and traits, each of which brings something.</summary>
public sealed class VoyageAntimatterBonusCalculatorVoyageEvent(GameEvent.VoyageEventContent content) : IVoyageAntimatterBonusCalculator
{
    public int ForCrew(VoyageCrewSlot? crewSlot, Crew? crew) => crew is null ? 0 : crew.AntimatterBonus + (content.featuredCrewSymbols.Contains(crew.symbol)
        ? content.antimatterBonusForFeaturedCrew
        : content.antimatterBonusPerCrewTrait * content.antimatterBonusCrewTraits.Count(trait => crew.HasTrait(trait, includeHidden: true)));

    public int ForShip(ShipInfo? ship) => ship is null ? 0 : content.featuredShipSymbols.Contains(ship.symbol)
        ? content.antimatterBonusForFeaturedShip
        : content.antimatterBonusPerShipTrait * content.antimatterBonusShipTraits.Count(ship.HasTrait);
}
