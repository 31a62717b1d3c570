namespace Engine;

/// <summary>
/// Shows one of several named states, each with a clip, and changes between them by triggers and integers.
/// A state's end is told exactly once a visit: when its clip has played through, or when it is left before.
/// </summary>
[Attached]
public sealed class Animator : Animated
{
    private readonly HashSet<string> _triggers = [];
    private readonly Dictionary<string, int> _integers = [];
    private AnimatorState? _state;
    private AnimatorState? _wanted;
    private ClipPlayback? _playback;
    private ClipPlayback? _fading;
    private float _fadeLength;
    private float _fadeTime;
    private bool _hasEnded;

    public List<Clip> Clips { get; set; } = [];
    public List<AnimatorState> States { get; set; } = [];
    public List<AnimatorTransition> Transitions { get; set; } = [];

    /// <summary>The state it begins with whenever it is switched on; the first one unless named.</summary>
    public string First { get; set; } = "";

    public float Speed { get; set; } = 1;
    public string? Current => _state?.Name;

    public Signal<string> OnStateEntered { get; } = new();
    public Signal<string> OnStateEnded { get; } = new();

    public void SetTrigger(string name) => _triggers.Add(name);

    public void SetInteger(string name, int value) => _integers[name] = value;

    public int GetInteger(string name) => _integers.GetValueOrDefault(name);

    public void Play(string state) => CrossFade(state, 0);

    /// <summary>Goes over to a state in so many seconds. On an inactive object that waits until it is switched on.</summary>
    public void CrossFade(string state, float seconds)
    {
        if (States.Find(s => s.Name == state) is not { } next) Log.WarnOnce($"The animator of {Object.Path} has no state '{state}'");
        else if (IsRunning) Enter(next, seconds);
        else _wanted = next;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EnterFirst();
    }

    protected override void OnDisabled()
    {
        var left = _hasEnded ? null : _state;
        (_state, _playback, _fading, _hasEnded) = (null, null, null, true);
        if (left is not null) OnStateEnded.Raise(left.Name);
    }

    private protected override void Advance()
    {
        if (_state is null) EnterFirst();
        Follow();
        if (_state is null) return;

        if (_fading is not null && (_fadeTime += Clock.Delta * Speed) >= _fadeLength) _fading = null;
        _fading?.Advance(Speed);
        var state = _state;
        var playback = _playback;
        playback?.Advance(Speed, _fading is null ? 1 : _fadeTime / _fadeLength);
        if (playback == _playback && state == _state && playback is null or { RoundsPlayed: > 0 }) End();
    }

    private void EnterFirst()
    {
        var first = _wanted ?? States.Find(s => s.Name == First) ?? States.FirstOrDefault();
        _wanted = null;
        if (first is not null) Enter(first, 0);
    }

    private void Follow()
    {
        foreach (var transition in Transitions)
        {
            if (transition.From.Length > 0 && transition.From != Current) continue;
            var (hasTrigger, hasInteger) = (transition.Trigger.Length > 0, transition.Integer.Length > 0);
            if (!hasTrigger && !hasInteger && !_hasEnded) continue;
            if (hasInteger && GetInteger(transition.Integer) != transition.Value) continue;
            // An integer that stays must not enter the same state in every frame.
            if (!hasTrigger && transition.To == Current) continue;
            if (hasTrigger && !_triggers.Remove(transition.Trigger)) continue;
            CrossFade(transition.To, transition.Fade);
            return;
        }
    }

    private void Enter(AnimatorState state, float seconds)
    {
        var left = _hasEnded ? null : _state;
        (_fading, _fadeLength, _fadeTime) = (seconds > 0 ? _playback : null, seconds, 0);
        (_state, _hasEnded) = (state, false);
        var name = state.Clip.Length > 0 ? state.Clip : state.Name;
        var clip = Clips.Find(c => c.Name == name);
        if (clip is null && state.Clip.Length > 0) Log.WarnOnce($"The animator of {Object.Path} has no clip '{name}'");
        // A state stays until it is left, so its last frame does too.
        _playback = clip is null ? null : new(clip, Object, state.Speed, clip.Wrap == WrapMode.Once ? WrapMode.Hold : clip.Wrap);
        if (_fading is null) _playback?.Show();

        if (left is not null) OnStateEnded.Raise(left.Name);
        if (_state == state) OnStateEntered.Raise(state.Name);
    }

    private void End()
    {
        if (_hasEnded || _state is null) return;
        _hasEnded = true;
        OnStateEnded.Raise(_state.Name);
    }
}
