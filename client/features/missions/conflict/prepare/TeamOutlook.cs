namespace Conflict;

/// <summary>
/// How surely a team comes through a conflict if nobody is sent by mistake. A step that is lost doesn't end it, but makes the next one
/// harder, a critical success makes it easier, and whoever has just acted is worn out.
/// </summary>
public sealed class TeamOutlook
{
    private const int BestOfEach = 3, Nobody = -1;

    /// <summary>The part of a challenge's difficulty that the next one has more after a defeat, and less after a critical success.</summary>
    private const int Consequence = 10;

    /// <summary>In place of a victory, for a challenge that waits for none.</summary>
    private const int Anyhow = 1;

    private readonly ConflictQuest _quest;
    private readonly Quest.MasteryLevel _level;
    private readonly int _size;
    private readonly float _leftAfterStep;
    private readonly List<int> _keys;
    private readonly List<Crew> _substitutes;
    private readonly Dictionary<Crew, Prospect[]> _prospects = [];
    private readonly Dictionary<(int Place, Moment Moment), float> _known = [];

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
    public float With(params IReadOnlyList<Crew> team) => With(team, firstSubstitute: 0);

    /// <summary>The choice of a run that cost the most: who would have been better where, and by how much.</summary>
    public (Crew? Who, Challenge? Where, float Gain) FindMistake(IReadOnlyList<Crew> team, IEnumerable<ChallengeResult> steps)
    {
        _known.Clear();
        var (prospects, offered, moment) = (Array.ConvertAll([.. team], ProspectsOf), new List<Challenge> { _quest.StartingChallenge! }, Moment.First);
        var worst = (Who: (Crew?)null, Where: (Challenge?)null, Gain: 0f);
        foreach (var step in steps.TakeWhile(static step => step.crew != 0))
        {
            if (offered.Find(challenge => challenge.id == step.id) is not { } taken || team.Index().FirstOrDefault(member => member.Item.id == step.crew, (Nobody, null!)).Index is var sent && sent == Nobody) break;
            var (best, where, who) = offered.SelectMany(challenge => prospects.Select((_, i) => (Chance: After(challenge, prospects, i, moment), challenge, i))).MaxBy(static choice => choice.Chance);
            var gain = best - After(taken, prospects, sent, moment);
            if (gain > worst.Gain) worst = (team[who], where, gain);
            (offered, moment) = (taken.childChallenges, Next(taken, sent, moment, step.success, step.critical_success));
        }
        return worst;
    }

    private float With(IReadOnlyList<Crew> team, int firstSubstitute)
    {
        if (team.Count >= _size)
        {
            _known.Clear();
            return From(_quest.StartingChallenge!, [.. team.Select(ProspectsOf)], Moment.First);
        }
        var best = 0f;
        for (var i = firstSubstitute; i < _substitutes.Count; i++)
            if (!team.Contains(_substitutes[i])) best = Math.Max(best, With([.. team, _substitutes[i]], i + 1));
        return best;
    }

    private float From(Challenge challenge, Prospect[][] team, Moment moment)
    {
        var place = _quest.challenges.IndexOf(challenge);
        if (_known.TryGetValue((place, moment), out var best)) return best;
        for (var i = 0; i < team.Length; i++) best = Math.Max(best, After(challenge, team, i, moment));
        return _known[(place, moment)] = best;
    }

    /// <summary>The chance of the whole once somebody has been sent to a challenge.</summary>
    private float After(Challenge challenge, Prospect[][] team, int sent, Moment moment)
    {
        var prospect = team[sent][_quest.challenges.IndexOf(challenge)];
        if ((prospect.OpenedBy & moment.Won) == 0) return 0;
        var (difficulty, strength) = (prospect.Difficulty + moment.Harder, sent == moment.Last ? _leftAfterStep : 1);
        var chance = prospect.Reach(difficulty, strength);
        if (challenge.childChallenges.Count == 0) return chance;
        var critical = challenge.HasRewards ? prospect.Reach(difficulty + challenge.CriticalThreshold, strength) : 0;
        return Best(critical, isWon: true, isCritical: true) + Best(chance - critical, isWon: true) + Best(1 - chance, isWon: false);

        float Best(float weight, bool isWon, bool isCritical = false) =>
            weight > 0 ? weight * challenge.childChallenges.Max(next => From(next, team, Next(challenge, sent, moment, isWon, isCritical))) : 0;
    }

    private Moment Next(Challenge challenge, int sent, Moment moment, bool isWon, bool isCritical)
    {
        var change = challenge.difficulty_by_mastery[(int)_level] / Consequence;
        return new(sent, isCritical ? -change : isWon ? 0 : change, isWon ? moment.Won | KeyOf(challenge.id) : moment.Won);
    }

    private int KeyOf(int challenge) => _keys.IndexOf(challenge) is >= 0 and var key ? Anyhow << key + 1 : 0;

    private Prospect[] ProspectsOf(Crew member) => _prospects.TryGetValue(member, out var known) ? known : _prospects[member] = [.. _quest.challenges.Select(challenge =>
    {
        var (difficulty, least, most) = challenge.CalculationHelper(member, _level);
        var openedBy = challenge.locks.Where(condition => condition.IsFor(member)).Aggregate(0, (all, condition) => all | (condition.requires_success_on_node ? KeyOf(condition.success_on_node_id) : Anyhow));
        return new Prospect(challenge.locks.Count == 0 ? Anyhow : openedBy, difficulty, least, most);
    })];

    /// <param name="Last">Who has just acted.</param>
    /// <param name="Harder">What the last step adds to the difficulty.</param>
    /// <param name="Won">The victories that open something, as bits.</param>
    private readonly record struct Moment(int Last, int Harder, int Won)
    {
        public static Moment First { get; } = new(Nobody, 0, Anyhow);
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
