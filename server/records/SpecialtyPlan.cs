using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a specialist may make on top of an item, as the world has it.</summary>
internal sealed class SpecialtyPlan(JsonObject json)
{
    private const string Special = "reward";

    /// <summary>Several sets of skills, of which the best counts.</summary>
    public IReadOnlyList<string[]> Skills => [.. json["skills"].Texts().Select(set => set.Split(','))];

    /// <summary>What each trait adds to the chance. Without any there is no help from items either.</summary>
    public JsonObject Traits => json["trait_bonuses"]?.AsObject() ?? [];

    /// <summary>The symbol of what is made; null where only the item itself is.</summary>
    public string? Reward => (string?)json[Special];

    /// <summary>The same as clients know it.</summary>
    public JsonObject Describe(World world)
    {
        var known = json.DeepClone().AsObject();
        if (Reward is { } special)
            known[Special] = new JsonArray(Offers.Of(world, special, 1));
        return known;
    }
}
