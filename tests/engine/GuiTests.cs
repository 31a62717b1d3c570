/*
 * Drives the immediate-mode GUI from outside: a component calls a Draw delegate in each frame, the
 * calls in it become scene elements, and a simulated player clicks, types and drags on those.
 * State lives in locals that the delegate captures, so what one frame answers decides what the
 * next one draws. Frames have to pass between a change and its check, because elements come,
 * change and go only as Draw runs.
 */
namespace Tests;

public class GuiTests : EngineTest
{
    private readonly Player _player;
    private readonly Tool _tool;

    public GuiTests()
    {
        _player = new();
        _tool = new SceneObject("tool").Add<Tool>();
    }

    [Fact]
    public void CallsBecomeElementsThatAnswer()
    {
        var (clicks, isOn, text) = (0, false, "5");
        _tool.Draw = () =>
        {
            using (Gui.Area(100, 100, 400, 600))
            {
                Gui.Label("Refresh:");
                using (Gui.Row())
                {
                    if (Gui.Button("Go", 100)) clicks++;
                    isOn = Gui.Toggle(isOn, "More");
                }
                if (isOn) text = Gui.TextField(text);
            }
        };
        Frames(2);
        _player.Click(Find<Button>());
        Frames(2);
        Assert.Equal(1, clicks);
        Assert.Null(SceneTree.FindFirst<TextEntry>());
        _player.Click(Find<Toggle>());
        Frames(2);
        Assert.True(isOn);
        _player.Click(Find<TextEntry>());
        // Control+A marks the old 5, so that the typing replaces it instead of adding to it.
        _player.Press(Key.A, Key.LeftControl);
        _player.Type("42");
        _player.Press(Key.Enter);
        Frames(2);
        Assert.Equal("42", text);
        text = "7";
        Frames(2);
        Assert.Equal("7", Find<TextEntry>().Value);

        // Elements live only as long as calls ask for them: without a Draw even their root goes.
        _tool.Draw = null;
        Frames(2);
        Assert.Null(SceneTree.Find("/Gui"));
    }

    [Fact]
    public void WindowsAreDraggedAndKnownByTheirTitle()
    {
        var (first, second) = (new Vector2(100, 100), new Vector2(600, 100));
        var hasFirst = true;
        _tool.Draw = () =>
        {
            if (hasFirst) using (Gui.Window("One", ref first, 300)) Gui.Label("1");
            using (Gui.Window("Two", ref second, 300)) Gui.TextField("");
        };
        Frames(2);
        var title = SceneTree.Find("/Gui/window:Two")!.Rect.WorldRect;
        // The drag goes 100 right and 50 down. World y points up but a window's y down, so (600,
        // 100) becomes (700, 150).
        _player.Drag(new Vector2(title.Center.X, title.Top - 15), new Vector2(title.Center.X + 100, title.Top - 65));
        Frames();
        Assert.Equal((700f, 150f), (second.X, second.Y));
        Assert.Equal((100f, 100f), (first.X, first.Y));

        var field = Find<TextEntry>();
        // Two is now the first window drawn, yet has to keep the very same field: windows are
        // matched by title, not by the order of calls.
        hasFirst = false;
        Frames(2);
        Assert.Equal(field, Find<TextEntry>());
    }

    [Fact]
    public void LongListsMakeOnlyTheRowsInView()
    {
        var (items, chosen) = (Enumerable.Range(0, 5000).Select(i => $"Row {i}").ToArray(), new List<string>());
        _tool.Draw = () =>
        {
            using (Gui.Area(100, 100, 400, 270)) Gui.List(items, item => { if (Gui.Choice(item)) chosen.Add(item); });
        };
        Frames(3);
        var view = Find<ScrollView>();
        Assert.InRange(view.Object.GetAllInChildren<Button>().Count, 10, 12);
        // Position 0 is the lower end, so the last button made shows row 4999.
        view.VerticalPosition = 0;
        Frames(3);
        _player.Click(view.Object.GetAllInChildren<Button>()[^1]);
        Assert.Equal(["Row 4999"], chosen);

        // The list glides on by one row between what the player sees and the click.
        view.Content!.AnchoredPosition = new(0, 10 * Gui.RowHeight + 2);
        Frames(2);
        _player.MoveTo(view.Object.GetAllInChildren<Button>().Find(button => button.Text == "Row 14")!.Object);
        _player.Press();
        // At 10 rows + 2 the topmost row in view is 10, at 10 rows - 2 it is 9, while the pointer
        // stays over row 14. The press has to stay with its item, whichever button shows it.
        view.Content.AnchoredPosition = new(0, 10 * Gui.RowHeight - 2);
        _player.Release();
        Assert.Equal("Row 14", chosen[^1]);
    }

    private static T Find<T>() where T : class => SceneTree.FindFirst<T>() ?? throw new InvalidOperationException($"There is no {typeof(T).Name}");

    private sealed class Tool : Component
    {
        public Action? Draw { get; set; }

        protected override void OnFrame() => Draw?.Invoke();
    }
}
