using ShipBattle;

namespace BattleStations;

/// <summary>What abilities do, in so few words that a card has room for them.</summary>
public static class AbilityLabels
{
    /// <summary>Empty for an action without an ability.</summary>
    public static string For(UnitAction action) =>
        action.ability is { Invalid: false } ability ? LanguageManager.Get($"AbilityShort{ability.type}", ability.amount) : "";
}
