namespace Tests;

/// <summary>A test of things that live in the loop: a fresh world, and a log that is read.</summary>
public abstract class EngineTest : IDisposable
{
    protected const double FrameTime = 1 / 60.0;

    protected EngineTest()
    {
        Loop.Reset();
        Log.Written += Logged.Add;
    }

    protected List<LogEntry> Logged { get; } = [];

    public virtual void Dispose()
    {
        Loop.Reset();
        GC.SuppressFinalize(this);
    }

    protected static void Frames(int count = 1, double seconds = FrameTime)
    {
        for (var i = 0; i < count; i++) Loop.Step(seconds);
    }
}
