namespace ShipBattle;

/// <summary>Shows the state of one ship: its bars, levels and status.</summary>
public interface IBattleUnitDisplay
{
    void UpdateStats(CondensedStats stats, bool animate);
    void UpdateShields(int shields);
    void SuppressShields();
    void UpdateHull(long hull);
    void UpdateStatuses(UnitStatus statuses);
}
