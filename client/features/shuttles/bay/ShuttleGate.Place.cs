/// <remarks>The place itself: the lights of the pad, the shuttle on it, and the door behind it.</remarks>
public sealed partial class ShuttleGate
{
    private const double LightTime = 0.2, DoorTime = 0.6;

    private readonly ParkedShuttle parked = null!;
    private readonly SceneObject doorway = null!;
    private readonly WebSprite door = null!;
    private readonly RingArc ring = null!;
    private readonly GlowSpot glow = null!;
    private readonly Box bgBorder = null!;

    public Sound? LandingSound { get; set; }
    public Sound? DoorSound { get; set; }

    /// <summary>Which of the gates in sight it is: -1 is the left one, 1 the right one.</summary>
    public int Place
    {
        set
        {
            parked.Place = value;
            // The doors lie nearer to each other than the pads, and the cards end where all else in the panel does. The time stands in the
            // door: the lamps beside it would outshine it.
            doorway.Rect.AnchoredPosition = doorway.Rect.AnchoredPosition with { X = -62 * value };
            progressGroup.Rect.AnchoredPosition = progressGroup.Rect.AnchoredPosition with { X = -62 * value };
            card.Rect.AnchoredPosition = card.Rect.AnchoredPosition with { X = -16 * value };
        }
    }

    /// <param name="before">What was seen here until now; null when it was something else. What has changed moves.</param>
    private void ShowPlace(State? before, State now)
    {
        if (before == now) return;
        var (light, strength) = (Theme.Color(now == State.Back ? "good" : "accent"), now switch { State.Back => 1, State.Away => 0.9f, State.Free => 0.7f, _ => 0 });
        Shine(ring, Color.Lerp(light, Color.White, 0.35f).WithAlpha(strength), before is not null);
        Shine(glow, light.WithAlpha(0.4f * strength), before is not null);
        (bgBorder.EdgeColor, bgBorder.GlowColor) = now == State.Back ? (light, light.WithAlpha(0.5f)) : (Theme.Color("edge-muted"), Color.Clear);

        (parked.Pad, parked.IsCold) = (light.WithAlpha(0.8f * strength), now == State.Free);
        if ((before, now) == (State.Away, State.Back))
        {
            parked.Land();
            UISoundMgr.PlayClip(LandingSound);
        }
        else parked.Show(now is State.Back or State.Free);

        var isOpen = now is not (State.Closed or State.ForSale);
        var isOpening = isOpen && before is State.Closed or State.ForSale;
        Tweens.Kill(door.Rect);
        // It goes up into the wall.
        var place = isOpen ? new Vector2(0, doorway.Rect.Height) : Vector2.Zero;
        if (isOpening)
        {
            door.Rect.TweenAnchoredPosition(place, DoorTime).Ease(Ease.InOutCubic);
            UISoundMgr.PlayClip(DoorSound);
        }
        else door.Rect.AnchoredPosition = place;
    }

    private static void Shine(Graphic part, Color color, bool isSeen)
    {
        Tweens.Kill(part);
        if (isSeen) part.TweenColor(color, LightTime);
        else part.Color = color;
    }
}
