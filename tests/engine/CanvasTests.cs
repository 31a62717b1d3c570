/*
 * Checks how a tree of scene objects turns into vertices, draw steps and answers to the pointer.
 * Tests hang graphics below a root canvas and run Frames, which brings changes into the static
 * buffers of CanvasBatcher, and then read those buffers. Canvas.Pick answers from the tree, also
 * when no frame has run since a change. Positions are in canvas units with zero in the middle, so
 * a box of 100 at zero reaches from -50 to 50.
 */
namespace Tests;

public class CanvasTests : EngineTest
{
    private readonly SceneObject _root;

    public CanvasTests()
    {
        _root = new("root", isRect: true);
        _root.Add<Canvas>();
    }

    [Fact]
    public void HiddenTextFindsItsLettersAfterTheyHaveMoved()
    {
        var text = new SceneObject("text", _root).Add<Text>();
        text.Value = "Cancel";
        Frames();
        // The text has to be hidden before the letters are cleared, so that its shape dates from
        // the old places.
        text.Object.SetActive(false);
        Frames();
        // After the clearing, the picture added next can take room that the letters had, and old
        // texture coordinates may no longer fit.
        GlyphCache.Clear();
        Atlas.Add(300, 12, new byte[300 * 12 * 4], "other");
        Frames();
        text.Object.SetActive(true);
        Frames();
        var shown = text.Shape.Vertices.ToArray();
        // Forces a fresh shape to compare with. Both are equal only if showing the text had
        // already brought in the letters' new places.
        text.MarkChanged();
        Frames();
        Assert.Equal(text.Shape.Vertices.ToArray(), shown);
    }

    [Fact]
    public void BoxesAndPicturesOfAllPagesShareOneDrawCall()
    {
        var pixels = new byte[700 * 700 * 4];
        for (var i = 0; i < 12; i++)
        {
            // Boxes and pictures alternate in the tree, so one draw call is possible only if both
            // kinds and their pages can share it.
            Box(_root, new(i * 10, 0));
            var image = new SceneObject("image", _root).Add<Image>();
            image.Sprite = Atlas.Add(700, 700, pixels, "picture", this);
        }
        Frames();
        Assert.Single(CanvasBatcher.Steps.ToArray());

        // A material of its own breaks the batch in three.
        _root.Children[2].Get<Graphic>()!.Material = new(Shader.ForInterface("test", "vec4 shade(vec4 color) { return color; }"));
        // Children run box, image, box, so index 2 is the second box. What lies before it, the box
        // itself and what follows make three steps.
        Frames();
        Assert.Equal(3, CanvasBatcher.Steps.Length);
    }

    [Fact]
    public void OnlyWhatChangesIsWrittenAndAStillFrameAllocatesNothing()
    {
        var boxes = Enumerable.Range(0, 200).Select(i => Box(_root, new(i, 0))).ToList();
        // Lets the first writing settle, because building the shapes may allocate and marks
        // vertices as changed.
        Frames(3);
        CanvasBatcher.MarkSent();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(10);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // A start beyond the end means an empty range: ten still frames wrote no vertex.
        Assert.True(CanvasBatcher.DirtyFrom > CanvasBatcher.DirtyTo);
        Assert.False(CanvasBatcher.IndicesAreDirty);

        boxes[100].Color = Color.Black;
        Frames();
        // The range must hold the corners of one box and stay near it. Writing all 200 boxes, at
        // four or more vertices each, would span at least 800.
        Assert.InRange(CanvasBatcher.DirtyTo - CanvasBatcher.DirtyFrom, 4, 40);
        Assert.Contains(Shown(), v => v.Color == Color.Black.Packed);
    }

