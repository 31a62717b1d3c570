/*
 * Fills a list with one row for each occupied crew slot of a voyage and keeps those rows until
 * Clear empties it.
 */
using ServerState.Voyage;

namespace Voyages;

/// <summary>Everybody aboard, with the places they have.</summary>
public sealed class VoyageCrewList : Component
{
    private readonly SceneObject crewRoot = null!;

    public void Show(Voyage voyage)
    {
        // Rows that are there already stay, so another voyage's crew appears only after Clear.
        if (crewRoot.Children.Count > 0) return;
        var bonuses = VoyageService.Instance.GetVoyageDescription(voyage.symbol ?? "") is { } offer ? IVoyageAntimatterBonusCalculator.Create(offer) : null;
        foreach (var slot in voyage.crewSlots)
            if (slot.crew is { } member) Templates.Create<VoyageCrewDisplay>("VoyageCrewDisplay", crewRoot).SetCrew(slot, member, bonuses?.ForCrew(slot, member) ?? 0, !voyage.IsVoyageEvent());
    }

    public void Clear() => crewRoot.ClearChildren();
}
