/// <summary>A place in the stasis vault: somebody behind frost in cold light, or in warm light while there is something to claim.</summary>
public sealed class StasisPod : Component
{
    private const double MeltTime = 0.4;
    private const double FlareTime = 0.2;
    private const double CoolTime = 0.6;
    private const float ThinFrost = 0.4f;

    private static readonly Shader _frost = Shader.ForInterface("frost", "#include \"frost\"\n");

    private readonly Material _ice = new(_frost);
    private WebSprite figure = null!;
    private WebSprite frost = null!;
    private CanvasGroup warmLight = null!;
    private CanvasGroup flare = null!;
    private Tween? _change;
    private bool _isAwake;

    /// <summary>The colour that the cold gives to whoever is frozen.</summary>
    public Color FrozenTint { get; set; } = Color.White;

    /// <summary>Heard when the frost melts.</summary>
    public Sound? MeltSound { get; set; }

    /// <summary>From nothing, 0, to a pane that is white all over, 1.</summary>
    public float Frost
    {
        get;
        private set
        {
            field = value;
            _ice.Set("thickness", value);
            frost.Object.SetActive(value > 0);
        }
    }

    /// <summary>From cold light, 0, to warm light, 1.</summary>
    public float Warmth
    {
        get;
        private set
        {
            (field, warmLight.Alpha) = (value, value);
            warmLight.Object.SetActive(value > 0);
            figure.Color = Color.Lerp(FrozenTint, Color.White, Math.Max(value, _isAwake ? 1 : 0));
        }
    }

    /// <param name="share">How far the collection has come, from 0 to 1; the frost follows.</param>
    /// <param name="isAwake">Whether the cold has nobody here any more.</param>
    public void Show(ImageRef who, float share, bool isWarm, bool isAwake)
    {
        _change?.Kill();
        flare.Object.SetActive(false);
        figure.ImageRef = who;
        _isAwake = isAwake;
        Warmth = isWarm ? 1 : 0;
        Frost = isAwake ? 0 : 1 - (1 - ThinFrost) * share;
    }

    protected override void OnCreated() => frost.Material = _ice;

    /// <summary>The frost melts, and the light flares up.</summary>
    public async Task Thaw()
    {
        UISoundMgr.PlayClip(MeltSound);
        flare.Object.SetActive(true);
        flare.Alpha = 0;
        await Change(new Sequence()
            .Append(Tween.To(this, static pod => pod.Frost, static (pod, value) => pod.Frost = value, 0f, MeltTime))
            .Append(flare.TweenAlpha(1, FlareTime / 2).Ease(Ease.OutCubic)));
    }

    /// <summary>The light goes down again, and the frost comes back.</summary>
    public void Cool(float share) => Change(new Sequence()
        .Join(flare.TweenAlpha(0, CoolTime).OnComplete(() => flare.Object.SetActive(false)))
        .Join(Tween.To(this, static pod => pod.Warmth, static (pod, value) => pod.Warmth = value, 0f, CoolTime))
        .Join(Tween.To(this, static pod => pod.Frost, static (pod, value) => pod.Frost = value, 1 - (1 - ThinFrost) * share, CoolTime)));

    private Tween Change(Tween tween)
    {
        _change?.Kill();
        return _change = tween;
    }
}
