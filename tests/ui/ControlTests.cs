/*
 * Tries out single controls on a bare canvas: typewriter, stamp, combo box, particles, toggles,
 * recycling lists, option flipper, item display, number ticker and layout adjuster. The
 * constructor writes two item templates and makes the canvas, and each test then adds the control
 * it needs. Animated controls are moved on with Frames, where sixty frames make one second, so
 * frame counts stand for durations. Items supplies the lists with nothing but a count and a type
 * for each row.
 */
using Assets.Kelm.Scripts.UI;
using Game.FleetBossBattles.UI.Animation;
using Kelm.Scripts.UI.Controls;
using Kelm.Scripts.Utility.UISystem.Recyclable;

namespace Tests;

public class ControlTests : PanelTest
{
    private readonly SceneObject _canvas;

    public ControlTests()
    {
        // The list tests refer to these two by name, as "Plain" and "Fancy". They are alike, since
        // only the name of the view made from them matters.
        Write("templates/Plain", """<Box width="40" height="40"/>""");
        Write("templates/Fancy", """<Box width="40" height="40"/>""");
        _canvas = new("canvas", isRect: true);
        _canvas.Add<Canvas>();
    }

    [Fact]
    public void ATextIsWrittenLetterByLetterUntilAnotherTakesItsPlace()
    {
        var label = new SceneObject("label", _canvas).Add<Text>();
        var writer = label.Object.Add<TextTypewriter>();
        // The text has exactly 50 letters. Half a second shows about 25 of them, and 61 frames
        // show them all.
        writer.PlayText("Fifty letters take just one second at this speed..");
        Frames(30);
        Assert.InRange(label.VisibleLetters, 23, 27);
        Frames(31);
        Assert.Equal(50, label.VisibleLetters);
        writer.PlayText("Long ago");
        Frames(2);
        // Comes while "Long ago" is still being written. The new text replaces it and stands there
        // whole, without being typed letter by letter.
        writer.UpdateText("Now");
        Frames(2);
        Assert.Equal("Now", label.Value);
        Assert.True(label.VisibleLetters >= 3);
    }

    [Fact]
    public void AStampComesAndGoes()
    {
        var overlay = new SceneObject("overlay", _canvas).Add<SuccessFailureOverlay>();
        overlay.PlaySuccess();
        // Both stamps run side by side. Neither may be finished after half a second, and both must
        // be after one and a half.
        overlay.PlayFailure();
        Frames(30);
        Assert.False(overlay._successAnimComplete || overlay._failAnimComplete);
        Frames(60);
        Assert.True(overlay._successAnimComplete && overlay._failAnimComplete);
    }

    [Fact]
    public void WhatIsChosenBecomesTheButtonOfItsList()
    {
        // The element names here are what the combo box and its items are put together from, so
        // they belong to the contract with the code.
        Write("templates/ComboBoxItem", """<StyledItemButtonImageText><Button name="buttonCtrl"/><WebSprite name="rawImageCtrl"/><Text name="textCtrl"/></StyledItemButtonImageText>""");
        Write("templates/ComboBoxList", """<StyledComboBoxPrefab><Object name="menuItem"/><Object name="itemRoot"><CanvasGroup name="itemPanel"/></Object></StyledComboBoxPrefab>""");
        var box = new SceneObject("box", _canvas).Add<StyledComboBox>();
        List<string> chosen = [];
        box.OnSelectionChanged.Add(item => chosen.Add(item.GetText()!.Value));
        box.AddItems(["Ilka", "Wren", "Corin"]);
        var list = box.Object.GetInChildren<StyledComboBoxPrefab>()!;
        // Pressing the third item raises one event. Single also proves that filling the list
        // raised none.
        list.ItemRoot.Children[2].GetInChildren<Button>()!.OnClick.Raise();
        Assert.Equal((2, "Corin", "Corin"), (box.SelectedIndex, chosen.Single(), list.MenuItem.GetInChildren<Text>()!.Value));
        // Adding replaces what was there: the count is 2 and not 5, and the choice goes back to
        // the first item.
        box.AddItems(["Ottoline", "Senna"]);
        Assert.Equal((2, 0, "Ottoline"), (box.Count, box.SelectedIndex, list.MenuItem.GetInChildren<Text>()!.Value));
        // With two items the highest index is 1, so 2 is out of range and the chosen item stays as
        // it was.
        box.SelectedIndex = 2;
        Assert.Equal("Ottoline", box.SelectedItem!.GetText()!.Value);
    }

