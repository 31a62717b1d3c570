namespace Engine;

/// <summary>
/// Keeps presses from what has only just come up. The second half of a double-click, or a press that was on its way, was meant for
/// what was there before.
/// </summary>
public static class Novelty
{
    // A slow frame shows its picture only at its end, so that it counts for little.
    private const double LongestFrame = 0.1;

    // In canvas units. A hand that clicks twice is never quite still.
    private const float SamePlace = 30;

    private const double Usual = 0.3, DoubleClick = 0.4, Surprise = 1;

    private static readonly (Vector2 Place, double Time, SceneObject? Target) _none = (default, double.NegativeInfinity, null);
    private static (Vector2 Place, double Time, SceneObject? Target) _last = _none;
    private static (SceneObject? Element, double Until) _surprise;

    /// <summary>For how many seconds something is new; 0 for who needs no time to look.</summary>
    public static double Time { get; set; } = Usual;

    /// <summary>How long the player has been looking.</summary>
    internal static double Now { get; private set; }

    /// <summary>Has an element count as new with all that lies in it, since it shows something else. Panels that are opened do so themselves.</summary>
    public static void Begin(SceneObject element)
    {
        foreach (var graphic in element.GetAllInChildren<Graphic>(includeInactive: true)) graphic.SeenSince = Now;
    }

    /// <summary>
    /// To be called for what has opened without being asked for, or costs something where a harmless button lay before: it takes a while until
    /// a press can be meant for it.
    /// </summary>
    public static void BeginUnasked(SceneObject element) => _surprise = (element, Now + Surprise);

    /// <summary>Whether all that is seen of an element has come up a moment ago. A part that comes and goes in a button makes no new one.</summary>
    public static bool IsNew(SceneObject element)
    {
        if (Time <= 0) return false;
        var isNew = false;
        foreach (var graphic in element.GetAllInChildren<Graphic>())
        {
            if (!graphic.WasSeen) continue;
            if (Now - graphic.SeenSince >= Time) return false;
            isNew = true;
        }
        return isNew;
    }

    /// <summary>Whether a press there would count.</summary>
    public static bool Lets(Vector2 place, SceneObject? over)
    {
        var target = Target(over);
        var isSecond = Time > 0 && Now - _last.Time < DoubleClick && (place - _last.Place).Length < SamePlace;
        return !(isSecond && target != _last.Target || target is not null && (IsNew(target) || IsUnasked(target)));
    }

    /// <summary>Notes a press that counts.</summary>
    internal static void Press(Vector2 place, SceneObject? over) => _last = (place, Now, Target(over));

    /// <summary>The last press was no click, so that the next is no second one.</summary>
    internal static void Forget() => _last = _none;

    internal static void Step() => Now += Math.Min(Clock.UnscaledDelta, LongestFrame);

    internal static void Reset() => (Time, Now, _last, _surprise) = (Usual, 0, _none, default);

    private static bool IsUnasked(SceneObject target)
    {
        if (Time <= 0 || Now >= _surprise.Until) return false;
        for (var o = target; o is not null; o = o.Parent)
            if (o == _surprise.Element) return true;
        return false;
    }

    /// <summary>What takes the press.</summary>
    internal static SceneObject? Target(SceneObject? over)
    {
        for (var o = over; o is not null; o = o.Parent)
            foreach (var component in o.Components)
                if (component is IPointerClick or IPointerPress && component.IsRunning) return o;
        return null;
    }
}
