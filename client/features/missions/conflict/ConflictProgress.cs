using System.Globalization;
using Core.Serialization;

namespace Conflict;

/// <summary>A conflict that the player plays: the grid, what has happened in it, and what it has brought so far.</summary>
public sealed partial class ConflictProgress : ChallengeContainer, ICrewSkillModifierSource, ISerializable
{
    public string? symbol;
    public int id;
    public int mission_id;
    public string? title;
    public int[]? crewIds;
    public List<Stage> stages = [];
    public int starting_challenge_id;
    public List<Challenge> challenges = [];
    public bool star_background;
    public string? material_bundle;
    public ConflictStatus status;
    /// <summary>The results in the order of play.</summary>
    public List<ChallengeResult> results = [];
    public string? text;
    public int tired_crew_id;
    /// <summary>What earlier outcomes add to the difficulties, by the challenges' ids.</summary>
    public Dictionary<string, int> difficulty_modifiers = [];
    public Rewards? pendingRewards = new();
    public bool cadetChallenge;
    public string? cadet_crew_select_info;
    public Quest.MasteryLevel mastery_level;
    public bool _isContinuum;

    private OwnedCrew?[]? _crew;
    private ICrewSkillModifierSource? _modifierSource;

    /// <summary>A challenge has become harder or easier: its id, and its new modifier.</summary>
    public Signal<(int ChallengeId, int Value)> OnModifierAdded { get; } = new();

    public List<Stage> Stages => stages;
    public List<Challenge> Challenges => challenges;
    public Challenge? StartingChallenge => FindChallengeById(starting_challenge_id);
    public bool StarBackground => star_background;
    public string? MaterialBundle => material_bundle;

    /// <summary>The crew in the order of the slots. A crew member that the player no longer has leaves an empty slot.</summary>
    public IReadOnlyList<OwnedCrew?> crew => _crew ??= Array.ConvertAll(crewIds ?? [], Character.Get.FindCrew);

    public bool IsContinuum => _isContinuum;
    public bool IsComplete => status is ConflictStatus.Succeeded or ConflictStatus.Failed;
    /// <summary>It has begun, and its end has not been seen yet.</summary>
    public bool IsPlayed => status is ConflictStatus.Started or ConflictStatus.Succeeded or ConflictStatus.Failed;
    public bool CanRepeat => !cadetChallenge;

    public void Serialize(IStreamSerializer s)
    {
        if (s.isLoading && BringsAnotherRun(s)) Empty();
        Dictionary<string, int> modifiersBefore = new(difficulty_modifiers);
        s.Serialize("symbol", ref symbol);
        s.Serialize("id", ref id);
        s.Serialize("mission_id", ref mission_id);
        s.Serialize("title", ref title);
        s.SerializeArray("crew", ref crewIds);
        s.SerializeList("stages", ref stages);
        s.Serialize("starting_challenge_id", ref starting_challenge_id);
        s.SerializeList("challenges", ref challenges);
        s.Serialize("star_background", ref star_background);
        s.Serialize("material_bundle", ref material_bundle);
        if (s.SerializeEnum("status", ref status) && s.isLoading && status == ConflictStatus.Started)
            TutorialStateMachineManager.Instance.FireEvent("ConflictStarted", ("symbol", symbol), ("mission", Character.Get.GetMissionById(mission_id)?.symbol));
        s.SerializeList("results", ref results);
        s.Serialize("text", ref text);
        s.Serialize("tired_crew_id", ref tired_crew_id);
        s.SerializeOrEmpty("difficulty_modifiers", ref difficulty_modifiers);
        s.Serialize("pending_rewards", ref pendingRewards);
        s.Serialize("cadet", ref cadetChallenge);
        s.Serialize("cadet_crew_select_info", ref cadet_crew_select_info);
        s.SerializeEnum("mastery_level", ref mastery_level);
        s.Serialize("continuum", ref _isContinuum);
        if (!s.isLoading) return;

        (_crew, _modifierSource) = (null, null);
        Challenge.ConnectLinks(this, challenges);
        foreach (var result in results) result.parent = this;
        foreach (var (challenge, value) in JsonValue.ConvertKeys("difficulty_modifiers", difficulty_modifiers, Convert.ToInt32))
        {
            if (!modifiersBefore.TryGetValue($"{challenge}", out var before) || before != value) OnModifierAdded.Raise((challenge, value));
        }
    }

    public Challenge? FindChallengeById(int challengeId) => challenges.Find(challenge => challenge.id == challengeId);
    public ChallengeResult? FindResultById(int challengeId) => results.Find(result => result.id == challengeId);

    public int GetTotalDifficulty(Challenge challenge) => GetTotalDifficulty(challenge, mastery_level);

    public int GetTotalDifficulty(Challenge challenge, Quest.MasteryLevel masteryLevel) =>
        challenge.difficulty_by_mastery[(int)masteryLevel] + ModifierOf(challenge.id);

    public float GetCrewSkillModifier(Crew crew) =>
        (_modifierSource ??= ConflictUtil.FindModifierSource(Character.Get.GetMissionById(mission_id))).GetCrewSkillModifier(crew);

    /// <summary>The last of the challenges played so far.</summary>
    public ChallengeResult? GetLastCompletedResult() => results.TakeWhile(result => result.crew != 0).LastOrDefault();

    /// <summary>The place in the results of the challenge to be played now; -1 when there are none.</summary>
    public int GetCurrentResultIndex()
    {
        if (results.Count == 0) return -1;
        var unplayed = results.FindIndex(result => result.crew == 0);
        return unplayed < 0 ? results.Count : unplayed;
    }

    /// <summary>The next run comes into the same object. When the same conflict is played again, only the status tells.</summary>
    private bool BringsAnotherRun(IStreamSerializer s)
    {
        var (nextId, nextStatus) = (id, status);
        s.Serialize("id", ref nextId);
        s.SerializeEnum("status", ref nextStatus);
        return nextId != id || status >= ConflictStatus.Succeeded && nextStatus < ConflictStatus.Succeeded;
    }

    private void Empty()
    {
        stages.Clear();
        challenges.Clear();
        results.Clear();
        difficulty_modifiers.Clear();
        pendingRewards = new();
    }

    internal int ModifierOf(int challengeId) => difficulty_modifiers.GetValueOrDefault(challengeId.ToString(CultureInfo.InvariantCulture));
}
