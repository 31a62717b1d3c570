using Game;
using ServerState.Voyage;

namespace Voyages;

/// <summary>The voyage wants a kind of ship, and most of its posts a kind of people.</summary>
public sealed class VoyageAntimatterBonusCalculatorCommon(VoyageDescription voyageDescription) : IVoyageAntimatterBonusCalculator
{
    /// <remarks>A post that wants nobody in particular brings nothing, whoever takes it.</remarks>
    public int ForCrew(VoyageCrewSlot? crewSlot, Crew? crew) => crew is null || crewSlot?.trait is not { Length: > 0 } trait ? 0
        : crew.AntimatterBonus + (crew.HasTrait(trait, includeHidden: true) ? VoyageService.Instance.VoyagesMatchedCrewTraitBonus : 0);

    public int ForShip(ShipInfo? ship) => ship?.HasTrait(voyageDescription.shipTrait) == true ? VoyageService.Instance.VoyagesMatchedShipTraitBonus : 0;
}
