using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How good somebody is at a skill: always so much, and between so much and so much more.</summary>
internal readonly record struct Ability(int Core, int Min, int Max)
{
    private const string CoreKey = "core", MinKey = "range_min", MaxKey = "range_max";

    /// <param name="json">Null for who can't do it at all.</param>
    public Ability(JsonNode? json) : this(json.Int(CoreKey, 0), json.Int(MinKey, 0), json.Int(MaxKey, 0))
    {
    }

    public static Ability operator +(Ability one, Ability other) => new(one.Core + other.Core, one.Min + other.Min, one.Max + other.Max);

    /// <summary>Changes what somebody can do for sure.</summary>
    public static void Grow(JsonNode json, Func<int, int> grow) => json[CoreKey] = grow(json.Int(CoreKey));

    public JsonObject ToJson() => new() { [CoreKey] = Core, [MinKey] = Min, [MaxKey] = Max };
}
