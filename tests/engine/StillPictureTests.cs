/*
 * These tests check when a frame has to be drawn anew and when the last picture may stand. Most of
 * them work on a canvas with one box: IsDrawnAfter settles the scene, makes a change, plays a
 * frame and asks StillPicture, while Draw does the bookkeeping that a window would do. The last
 * test opens a real window and steps the routine Look once a frame. Look only gathers results in
 * locals, and they are asserted after the window's loop has ended.
 */
using System.Collections;

namespace Tests;

public class StillPictureTests : EngineTest
{
    private readonly SceneObject _root;
    private readonly Box _box;

    public StillPictureTests()
    {
        _root = new("root", isRect: true);
        _root.Add<Canvas>();
        _box = new SceneObject("box", _root).Add<Box>();
    }

    [Fact]
    public void OnlyWhatLooksDifferentIsDrawnAgain()
    {
        var group = _root.Add<CanvasGroup>();
        var hidden = new SceneObject("hidden", _root, active: false).Add<Box>();
        // Nothing is done here, which proves that the scene can rest at all; without it the two
        // checks below would say little.
        Assert.False(IsDrawnAfter(() => { }));
        Assert.False(IsDrawnAfter(() => hidden.Color = Color.Black));
        Assert.False(IsDrawnAfter(_box.MarkChanged), "It was built anew, but looks the same");

        Assert.True(IsDrawnAfter(() => _box.Color = Color.Black));
        Assert.True(IsDrawnAfter(() => _box.Rect.AnchoredPosition = new(7, 0)));
        Assert.True(IsDrawnAfter(() => group.Alpha = 0.5f));
        Assert.True(IsDrawnAfter(() => hidden.Object.SetActive(true)));
        Assert.True(IsDrawnAfter(() => Window.Resize(1600, 900)));
        Assert.True(IsDrawnAfter(_box.Object.DestroyNow));
        // The removal above was drawn once, and IsDrawnAfter marks that picture as shown, so the
        // scene rests again.
        Assert.False(IsDrawnAfter(() => { }));
    }

    [Fact]
    public void ParticlesAreDrawnUntilTheLastHasGone()
    {
        // A single spark: a burst of one, no steady rate and no loop. With 0.01 s of emission and
        // 0.05 s of life it is gone within about 0.06 s, which the ten frames below must outlast.
        var spark = new SceneObject("spark", _root).Add<Particles>();
        (spark.Burst, spark.Rate, spark.Loops, spark.Duration, spark.Life) = (1, 0, false, 0.01f, new(0.05f, 0.05f));
        Assert.True(IsDrawnAfter(() => { }));
        Frames(10);
        Assert.False(IsDrawnAfter(() => { }));
    }

    /// <summary>The world moves all the time, but behind a whole screen nobody sees it.</summary>
    [Fact]
    public void TheWorldRestsBehindWhatFillsTheWindow()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        Assert.True(IsDrawnAfter(() => { }));
        // Filling the window is itself a visible change and is drawn once. Only the next check
        // shows that the camera's world no longer asks for pictures.
        Assert.True(IsDrawnAfter(() => _box.Rect.Fill()));
        Assert.False(IsDrawnAfter(() => { }));
        // At an alpha of 0.9 the world still shines through, so the box may not count as a cover.
        _box.Color = Color.Black.WithAlpha(0.9f);
        Frames();
        Assert.False(CanvasBatcher.Hides(null));
        // Opaque again, because the box has to cover the view further down.
        _box.Color = Color.Black;

