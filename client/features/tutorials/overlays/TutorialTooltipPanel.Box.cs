/// <remarks>The box that tells what to press.</remarks>
public sealed partial class TutorialTooltipPanel
{
    private const float HighestText = 300;
    private const float SmallestLetters = 18;
    /// <summary>What lies between the box and its target, with room for the arrow.</summary>
    private const float Gap = 48;
    private const float SideRoom = 36;
    private const float UsualWidth = 808;

    private readonly CanvasGroup tooltipWords = null!;
    private readonly SceneObject message = null!;
    private readonly SceneObject foot = null!;
    private readonly SceneObject leaveBtn = null!;
    private readonly Button footBtn = null!;

    private TutorialTarget? _target;
    private TutorialTarget? _deed;
    private Action? _onLeave;
    private Vector2 _position;
    private bool _isInDark;
    private bool _hidesSpeaker;

    private void ShowTooltip(Builder asked)
    {
        _position = new(Math.Clamp(asked._tooltipPosition.X, 0, 1), Math.Clamp(asked._tooltipPosition.Y, 0, 1));
        _isInDark = asked._isInDark;
        _hidesSpeaker = asked.style is { hidesSpeaker: true };
        _target = string.IsNullOrEmpty(asked._targetId) ? null : new(asked._targetId);
        _deed = string.IsNullOrEmpty(asked._deedId) ? null : new(asked._deedId);
        Novelty.Replace(footBtn.Object);
        tooltipTxt.Value = asked._tooltipMsg;
        message.SetActive(asked._tooltipMsg.Length > 0);
        tooltipIntructionTxt.Value = asked._tooltipInstruction;
        _onLeave = asked._onLeave;
        leaveBtn.SetActive(_onLeave is not null);
        foot.SetActive(asked._tooltipInstruction.Length > 0);
        ApplyStyle(asked.style);
        Layout.Force(tooltipRect);
        PlaceBox();
    }

    private void Leave() => _onLeave?.Invoke();

    /// <summary>The instruction does what it says.</summary>
    private void PressDeed()
    {
        if (_deed?.Element is { } element) Pointer.Press(element);
    }

    /// <summary>What spends something is pressed where its price stands. A hand that presses on goes where it is led, and chooses nothing.</summary>
    private void ShowDeed(bool isSeen)
    {
        footBtn.Object.SetActive(isSeen && _deed?.Element?.Get<Widget>() is not (null or Button { Spends: true }));
        footBtn.LeadsOn = _deed?.Id == _target?.Id;
    }

    private void ApplyStyle(TooltipStyle? style)
    {
        var width = style is { width: > 0 } ? Canvas.Reference.X * style.width : UsualWidth;
        tooltipRect.Width = MathF.Min(width, Rect.Width - 2 * Padding.X);
        var max = style is { maxFontSize: > 0 } ? style.maxFontSize : DefaultTooltipFontSize;
        var min = style is { minFontSize: > 0 } ? style.minFontSize : max;
        FitLetters(tooltipTxt, min, max, HighestText);
        FitLetters(tooltipIntructionTxt, min, max, 0);
        // Nobody speaks: a sign at the target is enough.
        if (!message.ActiveSelf) tooltipRect.Width = MathF.Min(tooltipRect.Width, tooltipIntructionTxt.PreferredWidth + 2 * SideRoom);
    }

    /// <summary>Letters as large as may be, as long as the text doesn't get too high. One line always fits.</summary>
    private void FitLetters(Text text, float min, float max, float highest)
    {
        var width = tooltipRect.Width - 2 * SideRoom;
        min = Math.Clamp(min, SmallestLetters, max);
        text.Size = max;
        while (text.Size > min && text.PreferredHeightAt(width) > MathF.Max(highest, text.Size * 1.5f)) text.Size = MathF.Max(min, text.Size - 2);
    }

    // Late, when the target has moved. Words that fade away must not do so over the next screen, either; after that there is nothing to place.
    protected override void OnLateFrame()
    {
        if (tooltipGroup.IsRunning && !backgroundBlocker.ActiveSelf) PlaceBox();
    }

    private void PlaceBox()
    {
        var target = _target?.FindOpening();
        // A sign to something that lies below another screen would only confuse.
        tooltipGroup.Alpha = _target is null || target is not null ? 1 : 0;
        ShowDeed(target is not null);
        (tooltipRect.Pivot, tooltipRect.AnchorMin, tooltipRect.AnchorMax) = (_position, _position, _position);
        var place = Padding * new Vector2(Inwards(_position.X), Inwards(_position.Y));
        tooltipRect.AnchoredPosition = place;
        if (target is { } covered) tooltipRect.AnchoredPosition = place + StepAside(tooltipRect.WorldRect, covered);
        var box = tooltipRect.WorldRect;
        PlaceSpeaker(box, target);
        Point(box, target);
    }

    private static float Inwards(float share) => share >= 1 ? -1 : share <= 0 ? 1 : 0;

    /// <summary>The shortest way on which the box leaves its target free.</summary>
    private Vector2 StepAside(Rect box, Rect target)
    {
        if (!box.Overlaps(target.Grow(Gap - 1))) return Vector2.Zero;
        var room = Rect.WorldRect;
        Vector2[] ways =
        [
            new(0, target.Top + Gap - box.Bottom), new(0, target.Bottom - Gap - box.Top),
            new(target.Right + Gap - box.Left, 0), new(target.Left - Gap - box.Right, 0),
        ];
        return ways.Where(way => room.Contains(box.Min + way) && room.Contains(box.Max + way)).DefaultIfEmpty(Vector2.Zero).MinBy(way => way.Length);
    }
}
