namespace Engine;

/// <summary>
/// Tweens, pauses and callbacks on one time line. It can be extended while it runs, and be part of another one.
/// Callbacks and those of its parts run on the way there, never on a way back.
/// </summary>
public sealed class Sequence : Tween
{
    private enum Place { End, WithLast, At }

    private readonly List<Part> _parts = [];
    // The parts by their ends, so that the part that ends first also says so first.
    private Part[] _order = [];
    private double _length;
    private double _position;
    private bool _isOld;

    public Sequence() => Easing = Ease.Linear;

    public override double Length
    {
        get
        {
            if (_isOld) Arrange();
            return _length;
        }
    }

    /// <summary>Adds a tween after everything that is in the sequence so far.</summary>
    public Sequence Append(Tween tween) => Add(new(Place.End, 0) { Tween = tween });

    /// <summary>Adds a tween that runs together with the part added last.</summary>
    public Sequence Join(Tween tween) => Add(new(Place.WithLast, 0) { Tween = tween });

    public Sequence Insert(double time, Tween tween) => Add(new(Place.At, time) { Tween = tween });

    public Sequence AppendInterval(double seconds) => Add(new(Place.End, 0) { Interval = Math.Max(0, seconds) });

    public Sequence AppendCallback(Action callback) => Add(new(Place.End, 0) { Callback = callback });

    public Sequence InsertCallback(double time, Action callback) => Add(new(Place.At, time) { Callback = callback });

    internal bool Contains(Func<Tween, bool> matches)
    {
        foreach (var part in _parts)
            if (part.Tween is { IsDone: false } tween && (matches(tween) || tween is Sequence inner && inner.Contains(matches))) return true;
        return false;
    }

    internal void Collect(List<Tween> found, Func<Tween, bool> matches)
    {
        foreach (var part in _parts)
        {
            if (part.Tween is not { IsClosed: false } tween) continue;
            if (matches(tween)) found.Add(tween);
            else (tween as Sequence)?.Collect(found, matches);
        }
    }

    internal override void TimingChanged()
    {
        _isOld = true;
        base.TimingChanged();
    }

    private protected override void Pose(float share, bool isQuiet)
    {
        var to = Length * Math.Clamp(Easing.Apply(share), 0, 1);
        if (!isQuiet && to >= _position) Play(to);
        else if (to > _position) SkipTo(to);
        else GoBack(to);
    }

    private protected override void StartOver() => GoBack(0);

    private protected override void Close()
    {
        foreach (var part in _parts) part.Tween?.Kill();
        base.Close();
    }

    internal override void Reopen()
    {
        foreach (var part in _parts) part.Tween?.Reopen();
        base.Reopen();
    }

    private void Play(double to)
    {
        _position = to;
        var pass = Pass;
        foreach (var part in _order)
        {
            if (part.IsPast || part.Start > to) continue;
            var isPast = part.End <= to;
            if (part.Tween is { } tween)
            {
                tween.PlayTo(isPast ? double.MaxValue : part.TimeAt(to));
                if (!GoesOn(pass)) return;
                part.IsPast = isPast;
            }
            else if (isPast)
            {
                part.IsPast = true;
                Run(part.Callback);
                // The callback may have paused this, for instance to wait for the player.
                if (!GoesOn(pass)) return;
            }
        }
        // A callback may also have added something that is due already.
        if (!_isOld) return;
        Arrange();
        Play(to);
    }

    private void SkipTo(double to)
    {
        _position = to;
        foreach (var part in _order)
        {
            if (part.IsPast || part.Start > to) continue;
            part.IsPast = part.End <= to;
            part.Tween?.Retreat(part.TimeAt(to));
        }
    }

    private void GoBack(double to)
    {
        var from = _position;
        _position = to;
        for (var i = _order.Length - 1; i >= 0; i--)
        {
            var part = _order[i];
            if (part.Start > from || part.IsPast && part.End <= to && to > 0) continue;
            part.IsPast = false;
            part.Tween?.Retreat(part.TimeAt(to));
        }
    }

    private Sequence Add(Part part)
    {
        if (IsDone)
        {
            Log.Error($"Sequence {Name} is over and takes nothing more");
            return this;
        }
        if (part.Tween is { } tween)
        {
            if (tween.Parent is not null || tween == this) throw new InvalidOperationException("A tween can only be part of one sequence");
            tween.Parent = this;
            Tweens.HaveEnded = true;
        }
        _parts.Add(part);
        TimingChanged();
        return this;
    }

    private void Arrange()
    {
        _isOld = false;
        _length = 0;
        var last = 0.0;
        foreach (var part in _parts)
        {
            part.Start = part.Place switch { Place.End => _length, Place.WithLast => last, _ => part.Time };
            part.End = part.Start + (part.Tween?.Span ?? part.Interval);
            last = part.Start;
            _length = Math.Max(_length, part.End);
        }
        _order = [.. _parts.OrderBy(p => p.End)];
    }

    private sealed class Part(Place place, double time)
    {
        public Place Place { get; } = place;
        public double Time { get; } = time;
        public Tween? Tween { get; init; }
        public Action? Callback { get; init; }
        public double Interval { get; init; }
        public double Start { get; set; }
        public double End { get; set; }
        public bool IsPast { get; set; }

        /// <summary>The tween's own time at a moment of the sequence.</summary>
        public double TimeAt(double moment) => (moment - Start) * Tween!.Speed - Tween.StartDelay;
    }
}
