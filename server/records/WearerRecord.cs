using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Somebody who can wear equipment of the continuum, aboard or in the vault.</summary>
internal abstract class WearerRecord(JsonObject json, Call? call) : WireRecord(json, call)
{
    /// <summary>Points of the continuum, which open places for what is worn there.</summary>
    public int Zentrits { get => Json.Int("zentrits"); set => Set("zentrits", value); }

    // The client clears all slots when it hears of them, so they are always told together.
    public IReadOnlyList<RelikitPiece> Relikits
    {
        get => [.. (Json["relikit"]?.AsArray() ?? []).Zip(Json["relikit_expiration"]?.AsArray() ?? [], (piece, end) => new RelikitPiece((int)piece![0]!, (int)piece[1]!, end![1]!))];
        set
        {
            Set("relikit", new JsonArray([.. value.Select(piece => new JsonArray(piece.Slot, piece.ItemId))]));
            Set("relikit_expiration", new JsonArray([.. value.Select(piece => new JsonArray(piece.Slot, piece.End.DeepClone()))]));
        }
    }
}

/// <param name="End">As <see cref="Moment.CountDown(DateTimeOffset)"/> writes it.</param>
internal sealed record RelikitPiece(int Slot, int ItemId, JsonNode End);
