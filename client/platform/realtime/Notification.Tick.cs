/*
 * Runs one coroutine that calls the listeners of EverySecond. The first listener starts it and
 * removing the last one stops it.
 */
using System.Collections;
using Core.Coroutines;

namespace CorvaneEngine;

/// <remarks>The second-by-second signal of the game's clocks.</remarks>
public sealed partial class Notification
{
    private Action? _everySecond;
    private Routine? _tick;

    /// <summary>Raised once a second for as long as somebody listens.</summary>
    public event Action EverySecond
    {
        add
        {
            _everySecond += value;
            if (_tick is null or { IsDone: true }) _tick = StartRoutine(Tick());
        }
        remove
        {
            _everySecond -= value;
            if (_everySecond is not null) return;
            _tick?.Stop();
            _tick = null;
        }
    }

    private IEnumerator Tick()
    {
        while (true)
        {
            yield return Yielders.Seconds(1);
            // Delegates are immutable, so a listener added or removed during a round counts from
            // the next one. One that throws is logged and doesn't keep the others from their turn.
            foreach (var listener in Delegate.EnumerateInvocationList(_everySecond))
            {
                try { listener(); }
                catch (Exception e) { Log.Exception(e); }
            }
        }
    }
}
