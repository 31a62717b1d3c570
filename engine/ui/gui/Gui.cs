namespace Engine;

/// <summary>
/// Quick interfaces for developer tools, on top of everything else. Whatever is to be seen is called for in every frame, from a
/// frame step or a routine, and what the player did is in the answer:
/// <code>
/// using (Gui.Window("Speed", ref _place, 300))
/// {
///     Gui.Label($"{Clock.Scale:0.0}");
///     if (Gui.Button("Faster")) Clock.Scale *= 2;
/// }
/// </code>
/// Places count in canvas units from the upper left of the window.
/// </summary>
public static class Gui
{
    private const float Height = 34;
    private const int Order = 30_000;

    private static readonly Stack<GuiNode> _open = new();
    private static GuiNode? _root;

    /// <summary>The colour of the texts that follow in this frame.</summary>
    public static Color Color { get; set; } = Color.White;

    /// <summary>The size of letters that follow in this frame.</summary>
    public static float TextSize { get; set; } = 18;

    /// <summary>The size of the whole window.</summary>
    public static Vector2 Size => Engine.Window.Size / Canvas.Scale;

    /// <summary>A part of the window whose elements stand one below the other.</summary>
    public static GuiScope Area(float left, float top, float width, float height)
    {
        var node = Root.Next("area", static n => SetUp(n.Object.Add<Column>(), 4));
        Place(node.Object.Rect, left, top, width, height);
        return Open(node);
    }

    /// <summary>A titled window that the player can drag; it is as high as it needs to be.</summary>
    public static GuiScope Window(string title, ref Vector2 place, float width)
    {
        var node = Root.Next("window:" + title, static n =>
        {
            var box = n.Object.Add<Box>();
            (box.Color, box.To, box.Edge, box.EdgeColor, box.Cut) = (Color.Parse("#10203AF2"), Color.Parse("#0A1428F2"), 1, Color.Parse("#57D3FF"), 10);
            n.Object.Add<GuiWindow>();
            var column = n.Object.Add<Column>();
            SetUp(column, 4);
            column.Padding = new(12, 8, 12, 12);
            n.Object.Add<FitContent>();
        });
        var window = node.Object.Get<GuiWindow>()!;
        place += window.Way;
        window.Way = Vector2.Zero;
        Place(node.Object.Rect, place.X, place.Y, width, node.Object.Rect.Height);
        var scope = Open(node);
        Label(title);
        return scope;
    }

    /// <summary>Elements side by side.</summary>
    public static GuiScope Row() => Open(Parent.Next("row", static n =>
    {
        var row = n.Object.Add<Row>();
        SetUp(row, 6);
        row.Align = Align.Center;
    }));

    /// <summary>Takes the room that is left and scrolls what does not fit; a height above 0 fixes it.</summary>
    public static GuiScope Scroll(float height = 0)
    {
        var node = Parent.Next("scroll", static n =>
        {
            n.Object.Add<LayoutElement>();
            var view = n.Object.Add<ScrollView>();
            SetUp(view.Content!.Object.Add<Column>(), 2);
            view.Content.Object.Add<FitContent>();
            n.Inside = view.Content.Object;
        });
        var size = node.Object.Get<LayoutElement>()!;
        // As wide as there is room.
        (size.Width, size.MinWidth) = (Size.X, 0);
        (size.Height, size.MinHeight, size.Grow) = (height > 0 ? height : -1, 0, height > 0 ? 0 : 1);
        return Open(node);
    }

    public static void Space(float size)
    {
        var element = Parent.Next("space", static n => n.Object.Add<LayoutElement>()).Object.Get<LayoutElement>()!;
        (element.Width, element.Height) = (size, size);
    }

    /// <summary>A plain rectangle behind what follows.</summary>
    public static void Box(float left, float top, float width, float height, Color color)
    {
        var node = Root.Next("box", static n => n.Object.Add<Box>());
        Place(node.Object.Rect, left, top, width, height);
        node.Object.Get<Box>()!.Color = color;
    }

    /// <summary>A text; a width of 0 takes what it needs.</summary>
    public static void Label(string text, float width = 0)
    {
        var node = Parent.Next("label", static n =>
        {
            n.Object.Add<LayoutElement>();
            var label = n.Object.Add<Text>();
            (label.Plain, label.Wrap, label.CatchesPointer) = (true, false, false);
        });
        var shown = node.Object.Get<Text>()!;
        (shown.Value, shown.Color, shown.Size) = (text, Color, TextSize);
        SetWidth(node, width);
    }

