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
        var isBetterShipReady = instance.GetShipPreviewEntries()?.Exists(entry => entry is { IsCurrentShip: true, currentAction: ShipPreviewAction.UPGRADE });
        return isBetterShipReady == true ? "BattleShipCanImprove" : null;
    }
}
