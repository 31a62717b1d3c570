using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The station that the player's fleet builds. world/starbase.json says what its rooms want and give. Each fleet has one of its own, and
/// finds it again as it was; the others give and build there, too.
/// </summary>
internal static class Starbases
{
    public const int MostLevels = 5;

    private const string Data = "starbase", Effective = "starbase_buffs", Caps = "starbase_buffs_cap_hash";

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
        if (player.Fleet is not { } fleet)
            return;
        var given = StarbaseRoomRecord.Of(player).ToList();
        var rooms = RoomsOf(world, given.Count == 0 ? null : given, fleet.StarbaseLevel);
        StarbaseRecord.Give(player, Station(world, StarbaseRecord.Find(player)?.Gifts ?? GivenByVeterans));
        player.Character[Effective] = Effects(rooms, world);
        player.Character[Caps] = Limits(world);
        StarbaseRoomRecord.Give(player, rooms);
        player.Hidden[Held] = fleet.Id;
    }

    /// <summary>Brings the starbase of the fleet that the player has come to, and takes that of the one he has left.</summary>
    public static void Move(Call call)
    {
        var (fleet, held) = (call.Player.FleetId, call.Player.Hidden.Int(Held, 0));
        if (fleet == held)
            return;
        if (held != 0)
        {
            call.Remember(Left, $"{held}", new JsonArray([.. StarbaseRoomRecord.Of(call).Select(room => room.ToState().Json)]));
            call.Remember(Given, StarbaseRecord.Find(call.Player)?.Gifts ?? 0);
            // Clients forget it by themselves when they hear that the fleet is another.
            StarbaseRoomRecord.Replace(call, []);
            StarbaseRecord.Set(call, null);
        }
        if (fleet != 0)
        {
            var group = call.Fleets.Find(fleet)!;
            var known = call.Player.Hidden[Left]?[$"{fleet}"]?.AsArray().Objects().Select(state => new StarbaseRoomRecord(state)).ToList();
            StarbaseRoomRecord.Replace(call, RoomsOf(call.World, known, group.StarbaseLevel, group.IsFounded));
            StarbaseRecord.Set(call, Station(call.World, call.Player.Hidden.Int(Given, 0)));
            RenewGiftsInTime(call);
        }
        call.Remember(Held, fleet);
        Strengthen(call);
    }

    /// <summary>Gives a room what it still wants of an item, and no more.</summary>
    public static void Give(Call call, StarbaseRoomRecord room, int item, int quantity)
    {
        RenewGiftsInTime(call);
        var station = StarbaseRecord.Of(call);
        var wanted = room.Costs.FirstOrDefault(cost => cost.Item == ItemKind.Find(call.World, item)?.Symbol);
        quantity = Math.Min(quantity, wanted?.Missing ?? 0);
        if (room.IsBuilding || quantity < 1)
            throw new GameError(400, "The room doesn't need this any more");
        if (station.Gifts + quantity > station.MostGifts)
            throw new GameError(400, "You have given enough for today");
        Inventory.Take(call, item, quantity);
        room.Put(wanted!.Item, quantity);
        station.Gifts += quantity;
        call.Did("starbase_donation", quantity);
    }

    public static void Recommend(Call call, StarbaseRoomRecord room, bool isRecommended)
    {
        if (!IsOfficer(call))
            throw new GameError(403, "Your rank doesn't allow this");
        room.IsRecommended = isRecommended;
    }

    /// <summary>Everybody may start the rooms that sort what is left over. These wait until nothing else is being built.</summary>
    public static void Build(Call call, StarbaseRoomRecord room)
    {
        var isFree = IsReclaimer(call.World, room);
        if (!isFree && !IsOfficer(call))
            throw new GameError(403, "Your rank doesn't allow this");
        if (!room.IsReady)
            throw new GameError(400, "The room isn't ready");
        if (isFree && StarbaseRoomRecord.Of(call).Any(other => other.IsBuilding))
            throw new GameError(400, "Another room is being built");
        Begin(room, call.Now);
    }

    /// <summary>Opens what has been built. Maybe somebody else has done so just before.</summary>
    public static void Complete(Call call, StarbaseRoomRecord room)
    {
        if (room.Finish > call.Now)
            throw new GameError(400, "The room isn't finished");
        if (room.IsBuilding)
            Rise(call, room, room.Level + 1);
        room.Repeat();
    }

    public static void SpeedUp(Call call, StarbaseRoomRecord room)
    {
        if (room.Finish is not { } finish || finish <= call.Now)
            throw new GameError(400, "Nothing is being built here");
        var station = StarbaseRecord.Of(call);
        Wallet.Pay(call, "premium_purchasable", station.HastePrice);
        room.Finish = finish.AddSeconds(-station.HasteSeconds);
    }

    /// <summary>Lets the player give again, when he has paid for it. When he may do so for nothing stays as it was.</summary>
    public static void RenewGifts(Call call) => StarbaseRecord.Of(call).Gifts = 0;

    /// <summary>The same in its time.</summary>
    public static void RenewGiftsInTime(Call call)
    {
        if (StarbaseRecord.EndOfGifts(call) > call.Now)
            return;
        RenewGifts(call);
        StarbaseRecord.SetEndOfGifts(call, call.Now.AddHours(HoursBetweenGifts));
    }

    /// <summary>Brings a room to a level. What the reclaimer has made of the rest is in the mail.</summary>
    public static void Rise(Call call, StarbaseRoomRecord room, int level)
    {
        var hasRisen = level > room.Level;
        (room.Level, room.IsBuilding, room.Finish) = (Math.Clamp(level, 0, MostLevels), false, null);
        var (fleet, sum) = (call.Fleet!, StarbaseRoomRecord.Of(call).Sum(each => each.Level));
        FleetGroup.Change(call, fleet.Id, group => group.StarbaseLevel = sum);
        fleet.StarbaseLevel = sum;
        Strengthen(call);
        if (hasRisen && Definition(call.World, room).Crate is { } crate)
            Mail.Send(call, new(MailReason.Reward, "The reclaimer has finished", "Out came this, and a surprising number of spoons.") { Rewards = crate });
    }

    /// <summary>Tears all down to the first plank.</summary>
    public static void Clear(Call call)
    {
        foreach (var room in StarbaseRoomRecord.Of(call).ToList())
        {
            room.Upgrades = Upgrades(Definition(call.World, room), Unbuilt);
            room.IsRecommended = false;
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
            foreach (var done in StarbaseRoomRecord.Of(call).Where(room => room.IsBuilding && room.Finish <= at).ToList())
                Rise(call, done, done.Level + 1);
            var isBuilding = StarbaseRoomRecord.Of(call).Any(room => room.IsBuilding);
            if (call.Random.NextDouble() < step / Patience && StarbaseRoomRecord.Of(call).FirstOrDefault(room => room.IsReady && !(isBuilding && IsReclaimer(call.World, room))) is { } ready)
                Begin(ready, at);
            var gifts = givers * GiftsAMinute * step;
            Help(call, (int)gifts + (call.Random.NextDouble() < gifts % 1 ? 1 : 0));
        }
    }

    private static void Help(Call call, int gifts)
    {
        var open = StarbaseRoomRecord.Of(call).Where(room => !room.IsBuilding && room.Costs.Any(cost => cost.Missing > 0)).ToList();
        if (gifts == 0 || open.Count == 0)
            return;
        var room = open.Find(room => room.IsRecommended) is { } asked && call.Random.Next(4) > 0 ? asked : open[call.Random.Next(open.Count)];
        var wanted = room.Costs.Where(cost => cost.Missing > 0).ToList();
        room.Put(wanted[call.Random.Next(wanted.Count)].Item, gifts);
    }

    private static void Begin(StarbaseRoomRecord room, DateTimeOffset at)
    {
        room.IsBuilding = true;
        room.Finish = at + room.BuildingTime;
    }

    private static void Strengthen(Call call)
    {
        call.Set(call.Character, Effective, Effects(StarbaseRoomRecord.Of(call), call.World));
        call.Set(call.Character, Caps, Limits(call.World));
        Buffs.Update(call);
    }

    /// <summary>What all rooms together do for the crew.</summary>
    private static JsonArray Effects(IEnumerable<StarbaseRoomRecord> rooms, World world) => BuffRecord.List(rooms.Where(room => room.Level > 0).SelectMany(room =>
        Definition(world, room).Effects.Select(effect => new BuffRecord([])
        {
            BridgeId = 0,
            Name = effect.Name,
            ShortName = effect.Name,
            Icon = effect.Icon!,
            Flavor = effect.Flavor,
            Operator = effect.Operator,
            Value = effect.At(room.Level),
            Stat = effect.Stat,
            // Each level is something new to be seen.
            Symbol = $"{effect.Stat}_starbase_{room.Level}",
        })));

    /// <summary>What each buff is at most, when its room has all levels.</summary>
    public static JsonObject Limits(World world) => new(Definitions(world).SelectMany(room => room.Effects)
        .Select(effect => KeyValuePair.Create($"{effect.Stat},{effect.Operator}", (JsonNode?)effect.At(MostLevels))));

    private static StarbaseRecord Station(World world, int givenToday)
    {
        var station = world[Data].AsObject();
        return new(station.Int("id"))
        {
            Items = station["items"].Texts().Select(symbol => ItemKind.Find(world, symbol)!).Select(item => item.Stack(item.Id, 0)),
            MostGifts = station.Int("donation_limit"),
            Gifts = givenToday,
            GiftsPrice = station["donation_reset_cost"]!.DeepClone().AsObject(),
            HastePrice = station.Int("acceleration_cost"),
            HasteSeconds = station.Int("acceleration_rate"),
            Reclaimers = Definitions(world).Where(room => room.IsReclaimer).Select(room => room.Symbol),
        };
    }

    /// <param name="states">As the player knows the rooms. When he has never seen them, the levels of the fleet are shared among them.</param>
    /// <param name="isNew">Whether the player has founded the fleet, so that nobody has given anything yet.</param>
    private static List<StarbaseRoomRecord> RoomsOf(World world, List<StarbaseRoomRecord>? states, int levels, bool isNew = false)
    {
        var count = Definitions(world).Count;
        return [.. Definitions(world).Select((room, i) => Room(room, states is null ? Begun(i) : states.Find(state => state.Symbol == room.Symbol) ?? Unbuilt))];

        // The others have been at work before.
        StarbaseRoomRecord Begun(int place)
        {
            var level = Math.Min(MostLevels, levels / count + (place < levels % count ? 1 : 0));
            return StarbaseRoomRecord.State(level, isRecommended: place == 0, _wanted.Select((wanted, item) => isNew ? 0 : (level + 1) * wanted * ((place * 3 + item * 2 + 4) % 7) / 8));
        }
    }

    private static StarbaseRoomRecord Unbuilt => StarbaseRoomRecord.State(level: 0, isRecommended: false, []);

    /// <param name="state">How far it is.</param>
    private static StarbaseRoomRecord Room(RoomPlan definition, StarbaseRoomRecord state) => new(definition.Id, definition.Symbol)
    {
        Name = definition.Name,
        Description = definition.Description,
        MaxLevel = MostLevels,
        Level = state.Level,
        IsBuilding = state.Finish is not null,
        Finish = state.Finish,
        IsRecommended = state.IsRecommended,
        Upgrades = Upgrades(definition, state),
        Background = definition.Picture,
    };

    private static IEnumerable<RoomStepRecord> Upgrades(RoomPlan definition, StarbaseRoomRecord state) => Enumerable.Range(0, MostLevels + 1).Select(level => new RoomStepRecord([])
    {
        Name = definition.Name,
        Description = definition.Description,
        Time = TimeSpan.FromHours(level * HoursPerLevel),
        Buffs = definition.Effects.Where(_ => level > 0).Select((effect, i) => Gain(definition.Id * 100 + level * 10 + i, effect.Stat, effect.TextAt(level), effect.Icon!)),
        Items = definition.IsReclaimer && level > 0 ? [Gain(definition.Id * 100 + level * 10 + 9, "crate", "A crate for everybody", Records.Picture("items/starbase_crate"))] : [],
        Costs = definition.Needs.Where(_ => level > 0).Select((symbol, i) =>
            new RoomCostRecord(symbol, level * _wanted[i], level == state.Level + 1 ? Math.Min(level * _wanted[i], state.Given.ElementAtOrDefault(i)) : 0)),
    });

    private static JsonObject Gain(int id, string symbol, string name, JsonObject icon) =>
        new RewardRecord(new JsonObject()) { Of = id, Symbol = symbol, Name = name, Type = ItemType.Buff, Rarity = 1, Icon = icon };

    private static bool IsReclaimer(World world, StarbaseRoomRecord room) => Definition(world, room).IsReclaimer;

    private static bool IsOfficer(Call call) => call.Fleet?.IsOfficer == true;

    private static IReadOnlyList<RoomPlan> Definitions(World world) => RoomPlan.All(world[Data]);

    private static RoomPlan Definition(World world, StarbaseRoomRecord room) => RoomPlan.Find(world[Data], room.Id);
}
