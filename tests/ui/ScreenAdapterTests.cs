/*
 * Tests the components that fit the interface to the window: a limit on its shape, scaling by
 * screen size, scaling by breakpoints, and covering the canvas. All of them work on objects under
 * the one canvas made in the constructor, and most tests resize the window first and then measure.
 */
using Kelm.Scripts.UI.Utility;
using Kelm.Scripts.Utility.UISystem;

namespace Tests;

public class ScreenAdapterTests : EngineTest
{
    private readonly SceneObject _canvas;

    public ScreenAdapterTests()
    {
        _canvas = new("canvas", isRect: true);
        _canvas.Add<Canvas>();
    }

    [Theory]
    [InlineData(1080, 2400, 0.5f)]
    [InlineData(1080, 1920, 0.5625f)]
    [InlineData(2400, 1080, 2f)]
    [InlineData(1000, 1000, 1f)]
    public void OnlyVeryLongWindowsAreLimited(int width, int height, float aspect)
    {
        var page = new SceneObject("page", _canvas);
        page.Rect.Fill();
        var limiter = UIAspectLimiter.AddTo(page);
        Assert.NotNull(limiter);
        Window.Resize(width, height);
        Assert.Equal(aspect, page.Rect.Width / page.Rect.Height, 0.001f);
        Window.Resize(1920, 1080);
        Assert.Equal(_canvas.Rect.Size, page.Rect.Size);
        // A rect that does not fill its parent gets no limiter.
        Assert.Null(UIAspectLimiter.AddTo(new("card", _canvas)));
    }

    [Fact]
    public void ThingsAreSizedForTheEye()
    {
        // Twice the reference size, at the usual 150 dots an inch.
        Window.Resize(3360, 2520);
        var half = new SceneObject("half", _canvas).Add<UIScreenSizeScaler>();
        Assert.Equal(0.75f, half.Transform.LocalScale.X, 0.001f);
        half.Enabled = false;
        (half.Invert, half.Enabled) = (true, true);
        Assert.Equal(1.5f, half.Transform.LocalScale.X, 0.001f);

        var text = new SceneObject("text", _canvas).Add<Text>();
        text.Size = 30;
        text.Object.Add<UITextMinimumSize>();
        // Despite the component's name, the size here goes down, from 30 to 22.
        Assert.Equal(22, text.Size);
    }

    [Theory]
    [InlineData(2200, 3f)]
    [InlineData(1800, 2f)]
    [InlineData(1200, 2f)]
    public void TheLongestShapeThatTheWindowReachesCounts(int width, float scale)
    {
        Window.Resize(width, 1000);
        var target = new SceneObject("target", _canvas);
        target.Rect.Fill();
        var scaler = target.Add<ResponsiveUIScaler>();
        scaler.Target = target.Rect;
        scaler.Breakpoints.Add(new() { Aspect = 1.5f, Scale = 2, OffsetLeft = 10, OffsetRight = 20 });
        scaler.Breakpoints.Add(new() { Aspect = 2, Scale = 3, OffsetLeft = 10, OffsetRight = 20 });
        scaler.SetScale();
        Assert.Equal((scale, 10f, -20f), (target.Rect.LocalScale.X, target.Rect.OffsetMin.X, target.Rect.OffsetMax.X));
    }

    [Fact]
    public void AnElementCanCoverTheCanvas()
    {
        var picture = new SceneObject("picture", _canvas);
        picture.Rect.Size = new(500, 540);
        picture.Add<UIResizer>();
        Frames();
        // The width needs 1920 / 500 = 3.84, while a height of 1080 would need only 2; the larger
        // factor counts, so no edge stays bare.
        Assert.Equal(1920 / 500f, picture.Rect.LocalScale.X, 0.001f);
    }
}
