/*
 * Turns an event such as Enter or Hide into tweens, sounds and visibility for one element, and
 * passes it on to the elements that follow it. Events arrive at DoReaction, from outside or from
 * the reaction around through Follow, and reach Play at once or by way of PlayLater. Play starts
 * the tweens and then raises OnEvent with the transition's time, from which followers reckon their
 * own delay. ResetToState takes the same event straight to its end state and reaches followers
 * through OnReset. OnCreated finds the reaction to follow and sets the starting look, which has to
 * come before OnEnabled subscribes.
 */
using System.Collections;

/// <summary>
/// Moves, fades and sounds when the screen or element it is on is entered, shown or activated, and when it leaves again.
/// Elements inside follow the nearest one around them, if they like one after another.
/// <code>
/// &lt;UIReaction&gt;
///   &lt;Transition on="enter, show" time="0.3" fade="over-time" scale="1" fromScale="0.95" sound="open"/&gt;
///   &lt;Transition on="exit, hide" time="0.2" fade="over-time"/&gt;
/// &lt;/UIReaction&gt;
/// </code>
/// </summary>
[Attached]
public sealed class UIReaction : Component
{
    // A scale of 0 would leave nothing that could be turned round again.
    private const float LeastScale = 0.01f;

    /// <summary>
    /// One looping source for each background track, paired with it by position. They are made in
    /// OnCreated, so a track added later has none and stays silent.
    /// </summary>
    private readonly List<AudioSource> _sources = [];
    private UIReactionRoot? _root;
    private AudioSource? _audio;
    /// <summary>
    /// Each kind of change has its own tween, so that a new one replaces only its like. Null means
    /// that none is running, and isRunning relies on that.
    /// </summary>
    private Tween? _fade;
    private Tween? _move;
    private Tween? _turn;
    private Tween? _scale;
    /// <summary>
    /// A count and not a flag, because a second event can begin its wait before the first has
    /// ended.
    /// </summary>
    private int _delayed;

    public enum UIEventType { Enter, Exit, Show, Hide, Activate, Deactivate }

    public List<UITransition> Transitions { get; } = [];

    public List<UIBackgroundTrack> Backgrounds { get; } = [];
    public MixerGroup? BackgroundGroup { get; set; }

    /// <summary>The reaction around this one, which this one follows.</summary>
    public UIReaction? parentReaction { get; set; }

    /// <summary>Whether the transitions go on while the game's time stands still.</summary>
    public bool ignoreTimeScale { get; set; }

    /// <summary>The delay before this element's transition, as a multiple of the parent's.</summary>
    public float sequenceDelay { get; set; }

    /// <summary>A further delay in seconds.</summary>
    public float delayTime { get; set; }

    public Signal OnEnter { get; } = new();
    public Signal OnExit { get; } = new();
    public Signal OnShow { get; } = new();
    public Signal OnHide { get; } = new();
    public Signal OnActivate { get; } = new();
    public Signal OnDeactivate { get; } = new();

    /// <summary>Raised whenever a transition plays, with the time it takes.</summary>
    public Signal<(UIEventType Type, float Time)> OnEvent { get; } = new();

    /// <summary>Raised on a jump to the end of a transition, with whether the event is to be raised too.</summary>
    public Signal<(UIEventType Type, bool FiresEvent)> OnReset { get; } = new();

    /// <summary>Whether the element starts unseen: something will fade it in.</summary>
    public bool HasFade => Transitions.Count == 0 || Transitions.Exists(t => t.Fade != UITransition.FadeType.NoFade);

    /// <summary>
    /// Delays count as running, but sounds and the volume fades of the backgrounds don't.
    /// </summary>
    public bool isRunning => _delayed > 0 || _fade is not null || _move is not null || _turn is not null || _scale is not null;

    private CanvasGroup Group => field ??= Object.GetOrAdd<CanvasGroup>();

    /// <summary>Plays the transitions of an event, at once or after the delay.</summary>
    public void DoReaction(UIEventType type, float parentDelay)
    {
        // With a sequenceDelay of 0.5, a parent time of 0.3 and a delayTime of 0.1, the wait is
        // 0.5 * 0.3 + 0.1 = 0.25 seconds.
        if (sequenceDelay <= 0 && delayTime <= 0) Play(type);
        else StartRoutine(PlayLater(type, sequenceDelay * parentDelay + delayTime));
    }

