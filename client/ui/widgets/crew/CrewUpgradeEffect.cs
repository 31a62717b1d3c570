/// <summary>A text that rises from a crew member who has become better.</summary>
public sealed class CrewUpgradeEffect : Component
{
    private const double Appearing = 0.2;
    private const double Rising = 1.5;
    private const float Height = 180;

    private Text effectText = null!;
    private CanvasGroup effectGroup = null!;
    private readonly List<Particles> particles = [];

    /// <summary>Makes the effect of a template. Whoever plays the sequence calls <see cref="Cleanup"/> after it.</summary>
    public static (CrewUpgradeEffect Effect, Sequence Animation) Create(string template, SceneObject parent, string text)
    {
        var effect = Templates.Create<CrewUpgradeEffect>(template, parent);
        effect.effectText.Value = text;
        return (effect, effect.Animate());
    }

    protected override void OnStarted() => particles.ForEach(p => p.Stop());

    public void Cleanup() => Object.DestroyNow();

    private Sequence Animate()
    {
        effectGroup.Alpha = 0;
        var place = effectText.Transform;
        return new Sequence()
            .Append(effectGroup.TweenAlpha(1, Appearing).Ease(Ease.OutSine).OnStart(() => particles.ForEach(p => p.Play())))
            .Append(effectGroup.TweenAlpha(0, Rising).Ease(Ease.OutSine))
            .Join(place.TweenY(place.Position.Y + Height, Rising).Ease(Ease.OutSine));
    }
}
