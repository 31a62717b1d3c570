/*
 * Shows the mastery progress of a successful quest and the level it has opened. ShowMastery sets
 * up the texts and has LightStars build the star sequence; RevealUnlocked waits for that sequence
 * and then turns the same stars, title and icon over to the new level. The play button appears
 * only at that point, and PlayUnlocked closes the screen and starts the level.
 */
using System.Collections;

/// <remarks>How far the quest has been mastered, and what that has opened.</remarks>
public sealed partial class RewardsPanel
{
    private const double StarTime = 1.5;
    private const double UnlockDelay = 2;

    private readonly List<Image> difficultyStars = [];
    private SceneObject difficultyInfo = null!;
    private Text difficultyTxt = null!;
    private Text difficultyUnlockedTxt = null!;
    private WebSprite difficultyImg = null!;
    private SceneObject difficultyChallengeGroup = null!;
    private Text jackpotCompletionTxt = null!;
    private Text difficultyJackpotTxt = null!;
    private Button difficultyPlayBtn = null!;
    private Sequence? _starSetupSequence;

    public Color ScoreCompleteColor { get; set; } = Color.White;
    public Color LockedColor { get; set; } = Color.White;

    private Quest.MasteryLevel Unlocked => _shown._masteryProgress?.masteryUnlocked ?? Quest.MasteryLevel.Invalid;

    private void ShowMastery()
    {
        difficultyPlayBtn.Object.SetActive(false);
        // Stays null after a defeat or without progress, and the whole block is then hidden.
        var progress = _shown is { _success: true, _masteryProgress.progress: { } reached } ? reached : null;
        difficultyInfo.SetActive(progress is not null);
        if (progress is null) return;
        difficultyUnlockedTxt.Object.SetActive(false);
        difficultyChallengeGroup.SetActive(true);
        ShowLevel(progress.level);
        LightStars(progress.before.PercentComplete, progress.after.PercentComplete);

        // The higher count is taken, so a weaker repeat still shows the goals reached before.
        var goals = Math.Max(progress.before.progress, progress.after.progress);
        var kind = _shown._fromQuestType switch { Quest.QuestType.ShipBattleQuest => "ShipBattle", Quest.QuestType.ConflictQuest => "Conflict", _ => null };
        // Only these two quest types have a text, for one to three goals: two goals in a ship
        // battle give "StarSatisfaction_ShipBattle2".
        var hasGoal = kind is not null && goals is >= 1 and <= 3;
        jackpotCompletionTxt.Object.SetActive(hasGoal);
        if (hasGoal) jackpotCompletionTxt.Key = $"StarSatisfaction_{kind}{goals}";

        var jackpot = _shown._conflictProgress?.jackpot_progress?.after;
        // A missing jackpot does not match the pattern either, so the text is hidden and the nulls
        // passed below are not seen.
        difficultyJackpotTxt.Object.SetActive(jackpot is { goal: > 0 });
        difficultyJackpotTxt.SetTextLocalized("JackpotProgress", jackpot?.progress, jackpot?.goal);
    }

    private void ShowLevel(Quest.MasteryLevel level)
    {
        difficultyTxt.Key = MasteryUtils.KeyOf((int)level);
        difficultyImg.ImageRef = MasteryUtils.ToIconRef((int)level);
    }

    /// <summary>Those that are new light up one after the other.</summary>
    private void LightStars(float before, float after)
    {
        // A sequence left from earlier results would go on colouring the same stars.
        _starSetupSequence?.Kill();
        _starSetupSequence = new Sequence().AppendInterval(0.25);
        for (var i = 0; i < difficultyStars.Count; i++)
        {
            // Each star stands for an equal share of 100. With three stars the thresholds are
            // about 33, 67 and 100: going from 40 to 100 percent, the first is lit at once and the
            // other two join the sequence.
            var (star, threshold) = (difficultyStars[i], (float)(i + 1) / difficultyStars.Count * 100);
            star.Color = threshold <= before ? ScoreCompleteColor : LockedColor;
            if (threshold <= before || threshold > after) continue;
            // Append puts each star behind the one before, while Join lets its punch run along
            // with its colour.
            _starSetupSequence.Append(star.TweenColor(ScoreCompleteColor, StarTime))
                .Join(star.Transform.PunchScale(new(1, 1.2f, 1), 0.25, vibrations: 1, elasticity: 0.2f).Ease(Ease.InBack));
        }
    }

    /// <summary>
    /// Ends without a change while the tutorial flag npe_complete is unset, or when no level was
    /// opened or it is still locked. Otherwise the star sequence has to finish first, since the
    /// stars are recoloured here.
    /// </summary>
    private IEnumerator RevealUnlocked()
    {
        if (!Account.Instance.npe_complete || Unlocked == Quest.MasteryLevel.Invalid || MasteryUtils.LevelLocked((int)Unlocked)) yield break;
        while (_starSetupSequence is { IsDone: false }) yield return null;
        yield return Wait.Seconds(UnlockDelay);
        difficultyUnlockedTxt.Object.SetActive(true);
        difficultyChallengeGroup.SetActive(false);
        ShowLevel(Unlocked);
        // The new level starts with no star lit.
        foreach (var star in difficultyStars) star.Color = LockedColor;
        difficultyPlayBtn.Object.SetActive(_shown._onPlayUnlocked is not null);
        difficultyPlayBtn.SetTextLocalized("PlayMastery", MasteryUtils.ToLocalizedName((int)Unlocked));
    }

    private void PlayUnlocked()
    {
        // Both are read before closing, so that the callback does not depend on what _shown holds
        // by then. Without a play action the screen just closes and goes on.
        var (level, play) = (Unlocked, _shown._onPlayUnlocked);
        CloseAndGoOn(() => play?.Invoke(level));
    }
}