    /// <summary>A particle is used up by what it hits, and what is shaken rests again where it was.</summary>
    [Fact]
    public void WhatParticlesHitIsShakenOnce()
    {
        var target = new SceneObject("target", _canvas);
        var source = new SceneObject("source", _canvas);
        // Nothing is emitted by itself, and a particle would live nine seconds without moving. If
        // none is left after four frames, the collision must have used them up.
        var system = source.Add<Particles>();
        (system.Rate, system.Life, system.Speed) = (0, new(9, 9), default);
        // The prototype is inactive and its copies share its name, which is why the count below
        // takes active sparks only.
        var spark = new SceneObject("spark", _canvas, active: false);
        // A shake of 0.2 seconds lasts 12 frames: after 4 the target is out of place, and after 20
        // more it must be back at zero.
        var shaker = source.Add<Shaker>();
        (shaker.Target, shaker.Duration) = (target.Rect, 0.2);
        source.Add<Spawner>().Prototype = spark;
        source.Add<ParticleSystemUICollider>().Collider = target.Rect;
        Frames();
        system.Emit(3);
        Frames(4);
        Assert.Empty(system.Living.ToArray());
        Assert.Equal(3, _canvas.Children.Count(child => child.Name == "spark" && child.IsActive));
        Assert.NotEqual(Vector2.Zero, target.Rect.AnchoredPosition);
        Frames(20);
        Assert.Equal(Vector2.Zero, target.Rect.AnchoredPosition);
    }

    [Fact]
    public void OnlySoManyTogglesAreOn()
    {
        var toggles = Enumerable.Range(0, 3).Select(i => new SceneObject($"{i}", _canvas).Add<Toggle>()).ToList();
        var group = _canvas.Add<MultiSelectToggleGroup>();
        (group.Capacity, group.Toggles) = (2, toggles);
        toggles[1].IsOn = true;
        Frames();
        // With room for two, turning on 1, 2 and 0 pushes out 1, the one that was on longest. The
        // active ones are then listed in the order of the toggles, not of the presses.
        toggles[2].IsOn = true;
        toggles[0].IsOn = true;
        Assert.Equal([toggles[0], toggles[2]], group.ActiveToggles);
        group.SetAllTogglesOff();
        toggles[1].IsOn = true;
        toggles[2].IsOn = true;
        Assert.Equal([toggles[1], toggles[2]], group.ActiveToggles);
        group.SetAllTogglesOff();
        // With no room at all, a toggle goes off again as soon as it is turned on.
        group.Capacity = 0;
        toggles[0].IsOn = true;
        Assert.False(toggles[0].IsOn);
    }

    [Fact]
    public void AShortListKeepsTheViewsThatItDoesNotNeed()
    {
        var list = _canvas.Add<RecyclerList>();
        list.itemTemplate = "Plain";
        // Pairs of items and views. Going from 5 items to 2 keeps all five views and merely
        // switches three of them off.
        foreach (var (count, made) in new[] { (3, 3), (5, 5), (2, 5) })
        {
            list.SetSource(new Items(new int[count]));
            Assert.Equal((made, count), (_canvas.Children.Count, _canvas.Children.Count(c => c.ActiveSelf)));
        }
    }

    [Fact]
    public void AListOfSeveralLooksKeepsTheOrderOfItsItems()
    {
        var list = _canvas.Add<TypedRecyclerList>();
        list.itemTemplatesByType = ["Plain", "Fancy"];
        // Makes two Fancy views. The next source needs Plain, Fancy, Plain, so one Fancy is used
        // again, the other is left over and two Plain are made, four in all. The reused view must
        // move to index 1 to keep the order of the items.
        list.SetSource(new Items(1, 1));
        var first = _canvas.Children[0];
        list.SetSource(new Items(0, 1, 0));
        Assert.Equal(["Plain", "Fancy", "Plain"], _canvas.Children.Where(c => c.ActiveSelf).Select(c => c.Name));
        Assert.Equal((4, first), (_canvas.Children.Count, _canvas.Children[1]));
    }

