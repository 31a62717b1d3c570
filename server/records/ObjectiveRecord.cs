using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>An objective of a player's: a ladder that counts deeds.</summary>
internal sealed class ObjectiveRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Root = "objective_root", List = "objectives", Active = "Active", Complete = "Complete";

    /// <summary>One on which nothing has been done.</summary>
    public ObjectiveRecord(int id, int archetype) : this(new JsonObject { ["id"] = id, ["archetype_id"] = archetype, ["status"] = Active, ["current_value"] = 0, ["milestone_claimed"] = -1 })
    {
    }

    public bool IsActive => Json.Text("status") == Active;

    /// <summary>Whether all that it brings has been claimed.</summary>
    public bool IsComplete => Json.Text("status") == Complete;

    /// <summary>How much has been counted.</summary>
    public int Value { get => Json.Int("current_value"); set => Set("current_value", value); }

    /// <summary>The last step that has been claimed; -1 when none has.</summary>
    public int Claimed { get => Json.Int("milestone_claimed"); set => Set("milestone_claimed", value); }

    /// <summary>Those that belong to no event.</summary>
    public static IReadOnlyList<ObjectiveRecord> Own(PlayerState player, Call? call = null) => [.. OwnList(player).Objects().Select(objective => new ObjectiveRecord(objective, call))];

    /// <summary>Clients want the list of these, also while it is empty.</summary>
    public static void Begin(PlayerState player) => OwnList(player);

    public static void AddOwn(Call call, ObjectiveRecord objective) => call.Add(OwnList(call.Player), objective);

    public ObjectiveArchetype Archetype(World world) => new(world["objectives"].WithId(Json.Int("archetype_id"))!);

    public void Finish() => Set("status", Complete);

    private static JsonArray OwnList(PlayerState player)
    {
        var root = player[Root];
        if (!root.ContainsKey(List))
            (root["id"], root[List]) = (9501, new JsonArray());
        return root[List]!.AsArray();
    }
}

/// <summary>What the world knows of an objective.</summary>
internal sealed class ObjectiveArchetype(JsonObject json)
{
    public int Id => json.Int("id");
    public string Symbol => json.Text("symbol");
    public string Area => json.Text("area");

    /// <summary>What it counts.</summary>
    public string Deed => json.Text("deed");

    public IReadOnlyList<ObjectiveStep> Steps => [.. json["milestones"].Objects().Select(step => new ObjectiveStep(step.Text("requirement"), step.Int("target"), step["rewards"]!))];

    public static ObjectiveArchetype? Find(World world, string symbol) => world.Find("objectives", symbol) is { } objective ? new(objective) : null;

    /// <summary>As clients ask for it.</summary>
    /// <param name="rewardsOf">What a step brings.</param>
    public JsonObject Describe(Func<ObjectiveStep, IEnumerable<JsonObject>> rewardsOf) => new()
    {
        ["type"] = "objective",
        ["id"] = Id,
        ["symbol"] = Symbol,
        ["area"] = Area,
        ["milestones"] = new JsonArray([.. Steps.Select(step => new JsonObject
        {
            ["requirement"] = step.Requirement,
            ["target_value"] = step.Target,
            ["rewards"] = new JsonArray([.. rewardsOf(step)]),
        })]),
    };

    /// <summary>Where it has nothing left to count.</summary>
    public int Most => Steps[^1].Target;
}

/// <param name="Rewards">As the world's data names them.</param>
internal sealed record ObjectiveStep(string Requirement, int Target, JsonNode Rewards);