    [Fact]
    public void ALargePictureHasADrawCallOfItsOwnAlsoWhenAnotherTakesItsPlace()
    {
        var pixels = new byte[1000 * 1000 * 4];
        Box(_root, default);
        var image = new SceneObject("image", _root).Add<Image>();
        Box(_root, default);
        // The first picture is freed before the second is added. The second has the same name and
        // size, so the image must follow the new sprite's page and not keep the old one.
        foreach (var owner in (object[])[new(), new()])
        {
            image.Sprite = Atlas.Add(1000, 1000, pixels, "figure", owner);
            Frames();
            // The boxes before and after the picture report page 0, and the picture's own page
            // splits them into three steps.
            Assert.Equal([0, image.Sprite.Page, 0], CanvasBatcher.Steps.ToArray().Select(step => step.Page));
            Atlas.Free(owner);
        }
        // An icon of 10 by 10 needs 400 bytes and goes onto a shared page, so the three steps
        // become one again.
        image.Sprite = Atlas.Add(10, 10, pixels.AsSpan(0, 400), "icon", this);
        Frames();
        Assert.Single(CanvasBatcher.Steps.ToArray());
    }

    [Fact]
    public void WhatMovesUnseenIsWrittenWhenItCanBeSeenAgain()
    {
        var group = new SceneObject("group", _root).Add<CanvasGroup>();
        var box = Box(group.Object, default);
        Frames();
        var shown = Shown().ToArray();

        void MoveTo(float x, bool isWritten)
        {
            // Empties the range of changed vertices, so that what is found afterwards comes from
            // this one move.
            CanvasBatcher.MarkSent();
            box.Rect.AnchoredPosition = new(x, 0);
            Frames();
            Assert.Equal(isWritten, CanvasBatcher.DirtyTo > CanvasBatcher.DirtyFrom);
        }
        // Going out of sight has to be written, or the box would stay visible at its old place.
        MoveTo(5000, true);
        // Both 5000 and 6000 lie far outside the canvas, so nothing that can be seen changes.
        MoveTo(6000, false);
        group.Alpha = 0;
        MoveTo(100, false);
        // Brings the box back to where it started while the group is still invisible. Once alpha
        // returns, the vertices must equal the first ones although the moves in between were
        // skipped.
        MoveTo(0, false);
        group.Alpha = 1;
        Frames();
        Assert.Equal(shown, Shown().ToArray());
    }

    [Fact]
    public void MovingFadingAndHidingReachTheVertices()
    {
        var panel = new SceneObject("panel", _root);
        var group = panel.Add<CanvasGroup>();
        var box = Box(panel, new(100, 50));
        Frames();
        Assert.Equal(new Vector2(100, 50), Middle());

        panel.Rect.AnchoredPosition = new(-300, 0);
        Frames();
        // The panel's -300 and the box's own 100 add up to -200.
        Assert.Equal(new Vector2(-200, 50), Middle());

        group.Alpha = 0.25f;
        box.Alpha = 0.5f;
        Frames();
        Assert.Equal(0.25f, CanvasBatcher.States[^1].Alpha);
        // The top byte of a colour is its alpha, and 0.5 * 255 rounds to 128. The group's 0.25
        // stays in the state; mixed into the vertices as well, it would give about 32.
        Assert.Equal(128u, Shown().Max(v => v.Color >> 24), 1u);

        panel.SetActive(false);
        Frames();
        Assert.Equal(0, CanvasBatcher.VertexCount);
    }

    [Fact]
    public void AShapeMayOutgrowItsRoom()
    {
        var box = Box(_root, Vector2.Zero);
        var behind = Box(_root, new(500, 0));
        Frames();
        // Round corners, an edge and a glow need more vertices than the plain box had room for in
        // the first frame.
        box.Radius = 40;
        box.Edge = 2;
        box.Glow = 20;
        Frames();
        Assert.True(CanvasBatcher.VertexCount > 100);
        // The box behind ends at 550, while the grown one reaches about 70, so a vertex beyond 540
        // proves that the neighbour was not overwritten.
        Assert.Contains(Shown(), v => v.Position.X > 540);
        Assert.True(CanvasBatcher.Indices.ToArray().All(i => i < CanvasBatcher.VertexCount));
        behind.Object.DestroyNow();
        Frames();
        Assert.DoesNotContain(Shown(), v => v.Position.X > 540);
    }

