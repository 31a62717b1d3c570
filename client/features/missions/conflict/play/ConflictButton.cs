/*
 * Presents one challenge as a card and decides who may take it. Show has to come first, since it
 * stores the conflict and the challenge that the other methods read; it ends with the card as it
 * looks when nobody is chosen. UpdateCardSlot then redraws it for a choice: whether the crew
 * member fits decides about pressing, dropping, highlight and chances, while the locks are worked
 * out separately. The animations bring the card in from the side and take it away again.
 */
using System.Globalization;

namespace Conflict;

/// <summary>A challenge on offer: what it asks for, how the chosen crew member would do, and a place to drop somebody on.</summary>
public sealed partial class ConflictButton : Component
{
    private const float DISMISSED_X_OFFSET = 1200;
    private const double ANIMATION_TIME = 0.5;

    public Button button = null!;
    public DropTarget crewCardSlot = null!;

    private readonly CanvasGroup group = null!;
    private readonly Text title = null!;
    private readonly WebSprite vignette = null!;
    private readonly Image skill = null!;
    private readonly Text skillTxt = null!;
    private readonly Text difficulty = null!;
    private readonly Text difficultyLevelText = null!;
    private readonly SceneObject difficultyImage = null!;
    private readonly Text criticalThreshold = null!;
    private readonly List<ConflictTraitItem> traits = null!;
    private readonly SceneObject rewardsHolder = null!;
    private readonly ItemDisplay rewardItem = null!;
    private readonly SceneObject emptyGroup = null!;
    private readonly SceneObject lockGroup = null!;
    private readonly Text traitName = null!;
    private readonly WebSprite factionIcon = null!;
    private readonly Image lockIcon = null!;
    private readonly SceneObject crewCardHighlight = null!;
    private ConflictProgress _conflict = null!;
    private Vector2? _startPosition;
    private Tween? _runningAnimation;

    public Challenge challenge { get; private set; } = null!;

    public bool GetAnyCrewCanDoIt() => _conflict.crew.Any(CanDoIt);
    /// <summary>
    /// An empty place counts as somebody who can't, so one gap makes this false. For a team without
    /// any places this is true, while GetAnyCrewCanDoIt is false.
    /// </summary>
    public bool GetAllCrewCanDoIt() => _conflict.crew.All(CanDoIt);

    /// <summary>Whether the whole team lacks a trait that it takes.</summary>
    public bool NoCrewHasTrait() => _conflict.crew.All(IsTraitLocked);
    public bool IsTraitLocked(Crew? crew) => challenge.GetTraitLockDescription(crew) is not null;
    public bool IsFactionLocked() => challenge.GetFactionLockDescription() is not null;
    public bool IsFailureLocked() => challenge.GetFailureLockDescription() is not null;
    public ImageRef? GetFactionLockIcon() => challenge.GetFactionLock()?.reputation_icon;

    public void Show(ConflictProgress conflict, Challenge shown, UIPanelStyle.PanelStyle style)
    {
        (_conflict, challenge) = (conflict, shown);
        Get<Box>()!.EdgeColor = Theme.Color(style == UIPanelStyle.PanelStyle.Continuum ? "continuum" : "edge");
        (title.Value, vignette.ImageRef) = (shown.name ?? "", shown.image);
        (skill.Sprite, skill.Color) = (SkillSpriteSet.FindSkillIcon(shown.skill), SkillSpriteSet.FindSkillColor(shown.skill));
        skillTxt.Key = SkillUtil.KeyOf(shown.skill, useFull: true);
        var value = conflict.GetTotalDifficulty(shown);
        // A modifier above zero makes the challenge harder, so it is painted as bad, and one below
        // zero as good.
        var change = conflict.ModifierOf(shown.id);
        (difficulty.Value, difficulty.Color) = (FormatUtil.FormatAmount(value), Theme.Color(change > 0 ? "bad" : change < 0 ? "good" : "text"));
        criticalThreshold.Object.SetActive(shown.CriticalThreshold > 0);
        // Shown as the sum to reach, not as the distance: a total of 100 with a threshold of 20
        // gives 120.
        criticalThreshold.SetTextLocalized("ConflictCriticalAt", value + shown.CriticalThreshold);
        traits.ShowTraits(shown, conflict.mastery_level, conflict.crew, style);
        ShowCriticalReward(shown.critical);
        // Clears what an earlier choice left on the card. It needs the conflict and the challenge
        // set at the top.
        UpdateCardSlot(null);
    }

