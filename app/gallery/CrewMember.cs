using System.Globalization;

namespace App;

/// <summary>Someone who could join the crew, with a made-up career.</summary>
internal sealed record CrewMember(string Symbol, string Name, string Flavor, int MaxRarity, string[] Traits, Dictionary<string, Skill> Skills)
{
    public int Rank => 1 + Symbol.Length % MaxRarity;

    public int Level => 10 * Rank + Symbol.Length;

    public string RarityColor => $"rarity-{MaxRarity}";

    /// <summary>The stars that are earned, and faintly those that can be.</summary>
    public string Stars => $"{new string('★', Rank)}<color=#33475F>{new string('★', MaxRarity - Rank)}</color>";

    public string TraitText(int index) => index < Traits.Length ? CultureInfo.InvariantCulture.TextInfo.ToTitleCase(Traits[index]) : "";
}

internal sealed record Skill(int Core, int RangeMin, int RangeMax);
