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
        run.Record.Encounter = new(Describe(run, drawn, met));
    }

    /// <summary>Those aboard, with what they can do in a contest.</summary>
    public static JsonArray Crew(VoyageRun run) => new([.. run.Aboard.Select(member => (JsonNode)new JsonObject
    {
        ["crew_id"] = member.Id,
        ["archetype_symbol"] = member.Symbol,
        ["level"] = member.Level,
        ["max_rarity"] = member.MaxRarity,
        ["skills"] = new JsonArray([.. member.Skills.OrderByDescending(skill => skill.Value!.Int("range_max")).Select(skill =>
            new JsonObject { ["skill"] = skill.Key, ["min"] = skill.Value!.Int("range_min"), ["max"] = skill.Value!.Int("range_max") })]),
        ["disabled"] = Of(run, member).Is("disabled"),
        ["unused_skills"] = Of(run, member)?["unused_skills"]?.DeepClone() ?? new JsonObject(),
    })]);

    public static void Fight(VoyageRun run, int id, int crew, int? boost)
    {
        run.Play();
        var call = run.Call;
        var encounter = Find(run, id);
        var member = run.Aboard.FirstOrDefault(member => member.Id == crew);
        if (member is null || Of(run, member).Is("disabled"))
            throw new GameError(400, "Nobody like that can go");
        var (index, contest) = encounter.Contests.Index().First(contest => contest.Item.State == DecisionState.Open);
        var item = boost is { } archetype ? Use(call, archetype) : null;

        var results = Roll(run, encounter, contest, index, member, item);
        var isWon = results.Is("win");
        run.Squad["lost"] = isWon ? null : new JsonObject { ["contest"] = contest.Number, ["crew"] = crew, ["multiplier"] = encounter.Multiplier };
        results["unused_skills_bonus"] = isWon ? HoldBack(run, member, contest) : new JsonObject();
        if (!isWon)
            Change(run, member, state => state["disabled"] = true);
        results["crew_updates"] = new JsonArray(Update(run, member));
        call.Ephemeral("contest", results);

        var multiplier = encounter.Multiplier;
        if (isWon)
        {
            var points = VoyageEvents.PointsFor(run, (int)Math.Round((contest.IsLeader ? BossPoints : Points) * multiplier));
            Grants.Answer(call, points);
            run.Stow([points]);
        }
        else
            call.Ephemeral("rewards", new JsonObject { ["loot"] = new JsonArray() });
        encounter.Multiplier = isWon ? multiplier + Rise : FirstMultiplier;
        Settle(run, encounter, contest.Number, isWon ? DecisionState.Won : DecisionState.Lost);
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
        var member = run.Aboard.FirstOrDefault(member => member.Id == crew);
        if (run.State != VoyageState.Started || run.Record.Encounter is not { } encounter || member is null || !Of(run, member).Is("disabled"))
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
            Wallet.Pay(call, encounter.RevivePrice);

        Change(run, member, state => state["disabled"] = false);
        call.Ephemeral("crew_updates", new JsonArray(Update(run, member)));
        if (savesMultiplier)
        {
            var lost = run.Squad["lost"]!;
            encounter.Multiplier = lost.Number("multiplier");
            encounter.State = DecisionState.Open;
            encounter.SetState(lost.Int("contest"), DecisionState.Open);
            run.Squad["lost"] = null;
            call.Ephemeral("encounter_vp_multiplier", encounter.Multiplier);
            call.Ephemeral("contests_data", new JsonArray([.. encounter.Contests.Select(contest => contest.Describe())]));
        }
        run.Save();
    }

    /// <summary>For the developer console.</summary>
    public static void Queue(VoyageRun run, string symbol)
    {
        if (!run.Call.World["voyages"]["encounters"].Objects().Any(encounter => encounter.Text("symbol") == symbol))
            throw new GameError(400, "There is no such encounter");
        run.RefuseUnless(VoyageState.Started, "This ship isn't under way");
        run.MeetDilemma(symbol);
    }

    private static JsonObject Describe(VoyageRun run, JsonObject drawn, int met)
    {
        var strength = run.Call.Player.Level * (1 + EachEncounter * met);
        var contests = drawn["contests"].Objects().ToList();
        return new()
        {
            ["id"] = run.Call.Player.NextId(),
            ["state"] = DecisionState.Open,
            ["contests_data"] = new JsonArray([.. contests.Select((contest, i) => new JsonObject
            {
                ["desc_id"] = i + 1,
                ["skills"] = new JsonObject { ["primary_skill"] = contest["skills"].Texts().First(), ["secondary_skill"] = contest["skills"].Texts().ElementAtOrDefault(1) ?? "none" },
                ["icon"] = Records.Picture($"crew_full_body/{contest.Text("who")}"),
                ["narrative_reference"] = contest.Text("text"),
                ["title_reference"] = contest.Text("name"),
                ["state"] = DecisionState.Open,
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
    private static JsonObject Roll(VoyageRun run, EncounterRecord encounter, ContestRecord contest, int index, CrewRecord member, JsonObject? item)
    {
        var skills = contest.Skills.ToList();
        var offer = run.Call.VoyageOffers.First(offer => offer.Symbol == run.Record.Symbol);
        var matched = encounter.Traits.Distinct().Count(trait => CrewSkills.HasTrait(member, trait));
        var own = Throw(skill => RangeOf(run, member, skill, item), offer.CriticalChance(matched) + item.Int("crit", 0));
        var other = Throw(skill => contest.IsLeader ? contest.LeaderRange : encounter.RangeOf(skill, index), contest.CriticalChance);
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

    private static (int Min, int Max) RangeOf(VoyageRun run, CrewRecord member, string skill, JsonObject? item)
    {
        if (member.Skills[skill] is not { } ability)
            return (0, 0);
        var held = Of(run, member)?["unused_skills"]?[skill];
        var help = item?["voyage_bonuses"]?[skill];
        return (ability.Int("range_min") + held.Int("min", 0) + help.Int("range_min", 0), ability.Int("range_max") + held.Int("max", 0) + help.Int("range_max", 0));
    }

    /// <summary>What the winner hasn't needed grows, and what he has needed is as before.</summary>
    /// <returns>By how much.</returns>
    private static JsonObject HoldBack(VoyageRun run, CrewRecord member, ContestRecord contest)
    {
        var level = run.Call.Player.Level;
        var (min, max) = (level / 2, level);
        var (used, gained) = (contest.Skills.ToHashSet(), new JsonObject());
        Change(run, member, state =>
        {
            var unused = state.Child("unused_skills");
            foreach (var (skill, _) in member.Skills)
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
    private static void Settle(VoyageRun run, EncounterRecord encounter, int contest, string state)
    {
        encounter.SetState(contest, state);
        var isOver = encounter.Contests.All(other => other.State != DecisionState.Open);
        if (!isOver && run.Aboard.Any(member => !Of(run, member).Is("disabled")))
        {
            run.Save();
            return;
        }
        encounter.State = isOver && state == DecisionState.Won ? DecisionState.Won : DecisionState.Lost;
        run.GoOn();
    }

    /// <summary>A boost helps with a skill, or makes a critical likelier.</summary>
    private static JsonObject Use(Call call, int archetype)
    {
        var item = call.World["items"].WithId(archetype);
        if (item is null || !(item.Text("type") == ItemType.ShuttleBoost && item.ContainsKey("voyage_bonuses") || item.Text("type") == ItemType.VoyageBoost && item.Int("crit", 0) > 0))
            throw new GameError(400, "That doesn't help here");
        Inventory.Take(call, archetype, 1);
        return item;
    }

    private static EncounterRecord Find(VoyageRun run, int id) =>
        run.State == VoyageState.Started && run.Record.Encounter is { IsOpen: true } encounter && encounter.Id == id ? encounter : throw new GameError(400, "There is nobody to fight");

    private static string EventOf(VoyageRun run) => $"{run.Record.EventId}";

    private static JsonObject Update(VoyageRun run, CrewRecord member) => new()
    {
        ["crew_id"] = member.Id,
        ["disabled"] = Of(run, member).Is("disabled"),
        ["unused_skills"] = Of(run, member)?["unused_skills"]?.DeepClone() ?? new JsonObject(),
    };

    private static JsonObject? Of(VoyageRun run, CrewRecord member) => run.Squad[$"{member.Id}"]?.AsObject();

    private static void Change(VoyageRun run, CrewRecord member, Action<JsonObject> change) => change(run.Squad.Child($"{member.Id}"));
}