    /// <summary>Shows how somebody would do; nobody leaves only what holds for the whole team.</summary>
    public void UpdateCardSlot(Crew? crew)
    {
        // With somebody chosen, pressing and dropping both depend on that one. With nobody chosen
        // the card can't be pressed, but takes a drop as long as anyone in the team could do it.
        var fits = crew is not null && CanDoIt(crew);
        (button.Interactable, crewCardSlot.acceptDrops) = (fits, crew is null ? GetAnyCrewCanDoIt() : fits);
        crewCardHighlight.SetActive(fits);
        // As long as nobody is chosen, a lock is shown that keeps any of them out.
        var missing = crew is null && GetAllCrewCanDoIt() ? null : challenge.GetLockDescription(crew);
        lockGroup.SetActive(missing is not null);
        // Can be on together with the lock: if two of three can do it and nobody is chosen, the
        // slot still invites a drop while the lock may tell what is needed.
        emptyGroup.SetActive(crew is null && GetAnyCrewCanDoIt());
        traitName.Value = missing is null ? "" : LanguageManager.Get("ConflictLockedNeeds", missing);
        // Whose regard it takes is seen at a glance.
        factionIcon.ImageRef = missing is not null && IsFactionLocked() ? GetFactionLockIcon() : null;
        // Goes by the picture set just above. A faction lock that has no picture falls back to the
        // plain lock icon.
        factionIcon.Object.SetActive(factionIcon.ImageRef is not null);
        lockIcon.Object.SetActive(factionIcon.ImageRef is null);
        // Muted only where another choice from this team wouldn't help: a faction or failure lock,
        // or a trait that everybody lacks. If just the chosen one lacks the trait, the title keeps
        // its colour.
        title.Color = Theme.Color(missing is not null && (IsFactionLocked() || IsFailureLocked() || NoCrewHasTrait()) ? "muted" : "text");
        difficultyImage.SetActive(fits);
        chances.SetActive(fits);
        if (fits) ShowChances(crew!);
    }

    public void DoEnterAnimation()
    {
        // Stopping wherever it is will do here, since position and alpha are set anew below.
        _runningAnimation?.Kill();
        // Remembered on the first entrance only. Later the card may stand where DoSelectAnimation
        // left it, 1200 to the side, and taking that as home would shift it further each time.
        var home = _startPosition ??= Rect.AnchoredPosition;
        (Rect.AnchoredPosition, group.Alpha) = (home + new Vector2(DISMISSED_X_OFFSET, 0), 0);
        _runningAnimation = new Sequence().Append(Rect.TweenAnchoredX(home.X, ANIMATION_TIME)).Join(group.TweenAlpha(1, ANIMATION_TIME));
    }

    /// <summary>The chosen challenge stays a moment longer than the others.</summary>
    public Tween DoSelectAnimation(bool isSelected)
    {
        // Jumps to the end of the entrance rather than stopping halfway, so that the offset below
        // counts from the card's home and it fades from full alpha.
        _runningAnimation?.Complete();
        var sequence = new Sequence();
        // Both ways take 0.75 seconds: the chosen card waits 0.5 in place and fades in 0.25, the
        // others slide for 0.5 and then fade.
        if (isSelected) sequence.AppendInterval(ANIMATION_TIME);
        else sequence.Append(Rect.TweenAnchoredX(Rect.AnchoredPosition.X + DISMISSED_X_OFFSET, ANIMATION_TIME));
        return sequence.Append(group.TweenAlpha(0, ANIMATION_TIME / 2));
    }

    private void ShowCriticalReward(Challenge.CriticalReward? critical)
    {
        var reward = critical?.GetIconicReward();
        rewardsHolder.SetActive(reward is not null);
        // Null both without a critical reward and when that has nothing iconic to show. The item
        // keeps its old content, but its holder is hidden.
        if (reward is null) return;
        rewardItem.Set(reward, useDefaultClickHandler: false, () => ItemInfoPopup.ShowReward(reward, critical: critical));
        // What each critical success brings can be won again and again, the rest once.
        rewardItem.claimed = critical is { CanClaim: false, standard_loot: not { Count: > 0 } };
    }

    /// <summary>
    /// Null is ruled out first because GetLockDescription takes null as well, which UpdateCardSlot
    /// uses to ask when nobody is chosen.
    /// </summary>
    private bool CanDoIt(Crew? crew) => crew is not null && challenge.GetLockDescription(crew) is null;
}
