/// <summary>
/// Darkens the screen but for one element, so that only that can be pressed. While the player cannot get at the element, the mask
/// holds nothing back, so that there is always a way on.
/// </summary>
public sealed class TutorialMaskPanel : UIPanel
{
    /// <summary>The seconds for which the whole screen waits for the tutorial's next step.</summary>
    private const double Patience = 10;
    private const double FadeTime = 0.2;

    private readonly Box topLeft = null!;
    private readonly Box topRight = null!;
    private readonly Box bottomLeft = null!;
    private readonly Box bottomRight = null!;
    private readonly CanvasGroup cover = null!;
    private readonly TutorialLight light = null!;
    private readonly TutorialRim rim = null!;

    private TutorialTarget? _target;
    private SceneObject? _element;
    private UIPanel? _left;
    private WheelStop? _wheelStop;
    private bool targetLostWarningSent;
    private bool visible;
    private double _since;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.TutorialMask;
    public override bool LeavesEnter => !IsHolding;

    /// <summary>Whether the player is kept from all but the target.</summary>
    public bool IsHolding { get; private set; }

    /// <param name="targetId">What stays free, such as "MapPanel:depart"; null for nothing.</param>
    public static void Show(string? targetId) => UIMgr.Instance.EnsurePanel<TutorialMaskPanel>(panel =>
    {
        panel.Open();
        panel.SetTarget(targetId);
    });

    public void SetTarget(string? targetId)
    {
        Forget();
        _target = rim.Target = targetId is null ? null : new(targetId);
        _since = Clock.UnscaledTime;
        FollowTarget();
    }

    /// <summary>For the developer console: draws the mask half dark or not at all, in turns, and says which.</summary>
    public bool ToggleVisible()
    {
        visible = !visible;
        foreach (var piece in new[] { topLeft, topRight, bottomLeft, bottomRight }) piece.Color = piece.Color.WithAlpha(visible ? 0.5f : 0);
        return visible;
    }

    public override void OpenSample() => Show(null);

    /// <summary>Whoever is held at one target can still leave the game.</summary>
    protected override bool IsWayOut => true;

    /// <summary>The back key is a press like any other: it has to go where the player may press, unless he would be led back.</summary>
    public override void OnEscapePressed()
    {
        if (!IsHolding || TutorialStateMachineManager.Instance.ActiveStateMachine is TutorialStateMachine { LeadsBack: true }) UIMgr.Instance.PassEscapeOn(this);
        else if (_element?.GetInParents<UIPanel>() is { EscapeButton: { } back } owner && IsInTarget(back.Object)) owner.OnEscapePressed();
        else base.OnEscapePressed();
    }

    protected override void OnEnter()
    {
        Tweens.Kill(cover);
        (IsHolding, cover.Alpha, _left) = (false, 0, null);
    }

    protected override void OnExit()
    {
        // It was the target that was pressed.
        if (_element is not null && Pointer.IsHeldByUi()) light.Flash();
        _left = _element?.GetInParents<UIPanel>(includeInactive: true);
        Forget();
    }

    // Late, when all else has moved and nobody will select a field any more.
    protected override void OnLateFrame()
    {
        // The light fades away where it has been, and not over the next screen.
        if (_left is { isShown: false }) cover.Alpha = 0;
        if (!isEntered) return;
        FollowTarget();
        if (IsHolding && Selection.Current is { } selected && !MayUse(selected.Object)) Selection.Current = null;
    }

    private void Forget()
    {
        TakeElement(null);
        (_target, targetLostWarningSent) = (null, false);
    }

    private void FollowTarget()
    {
        if (_target is null)
        {
            Surround(null);
            Hold(Clock.UnscaledTime - _since < Patience);
            return;
        }
        TakeElement(_target.Element);
        if (_element is null && !targetLostWarningSent) Log.Warning($"Tutorial mask lost target: {_target.Id}");
        targetLostWarningSent = _element is null;
        var opening = _target.FindOpening();
        if (opening is not null) Surround(opening);
        Hold(opening is not null);
    }

    private void TakeElement(SceneObject? element)
    {
        if (element == _element) return;
        _wheelStop.Live()?.Destroy();
        _element = element;
        _wheelStop = element?.Add<WheelStop>();
        if (element is not null && TutorialManager.instance.GetTutorialObjects(_target!.Id).Count > 1)
            Log.Warning($"Tutorial attempting to mask ID with multiple objects: {_target.Id}");
    }

    private void Hold(bool holds)
    {
        BlockWorld = holds;
        cover.BlocksPointer = holds;
        if (holds == IsHolding) return;
        IsHolding = holds;
        Tweens.Kill(cover);
        cover.TweenAlpha(holds ? 1 : 0, FadeTime).Unscaled();
    }

    /// <summary>Lays the four pieces around an opening, or one of them over everything.</summary>
    private void Surround(Rect? opening)
    {
        light.Object.SetActive(opening is not null);
        var room = Rect.WorldRect;
        // Whole pixels, or a thin line would shine through between two pieces.
        var min = opening is { } hole ? ToPixel(hole.Min) - room.Min : room.Size;
        var max = opening is { } same ? ToPixel(same.Max) - room.Min : room.Size;
        Lay(topLeft.Rect, 0, max.Y, max.X, room.Height);
        Lay(topRight.Rect, max.X, min.Y, room.Width, room.Height);
        Lay(bottomRight.Rect, min.X, 0, room.Width, min.Y);
        Lay(bottomLeft.Rect, 0, 0, min.X, max.Y);
        if (opening is not { } lit || _target is null) return;
        var frame = _target.Frame(lit);
        Lay(light.Rect, frame.Left - room.Left, frame.Bottom - room.Bottom, frame.Right - room.Left, frame.Top - room.Bottom);
    }

    private static void Lay(RectTransform piece, float left, float bottom, float right, float top)
    {
        piece.AnchoredPosition = new(left, bottom);
        piece.Size = new(MathF.Max(0, right - left), MathF.Max(0, top - bottom));
    }

    private static Vector2 ToPixel(Vector2 point)
    {
        var pixel = Canvas.ToScreen(point);
        return Canvas.FromScreen(new(MathF.Round(pixel.X), MathF.Round(pixel.Y)));
    }

    private bool MayUse(SceneObject selected) =>
        IsInTarget(selected) || selected.GetInParents<UIPanel>() is not { Layer: < UIMgr.LayerNames.TutorialMask };

    private bool IsInTarget(SceneObject? part) => _element?.Holds(part) == true;
}
