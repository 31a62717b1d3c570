using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A seat in a shuttle, and who suits it.</summary>
internal sealed class ShuttleSeatRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <summary>The lowest of a crew member who may take it.</summary>
    public int Level => Json.Int("level");

    /// <summary>Nobody takes it without this one; empty for none.</summary>
    public string RequiredTrait => Json.Text("required_trait", "");

    /// <summary>The best of these groups counts.</summary>
    public IEnumerable<string[]> Skills => Json["skills"].Texts().Select(group => group.Split(','));

    /// <summary>What traits are worth there, in points of a skill.</summary>
    public IEnumerable<(string Trait, int Points)> Traits => Json["trait_bonuses"]!.AsObject().Select(bonus => (bonus.Key, (int)bonus.Value!));
}
