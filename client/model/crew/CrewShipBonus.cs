/// <summary>What a crew member adds to the ship on whose battle station it sits.</summary>
public sealed class CrewShipBonus : ISerializable
{
    public int accuracy;
    public int evasion;
    public int critChance;
    public int critBonus;

    public CrewShipBonus() { }

    /// <summary>
    /// Copies the four numbers into a separate object. Crew.GenerateSnapshot relies on this: a
    /// later reply that changes the crew member's bonus in place must not alter the snapshot.
    /// </summary>
    public CrewShipBonus(CrewShipBonus other) =>
        (accuracy, evasion, critChance, critBonus) = (other.accuracy, other.evasion, other.critChance, other.critBonus);

    public bool HasBonus => accuracy > 0 || evasion > 0 || critChance > 0 || critBonus > 0;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("accuracy", ref accuracy);
        s.Serialize("evasion", ref evasion);
        s.Serialize("crit_chance", ref critChance);
        s.Serialize("crit_bonus", ref critBonus);
    }

    /// <summary>
    /// Accuracy 3 and critBonus 5 with the rest 0 give " accuracy: 3, critBonus: 5". The leading
    /// space lets the result follow other text directly, and four zeros give an empty string.
    /// </summary>
    public override string ToString()
    {
        (string Label, int Value)[] values = [("accuracy", accuracy), ("evasion", evasion), ("critChance", critChance), ("critBonus", critBonus)];
        var parts = values.Where(v => v.Value != 0).Select(v => $"{v.Label}: {v.Value}").ToArray();
        return parts.Length == 0 ? "" : " " + string.Join(", ", parts);
    }
}
