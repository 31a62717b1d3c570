namespace Engine;

/// <summary>
/// Keeps presses from what has only just come up. The second half of a double-click, or a press that was on its way, was meant for
/// what was there before. Whoever goes on pressing in one place still means what he began with, or wants to get on: until his hand rests
/// or moves, nothing else begins there. What opens by itself waits longer, and so does what spends something where the hand has just been:
/// each press that comes too early has it wait anew, so that hammering never spends twice.
/// </summary>
public static class Novelty
{
    // A slow frame shows its picture only at its end, so that it counts for little.
    private const double LongestFrame = 0.1;

    // In canvas units. A hand that clicks twice is never quite still.
    private const float SamePlace = 30;

    // A hand that goes on pressing does so twice a second or faster.
    private const double Usual = 0.3, DoubleClick = 0.4, Rhythm = 0.7, Surprise = 1;

    private static readonly (Vector2 Place, double Time, SceneObject? Target, string? Words) _none = (default, double.NegativeInfinity, null, null);
    private static readonly List<SceneObject> _unasked = [];

    // Where something has gone that lay over other things, and since when.
    private static readonly List<(Rect Area, double Since)> _laidBare = [];

    // The last press that counted, and what stood on its target: null for the world.
    private static (Vector2 Place, double Time, SceneObject? Target, string? Words) _last = _none;

    // What has taken the place of what was pressed last, as long as the hand stays there.
    private static (SceneObject? Target, double Since) _successor;
    private static double _lastDeed;

    // The last press in that place, also one that did not count.
    private static double _lastTry;

    /// <summary>For how many seconds something is new; 0 for who needs no time to look.</summary>
    public static double Time { get; set; } = Usual;

    /// <summary>How long the player has been looking.</summary>
    internal static double Now { get; private set; }

    /// <summary>
    /// Has an element count as new with all that lies in it, since it shows something else. Panels that are opened do so themselves. Where the
    /// player has done nothing for a while, it comes unasked.
    /// </summary>
    public static void Begin(SceneObject element)
    {
        foreach (var graphic in element.GetAllInChildren<Graphic>(includeInactive: true)) graphic.SeenSince = Now;
        _unasked.RemoveAll(known => known == element || known.Live() is null);
        if (Now - _lastDeed >= Surprise) _unasked.Add(element);
    }

    /// <summary>To be called for what has opened without being asked for, though the player has just done something else: it takes a while until a press can be meant for it.</summary>
    public static void BeginUnasked(SceneObject element)
    {
        Begin(element);
        if (!_unasked.Contains(element)) _unasked.Add(element);
    }

    /// <summary>To be called for what goes and lay over things that were there all the time: for a moment a press in its place is still meant for it.</summary>
    public static void LayBare(SceneObject cover)
    {
        _laidBare.RemoveAll(static gone => !IsSecondHalf(gone.Since));
        _laidBare.Add((cover.Rect.WorldRect, Now));
    }

    /// <summary>To be called for what does something else from now on, or shows somebody else: it is another one, in the same place.</summary>
    public static void Replace(SceneObject element)
    {
        if (_last.Target is { } pressed && element.Holds(pressed)) (_last.Target, _successor) = (null, (pressed, Now));
    }

    /// <summary>Whether all that is seen of an element has come up a moment ago. A part that comes and goes in a button makes no new one.</summary>
    public static bool IsNew(SceneObject element) => IsNewer(element, Time);

    /// <summary>Whether a press there would count.</summary>
    public static bool Lets(Vector2 place, SceneObject? over)
    {
        if (Time <= 0) return true;
        var target = Target(over);
        if (_laidBare.Exists(gone => IsSecondHalf(gone.Since) && gone.Area.Contains(place))) return false;
        if (IsLastPlace(place) && IsOther(target) && (IsSecondHalf(_last.Time) || PressesOn(place) && !LeadsOn(target))) return false;
        return target is null || !IsNew(target) && !IsUnasked(target) && !(IsLastPlace(place) && Spends(target) && Now - QuietSince(target) < Surprise);
    }

    /// <summary>Whether the hand has just pressed there, and a press would not count yet.</summary>
    internal static bool Delays(Vector2 place, SceneObject? over) => Now - _lastTry < Surprise && IsLastPlace(place) && !Lets(place, over);

    /// <summary>Whether a key counts for what it stands for, as a press there would, and notes it.</summary>
    public static bool Takes(Key key, SceneObject what, SceneObject panel)
    {
        var place = PlaceOf(key);
        if (Time > 0 && IsNewer(panel, Spends(what) && IsLastPlace(place) ? Surprise : Time) || !Lets(place, what)) return false;
        Press(place, what);
        return true;
    }

    /// <summary>Notes a key that was pressed for something, or for nothing that could be seen.</summary>
    public static void Press(Key key, SceneObject? what = null) => Press(PlaceOf(key), what);

