/*
 * Checks which instance the static ObjectPool hands out, and what it does with wrong returns and
 * destroyed instances. The pool outlives a test, so Dispose resets it before the engine goes.
 */
namespace Tests;

public sealed class ObjectPoolTests : EngineTest
{
    private const string Template = "SkillNumber", Other = "Chip";

    public override void Dispose()
    {
        ObjectPool.Reset();
        base.Dispose();
    }

    [Fact]
    public void WhatWasFreeLongestComesFirst()
    {
        // Of three instances a and b are taken and one is left. The returned a queues behind it,
        // so c is the third and a comes next. After that none is free, and a new one is made.
        ObjectPool.PreSpawn(Template, 3);
        var (a, b) = (Spawn(), Spawn());
        ObjectPool.RecycleInstance(a);
        Assert.False(a.IsActive);
        var c = Spawn();
        Assert.True(c != a && c != b);
        Assert.Equal(a, Spawn());
        Assert.DoesNotContain(Spawn(), (SceneObject[])[a, b, c]);
    }

    [Fact]
    public void WrongReturnsChangeNothing()
    {
        var one = Spawn();
        ObjectPool.RecycleInstance(one);
        ObjectPool.RecycleInstance(one);
        Assert.Contains(Logged, entry => entry.Message.Contains("recycled twice"));
        // The second return is logged but does not queue the instance again.
        Assert.Equal(one, Spawn());
        ObjectPool.RecycleInstance(new SceneObject("stranger"));
        Assert.Contains(Logged, entry => entry.Message == "Could not recycle instance to pool");
        Assert.Null(ObjectPool.Spawn(null));
    }

    [Fact]
    public void GroupsAreEmptiedTogetherAndInstancesMayVanish()
    {
        var (fight, calm) = (ObjectPool.Spawn(Template, "combat")!, ObjectPool.Spawn(Other)!);
        ObjectPool.DestroyByGroupName("combat");
        Frames();
        Assert.True(fight.IsDestroyed && !calm.IsDestroyed);
        // The pool must not hand out what was destroyed with its group.
        Assert.False(Spawn().IsDestroyed);

        // It hung on something that is gone.
        calm.DestroyNow();
        Assert.False(ObjectPool.Spawn(Other)!.IsDestroyed);
    }

    private static SceneObject Spawn() => ObjectPool.Spawn(Template)!;
}
