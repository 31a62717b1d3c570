using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Collections of crew members who can get no better. Each has goals, one after the other.</summary>
internal static class Collections
{
    public static void Fill(World world, JsonObject character) => CollectionRecord.Fill(character, world["collections"].Objects()
        .Select(collection => new CollectionRecord(collection, Progress(world, character, collection), Goal(world, collection, 0))));

    /// <summary>Counts the members anew.</summary>
    public static void Update(Call call)
    {
        foreach (var collection in CollectionRecord.Of(call))
        {
            if (Progress(call.World, call.Character, Find(call.World, collection.Type)) is var progress && progress != collection.Progress)
                collection.Progress = progress;
        }
    }

    public static JsonObject Find(World world, int id) => world["collections"].WithId(id) ?? throw new GameError(400, "There is no such collection");

    /// <summary>All goals of a collection. The last one brings whoever stands in its pod.</summary>
    public static IEnumerable<CollectionGoalRecord> Goals(World world, JsonObject collection) => CollectionGoalRecord.Of(collection).Select(given =>
    {
        var goal = given.Copy();
        goal.Rewards = given.Rewards.Select(reward => reward.ContainsKey("crew") ? Offers.Of(world, reward.Text("crew"), 1) : reward.DeepClone().AsObject());
        return goal;
    });

    public static CollectionGoalRecord Goal(World world, JsonObject collection, int index) => Goals(world, collection).ElementAtOrDefault(index) ?? new();

    /// <summary>Those that collections can bring, all of them.</summary>
    public static IEnumerable<BuffRecord> AllBuffs(World world) => world["collections"].Objects().SelectMany(CollectionGoalRecord.Of).SelectMany(goal => goal.Buffs);

    /// <summary>Has a player go on with the goals as they are now.</summary>
    public static void Renew(World world, JsonObject character)
    {
        foreach (var collection in CollectionRecord.Untold(character))
            collection.Goal = Goal(world, Find(world, collection.Type), collection.Claimed);
    }

    public static IEnumerable<CrewRecord> Members(World world, JsonObject collection) => CrewRecord.All(world).Where(crew =>
        collection["extra_crew"].Ints().Contains(crew.Id)
        || collection["traits"].Texts().Any(trait => CrewSkills.HasTrait(crew, trait)));

    private static int Progress(World world, JsonObject character, JsonObject collection)
    {
        var immortals = CrewRecord.Of(character).Where(Immortals.IsImmortal).Select(member => member.ArchetypeId).Concat(FrozenRecord.Of(character).Select(frozen => frozen.Id)).ToHashSet();
        return Members(world, collection).Count(crew => immortals.Contains(crew.Id));
    }
}
