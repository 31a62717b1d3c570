using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What there is to do today, and once. Each day brings some of the "daily" tasks of world/tasks.json, of different kinds and for the
/// captain's level, and two that lead "elsewhere", beside those that are "always" there: the gift, and one that counts how many are done. The "lasting" ones stay. A task
/// counts the deeds that its category names.
/// </summary>
internal static class Tasks
{
    private const string Day = "tasks_day";
    private const string End = "tasks_end";
    private const string Skipped = "tasks_days_skipped";
    private const string DoneEarly = "tasks_done_early";
    private const string Overall = "daily_meta";
    private const string Gift = "daily_rewards";
    private const string LevelUp = "captain_level_up";
    private const string Registration = "account_registration";
    private const int PerDay = 6, Elsewhere = 2;

    /// <summary>Brings the tasks of a new day, and at any time what the captain's level or the game has added since.</summary>
    public static void Update(Call call)
    {
        var lasting = call.World["tasks"]["lasting"].Objects().ToDictionary(task => task.Int("id"), task => new TaskRecord(task));
        if ((long?)call.Player.Hidden[End] <= call.Now.ToUnixTimeMilliseconds())
        {
            call.Remember(End, null);
            call.Remember(Skipped, call.Player.Hidden.Int(Skipped, 0) + 1);
        }
        var today = (int)(call.Now - DateTimeOffset.UnixEpoch).TotalDays + call.Player.Hidden.Int(Skipped, 0);
        var isFirst = !call.Player.Hidden.ContainsKey(Day);
        if (isFirst || (int)call.Player.Hidden[Day]! != today)
        {
            var before = All(call).Where(task => !lasting.ContainsKey(task.Id)).ToList();
            SendForgotten(call, before);
            foreach (var old in before)
                old.Remove();
            call.Remember(Day, today);
            call.Remember(DoneEarly, null);
        }
        foreach (var (id, task) in lasting.Where(task => All(call).All(known => known.Id != task.Key)))
            TaskRecord.Add(call, Make(call, task, id));
        // Whoever has an account needs no client to tell of it.
        if (Credentials.EmailOf(call.Player) is not null)
            foreach (var task in All(call).Where(task => task.Category == Registration))
                Advance(call, task, task.Goal);
        // A captain keeps the lasting tasks for years; what they are called may change meanwhile.
        foreach (var task in All(call).Where(task => lasting.TryGetValue(task.Id, out var now) && now.Description != task.Description))
            task.Description = lasting[task.Id].Description;

        var always = Known(call, "always");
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
        if (isFirst && call.Player.IsVeteran)
            BeInTheMiddle(call, [.. All(call).Where(task => !lasting.ContainsKey(task.Id) && task.Category is not (Overall or Gift))]);
    }

    /// <summary>What somebody has earned and not claimed comes after him.</summary>
    private static void SendForgotten(Call call, IEnumerable<TaskRecord> tasks)
    {
        var rewards = tasks.Where(task => task.Id != FreeEnergy.Task && HasEarned(call, task))
            .SelectMany(task => task.Rewards).Select(reward => new RewardRecord(reward)).GroupBy(reward => reward.Symbol)
            .ToDictionary(same => same.Key, same => (JsonNode?)same.Sum(reward => reward.Quantity));
        if (rewards.Count > 0)
            Mail.Send(call, new(MailReason.Reward, "You left this lying", "It lay beside your tea yesterday, Captain, honestly earned. I took it off the table before somebody put a cup on it.") { Sender = Mail.Ilka, Rewards = new JsonObject(rewards) });
    }

    /// <summary>So many come each day, and all of them before the first one comes again.</summary>
    private static TaskRecord[] TakeTurns(TaskRecord[] kinds, int today, int each)
    {
        var first = kinds.Length == 0 ? 0 : today * each % kinds.Length;
        return [.. kinds[first..], .. kinds[..first]];
    }

    /// <summary>One of each kind that the captain can do today.</summary>
    private static TaskRecord[] Open(Call call, string list, Random chance) => [.. Known(call, list).Where(task => task.MinLevel <= call.Player.Level && CanBeDone(call, task))
        .GroupBy(task => task.Category).Select(kind => kind.ElementAt(chance.Next(kind.Count())))];

    /// <summary>How many of a list's kinds are among the captain's tasks.</summary>
    private static int Today(Call call, string list) => KindsToday(call).Intersect(Known(call, list).Select(task => task.Category)).Count();

    private static HashSet<string> KindsToday(Call call) => [.. All(call).Where(task => task.IsForToday && task.Id != FreeEnergy.Task).Select(task => task.Category)];

    private static void Bring(Call call, IEnumerable<TaskRecord> wanted, int missing)
    {
        var known = KindsToday(call);
        foreach (var task in wanted.Where(task => !known.Contains(task.Category)).Take(Math.Max(0, missing)).ToList())
        {
            var made = Make(call, task, call.Player.NextId());
            Advance(call, made, call.Player.Hidden[DoneEarly]?.AsObject().Int(task.Category, 0) ?? 0);
            TaskRecord.Add(call, made);
        }
    }

