using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// A change over time, and the word that it is over. It begins in the next tween step, so that it can be set up or put into
/// a <see cref="Sequence"/> first.
/// <para><see cref="Complete"/> jumps to the end and runs the end callbacks; <see cref="Kill"/> stops where it stands and runs none.
/// The kill callback runs once at every ending, last.</para>
/// </summary>
public abstract class Tween : IWait
{
    // The lengths of frames are floats: what ends this close to a step ends with it.
    private const double Tolerance = 1e-6;

    private double _time;
    private int _round;
    private long _bornIn = Clock.Frame;
    private bool _hasBegun;
    private bool _wasEverBegun;
    private bool _isOver;
    private bool _isCompleting;
    private bool _startsOver;
    private int _pass;
    private IMortal? _mortal;
    private SceneObject? _tie;
    private TaskCompletionSource? _ended;

    private protected Tween() => Tweens.Add(this);

    /// <summary>Changes a value over time. The start is read when the tween begins.</summary>
    public static Tween To<T>(Func<T> get, Action<T> set, T to, double seconds) where T : struct =>
        new ValueTween<(Func<T> Get, Action<T> Set), T>((get, set), static o => o.Get(), static (o, value) => o.Set(value), to, seconds);

    /// <summary>Changes a value of an object. With static functions this allocates only the tween, which ends with the object.</summary>
    public static Tween To<TTarget, T>(TTarget target, Func<TTarget, T> get, Action<TTarget, T> set, T to, double seconds)
        where TTarget : class where T : struct =>
        new ValueTween<TTarget, T>(target, get, set, to, seconds).For(target);

    /// <summary>Swings a value out and back, less each time. An elasticity of 0 never swings beyond the start, 1 as far as to the front.</summary>
    public static Tween Punch<TTarget>(TTarget target, Func<TTarget, Vector3> get, Action<TTarget, Vector3> set, Vector3 strength,
        double seconds, int vibrations = 10, float elasticity = 1) where TTarget : class =>
        new PunchTween<TTarget>(target, get, set, strength, seconds, vibrations, elasticity).For(target);

    /// <summary>Lets a value jump about its start. The randomness is how far, in degrees, each jump may turn from the straight way back.</summary>
    public static Tween Shake<TTarget>(TTarget target, Func<TTarget, Vector3> get, Action<TTarget, Vector3> set, Vector3 strength,
        double seconds, int vibrations = 10, float randomness = 90, bool fadesOut = true) where TTarget : class =>
        new ShakeTween<TTarget>(target, get, set, strength, seconds, vibrations, randomness, fadesOut).For(target);

    /// <summary>Whether the tween has reached its end, or was killed.</summary>
    public bool IsDone => IsClosed || _isOver;

    public bool IsPaused { get; private set; }
    public bool IsPlaying => !IsDone && !IsPaused;

    /// <summary>The speed at which the tween's time runs.</summary>
    public float Speed
    {
        get;
        set
        {
            field = Math.Max(0, value);
            TimingChanged();
        }
    } = 1;

    /// <summary>The length of one round in seconds, without the delay.</summary>
    public abstract double Length { get; }

    /// <summary>How much of the time has passed, from 0 to 1; of the present round, when it is endless.</summary>
    public float Elapsed => Length <= 0 ? IsDone ? 1 : 0 : (float)(IsEndless ? Math.Max(0, _time) / Length % 1 : Math.Clamp(_time / Total, 0, 1));

    /// <summary>Seconds to its end, the delay included.</summary>
    public double TimeLeft => IsDone ? 0 : IsEndless ? double.PositiveInfinity : Math.Max(0, Total - _time) / Speed;

    /// <summary>A task that ends with the tween, however that ends.</summary>
    public Task Ended
    {
        get
        {
            if (IsClosed) return Task.CompletedTask;
            return (_ended ??= new(TaskCreationOptions.RunContinuationsAsynchronously)).Task;
        }
    }

