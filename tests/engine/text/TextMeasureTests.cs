/*
 * Measures a Text without looking at what is drawn: widths, line breaks, tags that take no room,
 * shrinking, translation keys and caret positions. xUnit makes a new instance for each test, so
 * each starts with a fresh Text on a rect of 1000 by 1000. WidthOf and Lines read the result back
 * through PreferredWidth and GetLine. WidthOf leaves its argument in Value, so a test that
 * measures first must set its own text again before it looks at lines.
 */
namespace Tests;

public sealed class TextMeasureTests : EngineTest
{
    private readonly Text _text;

    public TextMeasureTests()
    {
        _text = new SceneObject("Text", isRect: true).Add<Text>();
        _text.Rect.Size = new(1000, 1000);
    }

    [Fact]
    public void Widths_are_exact_and_pairs_are_kerned()
    {
        // At this size one unit is a thousandth of the letter height setting, which makes kerning
        // large enough to tell from rounding.
        _text.Size = 1000;
        var a = WidthOf("A");
        var v = WidthOf("V");
        Assert.InRange(a, 500, 800);
        // A and V must move 10 to 100 units closer together, while two H stay exactly twice one H.
        Assert.InRange(WidthOf("AV"), a + v - 100, a + v - 10);
        Assert.Equal(WidthOf("HH"), WidthOf("H") * 2, 0.1f);

        // Spacing belongs between letters, so a lone A keeps its width, and it still halves with
        // the size while the spacing is set.
        _text.LetterSpacing = 0.1f;
        Assert.Equal(a, WidthOf("A"), 0.1f);
        _text.Size = 500;
        Assert.Equal(a / 2, WidthOf("A"), 0.1f);
    }

    [Fact]
    public void Long_texts_wrap_at_words_and_fit_the_width_they_asked_for()
    {
        _text.Value = "The server did not answer";
        // Far too wide to wrap, so this is the height of one line and the measure for the two
        // lines below.
        var height = _text.PreferredHeightAt(10_000);
        // A rect of exactly the preferred width must still hold the text; rounding may not push
        // the last word down.
        _text.Rect.Width = _text.PreferredWidth;
        Assert.Equal(1, _text.LineCount);

        _text.Rect.Width = _text.PreferredWidth * 0.6f;
        // The space at the break stays with the line it ends, so the lines joined together give
        // the whole Value.
        Assert.Equal(["The server did ", "not answer"], Lines());
        Assert.Equal(height * 2, _text.PreferredHeight, 0.1f);

        _text.Value = "one\r\n\ntwo\n";
        // \r\n is one break and belongs to its line. The last \n opens an empty fourth line, with
        // the range 10..10.
        Assert.Equal(["one\r\n", "\n", "two\n", ""], Lines());

        // A word wider than the rect is broken inside. The lower bound of 1 rules out empty lines,
        // and the extra 0.1 allows for rounding.
        _text.Rect.Width = 60;
        _text.Value = "Incomprehensible";
        Assert.True(_text.LineCount > 1);
        Assert.All(Enumerable.Range(0, _text.LineCount), i => Assert.InRange(_text.GetLine(i).Rect.Width, 1, 60.1f));

        _text.Wrap = false;
        Assert.Equal(1, _text.LineCount);
    }

    [Fact]
    public void Words_part_at_soft_hyphens_where_they_must()
    {
        Assert.Equal(WidthOf("Sternkarten"), WidthOf("Stern\u00ADkarten"), 1f);
        _text.Value = "Stern\u00ADkarten\u00ADfetzen";
        Assert.Equal(1, _text.LineCount);

        // The hyphen needs room too.
        _text.Rect.Width = WidthOf("Sternkarten-") + 1;
        // Set again because WidthOf has just replaced the Value.
        _text.Value = "Stern\u00ADkarten\u00ADfetzen";
        Assert.Equal(["Stern\u00ADkarten\u00AD", "fetzen"], Lines());
        // The width of the line includes the hyphen shown at the break, although Value holds only
        // the soft one.
        Assert.Equal(_text.Rect.Width - 1, _text.GetLine(0).Rect.Width, 1f);
        // Room for the letters but not for the hyphen after them, so the break moves back to the
        // one after "Stern".
        _text.Rect.Width = WidthOf("Sternkarten") + 1;
        _text.Value = "Stern\u00ADkarten\u00ADfetzen";
        Assert.Equal(["Stern\u00AD", "karten\u00AD", "fetzen"], Lines());
    }

