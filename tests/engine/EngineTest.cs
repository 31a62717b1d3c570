using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>A test of things that live in the loop: a fresh world, a log that is read, and files of its own.</summary>
public abstract class EngineTest : IDisposable
{
    protected const double FrameTime = 1 / 60.0;

    private readonly SynchronizationContext? _runnersContext = SynchronizationContext.Current;

    protected EngineTest()
    {
        Loop.Reset();
        // Whoever writes a test knows what comes up.
        Novelty.Time = 0;
        Files.DataFolder = Directory.CreateTempSubdirectory("reach-").FullName;
        Log.Written += Logged.Add;
    }

    protected List<LogEntry> Logged { get; } = [];

    public virtual void Dispose()
    {
        Loop.Reset();
        // The loop has put its own there, in which the test runner would wait for a frame that never comes.
        SynchronizationContext.SetSynchronizationContext(_runnersContext);
        Directory.Delete(Files.DataFolder, true);
        GC.SuppressFinalize(this);
    }

    protected static void Frames(int count = 1, double seconds = FrameTime)
    {
        for (var i = 0; i < count; i++) Loop.Step(seconds);
    }

    /// <summary>For what other threads or a server have to do: frames go by in real time.</summary>
    protected static void FramesUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var patience = new Patience();
        while (!condition())
        {
            Assert.False(patience.HasEnded, $"Waited in vain for: {what}");
            Thread.Sleep(1);
            Frames();
        }
    }
}
