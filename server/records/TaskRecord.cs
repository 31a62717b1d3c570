using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something to do today, or once: as a player has it, or as the world knows it.</summary>
internal sealed class TaskRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string List = "daily_activities", Today = "daily", Once = "one_time";
    private const string Needed = "needs", Before = "veteran", HasClaimed = "veteran_has_claimed";

    /// <summary>One for a player, made of what the world knows.</summary>
    /// <param name="isVeteran">Whether the player is in the middle of the game, where some are under way or done.</param>
    public TaskRecord(World world, TaskRecord known, int id, bool isVeteran) : this(known.Json.DeepClone().AsObject())
    {
        Json.Remove(Before);
        Json.Remove(Needed);
        Json.Remove(HasClaimed);
        Set("id", id);
        Set("name", known.Description);
        // Clients tell by themselves how far it is.
        Set("status", "");
        Set("icon", Records.Picture($"daily_activities/{known.Category}"));
        Set("lifetime", known.Json.Text("lifetime", Today));
        Set("rewards", isVeteran && known.Json.Is(HasClaimed) ? new JsonArray() : new JsonArray([.. Offers.All(world, known.Json["rewards"]!)]));
    }

    /// <summary>The deed that it counts.</summary>
    public string Category => Json.Text("category");

    /// <summary>Whether it goes with the day. The others are done once, and count from the first day on, though they are shown later.</summary>
    public bool IsForToday => Json.Text("lifetime") == Today;
    public bool IsForOnce => Json.Text("lifetime") == Once;

    public int MinLevel => Json.Int("min_level");

    /// <summary>How far a player in the middle of the game is with it; null when the world doesn't say.</summary>
    public int? Sample => (int?)Json[Before];

    /// <summary>What has to be there for it: "fleet", "event", or an event of a kind.</summary>
    public string Needs => Json.Text(Needed, "");

    /// <summary>Also its name.</summary>
    public string Description
    {
        get => Json.Text("description");
        set
        {
            Change("name", value);
            Change("description", value);
        }
    }

    public int Goal => Json.Int("goal");
    public int Progress { get => Json.Int("progress", 0); set => Change("progress", value); }

    /// <summary>Whether a place in a ranking is to be reached. The first one is the best, and 0 is none.</summary>
    public bool IsRank => Category.EndsWith("rank", StringComparison.Ordinal);

    public bool IsDone => IsRank ? Progress > 0 && Progress <= Goal : Progress >= Goal;

    /// <summary>None once they have been claimed.</summary>
    public IEnumerable<JsonObject> Rewards { get => Json["rewards"].Objects(); set => Change("rewards", new JsonArray([.. value])); }

    /// <summary>Whether another counts the same, for as long.</summary>
    public bool IsLike(TaskRecord other) => Category == other.Category && Json.Text("lifetime") == other.Json.Text("lifetime");

    public static IReadOnlyList<TaskRecord> Of(PlayerState player, Call? call = null) => [.. player.Character[List].Objects().Select(task => new TaskRecord(task, call))];

    public static void Add(Call call, TaskRecord task) => call.Add(call.Character[List]!.AsArray(), task);

    /// <summary>Answers with all of them, and with when others come.</summary>
    public static void Repeat(Call call) => call.Repeat(call.Character, List, "next_daily_activity_reset");

    /// <summary>Clients forget the category of a task that changes without naming it.</summary>
    private void Change(string key, JsonNode value)
    {
        Set(key, value);
        if (Owner is not null)
            Call.Show(Json, "category", Category);
    }
}