        // A camera whose picture an element shows rests while that one is covered or switched off.
        camera.Target = new(64, 64);
        var view = new SceneObject("view", _root).Add<View3D>();
        Frames();
        Assert.False(CanvasBatcher.Hides(camera.Target), "Some material may need the target");
        // The view was added after the box and so lies above it: its target is in sight.
        view.Target = camera.Target;
        Frames();
        Assert.False(CanvasBatcher.Hides(camera.Target));
        // Index 0 puts the view behind the box that fills the window, and its target needs no new
        // picture.
        view.Object.SiblingIndex = 0;
        Frames();
        Assert.True(CanvasBatcher.Hides(camera.Target));
        _box.Object.SetActive(false);
        Frames();
        Assert.False(CanvasBatcher.Hides(camera.Target));
        // The only element that shows the target is off, so the target counts as hidden. That
        // differs from the first check, where no element had been given it yet.
        view.Object.SetActive(false);
        Frames();
        Assert.True(CanvasBatcher.Hides(camera.Target));
    }

    /// <summary>In a real window, which needs a display. A process can open only one.</summary>
    [Fact]
    public void AWindowKeepsItsPictureAndHearsEveryClickAndShowsSpaceWhole()
    {
        // Without a display the test ends here and nothing below is run.
        if (!Window.CanOpen) return;
        var (comesToRest, showsChange) = (false, false);
        var clicks = new List<Vector2>();
        // The process id keeps the titles of test runs side by side apart, as QuickHand is told
        // its window by title.
        var title = $"Test {Environment.ProcessId}";
        var colors = new List<byte>();
        var layers = new List<string>();
        // The count of gaps starts at -1, so a routine that never gets to the end can't pass for
        // one that found 0.
        var (sheets, gaps) = (new List<Texture>(), -1);
        var above = new SceneObject("above", _root).Add<Box>();
        // Another material, and with it a draw call of its own.
        (above.Material, above.Color) = (new(Shader.ForInterface("above", "vec4 shade(vec4 color) { return color; }")), Color.White);
        (above.Rect.AnchorMin, above.Rect.AnchorMax, above.Rect.SizeDelta) = (Vector2.Half, Vector2.Half, new(200, 200));
        // Each yield gives the window one frame, and what follows it sees the result of that
        // frame.
        IEnumerator Look()
        {
            // The window gets up to 600 frames to come to rest, and the loop ends at the first one
            // that is not drawn.
            for (var i = 0; i < 600 && !comesToRest; i++)
            {
                yield return null;
                comesToRest = !Window.IsDrawn;
            }
            _box.Color = Color.Black;
            yield return null;
            showsChange = Window.IsDrawn;

            for (var i = 1; i <= 3 && OperatingSystem.IsLinux(); i++)
            {
                // The second one comes before the first has been seen.
                QuickHand.Click(title, 40 * i, 60);
                QuickHand.Click(title, 40 * i, 90);
                for (var frame = 0; frame < 6; frame++)
                {
                    yield return null;
                    // A release is noted at most once a frame, so two clicks that fell together
                    // into one frame would leave an entry missing. Heights turn round on the way:
                    // in a window 200 high, a click at 60 is heard at 140 and one at 90 at 110.
                    if (Input.IsReleased(MouseButton.Left)) clicks.Add(Canvas.ToScreen(Input.MousePosition));
                }
            }

            // While something moves above it, the box is kept, until it changes itself.
            _box.Rect.Fill();
            foreach (var color in new[] { Color.FromBytes(200, 0, 0), Color.FromBytes(0, 200, 0) })
            {
                _box.Color = color;
                for (var i = 0; i < 8; i++)
                {
                    above.Rect.AnchoredPosition = new(i * 8, 0);
                    yield return null;
                }
                // The left pixel shows the box and the middle one the white square above it. The
                // expected single step must hold for both colours, so the kept picture has to take
                // on the second one too.
                layers.Add($"{KeptPicture.Steps} {Pixel(0.05f)} {Pixel(0.5f)}");
            }
            above.Object.DestroyNow();

            // The box fills the window and would hide the camera's picture.
            _box.Object.SetActive(false);
            var camera = new SceneObject("camera").Add<Camera>();
            (camera.Clear, camera.Background) = (CameraClear.Color, Color.White);
            // The widths run from 320 to 410, and after each resize the middle must already show
            // the camera's white in the next frame.
            for (var i = 0; i < 10; i++)
            {
                Window.Resize(320 + i * 10, 200);
                yield return null;
                colors.Add(Pixel(0.5f).Red);
            }

            // A sheet is coarse at first on a slow machine, and what takes its place is drawn strip by strip.
            Camera.Detail = 0.5f;
            // Each finished sheet is handed to sheets.Add. Two are expected: the coarse one and
            // the one that takes its place.
            using var sheet = CubeSheet.Draw("white", "vec4 colorAt(vec3 direction) { return vec4(1); }", 70, sheets.Add);
            for (var i = 0; i < 100 && CubeSheet.IsDrawing; i++) yield return null;
            Camera.Detail = 1;
            // The last sheet is copied into a target of its size to be read back. The shader gives
            // 1 everywhere, so a byte below 255 marks a place that was not drawn.
            using var seen = new RenderTarget(sheets[^1].Width, sheets[^1].Height);
            RenderTarget.Copy.Set("picture", sheets[^1]);
            RenderTarget.Use(seen);
            RenderTarget.Fill(RenderTarget.Copy);
            gaps = seen.Read().Pixels.Count(value => value < 255);
            RenderTarget.Use(null);
        }

        static (byte Red, byte Green) Pixel(float across)
        {
            var picture = Window.Capture();
            // Four bytes a pixel, row after row. Halfway across a picture of 320 by 200 this gives
            // (100 * 320 + 160) * 4 = 128640, where the red byte lies, with green after it.
            var at = (picture.Height / 2 * picture.Width + (int)(picture.Width * across)) * 4;
            return (picture.Pixels[at], picture.Pixels[at + 1]);
        }

        // This runs nothing yet: the body of Look starts with the first MoveNext, when the window
        // is open.
        var steps = Look();
        Window.Open(title, 320, 200);
        Window.Run(() =>
        {
            if (!steps.MoveNext()) Loop.Quit();
        });
        Assert.True(comesToRest, "It is drawn again and again");
        Assert.True(showsChange);
        if (OperatingSystem.IsLinux()) Assert.Equal([new(40, 140), new(40, 110), new(80, 140), new(80, 110), new(120, 140), new(120, 110)], clicks);
        Assert.Equal(["1 (200, 0) (255, 255)", "1 (0, 200) (255, 255)"], layers);
        Assert.Equal(Enumerable.Repeat((byte)255, 10), colors);
        Assert.Equal((2, 0), (sheets.Count, gaps));
    }

    /// <summary>Whether the frame in which something is done needs a picture of its own.</summary>
    private static bool IsDrawnAfter(Action change)
    {
        // Earlier changes are played out and marked as shown first, so that only the given change
        // can count.
        Frames(2);
        Draw();
        change();
        Frames();
        // This must be asked before the second Draw, which marks the new picture as shown.
        var isDrawn = !StillPicture.IsStill(0);
        Draw();
        return isDrawn;
    }

    /// <summary>What a window does with each new picture.</summary>
    private static void Draw()
    {
        // The 0 below is the one IsStill is asked about, so the two have to stay alike.
        CanvasBatcher.MarkSent();
        StillPicture.Drawn(0);
    }
}
