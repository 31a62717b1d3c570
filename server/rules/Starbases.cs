using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The station that the player's fleet builds. world/starbase.json says what its rooms want and give. Each fleet has one of its own, and
/// finds it again as it was; the others give and build there, too.
/// </summary>
internal static class Starbases
{
    public const int MostLevels = 5;

    private const string Base = "starbase", Rooms = "starbase_rooms", Caps = "starbase_buffs_cap_hash";

    /// <summary>The fleet whose starbase the player has before him, and the rooms of those that he has left.</summary>
    private const string Held = "starbase_of", Left = "starbases_left";

    /// <summary>What the player had given when he left a fleet: it counts in the next one, too.</summary>
    private const string Given = "starbase_given";

    private const int HoursBetweenGifts = 24;
    private const int GivenByVeterans = 6;

    // For each level, by the place of the item in the room's list.
    private static readonly int[] _wanted = [60, 45, 30];

    private const int HoursPerLevel = 2;

    /// <summary>Completes the starbase of a player in the middle of the game, whose data says how far each room is.</summary>
    public static void Fill(PlayerState player, World world)
    {
        var (fleet, given) = (player.FleetId, player.Character[Rooms].Objects().ToList());
        if (fleet == 0)
            return;
        var rooms = RoomsOf(world, given.Count == 0 ? null : given, player.Fleet!.StarbaseLevel);
        player.Character[Base] = new JsonArray(Station(world, player.Character[Base]?.AsArray().FirstOrDefault().Int("donations_today", 0) ?? GivenByVeterans));
        player.Character["starbase_buffs"] = Effects(rooms, world);
        player.Character[Caps] = Limits(world);
        player.Character[Rooms] = rooms;
        player.Hidden[Held] = fleet;
    }

    /// <summary>Brings the starbase of the fleet that the player has come to, and takes that of the one he has left.</summary>
    public static void Move(Call call)
    {
        var (fleet, held) = (call.Player.FleetId, call.Player.Hidden.Int(Held, 0));
        if (fleet == held)
            return;
        if (held != 0)
        {
            call.Remember(Left, $"{held}", new JsonArray([.. call.Character[Rooms].Objects().Select(StateOf)]));
            call.Remember(Given, call.Character[Base].Objects().Sum(station => station.Int("donations_today")));
            // Clients forget it by themselves when they hear that the fleet is another.
            call.Set(call.Character, Rooms, new JsonArray());
            call.Set(call.Character, Base, new JsonArray());
        }
        if (fleet != 0)
        {
            var record = call.Fleets.Find(fleet)!;
            call.Set(call.Character, Rooms, RoomsOf(call.World, call.Player.Hidden[Left]?[$"{fleet}"]?.AsArray().Objects().ToList(), record.StarbaseLevel, record.IsFounded));
            call.Set(call.Character, Base, new JsonArray(Station(call.World, call.Player.Hidden.Int(Given, 0))));
            if (call.Character["next_starbase_donation_reset"] is not { } reset || Moment.Read(reset) <= call.Now)
                RenewGifts(call);
        }
        call.Remember(Held, fleet);
        Strengthen(call);
    }

    /// <summary>Gives a room what it still wants of an item, and no more.</summary>
    public static void Give(Call call, JsonObject room, int item, int quantity)
    {
        var station = Station(call);
        var wanted = Costs(room).FirstOrDefault(cost => cost.Text("item_symbol") == call.World["items"].WithId(item)?.Text("symbol"));
        quantity = Math.Min(quantity, wanted is null ? 0 : Missing(wanted));
        if (room.Is("locked") || quantity < 1)
            throw new GameError(400, "The room doesn't need this any more");
        if (station.Int("donations_today") + quantity > station.Int("donation_limit"))
            throw new GameError(400, "You have given enough for today");
        Inventory.Take(call, item, quantity);
        Put(call, room, wanted!.Text("item_symbol"), quantity);
        call.Set(station, "donations_today", station.Int("donations_today") + quantity);
        call.Did("starbase_donation", quantity);
    }

    /// <summary>Puts things into a room, whoever they are from.</summary>
    public static void Put(Call call, JsonObject room, string item, int quantity)
    {
        var upgrades = room["upgrades"]!.DeepClone().AsArray();
        var cost = upgrades[room.Int("level") + 1]!["cost"].Objects().First(cost => cost.Text("item_symbol") == item);
        cost["points"] = (int)Math.Clamp((long)cost.Int("points") + quantity, 0, cost.Int("quantity"));
        call.Set(room, "upgrades", upgrades);
    }

