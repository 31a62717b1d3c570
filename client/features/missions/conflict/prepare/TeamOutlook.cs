namespace Conflict;

/// <summary>
/// How surely a team comes through a conflict if nobody is sent by mistake. A step that is lost doesn't end it, but makes the next one
/// harder, a critical success makes it easier, and whoever has just acted is worn out. Nobody is sent to fail while another step could
/// lead to the end: it may be clever, but no player thinks of it.
/// </summary>
public sealed class TeamOutlook
{
    /// <summary>The difference between two chances from which on one is clearly better.</summary>
    public const float ClearlyBetter = 0.1f;

    private const int BestOfEach = 3, Nobody = -1;

    /// <summary>The part of a challenge's difficulty that the next one has more after a defeat, and less after a critical success.</summary>
    private const int Consequence = 10;

    /// <summary>The chance from which on somebody is sent in earnest.</summary>
    private const float WorthTrying = 0.2f;

    /// <summary>What a way counts on which somebody has to fail first: less than any that players find by themselves.</summary>
    private const float Unlikely = 0.01f;

    /// <summary>In place of a victory, for a challenge that waits for none.</summary>
    private const int Always = 1;

    private readonly ConflictQuest _quest;
    private readonly Quest.MasteryLevel _level;
    private readonly int _size;
    private readonly float _leftAfterStep;
    private readonly List<int> _keys;
    private readonly List<Crew> _substitutes;
    private readonly Dictionary<Crew, Prospect[]> _prospects = [];
    private readonly Dictionary<(int Place, Moment Moment), Outcome> _known = [];
    private Prospect[][] _team = [];

    /// <param name="size">The places in the team.</param>
    /// <param name="free">Who could take those that are empty.</param>
    public TeamOutlook(ConflictQuest quest, Quest.MasteryLevel level, int size, IReadOnlyCollection<Crew> free)
    {
        (_quest, _level, _size) = (quest, level, size);
        _leftAfterStep = ConflictUtil.FindModifierSource(quest.FindMission()) is GameEvent.ExpeditionContent expedition
            ? 1 - expedition.modifierPerDebuff : ConfigFromServer.Instance.conflict.tired_crew_coefficient;
        _keys = [.. quest.challenges.SelectMany(static challenge => challenge.locks).Where(static condition => condition.requires_success_on_node).Select(static condition => condition.success_on_node_id).Distinct()];
        // Only the best at each challenge come into question, and of equals those who can do most besides.
        _substitutes = [.. quest.challenges.Index().SelectMany(challenge => free.Where(challenge.Item.IsFor)
            .OrderByDescending(member => ProspectsOf(member)[challenge.Index].Fresh).ThenByDescending(member => ProspectsOf(member).Sum(static prospect => prospect.Fresh)).Take(BestOfEach)).Distinct()];
    }

    /// <summary>From 0 to 1, with the best of those who are free in the places that are empty.</summary>
    public float With(params IReadOnlyList<Crew> team) => Find(team, firstSubstitute: 0).Chance;

    /// <summary>Whether there is a way on which nobody has to fail first.</summary>
    public bool IsFairWith(params IReadOnlyList<Crew> team) => Find(team, firstSubstitute: 0).InEarnest > 0;

    /// <summary>
    /// For each challenge, how likely it is won by whoever of a whole team can do it best on arriving there. It counts that somebody had
    /// to take the step before, and is worn out.
    /// </summary>
    public IReadOnlyList<float> ChancesOf(IReadOnlyList<Crew> team)
    {
        LookAt(team);
        var (inEarnest, anyhow) = (ChancesOnWay(WorthTrying), ChancesOnWay(0));
        return [.. inEarnest.Zip(anyhow, static (chance, other) => chance ?? other ?? 0)];
    }

    /// <summary>The choice of a run that cost the most: who would have been better where, and by how much.</summary>
    public (Crew? Who, Challenge? Where, float Gain) FindMistake(IReadOnlyList<Crew> team, IEnumerable<ChallengeResult> steps)
    {
        LookAt(team);
        var (offered, moment, worst) = (new List<Challenge> { _quest.StartingChallenge! }, Moment.First, (Who: (Crew?)null, Where: (Challenge?)null, Gain: 0f));
        foreach (var step in steps)
        {
            var sent = Array.FindIndex([.. team], member => member.id == step.crew);
            if (sent == Nobody || offered.Find(challenge => challenge.id == step.id) is not { } taken) break;
            var chance = After(taken, sent, moment).Whole.Chance;
            foreach (var challenge in offered)
                for (var i = 0; i < team.Count; i++)
                    if (After(challenge, i, moment) is { Step: >= WorthTrying, Whole.Chance: >= WorthTrying and var other } && other - chance > worst.Gain) worst = (team[i], challenge, other - chance);
            (offered, moment) = (taken.childChallenges, Next(taken, sent, moment, step.success, step.critical_success));
        }
        return worst;
    }

    private void LookAt(IReadOnlyList<Crew> team)
    {
        _team = [.. team.Select(ProspectsOf)];
        _known.Clear();
    }

    private Outcome Find(IReadOnlyList<Crew> team, int firstSubstitute)
    {
        if (team.Count >= _size)
        {
            LookAt(team);
            return From(_quest.StartingChallenge!, Moment.First);
        }
        var best = default(Outcome);
        for (var i = firstSubstitute; i < _substitutes.Count; i++)
            if (!team.Contains(_substitutes[i])) best = best.Or(Find([.. team, _substitutes[i]], i + 1));
        return best;
    }

