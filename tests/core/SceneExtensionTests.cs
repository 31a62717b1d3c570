/*
 * Tests helpers on scene objects and transforms: adding a component with a setup callback,
 * searching and destroying children, and copying part of a placement. Objects are built directly
 * in the test scene. Where destruction is deferred, Frames has to run before its effect can be
 * seen.
 */
namespace Tests;

public class SceneExtensionTests : EngineTest
{
    private sealed class Waking : Component
    {
        public int Value;
        public int SeenWhenCreated;
        protected override void OnCreated() => SeenWhenCreated = Value;
    }

    [Fact]
    public void AComponentIsSetUpBeforeItWakes()
    {
        var item = new SceneObject("item");
        // The callback must run before OnCreated, which records the 7 it finds.
        Assert.Equal(7, item.AddComponent<Waking>(w => w.Value = 7).SeenWhenCreated);
        Assert.Throws<InvalidOperationException>(() => item.AddComponent<Waking>(_ => throw new InvalidOperationException()));
        // A callback that throws must not leave the object switched off.
        Assert.True(item.ActiveSelf);

        var off = new SceneObject("off", active: false);
        // On an inactive object OnCreated has not run, so the recorded value is still 0.
        Assert.Equal(0, off.AddComponent<Waking>(w => w.Value = 7).SeenWhenCreated);
        Assert.False(off.ActiveSelf);
    }

    [Fact]
    public void TheSearchGoesDownBeforeItGoesOn()
    {
        var root = new SceneObject("x");
        var a = new SceneObject("a", root);
        var deep = new SceneObject("x", a);
        var b = new SceneObject("x", root);
        // The search enters a before it looks at b, so the deeper x wins, and the root, also named
        // x, is not a match for itself.
        Assert.Same(deep.Transform, root.Transform.FindChildRecursive("x"));
        Assert.Null(root.Transform.FindChildRecursive("y"));
        Assert.Equal([a, deep, b], root.GetChildrenRecursive());

        root.Transform.DestroyAllChildren();
        // The children are still attached until the frame has passed.
        Assert.Equal(2, root.Children.Count);
        Frames();
        Assert.Empty(root.Children);
    }

    [Fact]
    public void APlacementIsTakenOverInParts()
    {
        var source = new SceneObject("source", new SceneObject("parent")).Transform;
        source.Parent!.LocalPosition = new(10, 0, 0);
        (source.LocalPosition, source.LocalScale, source.LocalAngles) = (new(1, 2, 3), new(2, 2, 2), new(0, 90, 0));
        var target = new SceneObject("target").Transform;
        target.Copy(source, Properties.Position | Properties.Scale);
        // Position is taken in world space, 10 from the parent plus 1, while scale is the local
        // one. The angles were not asked for and stay zero.
        Assert.Equal((new Vector3(11, 2, 3), new Vector3(2, 2, 2), Vector3.Zero), (target.Position, target.LocalScale, target.LocalAngles));
    }
}