    /// <summary>Has the day end before it is over, for developers.</summary>
    /// <param name="all">Whether achievements begin anew, too.</param>
    public static void EndDay(Call call, TimeSpan delay, bool all)
    {
        if (all)
        {
            foreach (var task in All(call))
                task.Remove();
        }
        call.Remember(End, (call.Now + delay).ToUnixTimeMilliseconds());
        DailyReset.Postpone(call, call.Now + delay);
        DailyReset.RunIfDue(call);
    }

    public static void Count(Call call, Deed deed)
    {
        NoteEarly(call, deed);
        foreach (var task in All(call).Where(task => task.Category == deed.Kind))
            if (task.IsRank)
                Rise(task, deed.Count);
            else
                Advance(call, task, deed.Count);
    }

    /// <summary>Whoever gets his first tasks in the middle of a day hasn't done nothing until then.</summary>
    private static void NoteEarly(Call call, Deed deed)
    {
        if (Today(call, "daily") > 0) return;
        var done = call.Player.Hidden[DoneEarly]?.DeepClone().AsObject() ?? [];
        done[deed.Kind] = done.Int(deed.Kind, 0) + deed.Count;
        call.Remember(DoneEarly, done);
    }

    /// <summary>Gives what a finished task promises, once.</summary>
    public static void Claim(Call call, int id)
    {
        var task = Find(call, id);
        var rewards = task.Rewards.Select(reward => reward.DeepClone().AsObject()).ToList();
        if (rewards.Count == 0 || !HasEarned(call, task))
            throw new GameError(400, "There is nothing to claim");
        task.Rewards = [];
        Grants.Answer(call, rewards);
    }

    /// <summary>Whether the player may have what a task promises. The gift is given out by itself.</summary>
    private static bool HasEarned(Call call, TaskRecord task) => task.IsDone && task.Category != Gift && call.Player.Level >= task.MinLevel;

    /// <summary>How many of the day's tasks the player has finished.</summary>
    public static int DoneToday(PlayerState player) => TaskRecord.Of(player).FirstOrDefault(task => task.Category == Overall)?.Progress ?? 0;

    /// <summary>Whether a player has done something of a kind that is to be achieved once.</summary>
    public static bool HasDone(PlayerState player, string kind) => TaskRecord.Of(player).Any(task => task.IsForOnce && task.Category == kind && task.Progress > 0);

    public static TaskRecord Find(Call call, int id) => All(call).FirstOrDefault(task => task.Id == id) ?? throw new GameError(400, "There is no such activity");

    public static void Advance(Call call, TaskRecord task, int by)
    {
        var (progress, goal) = (task.Progress, task.Goal);
        if (progress >= goal || by <= 0 || task.IsForToday && call.Player.Level < task.MinLevel)
            return;
        task.Progress = (int)Math.Min((long)progress + by, goal);
        if (progress + (long)by >= goal && task.IsForToday && task.Category != Overall)
            Count(call, new(Overall));
    }

    private static IReadOnlyList<TaskRecord> All(Call call) => TaskRecord.Of(call.Player, call);

    /// <summary>One of the world's lists.</summary>
    private static List<TaskRecord> Known(Call call, string list) => [.. call.World["tasks"][list].Objects().Select(task => new TaskRecord(task))];

    private static void Rise(TaskRecord task, int place)
    {
        if (place > 0 && (task.Progress == 0 || place < task.Progress))
            task.Progress = place;
    }

    /// <summary>Some need a fleet, a keystone, something to learn from, or an event that runs now: any, or one of a kind.</summary>
    private static bool CanBeDone(Call call, TaskRecord task) => task.Needs switch
    {
        "" => true,
        "fleet" => call.Fleet is not null,
        "keystone" => Keystones.HasAny(call),
        "training" => call.Items.Any(item => item.Type == ItemType.Training),
        "event" => call.Events.Any(running => GameEvents.IsOpen(running, call.Now)),
        var kind => GameEvents.Open(call, kind).Any(),
    };

    private static TaskRecord Make(Call call, TaskRecord known, int id)
    {
        var task = new TaskRecord(call.World, known, id, call.Player.IsVeteran);
        var begun = task.Category == LevelUp ? call.Player.Level : call.Player.IsVeteran && known.Sample is { } sample ? sample : Counted(call, task);
        task.Progress = Math.Min(begun, task.Goal);
        return task;
    }

    /// <summary>How far a goal is that comes to somebody who has long worked at a lesser one of its kind.</summary>
    private static int Counted(Call call, TaskRecord goal) => goal.IsForToday || goal.IsRank ? 0
        : All(call).Where(task => task.IsLike(goal)).Select(task => task.Progress).DefaultIfEmpty().Max();

    /// <summary>A captain in the middle of the game has been up for a while: one task is done, another claimed, a third under way.</summary>
    private static void BeInTheMiddle(Call call, List<TaskRecord> tasks)
    {
        Advance(call, tasks[0], tasks[0].Goal);
        Advance(call, tasks[1], tasks[1].Goal);
        tasks[1].Rewards = [];
        if (tasks.Skip(2).FirstOrDefault(task => task.Goal > 1) is { } begun)
            Advance(call, begun, 1);
    }
}
