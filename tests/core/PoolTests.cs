/*
 * Covers four pools: class instances, string builders, scene objects that are switched off, and
 * scene objects that are moved out of sight. Each test follows the same cycle of spawning, giving
 * back and spawning again. Identity checks then show whether the returned item was reused or a new
 * one was made.
 */
using Core.Pooling;

namespace Tests;

public class PoolTests : EngineTest
{
    private sealed class Pooled : ClassPool<Pooled>
    {
        public int Recycled;
        protected override void OnRecycle() => Recycled++;
    }

    [Fact]
    public void AnInstanceComesBack()
    {
        var first = Pooled.Spawn();
        first.Dispose();
        Assert.Same(first, Pooled.Spawn());
        Assert.Equal(1, first.Recycled);

        var list = new LinkedList<Pooled>();
        // The instance's own node is linked, and a node can belong to one list at a time.
        // ClearList empties the list and recycles what it held.
        list.AddLast(first.poolNode);
        Pooled.ClearList(list);
        Assert.Same(first, Pooled.Spawn());
        Assert.Empty(list);
    }

    [Fact]
    public void TextBuildersAreLentEmptyAndReturnedOnce()
    {
        var pool = new StringBuilderPool(1, 16, StringBuilderPool.EmptyPoolBehavior.AllocateToHeap);
        var own = pool.Spawn();
        // The pool holds one builder, so this second request is met from the heap.
        var extra = pool.Spawn();
        own.Builder.Append("text");
        extra.Dispose();
        own.Dispose();
        // If a second Dispose put the builder in again, the last Spawn below would lend it to two
        // holders.
        own.Dispose();
        Assert.Same(own, pool.Spawn());
        Assert.Equal(0, own.Builder.Length);
        Assert.NotSame(own, pool.Spawn());
    }

    [Fact]
    public void ObjectsAreSwitchedOffAndUsedAgain()
    {
        var template = new SceneObject("shot");
        var pool = new SceneObject("pool").Add<DisablePool>();
        var first = pool.Spawn(template);
        var second = pool.SpawnAtPosition(template, new(1, 2, 3));
        Assert.NotSame(first, second);
        pool.Recycle(second);
        Assert.Same(second, pool.Spawn(template));
        pool.RecycleAllChildren(pool.Object);
        Assert.False(first.ActiveSelf || second.ActiveSelf);
        // The pool has to pass over an instance destroyed behind its back and give out the
        // remaining one.
        first.DestroyNow();
        Assert.Same(second, pool.Spawn(template));
    }

    [Fact]
    public void HiddenObjectsWaitOutOfSight()
    {
        var service = new HidePoolService();
        var pool = service.GetHidePool("battle");
        var template = new SceneObject("shot");
        pool.Preallocate(template, 2);
        var tracked = new LinkedList<HidePoolObject>();
        var shot = pool.SpawnAt(template, new(1, 2, 3), tracked);
        Assert.Same(shot, Assert.Single(tracked).Object);

        // Recycling needs no pool reference; it also takes the object off the tracking list it was
        // spawned with.
        HidePool.Recycle(shot);
        Assert.Empty(tracked);
        Assert.Equal(new Vector3(-1000, 0, -1000), shot.Transform.Position);
        // Two objects were preallocated, yet the one just returned is used first.
        Assert.Same(shot, pool.SpawnAttached(template, template));
        Assert.Same(template, shot.Parent);

        Assert.Same(pool, service.GetHidePool("battle"));
        // Forcing a new pool under a known name destroys the old one.
        Assert.NotSame(pool, service.GetHidePool("battle", forceRecreate: true));
        Assert.True(pool.IsDestroyed);
    }
}
