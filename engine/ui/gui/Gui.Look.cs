/*
 * Puts boxes, texts and widgets on scene objects to give window titles, buttons and toggles one
 * dark look. The Make methods for these build the parts of a node and pass its texts through
 * MakeText for their shared behaviour, while Write sets what a text says and its font. Clicks and
 * changes are not acted on here: the handlers only set IsTouched on the node.
 */
namespace Engine;

/// <remarks>How the elements look.</remarks>
public static partial class Gui
{
    private static readonly Color _ground = Color.Parse("#101010");
    private static readonly Color _key = Color.Parse("#2E2E2E");
    private static readonly Color _lit = Color.Parse("#454545");
    private static readonly Color _edge = Color.Parse("#6A6A6A");
    private static readonly Color _muted = Color.Parse("#A8A8A8");

    private static readonly WidgetColors _free = new(Color.Clear, Color.White.WithAlpha(0.12f), Color.White.WithAlpha(0.3f), Color.Clear, Color.Clear) { FadeTime = 0 };
    /// <summary>
    /// All five colours are the same white, so it makes no difference which one is picked.
    /// </summary>
    private static readonly WidgetColors _chosen = new(Color.White, Color.White, Color.White, Color.White, Color.White) { FadeTime = 0 };

    private static void Frame(SceneObject o, Color color)
    {
        var box = o.Add<Box>();
        (box.Color, box.Edge, box.EdgeColor) = (color, 1, _edge);
    }

    private static void MakeTitle(GuiNode window)
    {
        var bar = new SceneObject("title", window.Object).Add<Box>();
        (bar.Color, bar.CatchesPointer) = (_key, false);
        // The bar is placed by its own anchors along the top, so the layout has to pass it over.
        // In a window 300 wide it starts at 1 and is 298 wide, which leaves 1 free at each side.
        bar.Object.Add<LayoutElement>().Ignore = true;
        (bar.Rect.AnchorMin, bar.Rect.AnchorMax, bar.Rect.Pivot) = (Vector2.Up, Vector2.One, Vector2.Up);
        (bar.Rect.SizeDelta, bar.Rect.AnchoredPosition) = (new(-2, TitleHeight - 1), new(1, -1));
        var title = new SceneObject("text", bar.Object).Add<Text>();
        title.Rect.Fill();
        MakeText(title);
        (title.Align, title.Size, title.Weight) = (TextAlign.Center, 18, 600);
        // The window's object must already have its GuiWindow when this runs.
        window.Object.Get<GuiWindow>()!.Title = title;
    }

    private static void MakeButton(GuiNode node, float padding, WidgetColors colors)
    {
        var size = node.Object.Add<LayoutElement>();
        size.Height = RowHeight;
        var button = node.Object.Add<Button>();
        (button.Colors, button.Text) = (colors, " ");
        // The row is looked up only after the Button is added, and must exist by then. A padding
        // of 8 centres the label, one of 4 puts it at the start.
        var row = button.Object.Get<Row>()!;
        (row.Padding, row.Justify) = (new(padding, 0, padding, 0), padding > 4 ? Align.Center : Align.Start);
        var label = button.Label!;
        (label.Uppercase, label.LetterSpacing, label.MinSize) = (false, 0, 0);
        MakeText(label);
        button.OnClick.Add(() => node.IsTouched = true);
    }

    /// <summary>A small square, filled while it is on, and a text.</summary>
    private static void MakeToggle(GuiNode node)
    {
        var row = node.Object.Add<Row>();
        (row.Gap, row.Align) = (10, Align.Center);
        var square = new SceneObject("square", node.Object);
        Frame(square, _ground);
        square.Get<Box>()!.CatchesPointer = false;
        var size = square.Add<LayoutElement>();
        (size.Width, size.Height) = (18, 18);
        // Inactive at first, and handed to the toggle below as its mark. Its anchors stay at the
        // centre, so 10 within 18 leaves 4 on every side.
        var mark = new SceneObject("mark", square, active: false).Add<Box>();
        (mark.Color, mark.CatchesPointer, mark.Rect.Size) = (Color.White, false, new(10, 10));
        var label = new SceneObject("label", node.Object).Add<Text>();
        MakeText(label);
        node.Object.Add<Box>();
        var toggle = node.Object.Add<Toggle>();
        (toggle.Mark, toggle.Label, toggle.Colors) = (mark.Object, label, _free);
        toggle.OnChanged.Add(_ => node.IsTouched = true);
    }

    /// <summary>
    /// Plain keeps tags from being read, so a '&lt;' in a value shows as it stands. Without
    /// wrapping, a text that is too long ends with an ellipsis.
    /// </summary>
    private static void MakeText(Text text) => (text.Plain, text.Wrap, text.CatchesPointer, text.Overflow) = (true, false, false, TextOverflow.Ellipsis);

    /// <summary>
    /// A weight of 0 stands for the shared Weight.
    /// </summary>
    private static void Write(Text text, string value, Color color, int weight = 0) =>
        (text.Value, text.Color, text.Size, text.Weight) = (value, color, TextSize, weight > 0 ? weight : Weight);
}