    [Fact]
    public void TheOrderFollowsTheTreeAndTheCanvases()
    {
        var low = Box(_root, Vector2.Zero);
        var panel = new SceneObject("panel", _root);
        var canvas = panel.Add<Canvas>();
        var inner = Box(panel, Vector2.Zero);
        var high = Box(_root, Vector2.Zero);
        Frames();
        // Later siblings lie on top, so the box that was added last is hit.
        Assert.Same(high, Canvas.Pick(Vector2.Zero));

        canvas.SortOrder = 13;
        Assert.Same(inner, Canvas.Pick(Vector2.Zero));

        // Below zero the whole panel sinks under the root's canvas, and a place among siblings
        // cannot lift its box out of it.
        canvas.SortOrder = -1;
        inner.Object.SiblingIndex = 0;
        Assert.Same(high, Canvas.Pick(Vector2.Zero));
        high.Object.DestroyNow();
        Assert.Same(low, Canvas.Pick(Vector2.Zero));

        canvas.SortOrder = 1;
        canvas.Enabled = false;
        // The box of the disabled canvas cannot be hit. Had it merely fallen back to the root's
        // order, it would win, as it comes after the low one in the tree.
        Assert.Same(low, Canvas.Pick(Vector2.Zero));
    }

    [Fact]
    public void MasksHideFromEyesAndPointers()
    {
        var below = Box(_root, Vector2.Zero, 1000);
        var window = new SceneObject("window", _root);
        window.Rect.Size = new(200, 200);
        var mask = window.Add<Mask>();
        var list = Box(window, Vector2.Zero, 600);
        Frames();
        // A plain rectangular mask needs no step of its own: its bounds travel as a clip rectangle
        // in the state, here -100 to 100 for a window of 200.
        Assert.Single(CanvasBatcher.Steps.ToArray());
        Assert.Equal(new Vector2(-100, -100), CanvasBatcher.States[^1].ClipMin);
        Assert.Same(list, Canvas.Pick(new(90, 90)));
        // The list reaches to 300, but x = 110 lies outside the window, so the pointer falls
        // through to what is below.
        Assert.Same(below, Canvas.Pick(new(110, 0)));

        mask.Inverted = true;
        Frames();
        // The outside of a rectangle cannot be given as a clip rectangle, so a mask step now
        // stands between the lower box and the list.
        Assert.Equal([CanvasStepKind.Draw, CanvasStepKind.Mask, CanvasStepKind.Draw], CanvasBatcher.Steps.ToArray().Select(s => s.Kind));
        Assert.Same(below, Canvas.Pick(new(90, 90)));
        Assert.Same(list, Canvas.Pick(new(110, 0)));
    }

    [Fact]
    public void AShapeCanBeCutOutOfAGraphicInsideTheMask()
    {
        var window = new SceneObject("window", _root);
        window.Add<Mask>().Radius = 50;
        Box(window, Vector2.Zero);
        var outside = Box(window, Vector2.Zero, 400);
        outside.CutsOut = true;
        Frames();
        // The first step tests no bits. The second draws where the mask's bit is set, and the
        // third, which cuts out, draws where that same bit is clear.
        Assert.Equal([0, 1, 0], CanvasBatcher.Steps.ToArray().Select(s => s.Test.Wanted));
        Assert.Equal([0, 1, 1], CanvasBatcher.Steps.ToArray().Select(s => s.Test.Bits));
    }

    [Fact]
    public void AModifierChangesEveryNewShape()
    {
        var box = Box(_root, Vector2.Zero);
        box.Object.Add<Marker>();
        // The modifier has its say when a shape is built, so the box is asked for a new one.
        box.MarkChanged();
        Frames();
        Assert.All(Shown(), v => Assert.Equal(new Vector2(3, 4), v.Place));
    }

