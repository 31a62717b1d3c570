namespace Conflict;

/// <summary>What there is to know about a challenge before a run; without one, about the whole conflict.</summary>
public sealed class ConflictCrewSelectPanelNodeTooltip : Component
{
    private readonly Text nameTxt = null!;
    private readonly SceneObject skillObj = null!;
    private readonly Image skillImg = null!;
    private readonly SceneObject difficultyObj = null!;
    private readonly Text skillTxt = null!;
    private readonly Text difficultyTxt = null!;
    private readonly SceneObject traitsObj = null!;
    private readonly List<ConflictTraitItem> traits = null!;
    private readonly SceneObject locksObj = null!;
    private readonly Text lockTxt = null!;
    private readonly Text hardTxt = null!;
    private readonly SceneObject rewardsObj = null!;
    private readonly ItemDisplay rewardItem = null!;
    private readonly Text rewardTxt = null!;
    private readonly Text critThreshTxt = null!;
    private readonly SceneObject descriptionObj = null!;
    private readonly Text descriptionTxt = null!;

    public ConflictQuest? quest { get; set; }
    public Challenge? challenge { get; private set; }

    /// <summary>What a complete team can do at each challenge by the time it comes there.</summary>
    public IReadOnlyList<float>? chances { get; set; }

    public void SetDefaultView()
    {
        challenge = null;
        new[] { skillObj, difficultyObj, traitsObj, rewardsObj }.SetActive(false);
        // Cadet challenges say it in a place of their own.
        lockTxt.Value = quest is { cadetChallenge: false } ? quest.crew_requirements?.description ?? "" : "";
        locksObj.SetActive(lockTxt.Value.Length > 0);
        hardTxt.Object.SetActive(false);
        descriptionObj.SetActive(true);
        descriptionTxt.Value = quest?.description ?? "";
        nameTxt.SetTextLocalized("conflictInfoTooltip");
    }

    public void Set(Challenge shown, Quest.MasteryLevel level, IReadOnlyList<Crew?> team)
    {
        challenge = shown;
        nameTxt.Value = shown.name ?? "";
        descriptionObj.SetActive(false);
        skillObj.SetActive(true);
        difficultyObj.SetActive(true);
        (skillImg.Sprite, skillImg.Color) = (SkillSpriteSet.FindSkillIcon(shown.skill), SkillSpriteSet.FindSkillColor(shown.skill));
        skillTxt.Key = SkillUtil.KeyOf(shown.skill, useFull: true);
        var missing = shown.GetLockDescription(null);
        locksObj.SetActive(missing is not null);
        lockTxt.Value = missing is null ? "" : LanguageManager.Get("ConflictLockedNeeds", missing);
        var reward = shown.critical is { } critical && (critical.CanClaim || quest!.IsContinuum) ? critical.reward?.FirstOrDefault() : null;
        rewardsObj.SetActive(reward is not null);
        if (reward is not null)
        {
            rewardItem.Set(reward);
            // It is a record of the server's, so the mark goes on what shows it.
            rewardItem.claimed = !shown.critical!.CanClaim;
            rewardTxt.Value = reward.name ?? "";
        }
        Refresh(level, team);
    }

    /// <summary>Shows the same challenge as it is at another level or for another team.</summary>
    public void Refresh(Quest.MasteryLevel level, IReadOnlyList<Crew?> team)
    {
        if (challenge is null) return;
        var difficulty = quest!.GetTotalDifficulty(challenge, level);
        difficultyTxt.Value = FormatUtil.FormatAmount(difficulty);
        critThreshTxt.Object.SetActive(challenge.CriticalThreshold > 0);
        critThreshTxt.SetTextLocalized("ConflictCriticalAt", difficulty + challenge.CriticalThreshold);
        traitsObj.SetActive(challenge.trait_bonuses.Count > 0);
        traits.ShowTraits(challenge, level, team, quest.IsContinuum ? UIPanelStyle.PanelStyle.Continuum : UIPanelStyle.PanelStyle.Standart);
        ShowWhyItIsHard(challenge, level, [.. team.OfType<Crew>()]);
    }

    /// <summary>Where nobody of the team has a chance: that looks wrong when one of them may try it and another could do it.</summary>
    private void ShowWhyItIsHard(Challenge shown, Quest.MasteryLevel level, IReadOnlyList<Crew> team)
    {
        var isAchievable = team.Any(crew => shown.IsAchievableFor(crew, level));
        var isTooLate = isAchievable && shown.locks.Count == 0 && chances?[quest!.challenges.IndexOf(shown)] == 0;
        hardTxt.Object.SetActive(isTooLate || !isAchievable && team.Any(shown.IsFor));
        var couldAnother = team.Any(crew => shown.CalculateRelativeDifficulty(crew, level) != RelativeDifficulty.Hard);
        hardTxt.Key = isTooLate ? "ConflictTiredByThen" : couldAnother ? "ConflictBothInOne" : "ConflictTooHard";
    }
}
