/*
 * These tests drive a text entry as a person would, through a Player that clicks, types and
 * presses keys, and then look at its value, label, caret and focus. The constructor sets up a
 * canvas with one entry for each test and writes what the entry tells into _heard, changes and
 * ends of editing alike, so that a test can check their order. Most tests click the entry first,
 * since typing reaches it only while it has the focus.
 */
namespace Tests;

public class TextEntryTests : EngineTest
{
    private readonly Player _player;
    private readonly SceneObject _root;
    private readonly TextEntry _entry;
    private readonly List<string> _heard = [];

    public TextEntryTests()
    {
        _player = new();
        _root = new("root", isRect: true);
        _root.Add<Canvas>();
        _entry = Add(0);
        _entry.OnChanged.Add(text => _heard.Add(text));
        // An end by Enter reads "end Wre by Enter". Any other end would leave a blank behind the
        // text, which Trim takes away: "end a".
        _entry.OnEditEnded.Add(end => _heard.Add($"end {end.Text} {(end.ByEnter ? "by Enter" : "")}".Trim()));
    }

    [Fact]
    public void TypingIsHeardAndEnterEndsIt()
    {
        // The entry has no focus yet, so this must leave no trace in _heard.
        _player.Type("nobody listens");
        _player.Click(_entry);
        _player.Type("Wren");
        _player.Press(Key.Backspace);
        _player.Press(Key.Enter);
        // Enter has given up the focus, and these letters go nowhere.
        _player.Type("more");
        Assert.Equal(["Wren", "Wre", "end Wre by Enter"], _heard);
        Assert.False(_entry.IsFocused);
    }

    [Fact]
    public void TheEndComesBeforeTheClickThatTookTheFocus()
    {
        var button = new SceneObject("button", _root).Add<Button>();
        (button.Rect.AnchoredPosition, button.Rect.Size) = (new(0, -200), new(200, 80));
        button.OnClick.Add(() => _heard.Add("click"));
        _player.Click(_entry);
        _player.Type("a");
        _player.Click(button);
        Assert.Equal(["a", "end a", "click"], _heard);
    }

    [Fact]
    public void OnlyAChangeFromCodeIsHeardAndAQuietOneIsNot()
    {
        _entry.Value = "x";
        // Setting the same value again is no change and is not heard.
        _entry.Value = "x";
        _entry.SetQuietly("y");
        Assert.Equal(["x"], _heard);
        Assert.Equal(("y", "y"), (_entry.Value, _entry.Label!.Value));
        // The placeholder is only made once there is a hint, and it then stays off while the entry
        // holds text.
        Assert.Null(_entry.Placeholder);
        _entry.Hint = "Name";
        Assert.False(_entry.Placeholder!.Object.ActiveSelf);
        _entry.Value = "";
        Assert.True(_entry.Placeholder.Object.ActiveSelf);
        _player.Click(_entry);
        // The focus alone hides the hint, even with no text in the entry; it comes back when the
        // focus goes.
        Assert.False(_entry.Placeholder.Object.ActiveSelf);
        Selection.Current = null;
        Assert.True(_entry.Placeholder.Object.ActiveSelf);
    }

    [Fact]
    public void TheClipboardTakesAndGives()
    {
        _entry.Value = "one two";
        _player.Click(_entry);
        _player.Press(Key.End);
        // With both keys held, Left selects back over the last word, "two", which the cut then
        // moves to the clipboard.
        _player.Press(Key.Left, Key.LeftControl, Key.LeftShift);
        _player.Press(Key.X, Key.LeftControl);
        Assert.Equal(("one ", "two"), (_entry.Value, Clipboard.Text));
        _player.Press(Key.Home);
        _player.Press(Key.V, Key.LeftControl);
        Assert.Equal("twoone ", _entry.Value);

        _entry.IsPassword = true;
        // One dot for each of the seven characters of "twoone ", the blank at the end included.
        Assert.Equal("•••••••", _entry.Label!.Value);
        _player.Press(Key.A, Key.LeftControl);
        _player.Press(Key.C, Key.LeftControl);
        // Copying from a password must leave the clipboard as the cut above left it.
        Assert.Equal("two", Clipboard.Text);
        // The entry has one line, so the break arrives as a single blank and the tab at the end is
        // gone. Everything is still selected and is replaced.
        Clipboard.Text = "two\r\nlines\t";
        _player.Press(Key.V, Key.LeftControl);
        Assert.Equal("two lines", _entry.Value);
    }

    /// <summary>On a French keyboard "A" and "Q" have changed places.</summary>
    [Fact]
    public void ShortcutsFollowTheLettersOfTheKeyboard()
    {
        (_player.Letters['A'], _player.Letters['Q']) = (KeyPlaces.At(0x10)!.Value, KeyPlaces.At(0x1E)!.Value);
        _entry.Value = "one two";
        _player.Click(_entry);
        // Key.A now bears the letter Q, so nothing gets selected and the cut below has nothing to
        // take. Key.Q bears the A and selects everything.
        _player.Press(Key.A, Key.LeftControl);
        _player.Press(Key.X, Key.LeftControl);
        Assert.Equal("one two", _entry.Value);
        _player.Press(Key.Q, Key.LeftControl);
        _player.Press(Key.X, Key.LeftControl);
        Assert.Equal("", _entry.Value);
    }

