/// <summary>Leads a cable from the stand to each part: bright where there is enough, dashed where something is missing.</summary>
public sealed class WorkshopCables : Graphic
{
    private const int Steps = 48;
    private const float Width = 6;
    private const float Spread = 18;

    /// <summary>
    /// The ends last seen, in local units and in the order of _parts. Build draws from these and
    /// looks up the part by the same index.
    /// </summary>
    private readonly List<(Vector2 From, Vector2 To)> _ends = [];
    private IReadOnlyList<WorkshopPart> _parts = [];
    private ItemStand? _stand;

    /// <summary>
    /// Keeps the list itself, not a copy; the next late frame works out the ends.
    /// </summary>
    public void Lead(ItemStand stand, IReadOnlyList<WorkshopPart> parts) => (_stand, _parts) = (stand, parts);

    public void Clear()
    {
        (_stand, _parts) = (null, []);
        _ends.Clear();
        MarkChanged();
    }

    protected override void OnCreated() => CatchesPointer = false;

    protected override void OnLateFrame()
    {
        // The parts move with the window, and into the item.
        var hasChanged = _ends.Count != _parts.Count;
        for (var i = 0; i < _parts.Count; i++)
        {
            var socket = _stand!.Socket;
            // The cables leave side by side, centred on the socket: three of them start at -18, 0
            // and 18.
            var from = ToLocal(socket) + new Vector2((i - (_parts.Count - 1) / 2f) * Spread, 0);
            var rect = _parts[i].Rect;
            var to = ToLocal(rect.ToWorld(new(rect.LocalRect.Center.X, rect.LocalRect.Max.Y, 0)));
            if (i == _ends.Count) _ends.Add(default);
            // The shape is built again only when an end has moved or the number of parts has
            // changed.
            hasChanged |= _ends[i] != (from, to);
            _ends[i] = (from, to);
        }
        if (_ends.Count > _parts.Count) _ends.RemoveRange(_parts.Count, _ends.Count - _parts.Count);
        if (hasChanged) MarkChanged();
    }

    protected override void Build(Shape shape)
    {
        for (var i = 0; i < _ends.Count; i++)
        {
            // It has gone into the item.
            if (_parts[i].Transform.LocalScale.X < 0.02f) continue;
            // A part that is missing but can be made is orange, and its cable stays solid.
            var (color, isDashed) = (_parts[i].Color, !_parts[i].IsEnough && _parts[i].Color == UIConfig.UIColor.RedIncomplete);
            // Three layers from back to front: a faint glow 24 wide, the cable at 6, and a white
            // core of 2.4 on solid ones.
            Strip(shape, _ends[i], Width * 4, color.WithAlpha(0.22f), isDashed: false);
            Strip(shape, _ends[i], Width, color, isDashed);
            if (!isDashed) Strip(shape, _ends[i], Width * 0.4f, Color.White.WithAlpha(0.7f), isDashed: false);
        }
    }

    private Vector2 ToLocal(Vector3 place) => Rect.ToLocal(place) is var local ? new(local.X, local.Y) : default;

    private static void Strip(Shape shape, (Vector2 From, Vector2 To) ends, float width, Color color, bool isDashed)
    {
        var (from, to) = ends;
        // Places the inner control points straight below the start and above the end, so a cable
        // to a lower part leaves and arrives upright. A drop of 200 moves them by 150.
        var sag = new Vector2(0, (from.Y - to.Y) * 0.75f);
        var (a, b) = (from - sag, to + sag);
        for (var s = 0; s <= Steps; s++)
        {
            var t = s / (float)Steps;
            var n = 1 - t;
            var at = from * n * n * n + a * 3 * n * n * t + b * 3 * n * t * t + to * t * t * t;
            // The direction of the cubic curve at t, without its factor of 3, which normalizing
            // would remove anyway.
            var way = ((a - from) * n * n + (b - a) * 2 * n * t + (to - b) * t * t).Normalized;
            var side = new Vector2(-way.Y, way.X) * width / 2;
            // Three steps are drawn and three are clear in turn. Clear ones are still added, with
            // no alpha, so that the strip goes on.
            shape.SoftLine(at, side, core: 0.45f, isDashed && s / 3 % 2 == 1 ? color.WithAlpha(0) : color, isFirst: s == 0);
        }
    }
}
