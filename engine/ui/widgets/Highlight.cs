namespace Engine;

/// <summary>The ground behind the selected part of a text.</summary>
internal sealed class Highlight : Graphic
{
    public Highlight() => CatchesPointer = false;

    public Text? Text { get; set; }

    public (int From, int To) Range
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkChanged();
        }
    }

    protected override void Build(Shape shape)
    {
        var (from, to) = Range;
        if (Text is null || from >= to) return;
        for (var i = 0; i < Text.LineCount; i++)
        {
            var line = Text.GetLine(i);
            if (line.End <= from || line.Start >= to) continue;
            var left = from <= line.Start ? line.Rect.Left : Text.CaretAt(from).Left;
            // The last character of a broken line ends where the next line begins, so the line's own end counts.
            var right = to >= line.End ? line.Rect.Right : Text.CaretAt(to).Left;
            shape.Quad(new(left, line.Rect.Bottom, MathF.Max(4, right - left), line.Rect.Height), Color);
        }
    }
}