    /// <summary>Whether a key that is pressed now is one of many presses, without a rest.</summary>
    public static bool PressesOn(Key key) => Time > 0 && PressesOn(PlaceOf(key));

    /// <summary>Notes a press that counts.</summary>
    internal static void Press(Vector2 place, SceneObject? over)
    {
        var target = Target(over);
        (_last, _successor, _lastTry) = ((place, Now, target, Read(target)), default, Now);
    }

    /// <summary>Notes a press that came too early.</summary>
    internal static void Refuse(Vector2 place)
    {
        if (IsLastPlace(place)) _lastTry = Now;
        // Whoever goes on pressing there hasn't seen yet that it has gone.
        for (var i = 0; i < _laidBare.Count; i++)
            if (IsSecondHalf(_laidBare[i].Since) && _laidBare[i].Area.Contains(place)) _laidBare[i] = (_laidBare[i].Area, Now);
    }

    /// <summary>Notes what lies below a pointer.</summary>
    /// <param name="way">How far it has come since the last frame.</param>
    /// <param name="isResting">Whether it was there before, too. A finger comes only to press.</param>
    internal static void Watch(Vector2 place, Vector2 way, SceneObject? over, bool isResting)
    {
        if (!IsLastPlace(place))
        {
            // Whoever comes back to the place has seen what lies there.
            if (IsLastPlace(place - way)) _last = _none;
        }
        // Also what was pressed itself, once it comes back from below something else.
        else if (Target(over) is { } target && target != (_successor.Target ?? _last.Target)) _successor = (target, isResting ? Now : _last.Time);
    }

    /// <summary>The last press was no click, so that the next is no second one.</summary>
    internal static void Forget() => _last = _none;

    internal static void Step()
    {
        Now += Math.Min(Clock.UnscaledDelta, LongestFrame);
        if (Input.IsPressed(MouseButton.Left) || Input.Touches.Count > 0 || Input.IsBackPressed || EditKeys.IsEnterTyped) _lastDeed = Now;
        // Also one that nothing has heard of, since the game was waiting.
        if (Input.IsReleased(Key.Enter) || Input.IsReleased(Key.PadEnter)) Refuse(PlaceOf(Key.Enter));
    }

    internal static void Reset()
    {
        (Time, Now, _last, _successor, _lastDeed, _lastTry) = (Usual, 0, _none, default, 0, 0);
        _unasked.Clear();
        _laidBare.Clear();
    }

    /// <summary>A key has a place of its own, where no pointer comes: whoever presses it again hasn't moved his hand.</summary>
    private static Vector2 PlaceOf(Key key) => new(1_000_000, (int)key * 2 * SamePlace);

    private static bool PressesOn(Vector2 place) => IsLastPlace(place) && Now - _lastTry < Rhythm;

    private static bool IsLastPlace(Vector2 place) => !double.IsInfinity(_last.Time) && (place - _last.Place).Length < SamePlace;

    /// <summary>Whether it is not what was pressed last. What has been replaced leaves no target, as a press on the world does.</summary>
    private static bool IsOther(SceneObject? target) => target != _last.Target || target is null && _last.Words is not null;

    /// <summary>Whether a press there begins nothing that the last one was not meant for: it goes on with the same, or only closes what has been told.</summary>
    private static bool LeadsOn(SceneObject? target) => target?.Get<Button>() is { LeadsOn: true } || Read(target) is { Length: > 0 } words && words == _last.Words;

    /// <summary>What stands on something. Ten times or nine times is the same deed.</summary>
    private static string? Read(SceneObject? target) => target is null ? null
        : string.Concat(target.GetAllInChildren<Text>().SelectMany(static text => text.Value).Where(static sign => !char.IsDigit(sign))) + target.Get<Button>()?.Sprite?.Name;

    /// <summary>Since when the hand has rested there, with the same below it.</summary>
    private static double QuietSince(SceneObject target) => target == _successor.Target ? Math.Max(_successor.Since, _lastTry) : _lastTry;

    private static bool Spends(SceneObject button) => button.Get<Button>() is { Spends: true };

    private static bool IsUnasked(SceneObject target) => _unasked.Exists(element => element.Holds(target) && IsNewer(element, Surprise));

    private static bool IsNewer(SceneObject element, double time)
    {
        if (time <= 0) return false;
        var isNew = false;
        foreach (var graphic in element.GetAllInChildren<Graphic>())
        {
            if (!graphic.WasSeen) continue;
            if (Now - graphic.SeenSince >= time) return false;
            isNew = true;
        }
        return isNew;
    }

    /// <summary>Whether a click now would be the second half of one that was made then.</summary>
    internal static bool IsSecondHalf(double first) => Time > 0 && Now - first < DoubleClick;

    /// <summary>What takes the press.</summary>
    internal static SceneObject? Target(SceneObject? over)
    {
        for (var o = over; o is not null; o = o.Parent)
            foreach (var component in o.Components)
                if (component is IPointerClick or IPointerPress && component.IsRunning) return o;
        return null;
    }
}