    [Fact]
    public void CanvasesFollowTheWindow()
    {
        var corner = Box(_root, Vector2.Zero);
        (corner.Rect.AnchorMin, corner.Rect.AnchorMax) = (Vector2.One, Vector2.One);
        Window.Resize(1600, 1200);
        // 4:3 gives more height, not less width.
        Assert.Equal(new Vector2(1920, 1440), _root.Rect.Size);
        Assert.Equal(new Vector2(960, 720), corner.Rect.WorldRect.Center);
        Assert.Equal(new Vector2(1600, 1200), Canvas.ToScreen(new(960, 720)));
        Assert.Equal(new Vector2(-960, -720), Canvas.FromScreen(Vector2.Zero));
        // What is sold as 21:9 shows pictures to their very edge, and no further.
        Window.Resize(3840, 1600);
        // At a height of 1080 this window would be 1080 * 3840 / 1600 = 2592 wide, but the width
        // stops at 2560. The still wider window below gets its full 1080 * 5120 / 1440 = 3840.
        Assert.Equal(2560, _root.Rect.Width, 0.01f);
        Window.Resize(5120, 1440);
        Assert.Equal(3840, _root.Rect.Width, 0.01f);
        Window.Resize(1600, 1200);

        Canvas.Fit = CanvasFit.Height;
        // Now the height stays at 1080 and the width gives way: 1600 * 1080 / 1200 = 1440. One
        // window pixel then measures 1080 / 1200 = 0.9 units.
        Assert.Equal(1440, _root.Rect.Width, 0.01f);
        Frames();
        Assert.Equal(1080 / 1200f, corner.PixelSize, 4);
    }

    /// <summary>
    /// The box spans -50 to 50. A quarter from the left ends at -50 + 25 = -25, and half a turn
    /// clockwise covers the right half, 0 to 50.
    /// </summary>
    [Theory]
    [InlineData(FillMode.FromLeft, 0.25f, -50, -25)]
    [InlineData(FillMode.FromRight, 0.25f, 25, 50)]
    [InlineData(FillMode.Clock, 0.5f, 0, 50)]
    [InlineData(FillMode.CounterClock, 0.5f, -50, 0)]
    public void APartlyFilledShapeEndsWhereItShould(FillMode fill, float amount, float left, float right)
    {
        var box = Box(_root, Vector2.Zero);
        (box.Fill, box.Amount) = (fill, amount);
        Frames();
        // The box is the sole graphic, so its vertices stand at the beginning of the buffer.
        var x = CanvasBatcher.Vertices[..box.Shape.Vertices.Count].ToArray().Select(v => v.Position.X).ToList();
        // Edges are half a pixel soft at both sides.
        Assert.InRange(x.Min(), left - 0.51f, left + 0.01f);
        Assert.InRange(x.Max(), right - 0.01f, right + 0.51f);
    }

    /// <summary>
    /// The position is that of the middle, relative to the middle of the parent.
    /// </summary>
    private static Box Box(SceneObject parent, Vector2 position, float size = 100)
    {
        var o = new SceneObject("box", parent);
        o.Rect.Size = new(size, size);
        o.Rect.AnchoredPosition = position;
        return o.Add<Box>();
    }

    /// <summary>The vertices that triangles use; between them lies unused room.</summary>
    private static IEnumerable<UiVertex> Shown() => CanvasBatcher.Indices.ToArray().Select(i => CanvasBatcher.Vertices[i]);

    /// <summary>
    /// Takes the middle of the rectangle around the vertices in use. Something must be shown,
    /// because Min and Max throw on an empty list.
    /// </summary>
    private static Vector2 Middle()
    {
        var points = Shown().Select(v => v.Position).ToList();
        return new Vector2(points.Min(p => p.X) + points.Max(p => p.X), points.Min(p => p.Y) + points.Max(p => p.Y)) / 2;
    }

    private sealed class Marker : Component, IShapeModifier
    {
        public void Modify(Graphic graphic, Shape shape)
        {
            // The with expression makes a changed copy, which has to be stored back at its index.
            for (var i = 0; i < shape.Vertices.Count; i++) shape.Vertices[i] = shape.Vertices[i] with { Place = new(3, 4) };
        }
    }
}
