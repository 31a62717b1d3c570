/*
 * These tests use the widgets of the interface as a person would: buttons, toggles, sliders,
 * menus, text entries and things to drag. A Player moves, clicks, holds and drags on a canvas set
 * up for each test, and the widgets' events write into _heard, which shows what was told and in
 * which order. Frames in between let layouts settle and colours fade. The helper Add puts a widget
 * of a given place and size right under the canvas.
 */
using System.Globalization;

namespace Tests;

public class WidgetTests : EngineTest
{
    private readonly Player _player;
    private readonly SceneObject _root;
    private readonly List<string> _heard = [];

    public WidgetTests()
    {
        _player = new();
        _root = new("root", isRect: true);
        _root.Add<Canvas>();
    }

    [Fact]
    public void AButtonSwallowsTapsItCannotTakeButLetsThemThroughWhenOff()
    {
        var row = Add<Button>(0, 0, 600, 200);
        row.OnClick.Add(() => _heard.Add("row"));
        var button = new SceneObject("button", row.Object).Add<Button>();
        button.OnClick.Add(() => _heard.Add("button"));
        _player.Click(button);
        // A button that can't be used still takes the click, so the row under it hears nothing.
        // Only with Enabled off does the click fall through to the row.
        button.Interactable = false;
        _player.Click(button);
        Assert.Equal(["button"], _heard);
        button.Enabled = false;
        _player.Click(button);
        Assert.Equal(["button", "row"], _heard);

        var group = row.Object.Add<CanvasGroup>();
        // The group lies on the row's own object and disables it from there, so the count of 2
        // must not grow.
        group.Interactable = false;
        Assert.Equal(WidgetState.Disabled, row.State);
        _player.Click(row.Object);
        Assert.Equal(2, _heard.Count);
    }

    [Fact]
    public void ACaptionThatComesLateLooksLikeItsButton()
    {
        var button = Add<Button>(0, 0, 200, 80);
        button.DisabledTextColor = Color.White;
        button.TextColor = Color.Black;
        button.Interactable = false;
        // The colours settle while there is no caption yet. The label that SetKey brings must take
        // on the disabled colour, though no change of state follows.
        Frames(60);
        button.SetKey("late");
        Frames(60);
        Assert.Equal(Color.White, button.Label!.Color);
    }

    [Fact]
    public void ASlidersHandleCanBeTakenWhereItStandsOut()
    {
        var slider = Add<Slider>(0, 0, 240, 40);
        Frames();
        var knob = slider.Handle!.WorldRect;
        // The grip is 4 in from the knob's left edge, and the drag ends at the slider's centre,
        // which must mean half.
        _player.Drag(new Vector2(knob.Left + 4, knob.Center.Y), slider.Rect.WorldRect.Center);
        Assert.Equal(0.5f, slider.Share, 0.01f);
    }

    [Fact]
    public void TheKeysOfTheWholeScreenPressNothingElse()
    {
        var field = Add<TextEntry>(0, 0, 400, 60);
        field.OnEditEnded.Add(end => _heard.Add($"{end.ByEnter}"));
        _player.Click(field);
        // Enter together with Alt fills the screen, and F11 turns that back. Neither may end the
        // edit in the focused field, which only the plain Enter does.
        _player.Press(Key.Enter, Key.LeftAlt);
        Assert.Equal((true, 1), (WholeScreen.IsFilled, Preferences.GetInt("window_fills_screen")));
        _player.Press(Key.F11);
        Assert.Equal((false, 0), (WholeScreen.IsFilled, Preferences.GetInt("window_fills_screen")));
        Assert.Empty(_heard);
        _player.Press(Key.Enter);
        Assert.Equal(["True"], _heard);
    }

    [Fact]
    public void ALongPressIsNoClick()
    {
        var button = Add<Button>(0, 0, 200, 80);
        button.OnClick.Add(() => _heard.Add("click"));
        // While nobody listens for long presses, even a hold of a second ends as a click. With a
        // listener the short hold still clicks, and the long one tells "long" and no click.
        _player.Hold(button, 1);
        button.OnLongPress.Add(() => _heard.Add("long"));
        _player.Hold(button, 0.3);
        _player.Hold(button, 1);
        Assert.Equal(["click", "click", "long"], _heard);
    }

    [Fact]
    public void AButtonWearsTheColourOfItsState()
    {
        var button = Add<Button>(0, 0, 200, 80);
        Frames();
        Assert.Equal(button.Normal, button.Background!.Color);
        _player.MoveTo(button.Object);
        // The colour fades, so right after the pointer arrives it can't have reached Lit yet.
        Assert.NotEqual(button.Lit, button.Background.Color);
        Frames(20);
        Assert.Equal(button.Lit.Packed, button.Background.Color.Packed);
        _player.Press();
        Frames(20);
        Assert.Equal(button.Pressed.Packed, button.Background.Color.Packed);
        _player.Release();
        _player.MoveTo(new Vector2(500, 0));
        Frames(20);
        // The press has left the button selected, so it goes to that colour and not back to Normal
        // when the pointer leaves.
        Assert.Equal(button.Selected.Packed, button.Background.Color.Packed);
    }

