/*
 * Holds a mission's entry for a quest and works out progress and stars from its mastery levels.
 * Serialize fills the record's fields, but the mission and the continuum flag are no part of it:
 * they come through SetMission and SetContinuum, and IsStandard and AllowWarp depend on the
 * mission.
 */
namespace Timeline;

/// <summary>A quest as its mission lists it, with what the player has reached at each mastery level.</summary>
public sealed class ReplayableQuest : ISerializable
{
    public int id;
    public string? symbol;
    public string? name;
    public Quest.QuestType questType;
    public string? action;
    public string? unlockText;
    public bool locked;
    /// <summary>What the player has reached, with the level as the place in the list.</summary>
    public List<QuestMastery>? masteryLevels;
    public ImageRef? timeline_icon;

    private Mission? _mission;

    public bool IsContinuum { get; private set; }

    /// <summary>
    /// Adds up all levels; without a list it is the default Completion.
    /// </summary>
    public Completion Progress => masteryLevels?.Aggregate(new Completion(), (sum, level) => sum + level.progress) ?? default;
    public float PercentComplete => Progress.PercentComplete;
    public bool Complete => PercentComplete == 100;

    /// <summary>
    /// Without a mission the quest counts as standard, so AllowWarp reads _mission only when it is
    /// set.
    /// </summary>
    public bool IsStandard => _mission is null or { IsStandard: true };
    public bool AllowWarp => IsStandard || _mission!.IsCadetChallenge;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("symbol", ref symbol);
        s.Serialize("name", ref name);
        s.SerializeEnum("quest_type", ref questType);
        s.Serialize("action", ref action);
        s.Serialize("unlock_text", ref unlockText);
        s.Serialize("locked", ref locked);
        s.SerializeList("mastery_levels", ref masteryLevels);
        s.Serialize("timeline_icon", ref timeline_icon);
    }

    /// <summary>
    /// The cast drops fractions: a NormPercentComplete of 0.5 with 3 stars gives 1.5, hence 1. A
    /// level outside the list, such as Invalid (-1), gives 0.
    /// </summary>
    public int Stars(Quest.MasteryLevel mastery, int maxStars) =>
        masteryLevels?.ElementAtOrDefault((int)mastery) is { } level ? (int)(level.progress.NormPercentComplete * maxStars) : 0;

    public bool isReplayableType() => Quest.IsReplayable(questType);

    public void SetMission(Mission? mission) => _mission = mission;
    public Mission? GetMission() => _mission;
    public void SetContinuum(bool isContinuum) => IsContinuum = isContinuum;
}
