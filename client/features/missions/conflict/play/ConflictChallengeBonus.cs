namespace Conflict;

/// <summary>Shows what helps somebody at a challenge, one thing after the other, and lets each fill the bar by its share.</summary>
public sealed class ConflictChallengeBonus : Component
{
    private const double AppearTime = 0.25;
    private const double HoldTime = 0.4;

    private readonly CanvasGroup group = null!;
    private readonly Text description = null!;
    private readonly Text value = null!;
    private readonly Image icon = null!;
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
        var target = Math.Min(slider.value + sliderValueToAdd, slider.maxValue);
        (group.Alpha, Rect.LocalScale) = (0, Vector3.Zero);
        _finish = () =>
        {
            slider.SetValue(target);
            callback();
        };
        _sequence = new Sequence()
            .Append(group.TweenAlpha(1, AppearTime)).Join(Rect.TweenScale(1, AppearTime))
            .AppendInterval(HoldTime)
            .AppendCallback(() => slider.AnimateToValue(target, duration: AppearTime))
            .Append(group.TweenAlpha(0, AppearTime)).Join(Rect.TweenScale(0, AppearTime))
            .AppendCallback(Finish);
    }

    public void Skip() => Finish();

    private void Finish()
    {
        var finish = _finish;
        _finish = null;
        _sequence?.Kill();
        _sequence = null;
        group.Alpha = 0;
        finish?.Invoke();
    }
}
