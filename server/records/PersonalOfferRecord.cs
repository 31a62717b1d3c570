using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What is offered to one player alone.</summary>
internal sealed class PersonalOfferRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string Key = "adaptive_offer";

    /// <param name="offer">As the stores of the world have it.</param>
    public PersonalOfferRecord(int number, ListingPlan offer, IEnumerable<JsonObject> items, DateTimeOffset end) : this(new JsonObject
    {
        ["bundle"] = offer.Symbol,
        ["symbol"] = $"{offer.Symbol}_{number}",
        ["items"] = new JsonArray([.. items]),
        ["purchases_remaining"] = 1,
        ["time_remaining"] = Moment.CountDown(end),
        ["title"] = offer.Title,
        ["title_2"] = offer.SecondTitle,
        ["subtitle"] = offer.Subtitle,
    })
    {
    }

    /// <summary>Which of the world's offers it is; empty once it was declined.</summary>
    public string Offer { get => Json.Text("bundle", ""); set => Set("bundle", value); }

    public IEnumerable<JsonObject> Items => Json["items"].Objects();

    /// <summary>How often it can still be had, and until when.</summary>
    public int Left { get => Json.Int("purchases_remaining", 0); set => Set("purchases_remaining", value); }
    public DateTimeOffset? End => MomentOf("time_remaining");

    public static PersonalOfferRecord? Of(Call call) => call.Account[Key] is JsonObject offer ? new(offer, call) : null;

    public static void Set(Call call, PersonalOfferRecord offer) => call.Set(call.Account, Key, offer.Json);

    public static void Repeat(Call call) => call.Repeat(call.Account, Key);
}
