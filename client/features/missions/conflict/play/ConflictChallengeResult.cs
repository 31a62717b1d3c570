/*
 * Plays one challenge result as a fixed chain of steps. Show stores the result and its callbacks,
 * resets the view and makes the first call to NextState, which raises the state and starts what
 * follows the step just ended. Bonuses, roll and flights call back when they are done, while the
 * verdict waits for OnClicked. At the end Outtro slides the view away and calls the completion
 * handler given to Show.
 */
namespace Conflict;

/// <summary>Plays how a challenge went: what helped, the roll, the verdict and what it has brought. A tap hurries each step.</summary>
public sealed partial class ConflictChallengeResult : Component
{
    private const double AppearTime = 0.5;
    private const double SlideTime = 0.5;
    private const float SlideWay = 900;
    private const float ShakeStrength = 24;

    internal readonly CanvasGroup group = null!;
    internal readonly Button nextBtn = null!;
    private readonly WebSprite crewPortrait = null!;
    private readonly WebSprite vignette = null!;
    private readonly Text crewName = null!;
    private readonly Text titleText = null!;
    private readonly Image skillIcon = null!;
    private readonly SceneObject successbarGroup = null!;
    private readonly Box bgImage = null!;
    private readonly ConflictChallengeBonus bonus = null!;
    private readonly ConflictChallengeRoll roll = null!;
    private readonly SceneObject finalResultsGroup = null!;
    private readonly Text resultsText = null!;
    private readonly Text scoreTxt = null!;
    private readonly Text narrativeText = null!;

    private ChallengeResult result = null!;
    private Challenge challenge = null!;
    /// <summary>
    /// Bonuses still to be played; ShowNextBonus takes them from the front.
    /// </summary>
    private Queue<Bonus> bonuses = new();
    private Color _usualEdge;
    private Action<State>? stateHandler;
    private Action? completeHandler;

    /// <summary>
    /// The order of declaration is the order of play, because NextState steps through it with an
    /// increment. A new step has to stand at its place in the sequence and needs a case there.
    /// </summary>
    public enum State { Start, Bonuses, Roll, FinalResults, ModifierFlight, ItemRewardFlight, Complete }

    public State state { get; private set; }

    private ConflictPanel Panel { get; set; } = null!;

    /// <param name="onStateChanged">Is told of each step, once it has begun.</param>
    public void Show(ConflictPanel panel, ChallengeResult shown, Action onComplete, Action<State>? onStateChanged = null)
    {
        (Panel, result, challenge, completeHandler, stateHandler) = (panel, shown, shown.GetChallenge()!, onComplete, onStateChanged);
        Object.SetActive(true);
        (titleText.Value, vignette.ImageRef) = (challenge.name ?? "", challenge.image);
        (skillIcon.Sprite, skillIcon.Color) = (SkillSpriteSet.FindSkillIcon(challenge.skill), SkillSpriteSet.FindSkillColor(challenge.skill));
        var crew = shown.GetCrew();
        (crewPortrait.ImageRef, crewName.Value) = (crew?.full_body ?? crew?.portrait, crew?.name ?? "");
        successbarGroup.SetActive(true);
        finalResultsGroup.SetActive(false);
        _usualEdge = Theme.Color(panel.GetPanelStyle() == UIPanelStyle.PanelStyle.Continuum ? "continuum" : "edge");
        bgImage.EdgeColor = _usualEdge;
        LayOutBar();
        // A new queue drops whatever an earlier result left behind. The sort is stable, so bonuses
        // of the same type keep the order they came in.
        bonuses = new(shown.bonuses_applied.OrderBy(one => one.type));
        (group.Alpha, Rect.AnchoredPosition) = (0, Vector2.Zero);
        group.TweenAlpha(1, AppearTime);
        // NextState counts on from here, so the state must be back at Start before the call, or a
        // second result would begin where the last one stopped.
        state = State.Start;
        NextState();
    }

    protected override void OnCreated() => slider.OnMoving.Add(CountOn);

