using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Collections of crew members who can get no better. Each has goals, one after the other.</summary>
internal static class Collections
{
    public static void Fill(World world, JsonObject character)
    {
        character["cryo_collections"] = new JsonArray([.. world["collections"].Objects().Select(collection => new JsonObject
        {
            ["id"] = collection.Int("id"),
            ["type_id"] = collection.Int("id"),
            ["name"] = collection.Text("name"),
            ["description"] = collection.Text("description"),
            ["progress"] = Progress(world, character, collection),
            ["traits"] = collection["traits"]!.DeepClone(),
            ["extra_crew"] = collection["extra_crew"]!.DeepClone(),
            ["claimable_milestone_index"] = 0,
            ["milestone"] = Milestone(world, collection, 0),
            ["image"] = collection.Text("image"),
        })]);
    }

    /// <summary>Counts the members anew.</summary>
    public static void Update(Call call)
    {
        foreach (var collection in call.Character["cryo_collections"].Objects())
        {
            if (Progress(call.World, call.Character, Find(call.World, collection.Int("type_id"))) is var progress && progress != collection.Int("progress"))
                call.Set(collection, "progress", progress);
        }
    }

    public static JsonObject Find(World world, int id) => world["collections"].WithId(id) ?? throw new GameError(400, "There is no such collection");

    /// <summary>All goals of a collection. The last one brings whoever stands in its pod.</summary>
    public static IEnumerable<JsonObject> Milestones(World world, JsonObject collection) => collection["milestones"].Objects().Select(given =>
    {
        var milestone = given.DeepClone().AsObject();
        milestone["rewards"] = new JsonArray([.. given["rewards"].Objects().Select(reward => reward.ContainsKey("crew") ? Offers.Of(world, reward.Text("crew"), 1) : reward.DeepClone())]);
        return milestone;
    });

    /// <summary>Without a goal when there is none left.</summary>
    public static JsonObject Milestone(World world, JsonObject collection, int index) => Milestones(world, collection).ElementAtOrDefault(index)
        ?? new JsonObject { ["goal"] = 0, ["rewards"] = new JsonArray(), ["buffs"] = new JsonArray() };

    /// <summary>Has a player go on with the goals as they are now.</summary>
    public static void Renew(World world, JsonObject character)
    {
        foreach (var collection in character["cryo_collections"].Objects())
            collection["milestone"] = Milestone(world, Find(world, collection.Int("type_id")), collection.Int("claimable_milestone_index"));
    }

    public static IEnumerable<JsonObject> Members(World world, JsonObject collection) => world["crew"].Objects().Where(crew =>
        collection["extra_crew"].Ints().Contains(crew.Int("id"))
        || collection["traits"].Texts().Any(trait => CrewSkills.HasTrait(crew, trait)));

    private static int Progress(World world, JsonObject character, JsonObject collection)
    {
        var immortals = CrewRecord.Of(character).Where(Immortals.IsImmortal).Select(member => member.ArchetypeId).Concat(FrozenRecord.Of(character).Select(frozen => frozen.Id)).ToHashSet();
        return Members(world, collection).Count(crew => immortals.Contains(crew.Int("id")));
    }
}
