using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What there is to do today, and once. Each day brings some of the "daily" tasks of world/tasks.json, of different kinds and for the
/// captain's level, and two that lead "elsewhere", beside those that are "always" there: the gift, and one that counts how many are done. The "lasting" ones stay. A task
/// counts the deeds that its category names.
/// </summary>
internal static class Tasks
{
    private const string List = "daily_activities";
    private const string Day = "tasks_day";
    private const string End = "tasks_end";
    private const string Skipped = "tasks_days_skipped";
    private const string Overall = "daily_meta";
    private const string Gift = "daily_rewards";
    private const int PerDay = 6, Elsewhere = 2;

    /// <summary>Brings the tasks of a new day, and at any time what the captain's level or the game has added since.</summary>
    public static void Update(Call call)
    {
        var list = call.Character[List]!.AsArray();
        var lasting = call.World["tasks"]["lasting"].Objects().ToDictionary(task => task.Int("id"));
        if ((long?)call.Player.Hidden[End] <= call.Now.ToUnixTimeMilliseconds())
        {
            call.Remember(End, null);
            call.Remember(Skipped, call.Player.Hidden.Int(Skipped, 0) + 1);
        }
        var today = (int)(call.Now - DateTimeOffset.UnixEpoch).TotalDays + call.Player.Hidden.Int(Skipped, 0);
        var isFirst = !call.Player.Hidden.ContainsKey(Day);
        if (isFirst || (int)call.Player.Hidden[Day]! != today)
        {
            foreach (var old in list.Objects().Where(task => !lasting.ContainsKey(task.Int("id"))).ToList())
                call.Remove(old);
            call.Remember(Day, today);
        }
        foreach (var (id, task) in lasting.Where(task => list.WithId(task.Key) is null))
            call.Add(list, Make(call, task, id));
        foreach (var task in list.Objects().Where(task => lasting.TryGetValue(task.Int("id"), out var now) && now.Text("description") != task.Text("description")).ToList())
            Rename(call, task, lasting[task.Int("id")].Text("description"));

        var always = call.World["tasks"]["always"].Objects().ToList();
        if (Today(call, "daily") == PerDay && Today(call, "elsewhere") == Elsewhere)
            return;
        // Everybody has the same tasks on one day, as far as their level goes.
        var chance = new Random(today);
        var usual = TakeTurns(Open(call, "daily", chance), today, PerDay);
        // Those that are always there come first, so that clients can say from which level on there are others.
        Bring(call, always, always.Count - Today(call, "always"));
        Bring(call, usual, PerDay - Today(call, "daily"));
        var elsewhere = TakeTurns(Open(call, "elsewhere", chance), today, Elsewhere);
        Bring(call, elsewhere, Elsewhere - Today(call, "elsewhere"));
        if (isFirst && call.Player.Hidden.ContainsKey("is_veteran"))
            BeInTheMiddle(call, [.. list.Objects().Where(task => !lasting.ContainsKey(task.Int("id")) && task.Text("category") is not (Overall or Gift))]);
    }

    /// <summary>So many come each day, and all of them before the first one comes again.</summary>
    private static JsonObject[] TakeTurns(JsonObject[] kinds, int today, int each)
    {
        var first = kinds.Length == 0 ? 0 : today * each % kinds.Length;
        return [.. kinds[first..], .. kinds[..first]];
    }

    /// <summary>One of each kind that the captain can do today.</summary>
    private static JsonObject[] Open(Call call, string list, Random chance) => [.. call.World["tasks"][list].Objects()
        .Where(task => task.Int("min_level") <= call.Character.Int("level") && CanBeDone(call, task))
        .GroupBy(task => task.Text("category")).Select(kind => kind.ElementAt(chance.Next(kind.Count())))];

    /// <summary>How many of a list's kinds are among the captain's tasks.</summary>
    private static int Today(Call call, string list) => KindsToday(call).Intersect(call.World["tasks"][list].Objects().Select(task => task.Text("category"))).Count();

    private static HashSet<string> KindsToday(Call call) =>
        [.. call.Character[List].Objects().Where(task => task.Text("lifetime") == "daily" && task.Int("id") != FreeEnergy.Task).Select(task => task.Text("category"))];

    private static void Bring(Call call, IEnumerable<JsonObject> wanted, int missing)
    {
        var known = KindsToday(call);
        foreach (var task in wanted.Where(task => !known.Contains(task.Text("category"))).Take(Math.Max(0, missing)).ToList())
            call.Add(call.Character[List]!.AsArray(), Make(call, task, call.Player.NextId()));
    }

    /// <summary>Has the day end before it is over, for developers.</summary>
    /// <param name="all">Whether achievements begin anew, too.</param>
    public static void EndDay(Call call, TimeSpan delay, bool all)
    {
        if (all)
        {
            foreach (var task in call.Character[List].Objects().ToList())
                call.Remove(task);
        }
        call.Remember(End, (call.Now + delay).ToUnixTimeMilliseconds());
        call.Set(call.Character, "next_daily_activity_reset", Moment.CountDown(call.Now + delay));
        DailyReset.RunIfDue(call);
    }

