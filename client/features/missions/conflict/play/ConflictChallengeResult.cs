namespace Conflict;

/// <summary>Plays how a challenge went: what helped, the roll, the verdict and what it has brought. A tap hurries each step.</summary>
public sealed class ConflictChallengeResult : Component
{
    private const double SlideTime = 0.5;
    private const float SlideWay = 900;
    private const float ShakeStrength = 24;

    private readonly CanvasGroup group = null!;
    private readonly WebSprite crewPortrait = null!;
    private readonly Text titleText = null!;
    private readonly Image skillIcon = null!;
    private readonly SceneObject successbarGroup = null!;
    private readonly AnimatedSlider slider = null!;
    private readonly Box successRect = null!;
    private readonly Box critRect = null!;
    private readonly Text difficultyTxt = null!;
    private readonly ConflictChallengeBonus bonus = null!;
    private readonly ConflictChallengeRoll roll = null!;
    private readonly SceneObject finalResultsGroup = null!;
    private readonly Text resultsText = null!;
    private readonly Text narrativeText = null!;
    private readonly SceneObject critRewardObject = null!;
    private readonly ItemDisplay critRewardItemDisplay = null!;
    private readonly Text effectValue = null!;

    private ChallengeResult result = null!;
    private Challenge challenge = null!;
    private Queue<Bonus> bonuses = new();
    private float competencyScale;
    private Tween? _flight;
    private Action? completeHandler;

    public enum State { Start, Bonuses, Roll, FinalResults, ModifierFlight, ItemRewardFlight, Complete }

    public State state { get; private set; }

    private ConflictPanel Panel { get; set; } = null!;

    /// <summary>What is worth a place of its own: a thing before money, and money only when there is more than the usual.</summary>
    public static Reward? ChooseReward(ChallengeResult result)
    {
        if (!result.success || result.rewards?.loot is not { } loot) return null;
        if (loot.Find(reward => reward.type != Reward.Type.currency) is { } thing) return thing;
        Reward? chosen = null;
        foreach (var money in loot)
        {
            if (chosen is null || money.symbol != "nonpremium" || money.symbol == chosen.symbol && money.quantity > chosen.quantity) chosen = money;
        }
        return loot.Count >= 2 ? chosen : null;
    }

    public void Show(ConflictPanel panel, ChallengeResult shown, Action onComplete)
    {
        (Panel, result, challenge, completeHandler) = (panel, shown, shown.GetChallenge()!, onComplete);
        Object.SetActive(true);
        titleText.Value = challenge.name ?? "";
        (skillIcon.Sprite, skillIcon.Color) = (SkillSpriteSet.FindSkillIcon(challenge.skill), SkillSpriteSet.FindSkillColor(challenge.skill));
        crewPortrait.ImageRef = shown.GetCrew()?.portrait;
        successbarGroup.SetActive(true);
        finalResultsGroup.SetActive(false);
        LayOutBar();
        bonuses = new(shown.bonuses_applied.OrderBy(one => one.type));
        (group.Alpha, Rect.AnchoredPosition) = (0, Vector2.Zero);
        group.TweenAlpha(1, SlideTime);
        state = State.Start;
        NextState();
    }

    /// <summary>The bar's end stands a little above what a critical success, or else a success, takes.</summary>
    private void LayOutBar()
    {
        float difficulty = result.parent!.GetTotalDifficulty(challenge);
        float critical = challenge.CriticalThreshold;
        competencyScale = 1 / Math.Max(1, critical < 1 ? difficulty * 1.1f : (difficulty + critical) * 1.05f);
        slider.SetValue(0);
        Mark(successRect, difficulty);
        Mark(critRect, critical < 1 ? 1 / competencyScale : difficulty + critical);
        difficultyTxt.SetTextLocalized("ConflictNeeded", (int)difficulty);

        void Mark(Box zone, float from) => (zone.Rect.AnchorMin, zone.Rect.AnchorMax, zone.Rect.SizeDelta, zone.Rect.AnchoredPosition) =
            (new(Math.Clamp(from * competencyScale, 0, 1), 0), Vector2.One, Vector2.Zero, Vector2.Zero);
    }

    private void NextState()
    {
        var from = state++;
        switch (from)
        {
            case State.Start:
                ShowNextBonus();
                break;
            case State.Bonuses:
                roll.Show(result.min_competency_bonus, result.max_competency_bonus, result.competency_bonus, slider, competencyScale * result.competency_bonus, NextState);
                break;
            case State.Roll:
                ShowVerdict();
                break;
            case State.FinalResults:
                if (result.success) Panel.UnlockAfter(challenge);
                Panel.FlushModifiers();
                NextState();
                break;
            case State.ModifierFlight:
                if (critRewardObject.ActiveSelf) _flight = critRewardItemDisplay.Rect.TweenScale(0, SlideTime).OnComplete(EndFlight);
                else EndFlight();
                break;
            case State.ItemRewardFlight:
                Outtro();
                break;
        }
    }

    private void ShowNextBonus()
    {
        if (bonuses.TryDequeue(out var next)) bonus.Show(challenge, next, slider, competencyScale * next.value, ShowNextBonus);
        else NextState();
    }

    private void ShowVerdict()
    {
        Panel.ShowResult(result);
        successbarGroup.SetActive(false);
        finalResultsGroup.SetActive(true);
        var (key, color, sound) = result switch
        {
            { critical_success: true } => ("ConflictCriticalSuccess", "rarity-5", "level_up"),
            { success: true } => ("ConflictSuccess", "good", "reward"),
            _ => ("ConflictDefeat", "bad", "error"),
        };
        (resultsText.Key, resultsText.Color) = (key, Theme.Color(color));
        narrativeText.Value = result.text ?? "";
        UISoundMgr.PlayClip(Sounds.Find(sound));
        if (!result.success) Rect.ShakePosition(new(ShakeStrength, 0, 0), SlideTime);

        var change = Panel.GetQueuedModifiers().Values.FirstOrDefault(value => value != 0);
        effectValue.Object.SetActive(change != 0);
        if (change != 0) effectValue.SetTextLocalized(change < 0 ? "ConflictEasier" : "ConflictHarder", Math.Abs(change));
        effectValue.Color = Theme.Color(change < 0 ? "good" : "bad");

        var reward = ChooseReward(result);
        critRewardObject.SetActive(reward is not null);
        critRewardItemDisplay.Rect.LocalScale = Vector3.One;
        if (reward is not null) critRewardItemDisplay.Set(reward);
    }

    private void EndFlight()
    {
        _flight = null;
        Panel.UpdateTally();
        NextState();
    }

    private void Outtro() => new Sequence()
        .Append(Rect.TweenAnchoredX(-SlideWay, SlideTime)).Join(group.TweenAlpha(0, SlideTime))
        .AppendCallback(() =>
        {
            var complete = completeHandler;
            completeHandler = null;
            Object.SetActive(false);
            complete?.Invoke();
        });

    private void OnClicked()
    {
        switch (state)
        {
            case State.Bonuses:
                bonus.Skip();
                break;
            case State.Roll:
                roll.Skip();
                break;
            case State.FinalResults:
                NextState();
                break;
            case State.ItemRewardFlight:
                _flight?.Complete();
                break;
        }
    }
}