    /// <summary>Jumps to the end of the event's transitions.</summary>
    public void ResetToState(UIEventType type, bool fireEvent)
    {
        // Followers jump first, and they do so even if this element has no transition for the
        // event.
        OnReset.Raise((type, fireEvent));
        if (Find(type) is { } transition)
        {
            PlayBackground(type, isAtOnce: true);
            if (transition.Fade != UITransition.FadeType.NoFade)
            {
                // A fade still running would go on changing the alpha that is set here.
                KillTween(ref _fade);
                Group.Alpha = IsComing(type) ? 1 : 0;
                Appear(type, transition);
            }
            // A position of zero stands for no move, so a transition can't name the origin as its
            // target.
            if (transition.Position != Vector3.Zero)
            {
                KillTween(ref _move);
                Transform.Position = transition.Position;
            }
            if (transition.Pivot is { } pivot)
            {
                KillTween(ref _turn);
                Rect.Pivot = pivot;
            }
            if (transition.Scale is { } scale)
            {
                KillTween(ref _scale);
                // An element that is fully transparent rests at scale one, whatever its transition
                // says: an exit to scale 0.9 that has just set the alpha to 0 ends at 1, while one
                // without a fade on a visible element ends at 0.9.
                Transform.LocalScale = Object.Get<CanvasGroup>() is { Alpha: 0 } ? Vector3.One : Seen(scale);
            }
        }
        if (fireEvent) EventOf(type).Raise();
    }

    protected override void OnCreated()
    {
        _root = Object.Get<UIReactionRoot>();
        // An element with a UIReactionRoot is entered by itself and looks for no parent. A parent
        // that was set beforehand is kept.
        if (_root is null) parentReaction ??= FindParent();
        // Without transitions nothing needs preparing, but the element still follows its parent
        // and hands events on to its own followers.
        if (Transitions.Count == 0) return;
        // A CanvasGroup that is already there keeps its alpha, so such an element isn't hidden
        // here.
        if (HasFade && Object.Get<CanvasGroup>() is null)
        {
            Group.Alpha = 0;
            UIReactionRoot.Draw(Object, false, false);
        }
        foreach (var _ in Backgrounds)
        {
            var source = Object.Add<AudioSource>();
            (source.Volume, source.Loop) = (0, true);
            _sources.Add(source);
        }
        // The element starts where its exit would leave it, so that the first entry has somewhere
        // to come from.
        if (Find(UIEventType.Exit) is not { } exit) return;
        Transform.LocalPosition += exit.Position;
        if (exit.Pivot is { } pivot) Rect.Pivot = pivot;
    }

    protected override void OnEnabled()
    {
        // OnDisabled unsubscribes from whatever parentReaction is by then. Changing it while the
        // element is enabled would leave the old subscription in place.
        parentReaction?.OnEvent.Add(Follow);
        parentReaction?.OnReset.Add(FollowReset);
    }

    protected override void OnDisabled()
    {
        parentReaction?.OnEvent.Remove(Follow);
        parentReaction?.OnReset.Remove(FollowReset);
    }

    private static bool IsComing(UIEventType type) => type is UIEventType.Enter or UIEventType.Show or UIEventType.Activate;

    /// <summary>
    /// Works on each axis alone: (0, 1, 1) becomes (0.01, 1, 1).
    /// </summary>
    private static Vector3 Seen(Vector3 scale) => new(Math.Max(scale.X, LeastScale), Math.Max(scale.Y, LeastScale), Math.Max(scale.Z, LeastScale));

    private static void KillTween(ref Tween? tween)
    {
        tween?.Kill();
        tween = null;
    }

    /// <summary>
    /// The parent raises this as its transition starts, so a sequenceDelay of 1 waits for as long
    /// as that transition takes.
    /// </summary>
    private void Follow((UIEventType Type, float Time) played) => DoReaction(played.Type, played.Time);

    private void FollowReset((UIEventType Type, bool FiresEvent) reset) => ResetToState(reset.Type, reset.FiresEvent);

    /// <summary>
    /// If several transitions name the event, the first in the list wins.
    /// </summary>
    private UITransition? Find(UIEventType type) => Transitions.Find(t => t.On.Contains(type));

    private UIReaction? FindParent()
    {
        var around = Object.Parent?.GetInParents<UIReaction>(includeInactive: true);
        // Following goes one level deep. If B follows A on another object, C inside B gets null
        // here and follows nobody, unless its parentReaction is set explicitly. A parent on the
        // same object as the reaction around doesn't count as a level.
        return around?.parentReaction is null || around.parentReaction.Object == around.Object ? around : null;
    }

    private Signal EventOf(UIEventType type) => type switch
    {
        UIEventType.Enter => OnEnter,
        UIEventType.Exit => OnExit,
        UIEventType.Show => OnShow,
        UIEventType.Hide => OnHide,
        UIEventType.Activate => OnActivate,
        _ => OnDeactivate,
    };

