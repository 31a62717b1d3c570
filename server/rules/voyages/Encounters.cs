/*
 * Runs the contests that bar an event's voyage. Open draws an enemy and puts the encounter into
 * the run's record; Fight rolls its first open contest and hands the outcome to Settle, which
 * either saves or lets the voyage go on. The run's Squad keeps who is out, what was held back and
 * the last defeat. Recover needs that defeat to reopen a lost contest, so it must come before the
 * next Fight. When an event may bring its next encounter is remembered with the player, beyond the
 * single voyage.
 */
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
    /// <summary>
    /// Three victories in a row are worth 1, 1.25 and 1.5 times the points, and a defeat starts
    /// again at 1.
    /// </summary>
    private const double FirstMultiplier = 1, Rise = 0.25;

    // Enemies are a match for the captain's crew, whoever that is: most stay a little below its best, and the leader is above. They grow a
    // little with each contest, and from one encounter to the next.
    private const double Others = 0.8, Leader = 1.1, Growth = 0.05, EachEncounter = 0.05;

    // Hardly anybody is as good in two skills as in one.
    private const double Beside = 0.5;

    // When the next encounter of an event may come, so that nobody meets more of them by setting out again.
    private const string Next = "encounters";

    public static int LinesToFirst(VoyageRun run)
    {
        var next = run.Call.Player.Hidden[Next]?[EventOf(run)] is { } moment ? Moment.Read(moment) : run.Call.Now;
        // Rounded up, so that the line doesn't come before the remembered moment. With no moment,
        // or one that has passed, the quotient is zero or less and FirstLine holds.
        return Math.Max(FirstLine, (int)Math.Ceiling((next - run.Call.Now).TotalSeconds / VoyageRun.LineSeconds));
    }

    public static void Open(VoyageRun run, int line)
    {
        var call = run.Call;
        var all = EncounterPlan.All(call.World).ToList();
        // Counted before the new note is written, so it is 0 for the first encounter, which
        // Describe then leaves at its basic strength.
        var met = run.Notes.Count(note => note.Kind == NoteKind.Encounter);
        // A queued symbol goes first. Otherwise the kinds take turns from a place that the seed
        // sets: with four kinds and seed 6 the indexes are 2, 3, 0. Adding as long keeps a large
        // seed from overflowing.
        var drawn = all.Find(known => known.Symbol == run.NextDecision) ?? all[(int)((run.Seed + (long)met) % all.Count)];
        run.Note(line, NoteKind.Encounter, drawn.Symbol);
        // The wait is counted from the opening, however long the contests take.
        call.Remember(Next, EventOf(run), Moment.CountDown(call.Now.AddSeconds(SecondsBetween)));
        // Everybody has rested since the last one.
        run.Squad.Rest();
        run.Record.Encounter = Describe(run, drawn, met);
    }

    /// <summary>Those aboard, with what they can do in a contest.</summary>
    public static IEnumerable<EncounterCrewRecord> Crew(VoyageRun run) => run.Aboard.Select(member => new EncounterCrewRecord(member,
        member.Abilities.OrderByDescending(skill => skill.Ability.Max).Select(skill => new SkillRange(skill.Skill, skill.Ability.Min, skill.Ability.Max)), run.Squad));

    public static void Fight(VoyageRun run, int id, int crew, int? boost)
    {
        run.Play();
        var call = run.Call;
        var encounter = Find(run, id);
        var member = run.Aboard.FirstOrDefault(member => member.Id == crew);
        if (member is null || run.Squad.IsOut(member))
            throw new GameError(400, "Nobody like that can go");
        // Contests are fought in their order. Settle closes the encounter with its last open
        // contest, and Find lets only open encounters through, so there is one to be found.
        var (index, contest) = encounter.Contests.Index().First(contest => contest.Item.State == DecisionState.Open);
        // Taken after the crew check, so that a refused member costs no boost, and before the
        // roll, so that it is spent on a defeat too.
        var item = boost is { } archetype ? Use(call, archetype) : null;

        var (results, isWon) = Roll(run, encounter, contest, index, member, item);
        // Keeps the multiplier as it was before the defeat, which is reset further down. A victory
        // clears the entry, and with it the chance to recover an older one.
        run.Squad.Defeat = isWon ? null : new(contest.Number, crew, encounter.Multiplier);
        // Comes after the roll, so what is held back now counts from the next contest on. The half
        // is a whole number: level 25 gives 12 and 25.
        results["unused_skills_bonus"] = isWon ? run.Squad.HoldBack(member, [.. contest.Skills], call.Player.Level / 2, call.Player.Level) : new JsonObject();
        if (!isWon)
            run.Squad.SetOut(member, true);
        results["crew_updates"] = new JsonArray(new EncounterCrewRecord(member, run.Squad).Json);
        call.Ephemeral("contest", results);

        var multiplier = encounter.Multiplier;
        if (isWon)
        {
            // Uses the multiplier from before this victory. A plain contest at 1.25 comes to 37.5
            // and is rounded to 38, the leader at 1.5 to 120, before PointsFor has its say.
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
        // Unlike Find, this doesn't ask for an open encounter, because the defeat to be undone may
        // be the one that ended it.
        if (run.State != VoyageState.Started || run.Record.Encounter is not { } encounter || member is null || !run.Squad.IsOut(member))
            throw new GameError(400, "Nobody needs help there");
        var lost = savesMultiplier ? run.Squad.Defeat : null;
        // Also refuses when no defeat is kept, as null differs from any id. Both refusals come
        // before the payment.
        if (savesMultiplier && lost?.Crew != crew)
            throw new GameError(400, "It is too late for that");
        if (token is { } archetype)
        {
            if (ItemKind.Find(call.World, archetype)?.Symbol != "crew_revival_token")
                throw new GameError(400, "That doesn't help here");
            Inventory.Take(call, archetype, 1);
        }
        else
            Wallet.Pay(call, encounter.RevivePrice);

        run.Squad.SetOut(member, false);
        call.Ephemeral("crew_updates", new JsonArray(new EncounterCrewRecord(member, run.Squad).Json));
        if (lost is not null)
        {
            // Undoes what Fight and Settle did: after a defeat at 1.5 the multiplier is 1.5 again
            // instead of 1, and the encounter is open even if that defeat had closed it. The kept
            // defeat is then cleared, so that it can be used only once.
            encounter.Multiplier = lost.Multiplier;
            encounter.State = DecisionState.Open;
            encounter.SetState(lost.Contest, DecisionState.Open);
            run.Squad.Defeat = null;
            call.Ephemeral("encounter_vp_multiplier", encounter.Multiplier);
            call.Ephemeral("contests_data", new JsonArray([.. encounter.Contests.Select(contest => contest.Describe())]));
        }
        run.Save();
    }

    /// <summary>For the developer console.</summary>
    public static void Queue(VoyageRun run, string symbol)
    {
        // Open would pass over a symbol it doesn't know and draw by the seed, so it is refused
        // here.
        if (!EncounterPlan.All(run.Call.World).Any(encounter => encounter.Symbol == symbol))
            throw new GameError(400, "There is no such encounter");
        run.RefuseUnless(VoyageState.Started, "This ship isn't under way");
        run.MeetDecision(symbol);
    }

    private static EncounterRecord Describe(VoyageRun run, EncounterPlan drawn, int met)
    {
        // Measured by everybody who isn't dismissed, not just those aboard, so leaving the best at
        // home doesn't make enemies weaker.
        var (crew, rise) = (run.Call.Crew.Where(member => !member.IsDismissed).ToList(), 1 + EachEncounter * met);
        // If the best averages come to 1000 over all skills, the first encounter has 800, which
        // Around turns into 480 to 1120. The second has 840.
        var strength = Others * rise * CrewSkills.All.Average(skill => BestAt([skill]));
        var contests = drawn.Contests;
        // A skill that is the only one of some contest gets the full strength wherever it appears.
        // The rest get half, so that a contest of two such skills is about as hard as one of a
        // single skill.
        var alone = contests.Where(contest => contest.Skills.Count == 1).SelectMany(contest => contest.Skills).ToHashSet();
        // The leader rolls the same range for each skill, hence the division by their number. If
        // the best member has 1600 in two skills together, the leader has 880 for each, or 528 to
        // 1232.
        return new(run.Call.Player.NextId())
        {
            Contests = [.. contests.Select((contest, i) => new ContestRecord(i + 1, [.. contest.Skills])
            {
                Icon = Records.Picture($"crew_full_body/{contest.Face}"),
                Text = contest.Text,
                Name = contest.Name,
                State = DecisionState.Open,
                LeaderRange = contest.Critical is not null ? Around(Leader * rise * BestAt(contest.Skills) / contest.Skills.Count) : (0, 0),
                CriticalChance = contest.Critical ?? 0,
            })],
            Traits = drawn.Traits,
            Penalty = Penalty,
            Growth = (int)(Growth * strength),
            Count = contests.Count,
            RevivePrice = Wallet.Price("PremiumEarnable", ReviveMerits),
            Ranges = contests.SelectMany(contest => contest.Skills).Distinct().Select(skill => (skill, Around(alone.Contains(skill) ? strength : Beside * strength))),
            Multiplier = FirstMultiplier,
        };

        // The best single member for all the given skills together, by the middle of his ranges:
        // 100 to 300 counts as 200. Max fails on an empty crew.
        double BestAt(IReadOnlyList<string> skills) => crew.Max(member => skills.Sum(skill => member.AbilityIn(skill) is var own ? (own.Min + own.Max) / 2.0 : 0));
    }

    /// <summary>What somebody rolls who is so good on average.</summary>
    private static (int Min, int Max) Around(double average) => ((int)(0.6 * average), (int)(1.4 * average));

    /// <summary>Three rolls for each skill of the contest. Equal sums are a defeat.</summary>
    private static (JsonObject Results, bool IsWon) Roll(VoyageRun run, EncounterRecord encounter, ContestRecord contest, int index, CrewRecord member, ItemKind? item)
    {
        var skills = contest.Skills.ToList();
        var offer = run.Call.VoyageOffers.First(offer => offer.Symbol == run.Record.Symbol);
        // A trait that is listed twice still counts once.
        var matched = encounter.Traits.Distinct().Count(trait => CrewSkills.HasTrait(member, trait));
        var own = Throw(skill => RangeOf(run, member, skill, item), offer.CriticalChance(matched) + (item?.VoyageCritical ?? 0));
        // The leader has one range for all skills; the others have one for each, which also
        // depends on the place of the contest in the row.
        var other = Throw(skill => contest.IsLeader ? contest.LeaderRange : encounter.RangeOf(skill, index), contest.CriticalChance);
        var isWon = own.Sum(roll => roll.Value) > other.Sum(roll => roll.Value);
        return (new()
        {
            ["player_rolls"] = List(own, roll => roll.Value),
            ["opponent_rolls"] = List(other, roll => roll.Value),
            ["player_crit_rolls"] = List(own, roll => roll.IsCritical),
            ["opponent_crit_rolls"] = List(other, roll => roll.IsCritical),
            ["win"] = isWon,
        }, isWon);

        // Next leaves out its upper bound, hence the 1 added to Max. A chance of 25 is met by 0 to
        // 24 out of 100, and a critical doubles the roll. The list is filled at once, so the
        // values and criticals in the results come from the same throws.
        List<(int Value, bool IsCritical)> Throw(Func<string, (int Min, int Max)> rangeOf, int chance) => [.. skills.SelectMany(skill => Enumerable.Repeat(rangeOf(skill), RollsPerSkill)).Select(range =>
        {
            var (value, isCritical) = (run.Call.Random.Next(range.Min, range.Max + 1), run.Call.Random.Next(100) < chance);
            return (isCritical ? value * Critical : value, isCritical);
        })];

        static JsonArray List<T>(List<(int Value, bool IsCritical)> rolls, Func<(int Value, bool IsCritical), T> what) => new([.. rolls.Select(roll => JsonValue.Create(what(roll)))]);
    }

    private static (int Min, int Max) RangeOf(VoyageRun run, CrewRecord member, string skill, ItemKind? item)
    {
        // Neither a boost nor anything held back helps with a skill that the member doesn't have:
        // all its rolls are 0.
        if (!member.Skills.ContainsKey(skill))
            return (0, 0);
        var held = run.Squad.HeldBy(member, skill);
        var ability = member.AbilityIn(skill) + new Ability(item?.VoyageBonuses?[skill]);
        // What was held back raises both ends: 100 to 200 with 10 to 20 held becomes 110 to 220.
        return (ability.Min + (held?.Min ?? 0), ability.Max + (held?.Max ?? 0));
    }

    /// <summary>The encounter is over with its last contest, or when nobody is left who could go.</summary>
    private static void Settle(VoyageRun run, EncounterRecord encounter, int contest, string state)
    {
        encounter.SetState(contest, state);
        var isOver = encounter.Contests.All(other => other.State != DecisionState.Open);
        // Fight has put a loser out before this, so he no longer counts as somebody who could go.
        // A lost contest isn't open either, and the next one follows it.
        if (!isOver && run.Aboard.Any(member => !run.Squad.IsOut(member)))
        {
            run.Save();
            return;
        }
        // Only the last contest decides. Earlier defeats don't spoil a victory there, while
        // running out of crew loses the encounter even with contests still open.
        encounter.State = isOver && state == DecisionState.Won ? DecisionState.Won : DecisionState.Lost;
        run.GoOn();
    }

    /// <summary>A boost helps with a skill, or makes a critical likelier.</summary>
    private static ItemKind Use(Call call, int archetype)
    {
        var item = ItemKind.Find(call.World, archetype);
        // An unknown item fits neither pattern and is refused too, before anything is taken from
        // the inventory.
        if (item is not ({ Type: ItemType.ShuttleBoost, VoyageBonuses: not null } or { Type: ItemType.VoyageBoost, VoyageCritical: > 0 }))
            throw new GameError(400, "That doesn't help here");
        Inventory.Take(call, archetype, 1);
        return item;
    }

    /// <summary>
    /// The id must match as well, so a request for an earlier encounter can't touch the present
    /// one.
    /// </summary>
    private static EncounterRecord Find(VoyageRun run, int id) =>
        run.State == VoyageState.Started && run.Record.Encounter is { IsOpen: true } encounter && encounter.Id == id ? encounter : throw new GameError(400, "There is nobody to fight");

    /// <summary>
    /// The key under which Open writes the next moment and LinesToFirst reads it, so both must use
    /// it.
    /// </summary>
    private static string EventOf(VoyageRun run) => $"{run.Record.EventId}";
}
