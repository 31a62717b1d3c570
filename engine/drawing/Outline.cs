using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The closed outline of a shape without dents, clockwise. Made for being filled again and again.</summary>
internal sealed class Outline
{
    // Points closer than this are one.
    private const float Nearness = 0.01f;

    private readonly List<Vector2> _points = [];
    private readonly List<Vector2> _scratch = [];

    /// <summary>Where each point goes when the outline shrinks by one unit.</summary>
    private readonly List<Vector2> _inward = [];

    public int Count => _points.Count;
    public Vector2 this[int index] => _points[index];

    /// <summary>A rectangle with some corners cut off.</summary>
    public void SetCut(Rect rect, float cut, Corners corners)
    {
        _points.Clear();
        cut = Math.Clamp(cut, 0, Math.Min(rect.Width, rect.Height));
        Corner(new(rect.Left, rect.Top), new(0, -cut), new(cut, 0), (corners & Corners.TopLeft) != 0);
        Corner(new(rect.Right, rect.Top), new(-cut, 0), new(0, -cut), (corners & Corners.TopRight) != 0);
        Corner(new(rect.Right, rect.Bottom), new(0, cut), new(-cut, 0), (corners & Corners.BottomRight) != 0);
        Corner(new(rect.Left, rect.Bottom), new(cut, 0), new(0, cut), (corners & Corners.BottomLeft) != 0);
    }

    /// <summary>A rectangle with round corners; half its height makes a pill, a square becomes a circle.</summary>
    public void SetRound(Rect rect, float radius, Corners corners, float pixelSize)
    {
        _points.Clear();
        radius = Math.Clamp(radius, 0, Math.Min(rect.Width, rect.Height) / 2);
        // So many steps that no chord leaves the circle by more than a tenth of a pixel.
        var steps = Math.Clamp((int)MathF.Ceiling(MathF.PI / 4 * MathF.Sqrt(radius / pixelSize / 0.2f)), 2, 24);
        for (var corner = 0; corner < 4; corner++)
        {
            var at = new Vector2(corner is 1 or 2 ? rect.Right : rect.Left, corner < 2 ? rect.Top : rect.Bottom);
            if (((int)corners >> corner & 1) == 0 || radius < Nearness)
            {
                Add(at);
                continue;
            }
            var center = at + new Vector2(corner is 1 or 2 ? -radius : radius, corner < 2 ? -radius : radius);
            for (var i = 0; i <= steps; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI - (corner + i / (float)steps) * MathF.PI / 2);
                Add(center + new Vector2(cos, sin) * radius);
            }
        }
    }

    /// <summary>Takes away what lies beyond a line: where the direction times the point is above the limit.</summary>
    public void Clip(Vector2 direction, float limit) => Divide(direction, limit, true);

    /// <summary>Adds points where a line crosses, so that colours can have a stop there.</summary>
    public void Split(Vector2 direction, float limit) => Divide(direction, limit, false);

    /// <summary>Prepares <see cref="Inset"/> once the points are final.</summary>
    public void Finish()
    {
        if (_points.Count > 1 && Vector2.Distance(_points[0], _points[^1]) < Nearness) _points.RemoveAt(_points.Count - 1);
        _inward.Clear();
        for (var i = 0; i < _points.Count; i++)
        {
            var before = Inward(_points[i == 0 ? ^1 : i - 1], _points[i]);
            var after = Inward(_points[i], _points[i + 1 == _points.Count ? 0 : i + 1]);
            _inward.Add((before + after) / Math.Max(0.2f, 1 + Vector2.Dot(before, after)));
        }
    }

    /// <summary>As <see cref="Finish"/>, for an outline that is only made larger: its corners become arcs.</summary>
    public void FinishRound()
    {
        const float arcStep = MathF.PI / 8;
        Finish();
        _scratch.Clear();
        _scratch.AddRange(CollectionsMarshal.AsSpan(_points));
        _points.Clear();
        _inward.Clear();
        for (var i = 0; i < _scratch.Count; i++)
        {
            var before = Inward(_scratch[i == 0 ? ^1 : i - 1], _scratch[i]);
            var after = Inward(_scratch[i], _scratch[i + 1 == _scratch.Count ? 0 : i + 1]);
            var turn = MathF.Acos(Math.Clamp(Vector2.Dot(before, after), -1, 1));
            // What is round already needs no more points.
            var steps = turn <= arcStep ? 0 : (int)MathF.Ceiling(turn / arcStep - 0.01f);
            for (var step = 0; step <= steps; step++)
            {
                _points.Add(_scratch[i]);
                _inward.Add(Vector2.Lerp(before, after, steps == 0 ? 0.5f : (float)step / steps).Normalized);
            }
        }
    }

    /// <summary>A point of the outline made smaller by so much, or larger when negative.</summary>
    public Vector2 Inset(int index, float by) => _points[index] + _inward[index] * by;

    private static Vector2 Inward(Vector2 from, Vector2 to)
    {
        var along = (to - from).Normalized;
        return new(along.Y, -along.X);
    }

    private void Corner(Vector2 at, Vector2 before, Vector2 after, bool isCut)
    {
        if (isCut)
        {
            Add(at + before);
            Add(at + after);
        }
        else Add(at);
    }

    private void Add(Vector2 point)
    {
        if (_points.Count == 0 || Vector2.Distance(_points[^1], point) >= Nearness) _points.Add(point);
    }

    private void Divide(Vector2 direction, float limit, bool cutsOff)
    {
        _scratch.Clear();
        _scratch.AddRange(CollectionsMarshal.AsSpan(_points));
        _points.Clear();
        for (var i = 0; i < _scratch.Count; i++)
        {
            var (a, b) = (_scratch[i], _scratch[i + 1 == _scratch.Count ? 0 : i + 1]);
            var (beyondA, beyondB) = (Vector2.Dot(direction, a) - limit, Vector2.Dot(direction, b) - limit);
            if (!cutsOff || beyondA <= 0) Add(a);
            if (beyondA * beyondB < 0) Add(a + (b - a) * (beyondA / (beyondA - beyondB)));
        }
    }
}
