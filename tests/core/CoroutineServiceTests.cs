/*
 * Drives a CoroutineService frame by frame and checks how routines start, stop by name and hear
 * its one-second tick. The constructor puts the service on a scene object, and Frames from the
 * base class moves time on. _steps counts what routines or listeners did, so an expected number is
 * a sum over starts and frames.
 */
using System.Collections;
using Core.Coroutines;

namespace Tests;

public class CoroutineServiceTests : EngineTest
{
    private readonly CoroutineService _service;
    private int _steps;

    public CoroutineServiceTests() => _service = new SceneObject("Startup").Add<CoroutineService>();

    private IEnumerator Count()
    {
        while (true)
        {
            _steps++;
            yield return null;
        }
    }

    [Fact]
    public void AllRoutinesOfANameStopTogether()
    {
        _service.StartNew("poll", Count());
        _service.StartNew("poll", Count());
        _service.StartNew("other", Count());
        Frames();
        // StartNew runs a routine up to its first yield at once, so three starts plus three
        // resumptions in one frame make 6.
        Assert.Equal(6, _steps);
        _service.StopAll("poll");
        _service.StopAll("poll");
        Frames();
        Assert.Equal(7, _steps);
    }

    [Fact]
    public void ARoutineCanStopItsOwnNameInItsFirstStep()
    {
        IEnumerator Restart()
        {
            _service.StopAll("poll");
            yield return null;
            _steps++;
        }
        // StopAll runs inside StartNew, before a handle has been returned, yet the handle must
        // come back done and the code after the yield must not run.
        Assert.True(_service.StartNew("poll", Restart()).IsDone);
        Frames(3);
        Assert.Equal(0, _steps);
    }

    [Fact]
    public void EverySecondReachesAllEvenWhenOneFails()
    {
        var heard = new List<string>();
        void Failing() => throw new InvalidOperationException("no");
        void First() => heard.Add("first");
        _service.EverySecond += First;
        _service.EverySecond += Failing;
        _service.EverySecond += () => heard.Add("last");
        Frames(3, 0.5);
        Assert.Equal(["first", "last"], heard);

        _service.EverySecond -= First;
        Frames(4, 0.5);
        Assert.Equal(["first", "last", "last"], heard[..3]);
        Assert.DoesNotContain("first", heard[1..]);
    }

    [Fact]
    public void TheTickBeginsWithTheFirstListener()
    {
        void Listener() => _steps++;
        _service.EverySecond += Listener;
        Frames(1, 0.9);
        _service.EverySecond -= Listener;
        _service.EverySecond += Listener;
        Frames(1, 0.9);
        // Time counted for the listener that left must not carry over: 0.9 + 0.9 would tick here,
        // while a fresh count passes one second at 0.9 + 0.2.
        Assert.Equal(0, _steps);
        Frames(1, 0.2);
        Assert.Equal(1, _steps);
    }

    [Fact]
    public void WaitsAreShared()
    {
        Assert.Same(Yielders.Seconds(0.5f), Yielders.Seconds(0.5f));
        Assert.NotSame(Yielders.Seconds(0.5f), Yielders.Seconds(1));
    }
}
