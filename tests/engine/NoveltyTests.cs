/*
 * Checks which presses are held back because what lies below the pointer is too new, was just laid
 * bare or would begin something unintended. Buttons made by Make share one place at the centre,
 * the later ones above the earlier, and write their names into _heard when clicked. The tests
 * differ mainly in rhythm: Look waits long enough for everything to count as seen, while
 * DoubleClick and PressOn press again sooner. Frames last 1/60 s, so each frame count is a time to
 * be held against Novelty.Time.
 */
namespace Tests;

/// <summary>Presses that come too soon for what is below them.</summary>
public class NoveltyTests : EngineTest
{
    private readonly SceneObject _root;
    private readonly Player _player;
    private readonly List<string> _heard = [];

    public NoveltyTests()
    {
        // The base constructor has set this to 0, which suits other tests; it has to be set after
        // that. 0.3 s are 18 frames.
        Novelty.Time = 0.3;
        _player = new();
        _root = new("root", isRect: true);
        _root.Add<Canvas>();
    }

    [Fact]
    public void ADoubleClickHitsNothingThatTheFirstHalfBroughtOrLaidBare()
    {
        var below = Make("below");
        var cover = Make("cover");
        cover.OnClick.Add(() => cover.Object.SetActive(false));
        Look();
        // The first click hides the cover, and the second, 0.3 s later, must not reach what lay
        // below it.
        DoubleClick();
        Assert.Equal(["cover"], _heard);

        Look();
        var next = Make("next");
        next.Object.SetActive(false);
        below.OnClick.Add(() => next.Object.SetActive(true));
        _heard.Clear();
        DoubleClick();
        Assert.Equal(["below"], _heard);
        Look();
        Click();
        Assert.Equal(["below", "next"], _heard);
    }

    [Fact]
    public void WhatComesByItselfTakesNoPressThatWasOnItsWay()
    {
        Make("old");
        Look();
        Make("new");
        // 15 frames are 0.25 s, too soon. The press does not fall through to the old button
        // either. With 4 more the time is over 0.3 s.
        Frames(15);
        Click();
        Assert.Empty(_heard);
        Frames(4);
        Click();
        Assert.Equal(["new"], _heard);
    }

    /// <summary>A list that closes with the first choice lies over other things. Whoever goes on pressing in it still means the list.</summary>
    [Fact]
    public void WhatWasLaidBareWaitsUntilTheHandHasSeenIt()
    {
        Make("below").Rect.AnchoredPosition = new(0, 100);
        var list = Make("list");
        list.Rect.Size = new(400, 400);
        list.OnClick.Add(() =>
        {
            Novelty.LayBare(list.Object);
            list.Object.SetActive(false);
        });
        Look();
        Click();
        for (var i = 0; i < 4; i++)
        {
            // Each pause of 0.33 s is longer than Novelty.Time, and the four add up to 1.33 s, yet
            // no press counts. The 0.75 s of Look are enough because no press falls into them.
            Frames(20);
            _player.Click(new Vector2(0, 100));
        }
        Assert.Equal(["list"], _heard);
        Look();
        _player.Click(new Vector2(0, 100));
        Assert.Equal(["list", "below"], _heard);
    }

    [Fact]
    public void WhatOpensUnaskedTakesLongerUntilAPressIsMeantForIt()
    {
        var popup = Make("popup");
        Novelty.BeginUnasked(popup.Object);
        // 40 frames are 0.67 s, enough for an ordinary newcomer but not for one announced as
        // unasked. After 25 more, at 1.08 s, the press is taken.
        Frames(40);
        Click();
        Assert.Empty(_heard);
        Frames(25);
        Click();
        Assert.Equal(["popup"], _heard);
    }

    /// <summary>Whoever counts something up presses as fast as he can, and what shows it changes below the pointer.</summary>
    [Fact]
    public void TheSameButtonCanBePressedAtAnySpeed()
    {
        var plus = Make("plus");
        var sign = new SceneObject("sign", plus.Object).Add<Box>();
        sign.Rect.Fill();
        plus.OnClick.Add(() =>
        {
            sign.Object.SetActive(!sign.Object.ActiveSelf);
            // As a list does that is filled anew.
            plus.Object.SetActive(false);
            plus.Object.SetActive(true);
        });
        Look();
        // No pause at all between the clicks, though each one switches the button off and on:
        // coming back that way does not make it new.
        for (var i = 0; i < 6; i++) Click();
        Assert.Equal(6, _heard.Count);

        // Neither does who goes from one to the next wait.
        var other = Make("other");
        other.Rect.AnchoredPosition = new(200, 0);
        Look();
        _heard.Clear();
        Click();
        _player.Click(other);
        Assert.Equal(["plus", "other"], _heard);
    }