    /// <summary>Shows a button. True in the frame after it was clicked.</summary>
    public static bool Button(string text, float width = 0)
    {
        var node = Parent.Next("button", static n =>
        {
            var size = n.Object.Add<LayoutElement>();
            size.Height = Height;
            var button = n.Object.Add<Button>();
            button.TextSize = 18;
            button.Text = " ";
            (button.Label!.Uppercase, button.Label.Plain, button.Label.LetterSpacing) = (false, true, 0);
            button.Object.Get<Row>()!.Padding = new(10, 0, 10, 0);
            button.OnClick.Add(() => n.IsTouched = true);
        });
        var shown = node.Object.Get<Button>()!;
        (shown.Text, shown.TextColor) = (text, Color);
        SetWidth(node, width);
        return TakeTouch(node);
    }

    /// <summary>Shows a toggle, and gives its state after what the player did to it.</summary>
    public static bool Toggle(bool isOn, string text = "", float width = 0)
    {
        var node = Parent.Next("toggle", static n =>
        {
            n.Object.Add<LayoutElement>().Height = Height;
            var toggle = n.Object.Add<Toggle>();
            toggle.Object.Get<Row>()!.Padding = default;
            toggle.OnChanged.Add(_ => n.IsTouched = true);
        });
        var shown = node.Object.Get<Toggle>()!;
        shown.Text = text;
        if (shown.Label is { } label) (label.Size, label.Color) = (TextSize, Color);
        SetWidth(node, width);
        if (TakeTouch(node)) return shown.IsOn;
        shown.SetQuietly(isOn);
        return isOn;
    }

    /// <summary>Shows a text field, and gives the text as the player has it; while they type, theirs stands.</summary>
    public static string TextField(string text, float width = 0)
    {
        var node = Parent.Next("field", static n =>
        {
            n.Object.Add<LayoutElement>().Height = Height;
            var entry = n.Object.Add<TextEntry>();
            entry.Label!.Size = 18;
            entry.OnEditEnded.Add(_ => n.IsTouched = true);
        });
        var shown = node.Object.Get<TextEntry>()!;
        SetWidth(node, width > 0 ? width : 160);
        if (TakeTouch(node) || shown.IsFocused) return shown.Value;
        shown.SetQuietly(text);
        return text;
    }

    internal static void Close() => _open.Pop().Close();

    /// <summary>Removes the elements that nobody asked for in this frame.</summary>
    internal static void Step()
    {
        if (_root is null) return;
        // An exception may have left some scopes open.
        while (_open.Count > 0) Close();
        _root.Close();
        (Color, TextSize) = (Color.White, 18);
        if (!_root.IsEmpty) return;
        _root.Object.DestroyNow();
        _root = null;
    }

    internal static void Reset()
    {
        _open.Clear();
        (_root, Color, TextSize) = (null, Color.White, 18);
    }

    private static GuiNode Root
    {
        get
        {
            if (_root?.Object.Live() is not null) return _root;
            _root = new("gui", new SceneObject("Gui", isRect: true) { SurvivesLoads = true });
            _root.Object.Add<Canvas>().SortOrder = Order;
            return _root;
        }
    }

    /// <summary>The innermost open scope; loose elements stand at the upper left.</summary>
    private static GuiNode Parent
    {
        get
        {
            if (_open.Count == 0) Area(8, 8, Size.X - 16, Size.Y - 16);
            return _open.Peek();
        }
    }

    private static GuiScope Open(GuiNode node)
    {
        _open.Push(node);
        return default;
    }

    private static bool TakeTouch(GuiNode node)
    {
        var wasTouched = node.IsTouched;
        node.IsTouched = false;
        return wasTouched;
    }

    private static void SetUp(LinearGroup group, float gap) => (group.Gap, group.Align) = (gap, Align.Start);

    private static void SetWidth(GuiNode node, float width) => node.Object.Get<LayoutElement>()!.Width = width > 0 ? width : -1;

    private static void Place(RectTransform rect, float left, float top, float width, float height)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Up, Vector2.Up, Vector2.Up);
        (rect.SizeDelta, rect.AnchoredPosition) = (new(width, height), new(left, -top));
    }
}