    [Fact]
    public void ALimitLeavesNoHalfLetters()
    {
        _entry.Limit = 4;
        _player.Click(_entry);
        // The rocket takes two chars in a .NET string. After "abc" it would need a fifth, so it is
        // refused whole instead of being cut in half.
        _player.Type("abc🚀");
        Assert.Equal("abc", _entry.Value);
        _player.Press(Key.Backspace);
        // After "ab" it fits exactly, 2 + 2 = 4, and leaves no room for the x. Backspace then has
        // to take both of its chars at once.
        _player.Type("🚀x");
        Assert.Equal("ab🚀", _entry.Value);
        _player.Press(Key.Backspace);
        Assert.Equal("ab", _entry.Value);
    }

    [Fact]
    public void EnterBeginsALineWhereThereAreSeveral()
    {
        _entry.HasLines = true;
        _entry.Rect.Height = 200;
        _player.Click(_entry);
        _player.Type("first");
        _player.Press(Key.Enter);
        _player.Type("2nd");
        _player.Press(Key.Up);
        _player.Type("|");
        Assert.Equal(2, _entry.Value.Split('\n').Length);
        // Up keeps the caret's place across, not its index. It comes from behind three letters,
        // and as letters differ in width it may land one to either side.
        Assert.InRange(_entry.Value.IndexOf('|'), 2, 4);
        Assert.True(_entry.IsFocused);
    }

    [Fact]
    public void TabLeadsToTheFieldBelowAndEscapeOnlyLeavesTheField()
    {
        // The field 50 below is nearer but can't be used, so Tab must pass it over; the one 200
        // below is too far to come first.
        var below = Add(-100);
        Add(-200);
        var hidden = Add(-50);
        hidden.Interactable = false;
        _player.Click(_entry);
        _player.Press(Key.Tab);
        Assert.Equal(below, Selection.Current);
        _player.Type("b");
        Assert.Equal("b", below.Value);

        var sawBack = false;
        _root.Add<BackWatcher>().OnBack = () => sawBack = true;
        // The first Escape is used up by leaving the field and must not count as going back. Only
        // the second, with nothing selected, reaches the watcher.
        _player.Press(Key.Escape);
        Assert.Null(Selection.Current);
        Assert.False(sawBack);
        _player.Press(Key.Escape);
        Assert.True(sawBack);
    }

    [Fact]
    public void ClicksPlaceTheCaretAndASecondOneTakesTheWord()
    {
        _entry.Value = "alpha beta gamma";
        Frames();
        // Index 8 lies behind "alpha be", in the midst of a word.
        var caret = _entry.Label!.CaretAt(8);
        var place = _entry.Label.Rect.ToWorld(caret.Center).XY;
        _player.Click(place);
        _player.Type("-");
        Assert.Equal("alpha be-ta gamma", _entry.Value);
        _entry.Value = "alpha beta gamma";
        // The wait keeps the next click from counting as the second one after the click above.
        Frames(60);
        _player.Click(place);
        _player.Click(place);
        _player.Type("x");
        Assert.Equal("alpha x gamma", _entry.Value);
    }

    [Fact]
    public void TheCaretStaysInView()
    {
        _player.Click(_entry);
        // A hundred wide letters outgrow the entry of 400, so the label has to slide within its
        // parent to keep the caret in sight.
        _player.Type(new string('w', 100));
        var window = _entry.Label!.Rect.ParentRect!.WorldRect;
        var caret = _entry.Label.Object.Find("caret")!.Rect.WorldRect;
        Assert.InRange(caret.Left, window.Left, window.Right);
        _player.Press(Key.Home);
        Assert.Equal(window.Left, _entry.Label.Rect.WorldRect.Left, 0.1f);
    }

    [Fact]
    public void TheCaretFollowsWhenTheLinesBreakAnew()
    {
        _entry.HasLines = true;
        _entry.Rect.Height = 200;
        _entry.Value = "Third lamp from the left flickers. Whoever passes it, please give it a knock.";
        _entry.Focus();
        // The width changes after the caret has been placed, so the lines break elsewhere. The
        // caret must then stand where the label itself puts the end of the text.
        _entry.Rect.Width = 640;
        Frames();
        var caret = _entry.Label!.Object.Find("caret")!.Rect.WorldRect;
        var end = _entry.Label.Rect.ToWorld(_entry.Label.CaretAt(_entry.Value.Length).Min).XY;
        Assert.Equal(end.X, caret.Left, 0.5f);
        Assert.Equal(end.Y, caret.Bottom, 0.5f);
    }

    private TextEntry Add(float y)
    {
        var entry = new SceneObject("entry", _root).Add<TextEntry>();
        (entry.Rect.AnchoredPosition, entry.Rect.Size) = (new(0, y), new(400, 64));
        return entry;
    }

    private sealed class BackWatcher : Component
    {
        public Action? OnBack { get; set; }

        /// <summary>
        /// It takes the release of Escape as well as the press of back, so a field that hid only
        /// one of them would still be noticed.
        /// </summary>
        protected override void OnFrame()
        {
            if (Input.IsBackPressed || Input.IsReleased(Key.Escape)) OnBack?.Invoke();
        }
    }
}
