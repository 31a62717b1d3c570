using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How far a player is in something that the game teaches.</summary>
internal sealed class TutorialRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string List = "tutorials";

    public TutorialRecord(string symbol, string state) : this(new JsonObject { ["symbol"] = symbol, ["state"] = state })
    {
    }

    public string Symbol => Json.Text("symbol");

    /// <summary>The last step that he has come to.</summary>
    public string State => Json.Text("state");

    public static IReadOnlyList<TutorialRecord> Of(PlayerState player) => [.. player.Character[List].Objects().Select(progress => new TutorialRecord(progress))];

    /// <summary>Adds some to those of somebody who signs in only after this.</summary>
    public static void Add(PlayerState player, IEnumerable<TutorialRecord> progress) => player.Character[List] = ListOf([.. Of(player), .. progress]);

    /// <summary>Puts one in the place of what was known of the same.</summary>
    public static void Set(Call call, TutorialRecord progress) => call.Set(call.Character, List, ListOf([.. Of(call.Player).Where(known => known.Symbol != progress.Symbol), progress]));

    private static JsonArray ListOf(IEnumerable<TutorialRecord> all) => new([.. all.Select(progress => progress.Json.DeepClone())]);
}

/// <summary>What the world knows of something that the game teaches.</summary>
internal sealed class TutorialArchetype(JsonObject json)
{
    public string Symbol => json.Text("symbol");

    /// <summary>Whether it only shows a part of the game to those who come there for the first time.</summary>
    public bool IsVisit => json.Is("is_visit");

    /// <summary>Whether a new captain begins with it.</summary>
    public bool IsFirst => json.Is("is_npe");

    public JsonNode? Rewards => json["rewards"];

    /// <summary>Its steps, by name.</summary>
    public IReadOnlyList<string> States => [.. json["states"].Objects().Select(NameOf)];

    public static IEnumerable<TutorialArchetype> All(World world) => world["tutorials"].Objects().Select(tutorial => new TutorialArchetype(tutorial));

    /// <summary>What the player must have to do as a step asks him.</summary>
    public JsonObject? NeedsOf(string state) => json["states"].Objects().First(step => NameOf(step) == state)["needs"]?.AsObject();

    private static string NameOf(JsonObject step) => step.Text("state_id");
}
