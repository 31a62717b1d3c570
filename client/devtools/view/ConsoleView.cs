/// <summary>The console as one sees it: it slides in from below and takes what is typed.</summary>
public sealed class ConsoleView : Component
{
    private const double SlideTime = 0.2;
    private const float Below = -600;

    private readonly CommandHistory _history = new();
    private Box card = null!;
    private ConsoleOutput output = null!;
    private CommandHints hints = null!;
    private TextEntry entry = null!;
    /// <summary>
    /// The height at which the card rests when open. OnCreated reads it from the layout before it
    /// moves the card down to Below, so those two steps must keep their order.
    /// </summary>
    private float _place;
    /// <summary>
    /// Set by ShowOutput and cleared by OnFrame once the output is rebuilt. While the console is
    /// closed it stays set, so lines printed meanwhile appear after the next opening.
    /// </summary>
    private bool _hasNews;

    public bool IsOpen { get; private set; }

    public void Toggle()
    {
        IsOpen = !IsOpen;
        Tweens.Kill(card);
        // The card is switched off only when the slide has ended. IsOpen is read at that moment,
        // not when the slide began.
        card.Rect.TweenAnchoredY(IsOpen ? _place : Below, SlideTime).Ease(Ease.OutCubic).Unscaled().For(card)
            .OnComplete(() => card.Object.SetActive(IsOpen));
        if (IsOpen) Open();
        else if (entry.IsFocused) Selection.Current = null;
    }

    protected override void OnCreated()
    {
        Object.SurvivesLoads = true;
        _place = card.Rect.AnchoredPosition.Y;
        card.Rect.AnchoredPosition = new(card.Rect.AnchoredPosition.X, Below);
        card.Object.SetActive(false);
        entry.TakesKey = TakeKey;
        entry.OnChanged.Add(hints.Show);
        hints.OnChosen.Add(command => Write(command.Name + " "));
        ConsoleLog.OnPrinted.Add(ShowOutput);
    }

    protected override void OnFrame()
    {
        if (!_hasNews || !IsOpen) return;
        _hasNews = false;
        output.Show();
    }

    /// <summary>
    /// ConsoleLog holds this view's handler, so it must be taken off when the view goes.
    /// </summary>
    protected override void OnDestroyed() => ConsoleLog.OnPrinted.Remove(ShowOutput);

    private void Open()
    {
        // The card must be active before Write gives the entry focus.
        card.Object.SetActive(true);
        ConsoleLog.Print($"Quillmere build {BuildVersion.Revision}");
        Write("");
        hints.Show("");
    }

    // A script may print thousands of lines in one frame.
    private void ShowOutput(string text) => _hasNews = true;

    private bool TakeKey(Key key)
    {
        switch (key)
        {
            case Key.Enter or Key.PadEnter: Submit(); break;
            case Key.Escape: Toggle(); break;
            // Without a completion the text stays as it is, and only the caret goes to the end.
            case Key.Tab: Write(hints.Complete(entry.Value) ?? entry.Value); break;
            case Key.Up: Write(_history.Step(-1, entry.Value)); break;
            case Key.Down: Write(_history.Step(1, entry.Value)); break;
            // Scrolls by 0.8 of the visible height, so a fifth of the rows stays in sight: of 500
            // units, 100 remain.
            case Key.PageUp: output.Scroll(0.8f); break;
            case Key.PageDown: output.Scroll(-0.8f); break;
        }
        return true;
    }

    private void Submit()
    {
        var line = entry.Value.Trim();
        if (line.Length == 0) return;
        _history.Add(line);
        Write("");
        ConsoleController.Submit(line);
    }

    /// <summary>
    /// CopyAll and Clear pass the text that is already there, just to bring focus and caret back to
    /// the entry.
    /// </summary>
    private void Write(string line)
    {
        entry.Focus();
        entry.Value = line;
        entry.MoveToEnd();
    }

    private void CopyAll()
    {
        Clipboard.Text = string.Join('\n', ConsoleLog.Lines.Select(line => line.Text));
        Write(entry.Value);
    }

    private void Clear()
    {
        ConsoleLog.Clear();
        Write(entry.Value);
    }
}
