using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings the continuations of awaited tasks back into the loop.</summary>
internal sealed class MainContext : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _queue = new();

    public override void Post(SendOrPostCallback callback, object? state)
    {
        _queue.Enqueue((callback, state));
        Loop.TellNews();
    }

    public override void Send(SendOrPostCallback callback, object? state)
    {
        if (Loop.IsMainThread) callback(state);
        else throw new NotSupportedException("Other threads post to the loop; they never wait for it");
    }

    public override SynchronizationContext CreateCopy() => this;

    public void Run()
    {
        // Only continuations that wait now run: a task that yields again and again must not hold the frame.
        for (var left = _queue.Count; left > 0 && _queue.TryDequeue(out var item); left--)
        {
            try { item.Callback(item.State); }
            // What was given up is no fault, as for a task that nobody waits for.
            catch (OperationCanceledException) { }
            catch (Exception e) { Log.Exception(e); }
        }
    }
}