    public static void Recommend(Call call, JsonObject room, bool isRecommended)
    {
        if (!IsOfficer(call))
            throw new GameError(403, "Your rank doesn't allow this");
        call.Set(room, "recommended", isRecommended);
    }

    /// <summary>Everybody may start the rooms that sort what is left over. These wait until nothing else is being built.</summary>
    public static void Build(Call call, JsonObject room)
    {
        var isFree = IsReclaimer(call.World, room);
        if (!isFree && !IsOfficer(call))
            throw new GameError(403, "Your rank doesn't allow this");
        if (!IsReady(room))
            throw new GameError(400, "The room isn't ready");
        if (isFree && call.Character[Rooms].Objects().Any(other => other.Is("locked")))
            throw new GameError(400, "Another room is being built");
        Begin(call, room, call.Now);
    }

    /// <summary>Opens what has been built. Maybe somebody else has done so just before.</summary>
    public static void Complete(Call call, JsonObject room)
    {
        if (room["upgrade_finish_in"] is { } finish && Moment.Read(finish) > call.Now)
            throw new GameError(400, "The room isn't finished");
        if (room.Is("locked"))
            Rise(call, room, room.Int("level") + 1);
        call.Repeat(call.Character, Rooms);
    }

    public static void SpeedUp(Call call, JsonObject room)
    {
        if (room["upgrade_finish_in"] is not { } finish || Moment.Read(finish) <= call.Now)
            throw new GameError(400, "Nothing is being built here");
        Wallet.Pay(call, "premium_purchasable", Station(call).Int("acceleration_cost"));
        call.Set(room, "upgrade_finish_in", Moment.CountDown(Moment.Read(finish).AddSeconds(-Station(call).Int("acceleration_rate"))));
    }

    /// <summary>Lets the player give again, in his time or because he has paid for it.</summary>
    public static void RenewGifts(Call call)
    {
        call.Set(Station(call), "donations_today", 0);
        call.Set(call.Character, "next_starbase_donation_reset", Moment.CountDown(call.Now.AddHours(HoursBetweenGifts)));
    }

    /// <summary>Brings a room to a level. What the reclaimer has made of the rest is in the mail.</summary>
    public static void Rise(Call call, JsonObject room, int level)
    {
        var hasRisen = level > room.Int("level");
        call.Set(room, "level", Math.Clamp(level, 0, MostLevels));
        call.Set(room, "locked", false);
        call.Set(room, "upgrade_finish_in", null);
        var (fleet, sum) = (call.Fleet!, call.Character[Rooms].Objects().Sum(each => each.Int("level")));
        FleetGroup.Change(call, fleet.Id, group => group.StarbaseLevel = sum);
        fleet.StarbaseLevel = sum;
        Strengthen(call);
        if (hasRisen && Definition(call.World, room)["crate"] is { } crate)
            Mail.Send(call, new() { ["reason"] = "GAME.REWARD", ["subject"] = "The reclaimer has finished", ["text"] = "Out came this, and a surprising number of spoons.", ["rewards"] = crate.DeepClone() });
    }

    /// <summary>Tears all down to the first plank.</summary>
    public static void Clear(Call call)
    {
        foreach (var room in call.Character[Rooms].Objects().ToList())
        {
            call.Set(room, "upgrades", Upgrades(call.World, Definition(call.World, room), new()));
            call.Set(room, "recommended", false);
            Rise(call, room, 0);
        }
    }

    /// <summary>What the others do meanwhile: they give, mostly where it is asked for, and their officers build what has waited for long.</summary>
    public static void GoOn(Call call, DateTimeOffset since)
    {
        const int MostSteps = 200;
        const double GiftsAMinute = 0.012, Patience = 240;
        var (fleet, minutes) = (call.Player.Hidden.Int(Held, 0), (call.Now - since).TotalMinutes);
        if (fleet == 0)
            return;
        var (steps, givers) = (Math.Clamp((int)minutes, 1, MostSteps), call.Captains.In(fleet).Count());
        var step = minutes / steps;
        for (var i = 1; i <= steps; i++)
        {
            var at = since.AddMinutes(step * i);
            foreach (var done in call.Character[Rooms].Objects().Where(room => room.Is("locked") && Moment.Read(room["upgrade_finish_in"]!) <= at).ToList())
                Rise(call, done, done.Int("level") + 1);
            var isBuilding = call.Character[Rooms].Objects().Any(room => room.Is("locked"));
            if (call.Random.NextDouble() < step / Patience && call.Character[Rooms].Objects().FirstOrDefault(room => IsReady(room) && !(isBuilding && IsReclaimer(call.World, room))) is { } ready)
                Begin(call, ready, at);
            var gifts = givers * GiftsAMinute * step;
            Help(call, (int)gifts + (call.Random.NextDouble() < gifts % 1 ? 1 : 0));
        }
    }

