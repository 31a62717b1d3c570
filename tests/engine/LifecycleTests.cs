/*
 * Pins down when components hear of what happens to them, and when changes to the scene tree take
 * effect. Small private components either write each callback into the static list _heard or do
 * something awkward inside one, such as destroying themselves, throwing or starting a routine. The
 * tests step the loop frame by frame and compare the list, the tree or the log. Since several
 * expect exact sequences, a change to the order of callbacks shows up here first.
 */
using System.Collections;

namespace Tests;

public class LifecycleTests : EngineTest
{
    /// <summary>
    /// Static because the nested components have no reference to the test. It outlives a single
    /// test, so the constructor empties it, after the base constructor has reset the loop.
    /// </summary>
    private static readonly List<string> _heard = [];

    public LifecycleTests() => _heard.Clear();

    [Fact]
    public void CallbacksComeInOrder()
    {
        var o = new SceneObject("a", active: false);
        var part = o.Add<Witness>();
        Assert.Empty(_heard);

        // Adding to an inactive object calls nothing; creation is made up for on the first
        // activation. OnStarted waits for the next frame and comes before the first OnFrame.
        o.SetActive(true);
        Assert.Equal(["created", "enabled"], _heard);

        Frames();
        Assert.Equal(["created", "enabled", "started", "frame", "late"], _heard);

        _heard.Clear();
        o.SetActive(false);
        Frames();
        o.SetActive(true);
        // Destroy only marks the part: it still gets this frame's two steps, and Live returns it
        // until the frame has ended. Switching off and on again brings neither a second creation
        // nor a second start.
        part.Destroy();
        Assert.NotNull(part.Live());
        Frames();
        Assert.Equal(["disabled", "enabled", "frame", "late", "disabled", "destroyed"], _heard);
        Assert.Null(part.Live());
    }

    [Fact]
    public void WhatIsMadeInAFrameStepIsNotSteppedBeforeItStarted()
    {
        // The witness comes up in the middle of the frame step. It is started in the same frame
        // and gets the late step, but its first OnFrame only in the next one.
        new SceneObject("maker").Add<Maker>();
        Frames();
        Assert.Equal(["created", "enabled", "started", "late"], _heard);
        Frames();
        Assert.Equal(["created", "enabled", "started", "late", "frame", "late"], _heard);
    }

