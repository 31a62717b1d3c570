/*
 * Keeps a player's prize wheel among the data of the character: the cost of the next spin, the
 * time of its reset and the prizes, each marked once it is won. A wheel is built without a call,
 * stored with Put and from then on read with Of, whose view carries the call, so that changes
 * become part of the reply.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The prize wheel, as it is for a player.</summary>
internal sealed class WheelRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Key = "zarvo", List = "drops";

    /// <param name="price">As <see cref="Price"/>.</param>
    public WheelRecord(int id, PriceRecord? price, DateTimeOffset end, IEnumerable<WheelPrizeRecord> prizes) : this(new JsonObject
    {
        ["id"] = id,
        ["next_spin_cost"] = price?.Json,
        ["seconds_to_reset"] = Moment.CountDown(end),
        [List] = new JsonArray([.. prizes.Select(prize => prize.Json)]),
    })
    {
    }

    /// <summary>That of the next spin; null when everything has been won.</summary>
    public PriceRecord? Price { get => Json["next_spin_cost"] is JsonObject price ? new(price) : null; set => Set("next_spin_cost", value?.Json); }

    public DateTimeOffset? End { get => MomentOf("seconds_to_reset"); set => Set("seconds_to_reset", value is { } end ? Moment.CountDown(end) : null); }

    /// <summary>
    /// Hands the owner on, so that marking a prize as won goes through the same call as the wheel.
    /// The list is made anew at each reading; prizes are added with Add.
    /// </summary>
    public IReadOnlyList<WheelPrizeRecord> Prizes => [.. Json[List].Objects().Select(prize => new WheelPrizeRecord(prize, Owner))];

    /// <summary>
    /// Null as long as no wheel has been put there.
    /// </summary>
    public static WheelRecord? Of(Call call) => call.Character[Key] is JsonObject wheel ? new(wheel, call) : null;

    public static void Put(Call call, WheelRecord wheel) => call.Set(call.Character, Key, wheel.Json);

    public void Add(WheelPrizeRecord prize) => Add(List, prize);

    /// <summary>Answers with it as it is.</summary>
    public void Repeat() => Call.Repeat(Call.Character, Key);
}

internal sealed class WheelPrizeRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public WheelPrizeRecord(int id, JsonObject reward) : this(new JsonObject { ["id"] = id, ["reward"] = reward, ["claimed"] = false })
    {
    }

    public RewardRecord Reward => new(Json["reward"]!.AsObject());
    public bool IsWon { get => Json.Is("claimed"); set => Set("claimed", value); }
}
