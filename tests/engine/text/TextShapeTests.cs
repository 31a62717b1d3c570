/*
 * Looks at the vertices a Text produces, at the glyph cache and at the atlas pages behind them.
 * Most tests set properties and call Build, which rebuilds at once and returns one corner for each
 * letter; those about scale and size put the Text under a Canvas and let frames run instead.
 * Positions are measured from the centre of the rect, so the 400 by 100 set up here reaches from
 * -200 to 200 and from -50 to 50.
 */
namespace Tests;

public sealed class TextShapeTests : EngineTest
{
    private readonly Text _text;

    public TextShapeTests()
    {
        _text = new SceneObject("Text", isRect: true).Add<Text>();
        _text.Rect.Size = new(400, 100);
    }

    [Fact]
    public void Letters_appear_one_by_one_without_moving()
    {
        _text.Value = "<b>ab</b> <#FF0000>cd";
        var all = Build();
        // The space has no quad, so five characters give four letters.
        Assert.Equal(4, all.Length);
        Assert.Equal(new Color(1, 0, 0).Packed, all[2].Color);

        // The space does count here: a, b, the space and c are four, of which three are drawn.
        // They must equal the first three of the full text, position included.
        _text.VisibleLetters = 4;
        Assert.Equal(all[..3], Build());
        _text.VisibleLetters = 0;
        Assert.Empty(Build());
    }

    [Fact]
    public void Letters_lie_inside_where_they_are_aligned()
    {
        _text.Value = "Halden";
        foreach (var (align, from, to) in new[] { (TextAlign.Left, -201, -100), (TextAlign.Center, -50, 50), (TextAlign.Right, 100, 201) })
        {
            _text.Align = align;
            Assert.All(Build(), letter => Assert.InRange(letter.Position.X, from, to));
        }
        (_text.VerticalAlign, _text.Align) = (VerticalAlign.Top, TextAlign.Left);
        Assert.All(Build(), letter => Assert.InRange(letter.Position.Y, 15, 50));
    }

    [Fact]
    public void Text_without_room_is_cut_or_ends_with_dots()
    {
        _text.Value = "A long sentence that has no room at all in here";
        _text.Rect.Size = new(100, 30);
        // The rect is 30 high and ends at -15. By default the lines that do not fit run on below
        // it.
        Assert.Contains(Build(), letter => letter.Position.Y < -15);

        _text.Overflow = TextOverflow.Clip;
        Assert.All(Build(), letter => Assert.InRange(letter.Position.Y, -15, 15));

        _text.Overflow = TextOverflow.Ellipsis;
        // With dots there is one line whether the text wraps or not, and it keeps within the width
        // of 100.
        foreach (var wrap in new[] { true, false })
        {
            _text.Wrap = wrap;
            Assert.Equal(1, _text.LineCount);
            Assert.InRange(_text.GetLine(0).Rect.Width, 50, 100);
            Assert.InRange(Build().Length, 4, 12);
        }
        // A text that fits gets no dots: five letters, five quads.
        _text.Value = "Short";
        Assert.Equal(5, Build().Length);
    }

    [Fact]
    public void Capitals_are_those_of_the_texts_language()
    {
        (_text.Value, _text.Uppercase) = ("i", true);
        Build();
        var plain = _text.Shape.Vertices.Max(v => v.Position.Y);

        Text.Language = new("tr");
        // The empty bold pair draws nothing, so only the tops of the two capitals are compared,
        // while the string itself is a new one after the change of language.
        _text.Value = "<b></b>i";
        Build();
        Assert.True(_text.Shape.Vertices.Max(v => v.Position.Y) > plain + 3, "the Turkish capital keeps its dot");
    }

    [Fact]
    public void Growing_from_nothing_draws_no_letters_in_between()
    {
        _text.Object.SetParent(new SceneObject("UI", isRect: true).Add<Canvas>().Object);
        _text.Value = "Reward";
        Frames();
        // Counted at full scale; the steps from 0 to 1.2 must get by with these glyphs.
        var letters = GlyphCache.Count;
        for (var scale = 0f; scale <= 1.2f; scale += 0.05f) ShowAt(scale);
        Assert.Equal(letters, GlyphCache.Count);

        ShowAt(2);
        Assert.True(GlyphCache.Count > letters, "letters that stay large are drawn anew");
    }

    [Fact]
    public void Sizes_out_of_use_leave_the_pages()
    {
        _text.Object.SetParent(new SceneObject("UI", isRect: true).Add<Canvas>().Object);
        _text.Value = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
        var pages = Atlas.PageCount;
        // These letters fill six pages.
        for (var size = 160f; size > 120; size -= 0.5f)
        {
            _text.Size = size;
            Frames();
        }
        Assert.InRange(Atlas.PageCount - pages, 0, 3);
        Assert.InRange(GlyphCache.Count, 26, 1000);
        // Clearing out must not cost the text shown now any of its letters.
        Assert.Equal(26 * 4, _text.Shape.Vertices.Count);
    }

    [Fact]
    public void Changing_a_text_allocates_nothing()
    {
        // Made beforehand and equally long, so that only the work of the Text itself is counted.
        string[] values = ["Returns in 03:42:10", "Returns in 03:42:09"];
        // The runtime itself may allocate now and then while it makes code faster.
        Assert.Equal(0, Enumerable.Range(0, 10).Min(_ => Allocated()));

        // Bytes this thread allocates over 50 changes. The smallest of ten rounds counts, so one
        // round without allocation is enough.
        long Allocated()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 50; i++) Change(i);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        void Change(int i)
        {
            // Alternates by parity, so each call really changes the text.
            _text.Value = values[i % 2];
            _text.Rebuild();
        }
    }

    private void ShowAt(float scale)
    {
        _text.Transform.LocalScale = new(scale, scale, 1);
        Frames();
    }

    /// <summary>The lower left corners of the letters.</summary>
    private UiVertex[] Build()
    {
        // Brings the shape up to date without waiting for a frame. Each letter has four vertices
        // in a row, so indices 0, 4, 8 and so on give one corner per letter.
        _text.Rebuild();
        return [.. _text.Shape.Vertices.Where((_, i) => i % 4 == 0)];
    }
}
