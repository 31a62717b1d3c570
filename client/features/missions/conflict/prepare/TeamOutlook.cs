namespace Conflict;

/// <summary>
/// How surely a team comes through a conflict: the chance that all goes well on its best way. Nobody acts twice in a row there, since
/// whoever has just acted is tired.
/// </summary>
/// <param name="size">The places in the team.</param>
/// <param name="free">Who could take those that are empty.</param>
public sealed class TeamOutlook(ConflictQuest quest, Quest.MasteryLevel level, int size, IReadOnlyCollection<Crew> free)
{
    private const int BestOfEach = 3;

    private readonly Dictionary<Crew, float[]> _chances = [];
    private List<Crew>? _substitutes;

    /// <summary>For whom nobody else has to be good, only the best at each challenge come into question.</summary>
    private List<Crew> Substitutes => _substitutes ??=
        [.. quest.challenges.Index().SelectMany(challenge => free.OrderByDescending(member => ChancesOf(member)[challenge.Index]).Take(BestOfEach)).Distinct()];

    /// <summary>From 0 to 1, with the best of those who are free in the places that are empty.</summary>
    public float With(params IReadOnlyList<Crew> team) => team.Count < size
        ? Substitutes.Except(team).Select(member => With([.. team, member])).DefaultIfEmpty().Max()
        : From(quest.StartingChallenge!, [.. team.Select(ChancesOf)], last: -1, won: 0);

    private float From(Challenge challenge, float[][] team, int last, int won)
    {
        if (challenge.locks.Count > 0 && challenge.locks.TrueForAll(condition => condition.requires_success_on_node && (won & 1 << condition.success_on_node_id) == 0)) return 0;
        var (best, place) = (0f, quest.challenges.IndexOf(challenge));
        for (var i = 0; i < team.Length; i++)
        {
            var chance = team[i][place];
            if (i == last || chance <= best) continue;
            if (challenge.childChallenges.Count > 0) chance *= challenge.childChallenges.Max(next => From(next, team, i, won | 1 << challenge.id));
            best = Math.Max(best, chance);
        }
        return best;
    }

    private float[] ChancesOf(Crew member) => _chances.TryGetValue(member, out var known) ? known
        : _chances[member] = [.. quest.challenges.Select(challenge => challenge.IsFor(member) ? challenge.CalculateSuccessChance(member, level).Success : 0)];
}
