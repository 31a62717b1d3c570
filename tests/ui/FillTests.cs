/*
 * Checks the numbers behind three drawing helpers. The first two tests read a result at once:
 * coordinates written into a quad's vertices, and a fill value set on a material. The last
 * advances frames by hand, so each of its checks depends on the steps before it.
 */
using Core.UISystem;

namespace Tests;

public sealed class FillTests : PanelTest
{
    /// <summary>
    /// The quad is 200 by 100. Measured by the shorter side it spans 200/100 = 2 across, by the
    /// longer 100/200 = 0.5 upwards; its offset (-50, 20) must drop out.
    /// </summary>
    [Theory]
    [InlineData(RectToUV1.AxisLockMode.Both, 1, 1)]
    [InlineData(RectToUV1.AxisLockMode.Min, 2, 1)]
    [InlineData(RectToUV1.AxisLockMode.Max, 1, 0.5)]
    public void AShaderKnowsThePlaceInTheElement(RectToUV1.AxisLockMode mode, float u, float v)
    {
        var shape = new Shape();
        shape.Quad(new(new(-50, 20), new(200, 100)), Color.White);
        new RectToUV1 { axisLockMode = mode }.Modify(null!, shape);
        Assert.Equal([new(0, 0), new(0, v), new(u, v), new(u, 0)], shape.Vertices.Select(vertex => vertex.Place));
    }

    [Fact]
    public void TwoPicturesOfOneMaterialAreFilledOnTheirOwn()
    {
        var shared = new Material(Shader.ForInterface("test", "vec4 shade(vec4 color) { return color; }"));
        var fills = new[] { Make(), Make() };
        fills[0].SetFill(0.5f);
        fills[1].SetFill(1.5f);
        // 0.2 + 0.5 * (0.8 - 0.2) = 0.5, while 1.5 is held at the upper end, 0.8.
        Assert.Equal([0.5f, 0.8f], fills.Select(fill => fill.Get<Image>()!.Material!.GetFloat("_SecondaryShapeFill")));
        Assert.False(shared.Has("_SecondaryShapeFill"));

        UIMaterialFill Make()
        {
            var image = new SceneObject("image", isRect: true).Add<Image>();
            image.Material = shared;
            var fill = image.Object.Add<UIMaterialFill>();
            fill.normalizedRangeValues = new(0.2f, 0.8f);
            return fill;
        }
    }

    [Fact]
    public void ABarMovesAndTellsOnceWhenItIsThere()
    {
        var bar = new SceneObject("bar", isRect: true).Add<ProgressBar>();
        var slider = bar.Object.Add<AnimatedSlider>();
        var heard = new List<string>();
        slider.maxValue = 200;
        // Before it was ever seen.
        slider.AnimateToValue(300, () => heard.Add("first"));
        // The value is the target, cut to the maximum at once; the bar follows over the frames.
        Assert.Equal(200, slider.value);
        Frames(61);
        Assert.InRange(bar.Value, 0.3f, 0.8f);
        slider.AnimateToValue(100, () => heard.Add("second"));
        // A new target does not swallow the first callback, though the bar was still short of 1.
        Assert.Equal(["first"], heard);
        slider.SkipAnimation();
        Assert.Equal((0.5f, 2), (bar.Value, heard.Count));
        slider.value = 150;
        Frames(25);
        Assert.NotEqual(0.75f, bar.Value);
        Frames(10);
        // A plain assignment moves the bar gradually too, to 150/200, and calls no earlier
        // callback again.
        Assert.Equal((0.75f, 2), (bar.Value, heard.Count));
    }
}
