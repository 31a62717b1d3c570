using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The station that the player's fleet builds, without its rooms.</summary>
internal sealed class StarbaseRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string List = "starbase", NextGifts = "next_starbase_donation_reset";

    public StarbaseRecord(int id) : this(new JsonObject { ["id"] = id, ["symbol"] = List })
    {
    }

    /// <summary>What its rooms are built of.</summary>
    public IEnumerable<JsonObject> Items { set => Set("fleet_items", new JsonArray([.. value])); }

    /// <summary>How many things everybody may give in a day, and how many the player has given.</summary>
    public int MostGifts { get => Json.Int("donation_limit"); set => Set("donation_limit", value); }
    public int Gifts { get => Json.Int("donations_today"); set => Set("donations_today", value); }

    /// <summary>The price of giving more.</summary>
    public JsonObject GiftsPrice { get => Json["donation_reset_cost"]!.AsObject(); set => Set("donation_reset_cost", value); }

    /// <summary>The prisms that save so many seconds of building.</summary>
    public int HastePrice { get => Json.Int("acceleration_cost"); set => Set("acceleration_cost", value); }
    public int HasteSeconds { get => Json.Int("acceleration_rate"); set => Set("acceleration_rate", value); }

    /// <summary>The rooms that sort what is left over.</summary>
    public IEnumerable<string> Reclaimers { set => Set("reclamator_rooms", new JsonArray([.. value.Select(symbol => JsonValue.Create(symbol))])); }

    /// <summary>Null without a fleet.</summary>
    public static StarbaseRecord? Find(PlayerState player, Call? call = null) => player.Character[List].Objects().Select(station => new StarbaseRecord(station, call)).FirstOrDefault();

    public static StarbaseRecord Of(Call call) => Find(call.Player, call) ?? throw new GameError(400, "You are in no fleet");

    /// <summary>The station of a sample player.</summary>
    public static void Give(PlayerState player, StarbaseRecord station) => player.Character[List] = new JsonArray(station.Json);

    /// <summary>Says which station the player has before him; null for none.</summary>
    public static void Set(Call call, StarbaseRecord? station) => call.Set(call.Character, List, station is null ? new JsonArray() : new JsonArray(station.Json));

    /// <summary>When the player may give again; null when he has never given.</summary>
    public static DateTimeOffset? EndOfGifts(Call call) => call.Character[NextGifts] is { } moment ? Moment.Read(moment) : null;
    public static void SetEndOfGifts(Call call, DateTimeOffset moment) => call.Set(call.Character, NextGifts, Moment.CountDown(moment));

    /// <summary>Answers with the station and its rooms.</summary>
    public static void Repeat(Call call) => call.Repeat(call.Character, List, StarbaseRoomRecord.List);
}
