namespace ShipBattle;

/// <summary>The tuning of one battle.</summary>
public sealed class BattleConfig : ISerializable
{
    // The chance to hit over the ratio of accuracy to evasion.
    public float sigmoidMidpoint;
    public float sigmoidSteepness;

    /// <summary>The value at which each level begins.</summary>
    public List<int> condensedToRaw = [];

    /// <summary>Pairs of a rating and its chance in 1/10000, in turns.</summary>
    public List<int> critChanceCurve = [];

    /// <summary>The rating that a good position adds.</summary>
    public int positionBonus;
    /// <summary>The damage a second, as a percentage of what the boarder's weapons do.</summary>
    public int boardingDamage;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("sigmoid_midpoint", ref sigmoidMidpoint);
        s.Serialize("sigmoid_steepness", ref sigmoidSteepness);
        s.SerializeList("condensed_to_raw", ref condensedToRaw);
        s.SerializeList("crit_chance_curve", ref critChanceCurve);
        s.Serialize("position_bonus", ref positionBonus);
        s.Serialize("boarding_damage", ref boardingDamage);
    }

    /// <summary>Bonuses can lift a level beyond the table. Its last value counts then.</summary>
    public int CondensedToRaw(int condensed) => condensedToRaw.Count == 0 ? 0 : condensedToRaw[Math.Min(condensed, condensedToRaw.Count - 1)];

    public int RawToCondensed(int raw)
    {
        var level = condensedToRaw.Count - 1;
        while (level > 0 && condensedToRaw[level] > raw) level--;
        return Math.Max(0, level);
    }

    /// <summary>The chance in 1/10000. Ratings beyond either end of the curve have the chance of that end.</summary>
    public int ComputeCritChance(int rating)
    {
        var next = 0;
        while (next + 1 < critChanceCurve.Count && critChanceCurve[next] <= rating) next += 2;
        if (next == 0) return critChanceCurve.ElementAtOrDefault(1);
        var (rating0, chance0) = (critChanceCurve[next - 2], critChanceCurve[next - 1]);
        if (next + 1 >= critChanceCurve.Count) return chance0;
        var share = (float)(rating - rating0) / (critChanceCurve[next] - rating0);
        return (int)(chance0 + (critChanceCurve[next + 1] - chance0) * share);
    }
}
