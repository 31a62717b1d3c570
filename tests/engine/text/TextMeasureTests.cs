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
        _text.Size = 1000;
        _text.Value = "A";
        var a = _text.PreferredWidth;
        _text.Value = "V";
        var v = _text.PreferredWidth;
        _text.Value = "AV";
        Assert.InRange(a, 500, 800);
        Assert.InRange(_text.PreferredWidth, a + v - 100, a + v - 10);
    }
}
