using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Enemies that bar the way of an event's voyage: contests one after the other, the last with their leader. For each the captain sends
/// one of those aboard. A skill that somebody holds back grows stronger, a defeat puts him out, and every victory raises what the next
/// one is worth.
/// </summary>
internal static class Encounters
{
    public const int SecondsBetween = 30 * 60;

    private const int FirstLine = 3, RollsPerSkill = 3, Critical = 2, ReviveMerits = 40;
    private const int Points = 30, BossPoints = 80, Penalty = 90;
    private const double FirstMultiplier = 1, Rise = 0.25;

    // What enemies can do grows with the level of the captain, and from one encounter to the next.
    private const double Lowest = 3, Highest = 7, BossFactor = 1.5, Growth = 0.8, EachEncounter = 0.1;

    // When the next encounter of an event may come, so that nobody meets more of them by setting out again.
    private const string Next = "encounters";

    public static int LinesToFirst(VoyageRun run)
    {
        var next = run.Call.Player.Hidden[Next]?[EventOf(run)] is { } moment ? Moment.Read(moment) : run.Call.Now;
        return Math.Max(FirstLine, (int)Math.Ceiling((next - run.Call.Now).TotalSeconds / VoyageRun.LineSeconds));
    }

    public static void Open(VoyageRun run, int line)
    {
        var call = run.Call;
        var all = call.World["voyages"]["encounters"].Objects().ToList();
        var met = run.Notes.Count(note => note.Text("kind") == "encounter");
        var drawn = all.Find(known => known.Text("symbol") == run.NextDilemma) ?? all[(int)((run.Seed + (long)met) % all.Count)];
        run.Note(line, "encounter", drawn.Text("symbol"));
        call.Remember(Next, EventOf(run), Moment.CountDown(call.Now.AddSeconds(SecondsBetween)));
        // Everybody has rested since the last one.
        run.Squad.Clear();
        call.Set(run.Record, "encounter", Describe(run, drawn, met));
    }

    /// <summary>Those aboard, with what they can do in a contest.</summary>
    public static JsonArray Crew(VoyageRun run) => new([.. run.Aboard.Select(member => (JsonNode)new JsonObject
    {
        ["crew_id"] = member.Int("id"),
        ["archetype_symbol"] = member.Text("symbol"),
        ["level"] = member.Int("level"),
        ["max_rarity"] = member.Int("max_rarity"),
        ["skills"] = new JsonArray([.. member["skills"]!.AsObject().OrderByDescending(skill => skill.Value!.Int("range_max")).Select(skill =>
            new JsonObject { ["skill"] = skill.Key, ["min"] = skill.Value!.Int("range_min"), ["max"] = skill.Value!.Int("range_max") })]),
        ["disabled"] = Of(run, member).Is("disabled"),
        ["unused_skills"] = Of(run, member)?["unused_skills"]?.DeepClone() ?? new JsonObject(),
    })]);

    public static void Fight(VoyageRun run, int id, int crew, int? boost)
    {
        run.Play();
        var call = run.Call;
        var encounter = Find(run, id);
        var member = run.Aboard.FirstOrDefault(member => member.Int("id") == crew);
        if (member is null || Of(run, member).Is("disabled"))
            throw new GameError(400, "Nobody like that can go");
        var contests = encounter["contests_data"].Objects().ToList();
        var index = contests.FindIndex(contest => contest.Text("state") == "unresolved");
        var contest = contests[index];
        var item = boost is { } archetype ? Use(call, archetype) : null;

        var results = Roll(run, encounter, contest, index, member, item);
        var isWon = results.Is("win");
        run.Squad["lost"] = isWon ? null : new JsonObject { ["contest"] = contest.Int("desc_id"), ["crew"] = crew, ["multiplier"] = encounter["encounter_vp_multiplier"]!.DeepClone() };
        results["unused_skills_bonus"] = isWon ? HoldBack(run, member, contest) : new JsonObject();
        if (!isWon)
            Change(run, member, state => state["disabled"] = true);
        results["crew_updates"] = new JsonArray(Update(run, member));
        call.Ephemeral("contest", results);

        var multiplier = encounter.Number("encounter_vp_multiplier");
        if (isWon)
        {
            var points = VoyageEvents.PointsFor(run, (int)Math.Round((IsBoss(contest) ? BossPoints : Points) * multiplier));
            Grants.Answer(call, points);
            run.Stow([points]);
        }
        else
            call.Ephemeral("rewards", new JsonObject { ["loot"] = new JsonArray() });
        call.Set(encounter, "encounter_vp_multiplier", isWon ? multiplier + Rise : FirstMultiplier);
        Settle(run, encounter, contest.Int("desc_id"), isWon ? "succeed" : "failed");
        if (!isWon)
            run.Lose(Penalty);
        if (isWon)
            call.Did("encounter_contest", with: contest);
    }