    [Fact]
    public void OptionsGoRoundInBothDirections()
    {
        var flipper = Load<GenericListLeftRightFlipper>("""
            <GenericListLeftRightFlipper rect="center 400 80">
              <Text name="CurrentValueTxt"/>
              <Button name="leftBtn" rect="left 0 0 80 80"/><Button name="rightBtn" rect="right 0 0 80 80"/>
            </GenericListLeftRightFlipper>
            """);
        flipper.Object.SetParent(_canvas);
        var (shown, left, right) = (flipper.Object.Children[0].Get<Text>()!, flipper.Object.Children[1].Get<Button>()!, flipper.Object.Children[2].Get<Button>()!);
        var heard = new List<int>();
        // Index 5 is too high for three options, so the last one is shown and a message is logged.
        // Setting the value from code doesn't call the listener.
        flipper.SetData(["a", "b", "c"], null, null, heard.Add).Value = 5;
        Assert.Equal(("c", 0), (shown.Value, heard.Count));
        Assert.Contains(Logged, entry => entry.Message == "cant set so high.. 3 5");
        Frames();
        var player = new Player();
        // From index 2, right goes round to 0, left goes back round to 2, and left again leads to
        // 1.
        player.Click(right);
        player.Click(left);
        player.Click(left);
        Assert.Equal([0, 2, 1], heard);
        Assert.Equal("b", shown.Value);
    }

    [Fact]
    public void OnlyASelectedItemHasAStory()
    {
        var display = Load<SelectedItemInfoDisplay>("""
            <SelectedItemInfoDisplay><WebSprite name="icon"/><Text name="flavor"/></SelectedItemInfoDisplay>
            """);
        var parts = display.Object.Children;
        // Nothing is selected at first, so the parts start hidden, just as they are after
        // selecting null.
        Assert.DoesNotContain(parts, p => p.ActiveSelf);
        display.SelectItem(new() { flavor = "It hums." });
        Assert.All(parts, p => Assert.True(p.ActiveSelf));
        Assert.Equal("It hums.", parts[1].Get<Text>()!.Value);
        display.SelectItem(null);
        Assert.DoesNotContain(parts, p => p.ActiveSelf);
    }

    /// <summary>
    /// Counts up, down, and to a number too large for 32 bits.
    /// </summary>
    [Theory]
    [InlineData(100, 110, 105)]
    [InlineData(110, 100, 105)]
    [InlineData(0, 5_000_000_000, 2_500_000_000)]
    public void ANumberIsCountedUpOrDown(long from, long to, long halfway)
    {
        var ticker = _canvas.Add<Text>().Object.Add<TextTicker>();
        ticker.Initialize(from);
        ticker.AnimateTo(to, 1);
        Frames(31);
        // Measures the way covered against half the way, which works in both directions: from 110
        // down to 105, it is -5 / -5 = 1.
        Assert.InRange((double)(ticker.displayedValue - from) / (halfway - from), 0.95, 1.05);
        Frames(31);
        Assert.Equal(to.ToString("N0", Text.Language), _canvas.Get<Text>()!.Value);
    }

    [Fact]
    public void ANumberThatGrowsByTensAFrameStillRuns()
    {
        var ticker = _canvas.Add<Text>().Object.Add<TextTicker>();
        ticker.Initialize(0);
        // 600 in one second is 10 a frame, so plain steps would leave the last digit standing
        // still. The ticker has to vary it to look as if it runs.
        ticker.AnimateTo(600, 1);
        Frames(10);
        var before = ticker.displayedValue;
        Frames();
        Assert.InRange(before, 80, 100);
        Assert.NotEqual(before % 10, ticker.displayedValue % 10);
    }

    [Fact]
    public void ARowGetsItsOwnPaddingBack()
    {
        var row = _canvas.Add<Row>();
        (row.Padding, row.Gap) = (new(1, 2, 3, 4), 5);
        var adjuster = _canvas.Add<LayoutGroupSizeAdjuster>();
        (adjuster.AdjustedTop, adjuster.AdjustedSpacing) = (20, 50);
        adjuster.DoAdjustment();
        // Adjusting twice must not take the adjusted values for the row's own, or reverting would
        // bring back 20 and 50 instead of 2 and 5.
        adjuster.DoAdjustment();
        Assert.Equal((new System.Numerics.Vector4(1, 20, 3, 4), 50f), (row.Padding, row.Gap));
        adjuster.RevertAdjustment();
        Assert.Equal((new System.Numerics.Vector4(1, 2, 3, 4), 5f), (row.Padding, row.Gap));
    }

    private sealed class Items(params int[] types) : ITypedListSource
    {
        public int Count => types.Length;

        public int GetItemType(int index) => types[index];

        /// <summary>
        /// Left empty because the tests look at the number, name and order of views, not at their
        /// content.
        /// </summary>
        public void SetItem(SceneObject view, int index) { }
    }
}
