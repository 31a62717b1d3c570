/// <summary>
/// What is said in a chat, the newest at the bottom. Only the latest lines are made at once; those before come when somebody
/// scrolls up to them.
/// </summary>
public sealed class ChatTalk : Component
{
    private const int MadeAtOnce = 10;
    private const int MadeLater = 4;
    private const int Most = 100;
    private const float Ahead = 300;

    private readonly Stack<ChatLine> _earlier = [];
    private ScrollView view = null!;
    private SceneObject rows = null!;

    public int Count => _earlier.Count + rows.Children.Count;

    public void Clear()
    {
        _earlier.Clear();
        rows.ClearChildren();
        view.Stop();
        view.VerticalPosition = 0;
    }

    /// <param name="isNew">Whether they have just been said, and come in one by one.</param>
    public void Add(IReadOnlyList<ChatLine> lines, bool isNew)
    {
        var first = isNew ? 0 : Math.Max(0, lines.Count - MadeAtOnce);
        for (var i = 0; i < lines.Count; i++)
        {
            if (i < first)
            {
                _earlier.Push(lines[i]);
                continue;
            }
            var row = Make(lines[i]);
            if (!isNew) continue;
            // It has to know its place before it can move there.
            Layout.Force(rows.Rect);
            row.Enter();
        }
        while (_earlier.Count == 0 && rows.Children.Count > Most) rows.Children[0].DestroyNow();
        if (isNew && lines.Any(line => line.IsOwn)) view.VerticalPosition = 0;
    }

    protected override void OnLateFrame()
    {
        if (_earlier.Count == 0 || view.Content is not { } content || content.Height - view.Rect.Height + content.AnchoredPosition.Y > Ahead) return;
        for (var i = 0; i < MadeLater && _earlier.TryPop(out var line); i++) Make(line).Object.SiblingIndex = 0;
    }

    private ChatContentRow Make(ChatLine line)
    {
        var row = Templates.Create<ChatContentRow>(line.IsOwn ? "ChatOwnLine" : "ChatLine", rows);
        row.Set(line);
        return row;
    }
}
