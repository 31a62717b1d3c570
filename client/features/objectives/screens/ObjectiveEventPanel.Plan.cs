/*
 * Draws the plan beside the list: a ring of arcs for the milestones, and threads that run to it
 * from the rows in view. ShowPlan builds the ring anew when UpdateAll calls it, while OnLateFrame
 * places the threads frame by frame from the pins. DrawThreads moves _drawn from 0 to 1, and
 * OnLateFrame hands that value to the threads as their length.
 */
using Game.Objective;

namespace Game.ObjectiveEvent;

/// <remarks>The plan in the lamp's light: a ring of milestones, with a thread from each row.</remarks>
public sealed partial class ObjectiveEventPanel
{
    private const int MostPieces = 40;
    private const float Gap = 3.2f;
    private const double ThreadTime = 0.3;

    private static readonly Color[] _colors = [.. new[] { "#FFD26A", "#7FE0C3", "#FF8A5A", "#8EC5FF", "#FF5C8A", "#C47BF0" }.Select(static color => Color.Parse(color))];

    private readonly SceneObject ring = null!;
    private readonly Text countTxt = null!;
    private readonly Text totalTxt = null!;
    private readonly SceneObject threads = null!;
    private readonly List<PinnedThread> _threads = [];
    private float _drawn = 1;

    /// <summary>
    /// An archetype that is not found gives -1, which is raised to 0 and so takes the first color.
    /// With six colors, the seventh archetype has index 6 and starts again at the first.
    /// </summary>
    public Color ColorOf(ObjectiveArchetype archetype) =>
        _colors[Math.Max(0, _objectiveEvent!.ObjectiveArchetypes.ToList().FindIndex(other => other.Id == archetype.Id)) % _colors.Length];

    protected override void OnLateFrame()
    {
        if (!isEntered) return;
        var used = 0;
        for (var i = objectiveList.StartIndex; i < objectiveList.EndIndex; i++)
        {
            if (objectiveList.GetCell(i)?.Get<ObjectiveDisplay>() is not { Pin: { } pin } row) continue;
            // Threads are made when they are first needed and then kept; those beyond the number
            // used are hidden below.
            if (used == _threads.Count) _threads.Add(new SceneObject("thread", threads, isRect: true).Add<PinnedThread>());
            var thread = _threads[used];
            thread.Rect.Fill();
            // The pins stand around the left side of the ring, in the order of the rows.
            var (sin, cos) = MathF.SinCos((300 - used * 14) * Angles.ToRadians);
            // The angle runs clockwise from the top, hence sine for x and cosine for y. The first
            // thread ends at 300 degrees, the second at 286, each 24 outside the ring.
            var end = ring.Transform.ToWorld(ring.Rect.LocalRect.Center + new Vector2(sin, cos) * (ring.Rect.Width * 0.5f + 24)).XY;
            var (from, to, color) = (Place(pin), Place(end), row.Color);
            var isDashed = row.IsLocked;
            if (thread.From != from || thread.To != to || thread.Color != color || thread.IsDashed != isDashed || thread.Length != _drawn)
            {
                (thread.From, thread.To, thread.Color, thread.IsDashed, thread.Length, thread.Sag) = (from, to, color, isDashed, _drawn, 14 - used * 5);
                thread.MarkChanged();
            }
            thread.Object.SetActive(row.IsTied);
            used++;
        }
        for (var i = used; i < _threads.Count; i++) _threads[i].Object.SetActive(false);
    }

    /// <summary>
    /// Turns a world point, where y grows upward, into a distance from the upper left corner, where
    /// y grows downward. In an area from (0, 0) to (200, 100), the local point (50, 80) becomes
    /// (50, 20).
    /// </summary>
    private Vector2 Place(Vector2 world)
    {
        var local = threads.Transform.ToLocal(new(world.X, world.Y, 0));
        return new(local.X - threads.Rect.LocalRect.Min.X, threads.Rect.LocalRect.Max.Y - local.Y);
    }

    private void DrawThreads()
    {
        // Set at once, so that no thread is visible during the delay before the tween.
        _drawn = 0;
        Tween.To(() => _drawn, value => _drawn = value, 1, ThreadTime).Delay(0.25);
    }

    private void ShowPlan(ObjectiveEventStatus shown)
    {
        var (done, total) = (shown.NumCompletedMilestones, shown.NumTotalMilestones);
        countTxt.Value = FormatUtil.FormatAmount(done);
        totalTxt.SetTextLocalized("ObjectivePlanOf", total);
        ring.ClearChildren();
        // Twelve milestones give steps of 30 degrees and arcs of 26.8. Above 40 there is a single
        // arc that shows the share: 15 of 50 sweeps 108 degrees. Without milestones, that one arc
        // has a sweep of 0.
        var pieces = total > MostPieces ? 1 : Math.Max(1, total);
        var step = 360f / pieces;
        for (var i = 0; i < pieces; i++)
        {
            var arc = new SceneObject("milestone", ring, isRect: true).Add<RingArc>();
            arc.Rect.Fill();
            (arc.From, arc.Thickness) = (i * step + Gap / 2, 16);
            arc.Sweep = pieces == 1 ? 360f * done / Math.Max(1, total) : step - Gap;
            arc.Color = pieces == 1 || i < done ? UIConfig.UIColor.ObjectiveEventCardPink : Color.Parse("#6B3A34").WithAlpha(0.34f);
        }
    }
}