    [Fact]
    public void AnObjectMarkedForDestructionLivesToTheEndOfTheFrame()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);
        child.Destroy();
        Assert.Single(parent.Children);
        Frames();
        Assert.Empty(parent.Children);
        Assert.True(child.IsDestroyed);
    }

    [Fact]
    public void AnErrorInOneCallbackEndsOnlyThatCall()
    {
        new SceneObject("bad").Add<Failing>();
        new SceneObject("good").Add<Witness>();
        Frames(2);
        Assert.Equal(2, _heard.Count(h => h == "frame"));
        // One entry for each frame: a component that throws is neither removed nor switched off,
        // and goes on being called.
        Assert.Equal(2, Logged.Count(l => l.Level == LogLevel.Exception));
    }

    [Fact]
    public void ReparentingKeepsTheWorldPlacementWhenAsked()
    {
        var parent = new SceneObject("parent");
        parent.Transform.LocalPosition = new(10, 0, 0);
        parent.Transform.LocalAngles = new(0, 90, 0);
        parent.Transform.LocalScale = new(2, 2, 2);
        var child = new SceneObject("child");
        child.Transform.Position = new(1, 2, 3);
        // Keeping the world placement means new local values: with the parent turned about y and
        // scaled by 2, the local y becomes 2 / 2 = 1. Leaving without keepWorld keeps those local
        // values, so the object jumps.
        child.SetParent(parent, keepWorld: true);
        Assert.True(Vector3.Distance(new(1, 2, 3), child.Transform.Position) < 1e-4f);
        Assert.True(Vector3.Distance(Vector3.Forward, child.Transform.Forward) < 1e-4f);
        child.SetParent(null);
        Assert.False(Vector3.Distance(new(1, 2, 3), child.Transform.Position) < 1e-4f);
    }

    [Fact]
    public void AllHearOfTheEndBeforeAnyGoes()
    {
        var panel = new SceneObject("panel").Add<Witness>().Object;
        panel.SetActive(false);
        new SceneObject("other").Add<Witness>();
        new SceneObject("never shown", active: false).Add<Witness>();
        _heard.Clear();
        Loop.End();
        // The panel is already off, so it hears of quitting and destruction but not of being
        // disabled again. The object that was never active was never created either, and hears
        // nothing at all.
        Assert.Equal(["quit", "quit", "disabled", "destroyed", "destroyed"], _heard);
    }

    [Fact]
    public void NothingRunsOnAComponentThatIsGone()
    {
        var starter = new SceneObject("object").Add<Starter>();
        starter.DestroyNow();
        Frames(3);
        // The one step is the routine's run up to its first yield, when OnDisabled starts it
        // during the destruction. Its loop has no end of its own, so later frames would count on
        // if it were kept.
        Assert.Equal(1, starter.Steps);
    }

    [Fact]
    public void RectanglesAnswerAtOnce()
    {
        var root = new SceneObject("root", isRect: true);
        root.Rect.Size = new(1000, 500);
        var panel = new SceneObject("panel", root);
        panel.Rect.Fill(10, 20, 30, 40);
        var corner = new SceneObject("corner", panel);
        (corner.Rect.AnchorMin, corner.Rect.AnchorMax, corner.Rect.Pivot) = (Vector2.One, Vector2.One, Vector2.One);
        corner.Rect.Size = new(50, 50);
        // The root reaches from -500 to 500 and from -250 to 250. Margins are left, top, right,
        // bottom, so the panel begins at -500 + 10 and, with y upwards, at -250 + 40. No frame
        // passes before the values are read.
        Assert.Equal(new Rect(-490, -210, 960, 440), panel.Rect.WorldRect);
        Assert.Equal(new Rect(420, 180, 50, 50), corner.Rect.WorldRect);
        root.Rect.Size = new(800, 500);
        Assert.Equal(760, panel.Rect.Width);
        Assert.Equal(new Rect(320, 180, 50, 50), corner.Rect.WorldRect);
    }

    [Fact]
    public void OneThatLeavesWhileAllAreSwitchedOnKeepsNoneBack()
    {
        var list = new SceneObject("list", active: false);
        // The leaver is added before the witness, so it goes while its object is still being
        // switched on, and the witness behind it has to get its turn all the same.
        foreach (var name in new[] { "a", "b", "c" }) new SceneObject(name, list).Add<Leaver>().Object.Add<Witness>();
        list.SetActive(true);
        Assert.Equal(["b", "c"], list.Children.Select(c => c.Name));
        Assert.All(list.Children, c => Assert.True(c.IsActive && c.Get<Witness>()!.IsRunning));
    }

    [Fact]
    public void WhoHearsOfAnotherSizeFindsItEverywhere()
    {
        var root = new SceneObject("root", isRect: true);
        root.Rect.Size = new(1000, 500);
        var inner = new SceneObject("inner", new SceneObject("outer", root));
        inner.Parent!.Rect.Fill(10, 0, 10, 0);
        inner.Rect.Fill();
        var listener = root.Add<SizeListener>();
        // Reading the width here first makes a remembered 980 show up below, where the listener
        // has to find 800 - 20 = 780 from within the callback.
        Assert.Equal(980, inner.Rect.Width);
        root.Rect.Width = 800;
        Assert.Equal(780, listener.InnerWidth);
    }

    private sealed class Witness : Component
    {
        protected override void OnCreated() => _heard.Add("created");
        protected override void OnEnabled() => _heard.Add("enabled");
        protected override void OnStarted() => _heard.Add("started");
        protected override void OnFrame() => _heard.Add("frame");
        protected override void OnLateFrame() => _heard.Add("late");
        protected override void OnDisabled() => _heard.Add("disabled");
        protected override void OnDestroyed() => _heard.Add("destroyed");
        protected override void OnQuit() => _heard.Add("quit");
    }

    private sealed class Starter : Component
    {
        public int Steps { get; private set; }

        protected override void OnDisabled() => StartRoutine(Run());

        private IEnumerator Run()
        {
            while (true)
            {
                Steps++;
                yield return null;
            }
        }
    }

    private sealed class Maker : Component
    {
        private bool _made;

        protected override void OnFrame()
        {
            if (_made) return;
            _made = true;
            new SceneObject("made").Add<Witness>();
        }
    }

    private sealed class Failing : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("on purpose");
    }

    private sealed class Leaver : Component
    {
        protected override void OnEnabled()
        {
            // The first child takes its whole object out of the list being walked through, the
            // others only remove themselves from their objects.
            if (Name == "a") Object.DestroyNow();
            else DestroyNow();
        }
    }

    private sealed class SizeListener : Component
    {
        public float InnerWidth { get; private set; }

        protected override void OnRectChanged() => InnerWidth = Object.Find("outer/inner")!.Rect.Width;
    }
}
