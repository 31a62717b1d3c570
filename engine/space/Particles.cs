using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Makes particles and moves them: in the world, or among the elements of the interface when its object is one. Ranges are
/// pairs of a least and a greatest value. Play, stop, clear and the question whether it is alive include the systems below.
/// </summary>
public sealed class Particles : Component
{
    private readonly List<Particle> _living = [];
    private float _owed;
    private double _time;
    private bool _isEmitting;
    private bool _hasBurst;

    /// <summary>How many are made a second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>How many are made at once at the start of each round.</summary>
    public int Burst { get; set; }

    /// <summary>How long a round makes particles, in seconds.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Whether round follows round.</summary>
    public bool Loops { get; set; } = true;

    /// <summary>Begins whenever its object is switched on.</summary>
    public bool PlaysOnStart { get; set; } = true;

    /// <summary>Runs on the clock that never stops.</summary>
    public bool IsUnscaled { get; set; }

    public int Limit { get; set; } = 1000;
    public Vector2 Life { get; set; } = Vector2.One;
    public Vector2 Speed { get; set; } = Vector2.One;
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>Turns they begin with and make, in degrees and degrees a second.</summary>
    public Vector2 Angle { get; set; }
    public Vector2 Spin { get; set; }

    public ParticleShape Shape { get; set; }

    /// <summary>The size of the shape; balls and cones take X as their radius.</summary>
    public Vector3 Extent { get; set; }

    /// <summary>How far a cone opens to each side, in degrees.</summary>
    public float Spread { get; set; } = 15;

    /// <summary>What pulls at them, in units a second, a second.</summary>
    public Vector3 Pull { get; set; }

    /// <summary>The share of their speed that they lose in a second, roughly.</summary>
    public float Drag { get; set; }

    /// <summary>Each begins with a colour between these two.</summary>
    public Color Color { get; set; } = Color.White;
    public Color OtherColor { get; set; } = Color.White;

    /// <summary>Tints them over their life, in even steps.</summary>
    public List<Color> Colors { get; set; } = [Color.White, Color.White.WithAlpha(0)];

    /// <summary>Multiply their size over their life, in even steps.</summary>
    public List<float> Sizes { get; set; } = [1];

    /// <summary>Draws each as a streak along its way, so many seconds long.</summary>
    public float Streak { get; set; }

    /// <summary>The picture of a particle; a soft spot unless set.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Whether they add their light to what is behind them.</summary>
    public bool IsGlowing { get; set; } = true;

    /// <summary>Whether they stay behind when the object moves; only in the world.</summary>
    public bool StaysInWorld { get; set; }

    /// <summary>The living particles, to be read and written. Valid until more are made.</summary>
    public Span<Particle> Living => CollectionsMarshal.AsSpan(_living);

    /// <summary>Whether it or one below it makes particles or has living ones.</summary>
    public bool IsAlive => Any(static p => p._isEmitting || p._living.Count > 0);

    public bool IsPlaying => Any(static p => p._isEmitting);

    /// <summary>Begins a new round. Those that live go on.</summary>
    public void Play() => ForAll(static p => (p._isEmitting, p._time, p._owed, p._hasBurst) = (true, 0, 0, false));

    /// <summary>Makes no more particles; the living ones finish.</summary>
    public void Stop() => ForAll(static p => p._isEmitting = false);

    /// <summary>Removes the living particles.</summary>
    public void Clear() => ForAll(static p => p._living.Clear());

    /// <summary>Makes some particles now, whether the system plays or not.</summary>
    public void Emit(int count)
    {
        for (var i = 0; i < count && _living.Count < Limit; i++) _living.Add(Make());
    }

    /// <summary>Lets so much time pass at once for this system and those below.</summary>
    public void Advance(float seconds)
    {
        foreach (var system in Object.GetAllInChildren<Particles>())
            for (var left = seconds; left > 0; left -= 0.05f) system.Step(MathF.Min(left, 0.05f));
    }

    /// <summary>The colour and size that a particle has at its age.</summary>
    internal (Color Color, float Size) Look(in Particle particle)
    {
        var share = particle.Life > 0 ? Math.Clamp(particle.Age / particle.Life, 0, 1) : 1;
        var color = particle.Color;
        if (Colors.Count > 0)
        {
            var (from, to, part) = Between(Colors.Count, share);
            color *= Color.Lerp(Colors[from], Colors[to], part);
        }
        if (Sizes.Count == 0) return (color, particle.Size);
        var (a, b, rest) = Between(Sizes.Count, share);
        return (color, particle.Size * float.Lerp(Sizes[a], Sizes[b], rest));
    }

