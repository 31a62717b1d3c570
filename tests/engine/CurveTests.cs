/*
 * Checks the engine's value maths by worked samples: curves, gradients, the way from RGB to HSB
 * and back, and noise. None of it needs the loop, so the class does without EngineTest, and its
 * tests share no state. Each one builds its input, samples it and compares, with a tolerance where
 * floats round.
 */
namespace Tests;

public class CurveTests
{
    [Fact]
    public void CurvesFollowTheirTangentsAndWrap()
    {
        var curve = Curve.Line(1, 0, 3, 10);
        Assert.Equal(5, curve.At(2), 4);
        Assert.Equal((0, 10), (curve.At(0), curve.At(9)));
        (curve.PreWrap, curve.PostWrap) = (WrapMode.Loop, WrapMode.ThereAndBack);
        // The line spans 1 to 3. Loop moves 0.5 on by that length to 2.5, and ThereAndBack mirrors
        // 3.5 at the end to 2.5 as well, hence 7.5 twice.
        Assert.Equal(7.5f, curve.At(0.5f), 4);
        Assert.Equal(7.5f, curve.At(3.5f), 4);

        Assert.InRange(Curve.EaseInOut(0, 0, 1, 1).At(0.1f), 0, 0.05f);
        // The keys come unsorted, and infinite tangents hold the value: 2 up to time 1, then 5.
        var steps = new Curve(new CurveKey(1, 5, float.PositiveInfinity), new CurveKey(0, 2, 0, float.PositiveInfinity));
        Assert.Equal((2, 5), (steps.At(0.99f), steps.At(1)));
        Assert.Equal(0, new Curve().At(1));
    }

    [Fact]
    public void GradientsMixColoursAndAlphaApart()
    {
        var gradient = new Gradient();
        gradient.Set([new(0.5f, 1, 0, 0), new(1, 0, 0, 1)], [new(0, 0), new(0.5f, 1), new(1, 0)]);
        // Before the first colour key its red holds, while alpha is halfway from 0 to 1.
        Assert.Equal(new Color(1, 0, 0, 0.5f), gradient.At(0.25f));
        Assert.Equal(new Color(0.5f, 0, 0.5f, 0.5f), gradient.At(0.75f));
        Assert.Equal(new Color(0, 0, 1, 0), gradient.At(2));
    }

    [Theory]
    [InlineData("#FF0000", 0, 1, 1)]
    [InlineData("#FFFF00", 60, 1, 1)]
    [InlineData("#00FF00", 120, 1, 1)]
    [InlineData("#8040BF", 270.2f, 0.665f, 0.749f)]
    [InlineData("#808080", 0, 0, 0.502f)]
    public void ColoursSurviveTheWayThroughHueAndBack(string text, float hue, float saturation, float brightness)
    {
        var color = Color.Parse(text);
        var hsb = HsbColor.From(color);
        Assert.Equal(hue, hsb.Hue * 360, 0.1f);
        Assert.Equal((saturation, brightness), (MathF.Round(hsb.Saturation, 3), MathF.Round(hsb.Brightness, 3)));
        Assert.Equal(color.ToString(), hsb.ToColor().ToString());
    }

    [Fact]
    public void NoiseIsSmoothAndFillsItsRange()
    {
        var values = Enumerable.Range(0, 100_000).Select(i => Noise.At(i * 0.01 - 300)).ToList();
        Assert.InRange(values.Max(), 0.8f, 1);
        Assert.InRange(values.Min(), -1, -0.8f);
        Assert.InRange(values.Zip(values.Skip(1), (a, b) => MathF.Abs(a - b)).Max(), 0, 0.05f);
    }
}
