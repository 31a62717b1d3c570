using System.Text.Json;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What each of the crew does at a battle station, by world/crewactions.json. The rarest have an action of their own. The others have the first
/// kind for their strongest skill that asks for one of their traits or for none, stronger with their stars, and in the manner of their home.
/// </summary>
internal static class CrewActions
{
    private const int Cooldown = 14, FirstCooldown = 6, Duration = 8;

    /// <param name="crewId">0 for somebody who isn't aboard.</param>
    public static ActionRecord Of(World world, JsonObject archetype, int crewId)
    {
        var (data, member) = (world["crewactions"], new CrewRecord(archetype));
        var stars = member.MaxRarity;
        var own = data["own"]![member.Symbol]?.AsObject();
        var kind = own ?? data["kinds"].Objects().First(kind => kind.Text("skill") == member.StrongestSkill && Suits(kind, archetype));
        var action = new ActionRecord(archetype, crewId, kind, (Cooldown, FirstCooldown, Duration), 1 + stars + (kind["bonus"] is { } bonus ? (int)AtStars(bonus, stars) : 0));
        action.Add(kind, more => AtStars(more, stars));
        if (own is null && data["manners"].Objects().FirstOrDefault(manner => Suits(manner, archetype)) is { } home)
            action.Change(home);
        return action;
    }

    private static bool Suits(JsonObject kind, JsonObject archetype) => kind["traits"] is not { } traits || traits.Texts().Any(trait => CrewSkills.HasTrait(archetype, trait));

    /// <summary>A row of numbers has one for each number of stars, from one on.</summary>
    private static JsonNode AtStars(JsonNode value, int stars) => value switch
    {
        JsonArray row when row[0]!.GetValueKind() == JsonValueKind.Number => row[Math.Min(stars, row.Count) - 1]!.DeepClone(),
        JsonArray list => new JsonArray([.. list.Select(each => AtStars(each!, stars))]),
        JsonObject record => new JsonObject(record.Select(member => KeyValuePair.Create(member.Key, (JsonNode?)AtStars(member.Value!, stars)))),
        _ => value.DeepClone(),
    };
}
