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
/// Places count in canvas units from the upper left of the window. Grey and square as they are, nobody takes them for the game.
/// </summary>
public static partial class Gui
{
    /// <summary>The height of a row, and of whatever can be pressed.</summary>
    public const float RowHeight = 27;

    private const float TitleHeight = 32;

    // Over the whole game, and below the console, which opens and closes such windows.
    private const int Order = 30_000;

    private static readonly Stack<GuiNode> _open = new();
    private static GuiNode? _root;

    /// <summary>The colour of the texts that follow in this frame.</summary>
    public static Color Color { get; set; } = Color.White;

    /// <summary>The size of letters that follow in this frame.</summary>
    public static float TextSize { get; set; } = 18;

    /// <summary>The weight of letters that follow in this frame: 500 for text, 700 for what counts.</summary>
    public static int Weight { get; set; } = 500;

    /// <summary>The size of the whole window.</summary>
    public static Vector2 Size => Engine.Window.Size / Canvas.Scale;

    /// <summary>A part of the window whose elements stand one below the other. A ground behind them keeps the pointer from what lies below.</summary>
    public static GuiScope Area(float left, float top, float width, float height, Color ground = default)
    {
        var node = Root.Next("area", static n =>
        {
            n.Object.Add<Box>();
            SetUp(n.Object.Add<Column>(), 4);
        });
        var box = node.Object.Get<Box>()!;
        (box.Color, box.CatchesPointer) = (ground, ground.A > 0);
        Place(node.Object.Rect, left, top, width, height);
        return Open(node);
    }

    /// <summary>A titled window that the player can drag; it is as high as it needs to be.</summary>
    public static GuiScope Window(string title, ref Vector2 place, float width)
    {
        var node = Root.Next("window:" + title, static n =>
        {
            Frame(n.Object, _ground);
            n.Object.Add<GuiWindow>();
            var column = n.Object.Add<Column>();
            SetUp(column, 4);
            column.Padding = new(16, TitleHeight + 8, 16, 14);
            n.Object.Add<FitContent>();
            MakeTitle(n);
        });
        var window = node.Object.Get<GuiWindow>()!;
        place += window.Way;
        window.Way = Vector2.Zero;
        // Its title can always be taken hold of, also after the game's own window has shrunk.
        place = Vector2.Max(new(TitleHeight * 2 - width, 0), Vector2.Min(place, Size - new Vector2(TitleHeight * 2, TitleHeight)));
        Place(node.Object.Rect, place.X, place.Y, width, node.Object.Rect.Height);
        (window.Title!.Value, window.Title.Color) = (title, Color);
        return Open(node);
    }

    /// <summary>Elements side by side.</summary>
    public static GuiScope Row() => Open(Parent.Next("row", static n =>
    {
        n.Object.Add<LayoutElement>().MinHeight = RowHeight;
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
            (view.VerticalBar!.Color, view.VerticalBar.LitColor) = (_edge, _muted);
            SetUp(view.Content!.Object.Add<Column>(), 2);
            view.Content.Object.Add<FitContent>();
            n.Inside = view.Content.Object;
        });
        var size = node.Object.Get<LayoutElement>()!;
        FillWidth(size);
        (size.Height, size.MinHeight, size.Grow) = (height > 0 ? height : -1, 0, height > 0 ? 0 : 1);
        return Open(node);
    }

    /// <summary>Scrolls any number of rows, each for one of the items. Only those in view are asked for.</summary>
    public static void List<T>(IReadOnlyList<T> items, Action<T> show, float height = 0)
    {
        using var scroll = Scroll(height);
        var node = Parent;
        var view = node.Object.Get<ScrollView>()!;
        var count = Math.Min(items.Count, (int)(node.Object.Rect.Height / RowHeight) + 2);
        // What was pressed is a row of the last frame, though the list may have moved on.
        if (!node.IsTouchedWithin) node.FirstRow = (int)(view.Content!.AnchoredPosition.Y / RowHeight);
        var first = Math.Clamp(node.FirstRow, 0, items.Count - count);
        var column = view.Content!.Object.Get<Column>()!;
        (column.Gap, column.Padding) = (0, new(0, first * RowHeight, 0, (items.Count - first - count) * RowHeight));
        for (var i = first; i < first + count; i++)
        {
            using var row = Row();
            var size = Parent.Object.Get<LayoutElement>()!;
            FillWidth(size);
            size.Height = RowHeight;
            show(items[i]);
        }
    }

    /// <summary>Leaves room in the direction of the row or column.</summary>
    public static void Space(float size)
    {
        var isInRow = Parent.Inside.Get<Row>() is not null;
        var element = Parent.Next("space", static n => n.Object.Add<LayoutElement>()).Object.Get<LayoutElement>()!;
        (element.Width, element.Height) = (isInRow ? size : 0, isInRow ? 0 : size);
    }

