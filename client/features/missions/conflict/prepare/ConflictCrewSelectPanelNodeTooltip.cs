namespace Conflict;

/// <summary>What there is to know about a challenge before a run; without one, about the whole conflict.</summary>
public sealed class ConflictCrewSelectPanelNodeTooltip : Component
{
    private readonly Text nameTxt = null!;
    private readonly SceneObject skillObj = null!;
    private readonly SkillDisplay skillDisplay = null!;
    private readonly SceneObject traitsObj = null!;
    private readonly Text traitsTxt = null!;
    private readonly Text critThreshTxt = null!;
    private readonly SceneObject locksObj = null!;
    private readonly Text lockTxt = null!;
    private readonly SceneObject rewardsObj = null!;
    private readonly ItemDisplay rewardItem = null!;
    private readonly SceneObject descriptionObj = null!;
    private readonly Text descriptionTxt = null!;
    private Quest.MasteryLevel _level;

    public ConflictQuest? quest { get; set; }
    public Challenge? challenge { get; private set; }

    public void SetDefaultView()
    {
        challenge = null;
        foreach (var section in new[] { skillObj, traitsObj, locksObj, rewardsObj }) section.SetActive(false);
        descriptionObj.SetActive(true);
        descriptionTxt.Value = quest?.description ?? "";
        nameTxt.SetTextLocalized("conflictInfoTooltip");
        critThreshTxt.Value = "";
    }

    public void Set(Challenge shown, Quest.MasteryLevel level)
    {
        challenge = shown;
        nameTxt.Value = shown.name ?? "";
        descriptionObj.SetActive(false);
        skillObj.SetActive(true);
        ResetSkillDifficulties(level);
        locksObj.SetActive(shown.locks.Count > 0);
        lockTxt.Value = string.Join(", ", shown.locks.Select(condition => condition.GetLockDescription(null)).OfType<string>());
        var reward = shown.critical is { } critical && (critical.CanClaim || quest!.IsContinuum) ? critical.reward?.FirstOrDefault() : null;
        rewardsObj.SetActive(reward is not null);
        if (reward is not null) rewardItem.Set(reward);
    }

    /// <summary>Shows the same challenge as it is at another level.</summary>
    public void ResetSkillDifficulties(Quest.MasteryLevel level)
    {
        _level = level;
        if (challenge is null) return;
        var difficulty = quest!.GetTotalDifficulty(challenge, level);
        skillDisplay.Set(challenge.skill, difficulty);
        traitsObj.SetActive(challenge.trait_bonuses.Count > 0);
        traitsTxt.Value = challenge.DescribeTraits(_level);
        if (challenge.CriticalThreshold > 0) critThreshTxt.SetTextLocalized("ConflictCriticalAt", difficulty + challenge.CriticalThreshold);
        else critThreshTxt.Value = "";
    }
}