    public static JsonObject Station(Call call) => call.Character[Base]?.AsArray().FirstOrDefault()?.AsObject() ?? throw new GameError(400, "You are in no fleet");

    public static IEnumerable<JsonObject> Costs(JsonObject room) => room.Int("level") >= room.Int("max_level") ? [] : room["upgrades"]![room.Int("level") + 1]!["cost"].Objects();

    private static void Help(Call call, int gifts)
    {
        var open = call.Character[Rooms].Objects().Where(room => !room.Is("locked") && Costs(room).Any(cost => Missing(cost) > 0)).ToList();
        if (gifts == 0 || open.Count == 0)
            return;
        var room = open.Find(room => room.Is("recommended")) is { } asked && call.Random.Next(4) > 0 ? asked : open[call.Random.Next(open.Count)];
        var wanted = Costs(room).Where(cost => Missing(cost) > 0).ToList();
        Put(call, room, wanted[call.Random.Next(wanted.Count)].Text("item_symbol"), gifts);
    }

    private static void Begin(Call call, JsonObject room, DateTimeOffset at)
    {
        call.Set(room, "locked", true);
        call.Set(room, "upgrade_finish_in", Moment.CountDown(at.AddSeconds(room["upgrades"]![room.Int("level") + 1]!.AsObject().Int("time_to_upgrade"))));
    }

    private static void Strengthen(Call call)
    {
        call.Set(call.Character, "starbase_buffs", Effects(call.Character[Rooms]?.AsArray() ?? [], call.World));
        call.Set(call.Character, Caps, Limits(call.World));
        Buffs.Update(call);
    }

    /// <summary>What all rooms together do for the crew.</summary>
    private static JsonArray Effects(JsonArray rooms, World world) => new([.. rooms.Objects().Where(room => room.Int("level") > 0).SelectMany(room =>
        Definition(world, room)["effects"].Objects().Select(effect => new JsonObject
        {
            ["bridge_id"] = 0,
            ["name"] = effect.Text("name"),
            ["short_name"] = effect.Text("name"),
            ["icon"] = Icon(effect),
            ["flavor"] = effect.Text("flavor"),
            ["operator"] = effect.Text("operator"),
            ["value"] = Value(effect, room.Int("level")),
            ["stat"] = effect.Text("stat"),
            // Each level is something new to be seen.
            ["symbol"] = $"{effect.Text("stat")}_starbase_{room.Int("level")}",
        }))]);

    /// <summary>What each buff is at most, when its room has all levels.</summary>
    public static JsonObject Limits(World world) => new(Definitions(world).SelectMany(room => room["effects"].Objects())
        .Select(effect => KeyValuePair.Create($"{effect.Text("stat")},{effect.Text("operator")}", (JsonNode?)Value(effect, MostLevels))));

    private static JsonObject Station(World world, int givenToday)
    {
        var station = world[Base].AsObject();
        return new()
        {
            ["id"] = station.Int("id"),
            ["symbol"] = Base,
            ["fleet_items"] = new JsonArray([.. station["items"].Texts().Select(symbol =>
            {
                var archetype = world.Find("items", symbol)!;
                return Records.Item(archetype, archetype.Int("id"), 0);
            })]),
            ["donation_limit"] = station.Int("donation_limit"),
            ["donations_today"] = givenToday,
            ["donation_reset_cost"] = station["donation_reset_cost"]!.DeepClone(),
            ["acceleration_cost"] = station.Int("acceleration_cost"),
            ["acceleration_rate"] = station.Int("acceleration_rate"),
            ["reclamator_rooms"] = new JsonArray([.. Definitions(world).Where(room => room["crate"] is not null).Select(room => JsonValue.Create(room.Text("symbol")))]),
        };
    }

    /// <param name="states">As the player knows the rooms. When he has never seen them, the levels of the fleet are shared among them.</param>
    /// <param name="isNew">Whether the player has founded the fleet, so that nobody has given anything yet.</param>
    private static JsonArray RoomsOf(World world, List<JsonObject>? states, int levels, bool isNew = false)
    {
        var count = Definitions(world).Count();
        return new([.. Definitions(world).Select((room, i) => Room(world, room, states is null ? Begun(i) : states.Find(state => state.Text("symbol") == room.Text("symbol"))))]);

        // The others have been at work before.
        JsonObject Begun(int place)
        {
            var level = Math.Min(MostLevels, levels / count + (place < levels % count ? 1 : 0));
            return new()
            {
                ["level"] = level,
                ["recommended"] = place == 0,
                ["points"] = new JsonArray([.. _wanted.Select((wanted, item) => JsonValue.Create(isNew ? 0 : (level + 1) * wanted * ((place * 3 + item * 2 + 4) % 7) / 8))]),
            };
        }
    }