    public static void Count(Call call, Deed deed)
    {
        foreach (var task in call.Character[List].Objects().Where(task => task.Text("category") == deed.Kind).ToList())
            if (IsRank(task))
                Rise(call, task, deed.Count);
            else
                Advance(call, task, deed.Count);
    }

    /// <summary>Gives what a finished task promises, once.</summary>
    public static void Claim(Call call, int id)
    {
        var task = Find(call, id);
        var rewards = task["rewards"].Objects().Select(reward => reward.DeepClone().AsObject()).ToList();
        // The gift is given out by itself.
        if (rewards.Count == 0 || task.Text("category") == Gift || !IsDone(task) || call.Character.Int("level") < task.Int("min_level"))
            throw new GameError(400, "There is nothing to claim");
        Change(call, task, "rewards", new JsonArray());
        Grants.Answer(call, rewards);
    }

    /// <summary>How many of the day's tasks the player has finished.</summary>
    public static int DoneToday(PlayerState player) => player.Character[List].Objects().FirstOrDefault(task => task.Text("category") == Overall).Int("progress", 0);

    public static JsonObject Find(Call call, int id) => call.Character[List].WithId(id) ?? throw new GameError(400, "There is no such activity");

    public static void Advance(Call call, JsonObject task, int by)
    {
        var (progress, goal) = (task.Int("progress"), task.Int("goal"));
        // What is to be done once counts from the first day on, though it is shown later.
        if (progress >= goal || by <= 0 || task.Text("lifetime") == "daily" && call.Character.Int("level") < task.Int("min_level"))
            return;
        Change(call, task, "progress", (int)Math.Min((long)progress + by, goal));
        if (progress + (long)by >= goal && task.Text("lifetime") == "daily" && task.Text("category") != Overall)
            Count(call, new(Overall));
    }

    /// <summary>Whether a place in a ranking is to be reached. The first one is the best, and 0 is none.</summary>
    private static bool IsRank(JsonObject task) => task.Text("category").EndsWith("rank", StringComparison.Ordinal);

    private static bool IsDone(JsonObject task) => IsRank(task) ? task.Int("progress") is > 0 and var place && place <= task.Int("goal") : task.Int("progress") >= task.Int("goal");

    private static void Rise(Call call, JsonObject task, int place)
    {
        if (place > 0 && (task.Int("progress") == 0 || place < task.Int("progress")))
            Change(call, task, "progress", place);
    }

    /// <summary>Some need a fleet, or an event that runs now: any, or one of a kind.</summary>
    private static bool CanBeDone(Call call, JsonObject task) => task.Text("needs", "") switch
    {
        "" => true,
        "fleet" => call.Fleet is not null,
        "event" => call.Events.Any(running => GameEvents.IsOpen(running, call.Now)),
        var kind => GameEvents.Open(call, kind).Any(),
    };

    /// <summary>Clients forget the category of a task that changes without naming it.</summary>
    private static void Change(Call call, JsonObject task, string key, JsonNode value)
    {
        call.Set(task, key, value);
        call.Show(task, "category", task["category"]!.DeepClone());
    }

    /// <summary>A captain keeps the lasting tasks for years; what they are called may change meanwhile.</summary>
    private static void Rename(Call call, JsonObject task, string description)
    {
        Change(call, task, "name", description);
        Change(call, task, "description", description);
    }

    private static JsonObject Make(Call call, JsonObject data, int id)
    {
        var task = data.DeepClone().AsObject();
        var isVeteran = call.Player.Hidden.ContainsKey("is_veteran");
        task.Remove("veteran");
        task.Remove("needs");
        task.Remove("veteran_has_claimed");
        task["id"] = id;
        task["name"] = data.Text("description");
        // Clients tell by themselves how far it is.
        task["status"] = "";
        task["icon"] = Records.Picture($"daily_activities/{data.Text("category")}");
        task["lifetime"] = data.Text("lifetime", "daily");
        task["rewards"] = isVeteran && data.Is("veteran_has_claimed") ? new JsonArray() : new JsonArray([.. Offers.All(call.World, data["rewards"]!)]);
        var begun = data.Text("category") == "captain_level_up" ? call.Character.Int("level")
            : isVeteran && data.ContainsKey("veteran") ? data.Int("veteran") : Counted(call, task);
        task["progress"] = Math.Min(begun, data.Int("goal"));
        return task;
    }

    /// <summary>How far a goal is that comes to somebody who has long worked at a lesser one of its kind.</summary>
    private static int Counted(Call call, JsonObject goal) => goal.Text("lifetime") == "daily" || IsRank(goal) ? 0
        : call.Character[List].Objects().Where(task => task.Text("lifetime") == goal.Text("lifetime") && task.Text("category") == goal.Text("category")).Select(task => task.Int("progress")).DefaultIfEmpty().Max();

    /// <summary>A captain in the middle of the game has been up for a while: one task is done, another claimed, a third under way.</summary>
    private static void BeInTheMiddle(Call call, List<JsonObject> tasks)
    {
        Advance(call, tasks[0], tasks[0].Int("goal"));
        Advance(call, tasks[1], tasks[1].Int("goal"));
        Change(call, tasks[1], "rewards", new JsonArray());
        if (tasks.Skip(2).FirstOrDefault(task => task.Int("goal") > 1) is { } begun)
            Advance(call, begun, 1);
    }
}
