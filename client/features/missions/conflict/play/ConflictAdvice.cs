namespace Conflict;

/// <summary>Why a team has not come through, and what would help.</summary>
/// <param name="Key">Of a text, which has another one with "Hint" behind it.</param>
/// <param name="Who">Whoever comes closest where nobody aboard is good enough, and is worth some training.</param>
/// <param name="Values">Those of the second text.</param>
public sealed record ConflictAdvice(string Key, Crew? Who, params object?[] Values)
{
    private const float ClearlyBetter = 0.1f, Likely = 0.5f;

    /// <param name="quest">As it is before a run.</param>
    /// <param name="failed">The challenge at which the last one failed.</param>
    /// <param name="hopeless">Whoever was sent there without a chance, which is no bad luck.</param>
    public static ConflictAdvice For(ConflictQuest quest, Quest.MasteryLevel level, IReadOnlyList<Crew> team, int failed, Crew? hopeless = null)
    {
        var free = Character.Get.crew.FindAll(quest.CanSend);
        var outlook = new TeamOutlook(quest, level, team.Count, free);
        var chance = outlook.With(team);
        if (outlook.With() > chance + ClearlyBetter) return new("ConflictBetterTeam", null);
        if (chance >= Likely && hopeless is not null) return new("ConflictWrongChoice", null, hopeless.ShortName);
        if (chance >= Likely || quest.FindChallengeById(failed) is not { } challenge) return new("ConflictBadLuck", null);
        var closest = free.Where(challenge.IsFor).DefaultIfEmpty(team[0]).MaxBy(member => challenge.CalculationHelper(member, level).High)!;
        return new("ConflictLacksSkill", closest, SkillUtil.ToLocalizedName(challenge.skill, useFull: true), closest.ShortName);
    }
}
