using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How far a captain is on the mission into the continuum.</summary>
internal sealed class ContinuumProgressRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Key = "continuum_progress";

    /// <summary>That of somebody who sets out.</summary>
    public ContinuumProgressRecord(int mission) : this(new JsonObject
    {
        ["id"] = 1,
        ["mission_id"] = mission,
        ["state"] = MissionState.Started,
        ["claimed_chain_rewards"] = new JsonArray(),
        ["current_quest_id"] = 0,
        ["reset_count"] = 0,
    }) => IsUntold = true;

    /// <summary>The levels whose rewards the captain has, counted from 1.</summary>
    public IReadOnlyList<int> Claimed { get => [.. Json["claimed_chain_rewards"].Ints()]; set => Set("claimed_chain_rewards", new JsonArray([.. value.Select(level => JsonValue.Create(level))])); }

    /// <summary>The conflict that is next; 0 when all have been won.</summary>
    public int NextQuest { set => Set("current_quest_id", value); }

    public int Resets { get => Json.Int("reset_count", 0); set => Set("reset_count", value); }

    /// <summary>Null for whom the continuum hasn't begun.</summary>
    public static ContinuumProgressRecord? Of(PlayerState player, Call? call = null) => player.Character[Key] is JsonObject progress ? new(progress, call) : null;

    public static ContinuumProgressRecord Of(Call call) => Of(call.Player, call)!;

    public static void Set(Call call, ContinuumProgressRecord progress) => call.Set(call.Character, Key, progress.Json);

    /// <summary>Gives it to somebody who signs in only after this.</summary>
    public static void Put(PlayerState player, ContinuumProgressRecord progress) => player.Character[Key] = progress.Json;

    public static void Repeat(Call call) => call.Repeat(call.Character, Key);
}
