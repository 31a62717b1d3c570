/*
 * Gathers one ship's figures during a battle and turns them into percentages when they are read.
 * Reporter, being nested, reaches the private counters and setters, while other code can only
 * read. ReportAttack feeds both rates: hits are measured against attacks, and criticals against
 * hits.
 */
using ShipBattle.Log;

namespace ShipBattle.Stats;

/// <summary>What a ship has done in a battle.</summary>
public sealed class ShipStats
{
    private int _attacks;
    private int _hits;

    public ImageRef? Icon { get; private set; }
    public long DamageDealt { get; private set; }
    public long ShieldsRecovered { get; private set; }
    public int PercentHullRemaining { get; private set; }
    public int Criticals { get; private set; }

    public int HitPercentage => Percentage(_hits, _attacks);
    public int CriticalPercentage => Percentage(Criticals, _hits);

    public override string ToString() => string.Join(Environment.NewLine,
        $"DamageDealt: {DamageDealt}", $"ShieldsRecovered: {ShieldsRecovered}", $"HitPercentage: {HitPercentage}",
        $"PercentHullRemaining: {PercentHullRemaining}", $"CriticalPercentage: {CriticalPercentage}", $"Criticals: {Criticals}");

    /// <summary>
    /// Nothing to measure against gives 0 instead of a division by zero. 1 of 3 gives 33; halves go
    /// to the even number, so 1 of 8, or 12.5, gives 12.
    /// </summary>
    private static int Percentage(int part, int whole) => whole < 1 ? 0 : (int)MathF.Round(part * 100f / whole);

    /// <summary>Counts while the battle runs.</summary>
    public sealed class Reporter
    {
        private readonly ShipStats _stats = new();

        /// <summary>
        /// A negative report takes damage back, but the total stops at zero: 50 and then -80 leaves
        /// 0.
        /// </summary>
        public void ReportDamageDealt(long damage) => _stats.DamageDealt = Math.Max(0, _stats.DamageDealt + damage);

        public void ReportAttack(FireEvent shot)
        {
            _stats._attacks++;
            if (!shot.IsHit) return;
            _stats._hits++;
            if (shot.IsCritical) _stats.Criticals++;
        }

        public void ReportShieldsRecovered(int shields) => _stats.ShieldsRecovered += Math.Max(0, shields);

        /// <summary>
        /// Rounded up, so that a ship with any hull left never reads 0: 1 of 1000 gives 1.
        /// </summary>
        public void ReportFinalHull(long hull, long maxHull) => _stats.PercentHullRemaining = maxHull < 1 ? 0 : (int)MathF.Ceiling(hull * 100f / maxHull);

        public void ReportIcon(ImageRef? icon) => _stats.Icon = icon;

        /// <summary>
        /// Hands out the live object, not a copy: later reports still change it.
        /// </summary>
        public ShipStats Collect() => _stats;
    }
}

/// <summary>What both ships have done.</summary>
public sealed record BattleStatistics(ShipStats player, ShipStats enemy);
