/*
 * Holds a timed boost whose values come in through Serialize. Only the energy discount is worked
 * out here; the two multipliers are carried and printed, and applying them is up to the caller.
 */
using System.Globalization;

/// <summary>A stimulant: for a while, quests cost less and bring more.</summary>
public sealed class StimPack : ISerializable
{
    public Timestamp ends_at;
    /// <summary>In percent.</summary>
    public int energyDiscount;
    public float nonpremium_currency_multiplier;
    public float crew_xp_multiplier;

    public bool IsActive => ends_at.IsIncomplete;

    public void Serialize(IStreamSerializer s)
    {
        // The key differs from the field's name, so renaming the field must leave it alone.
        s.SerializeTimestamp("ends_in", ref ends_at);
        s.Serialize("energy_discount", ref energyDiscount);
        s.Serialize("nonpremium_currency_multiplier", ref nonpremium_currency_multiplier);
        s.Serialize("crew_xp_multiplier", ref crew_xp_multiplier);
    }

    /// <summary>
    /// Gives the amount to take off, rounded down by whole-number division: a cost of 15 at 25
    /// percent gives 375 / 100 = 3.
    /// </summary>
    public int DiscountForEnergyCost(int energyCost) => IsActive ? energyCost * energyDiscount / 100 : 0;

    public string GetDebugInfo() => string.Format(CultureInfo.CurrentCulture,
        "active for: {0}\nenergy discount: {1}%\nNonpremium currency multiplier: {2:0.##}\nCrew XP multiplier: {3:0.##}",
        ends_at.FormatSecondsFromNow(), energyDiscount, nonpremium_currency_multiplier, crew_xp_multiplier);
}
