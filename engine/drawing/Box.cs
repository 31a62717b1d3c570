namespace Engine;

/// <summary>
/// The shape that the game's panels, buttons, bars and badges are made of: a plain or graded fill, a thin edge, a bar at
/// the left and a glow or shadow around it. It has no picture, so it is sharp at every size.
/// </summary>
public class Box : ShapedGraphic
{
    // The bright part of the edge ends where the way from the top left corner is this share of the whole.
    private const float EdgeReach = 0.3f;
    private const int MostGlowSteps = 8;
    private const float PixelsPerGlowStep = 3;

    private Rect _rect;
    private Vector2 _along;
    private float _start;
    private float _length;
    private Color? _to;
    private Color? _edgeTo;

    /// <summary>The fill at the far end; the same as <see cref="Graphic.Color"/> unless set.</summary>
    public Color To { get => _to ?? Color; set => Change(ref _to, value); }

    /// <summary>The direction of the far end in degrees: 0 below, 90 to the right, 45 at the lower right.</summary>
    public float Angle { get; set => Change(ref field, value); }

    /// <summary>How strongly light falls on the fill from above, from 0 to 1. It leaves the hue, so that buttons can change theirs.</summary>
    public float Shine { get; set => Change(ref field, value); }

    /// <summary>The width of the edge, inside the rectangle.</summary>
    public float Edge { get; set => Change(ref field, value); }

