using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The containers in which time gathers. A full one opens the way into the continuum, and rests afterwards.</summary>
internal static class Containers
{
    private const string Key = "continuum_containers";
    private const string Configs = "container_configs";
    private const string PutIn = "manual_fill_counts";
    private const string Starts = "auto_fill_starts";
    // The one that was opened, until a conflict has begun.
    private const string Opened = "continuum_opened";

    // The player's clock may be a little ahead.
    private static readonly TimeSpan _ease = TimeSpan.FromSeconds(3);

    /// <summary>Answers with the containers; who sees them for the first time has one.</summary>
    public static void Show(Call call)
    {
        if (call.Character[Key] is null)
        {
            call.Set(call.Character, Key, New(call.World, unlocked: 1, [call.Now]));
            return;
        }
        TakeBack(call);
        call.Repeat(call.Character, Key);
    }

    public static void Fill(Call call, int index, int amount)
    {
        var container = Find(call, index, TimeSpan.Zero);
        if (!container.IsUnlocked || container.Start > call.Now)
            throw new GameError(400, "This container takes nothing now");
        // More may have gathered since the player saw how much fits in. Nobody pays for that.
        var (room, seen) = (container.Cap - container.Content, container.Cap - Find(call, index, -_ease).Content);
        if (amount < 1 || room < 1 || amount > seen)
            throw new GameError(400, "There isn't so much room in it");
        amount = Math.Min(amount, room);
        Wallet.Pay(call, "energy", amount);
        Put(call, index, container.PutIn + amount, container.Start);
    }

    public static void Unlock(Call call, int index)
    {
        var container = Find(call, index);
        // Who asks again because no answer came has paid once.
        if (container.IsUnlocked)
            throw new GameError(400, "This container is open already");
        Wallet.Pay(call, container.Config.Text("unlock_currency"), container.Config.Int("unlock_cost"));
        call.Set(Record(call), "locks", Record(call).Int("locks") | 1 << index);
        Put(call, index, 0, call.Now);
    }

    public static void SkipRest(Call call, int index)
    {
        var container = Find(call, index);
        if (!container.IsUnlocked || container.Start <= call.Now)
            throw new GameError(400, "This container isn't resting");
        var minutes = (int)Math.Ceiling((container.Start - call.Now).TotalMinutes);
        Wallet.Pay(call, "premium_purchasable", minutes * container.Config.Int("cooldown_skip_cost_per_minute"));
        Put(call, index, 0, call.Now);
    }

    /// <summary>Opens the way into a conflict, one at a time.</summary>
    public static void Redeem(Call call, int index)
    {
        TakeBack(call);
        var container = Find(call, index);
        if (!container.IsUnlocked || container.Content < container.Cap)
            throw new GameError(400, "This container isn't full yet");
        call.Remember(Opened, index);
        Put(call, index, 0, call.Now.AddSeconds(container.Config.Int("cooldown_time")));
    }

    /// <summary>A conflict begins, and the container that was opened for it is used up.</summary>
    public static void UseOpened(Call call)
    {
        if (call.Player.Hidden[Opened] is null)
            throw new GameError(400, "It takes a full container to get there");
        call.Remember(Opened, null);
    }

    /// <summary>Fills all that are unlocked, whether they rest or not.</summary>
    public static void FillAll(Call call)
    {
        for (var i = 0; i < Record(call)[Configs]!.AsArray().Count; i++)
        {
            var container = Find(call, i);
            if (container.IsUnlocked)
                Put(call, i, container.Cap, call.Now);
        }
    }

    public static void FillVeteran(JsonObject character, World world, DateTimeOffset now)
    {
        var begun = world["continuum"]["veteran"]!["begun_hours_ago"]!.AsArray().Select(hours => now.AddHours(-(double)hours!)).ToList();
        character[Key] = New(world, (1 << begun.Count) - 1, begun);
    }

    // One that has led nowhere is full again, so that none is lost on the way.
    private static void TakeBack(Call call)
    {
        if (call.Player.Hidden[Opened] is not { } opened)
            return;
        Put(call, (int)opened, Find(call, (int)opened).Cap, call.Now);
        call.Remember(Opened, null);
    }

    private static JsonObject New(World world, int unlocked, IReadOnlyList<DateTimeOffset> starts)
    {
        var configs = world["continuum"]["containers"]!.AsArray();
        return new()
        {
            ["id"] = 1,
            [PutIn] = new JsonArray([.. configs.Select(_ => JsonValue.Create(0))]),
            ["locks"] = unlocked,
            [Starts] = new JsonArray([.. configs.Select((_, i) => JsonValue.Create(Moment.WholeDate(starts[Math.Min(i, starts.Count - 1)])))]),
            [Configs] = configs.DeepClone(),
        };
    }

    private static void Put(Call call, int index, int putIn, DateTimeOffset start)
    {
        var (amounts, starts) = (Record(call)[PutIn]!.DeepClone().AsArray(), Record(call)[Starts]!.DeepClone().AsArray());
        (amounts[index], starts[index]) = (putIn, Moment.WholeDate(start));
        call.Set(Record(call), PutIn, amounts);
        call.Set(Record(call), Starts, starts);
    }

    private static Container Find(Call call, int index) => Find(call, index, _ease);

    /// <param name="later">How far the player's clock is ahead.</param>
    private static Container Find(Call call, int index, TimeSpan later)
    {
        var record = Record(call);
        if (record[Configs]!.AsArray().ElementAtOrDefault(index) is not JsonObject config)
            throw new GameError(400, "There is no such container");
        var (putIn, start) = ((int)record[PutIn]![index]!, Moment.ReadDate((string)record[Starts]![index]!));
        var unit = config.Text("fill_rate_time_unit") == "hours" ? TimeSpan.FromHours(1) : TimeSpan.FromMinutes(1);
        var gathered = Math.Max(0, Math.Floor((call.Now + later - start) / unit * config.Int("fill_rate_quantity")));
        return new(config, (record.Int("locks") & 1 << index) != 0, putIn, start, (int)Math.Min(config.Int("fill_cap"), putIn + gathered));
    }

    private static JsonObject Record(Call call) => call.Character[Key]?.AsObject() ?? throw new GameError(400, "There is no such container");

    private sealed record Container(JsonObject Config, bool IsUnlocked, int PutIn, DateTimeOffset Start, int Content)
    {
        public int Cap => Config.Int("fill_cap");
    }
}
