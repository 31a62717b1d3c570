/*
 * Runs one clip on one object: it keeps the time, shows the tracks and raises the events. The
 * owner calls Advance once a frame; that adds the elapsed time, closes the rounds that have ended,
 * then shows the current moment and raises the events due by then. RoundsPlayed ties these
 * together, as it gives both the time within the round and the direction of ThereAndBack. Events
 * run game code, which may call Stop, so IsOver is checked again after them.
 */
using System.Reflection;

namespace Engine;

/// <summary>A clip on its way on one object.</summary>
internal sealed class ClipPlayback
{
    private const BindingFlags AnyOwn = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly SceneObject _root;
    private readonly ClipTrack[] _tracks;
    private readonly ClipEvent[] _events;
    private readonly float _length;
    private readonly long _bornIn = Clock.Frame;
    /// <summary>
    /// Runs on across rounds; the time within a round is what remains after the rounds played. With
    /// a length of 2, a time of 5 and 2 rounds played, that is 1.
    /// </summary>
    private double _time;
    private int _nextEvent;

    /// <summary>
    /// A negative speed becomes 0, so such a clip stands still. Length, tracks and events are taken
    /// now; keys added to the clip later don't reach this playback.
    /// </summary>
    public ClipPlayback(Clip clip, SceneObject root, float speed, WrapMode wrap)
    {
        (Clip, _root, Speed, Wrap) = (clip, root, Math.Max(0, speed), wrap);
        _length = clip.Length;
        _tracks = ClipBinding.Bind(clip, root);
        _events = [.. clip.Events.OrderBy(e => e.Time)];
    }

    public Clip Clip { get; }
    public float Speed { get; set; }
    public WrapMode Wrap { get; }

    /// <summary>Whether a clip that loops ends with its round.</summary>
    public bool EndsWithRound { get; set; }

    /// <summary>How often the end has been reached.</summary>
    public int RoundsPlayed { get; private set; }

    /// <summary>Whether nothing follows; a held last frame may go on being shown.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Ends the clip without any event, also from within one of its events.</summary>
    public void Stop() => IsOver = true;

    public void Advance(float speed = 1, float weight = 1)
    {
        if (IsOver)
        {
            if (Wrap == WrapMode.Hold) Show(weight);
            return;
        }
        // A clip that began in this frame shows its first moment.
        if (_bornIn != Clock.Frame) _time += Clock.Delta * Speed * speed;
        // One pass for each round that ended, so a long frame still raises the events of each:
        // with a length of 0.5, a time of 1.2 closes two rounds and leaves 0.2. The small margin
        // absorbs rounding errors.
        while (_time + 1e-6 >= _length * (RoundsPlayed + 1d))
        {
            var isLast = EndsWithRound || Wrap is WrapMode.Once or WrapMode.Hold;
            if (isLast)
            {
                _time = _length;
                Show(weight);
            }
            // Must come before RoundsPlayed grows, since that flips the direction by which
            // RaiseEvents decides.
            RaiseEvents(_length);
            if (IsOver) return;
            RoundsPlayed++;
            _nextEvent = 0;
            IsOver = isLast;
            // A clip without length would never leave the loop, so it plays one round a call.
            if (isLast || _length <= 0) return;
        }
        Show(weight);
        RaiseEvents((float)(_time - _length * (double)RoundsPlayed));
    }

    public void Show(float weight = 1)
    {
        var time = IsOver ? _length : (float)(_time - _length * (double)RoundsPlayed);
        if (IsWayBack) time = _length - time;
        foreach (var track in _tracks) track.Show(time, weight);
    }

    private bool IsWayBack => Wrap == WrapMode.ThereAndBack && (RoundsPlayed & 1) == 1;

    /// <summary>
    /// The index moves on before the call, so an event isn't raised twice in a round, and a Stop
    /// from within one drops the rest.
    /// </summary>
    private void RaiseEvents(float upTo)
    {
        // On the way back no event is raised again.
        if (IsWayBack) return;
        while (!IsOver && _nextEvent < _events.Length && _events[_nextEvent].Time <= upTo) Call(_events[_nextEvent++]);
    }

    private void Call(ClipEvent e)
    {
        var isHeard = false;
        // Works on a copy, as the called method may add or remove components.
        foreach (var component in _root.Components.ToArray())
        {
            // The class nearest to the component's own that declares a fitting method wins, and
            // private methods of base classes are found too. Each component is called at most
            // once.
            for (var type = component.GetType(); type != typeof(object); type = type!.BaseType)
            {
                if (Array.Find(type!.GetMethods(AnyOwn), m => m.Name == e.Method && m.GetParameters().Length <= 1) is not { } method) continue;
                isHeard = true;
                try { method.Invoke(component, method.GetParameters() is [var parameter] ? [Argument(e, parameter.ParameterType)] : null); }
                catch (Exception error) { Log.Exception(error.InnerException ?? error, $"Event {e.Method} of clip {Clip.Name} on {_root.Path}"); }
                break;
            }
        }
        if (!isHeard) Log.WarnOnce($"Clip {Clip.Name}: no component on {_root.Path} has a method {e.Method}");
    }

    /// <summary>
    /// Other types get the asset if it fits, else the text read as that type. With neither it is
    /// null, which Invoke turns into the default of a value type.
    /// </summary>
    private static object? Argument(ClipEvent e, Type type)
    {
        if (type == typeof(ClipEvent)) return e;
        if (type == typeof(string)) return e.Text;
        if (type == typeof(float)) return e.Number;
        if (type == typeof(int)) return e.Whole;
        return type.IsInstanceOfType(e.Asset) ? e.Asset : e.Text.Length > 0 ? Values.Read(type, e.Text) : null;
    }
}