    /// <summary>Brings somebody back. Done right after the defeat, it can also save what the next victory is worth: the contest is fought once more.</summary>
    public static void Recover(VoyageRun run, int crew, int? token, bool savesMultiplier)
    {
        run.Play();
        var call = run.Call;
        var member = run.Aboard.FirstOrDefault(member => member.Int("id") == crew);
        if (run.State != "started" || run.Record["encounter"] is not JsonObject encounter || member is null || !Of(run, member).Is("disabled"))
            throw new GameError(400, "Nobody needs help there");
        if (savesMultiplier && run.Squad["lost"].Int("crew", 0) != crew)
            throw new GameError(400, "It is too late for that");
        if (token is { } archetype)
        {
            if (call.World["items"].WithId(archetype)?.Text("symbol") != "crew_revival_token")
                throw new GameError(400, "That doesn't help here");
            Inventory.Take(call, archetype, 1);
        }
        else
            Wallet.Pay(call, encounter["revive_cost"]!.AsObject());

        Change(run, member, state => state["disabled"] = false);
        call.Ephemeral("crew_updates", new JsonArray(Update(run, member)));
        if (savesMultiplier)
        {
            var lost = run.Squad["lost"]!;
            call.Set(encounter, "encounter_vp_multiplier", lost["multiplier"]!.DeepClone());
            call.Set(encounter, "state", "unresolved");
            SetState(call, encounter, lost.Int("contest"), "unresolved");
            run.Squad["lost"] = null;
            call.Ephemeral("encounter_vp_multiplier", encounter["encounter_vp_multiplier"]!.DeepClone());
            call.Ephemeral("contests_data", new JsonArray([.. encounter["contests_data"].Objects().Select(contest =>
                new JsonObject { ["desc_id"] = contest.Int("desc_id"), ["state"] = contest.Text("state") })]));
        }
        run.Save();
    }

    /// <summary>For the developer console.</summary>
    public static void Queue(VoyageRun run, string symbol)
    {
        if (!run.Call.World["voyages"]["encounters"].Objects().Any(encounter => encounter.Text("symbol") == symbol))
            throw new GameError(400, "There is no such encounter");
        run.RefuseUnless("started", "This ship isn't under way");
        run.MeetDilemma(symbol);
    }

