namespace Conflict;

/// <summary>A quest of linked skill challenges, as it is before a run begins.</summary>
public sealed partial class ConflictQuest : Quest, ChallengeContainer, ICrewSkillModifierSource
{
    public string? description;
    public CrewRequirement? crew_requirements;
    /// <summary>The traits that bring a bonus in the conflict.</summary>
    public List<string>? traits_used;
    /// <summary>The crew that is offered at first.</summary>
    public List<int>? crew;
    public List<Stage> stages = [];
    public int starting_challenge_id;
    public List<Challenge> challenges = [];
    public bool locked;
    public bool star_background;
    public string? material_bundle;
    public QuestMastery[]? masteryLevels;
    /// <summary>The quest is paid with cadet tickets, not with energy.</summary>
    public bool cadetChallenge;
    public string? cadet_crew_select_info;
    public int missionId;

    private ICrewSkillModifierSource? _modifierSource;

    public List<Stage> Stages => stages;
    public List<Challenge> Challenges => challenges;
    public Challenge? StartingChallenge => FindChallengeById(starting_challenge_id);
    public bool StarBackground => star_background;
    public string? MaterialBundle => material_bundle;

    public Challenge? FindChallengeById(int challengeId) => challenges.Find(challenge => challenge.id == challengeId);

    /// <summary>Only a run of this very quest tells how its challenges went.</summary>
    public ChallengeResult? FindResultById(int challengeId) =>
        Character.Get.activeConflict is { } run && run.id == id ? run.FindResultById(challengeId) : null;

    public int GetTotalDifficulty(Challenge challenge, MasteryLevel masteryLevel) => challenge.difficulty_by_mastery[(int)masteryLevel];

    public float GetCrewSkillModifier(Crew crew) =>
        (_modifierSource ??= ConflictUtil.FindModifierSource(FindMission())).GetCrewSkillModifier(crew);

    /// <summary>A cadet challenge can be played only while its turn lasts.</summary>
    public bool IsMissionActive() => !cadetChallenge || Character.Get.cadetSchedule?.IsMissionActive(missionId) == true;

    /// <summary>Whether somebody is free and what the conflict asks for.</summary>
    public bool CanSend(Crew member) => member.ActiveStatus == CrewActiveStatus.Idle && Suits(member);

    /// <summary>Whether somebody is what the conflict asks for.</summary>
    public bool Suits(Crew member) => crew_requirements?.MeetsRequirements(member) != false && (!IsContinuum || member.IsImmortal);

    public Mission? FindMission() => mission ?? Character.Get.GetMissionById(missionId);

    protected override void SerializeKind(IStreamSerializer s)
    {
        s.Serialize("description", ref description);
        s.Serialize("crew_requirement", ref crew_requirements);
        s.SerializeList("traits_used", ref traits_used);
        s.SerializeList("crew", ref crew);
        s.SerializeList("stages", ref stages);
        s.Serialize("starting_challenge_id", ref starting_challenge_id);
        s.SerializeList("challenges", ref challenges);
        s.Serialize("locked", ref locked);
        s.Serialize("star_background", ref star_background);
        s.Serialize("material_bundle", ref material_bundle);
        s.SerializeArray("mastery_levels", ref masteryLevels);
        s.Serialize("cadet", ref cadetChallenge);
        s.Serialize("cadet_crew_select_info", ref cadet_crew_select_info);
        s.Serialize("mission_id", ref missionId);
        if (s.isLoading) Challenge.ConnectLinks(this, challenges);
    }
}
