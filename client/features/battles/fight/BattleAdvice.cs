using BattleStations;
using static ShipSchematicManager;

namespace ShipBattle;

/// <summary>What would have helped most in a battle that was lost.</summary>
public static class BattleAdvice
{
    /// <summary>Abilities that stood ready for more of the battle would have helped. A hand that isn't watchful comes to a quarter.</summary>
    public const float MostIdleness = 0.4f;

    /// <summary>The key of the advice; null when nothing stands out.</summary>
    /// <param name="answer">The status that helps against the opponent.</param>
    /// <param name="idleness">For how much of the battle abilities stood ready.</param>
    /// <param name="isForQuest">Other battles are fought with other ships and crews than the captain's present ones.</param>
    public static string? For(bool hasUsedAbilities, float idleness = 0, UnitStatus answer = UnitStatus.None, bool isForQuest = true)
    {
        var captain = Character.Get;
        if (!hasUsedAbilities) return "BattleUsedNoAbility";
        if (idleness > MostIdleness) return "BattleAbilitiesWaited";
        if (!isForQuest) return null;
        if (captain.battleStations.CrewCount < captain.CurrentShip?.battleStations.Length) return "BattleStationWasEmpty";
        if (IsBetterCrewAboard(captain, answer)) return "BattleBetterCrewAboard";
        var isBetterShipReady = instance.GetShipPreviewEntries()?.Exists(entry => entry is { IsCurrentShip: true, currentAction: ShipPreviewAction.UPGRADE });
        return isBetterShipReady == true ? "BattleShipCanImprove" : null;
    }

    /// <summary>Somebody who is free would do more at a station than whoever sits there. Who does the same a little better doesn't count.</summary>
    private static bool IsBetterCrewAboard(Character captain, UnitStatus answer)
    {
        var (ship, seats) = (captain.CurrentShip, captain.battleStations);
        return (ship?.battleStations ?? []).Index().Any(station => seats.GetCrew(station.Index) is { } seated
            && captain.crew.Exists(member => member.PassiveStatus == CrewPassiveStatus.Idle && KindOf(member, station).CompareTo(KindOf(seated, station)) > 0));

        (bool, bool, int) KindOf(Crew member, (int Index, Slot Item) station)
        {
            var crew = Enumerable.Range(0, ship!.battleStations.Length).Where(i => i != station.Index).Select(i => seats.GetCrew(i)?.ShipAction).OfType<UnitAction>();
            return StationOrder.WorthOf(member, station.Item.skill, [.. ship.actions, .. crew], answer).Kind;
        }
    }
}
