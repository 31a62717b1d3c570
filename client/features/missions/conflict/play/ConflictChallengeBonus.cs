/*
 * Plays a single bonus that appears, waits and flies into a slider, then tells the caller that it
 * has arrived. Show builds the sequence and stores in _finish what has to happen at the end. The
 * sequence's last step and Skip both lead to Finish, so a hurried bonus leaves the slider at the
 * same value as one that was watched. OnCreated has to run before Show, as it records where the
 * flight starts and ends.
 */
namespace Conflict;

/// <summary>Shows what helps somebody at a challenge, one thing after the other. Each flies into the bar, and fills it by its share.</summary>
public sealed class ConflictChallengeBonus : Component
{
    private const double AppearTime = 0.25;
    private const double HoldTime = 0.4;

    private readonly CanvasGroup group = null!;
    private readonly Text description = null!;
    private readonly Text value = null!;
    private readonly Image icon = null!;
    private readonly SceneObject targetPosition = null!;
    private readonly Particles? skillParticle;
    private readonly Particles? bonusParticle;
    private Vector3 startPosition;
    private Vector3 flightGoal;
    private Sequence? _sequence;
    private Action? _finish;

    public void Show(Challenge challenge, Bonus bonus, AnimatedSlider slider, float sliderValueToAdd, Action callback)
    {
        (description.Value, value.Value) = (bonus.name ?? "", $"+{FormatUtil.FormatAmount(bonus.value)}");
        icon.Sprite = bonus.type switch
        {
            BonusType.Skill => SkillSpriteSet.FindSkillIcon(challenge.skill),
            BonusType.Ship => Sprites.Find("ship"),
            _ => Sprites.Find("star"),
        };
        icon.Color = bonus.type == BonusType.Skill ? SkillSpriteSet.FindSkillColor(challenge.skill) : Theme.Color("warning");
        // Worked out once, so that the animation and the finish agree. It is capped: 0.3 added to
        // 0.9 on a slider that ends at 1 gives 1.
        var target = Math.Min(slider.value + sliderValueToAdd, slider.maxValue);
        (group.Alpha, Rect.LocalPosition, Rect.LocalScale) = (0, startPosition, Vector3.Zero);
        // The value is set outright, since a skip may come before the slider has moved. This
        // precedes the callback, which may show the next bonus and so read the slider's value.
        _finish = () =>
        {
            slider.SetValue(target);
            callback();
        };
        // Appears in 0.25 seconds, holds for 0.4 and flies for 0.25, 0.9 in all. The slider starts
        // to fill as the flight begins and takes just as long.
        _sequence = new Sequence()
            .Append(group.TweenAlpha(1, AppearTime)).Join(Rect.TweenScale(1, AppearTime))
            .AppendCallback(() => (bonus.type == BonusType.Skill ? skillParticle : bonusParticle)?.Play())
            .AppendInterval(HoldTime)
            .AppendCallback(() => slider.AnimateToValue(target, duration: AppearTime))
            .Append(Rect.TweenLocalPosition(flightGoal, AppearTime)).Join(group.TweenAlpha(0, AppearTime)).Join(Rect.TweenScale(0, AppearTime))
            .AppendCallback(Finish);
    }

    public void Skip() => Finish();

    protected override void OnCreated()
    {
        startPosition = Rect.LocalPosition;
        // Only the height changes, so the flight is straight up or down. The target's local Y is
        // used as a distance from the start, not as a place.
        flightGoal = startPosition with { Y = startPosition.Y + targetPosition.Rect.LocalPosition.Y };
    }

    private void Finish()
    {
        // Taken out and cleared before it is invoked: a second Skip then finds nothing to do, and
        // a callback that calls Show again doesn't have its new sequence killed or its new finish
        // erased.
        var finish = _finish;
        _finish = null;
        _sequence?.Kill();
        _sequence = null;
        group.Alpha = 0;
        finish?.Invoke();
    }
}