    /// <param name="state">Its "level", and what has been given for the next one as "points"; null for a room that is still to be built.</param>
    private static JsonObject Room(World world, JsonObject definition, JsonObject? state) => new()
    {
        ["id"] = definition.Int("id"),
        ["room_type_id"] = definition.Int("id"),
        ["symbol"] = definition.Text("symbol"),
        ["name"] = definition.Text("name"),
        ["max_level"] = MostLevels,
        ["short_description"] = definition.Text("description"),
        ["description"] = definition.Text("description"),
        ["level"] = state.Int("level", 0),
        ["locked"] = state?["upgrade_finish_in"] is not null,
        ["upgrade_finish_in"] = state?["upgrade_finish_in"]?.DeepClone(),
        ["recommended"] = state.Is("recommended"),
        ["upgrades"] = Upgrades(world, definition, state is null ? new() : state["upgrades"] is null ? state : StateOf(state)),
        ["background"] = definition.Text("picture"),
    };

    private static JsonObject StateOf(JsonObject room) => new()
    {
        ["symbol"] = room.Text("symbol"),
        ["level"] = room.Int("level"),
        ["recommended"] = room.Is("recommended"),
        ["upgrade_finish_in"] = room["upgrade_finish_in"]?.DeepClone(),
        ["points"] = new JsonArray([.. Costs(room).Select(cost => JsonValue.Create(cost.Int("points")))]),
    };

    private static JsonArray Upgrades(World world, JsonObject definition, JsonObject state) => new([.. Enumerable.Range(0, MostLevels + 1).Select(level => new JsonObject
    {
        ["name"] = definition.Text("name"),
        ["short_description"] = definition.Text("description"),
        ["description"] = definition.Text("description"),
        ["time_to_upgrade"] = level * HoursPerLevel * 3600,
        ["buffs"] = new JsonArray([.. definition["effects"].Objects().Where(_ => level > 0).Select((effect, i) => new JsonObject
        {
            ["id"] = definition.Int("id") * 100 + level * 10 + i,
            ["symbol"] = effect.Text("stat"),
            ["name"] = $"{effect.Text("name")} +{(effect.Text("operator") == "increment" ? $"{Value(effect, level)}" : $"{Math.Round(Value(effect, level) * 100)}%")}",
            ["type"] = ItemType.Buff,
            ["rarity"] = 1,
            ["icon"] = Icon(effect),
        })]),
        ["items"] = new JsonArray([.. new[] { definition["crate"] }.Where(crate => crate is not null && level > 0).Select(_ => new JsonObject
        {
            ["id"] = definition.Int("id") * 100 + level * 10 + 9,
            ["symbol"] = "crate",
            ["name"] = "A crate for everybody",
            ["type"] = ItemType.Buff,
            ["rarity"] = 1,
            ["icon"] = Records.Picture("items/starbase_crate"),
        })]),
        ["cost"] = new JsonArray([.. definition["needs"].Texts().Where(_ => level > 0).Select((symbol, i) => new JsonObject
        {
            ["item_symbol"] = symbol,
            ["quantity"] = level * _wanted[i],
            ["points"] = level == state.Int("level", 0) + 1 ? Math.Min(level * _wanted[i], state["points"].Ints().ElementAtOrDefault(i)) : 0,
        })]),
    })]);

    private static bool IsReady(JsonObject room) => !room.Is("locked") && room.Int("level") < room.Int("max_level") && Costs(room).All(cost => Missing(cost) == 0);

    private static bool IsReclaimer(World world, JsonObject room) => Definition(world, room)["crate"] is not null;

    private static bool IsOfficer(Call call) => call.Fleet?.IsOfficer == true;

    private static int Missing(JsonObject cost) => cost.Int("quantity") - cost.Int("points");

    private static double Value(JsonObject effect, int level) => Math.Round(effect.Number("value") * level, 4);

    private static JsonObject Icon(JsonObject effect) => new() { ["file"] = effect.Text("icon"), ["atlas_info"] = "atlas_qvm_icons_info" };

    private static IEnumerable<JsonObject> Definitions(World world) => world[Base]["rooms"].Objects();

    private static JsonObject Definition(World world, JsonObject room) => world[Base]["rooms"].WithId(room.Int("id"))!;
}
