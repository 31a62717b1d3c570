using System.Collections;

namespace Core.Coroutines;

/// <summary>The host of routines that outlive the screen which started them, and of the clock that countdowns follow.</summary>
public class CoroutineService : Component
{
    private readonly Dictionary<string, List<Routine>> _routines = [];
    private readonly Signal _everySecond = new();

    /// <summary>Raised once a second of game time while somebody listens.</summary>
    public event Action EverySecond
    {
        add
        {
            if (!_everySecond.HasListeners) StartNew("everySecond", Tick());
            _everySecond.Add(value);
        }
        remove
        {
            _everySecond.Remove(value);
            if (!_everySecond.HasListeners) StopAll("everySecond");
        }
    }

    /// <summary>Runs a routine under a name, beside those that already bear it.</summary>
    public virtual Routine StartNew(string name, IEnumerator routine)
    {
        if (!_routines.TryGetValue(name, out var running)) _routines[name] = running = [];
        running.RemoveAll(r => r.IsDone);

        var started = StartRoutine(routine, name);
        running.Add(started);
        // The first step may have stopped all routines of this name, when this one did not stand in the list yet.
        if (_routines.GetValueOrDefault(name) != running) started.Stop();
        return started;
    }

    public void StopAll(string name)
    {
        if (!_routines.Remove(name, out var running)) return;
        foreach (var routine in running) routine.Stop();
    }

    private IEnumerator Tick()
    {
        while (true)
        {
            yield return Yielders.Seconds(1);
            _everySecond.Raise();
        }
    }
}