    /// <summary>One press spends once. Whoever goes on hammering has to stop before the next one counts.</summary>
    [Fact]
    public void WhatSpendsWaitsUntilTheHandHasRested()
    {
        Make("buy").Spends = true;
        Look();
        for (var i = 0; i < 10; i++)
        {
            Click();
            // 0.4 s of pause would do for an ordinary button, but here each press in between keeps
            // the next from counting. Only the longer rest at the end lets one through.
            Frames(24);
        }
        Assert.Equal(["buy"], _heard);
        Frames(60);
        Click();
        Assert.Equal(["buy", "buy"], _heard);
    }

    [Fact]
    public void AListThatIsPulledBringsRowsThatCanBePulledAtOnce()
    {
        var view = new SceneObject("view", _root).Add<ScrollView>();
        view.Rect.Size = new(400, 400);
        view.Content!.Height = 4000;
        var row = new SceneObject("row", view.Content.Object).Add<Button>();
        row.Rect.Fill();
        Look();
        // Switching the row off and on makes it new to the hand, as when a list reuses it. A drag
        // that begins on it still has to move the view.
        row.Object.SetActive(false);
        Frames();
        row.Object.SetActive(true);
        Frames();
        var before = view.VerticalPosition;
        _player.Drag(new Vector2(0, 0), new Vector2(0, 100));
        Assert.True(view.VerticalPosition < before);
    }

    [Fact]
    public void EnterIsNotForATextThatHasJustComeUp()
    {
        var ended = 0;
        var entry = new SceneObject("entry", _root).Add<TextEntry>();
        entry.OnEditEnded.Add(_ => ended++);
        Selection.Current = entry;
        Frames();
        // One frame after the entry came up, Enter is swallowed; after a Look the same key ends
        // the edit.
        _player.Press(Key.Enter);
        Assert.Equal(0, ended);
        Look();
        _player.Press(Key.Enter);
        Assert.Equal(1, ended);
    }

    /// <summary>Whoever skips what is told presses on in one place, and begins nothing with it until his hand has rested or moved.</summary>
    [Fact]
    public void WhoeverPressesOnOnlyGoesOnWithWhatHeBegan()
    {
        var begin = Make("begin");
        // The page made last lies on top, so they are made in reverse order to be read as first,
        // then second.
        foreach (var page in new[] { "second", "first" })
        {
            var next = Make(page);
            next.Text = "Continue";
            next.OnClick.Add(() => next.Object.SetActive(false));
        }
        Look();
        // Of six presses two close the pages, and the other four land on begin without effect. It
        // is not even lit below the resting pointer until a Look has passed.
        PressOn();
        Assert.Equal(["first", "second"], _heard);
        Assert.Equal(WidgetState.Normal, begin.State);
        Look();
        Assert.Equal(WidgetState.Lit, begin.State);
        Click();
        Assert.Equal(["first", "second", "begin"], _heard);

        // A row that shows somebody else is another one, and so is one that has only a picture.
        Look();
        _heard.Clear();
        begin.OnClick.Add(() => Novelty.Replace(begin.Object));
        PressOn();
        Assert.Equal(["begin"], _heard);
    }

    [Fact]
    public void AFingerThatPressesOnBeginsNothingWhereverTheMouseAndTheOtherHandRest()
    {
        Make("begin");
        var next = Make("next");
        next.OnClick.Add(() => next.Object.SetActive(false));
        _player.MoveTo(new Vector2(300, 300));
        _player.Touch(1, new(-300, 300));
        Look();
        // The taps come 0.45 s apart. Neither the mouse nor the second finger, both lying still
        // elsewhere, may count as the rest that the tapping finger has not taken.
        for (var i = 0; i < 6; i++)
        {
            _player.Touch(0, Vector2.Zero);
            _player.Lift(0);
            Frames(27);
        }
        Assert.Equal(["next"], _heard);
    }

    [Fact]
    public void APressThatWasMeantForAButtonIsNoneOfTheWorlds()
    {
        var button = Make("button");
        button.OnClick.Add(() => button.Object.SetActive(false));
        Look();
        Click();
        foreach (var isOurs in new[] { true, false })
        {
            // The first press comes 0.5 s after the click that hid the button and still belongs to
            // the UI, though nothing is there. The second follows a Look and another 0.5 s, and
            // goes to the world.
            Frames(30);
            _player.Press();
            Assert.Equal(isOurs, Pointer.IsHeldByUi());
            _player.Release();
            Look();
        }
    }

    private static void Look() => Frames(45);

    /// <summary>
    /// 27 frames are 0.45 s, longer than Novelty.Time but shorter than a Look. What is held back at
    /// this pace is held back by the rhythm of the presses, not by newness alone.
    /// </summary>
    private void PressOn()
    {
        for (var i = 0; i < 6; i++)
        {
            Click();
            Frames(27);
        }
    }

    private void DoubleClick()
    {
        Click();
        Frames(18);
        Click();
    }

    private void Click() => _player.Click(Vector2.Zero);

    private Button Make(string name)
    {
        var button = new SceneObject(name, _root).Add<Button>();
        button.Rect.Size = new(100, 100);
        // Added before a test's own handlers, so that the name is noted for the click whatever
        // those do to the button.
        button.OnClick.Add(() => _heard.Add(name));
        return button;
    }
}
