using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Whether the arena is open, and when that changes.</summary>
internal sealed class ArenaTimerRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Key = "pvp_timer", Tickets = "pvp_tickets", NextSpending = "spend_in";

    public bool IsOpen { get => Json.Is("pvp_allowed"); set => Set("pvp_allowed", value); }
    public DateTimeOffset Changes { get => MomentOf("changes_in")!.Value; set => Set("changes_in", Moment.CountDown(value)); }

    public static ArenaTimerRecord Of(Call call) => new(call.Character[Key]!.AsObject(), call);

    public static void Give(PlayerState player, DateTimeOffset closes) =>
        player.Character[Key] = new ArenaTimerRecord(new() { ["supports_rewarding"] = true }) { IsOpen = true, Changes = closes }.Json;

    /// <summary>Until when the player may not fight, after he has given up; null when he never has.</summary>
    public static DateTimeOffset? PauseOf(Call call) => call.Character[Tickets]![NextSpending] is JsonObject pause ? Moment.Read(pause) : null;
    public static void Pause(Call call, DateTimeOffset end) => call.Set(call.Character[Tickets]!.AsObject(), NextSpending, Moment.CountDown(end));

    /// <summary>Answers how it stands.</summary>
    public void Repeat() => Call.Repeat(Json, "pvp_allowed", "changes_in");
}
