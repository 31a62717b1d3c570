namespace Game.Behold;

/// <summary>One of the rewards that the player can choose from.</summary>
public abstract class BeholdOptionDisplay : Component
{
    private const double ShowTime = 0.3;
    private const double HideTime = 0.5;

    private Button _selectionBtn = null!;
    private CanvasGroup _canvasGroup = null!;

    public Signal<BeholdOptionDisplay> OnOptionChosen { get; } = new();

    public Reward? Option { get; private set; }

    public Button SelectionButton => _selectionBtn;

    public virtual void Bind(Reward option)
    {
        Option = option;
        (_canvasGroup.Alpha, Transform.LocalScale) = (0, new(0.9f, 0.9f, 1));
    }

    public virtual Tween Show(double delay) => new Sequence()
        .Append(_canvasGroup.TweenAlpha(1, ShowTime))
        .Join(Transform.TweenScale(Vector3.One, ShowTime).Ease(Ease.OutCubic))
        .Delay(delay);

    /// <summary>Another one has been chosen, or this one leaves for its place.</summary>
    public virtual void Hide() => _canvasGroup.TweenAlpha(0, HideTime).Ease(Ease.OutSine);

    private void OnSelect() => OnOptionChosen.Raise(this);
}
