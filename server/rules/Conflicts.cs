using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>How crew members do at the challenges of a conflict.</summary>
internal static class Conflicts
{
    public const int TeamSize = 3;

    private const int CriticalEase = 10;

    public static readonly string[] MasteryLevels = ["Standard", "Elite", "Epic"];

    /// <summary>The crew on the way, in the order of their seats.</summary>
    public static IEnumerable<CrewRecord> Team(Call call, ConflictRecord run) => run.Crew.Select(id => call.Crew.FirstOrDefault(member => member.Id == id)).OfType<CrewRecord>();

    /// <summary>The crew comes back, however the run has ended.</summary>
    public static void End(Call call, ConflictRecord run)
    {
        foreach (var member in Team(call, run))
            member.Status = CrewStatus.Idle;
        ConflictRecord.End(call);
    }

    /// <summary>Whether a crew member may try a challenge. Any one of its locks that is open will do.</summary>
    public static bool IsOpen(Call call, ConflictRecord run, ChallengeRecord challenge, CrewRecord member) =>
        !challenge.Locks.Any() || challenge.Locks.Any(condition => IsMet(call, run, condition, member));

    /// <summary>Plays a challenge: the outcome as the client shows it, step by step.</summary>
    public static ResultRecord Play(Call call, ConflictRecord run, ChallengeRecord challenge, CrewRecord member)
    {
        var config = call.World["config"]["conflict"]!;
        var strength = StrengthOf(call, run, member);
        var share = strength;
        var skill = member.AbilityIn(challenge.Skill);
        if (!member.Skills.ContainsKey(challenge.Skill))
        {
            skill = member.Abilities.Select(known => known.Ability).MinBy(known => known.Core);
            share *= config.Number("untrained_skill_coefficient");
        }

        List<BonusRecord> bonuses = [new("Skill", Name(challenge.Skill.Replace("_skill", "")), (int)(skill.Core * share))];
        var traits = 0;
        foreach (var trait in challenge.TraitBonuses.Where(trait => member.Traits.Contains(trait.Trait)))
        {
            var bonus = trait.At(run.Mastery);
            traits += bonus;
            bonuses.Add(new("Trait", Name(trait.Trait), (int)(bonus * strength)));
        }

        var sure = bonuses.Sum(bonus => bonus.Value);
        var (low, high) = (Reach(skill.Min) - sure, Reach(skill.Max) - sure);
        var roll = call.Random.Next(low, high + 1);
        var competency = roll + sure;
        var difficulty = challenge.DifficultyAt(run.Mastery) + run.DifficultyModifiers.Int($"{challenge.Id}", 0);
        var success = competency >= difficulty;
        return new(challenge.Id, member.Id)
        {
            Competency = competency,
            Roll = (roll, low, high),
            Bonuses = bonuses,
            IsSuccess = success,
            IsCritical = success && challenge.Critical?.Threshold is { } threshold && competency >= difficulty + threshold,
        };

        // Rounded as a whole, as players are promised it: part by part it could fall short of a sure success.
        int Reach(int end) => (int)(float)((skill.Core + end) * share + traits * strength);
    }

    /// <summary>A critical success makes what follows easier, and a defeat makes it harder.</summary>
    public static JsonObject ModifiersAfter(ConflictRecord run, ChallengeRecord challenge, ResultRecord result)
    {
        var modifiers = run.DifficultyModifiers.DeepClone().AsObject();
        var change = challenge.DifficultyAt(run.Mastery) / CriticalEase;
        if (result.IsCritical)
            change = -change;
        else if (result.IsSuccess)
            return modifiers;
        foreach (var next in challenge.Next)
            modifiers[$"{next}"] = modifiers.Int($"{next}", 0) + change;
        return modifiers;
    }

    /// <summary>An expedition takes more out of somebody with each challenge, whereas others are only tired after it.</summary>
    public static void WearOut(Call call, ConflictRecord run, CrewRecord member)
    {
        if (Expedition(call, run) is { } expedition)
            expedition.SetWear(member.Id, expedition.WearOf(member.Id) + 1);
    }

    /// <summary>The share of their skills that somebody still brings.</summary>
    private static double StrengthOf(Call call, ConflictRecord run, CrewRecord member)
    {
        if (Expedition(call, run) is { } expedition)
            return Math.Max(0, 1 - expedition.WearPerChallenge * expedition.WearOf(member.Id));
        return member.Id == run.TiredCrewId ? call.World["config"]["conflict"]!.Number("tired_crew_coefficient") : 1;
    }

    /// <summary>What there is to know about the expedition that a run belongs to; null for any other run.</summary>
    private static ExpeditionRecord? Expedition(Call call, ConflictRecord run) => Missions.Find(call, run.MissionId)?.Type != MissionType.Expedition ? null
        : call.Events.Select(running => running.Expedition).FirstOrDefault(expedition => expedition?.MissionId == run.MissionId);

    private static bool IsMet(Call call, ConflictRecord run, LockRecord condition, CrewRecord member) =>
        (condition.Trait is not { } trait || CrewSkills.HasTrait(member, trait))
        && (condition.FactionId is not { } faction || FactionRecord.Find(call, faction) is not { } judge || judge.Reputation >= condition.Reputation)
        && (condition.WonChallenge is not { } challenge || run.HasWon(challenge));

    private static string Name(string symbol) => char.ToUpperInvariant(symbol[0]) + symbol[1..];
}