    private IEnumerator PlayLater(UIEventType type, float seconds)
    {
        _delayed++;
        // The count also falls when the routine is disposed during the wait; otherwise isRunning
        // would stay true.
        try { yield return Wait.Seconds(seconds); }
        finally { _delayed--; }
        Play(type);
    }

    private void Play(UIEventType type)
    {
        var transition = Find(type);
        if (transition is not null)
        {
            // One-shot sounds get a source of their own, made when first needed, since those in
            // _sources loop and have their volume faded.
            if (transition.Sound is not null) (_audio ??= Object.Add<AudioSource>()).PlayOnce(Sounds.Get(transition.Sound));
            PlayBackground(type, isAtOnce: false);
            Fade(type, transition);
            if (transition.Position != Vector3.Zero) Run(ref _move, Transform.TweenPosition(transition.Position, transition.Time), transition.PositionCurve, () => _move = null);
            if (transition.Pivot is { } pivot) Run(ref _turn, Rect.TweenPivot(pivot, transition.Time), transition.PivotCurve, () => _turn = null);
            if (transition.Scale is { } scale)
            {
                // Growth begins at FromScale each time, also when an earlier scaling is cut short
                // halfway.
                Transform.LocalScale = transition.FromScale;
                Run(ref _scale, Transform.TweenScale(Seen(scale), transition.Time), transition.ScaleCurve, () => _scale = null);
            }
        }
        // This comes as the tweens start, not when they end. Without a transition for the event
        // the time is 0, and followers still hear of it.
        OnEvent.Raise((type, transition?.Time ?? 0));
        if (Transitions.Count > 0) EventOf(type).Raise();
    }

    /// <summary>
    /// A lambda can't capture a ref parameter, so the caller passes the action that sets its own
    /// field back to null.
    /// </summary>
    private void Run(ref Tween? place, Tween tween, Ease ease, Action completed)
    {
        place?.Kill();
        place = tween.Ease(ease).Unscaled(ignoreTimeScale).OnComplete(completed);
    }

    private void Fade(UIEventType type, UITransition transition)
    {
        if (transition.Fade == UITransition.FadeType.NoFade) return;
        // An exit's fade hides the element when it completes. Left running, it would do so to an
        // element that has meanwhile been entered again.
        KillTween(ref _fade);
        var isInstant = transition.Fade == UITransition.FadeType.InstantAtEnd;
        if (IsComing(type))
        {
            // What comes must be drawn before its alpha rises, while what leaves is hidden only
            // after its fade, or the fade would not be seen.
            Appear(type, transition);
            if (isInstant) Group.Alpha = 1;
            else Run(ref _fade, Group.TweenAlpha(1, transition.Time), transition.FadeCurve, () => _fade = null);
            return;
        }
        // With InstantAtEnd and a time of 0.2, a leaving element stays as it is for 0.2 seconds
        // and then vanishes, whereas a coming one is opaque from the start.
        var fade = isInstant ? Group.TweenAlpha(0, 0).Delay(transition.Time) : Group.TweenAlpha(0, transition.Time);
        Run(ref _fade, fade, transition.FadeCurve, () =>
        {
            _fade = null;
            Appear(type, transition);
        });
    }

    /// <summary>Shows or hides the element, and switches a panel's parts on or off with it.</summary>
    private void Appear(UIEventType type, UITransition transition)
    {
        var (isComing, resetsScale) = (IsComing(type), transition.Scale is not null);
        if (_root is null) UIReactionRoot.Draw(Object, isComing, resetsScale);
        else _root.SetVisibility(isComing, resetsScale);
        // Show, Hide, Activate and Deactivate change only what is seen; Enter and Exit also wake a
        // panel's children or lay them to rest. A transition with NoFade never gets here, so it
        // does neither.
        if (type is UIEventType.Enter or UIEventType.Exit) _root?.SetGOActive(isComing);
    }

    private void PlayBackground(UIEventType type, bool isAtOnce)
    {
        if (type is not (UIEventType.Enter or UIEventType.Exit)) return;
        foreach (var (source, track) in _sources.Zip(Backgrounds))
        {
            var isComing = type == UIEventType.Enter;
            // Ends a fade-out that is still under way, whose completion would stop the source just
            // as it plays again.
            Tweens.Kill(source);
            source.Group = BackgroundGroup;
            if (isComing)
            {
                source.Sound = Sounds.Get(track.Clip);
                source.Play();
            }
            if (isAtOnce)
            {
                source.Volume = isComing ? 1 : 0;
                // A jump has no fade whose completion could stop the source, so it is stopped
                // here.
                if (!isComing) source.Stop();
            }
            else if (isComing) source.TweenVolume(1, track.FadeIn);
            else source.TweenVolume(0, track.FadeOut).OnComplete(() => source.Stop());
        }
    }
}
