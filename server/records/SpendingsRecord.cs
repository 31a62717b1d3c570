using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What the player has spent since he last chose a legend for it.</summary>
internal sealed class SpendingsRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Key = "spendings_tracker";

    public int Spent { get => Json.Int("current_progress"); set => Set("current_progress", value); }

    /// <summary>What a legend takes.</summary>
    public int Needed { get => Json.Int("total_progress"); set => Set("total_progress", value); }

    public static SpendingsRecord? Of(Call call) => call.Character[Key] is JsonObject spendings ? new(spendings, call) : null;

    /// <summary>Gives somebody who signs in only after this the price that a legend has for everybody.</summary>
    public static void Renew(PlayerState player, World world) =>
        new SpendingsRecord(player.Character[Key]!.AsObject()) { IsUntold = true }.Needed = new SpendingsRecord(world["start"]["character"]![Key]!.AsObject()).Needed;
}