    [Fact]
    public void WidgetsKeepWhatTheyAreGivenBeforeTheyWereEverActive()
    {
        // Under an inactive panel the widgets have not been active yet. What is set now has to be
        // kept and shown once the panel is switched on.
        var panel = new SceneObject("panel", _root, active: false);
        var button = new SceneObject("button", panel).Add<Button>();
        (button.Text, button.Count) = ("Go", 3);
        button.OnClick.Add(() => _heard.Add("click"));
        var toggle = new SceneObject("toggle", panel).Add<Toggle>();
        (toggle.IsOn, toggle.Text) = (true, "Music");
        var slider = new SceneObject("slider", panel).Add<Slider>();
        // The value comes before the range that allows it. It must not be cut to the old maximum
        // for good: 70 of 100 puts the handle at 0.7.
        slider.Value = 70;
        slider.Max = 100;
        var bar = new SceneObject("bar", panel).Add<ProgressBar>();
        bar.Value = 0.25f;
        var view = new SceneObject("view", panel).Add<ScrollView>();
        view.Content = new SceneObject("page", view.Object).Add<Column>().Rect;
        new SceneObject("tall", view.Content.Object).Rect.Height = 1000;
        // Position 0 is the lower end. The page is 1000 high, so the offset of 900 below leaves
        // the last 100 in view.
        view.VerticalPosition = 0;
        panel.SetActive(true);
        Frames(2);
        Assert.Equal(("Go", "Go", 3), (button.Text, button.Label!.Value, button.Badge!.Count));
        Assert.True(toggle.IsOn);
        Assert.Equal("Music", toggle.Label!.Value);
        Assert.Equal((70f, 0.7f), (slider.Value, slider.Handle!.AnchorMin.X));
        Assert.Equal(0.25f, bar.Fill!.Amount);
        Assert.Equal(900, view.Content.AnchoredPosition.Y, 0.01f);
        // Out from below the others.
        button.Object.SiblingIndex = int.MaxValue;
        _player.Click(button);
        Assert.Single(_heard);
    }

    [Fact]
    public void ACopyWorksOnItsOwn()
    {
        var page = new SceneObject("page", _root).Add<Column>();
        page.Rect.Fill(400, 100, 400, 100);
        var button = new SceneObject("button", page.Object).Add<Button>();
        button.Text = "Go";
        var toggle = new SceneObject("toggle", page.Object).Add<Toggle>();
        (toggle.Text, toggle.IsOn) = ("Music", true);
        var entry = new SceneObject("entry", page.Object).Add<TextEntry>();
        (entry.Hint, entry.Value) = ("Name", "Wren");
        var slider = new SceneObject("slider", page.Object).Add<Slider>();
        Frames();
        // Inactive parts count too. An equal number in the copy shows that no widget has built its
        // parts a second time.
        var count = page.Object.GetAllInChildren<Component>(true).Count;

        var copy = page.Object.Copy(_root);
        // The original goes off, so that it can't catch clicks meant for the copy.
        page.Object.SetActive(false);
        Frames();
        Assert.Equal(count, copy.GetAllInChildren<Component>(true).Count);
        Assert.Equal("Go", copy.GetInChildren<Button>()!.Label!.Value);
        _player.Click(copy.GetInChildren<Toggle>()!);
        Frames(20);
        Assert.False(copy.GetInChildren<Toggle>()!.IsOn);
        Assert.True(copy.Find("toggle/switch/knob")!.Rect.AnchoredPosition.X < 0);
        Assert.True(toggle.IsOn);
        var twin = copy.GetInChildren<TextEntry>()!;
        _player.Click(twin);
        _player.Press(Key.End);
        _player.Type("!");
        // Typing into the copy must change its own label and leave the original's alone, so no
        // reference may still lead back to the first page.
        Assert.Equal(("Wren!", "Wren!", "Wren"), (twin.Value, twin.Label!.Value, entry.Label!.Value));
        copy.GetInChildren<Slider>()!.Value = 1;
        Assert.Equal((1f, 0f), (copy.GetInChildren<Slider>()!.Handle!.AnchorMin.X, slider.Handle!.AnchorMin.X));
    }

    [Fact]
    public void OfAGroupOneToggleIsOn()
    {
        var group = _root.Add<ToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(i => Add<Toggle>(i * 300 - 300, 0, 200, 80)).ToArray();
        for (var i = 0; i < toggles.Length; i++)
        {
            // The callbacks need a name of their own for each round: they would share the loop's
            // i, and it is 3 by the time they run.
            var name = $"{i}";
            toggles[i].OnChanged.Add(on => _heard.Add(name + (on ? " on" : " off")));
        }
        Frames();
        _player.Click(toggles[2]);
        _player.Click(toggles[2]);
        // The group turned the first toggle on by itself, as one has to be on. The old one goes
        // off before the new one is told, and the second click does nothing, since it would leave
        // none.
        Assert.Equal(["0 on", "0 off", "2 on"], _heard);
        Assert.Equal(toggles[2], group.Current);

        _heard.Clear();
        // The quiet switch moves the group on as well, yet neither the toggle that goes off nor
        // the one that comes on tells of it.
        toggles[1].SetQuietly(true);
        Assert.Empty(_heard);
        Assert.Equal(toggles[1], group.Current);
        group.AllowsNone = true;
        _player.Click(toggles[1]);
        Assert.Equal(["1 off"], _heard);
        Assert.Null(group.Current);
    }