    internal Sequence? Parent { get; set; }
    internal bool IsClosed { get; private set; }
    internal bool IsListed { get; set; }
    internal object? Target { get; private set; }
    internal string? Name { get; set; }
    internal bool IsUnscaled { get; set; }
    internal Ease Easing { get; set; } = Easings.Default;
    internal int Rounds { get; private set; } = 1;
    internal LoopType LoopType { get; private set; }
    internal double StartDelay { get; private set; }
    internal Action? Started { get; set; }
    internal Action? Stepped { get; set; }
    internal Action? RoundEnded { get; set; }
    internal Action? Completed { get; set; }
    internal Action? Killed { get; set; }

    /// <summary>The time that the tween takes inside a sequence.</summary>
    internal double Span => (StartDelay + Total) / (Speed > 0 ? Speed : 1);

    // Inside a sequence nothing is endless: the parts behind it would never come.
    private bool IsEndless => Rounds < 0 && Parent is null;
    private double Total => Length * Math.Abs(Rounds);
    private bool IsLastRoundOver => !IsEndless && _round >= Math.Abs(Rounds);

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    /// <summary>Begins anew, the delay included, even after its end.</summary>
    public void Restart()
    {
        if (Parent is not null) return;
        _pass++;
        Reopen();
        Retreat(0);
        (_time, _round, _bornIn) = (-StartDelay, 0, Clock.Frame);
        _hasBegun = _isOver = _startsOver = IsPaused = false;
        Tweens.Add(this);
    }

    /// <summary>Jumps to the end and runs the end callbacks. An endless one ends with its current round.</summary>
    public void Complete()
    {
        if (IsDone || _isCompleting) return;
        if (_mortal is { IsDestroyed: true })
        {
            Kill();
            return;
        }
        _isCompleting = true;
        if (_hasBegun || Begin()) JumpToEnd();
        _isCompleting = false;
    }

    /// <summary>Stops where it stands and runs no end callbacks, only the kill callback.</summary>
    public void Kill()
    {
        if (IsClosed) return;
        IsClosed = true;
        Close();
    }

    public TaskAwaiter GetAwaiter() => Ended.GetAwaiter();

    /// <summary>Shows the state at a share of a round. A quiet change runs no callbacks.</summary>
    private protected abstract void Pose(float share, bool isQuiet);

    /// <summary>Called when another round begins at the start.</summary>
    private protected virtual void StartOver() { }

    /// <summary>Called before the first pose: time to read the value from which the tween starts.</summary>
    private protected virtual void Prepare() { }

    private protected virtual void Close()
    {
        Tweens.HaveEnded = true;
        if (_tie is not null) _tie.SwitchedOff -= Kill;
        Run(Killed);
        _ended?.TrySetResult();
    }

    internal virtual void Reopen()
    {
        if (IsClosed && _tie is not null) _tie.SwitchedOff += Kill;
        IsClosed = false;
        _ended = null;
    }

    internal virtual void TimingChanged() => Parent?.TimingChanged();

    internal void SetTarget(object? target)
    {
        Target = target;
        _mortal = target as IMortal ?? (target as Transform)?.Object;
    }

    internal void SetDelay(double seconds)
    {
        _time += StartDelay - seconds;
        StartDelay = seconds;
        TimingChanged();
    }

    internal void SetLoops(int rounds, LoopType type)
    {
        (Rounds, LoopType) = (rounds == 0 ? 1 : Math.Max(-1, rounds), type);
        TimingChanged();
    }

    internal void SetTie(SceneObject tie)
    {
        if (_tie is not null) _tie.SwitchedOff -= Kill;
        _tie = tie;
        _tie.SwitchedOff += Kill;
    }

    internal void Advance()
    {
        // A tween that was made in this frame begins with it, and not one frame further on.
        var passed = _bornIn == Clock.Frame ? 0 : IsUnscaled ? Clock.UnscaledDelta : Clock.Delta;
        if (!IsPaused) PlayTo(_time + passed * Speed);
        else if (_mortal is { IsDestroyed: true }) Kill();
    }

