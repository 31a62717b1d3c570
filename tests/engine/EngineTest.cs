namespace Tests;

/// <summary>A test of things that live in the loop: a fresh world, a log that is read, and files of its own.</summary>
public abstract class EngineTest : IDisposable
{
    protected const double FrameTime = 1 / 60.0;

    protected EngineTest()
    {
        Loop.Reset();
        Files.DataFolder = Directory.CreateTempSubdirectory("reach-").FullName;
        Log.Written += Logged.Add;
    }

    protected List<LogEntry> Logged { get; } = [];

    public virtual void Dispose()
    {
        Loop.Reset();
        Directory.Delete(Files.DataFolder, true);
        GC.SuppressFinalize(this);
    }

    protected static void Frames(int count = 1, double seconds = FrameTime)
    {
        for (var i = 0; i < count; i++) Loop.Step(seconds);
    }

    /// <summary>Lets frames go by in real time, for the work of other threads or a server.</summary>
    protected static void FramesUntil(Func<bool> condition)
    {
        for (var i = 0; i < 5000 && !condition(); i++)
        {
            Thread.Sleep(1);
            Frames();
        }
        Assert.True(condition());
    }
}
