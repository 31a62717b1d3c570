using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How many of the crew there is room for aboard. It stands in the captain's own record.</summary>
internal sealed class CrewRoomRecord(JsonObject captain, Call? call = null) : WireRecord(captain, call)
{
    private const string Most = "crew_limit", NextPrice = "next_crew_limit_increase_cost", Grows = "can_purchase_crew_limit_increase";

    public int Limit { get => Json.Int(Most); set => Set(Most, value); }

    /// <summary>Whether there is more to be had, how much at a time, and for what.</summary>
    public bool CanGrow { get => Json.Is(Grows); set => Set(Grows, value); }
    public int Growth => Json.Int("crew_limit_increase_per_purchase");
    public PriceRecord Price { get => new(Json[NextPrice]!.AsObject()); set => Set(NextPrice, value.Json); }

    public static CrewRoomRecord Of(Call call) => new(call.Character, call);

    public void Repeat() => Call.Repeat(Json, Most, NextPrice, Grows);
}
