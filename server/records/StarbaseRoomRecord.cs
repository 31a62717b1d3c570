using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A room of a starbase: as the player has it, or only how far it is, which is kept of the fleets that he has left.</summary>
internal sealed class StarbaseRoomRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const string List = "starbase_rooms";

    private const string Steps = "upgrades";

    public StarbaseRoomRecord(int id, string symbol) : this(new JsonObject { ["id"] = id, ["room_type_id"] = id, ["symbol"] = symbol })
    {
    }

    public int Type => Json.Int("room_type_id");
    public string Symbol => Json.Text("symbol");
    public string Name { get => Json.Text("name"); set => Set("name", value); }
    public string Description
    {
        set
        {
            Set("short_description", value);
            Set("description", value);
        }
    }

    public string Background { set => Set("background", value); }

    public int Level { get => Json.Int("level", 0); set => Set("level", value); }
    public int MaxLevel { get => Json.Int("max_level"); set => Set("max_level", value); }

    /// <summary>Whether the next level is being built, and until when.</summary>
    public bool IsBuilding { get => Json.Is("locked"); set => Set("locked", value); }
    public DateTimeOffset? Finish { get => MomentOf("upgrade_finish_in"); set => Set("upgrade_finish_in", value is { } moment ? Moment.CountDown(moment) : null); }

    /// <summary>An officer asks everybody to give for it.</summary>
    public bool IsRecommended { get => Json.Is("recommended"); set => Set("recommended", value); }

    /// <summary>One for each level, from 0 on.</summary>
    public IEnumerable<RoomStepRecord> Upgrades { get => Json[Steps].Objects().Select(step => new RoomStepRecord(step)); set => Set(Steps, new JsonArray([.. value.Select(step => step.Json)])); }

    /// <summary>What the next level takes; nothing for a room that has all.</summary>
    public IEnumerable<RoomCostRecord> Costs => Level >= MaxLevel ? [] : Next.Costs;

    /// <summary>What has been given for it, by the place of each cost.</summary>
    public IReadOnlyList<int> Given => Json[Steps] is null ? [.. Json["points"].Ints()] : [.. Costs.Select(cost => cost.Given)];

    public TimeSpan BuildingTime => Next.Time;
    public bool IsReady => !IsBuilding && Level < MaxLevel && Costs.All(cost => cost.Missing == 0);

    private RoomStepRecord Next => Upgrades.ElementAt(Level + 1);

    public static IEnumerable<StarbaseRoomRecord> Of(Call call) => Of(call.Player, call);

    public static IEnumerable<StarbaseRoomRecord> Of(PlayerState player, Call? call = null) => player.Character[List].Objects().Select(room => new StarbaseRoomRecord(room, call));

    /// <summary>The rooms of a sample player.</summary>
    public static void Give(PlayerState player, IEnumerable<StarbaseRoomRecord> rooms) => player.Character[List] = new JsonArray([.. rooms.Select(room => room.Json)]);

    public static void Replace(Call call, IEnumerable<StarbaseRoomRecord> rooms) => call.Set(call.Character, List, new JsonArray([.. rooms.Select(room => room.Json)]));

    /// <summary>Only how far a room is.</summary>
    public static StarbaseRoomRecord State(int level, bool isRecommended, IEnumerable<int> given) =>
        new(new JsonObject { ["level"] = level, ["recommended"] = isRecommended, ["points"] = new JsonArray([.. given.Select(points => JsonValue.Create(points))]) });

    /// <summary>The same of this one.</summary>
    public StarbaseRoomRecord ToState()
    {
        var state = State(Level, IsRecommended, Given);
        (state.Json["symbol"], state.Finish) = (Symbol, Finish);
        return state;
    }

    /// <summary>Puts things into it, as far as they are wanted. Fewer than none are taken out.</summary>
    public void Put(string item, int quantity)
    {
        var steps = Json[Steps]!.DeepClone().AsArray();
        new RoomStepRecord(steps[Level + 1]!.AsObject()).Costs.First(cost => cost.Item == item).Put(quantity);
        Set(Steps, steps);
    }

    public void Repeat() => Call.Repeat(Call.Character, List);
}
