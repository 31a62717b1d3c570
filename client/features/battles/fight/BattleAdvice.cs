using BattleStations;
using static ShipSchematicManager;

namespace ShipBattle;

/// <summary>What would have helped most in a battle that was lost.</summary>
public static class BattleAdvice
{
    /// <summary>Abilities that stood ready for more of the battle would have helped. A hand that isn't watchful comes to a quarter.</summary>
    public const float MostIdleness = 0.4f;

    /// <summary>The advice to choose others for the stations.</summary>
    public const string BetterCrew = "BattleBetterCrewAboard";

    /// <summary>The key of the advice; null when nothing stands out.</summary>
    /// <param name="idleness">For how much of the battle abilities stood ready.</param>
    /// <param name="isForQuest">Other battles are fought with other ships and crews than the captain's present ones.</param>
    public static string? For(bool hasUsedAbilities, float idleness = 0, bool isForQuest = true)
    {
        var captain = Character.Get;
        if (!hasUsedAbilities) return "BattleUsedNoAbility";
        if (idleness > MostIdleness) return "BattleAbilitiesWaited";
        if (!isForQuest) return null;
        if (captain.battleStations.CrewCount < captain.CurrentShip?.battleStations.Length) return "BattleStationWasEmpty";
        if (IsBetterCrewAboard(captain)) return BetterCrew;
        var isBetterShipReady = instance.GetShipPreviewEntries()?.Exists(entry => entry is { IsCurrentShip: true, currentAction: ShipPreviewAction.UPGRADE });
        return isBetterShipReady == true ? "BattleShipCanImprove" : null;
    }

    /// <summary>Somebody who is free would do more at a station than whoever sits there. Who does a little better doesn't count.</summary>
    private static bool IsBetterCrewAboard(Character captain)
    {
        var (ship, seats) = (captain.CurrentShip, captain.battleStations);
        return (ship?.battleStations ?? []).Index().Any(station => seats.GetCrew(station.Index) is { } seated
            && captain.crew.Exists(member => member.PassiveStatus == CrewPassiveStatus.Idle && WorthOf(member, station).IsClearlyAbove(WorthOf(seated, station))));

        StationWorth WorthOf(Crew member, (int Index, Slot Item) station) =>
            StationOrder.WorthOf(member, station.Item.skill, seats.ActionsOn(ship!, other => other != station.Index));
    }
}
