using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a captain and a faction are to each other.</summary>
internal sealed class FactionRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const string List = "factions";

    private const string MissionRewards = "shuttle_mission_rewards";

    /// <summary>One whom the captain has met, and who thinks nothing of him yet.</summary>
    public static FactionRecord New(JsonObject archetype)
    {
        var (picture, representative) = (Records.Picture($"factions/{archetype.Text("symbol")}"), archetype.Text("representative"));
        return new(new JsonObject
        {
            ["id"] = archetype.Int("id"),
            ["name"] = archetype.Text("name"),
            ["reputation"] = 10,
            ["icon"] = picture,
            ["representative_icon"] = Records.Picture($"crew/{representative}"),
            ["representative_full_body"] = Records.Picture($"crew_full_body/{representative}"),
            ["reputation_icon"] = picture.DeepClone(),
            ["reputation_item_icon"] = picture.DeepClone(),
            ["home_system"] = archetype.Text("home_system"),
            ["shop_layout"] = FactionShops.LayoutOf(archetype.Text("symbol")),
            ["discovered"] = true,
        });
    }

    public JsonNode Name => Json["name"]!;
    public JsonNode Icon => Json["icon"]!;
    public string HomeSystem => Json.Text("home_system");
    public string ShopLayout { set => Set("shop_layout", value); }

    /// <summary>How well they think of the captain, and whether he has been to their home.</summary>
    public int Reputation { get => Json.Int("reputation"); set => Set("reputation", value); }
    public bool IsDiscovered { get => Json.Is("discovered"); set => Set("discovered", value); }

    /// <summary>What they give for a while for the events that were won for them.</summary>
    public IEnumerable<ThanksRecord> Thanks
    {
        get => Json["event_winner_rewards"].Objects().Select(thanks => new ThanksRecord(thanks));
        set => Set("event_winner_rewards", new JsonArray([.. value.Select(thanks => thanks.Json.DeepClone())]));
    }

    public static IEnumerable<FactionRecord> Of(PlayerState player, Call? call = null) => player.Character[List].Objects().Select(faction => new FactionRecord(faction, call));

    /// <summary>Those of somebody who signs in only after this.</summary>
    public static IEnumerable<FactionRecord> Untold(PlayerState player) => player.Character[List].Objects().Select(faction => new FactionRecord(faction) { IsUntold = true });

    /// <summary>The number of one whom the world has; null when it doesn't know the symbol.</summary>
    public static int? IdOf(World world, string symbol) => world.Find(List, symbol)?.Int("id");

    public string SymbolIn(World world) => world[List].WithId(Id)!.Text("symbol");

    /// <summary>What a mission for them brings, as the world has it.</summary>
    public static IEnumerable<JsonObject> RewardsOf(World world, int id) => world[List].WithId(id)![MissionRewards].Objects();

    public static FactionRecord? Find(Call call, int id) => call.Character[List].WithId(id) is { } faction ? new(faction, call) : null;

    /// <summary>Tells which item brings one of their missions.</summary>
    public void NameToken(int id, JsonObject item)
    {
        Set("shuttle_token_id", id);
        Set("shuttle_token_preview_item", item);
    }

    /// <summary>Answers with what their missions bring. The client asks for it when it first shows it, so it isn't part of the player.</summary>
    public void ShowRewards()
    {
        Call.Repeat(Json, "reputation");
        Call.Show(Json, MissionRewards, Call.World[List].WithId(Id)![MissionRewards]);
    }
}

/// <summary>What a faction gives on top while it is grateful.</summary>
internal sealed class ThanksRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Remains = "expires_in", Time = "time_modifier", Challenge = "cr_modifier";

    /// <summary>As an event promises it, for a week.</summary>
    /// <param name="prize">As the world's data has it.</param>
    public ThanksRecord(JsonNode prize, JsonArray rewards) : this(new JsonObject
    {
        [Remains] = 7 * 24 * 60 * 60,
        [Time] = prize.Number(Time, 1),
        [Challenge] = prize.Int(Challenge, 0),
        ["reward_modifier"] = 0,
        ["rewards"] = rewards,
    })
    {
    }

    public DateTimeOffset? End => MomentOf(Remains);

    /// <summary>By how much their missions are easier, and which part of the time they take.</summary>
    public int Ease => Json.Int(Challenge);
    public double TimeFactor => Json.Number(Time);
    public IEnumerable<JsonObject> Rewards => Json["rewards"].Objects();

    /// <summary>The same until another moment.</summary>
    public ThanksRecord Until(DateTimeOffset end)
    {
        var other = new ThanksRecord(Json.DeepClone().AsObject());
        other.Set(Remains, Moment.CountDown(end));
        return other;
    }
}