    protected override void OnCreated()
    {
        if (Object.Transform is RectTransform) Object.GetOrAdd<ParticleGraphic>();
        else Object.GetOrAdd<ParticleRenderer>();
    }

    protected override void OnEnabled()
    {
        _living.Clear();
        _isEmitting = false;
        if (PlaysOnStart) (_isEmitting, _time, _owed, _hasBurst) = (true, 0, 0, false);
    }

    protected override void OnLateFrame() => Step(IsUnscaled ? Clock.UnscaledDelta : Clock.Delta);

    private void Step(float seconds)
    {
        var living = Living;
        var kept = 0;
        var keep = MathF.Exp(-Drag * seconds);
        for (var i = 0; i < living.Length; i++)
        {
            var particle = living[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life) continue;
            particle.Velocity = (particle.Velocity + Pull * seconds) * keep;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            living[kept++] = particle;
        }
        _living.RemoveRange(kept, _living.Count - kept);
        if (_isEmitting && seconds > 0) Make(seconds);
    }

    private void Make(float seconds)
    {
        if (!_hasBurst) Emit(Burst);
        _hasBurst = true;
        _owed += Rate * (float)Math.Min(seconds, Duration - _time);
        var due = (int)_owed;
        _owed -= due;
        Emit(due);
        _time += seconds;
        if (_time < Duration) return;
        if (Loops) (_time, _hasBurst) = (Duration > 0 ? _time % Duration : 0, false);
        else _isEmitting = false;
    }

    private Particle Make()
    {
        var (position, direction) = Shape switch
        {
            ParticleShape.Ball => Chance.OnSphere() is var out_ ? (out_ * Extent.X, out_) : default,
            ParticleShape.Cone => (Chance.InCircle() * Extent.X, Cone()),
            _ => (new Vector3(Chance.Range(-0.5f, 0.5f) * Extent.X, Chance.Range(-0.5f, 0.5f) * Extent.Y, Chance.Range(-0.5f, 0.5f) * Extent.Z), Vector3.Forward),
        };
        if (Object.Transform is RectTransform)
        {
            // The interface is flat, and its "along" is up.
            if (Shape == ParticleShape.Ball) (position, direction) = Flat(direction) is var flat ? (flat * Extent.X, flat) : default;
            else (position, direction) = (new(position.X, Shape == ParticleShape.Box ? position.Y : 0, 0), Flat(new(direction.X, direction.Z, 0)));
        }
        if (StaysInWorld && Object.Transform is not RectTransform)
        {
            position = Transform.ToWorld(position);
            direction = Transform.Rotation * direction;
        }
        return new()
        {
            Position = position,
            Velocity = direction * Pick(Speed),
            Color = Color.Lerp(Color, OtherColor, Chance.Value),
            Size = Pick(Size),
            Life = Pick(Life),
            Angle = Pick(Angle),
            Spin = Pick(Spin),
        };
    }

    private Vector3 Cone()
    {
        var (sin, cos) = MathF.SinCos(Spread * Angles.ToRadians * MathF.Sqrt(Chance.Value));
        var (y, x) = MathF.SinCos(Chance.Range(0, MathF.Tau));
        return new(x * sin, y * sin, cos);
    }

    private static Vector3 Flat(Vector3 direction) => new Vector3(direction.X, direction.Y, 0).Normalized is var flat && flat != Vector3.Zero ? flat : Vector3.Up;

    private static float Pick(Vector2 range) => Chance.Range(range.X, range.Y);

    private static (int From, int To, float Share) Between(int count, float share)
    {
        var place = share * (count - 1);
        var from = Math.Min((int)place, count - 1);
        return (from, Math.Min(from + 1, count - 1), place - from);
    }

    private bool Any(Predicate<Particles> matches) => Object.GetAllInChildren<Particles>().Exists(matches);

    private void ForAll(Action<Particles> action) => Object.GetAllInChildren<Particles>(includeInactive: true).ForEach(action);
}
