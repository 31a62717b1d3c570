namespace Engine;

/// <summary>
/// Keeps presses from what has only just come up. The second half of a double-click, or a press that was on its way, was meant for
/// what was there before. What spends something waits longer where something else was pressed, and so does what opens by itself.
/// </summary>
public static class Novelty
{
    // A slow frame shows its picture only at its end, so that it counts for little.
    private const double LongestFrame = 0.1;

    // In canvas units. A hand that clicks twice is never quite still.
    private const float SamePlace = 30;

    private const double Usual = 0.3, DoubleClick = 0.4, Surprise = 1;

    private static readonly (Vector2 Place, double Time, SceneObject? Target) _none = (default, double.NegativeInfinity, null);
    private static readonly List<SceneObject> _unasked = [];
    private static (Vector2 Place, double Time, SceneObject? Target) _last = _none;

    // What has taken the place of what was pressed last, as long as the hand stays there.
    private static (SceneObject? Target, double Since) _successor;
    private static double _lastDeed;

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

    /// <summary>To be called for a button that does something else from now on: it is another one, in the same place.</summary>
    public static void Replace(SceneObject button)
    {
        if (_last.Target == button) (_last.Target, _successor) = (null, (button, Now));
    }

    /// <summary>Whether all that is seen of an element has come up a moment ago. A part that comes and goes in a button makes no new one.</summary>
    public static bool IsNew(SceneObject element) => IsNewer(element, Time);

    /// <summary>Whether a press there would count.</summary>
    public static bool Lets(Vector2 place, SceneObject? over)
    {
        if (Time <= 0) return true;
        var target = Target(over);
        var isOther = target != _last.Target && IsLastPlace(place);
        if (isOther && Now - _last.Time < DoubleClick) return false;
        return target is null || !IsNew(target) && !IsUnasked(target) && !(isOther && target == _successor.Target && Now - _successor.Since < Surprise && Spends(target));
    }

    /// <summary>Whether a key that stands for a button would count: one that spends something waits longer.</summary>
    public static bool LetsKey(SceneObject button, SceneObject panel) => !IsNewer(panel, Spends(button) && Time > 0 ? Surprise : Time) && !IsUnasked(button);

    /// <summary>Notes a press that counts.</summary>
    internal static void Press(Vector2 place, SceneObject? over) => (_last, _successor) = ((place, Now, Target(over)), default);

    /// <summary>Notes what lies below a pointer.</summary>
    /// <param name="isResting">Whether it was there before, too. A finger comes only to press.</param>
    internal static void Watch(Vector2 place, SceneObject? over, bool isResting)
    {
        if (!IsLastPlace(place))
        {
            // Whoever comes back to the place has seen what lies there.
            if (isResting) _last = _none;
        }
        else if (Target(over) is { } target && target != _last.Target && target != _successor.Target) _successor = (target, isResting ? Now : _last.Time);
    }

    /// <summary>The last press was no click, so that the next is no second one.</summary>
    internal static void Forget() => _last = _none;

    internal static void Step()
    {
        Now += Math.Min(Clock.UnscaledDelta, LongestFrame);
        if (Input.IsPressed(MouseButton.Left) || Input.Touches.Count > 0 || Input.IsBackPressed || Input.IsPressed(Key.Enter)) _lastDeed = Now;
    }

    internal static void Reset()
    {
        (Time, Now, _last, _successor, _lastDeed) = (Usual, 0, _none, default, 0);
        _unasked.Clear();
    }

    private static bool IsLastPlace(Vector2 place) => !double.IsInfinity(_last.Time) && (place - _last.Place).Length < SamePlace;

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
