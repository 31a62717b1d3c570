using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Features.Missions;

/// <summary>How likely it is that a team wins a conflict whose player makes no mistake. What each can do is tried out by the server's rules.</summary>
internal sealed class ConflictOdds
{
    /// <summary>The chance below which somebody would be sent to fail.</summary>
    private const double Hardly = 0.2;

    private readonly int _tries;
    private readonly Call _call;
    private readonly ConflictRecord _run;
    private readonly ExpeditionRecord? _expedition;
    private readonly Dictionary<(int Challenge, int Member, int Burden, int Harder), (double Success, double Critical)> _chances = [];
    private readonly Dictionary<(int Challenge, int Member), (bool Now, bool Later)> _open = [];

    /// <param name="quest">With its board.</param>
    /// <param name="tries">How often each throws the dice.</param>
    public ConflictOdds(Call call, JsonObject quest, int mission, int mastery, int tries = 60)
    {
        (_call, _tries) = (call, tries);
        ConflictRecord.Begin(call, quest, mission, [], mastery);
        _run = ConflictRecord.Of(call)!;
        _expedition = call.Events.Select(static running => running.Expedition).FirstOrDefault(expedition => expedition?.MissionId == mission);
    }

    public double Of(IReadOnlyList<CrewRecord> team) => Of(team, least: 0);

    /// <summary>As <see cref="Of(IReadOnlyList{CrewRecord})"/>, for a player who never sends anybody to fail so that others stay rested.</summary>
    public double InEarnest(IReadOnlyList<CrewRecord> team) => Of(team, Hardly);

    private double Of(IReadOnlyList<CrewRecord> team, double least) => new Way(this, team, least).From([_run.FirstChallenge], last: -1, harder: 0, won: 0, tries: 0);

    /// <param name="burden">In an expedition the challenges so far, elsewhere 1 for whoever is tired.</param>
    /// <param name="harder">What the last step adds to the difficulty.</param>
    private (double Success, double Critical) Chance(ChallengeRecord challenge, CrewRecord member, int burden, int harder)
    {
        if (_chances.TryGetValue((challenge.Id, member.Id, burden, harder), out var known)) return known;
        _run.DifficultyModifiers = new() { [$"{challenge.Id}"] = harder };
        _run.TiredCrewId = burden > 0 ? member.Id : 0;
        _expedition?.SetWear(member.Id, burden);
        var results = Enumerable.Range(0, _tries).Select(_ => Conflicts.Play(_call, _run, challenge, member)).ToList();
        return _chances[(challenge.Id, member.Id, burden, harder)] = (results.Count(static result => result.IsSuccess) / (double)_tries, results.Count(static result => result.IsCritical) / (double)_tries);
    }

    /// <summary>What a step adds to the difficulty of the next one.</summary>
    private int HarderAfter(ChallengeRecord challenge, bool isSuccess, bool isCritical = false)
    {
        _run.DifficultyModifiers = [];
        return Conflicts.ModifiersAfter(_run, challenge, new(challenge.Id, 1) { IsSuccess = isSuccess, IsCritical = isCritical }).Int($"{challenge.Next.First()}", 0);
    }

    /// <summary>Whether somebody may try a challenge, before and after what it waits for has been won.</summary>
    private bool IsOpen(ChallengeRecord challenge, CrewRecord member, int won)
    {
        if (!_open.TryGetValue((challenge.Id, member.Id), out var open))
        {
            _run.SetResults([]);
            var now = Conflicts.IsOpen(_call, _run, challenge, member);
            _run.SetResults(_run.Json["challenges"].Objects().Select(static other => new ResultRecord(other.Int("id"), 1) { IsSuccess = true }));
            _open[(challenge.Id, member.Id)] = open = (now, Conflicts.IsOpen(_call, _run, challenge, member));
        }
        return open.Now || open.Later && challenge.Locks.Any(condition => condition.WonChallenge is { } other && (won & 1 << other) != 0);
    }

    private sealed class Way(ConflictOdds odds, IReadOnlyList<CrewRecord> team, double least)
    {
        private readonly Dictionary<(int, int, int, int, int), double> _known = [];

        /// <param name="tries">How often each has acted, in three bits each.</param>
        public double From(IEnumerable<int> next, int last, int harder, int won, int tries)
        {
            var best = 0.0;
            foreach (var id in next)
            {
                if (!_known.TryGetValue((id, last, harder, won, tries), out var value)) _known[(id, last, harder, won, tries)] = value = At(odds._run.Challenge(id), last, harder, won, tries);
                best = Math.Max(best, value);
            }
            return best;
        }

        private double At(ChallengeRecord challenge, int last, int harder, int won, int tries)
        {
            var best = 0.0;
            for (var i = 0; i < team.Count; i++)
            {
                if (!odds.IsOpen(challenge, team[i], won)) continue;
                var (chance, critical) = odds.Chance(challenge, team[i], odds._expedition is null ? i == last ? 1 : 0 : tries >> 3 * i & 7, harder);
                if (challenge.Next.Any())
                {
                    if (chance < least) continue;
                    var after = odds._expedition is null ? 0 : tries + (1 << 3 * i);
                    chance = critical * From(challenge.Next, i, odds.HarderAfter(challenge, isSuccess: true, isCritical: true), won | 1 << challenge.Id, after)
                        + (chance - critical) * From(challenge.Next, i, harder: 0, won | 1 << challenge.Id, after)
                        + (1 - chance) * From(challenge.Next, i, odds.HarderAfter(challenge, isSuccess: false), won, after);
                }
                best = Math.Max(best, chance);
            }
            return best;
        }
    }
}
