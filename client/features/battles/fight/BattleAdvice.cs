using static ShipSchematicManager;

namespace ShipBattle;

/// <summary>What would have helped most in a battle that was lost.</summary>
public static class BattleAdvice
{
    /// <summary>The key of the advice; null when nothing stands out.</summary>
    public static string? For(bool hasUsedAbilities)
    {
        var captain = Character.Get;
        if (!hasUsedAbilities) return "BattleUsedNoAbility";
        if (captain.battleStations.CrewCount < captain.CurrentShip?.battleStations.Length) return "BattleStationWasEmpty";
        if (IsBetterCrewAboard(captain)) return "BattleBetterCrewAboard";
        var isBetterShipReady = instance.GetShipPreviewEntries()?.Exists(entry => entry is { IsCurrentShip: true, currentAction: ShipPreviewAction.UPGRADE });
        return isBetterShipReady == true ? "BattleShipCanImprove" : null;
    }

    /// <summary>
    /// Somebody who is free knows the work of a station at least twice as well as whoever sits there. Those whose ability waits for somebody
    /// else's don't count: they may stand far down in the list to choose from.
    /// </summary>
    private static bool IsBetterCrewAboard(Character captain)
    {
        return (captain.CurrentShip?.battleStations ?? []).Index().Any(station => captain.battleStations.GetCrew(station.Index) is { } seated
            && captain.crew.Exists(member => member.PassiveStatus == CrewPassiveStatus.Idle && !Waits(member) && Knowledge(member, station.Item.skill) > 2 * Knowledge(seated, station.Item.skill)));

        static bool Waits(Crew member) => member.ShipAction?.ability is { condition: not UnitStatus.None };

        static float Knowledge(Crew member, Skill skill) => member.GetSkillValue(skill, includeTiredModifier: true);
    }
}
