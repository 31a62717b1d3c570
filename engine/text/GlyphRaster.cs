namespace Engine;

/// <summary>
/// Turns outlines into coverage, pixel by pixel, by the exact area under each edge. One instance draws one glyph after the other.
/// </summary>
internal sealed class GlyphRaster : IOutlineSink
{
    private readonly List<(Vector2 From, Vector2 To)> _edges = [];
    private float[] _area = [];
    private float[] _blurred = [];
    private Vector2 _min;
    private Vector2 _max;
    private Vector2 _scale;
    private float _slant;
    private float _shift;
    private int _stride;

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>The distance from the pen to the left edge, in pixels.</summary>
    public int Left { get; private set; }

    /// <summary>The height from the baseline up to the upper edge, in pixels.</summary>
    public int Top { get; private set; }

    /// <summary>Draws a glyph at a size in pixels, moved to the right by a part of a pixel. False when there is nothing to see.</summary>
    public bool Draw(Glyph glyph, float size, float shift, float blur)
    {
        _edges.Clear();
        _min = new(float.MaxValue, float.MaxValue);
        _max = new(float.MinValue, float.MinValue);
        _shift = shift;
        if (glyph.Index > 0 && glyph.Font.File is { } file)
        {
            _scale = new(size / file.UnitsPerEm, size / file.UnitsPerEm);
            _slant = glyph.Font.Slant;
            file.Trace(glyph.Index, this);
        }
        else if (glyph.Index < 0)
        {
            _scale = new(size, size);
            _slant = 0;
            Frame(0.08f, 0, 0.52f, 0.69f);
            Frame(0.46f, 0.06f, 0.14f, 0.63f);
        }
        if (_edges.Count == 0) return false;

        // Two running means of this reach come close to the soft edge that a blur of so many pixels has.
        var reach = blur > 0 ? Math.Max(1, (int)MathF.Round(blur * 0.61f - 0.5f)) : 0;
        var margin = 2 * reach;
        Left = (int)MathF.Floor(_min.X) - margin;
        Top = (int)MathF.Ceiling(_max.Y) + margin;
        Width = (int)MathF.Ceiling(_max.X) + margin - Left;
        Height = Top - (int)MathF.Floor(_min.Y) + margin;
        _stride = Width + 2;
        if (_area.Length < _stride * Height) _area = new float[_stride * Height * 2];
        Array.Clear(_area, 0, _stride * Height);
        foreach (var (from, to) in _edges) AddArea(new(from.X - Left, Top - from.Y), new(to.X - Left, Top - to.Y));
        SumUp();
        if (reach > 0) Blur(reach);
        return true;
    }

    /// <summary>The coverage of a pixel from 0 to 1, counted from the upper left.</summary>
    public float this[int x, int y] => _area[y * _stride + x];

    public void Line(Vector2 from, Vector2 to) => AddEdge(Place(from), Place(to));

    public void Curve(Vector2 from, Vector2 control, Vector2 to)
    {
        (from, control, to) = (Place(from), Place(control), Place(to));
        // So many pieces keep the error below a twentieth of a pixel.
        var bend = (from - control * 2 + to).Length;
        var pieces = Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(bend * 5)), 1, 32);
        var at = from;
        for (var i = 1; i <= pieces; i++)
        {
            var t = (float)i / pieces;
            var next = i == pieces ? to : from * ((1 - t) * (1 - t)) + control * (2 * t * (1 - t)) + to * (t * t);
            AddEdge(at, next);
            at = next;
        }
    }

    private Vector2 Place(Vector2 point) => new((point.X + point.Y * _slant) * _scale.X + _shift, point.Y * _scale.Y);

    private void Frame(float left, float bottom, float right, float top)
    {
        Line(new(left, bottom), new(left, top));
        Line(new(left, top), new(right, top));
        Line(new(right, top), new(right, bottom));
        Line(new(right, bottom), new(left, bottom));
    }

    private void AddEdge(Vector2 from, Vector2 to)
    {
        _min = Vector2.Min(_min, Vector2.Min(from, to));
        _max = Vector2.Max(_max, Vector2.Max(from, to));
        _edges.Add((from, to));
    }

    /// <summary>Notes for each row how much the area to the right of the edge changes; the sum along the row is the coverage.</summary>
    private void AddArea(Vector2 from, Vector2 to)
    {
        if (from.Y.Equals(to.Y)) return;
        var sign = 1f;
        if (from.Y > to.Y) (from, to, sign) = (to, from, -1);
        var slope = (to.X - from.X) / (to.Y - from.Y);
        var x = from.X;
        for (var y = (int)from.Y; y < Height && y < to.Y; y++)
        {
            var rise = MathF.Min(y + 1, to.Y) - MathF.Max(y, from.Y);
            var next = x + slope * rise;
            var (left, right) = x < next ? (x, next) : (next, x);
            var row = _area.AsSpan(y * _stride, _stride);
            var part = rise * sign;
            var first = Math.Max(0, (int)left);
            var last = Math.Min((int)MathF.Ceiling(right), Width + 1);
            if (last <= first + 1)
            {
                var inside = (left + right) / 2 - first;
                row[first] += part * (1 - inside);
                row[first + 1] += part * inside;
            }
            else
            {
                // The edge crosses several pixels: the covered share of each is the area right of it.
                var perPixel = 1 / (right - left);
                var covered = 0f;
                for (var i = first; i < last; i++)
                {
                    var a = MathF.Max(left, i);
                    var b = MathF.Min(right, i + 1);
                    var share = (b - a) * perPixel * (i + 1 - (a + b) / 2) + (a - left) * perPixel;
                    row[i] += part * (share - covered);
                    covered = share;
                }
                row[last] += part * (1 - covered);
            }
            x = next;
        }
    }

    private void SumUp()
    {
        for (var y = 0; y < Height; y++)
        {
            var sum = 0f;
            foreach (ref var value in _area.AsSpan(y * _stride, _stride))
            {
                sum += value;
                value = MathF.Min(MathF.Abs(sum), 1);
            }
        }
    }

    private void Blur(int reach)
    {
        if (_blurred.Length < _area.Length) _blurred = new float[_area.Length];
        for (var pass = 0; pass < 2; pass++)
        {
            for (var y = 0; y < Height; y++) Mean(_area, _blurred, y * _stride, 1, Width, reach);
            for (var x = 0; x < Width; x++) Mean(_blurred, _area, x, _stride, Height, reach);
        }
    }

    private static void Mean(float[] from, float[] to, int start, int step, int count, int reach)
    {
        var sum = 0f;
        for (var i = 0; i < Math.Min(reach, count); i++) sum += from[start + i * step];
        for (var i = 0; i < count; i++)
        {
            if (i + reach < count) sum += from[start + (i + reach) * step];
            if (i - reach - 1 >= 0) sum -= from[start + (i - reach - 1) * step];
            to[start + i * step] = sum / (2 * reach + 1);
        }
    }
}