    /// <summary>Goes on to a moment of its own time, which begins after the delay, and tells whoever listens.</summary>
    internal void PlayTo(double time)
    {
        if (IsDone) return;
        if (_mortal is { IsDestroyed: true })
        {
            Kill();
            return;
        }
        _time = time;
        if (time < -Tolerance || !_hasBegun && !Begin()) return;

        var pass = _pass;
        while (true)
        {
            if (_startsOver)
            {
                _startsOver = false;
                StartOver();
            }
            var length = Length;
            var isWayBack = IsWayBack(_round);
            var share = time + Tolerance >= Length * (_round + 1) ? 1 : Math.Max(0, time / Length - _round);
            Show((float)(isWayBack ? 1 - share : share), isWayBack);
            if (!GoesOn(pass)) return;
            // The length is asked anew, since a callback may have made the sequence longer.
            if (time + Tolerance < Length * (_round + 1)) return;
            if (Length > length) continue;

            _round++;
            Run(RoundEnded);
            if (pass != _pass || IsDone) return;
            if (IsLastRoundOver)
            {
                Conclude(forGood: Parent is null);
                return;
            }
            _startsOver = LoopType == LoopType.Restart;
            // An endless tween that takes no time comes once a frame.
            if (IsHalted || IsEndless && Length <= Tolerance) return;
        }
    }

    /// <summary>Shows the state at a moment of the tween's own time, without callbacks.</summary>
    internal void Retreat(double time)
    {
        if (!_wasEverBegun || IsClosed || _mortal is { IsDestroyed: true }) return;
        _time = time;
        _isOver = _startsOver = false;
        _hasBegun = time > 0;
        _round = Length <= 0 ? 0 : Math.Clamp((int)(time / Length), 0, Math.Abs(Rounds) - 1);
        var share = Length <= 0 ? 0 : Math.Clamp(time / Length - _round, 0, 1);
        Show((float)(IsWayBack(_round) ? 1 - share : share), isQuiet: true);
    }

    /// <summary>Whether no callback has ended, halted or restarted it meanwhile.</summary>
    private protected bool GoesOn(int pass) => pass == _pass && !IsDone && !IsHalted;

    private protected static void Run(Action? callbacks)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try { callback(); }
            catch (Exception e) { Log.Exception(e, "Tween callback"); }
        }
    }

    private protected int Pass => _pass;

    private bool IsHalted => IsClosed || !_isCompleting && (Parent?.IsHalted ?? IsPaused);

    private bool IsWayBack(int round) => LoopType == LoopType.ThereAndBack && (round & 1) == 1;

    private bool Begin()
    {
        _hasBegun = true;
        // The callback comes first, so that it can still say where the tween is to start.
        Run(Started);
        if (IsClosed) return false;
        if (_wasEverBegun) return true;
        _wasEverBegun = true;
        try { Prepare(); }
        catch (Exception e) { Fail(e); }
        return !IsClosed;
    }

    private void JumpToEnd()
    {
        var pass = _pass;
        var isWayBack = IsWayBack(_round);
        double length;
        do
        {
            length = Length;
            Show(isWayBack ? 0 : 1, isWayBack);
            // Parts that a callback has just added belong to the way as well.
        } while (GoesOn(pass) && Length > length);

        var endsBack = IsEndless ? isWayBack : IsWayBack(Math.Abs(Rounds) - 1);
        if (GoesOn(pass) && endsBack != isWayBack) Show(endsBack ? 0 : 1, endsBack);
        if (GoesOn(pass)) Run(RoundEnded);
        if (GoesOn(pass)) Conclude(forGood: true);
    }

    private void Show(float share, bool isQuiet)
    {
        try
        {
            Pose(share, isQuiet);
            if (Stepped is not null) Run(Stepped);
        }
        catch (Exception e) { Fail(e); }
    }

    private void Fail(Exception e)
    {
        Log.Exception(e, $"Tween {Name} of {Target}");
        Kill();
    }

    private void Conclude(bool forGood)
    {
        _isOver = true;
        if (!forGood)
        {
            Run(Completed);
            return;
        }
        IsClosed = true;
        Run(Completed);
        // The callback may have started the tween anew.
        if (IsClosed) Close();
    }
}
