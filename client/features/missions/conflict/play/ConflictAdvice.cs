namespace Conflict;

/// <summary>What keeps a team from coming through, and what would help.</summary>
/// <param name="Key">Of a text. After a run there is another one with "Hint" behind it.</param>
/// <param name="Who">Whoever comes closest where nobody aboard is good enough, and is worth some training.</param>
/// <param name="Values">Those of the longer text.</param>
public sealed record ConflictAdvice(string Key, Crew? Who = null, params object?[] Values)
{
    private const string BetterTeam = "ConflictBetterTeam";
    private const float Likely = 0.5f;

    /// <summary>Whether others should go the next time.</summary>
    public bool WantsAnotherTeam => Key == BetterTeam;

    /// <summary>Whether there is a way, if only by a trick.</summary>
    public bool KnowsTrick => Key is "ConflictRoughWay" or "ConflictRoughWayForTeam";

    /// <summary>After a defeat.</summary>
    /// <param name="quest">As it is before a run.</param>
    /// <param name="steps">What was tried, in this order.</param>
    public static ConflictAdvice For(ConflictQuest quest, Quest.MasteryLevel level, IReadOnlyList<Crew> team, IReadOnlyList<ChallengeResult> steps)
    {
        var free = Character.Get.crew.FindAll(quest.CanSend);
        var outlook = new TeamOutlook(quest, level, team.Count, free);
        var (chance, mistake) = (outlook.With(team), outlook.FindMistake(team, steps));
        var better = outlook.With() - chance;
        if (mistake.Gain > TeamOutlook.ClearlyBetter && mistake.Gain >= better) return new("ConflictWrongChoice", null, mistake.Who!.ShortName, mistake.Where!.name);
        if (better > TeamOutlook.ClearlyBetter) return new(BetterTeam);
        return chance >= Likely || steps.LastOrDefault(static step => step.crew != 0) is not { } last || quest.FindChallengeById(last.id) is not { } challenge
            ? new("ConflictBadLuck") : Lacking("ConflictLacksSkill", challenge, level, free, team[0]);
    }

    /// <summary>Before a team sets out that can't come through, or only if somebody is sent to fail; null for any other.</summary>
    public static ConflictAdvice? Before(ConflictQuest quest, Quest.MasteryLevel level, IReadOnlyList<Crew> team)
    {
        var captain = Character.Get;
        var free = captain.crew.FindAll(quest.CanSend);
        var outlook = new TeamOutlook(quest, level, team.Count, free);
        if (outlook.IsFairWith(team)) return null;
        var hasTrick = outlook.With(team) > 0;
        if (outlook.IsFairWith()) return new(hasTrick ? "ConflictRoughWayForTeam" : "ConflictNoWayForTeam");
        if (hasTrick) return new("ConflictRoughWay");
        if (outlook.With() > 0) return new("ConflictNoWayForTeam");
        List<Crew> all = [.. free, .. captain.crew.Where(member => captain.IsBackInHangar(member) && quest.Suits(member))];
        if (all.Count > free.Count && CanWin()) return new("ConflictNoWayWithoutHangar");
        foreach (var shuttle in captain.ShuttlesInProgress.OrderBy(static shuttle => shuttle.expires_in))
        {
            all.AddRange(captain.crew.Where(member => member.ActiveStatus == CrewActiveStatus.OnShuttle && member.activeLocation.id == shuttle.id && quest.Suits(member) && !all.Contains(member)));
            if (CanWin()) return new("ConflictNoWayUntil", null, shuttle.expires_in.FormatSecondsFromNowShort());
        }
        return Lacking("ConflictNoWayYet", FindHurdle(quest, level, free), level, free, team[0]);

        bool CanWin() => new TeamOutlook(quest, level, team.Count, all).With() > 0;
    }

    /// <summary>The farthest challenge that can be reached, and that nobody is good enough for.</summary>
    private static Challenge FindHurdle(ConflictQuest quest, Quest.MasteryLevel level, IReadOnlyCollection<Crew> free)
    {
        var reached = new List<Challenge> { quest.StartingChallenge! };
        for (var i = 0; i < reached.Count; i++)
            if (CanBeWon(reached[i])) reached.AddRange(reached[i].childChallenges.Except(reached).ToList());
        return reached.FindLast(challenge => !CanBeWon(challenge)) ?? reached[^1];

        bool CanBeWon(Challenge challenge) => free.Any(member => challenge.IsAchievableFor(member, level));
    }

    /// <param name="other">For a challenge that a lock keeps closed to everybody.</param>
    private static ConflictAdvice Lacking(string key, Challenge challenge, Quest.MasteryLevel level, IReadOnlyCollection<Crew> free, Crew other)
    {
        var closest = free.Where(challenge.IsFor).DefaultIfEmpty(other).MaxBy(member => challenge.CalculationHelper(member, level).High)!;
        return new(key, closest, SkillUtil.ToLocalizedName(challenge.skill, useFull: true), closest.ShortName);
    }
}