    /// <summary>The colour of the edge, at the top left.</summary>
    public Color EdgeColor { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The colour of the rest of the edge; that of <see cref="EdgeColor"/> unless set.</summary>
    public Color EdgeTo { get => _edgeTo ?? EdgeColor; set => Change(ref _edgeTo, value); }

    /// <summary>The width of a bar along the left side.</summary>
    public float Bar { get; set => Change(ref field, value); }
    public Color BarColor { get; set => Change(ref field, value); } = Color.White;

    /// <summary>How far a glow, or a shadow when dark, reaches out.</summary>
    public float Glow { get; set => Change(ref field, value); }
    public Color GlowColor { get; set => Change(ref field, value); } = new(0, 0, 0, 0.5f);
    public Vector2 GlowOffset { get; set => Change(ref field, value); }

    public override bool IsOpaque => Color.A >= 1 && To.A >= 1 && Cut <= 0 && Radius <= 0 && (Fill == FillMode.Whole || Amount >= 1);

    protected override void Build(Shape shape)
    {
        _rect = Snap(Rect.LocalRect);
        if (!Trace(_rect)) return;
        var (sin, cos) = MathF.SinCos(Angle * Angles.ToRadians);
        _along = new(sin, -cos);
        _length = MathF.Abs(sin) * _rect.Width + MathF.Abs(cos) * _rect.Height;
        _start = Vector2.Dot(_along, _rect.Center) - _length / 2;

        if (IsSlice)
        {
            BuildSlice(shape);
            return;
        }
        if (Glow > 0)
        {
            Outline.FinishRound();
            BuildGlow(shape);
            Trace(_rect);
        }
        if (Shine > 0) Outline.Split(_along, _start + _length / 2);
        if (Edge > 0 && EdgeTo != EdgeColor)
            Outline.Split(new(1 / _rect.Width, -1 / _rect.Height), 2 * EdgeReach + _rect.Left / _rect.Width - _rect.Top / _rect.Height);
        Outline.Finish();
        BuildFill(shape);
        if (Bar > 0)
        {
            Trace(_rect);
            Outline.Clip(new(1, 0), _rect.Left + Bar);
            Outline.Finish();
            BuildBar(shape);
        }
    }

    /// <summary>Whole pixels wide and high, so that both sides can lie between two pixels.</summary>
    private Rect Snap(Rect rect)
    {
        float Whole(float length) => length < PixelSize ? length : MathF.Round(length / PixelSize) * PixelSize;
        return new(rect.Min, new(Whole(rect.Width), Whole(rect.Height)));
    }

    private void BuildSlice(Shape shape)
    {
        var sides = Slice(_rect.Center);
        var center = shape.Vertex(_rect.Center, FillAt(_rect.Center));
        for (var i = 0; i < sides.Count; i += 2)
            shape.Triangle(center, shape.Vertex(sides[i], FillAt(sides[i])), shape.Vertex(sides[i + 1], FillAt(sides[i + 1])));
    }

    private void BuildFill(Shape shape)
    {
        // Every border between two colours is one pixel soft.
        var soft = PixelSize / 2;
        var hasEdge = Edge > 0;
        var outer = Ring(shape, -soft, hasEdge, 0);
        var inner = Ring(shape, soft, hasEdge, 1);
        shape.Band(outer, inner, Outline.Count);
        if (hasEdge)
        {
            var width = Math.Max(Edge, PixelSize);
            var edge = Ring(shape, Math.Max(soft, width - soft), true, 1);
            shape.Band(inner, edge, Outline.Count);
            inner = Ring(shape, width + soft, false, 1);
            shape.Band(edge, inner, Outline.Count);
        }
        if (Shine > 0) FanHalves(shape, inner);
        else shape.Fan(inner, Outline.Count);
    }

    private int Ring(Shape shape, float inset, bool isEdge, float alpha)
    {
        var first = shape.Vertices.Count;
        for (var i = 0; i < Outline.Count; i++)
        {
            var color = FillAt(Outline[i]);
            if (isEdge) color = Over(EdgeAt(Outline[i]), color);
            shape.Vertex(Outline.Inset(i, inset), color.WithAlpha(color.A * alpha));
        }
        return first;
    }

    // The light bends in the middle, so no triangle may reach across it.
    private void FanHalves(Shape shape, int ring)
    {
        var middle = _start + _length / 2;
        for (var side = -1; side <= 1; side += 2)
        {
            int first = -1, last = -1;
            // Starting on the other half keeps each half in one piece.
            var start = 0;
            while (start < Outline.Count && (Vector2.Dot(_along, Outline[start]) - middle) * side > -0.01f) start++;
            for (var i = 1; i <= Outline.Count; i++)
            {
                var at = (start + i) % Outline.Count;
                if ((Vector2.Dot(_along, Outline[at]) - middle) * side < -0.01f) continue;
                if (first < 0) first = at;
                else if (last >= 0) shape.Triangle(ring + first, ring + last, ring + at);
                last = at == first ? -1 : at;
            }
        }
    }

    private void BuildBar(Shape shape)
    {
        var first = shape.Vertices.Count;
        for (var i = 0; i < Outline.Count; i++) shape.Vertex(Outline[i], BarColor);
        shape.Fan(first, Outline.Count);
    }

    private void BuildGlow(Shape shape)
    {
        var before = -1;
        var steps = Math.Clamp((int)MathF.Ceiling(Glow / PixelSize / PixelsPerGlowStep), 2, MostGlowSteps);
        for (var step = 0; step <= steps; step++)
        {
            var share = step / (float)steps;
            var color = GlowColor.WithAlpha(GlowColor.A * (1 - share) * (1 - share));
            var ring = shape.Vertices.Count;
            for (var i = 0; i < Outline.Count; i++) shape.Vertex(Outline.Inset(i, -Glow * share) + GlowOffset, color);
            if (before < 0) shape.Fan(ring, Outline.Count);
            else shape.Band(before, ring, Outline.Count);
            before = ring;
        }
    }

    private Color FillAt(Vector2 point)
    {
        var share = _length <= 0 ? 0 : (Vector2.Dot(_along, point) - _start) / _length;
        var color = Color.Lerp(Color, To, share);
        if (Shine <= 0) return color;
        var light = 1 - 2 * Math.Clamp(share, 0, 1);
        return light > 0
            ? Lit(color, light * Shine)
            : new(color.R * (1 + light * Shine * 0.17f), color.G * (1 + light * Shine * 0.22f), color.B * (1 + light * Shine * 0.2f), color.A);
    }

    // Towards white, but a little brighter than a mere mixture, which would look like dust.
    private static Color Lit(Color color, float light)
    {
        float Channel(float value) => (value + (1 - value) * light * 0.4f) * (1 + light * 0.04f);
        return new(Channel(color.R), Channel(color.G), Channel(color.B), color.A);
    }

    private Color EdgeAt(Vector2 point)
    {
        var way = ((point.X - _rect.Left) / _rect.Width + (_rect.Top - point.Y) / _rect.Height) / 2;
        return Color.Lerp(EdgeColor, EdgeTo, way / EdgeReach);
    }

    private static Color Over(Color top, Color below)
    {
        var alpha = top.A + below.A * (1 - top.A);
        if (alpha <= 0) return top;
        float Mix(float a, float b) => (a * top.A + b * below.A * (1 - top.A)) / alpha;
        return new(Mix(top.R, below.R), Mix(top.G, below.G), Mix(top.B, below.B), alpha);
    }
}