    /// <summary>
    /// Letters are counted with spaces but without known tags: the first row has 14 characters, of
    /// which 7 count. A known tag works unclosed, and a stray closing one vanishes but leaves both
    /// spaces around it. Unknown names and unusable values remain as text and count in full.
    /// </summary>
    [Theory]
    [InlineData("<b>Bold</b> on", "Bold on", 7)]
    [InlineData("never <i>closed", "never closed", 12)]
    [InlineData("<#FF0000FF>red</color>!", "red!", 4)]
    [InlineData("<color=orange><size=35>+2", "+2", 2)]
    [InlineData("a </size> b", "a  b", 4)]
    [InlineData("claim <id> or <color=nothing>", "claim <id> or <color=nothing>", 29)]
    [InlineData("1 < 2 > 0 <", "1 < 2 > 0 <", 11)]
    [InlineData("<b=1><size=-3><color>", "<b=1><size=-3><color>", 21)]
    public void Known_tags_take_no_room(string rich, string shown, int letters)
    {
        _text.Value = rich;
        Assert.Equal(letters, _text.LetterCount);

        // Plain switches the tags off, so the same string now counts all its characters.
        _text.Plain = true;
        Assert.Equal(rich.Length, _text.LetterCount);
        _text.Value = shown;
        Assert.Equal(letters, _text.LetterCount);
    }

    [Fact]
    public void Tags_change_what_lies_between_them()
    {
        var plain = WidthOf("size");
        // Twice the width at 48 means that the Text starts out at size 24, which the nested tag on
        // the next line returns to.
        Assert.Equal(plain * 2, WidthOf("<size=48>size</size>"), 0.1f);
        Assert.Equal(plain, WidthOf("<size=48><size=24>size</size></size>"), 0.1f);
        Assert.True(WidthOf("<b>size</b>") > plain);
        Assert.Equal(WidthOf("SIZE"), WidthOf("<uppercase>size"), 0.1f);
        // Tags may overlap: </b> ends the bold although <i> was opened later, and b stays italic.
        Assert.Equal(WidthOf("<b>a</b>") + WidthOf("<i>b</i>"), WidthOf("<b>a<i></b>b</i>"), 0.5f);
    }

    [Fact]
    public void Shrinks_between_its_two_sizes()
    {
        (_text.Size, _text.MinSize, _text.Value) = (40, 20, "Engineering");
        // Three quarters of the width needed at 40 leave room for a size of about 30, within the
        // limits of 20 and 40.
        _text.Rect.Size = new(_text.PreferredWidth * 0.75f, 60);
        Assert.InRange(_text.ShownSize, 29, 30.1f);
        Assert.Equal(1, _text.LineCount);

        // Nothing fits here even at 20, so the size stops at MinSize.
        _text.Rect.Width = 10;
        Assert.Equal(20, _text.ShownSize, 0.5f);
        _text.Rect.Width = 1000;
        Assert.Equal(40, _text.ShownSize);
    }

    [Fact]
    public void Missing_characters_are_shown_and_logged_once()
    {
        // The character occurs three times in these two strings but may be logged only once.
        Assert.True(WidthOf("\U000F1234\U000F1234") > 20);
        Assert.True(WidthOf("\U000F1234!") > 10);
        Assert.Single(Logged, entry => entry.Message.Contains("U+F1234"));

        // Half a pair, a lone mark, a joined emoji and a control character.
        Assert.True(WidthOf("\uD83D e\u0301 \uD83D\uDE80\uFE0F\u200D\u0007") > 0);
    }

    [Fact]
    public void Keys_follow_the_language()
    {
        try
        {
            Text.Translate = key => key + " en";
            _text.Key = "Close";
            Assert.Equal("Close en", _text.Value);
            Text.Translate = key => key + " de";
            Assert.Equal("Close de", _text.Value);
            // A Value set by hand lets go of the key. Otherwise the next change of Translate would
            // turn it back into "Close".
            _text.Value = "Own";
            Text.Translate = key => key;
            Assert.Equal("Own", _text.Value);
        }
        finally { Text.Translate = key => key; }
    }

    [Fact]
    public void Caret_and_point_find_each_other()
    {
        // With tags off, an index into Value is also the index of a letter.
        _text.Plain = true;
        _text.Value = "The server did\nnot answer";
        _text.Rect.Width = 150;
        // Runs up to and including Length, as the caret can also stand behind the last character.
        for (var i = 0; i <= _text.Value.Length; i++)
        {
            var caret = _text.CaretAt(i);
            Assert.Equal(i, _text.IndexAt(caret.Center));
        }
        // Index 16 is in the second line and 3 in the first. Y grows upwards, so the lower caret
        // has the smaller values.
        Assert.True(_text.CaretAt(16).Top < _text.CaretAt(3).Bottom + 1);
        Assert.Equal(_text.Value.Length, _text.IndexAt(new(500, -500)));

        // An empty text still has one line, which gives the caret its height.
        _text.Value = "";
        Assert.Equal(_text.GetLine(0).Rect.Height, _text.CaretAt(0).Height);
    }

    private float WidthOf(string value)
    {
        _text.Value = value;
        return _text.PreferredWidth;
    }

    private IEnumerable<string> Lines() =>
        Enumerable.Range(0, _text.LineCount).Select(_text.GetLine).Select(line => _text.Value[line.Start..line.End]);
}