    private void NextState()
    {
        // The cases name the step that has ended, while state already names the one that begins:
        // case Roll shows the verdict, during which state is FinalResults.
        var from = state++;
        switch (from)
        {
            case State.Start:
                ShowNextBonus();
                break;
            case State.Bonuses:
                Expect(result.competency_bonus);
                // The last bonus has finished by now, which matters because the roll adds its
                // share to the slider's value at the time of this call. It gets NextState as its
                // callback.
                roll.Show(result.min_competency_bonus, result.max_competency_bonus, result.competency_bonus, slider, competencyScale * result.competency_bonus, NextState);
                break;
            case State.Roll:
                ShowVerdict();
                break;
            case State.FinalResults:
                // Runs when the player leaves the verdict, so the board opens new challenges
                // before the modifier flies.
                if (result.success) Panel.UnlockAfter(challenge);
                FlyModifier();
                break;
            case State.ModifierFlight:
                FlyReward();
                break;
            case State.ItemRewardFlight:
                Outtro();
                break;
        }
        // Told after the case has run, so at FinalResults the verdict's texts are already in
        // place.
        stateHandler?.Invoke(state);
    }

    private void ShowNextBonus()
    {
        // Passes itself as the callback, so the bonuses play one after another. With two of them
        // it is called three times, and the third call finds the queue empty and goes on to the
        // roll.
        if (!bonuses.TryDequeue(out var next))
        {
            NextState();
            return;
        }
        Expect(next.value);
        bonus.Show(challenge, next, slider, competencyScale * next.value, ShowNextBonus);
    }

    private void ShowVerdict()
    {
        Panel.NodeField.ShowResult(result);
        successbarGroup.SetActive(false);
        finalResultsGroup.SetActive(true);
        // The first matching arm wins, so the critical case has to stand before the plain success,
        // which would otherwise take a result that has both flags.
        var (key, color, sound) = result switch
        {
            { critical_success: true } => ("ConflictCriticalSuccess", "rarity-5", "level_up"),
            { success: true } => ("ConflictSuccess", "good", "reward"),
            _ => ("ConflictDefeat", "bad", "error"),
        };
        (resultsText.Key, resultsText.Color) = (key, Theme.Color(color));
        scoreTxt.SetTextLocalized("ConflictScore", result.competency, _difficulty);
        resultsText.Rect.PunchScale(new(0.12f, 0.12f, 0), 0.4, 2);
        Tween.To(bgImage, static box => box.EdgeColor, static (box, edge) => box.EdgeColor = edge, Theme.Color(color), 0.3);
        narrativeText.Value = result.text ?? "";
        UISoundMgr.PlayClip(Sounds.Find(sound));
        if (!result.success) Rect.ShakePosition(new(ShakeStrength, 0, 0), SlideTime);
        // Fills the card while the changes are still queued; they are flushed only when the
        // modifier's flight ends.
        ShowModifier();
        ShowReward();
        if (Panel.FindExpedition() is not null) PlayDebuff();
    }

    private void Outtro() => new Sequence()
        .Append(Rect.TweenAnchoredX(-SlideWay, SlideTime)).Join(group.TweenAlpha(0, SlideTime))
        .AppendCallback(() =>
        {
            // The handler is taken out and the view hidden before the call, because the callback
            // may show the next result on this same component. Clearing or hiding afterwards would
            // undo that.
            var complete = completeHandler;
            completeHandler = null;
            Object.SetActive(false);
            complete?.Invoke();
        });

    /// <summary>Hurries what is just being shown.</summary>
    public void OnClicked()
    {
        // Start and Complete have no case, so a tap does nothing then. Bonuses and the roll are
        // cut short and go on through their own callbacks.
        switch (state)
        {
            case State.Bonuses:
                bonus.Skip();
                break;
            case State.Roll:
                roll.Skip();
                break;
            // A press that was on its way was meant for the roll.
            case State.FinalResults when UIMgr.Instance.FindPanel<SpecialRewardPopup>() is not { isEntered: true } && !Novelty.IsNew(finalResultsGroup):
                NextState();
                break;
            case State.ModifierFlight or State.ItemRewardFlight:
                // Only the animation is brought to its end here. Its OnComplete moves the play on,
                // so calling NextState as well would jump over a step.
                _flight?.Complete();
                break;
        }
    }
}
