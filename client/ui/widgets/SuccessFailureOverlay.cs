/// <summary>Stamps a result with success or failure, and takes the stamp away again.</summary>
public sealed class SuccessFailureOverlay : Component
{
    private SceneObject? _successGroup;
    private CanvasGroup? _successModal;
    private Particles? _successParticles;
    private Sound? _successSound;

    private SceneObject? _failureGroup;
    private CanvasGroup? _icon;
    private CanvasGroup? _scanline;
    private Particles? _particles;
    private Sound? _failSound;

    private Sequence? _successAnim;
    private Sequence? _failSequence;

    /// <summary>Seconds that the stamp stays.</summary>
    public double CloseDelay { get; set; } = 1;

    public bool _successAnimComplete { get; private set; }
    public bool _failAnimComplete { get; private set; }

    protected override void OnStarted()
    {
        // Leaves the stamp invisible and at half size, which is where the growth in Stamp starts
        // from.
        Hide(_successGroup, _successModal);
        Hide(_failureGroup, _icon);
        _scanline?.Alpha = 0;
    }

    public void PlaySuccess()
    {
        // A run still under way is ended first, so that its callback switches the group off before
        // the next line switches it on. The other way round, the old run would hide the new stamp.
        _successAnim?.Complete();
        _successGroup?.SetActive(true);
        _successParticles?.Play();
        UISoundMgr.PlayClip(_successSound);
        _successAnim = new();
        Stamp(_successAnim, _successModal, () =>
        {
            _successGroup?.SetActive(false);
            _successAnimComplete = true;
        });
    }

    public void PlayFailure()
    {
        _failSequence?.Complete();
        _failureGroup?.SetActive(true);
        UISoundMgr.PlayClip(_failSound);
        _failSequence = new();
        if (_scanline is not null) _failSequence.Append(_scanline.TweenAlpha(1, 0.125));
        _failSequence.AppendCallback(() => _particles?.Play());
        Stamp(_failSequence, _icon, () =>
        {
            _failureGroup?.SetActive(false);
            _failAnimComplete = true;
        });
        // Has to follow Stamp: Join runs beside the tween appended last, so the scanline fades
        // while the icon shrinks, both in 0.25 seconds.
        if (_scanline is not null) _failSequence.Join(_scanline.TweenAlpha(0, 0.25));
    }

    private static void Hide(SceneObject? group, CanvasGroup? stamp)
    {
        group?.SetActive(false);
        if (stamp is null) return;
        stamp.Alpha = 0;
        stamp.Transform.LocalScale = Vector3.One * 0.5f;
    }

    /// <summary>
    /// Grows the stamp, waits and shrinks it again: with the default delay 0.35 + 1 + 0.25 = 1.6
    /// seconds. Without a stamp only the wait is left, and whenGone still follows it.
    /// </summary>
    private void Stamp(Sequence sequence, CanvasGroup? stamp, Action whenGone)
    {
        if (stamp is not null) sequence.Append(stamp.Transform.TweenScale(Vector3.One, 0.35)).Join(stamp.TweenAlpha(1, 0.35));
        // The delay is read as the run is built, so a change to it counts from the next run.
        sequence.AppendInterval(CloseDelay);
        if (stamp is not null) sequence.Append(stamp.Transform.TweenScale(Vector3.One * 0.5f, 0.25)).Join(stamp.TweenAlpha(0, 0.25));
        sequence.OnComplete(whenGone);
    }
}
