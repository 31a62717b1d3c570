/*
 * Completes a task from the frame loop once its deadline passes, or cancels it when its token
 * fires.
 */
namespace Engine;

internal sealed class DelayedTask : TaskCompletionSource, ITimed
{
    private readonly CancellationTokenRegistration _registration;

    public DelayedTask(TimerQueue timers, double now, double seconds, CancellationToken cancel)
    {
        if (cancel.CanBeCanceled) _registration = cancel.Register(() => TrySetCanceled(cancel));
        // An already cancelled token runs the callback inside Register, so nothing gets queued.
        if (Task.IsCompleted) return;
        if (seconds > 0) timers.Add(now + seconds, this, 0);
        else Routines.ResumeNextFrame(this, 0);
    }

    public void Due(int ticket)
    {
        _registration.Dispose();
        TrySetResult();
    }
}
