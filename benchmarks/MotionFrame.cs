using System.Collections;

/// <summary>A frame with 10,000 waiting routines and 10,000 running tweens.</summary>
public static class MotionFrame
{
    private const int Count = 10_000;
    private const int Frames = 300;

    /// <summary>Median milliseconds, and the bytes that such a frame allocates.</summary>
    public static (double Milliseconds, long Bytes) Measure()
    {
        Loop.Reset();
        var root = new SceneObject("root", isRect: true);
        for (var i = 0; i < Count; i++)
        {
            var group = new SceneObject("item", root).Add<CanvasGroup>();
            group.TweenAlpha(0, 2).Loop(-1, LoopType.ThereAndBack);
            group.StartRoutine(WaitForLong());
        }
        Timing.Frames(Frames);
        var frame = Timing.Frames(Frames);
        Loop.Reset();
        return frame;
    }

    private static IEnumerator WaitForLong()
    {
        yield return Wait.Seconds(1000);
    }
}
