/// <remarks>Who speaks in the box, and the arrow from there to what the player is to press.</remarks>
public sealed partial class TutorialTooltipPanel
{
    /// <summary>How far the speaker stands behind the box and below the window.</summary>
    private const float BehindBox = 150;
    private const float BelowWindow = 196;
    /// <summary>The share of the speaker's picture that must not be cut off, and that which must not cover the target.</summary>
    private const float Body = 0.6f, Arms = 0.76f;
    /// <summary>The share of it that looks over the box where there is no room beside it, and how large it is then.</summary>
    private const float Bust = 0.52f, BustScale = 0.72f;

    /// <summary>Further away than this, an arrow would point at nothing in particular.</summary>
    private const float ArrowReach = 96;
    private const float ArrowDip = 6;
    private const double ArrowRound = 1.4;

    private readonly RectTransform footMark = null!;
    private readonly CanvasGroup speakerPlace = null!;
    private readonly WebSprite speaker = null!;
    private readonly Image arrow = null!;

    /// <summary>The speaker stands at the side of the box that has more room and looks at it, or behind it where that would cover what the player needs.</summary>
    private void PlaceSpeaker(Rect box, Rect? target)
    {
        var isLeft = box.Center.X >= Rect.WorldRect.Center.X;
        speakerPlace.Alpha = message.ActiveSelf && !_hidesSpeaker && (_isInDark && (TryStand(isLeft) || TryStand(!isLeft)) || TryLookOver()) ? 1 : 0;

        bool TryStand(bool left)
        {
            var (room, size) = (Rect.WorldRect, speaker.Rect.Size);
            var x = left ? box.Left + BehindBox - size.X / 2 : box.Right - BehindBox + size.X / 2;
            var body = new Rect(x - size.X * Body / 2, room.Bottom, size.X * Body, size.Y - BelowWindow);
            if (body.Left < room.Left || body.Right > room.Right || target?.Overlaps(new(x - size.X * Arms / 2, body.Bottom, size.X * Arms, body.Height)) == true) return false;
            (speakerPlace.Rect.Size, speakerPlace.Rect.AnchoredPosition) = (size, new(x, room.Bottom - BelowWindow + size.Y / 2));
            speakerPlace.Transform.LocalScale = new(left ? 1 : -1, 1, 1);
            return true;
        }

        bool TryLookOver()
        {
            var (room, size) = (Rect.WorldRect, speaker.Rect.Size * BustScale);
            var bust = new Rect(box.Center.X - size.X * Body / 2, box.Top, size.X * Body, size.Y * Bust);
            if (bust.Top > room.Top || target?.Overlaps(bust) == true) return false;
            // The box hides where the picture ends.
            var height = bust.Height + box.Height / 2;
            (speakerPlace.Rect.Size, speakerPlace.Rect.AnchoredPosition) = (new(speaker.Rect.Size.X, height / BustScale), new(box.Center.X, bust.Top - height / 2));
            speakerPlace.Transform.LocalScale = new Vector3(target?.Center.X < box.Center.X ? -1 : 1, 1, 1) * BustScale;
            return true;
        }
    }

    /// <summary>
    /// The arrow stands between the box and a target close by, which the instruction then lies above. Further away it stands above the
    /// target, unless the light there shows it already.
    /// </summary>
    private void Point(Rect box, Rect? target)
    {
        var way = target is { } near ? FindWay(box, near) : Vector2.Zero;
        var isAtTarget = way == Vector2.Zero && target is { } far && !_isInDark && !IsUnderMenu(new(far.Center.X, far.Top + arrow.Rect.Height / 2));
        arrow.Object.SetActive(way != Vector2.Zero || isAtTarget);
        var (left, right) = (0f, 0f);
        var half = arrow.Rect.Size / 2;
        var dip = ArrowDip * MathF.Abs(MathF.Sin((float)(Clock.UnscaledTime / ArrowRound % 1) * MathF.PI));
        if (isAtTarget)
        {
            // It reaches into the target, to leave free what is written above.
            arrow.Rect.AnchoredPosition = new(target!.Value.Center.X, target.Value.Top + half.Y * 0.3f - dip);
            arrow.Transform.LocalAngles = default;
        }
        else if (way != Vector2.Zero)
        {
            var along = Vector2.Max(box.Min + half, Vector2.Min(box.Max - half, target!.Value.Center));
            var edge = box.Center + way * (box.Size / 2 + half * 0.8f);
            arrow.Rect.AnchoredPosition = (way.X == 0 ? new Vector2(along.X, edge.Y) : new(edge.X, along.Y)) + way * dip;
            arrow.Transform.LocalAngles = new(0, 0, way.Y > 0 ? 180 : 90 * way.X);
        }
        if (way.Y < 0)
        {
            var width = tooltipIntructionTxt.PreferredWidth + SideRoom;
            var room = MathF.Max(0, (width - target!.Value.Width) / 2);
            left = Math.Clamp(target.Value.Left - room - box.Left, 0, MathF.Max(0, box.Width - width));
            right = Math.Clamp(box.Right - target.Value.Right - room, 0, MathF.Max(0, box.Width - left - width));
        }
        footMark.Stretch(0, left, right);
    }

    /// <summary>Whether a menu of the home screen has unfolded there, whose entries the arrow would cover.</summary>
    private static bool IsUnderMenu(Vector2 point) => Canvas.Pick(point)?.Object.GetInParents<FoldoutMenu>() is not null;

    /// <summary>The direction in which the target lies next to the box; zero when it doesn't.</summary>
    private static Vector2 FindWay(Rect box, Rect target)
    {
        var (isAcross, isAlong) = (box.Left < target.Right && target.Left < box.Right, box.Bottom < target.Top && target.Bottom < box.Top);
        if (isAcross == isAlong) return Vector2.Zero;
        var (below, above) = (box.Bottom - target.Top, target.Bottom - box.Top);
        var (leftOf, rightOf) = (box.Left - target.Right, target.Left - box.Right);
        return isAcross ? IsNear(below) ? new(0, -1) : IsNear(above) ? new(0, 1) : Vector2.Zero
            : IsNear(leftOf) ? new(-1, 0) : IsNear(rightOf) ? new(1, 0) : Vector2.Zero;

        static bool IsNear(float gap) => gap is >= 0 and <= ArrowReach;
    }
}