    /// <summary>A plain rectangle behind what follows.</summary>
    public static void Box(float left, float top, float width, float height, Color color)
    {
        var node = Root.Next("box", static n => n.Object.Add<Box>());
        Place(node.Object.Rect, left, top, width, height);
        node.Object.Get<Box>()!.Color = color;
    }

    /// <summary>A thin line along the upper edge of the row that is open.</summary>
    public static void Line()
    {
        Parent.Next("line", static n =>
        {
            n.Object.Add<LayoutElement>().Ignore = true;
            var line = n.Object.Add<Box>();
            (line.Color, line.CatchesPointer) = (_edge, false);
            (line.Rect.AnchorMin, line.Rect.AnchorMax, line.Rect.Pivot) = (Vector2.Up, Vector2.One, Vector2.Up);
            (line.Rect.SizeDelta, line.Rect.AnchoredPosition) = (new(0, 1), Vector2.Zero);
        });
    }

    /// <summary>A text; a width of 0 takes what it needs.</summary>
    public static void Label(string text, float width = 0)
    {
        var node = Parent.Next("label", static n =>
        {
            n.Object.Add<LayoutElement>();
            MakeText(n.Object.Add<Text>());
        });
        Write(node.Object.Get<Text>()!, text, Color);
        SetWidth(node, width);
    }

    /// <summary>A text with a line through it, for what is gone.</summary>
    public static void Struck(string text)
    {
        var node = Parent.Next("struck", static n =>
        {
            n.Object.Add<LayoutElement>();
            MakeText(n.Object.Add<Text>());
            var line = new SceneObject("line", n.Object).Add<Box>();
            line.CatchesPointer = false;
            (line.Rect.AnchorMin, line.Rect.AnchorMax, line.Rect.SizeDelta) = (new(0, 0.5f), new(1, 0.5f), new(0, 1));
        });
        Write(node.Object.Get<Text>()!, text, Color);
        node.Object.GetInChildren<Box>()!.Color = Color;
    }

    /// <summary>Shows a button. True in the frame after it was clicked.</summary>
    public static bool Button(string text, float width = 0)
    {
        var node = Parent.Next("button", static n =>
        {
            Frame(n.Object, _key);
            MakeButton(n, 12, new(_key, _lit, _edge, _key, _ground));
        });
        var shown = node.Object.Get<Button>()!;
        shown.TextColor = Color;
        Write(shown.Label!, text, Color);
        SetWidth(node, width);
        return TakeTouch(node);
    }

    /// <summary>A text that can be pressed, such as the name of something in a list; a width of 0 takes the room that is left.</summary>
    public static bool Choice(string text, bool isChosen = false, float width = 0)
    {
        var node = Parent.Next("choice", static n =>
        {
            n.Object.Add<Box>();
            MakeButton(n, 4, default);
        });
        var shown = node.Object.Get<Button>()!;
        shown.Colors = isChosen ? _chosen : _free;
        shown.Interactable = text.Length > 0;
        shown.TextColor = isChosen ? Color.Black : Color;
        Write(shown.Label!, text, shown.TextColor, isChosen ? 700 : Weight);
        var size = node.Object.Get<LayoutElement>()!;
        (size.Width, size.Grow) = (width, width > 0 ? 0 : 1);
        return TakeTouch(node);
    }

    /// <summary>Shows a toggle, and gives its state after what the player did to it.</summary>
    public static bool Toggle(bool isOn, string text = "", float width = 0)
    {
        var node = Parent.Next("toggle", static n =>
        {
            n.Object.Add<LayoutElement>().Height = RowHeight;
            MakeToggle(n);
        });
        var shown = node.Object.Get<Toggle>()!;
        shown.Label!.Object.SetActive(text.Length > 0);
        Write(shown.Label, text, Color);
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
            n.Object.Add<LayoutElement>().Height = RowHeight;
            Frame(n.Object, _ground);
            var entry = n.Object.Add<TextEntry>();
            entry.Colors = new(_ground, _ground, _ground, _ground, _ground);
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
        ResetLook();
        if (!_root.IsEmpty) return;
        _root.Object.DestroyNow();
        _root = null;
    }

    internal static void Reset()
    {
        _open.Clear();
        _root = null;
        ResetLook();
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

    private static void ResetLook() => (Color, TextSize, Weight) = (Color.White, 18, 500);

    private static void SetUp(LinearGroup group, float gap) => (group.Gap, group.Align) = (gap, Align.Start);

    private static void SetWidth(GuiNode node, float width) => node.Object.Get<LayoutElement>()!.Width = width > 0 ? width : -1;

    // As wide as there is room.
    private static void FillWidth(LayoutElement size) => (size.Width, size.MinWidth) = (Size.X, 0);

    private static void Place(RectTransform rect, float left, float top, float width, float height)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Up, Vector2.Up, Vector2.Up);
        (rect.SizeDelta, rect.AnchoredPosition) = (new(width, height), new(left, -top));
    }
}