    private static JsonObject Describe(VoyageRun run, JsonObject drawn, int met)
    {
        var strength = run.Call.Character.Int("level") * (1 + EachEncounter * met);
        var contests = drawn["contests"].Objects().ToList();
        return new()
        {
            ["id"] = run.Call.Player.NextId(),
            ["state"] = "unresolved",
            ["contests_data"] = new JsonArray([.. contests.Select((contest, i) => new JsonObject
            {
                ["desc_id"] = i + 1,
                ["skills"] = new JsonObject { ["primary_skill"] = contest["skills"].Texts().First(), ["secondary_skill"] = contest["skills"].Texts().ElementAtOrDefault(1) ?? "none" },
                ["icon"] = Records.Picture($"crew_full_body/{contest.Text("who")}"),
                ["narrative_reference"] = contest.Text("text"),
                ["title_reference"] = contest.Text("name"),
                ["state"] = "unresolved",
                ["boss_min_prof"] = contest.ContainsKey("crit") ? (int)(Lowest * BossFactor * strength) : 0,
                ["boss_max_prof"] = contest.ContainsKey("crit") ? (int)(Highest * BossFactor * strength) : 0,
                ["boss_crit_chance"] = contest.Int("crit", 0),
            })]),
            ["traits"] = drawn["traits"]!.DeepClone(),
            ["contest_antimatter_penalty"] = Penalty,
            ["increment_prof"] = (int)(Growth * strength),
            ["contests_count"] = contests.Count,
            ["revive_cost"] = new JsonObject { ["currency"] = "PremiumEarnable", ["amount"] = ReviveMerits },
            ["skills"] = new JsonObject(contests.SelectMany(contest => contest["skills"].Texts()).Distinct().Select(skill => KeyValuePair.Create(skill, (JsonNode?)new JsonObject
            {
                ["min_prof"] = (int)(Lowest * strength),
                ["max_prof"] = (int)(Highest * strength),
            }))),
            ["encounter_vp_multiplier"] = FirstMultiplier,
        };
    }

    /// <summary>Three rolls for each skill of the contest. Equal sums are a defeat.</summary>
    private static JsonObject Roll(VoyageRun run, JsonObject encounter, JsonObject contest, int index, JsonObject member, JsonObject? item)
    {
        var skills = SkillsOf(contest).ToList();
        var chances = run.Call.World["voyages"]["descriptions"].Objects().First(offer => offer.Text("symbol") == run.Record.Text("symbol"))["crit_chances"]!;
        var matched = encounter["traits"].Texts().Distinct().Count(trait => CrewSkills.HasTrait(member, trait));
        var own = Throw(skill => RangeOf(run, member, skill, item), chances.Int($"{matched}") + item.Int("crit", 0));
        var other = Throw(skill => EnemyRange(encounter, contest, index, skill), contest.Int("boss_crit_chance"));
        return new()
        {
            ["player_rolls"] = List(own, roll => roll.Value),
            ["opponent_rolls"] = List(other, roll => roll.Value),
            ["player_crit_rolls"] = List(own, roll => roll.IsCritical),
            ["opponent_crit_rolls"] = List(other, roll => roll.IsCritical),
            ["win"] = own.Sum(roll => roll.Value) > other.Sum(roll => roll.Value),
        };

        List<(int Value, bool IsCritical)> Throw(Func<string, (int Min, int Max)> rangeOf, int chance) => [.. skills.SelectMany(skill => Enumerable.Repeat(rangeOf(skill), RollsPerSkill)).Select(range =>
        {
            var (value, isCritical) = (run.Call.Random.Next(range.Min, range.Max + 1), run.Call.Random.Next(100) < chance);
            return (isCritical ? value * Critical : value, isCritical);
        })];

        static JsonArray List<T>(List<(int Value, bool IsCritical)> rolls, Func<(int Value, bool IsCritical), T> what) => new([.. rolls.Select(roll => JsonValue.Create(what(roll)))]);
    }

    private static (int Min, int Max) RangeOf(VoyageRun run, JsonObject member, string skill, JsonObject? item)
    {
        if (member["skills"]![skill] is not { } ability)
            return (0, 0);
        var held = Of(run, member)?["unused_skills"]?[skill];
        var help = item?["voyage_bonuses"]?[skill];
        return (ability.Int("range_min") + held.Int("min", 0) + help.Int("range_min", 0), ability.Int("range_max") + held.Int("max", 0) + help.Int("range_max", 0));
    }