    private Outcome From(Challenge challenge, Moment moment)
    {
        var place = _quest.challenges.IndexOf(challenge);
        if (_known.TryGetValue((place, moment), out var best)) return best;
        for (var i = 0; i < _team.Length; i++)
        {
            var (step, whole) = After(challenge, i, moment);
            // Whoever is at the last step has nothing to save his strength for.
            best = best.Or(step >= WorthTrying || challenge.childChallenges.Count == 0 ? whole : whole with { InEarnest = 0 });
        }
        return _known[(place, moment)] = best;
    }

    /// <summary>The chance of a step, and what can come of the whole once it has been tried.</summary>
    private (float Step, Outcome Whole) After(Challenge challenge, int sent, Moment moment)
    {
        if (StepOf(challenge, sent, moment) is not var (chance, critical)) return default;
        if (challenge.childChallenges.Count == 0) return (chance, new(chance, chance));
        return (chance, Best(critical, isWon: true, isCritical: true) + Best(chance - critical, isWon: true) + Best(1 - chance, isWon: false));

        Outcome Best(float weight, bool isWon, bool isCritical = false)
        {
            if (weight <= 0) return default;
            var (best, then) = (default(Outcome), Next(challenge, sent, moment, isWon, isCritical));
            foreach (var next in challenge.childChallenges) best = best.Or(From(next, then));
            return new(weight * best.InEarnest, weight * best.Anyhow);
        }
    }

    /// <returns>Null for whom a lock keeps out.</returns>
    private (float Success, float Critical)? StepOf(Challenge challenge, int sent, Moment moment)
    {
        var prospect = _team[sent][_quest.challenges.IndexOf(challenge)];
        if ((prospect.OpenedBy & moment.Won) == 0) return null;
        var (difficulty, strength) = (prospect.Difficulty + moment.Harder, sent == moment.Last ? _leftAfterStep : 1);
        return (prospect.Reach(difficulty, strength), challenge.HasRewards ? prospect.Reach(difficulty + challenge.CriticalThreshold, strength) : 0);
    }

    /// <param name="least">The chance that a step must have for the team to go on from there.</param>
    /// <returns>Null for a challenge that they don't come to.</returns>
    private float?[] ChancesOnWay(float least)
    {
        var (chances, seen, ahead) = (new float?[_quest.challenges.Count], new HashSet<(Challenge, Moment)>(), new Stack<(Challenge, Moment)>([(_quest.StartingChallenge!, Moment.First)]));
        while (ahead.TryPop(out var reached))
        {
            if (!seen.Add(reached)) continue;
            var ((challenge, moment), best) = (reached, 0f);
            for (var i = 0; i < _team.Length; i++)
            {
                if (StepOf(challenge, i, moment) is not var (chance, _)) continue;
                best = Math.Max(best, chance);
                if (chance < least) continue;
                foreach (var next in challenge.childChallenges) ahead.Push((next, Next(challenge, i, moment, isWon: chance >= WorthTrying)));
            }
            var place = _quest.challenges.IndexOf(challenge);
            chances[place] = Math.Max(chances[place] ?? 0, best);
        }
        return chances;
    }

    private Moment Next(Challenge challenge, int sent, Moment moment, bool isWon, bool isCritical = false)
    {
        var change = challenge.difficulty_by_mastery[(int)_level] / Consequence;
        return new(sent, isCritical ? -change : isWon ? 0 : change, isWon ? moment.Won | KeyOf(challenge.id) : moment.Won);
    }

    private int KeyOf(int challenge) => _keys.IndexOf(challenge) is >= 0 and var key ? Always << key + 1 : 0;

    private Prospect[] ProspectsOf(Crew member) => _prospects.TryGetValue(member, out var known) ? known : _prospects[member] = [.. _quest.challenges.Select(challenge =>
    {
        var (difficulty, least, most) = challenge.CalculationHelper(member, _level);
        var openedBy = challenge.locks.Where(condition => condition.IsFor(member)).Aggregate(0, (all, condition) => all | (condition.requires_success_on_node ? KeyOf(condition.success_on_node_id) : Always));
        return new Prospect(challenge.locks.Count == 0 ? Always : openedBy, difficulty, least, most);
    })];

    /// <summary>The best chance of the whole.</summary>
    /// <param name="InEarnest">By steps that are worth trying, up to the end.</param>
    /// <param name="Anyhow">By any, also where somebody is sent to fail.</param>
    private readonly record struct Outcome(float InEarnest, float Anyhow)
    {
        public float Chance => InEarnest > 0 ? InEarnest : Anyhow * Unlikely;

        public Outcome Or(Outcome other) => new(Math.Max(InEarnest, other.InEarnest), Math.Max(Anyhow, other.Anyhow));

        public static Outcome operator +(Outcome one, Outcome other) => new(one.InEarnest + other.InEarnest, one.Anyhow + other.Anyhow);
    }

    /// <param name="Last">Who has just acted.</param>
    /// <param name="Harder">What the last step adds to the difficulty.</param>
    /// <param name="Won">The victories that open something, as bits.</param>
    private readonly record struct Moment(int Last, int Harder, int Won)
    {
        public static Moment First { get; } = new(Nobody, 0, Always);
    }

    /// <summary>What somebody can do at a challenge.</summary>
    /// <param name="OpenedBy">The victories of which one is enough to let them try, as bits.</param>
    private readonly record struct Prospect(int OpenedBy, int Difficulty, float Least, float Most)
    {
        /// <summary>The chance of somebody who isn't worn out, when all has gone well so far.</summary>
        public float Fresh { get; } = Challenge.ChanceToReach(Difficulty, Least, Most);

        /// <param name="strength">The share of their skills that they still bring.</param>
        public float Reach(int difficulty, float strength) => Challenge.ChanceToReach(difficulty, Least * strength, Most * strength);
    }
}
