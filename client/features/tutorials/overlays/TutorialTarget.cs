/// <summary>Something on the screen that a tutorial points at, followed while lists make their rows anew and screens come and go.</summary>
public sealed class TutorialTarget(string id)
{
    // Less than this of an element cannot be pressed on purpose.
    private const float LeastSide = 8;

    private const float BadgeMargin = 8;

    // Screens that follow each other, such as rewards and a new level, show for a moment what lies below them.
    private const double Gap = 0.9;

    private readonly ParsedTutorialRef _reference = ParsedTutorialRef.Parse(id);
    private Rect? _opening;
    private double _lastGone = double.NegativeInfinity;

    public string Id => id;

    /// <summary>The element, or null while there is none.</summary>
    public SceneObject? Element => TutorialManager.instance.GetTutorialObject(_reference);

    /// <summary>The part of the element that the player sees and can press, in canvas units. Null while there is none.</summary>
    // A request locks everything for a moment, and then all is as before, unless another screen has come with it.
    public Rect? FindOpening() => UIMgr.Instance.IsAnyUILocked && !IsHidden ? _opening : _opening = Settle(LookForOpening());

    /// <summary>The frame around an opening: it stands evenly about the element, also when a badge looks out at one corner.</summary>
    public Rect Frame(Rect opening)
    {
        if (Element?.Transform is not RectTransform rect) return opening;
        var element = rect.WorldRect.Intersect(opening);
        var margin = Vector2.Max(element.Min - opening.Min, opening.Max - element.Max);
        return new(element.Min - margin, element.Size + margin * 2);
    }

    /// <summary>Whether a point lies on the element itself or on one of its badges.</summary>
    public bool Holds(Vector2 point) => Element is { Transform: RectTransform rect } element
        && (rect.WorldRect.Contains(point) || element.GetAllInChildren<NotificationIcon>().Exists(badge => badge.IsSeen && badge.Rect.WorldRect.Contains(point)));

    private bool IsHidden => Element?.GetInParents<UIPanel>(includeInactive: true) is { isShown: false };

    private Rect? Settle(Rect? opening)
    {
        if (opening is null) _lastGone = Clock.UnscaledTime;
        return Clock.UnscaledTime - _lastGone < Gap ? null : opening;
    }

    private Rect? LookForOpening()
    {
        if (Element is not { IsActive: true, Transform: RectTransform rect } element || !element.IsVisibleInHierarchy()) return null;
        var panel = element.GetInParents<UIPanel>(includeInactive: true);
        if (panel is { isActive: false } or { isShown: false } || element.Get<Widget>() is { IsInteractable: false }) return null;
        var whole = rect.WorldRect;
        // Badges look out over the corners, and the light's own corners are cut off.
        foreach (var badge in element.GetAllInChildren<NotificationIcon>())
            if (badge.IsSeen) whole = whole.Include(badge.Rect.WorldRect.Grow(BadgeMargin));
        var seen = whole.Intersect(UIMgr.Root.Rect.WorldRect);
        for (var around = element.Parent; around is not null; around = around.Parent)
            if (around.Get<Mask>() is { IsRunning: true, Inverted: false } mask) seen = seen.Intersect(mask.Rect.WorldRect);
        return seen.Width < LeastSide || seen.Height < LeastSide || IsCovered(panel, seen.Center) ? null : seen;
    }

    /// <summary>Whether an element is there to stay: seen, usable, and not on its way.</summary>
    public static bool IsSettled(SceneObject? element) =>
        element is { IsActive: true }
        && !(element.Transform is RectTransform rect && rect.Size == Vector2.Zero)
        && element.Get<UIReaction>() is not { isRunning: true }
        && element.Get<CanvasGroup>() is not ({ Interactable: false } or { Alpha: 0 })
        && element.GetInParents<UIPanel>(includeInactive: true) is not { isEntered: false };

    /// <summary>Whether another panel lies over it. What lies over the mask as well goes away by itself, and may itself lie over another panel.</summary>
    private static bool IsCovered(UIPanel? panel, Vector2 point) =>
        panel is not null && PanelOf(Canvas.Pick(point, static graphic => PanelOf(graphic) is not { Layer: >= UIMgr.LayerNames.TutorialMask })) is { } above
        && above != panel && above.Layer >= panel.Layer;

    private static UIPanel? PanelOf(Graphic? graphic) => graphic?.Object.GetInParents<UIPanel>(includeInactive: true);
}
