using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How far a captain is with a collection of those who can get no better.</summary>
internal sealed class CollectionRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string List = "cryo_collections";

    /// <summary>One of the world's, for somebody who has reached none of its goals.</summary>
    public CollectionRecord(JsonObject definition, int progress, CollectionGoalRecord first) : this(new JsonObject
    {
        ["id"] = definition.Int("id"),
        ["type_id"] = definition.Int("id"),
        ["name"] = definition.Text("name"),
        ["description"] = definition.Text("description"),
        ["progress"] = progress,
        ["traits"] = definition["traits"]!.DeepClone(),
        ["extra_crew"] = definition["extra_crew"]!.DeepClone(),
        ["claimable_milestone_index"] = 0,
        ["milestone"] = first.Json,
        ["image"] = definition.Text("image"),
    })
    {
    }

    /// <summary>Its number in the world.</summary>
    public int Type => Json.Int("type_id");

    /// <summary>How many of its members the captain has brought to the top.</summary>
    public int Progress { get => Json.Int("progress"); set => Set("progress", value); }

    /// <summary>The goal that is next, and how many came before it.</summary>
    public CollectionGoalRecord Goal { get => new(Json["milestone"]!.AsObject()); set => Set("milestone", value.Json); }
    public int Claimed { get => Json.Int("claimable_milestone_index"); set => Set("claimable_milestone_index", value); }

    public static bool HasAny(JsonObject character) => character.ContainsKey(List);

    public static IEnumerable<CollectionRecord> Of(Call call) => call.Character[List].Objects().Select(collection => new CollectionRecord(collection, call));

    /// <summary>Those of somebody who signs in only after this.</summary>
    public static IEnumerable<CollectionRecord> Untold(JsonObject character) => character[List].Objects().Select(collection => new CollectionRecord(collection) { IsUntold = true });

    public static void Fill(JsonObject character, IEnumerable<CollectionRecord> collections) => character[List] = new JsonArray([.. collections.Select(collection => collection.Json)]);
}

/// <summary>What a collection brings with so many members.</summary>
internal sealed class CollectionGoalRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <summary>None: there is nothing left to reach.</summary>
    public CollectionGoalRecord() : this(new JsonObject { ["goal"] = 0, ["rewards"] = new JsonArray(), ["buffs"] = new JsonArray() })
    {
    }

    /// <summary>0 when there is none left.</summary>
    public int Members => Json.Int("goal");

    public IEnumerable<JsonObject> Rewards { get => Json["rewards"].Objects(); set => Set("rewards", new JsonArray([.. value])); }
    public IEnumerable<BuffRecord> Buffs => BuffRecord.All(Json["buffs"]);

    /// <summary>All goals of one of the world's collections.</summary>
    public static IEnumerable<CollectionGoalRecord> Of(JsonObject definition) => definition["milestones"].Objects().Select(goal => new CollectionGoalRecord(goal));

    /// <summary>The same, to be changed.</summary>
    public CollectionGoalRecord Copy() => new(Json.DeepClone().AsObject());
}
