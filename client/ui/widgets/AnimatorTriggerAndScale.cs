/// <summary>Lets clips and panels start the animations of a widget by switching on a flag, and fills it by its height.</summary>
public sealed class AnimatorTriggerAndScale : Component
{
    private const float MaxScale = 1.294911f;

    private Animator? animator;
    private SceneObject? objectToScale;

    public bool _lock { get; set; }
    public bool _open { get; set; }
    public bool _load { get; set; }
    public bool _complete { get; set; }

    /// <summary>How full the widget is, from 0 to 1.</summary>
    public float scaleYSlider { get; set; }

    public void StartAnimation(string trigger) => (animator ?? Get<Animator>())?.SetTrigger(trigger);

    protected override void OnFrame()
    {
        if (_lock) StartAnimation("isLock");
        if (_open) StartAnimation("isOpen");
        if (_load) StartAnimation("isLoad");
        if (_complete) StartAnimation("isComplete");
        _lock = _open = _load = _complete = false;
        if (objectToScale?.Transform is { } item) item.LocalScale = item.LocalScale with { Y = MaxScale * Math.Clamp(scaleYSlider, 0, 1) };
    }
}