    [Fact]
    public void ASliderFollowsThePointerAndItsRange()
    {
        var slider = Add<Slider>(0, 0, 400, 40);
        slider.OnChanged.Add(v => _heard.Add(v.ToString("0.00", CultureInfo.InvariantCulture)));
        slider.Max = 10;
        // The slider reaches from -200 to 200, so a click at 100 lies at 300 / 400 = 0.75 of the
        // way, and 0.75 * 10 gives 7.50.
        _player.Click(new Vector2(100, 0));
        Assert.Equal(["7.50"], _heard);
        slider.IsWhole = true;
        _player.Drag(new Vector2(100, 0), new Vector2(-1000, 0));
        Assert.Equal(0, slider.Value);
        slider.SetQuietly(50);
        // A quiet value is held within the range too, so 50 becomes 10. Setting 10 again below is
        // then no change and is not heard.
        Assert.Equal(10, slider.Value);
        _heard.Clear();
        slider.Value = 10;
        slider.Value = 4;
        // A lower maximum pulls the value of 4 down to 3, and that counts as a change that is
        // told.
        slider.Max = 3;
        Assert.Equal(["4.00", "3.00"], _heard);
    }

    [Fact]
    public void ADropDownOpensTellsAndCloses()
    {
        var menu = Add<DropDown>(0, 100, 300, 60);
        menu.Options = [.. Enumerable.Range(0, 20).Select(i => $"Option {i}")];
        menu.OnChanged.Add(i => _heard.Add($"{i}"));
        menu.Value = 1;
        _player.Click(menu);
        // The open list is found through the whole scene by the name of its buttons.
        var options = SceneTree.FindAll<Button>().Where(b => b.Name == "option").ToList();
        Assert.Equal(20, options.Count);
        _player.Click(options[3]);
        Frames();
        Assert.Equal(["1", "3"], _heard);
        Assert.Equal("Option 3", menu.Label!.Value);
        Assert.False(menu.IsOpen);

        _player.Click(menu);
        _player.Click(new Vector2(-800, 0));
        Assert.False(menu.IsOpen);
        menu.Open();
        // A resize closes the list as a click beside it does.
        Window.Resize(1000, 900);
        Assert.False(menu.IsOpen);
        menu.Options = ["only"];
        // Option 3 no longer exists, so the choice falls back to the first one. This is not told:
        // _heard still has its two entries.
        Assert.Equal((0, "only"), (menu.Value, menu.ValueText));
        Assert.Equal(2, _heard.Count);
    }

    [Fact]
    public void WhatIsDraggedLandsInAnAreaOrGoesBack()
    {
        var shelf = Add<Row>(-400, 0, 300, 100);
        // ToArray makes the items once; without it each look at the sequence would create new
        // objects.
        var items = Enumerable.Range(0, 2).Select(i =>
        {
            var o = new SceneObject($"item{i}", shelf.Object);
            o.Add<Box>();
            return o.Add<Draggable>();
        }).ToArray();
        var slot = Add<Box>(400, 0, 200, 200).Object.Add<DropArea>();
        slot.OnDropped.Add(item => _heard.Add($"{item.Name} dropped"));
        items[0].OnDragEnded.Add(() => _heard.Add("end"));
        Frames();
        // Nothing takes the item here, so it returns to its parent and to its old place in the
        // row, and tells only "end".
        _player.Drag(items[0].Rect.WorldRect.Center, new Vector2(0, 400));
        Frames(20);
        Assert.Equal((shelf.Object, 0), (items[0].Object.Parent, items[0].Object.SiblingIndex));
        _player.Drag(items[0], slot);
        // The area tells of the drop before the item tells its end.
        Assert.Equal(["end", "item0 dropped", "end"], _heard);
        Assert.Equal(slot.Rect.WorldRect.Center, items[0].Rect.WorldRect.Center);
        // An area that refuses is like empty ground: the item goes back to the shelf.
        slot.Accepts = _ => false;
        _player.Drag(items[1], slot);
        Assert.Equal(shelf.Object, items[1].Object.Parent);
    }

    /// <summary>
    /// Place and size are set before the component is added, so the widget finds them when it
    /// starts.
    /// </summary>
    private T Add<T>(float x, float y, float width, float height) where T : Component, new()
    {
        var o = new SceneObject(typeof(T).Name, _root);
        (o.Rect.AnchoredPosition, o.Rect.Size) = (new(x, y), new(width, height));
        return o.Add<T>();
    }
}
