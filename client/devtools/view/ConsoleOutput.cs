using VirtualList;

/// <summary>What the console has said, broken into rows. A press on one copies its line.</summary>
public sealed class ConsoleOutput : Component
{
    private readonly List<ConsoleRow.Content> _rows = [];
    private VirtualVerticalList rows = null!;
    private Text measure = null!;

    public void Show()
    {
        _rows.Clear();
        foreach (var line in ConsoleLog.Lines)
        {
            measure.Value = line.Text;
            for (var i = 0; i < Math.Max(1, measure.LineCount); i++)
            {
                var text = line.Text.Length == 0 ? "" : measure.GetLine(i) is var part ? line.Text[part.Start..part.End] : "";
                _rows.Add(new(text, line));
            }
        }
        rows.SetSourceAndCenterOn(new SimpleSource<ConsoleRow.Content, ConsoleRow>(_rows), _rows.Count - 1);
    }

    /// <summary>By shares of what is seen, upwards when positive.</summary>
    public void Scroll(float pages)
    {
        var hidden = rows.scrollRect.Content!.Height - Rect.Height;
        if (hidden > 0) rows.scrollRect.VerticalPosition = Math.Clamp(rows.scrollRect.VerticalPosition + pages * Rect.Height / hidden, 0, 1);
    }

    protected override void OnRectChanged()
    {
        if (IsRunning) Show();
    }
}