    private static (int Min, int Max) EnemyRange(JsonObject encounter, JsonObject contest, int index, string skill) =>
        IsBoss(contest) ? (contest.Int("boss_min_prof"), contest.Int("boss_max_prof"))
        : (encounter["skills"]![skill]!.Int("min_prof"), encounter["skills"]![skill]!.Int("max_prof") + encounter.Int("increment_prof") * index);

    /// <summary>What the winner hasn't needed grows, and what he has needed is as before.</summary>
    /// <returns>By how much.</returns>
    private static JsonObject HoldBack(VoyageRun run, JsonObject member, JsonObject contest)
    {
        var level = run.Call.Character.Int("level");
        var (min, max) = (level / 2, level);
        var (used, gained) = (SkillsOf(contest).ToHashSet(), new JsonObject());
        Change(run, member, state =>
        {
            var unused = state.Child("unused_skills");
            foreach (var (skill, _) in member["skills"]!.AsObject())
            {
                if (used.Contains(skill))
                {
                    unused.Remove(skill);
                    continue;
                }
                gained[skill] = new JsonObject { ["skill"] = skill, ["min"] = min, ["max"] = max };
                unused[skill] = new JsonObject { ["skill"] = skill, ["min"] = unused[skill].Int("min", 0) + min, ["max"] = unused[skill].Int("max", 0) + max };
            }
        });
        return gained;
    }

    /// <summary>The encounter is over with its last contest, or when nobody is left who could go.</summary>
    private static void Settle(VoyageRun run, JsonObject encounter, int contest, string state)
    {
        SetState(run.Call, encounter, contest, state);
        var isOver = encounter["contests_data"].Objects().All(other => other.Text("state") != "unresolved");
        if (!isOver && run.Aboard.Any(member => !Of(run, member).Is("disabled")))
        {
            run.Save();
            return;
        }
        run.Call.Set(encounter, "state", isOver && state == "succeed" ? "succeed" : "failed");
        run.GoOn();
    }

    private static void SetState(Call call, JsonObject encounter, int contest, string state)
    {
        var contests = encounter["contests_data"]!.DeepClone().AsArray();
        contests.Objects().First(other => other.Int("desc_id") == contest)["state"] = state;
        call.Set(encounter, "contests_data", contests);
    }

    /// <summary>A boost helps with a skill, or makes a critical likelier.</summary>
    private static JsonObject Use(Call call, int archetype)
    {
        var item = call.World["items"].WithId(archetype);
        if (item is null || !(item.Text("type") == "ShuttleConsumable" && item.ContainsKey("voyage_bonuses") || item.Text("type") == "VoyageConsumable" && item.Int("crit", 0) > 0))
            throw new GameError(400, "That doesn't help here");
        Inventory.Take(call, archetype, 1);
        return item;
    }

    private static JsonObject Find(VoyageRun run, int id) =>
        run.State == "started" && run.Record["encounter"] is JsonObject encounter && encounter.Int("id") == id && encounter.Text("state") == "unresolved"
            ? encounter : throw new GameError(400, "There is nobody to fight");

    private static bool IsBoss(JsonObject contest) => contest.Int("boss_crit_chance") > 0;

    private static IEnumerable<string> SkillsOf(JsonObject contest) => contest["skills"]!.AsObject().Select(skill => (string)skill.Value!).Where(skill => skill != "none");

    private static string EventOf(VoyageRun run) => $"{run.Record.Int("event_instance_id")}";

    private static JsonObject Update(VoyageRun run, JsonObject member) => new()
    {
        ["crew_id"] = member.Int("id"),
        ["disabled"] = Of(run, member).Is("disabled"),
        ["unused_skills"] = Of(run, member)?["unused_skills"]?.DeepClone() ?? new JsonObject(),
    };

    private static JsonObject? Of(VoyageRun run, JsonObject member) => run.Squad[$"{member.Int("id")}"]?.AsObject();

    private static void Change(VoyageRun run, JsonObject member, Action<JsonObject> change) => change(run.Squad.Child($"{member.Int("id")}"));
}
