using VirtualList;

/// <summary>A row of the console's output.</summary>
public sealed class ConsoleRow : Component, IViewFor<ConsoleRow.Content>, IPointerClick
{
    private Box flash = null!;
    private Text label = null!;
    private ConsoleLine _line;

    public void Set(Content content)
    {
        _line = content.Line;
        label.Value = content.Text;
        label.Color = Theme.Color(_line.Kind switch
        {
            ConsoleLineKind.Typed => "accent",
            ConsoleLineKind.Trouble => "bad",
            _ => "text",
        });
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        Clipboard.Text = _line.Text;
        flash.Alpha = 0.4f;
        flash.TweenAlpha(0, 0.4).Unscaled();
    }

    /// <summary>What stands in the row, and the whole line that it is of.</summary>
    public readonly record struct Content(string Text, ConsoleLine Line);
}
