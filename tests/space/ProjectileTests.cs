/*
 * Fires projectiles from a muzzle at a target and notes when each reports the begin of its hit,
 * its end and that it is finished. Make sets a shot up, hooks its three callbacks to _events and
 * fires it; Launch also lets 150 frames pass, enough for the slowest one here. The events are text
 * with the seconds since firing, so whole flights can be compared as lists.
 */
using Kelm.Scripts.Space;

namespace Tests;

public sealed class ProjectileTests : EngineTest
{
    private readonly Transform _muzzle, _target;
    private readonly List<string> _events = [];

    public ProjectileTests() => (_muzzle, _target) = (new SceneObject("muzzle").Transform, new SceneObject("target").Transform);

    public override void Dispose()
    {
        ObjectPool.Reset();
        base.Dispose();
    }

    /// <summary>A blaster's speed is the time that its line takes to grow; a ray arrives almost at once.</summary>
    [Fact]
    public void EachKindHasItsPace()
    {
        _target.Position = new(0, 0, 20);
        Launch<Blaster>(b => (b.speed, b.duration) = (0.2f, 1));
        // The hit begins after 0.2 for the line to grow, lasts for the duration of 1 and is
        // followed by another 0.2.
        Assert.Equal(["begin 0.2", "end 1.2", "finished 1.4"], _events);
        Launch<Beam>(b => b.duration = 2);
        Assert.Equal(["begin 0.1", "end 0.1", "finished 2.0"], _events);
        Launch<HivexBossAttack>(b => b.duration = 1);
        Assert.Equal(["begin 1.0", "end 1.8", "finished 1.8"], _events);
        Launch<Torpedo>(t => t.speed = 10);
        // The time comes from the distance: 20 at a speed of 10 takes 2 seconds.
        Assert.Equal(["begin 2.0", "end 2.0", "finished 2.0"], _events);
    }

    [Fact]
    public void ATorpedoStraysButArrivesAndFollowsACameraCut()
    {
        _target.Position = new(0, 0, 100);
        var torpedo = Make<Torpedo>(t => (t.speed, t.spreadCoefficient) = (20, 0.5f));
        var strayed = 0f;
        while (torpedo.Transform.Position.Z < 70)
        {
            Frames();
            strayed = MathF.Max(strayed, torpedo.Transform.Position.XY.Length);
        }
        Assert.InRange(strayed, 0.01f, 10);
        // The ships stand elsewhere now; 30 % of the way were left.
        (_muzzle.Position, _target.Position) = (new(1000, 0, 0), new(1000, 0, 50));
        torpedo.OnCameraCut();
        Frames();
        // The torpedo has moved over to the new line, whose length is 50, instead of flying on
        // from its old place.
        Assert.InRange(Vector3.Distance(torpedo.Transform.Position, _muzzle.Position), 0, 50);
        Frames(60 * 6);
        Assert.Contains("finished", _events[^1]);
    }

    private void Launch<T>(Action<T> setUp) where T : Projectile, new()
    {
        Make(setUp);
        Frames(150);
    }

    private T Make<T>(Action<T> setUp) where T : Projectile, new()
    {
        // Launches within one test share the list, so each begins with an empty one.
        _events.Clear();
        var shot = new SceneObject("shot").Add<T>();
        setUp(shot);
        (shot.source, shot.destination) = (_muzzle, _target);
        var start = Clock.Time;
        Action Note(string what) => () => _events.Add(FormattableString.Invariant($"{what} {Clock.Time - start:0.0}"));
        (shot.OnBeginHit, shot.OnEndHit, shot.OnFinished) = (Note("begin"), Note("end"), Note("finished"));
        // Comes last, since the shot needs its ends, its settings and its callbacks when it
        // starts.
        shot.OnFireStart();
        return shot;
    }
}
