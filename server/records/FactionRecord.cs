using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What a captain and a faction are to each other.</summary>
internal sealed class FactionRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    private const string List = "factions";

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

    public static FactionRecord? Find(Call call, int id) => call.Character[List].WithId(id) is { } faction ? new(faction, call) : null;

    /// <summary>Tells which item brings one of their missions.</summary>
    public void NameToken(int id, JsonObject item)
    {
        Set("shuttle_token_id", id);
        Set("shuttle_token_preview_item", item);
    }

    /// <summary>Answers with what their missions bring. The client asks for it when it first shows it, so it isn't part of the player.</summary>
    public void ShowRewards(JsonNode? rewards)
    {
        Call.Repeat(Json, "reputation");
        Call.Show(Json, "shuttle_mission_rewards", rewards);
    }
}

/// <summary>What a faction gives on top while it is grateful.</summary>
internal sealed class ThanksRecord(JsonObject json) : WireRecord(json, call: null)
{
    public DateTimeOffset? End => MomentOf("expires_in");
    public IEnumerable<JsonObject> Rewards => Json["rewards"].Objects();

    /// <summary>The same until another moment.</summary>
    public ThanksRecord Until(DateTimeOffset end)
    {
        var other = new ThanksRecord(Json.DeepClone().AsObject());
        other.Set("expires_in", Moment.CountDown(end));
        return other;
    }
}
