namespace Engine;

internal sealed class DelayedTask : TaskCompletionSource, ITimed
{
    private readonly CancellationTokenRegistration _registration;

    public DelayedTask(TimerQueue timers, double time, CancellationToken cancel)
    {
        if (cancel.CanBeCanceled) _registration = cancel.Register(() => TrySetCanceled(cancel));
        if (!Task.IsCompleted) timers.Add(time, this, 0);
    }

    public void Due(int ticket)
    {
        _registration.Dispose();
        TrySetResult();
    }
}
