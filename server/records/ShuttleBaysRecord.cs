using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How many shuttles can be away at a time. It stands in the captain's own record.</summary>
internal sealed class ShuttleBaysRecord(JsonObject captain, Call? call = null) : WireRecord(captain, call)
{
    public int Count { get => Json.Int("shuttle_bays"); set => Set("shuttle_bays", value); }

    /// <summary>Whether there is room for another, and what it costs.</summary>
    public bool CanGrow { get => Json.Is("can_purchase_shuttle_bay"); set => Set("can_purchase_shuttle_bay", value); }
    public PriceRecord Price => new(Json["next_shuttle_bay_cost"]!.AsObject(), Owner);

    public static ShuttleBaysRecord Of(Call call) => new(call.Character, call);
}
