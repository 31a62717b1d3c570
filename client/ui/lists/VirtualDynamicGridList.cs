namespace VirtualList;

/// <summary>Lines of different lengths, each as long as the longest of its cells. The source says how large they are.</summary>
public sealed class VirtualDynamicGridList : AbstractGridList
{
    private readonly List<(float Start, float Length)> _lineData = [];
    private float _otherAxisSize;

    protected override void OnInvalidate()
    {
        var (along, across) = (ScrollAxis, 1 - ScrollAxis);
        _lineData.Clear();
        var end = PaddingForAxis(along);
        if (ItemCount > 0 && PrefabDimensionsSource is { } sizes)
        {
            _otherAxisSize = sizes.DimensionsForPrefabAt(0)[across];
            for (var line = 0; line < LineCount; line++)
            {
                var length = 0f;
                for (var i = line * limit; i < Math.Min((line + 1) * limit, ItemCount); i++)
                    length = MathF.Max(length, sizes.DimensionsForPrefabAt(i)[along]);
                if (line > 0) end += spacing[along];
                _lineData.Add((end, length));
                end += length;
            }
        }
        // The room behind the last line is as much as before the first.
        SetContentLength(end + PaddingForAxis(along) + PaddingBehind(along));
    }

    protected override void PositionCell(SceneObject view, int index)
    {
        var (along, across) = (ScrollAxis, 1 - ScrollAxis);
        if (PrefabDimensionsSource is not { } sizes) return;
        view.Rect.Place(along, _lineData[index / limit].Start, sizes.DimensionsForPrefabAt(index)[along]);
        view.Rect.Place(across, PaddingForAxis(across) + (_otherAxisSize + spacing[across]) * (index % limit), _otherAxisSize);
    }

    protected override (int, int) CalculateRawIndices(Rect window)
    {
        var start = window.Min[ScrollAxis] - PaddingForAxis(ScrollAxis);
        return (limit * Math.Max(FirstLineAfter(start) - 1, 0), limit * FirstLineAfter(start + window.Size[ScrollAxis]));
    }

    protected override Vector2 GetCenteredScrollPosition(int index)
    {
        if (index / limit >= _lineData.Count) return Vector2.Zero;
        var (start, length) = _lineData[index / limit];
        return Center(start, length);
    }

    /// <summary>The first line that begins beyond a place; the number of lines when none does.</summary>
    private int FirstLineAfter(float place)
    {
        var (low, high) = (0, _lineData.Count);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (_lineData[middle].Start > place) high = middle;
            else low = middle + 1;
        }
        return low;
    }
}
