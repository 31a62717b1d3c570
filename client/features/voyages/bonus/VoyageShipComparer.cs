namespace Voyages;

/// <summary>The order of the ships for a voyage: those with the most antimatter first.</summary>
public sealed class VoyageShipComparer : IComparer<ShipInfo>
{
    public bool PrioritizeCurrentShip { get; set; } = true;

    /// <summary>Whether each ship that suits the voyage comes before all others.</summary>
    public bool PrioritizeBonusShips { get; set; }

    public IVoyageAntimatterBonusCalculator? BonusCalculator { get; set; }

    public int Compare(ShipInfo? x, ShipInfo? y)
    {
        if (x is null || y is null) return 0;
        var (a, b) = (BonusCalculator?.ForShip(x) ?? 0, BonusCalculator?.ForShip(y) ?? 0);
        return PrioritizeCurrentShip && IsCurrent(y).CompareTo(IsCurrent(x)) is not 0 and var current ? current
            : PrioritizeBonusShips && (b > 0).CompareTo(a > 0) is not 0 and var suited ? suited
            : (y.InstanceId != 0).CompareTo(x.InstanceId != 0) is not 0 and var owned ? owned
            : (y.antimatter + b).CompareTo(x.antimatter + a) is not 0 and var antimatter ? antimatter
            : b.CompareTo(a) is not 0 and var bonus ? bonus
            : x.archetype_id.CompareTo(y.archetype_id);
    }

    private static bool IsCurrent(ShipInfo ship) => ship.InstanceId != 0 && ship.InstanceId == Character.Get.currentShipId;
}
