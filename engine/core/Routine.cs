using System.Collections;

namespace Engine;

/// <summary>A method that runs over several frames, and the handle to stop it.</summary>
public sealed class Routine : IWait, ITimed
{
    private readonly Stack<IEnumerator> _steps = new(1);
    private int _ticket;
    private bool _isStepping;
    private bool _stops;

    internal Routine(Component owner, IEnumerator steps, string? name)
    {
        (Owner, Name) = (owner, name);
        _steps.Push(steps);
    }

    public string? Name { get; }
    public bool IsDone { get; private set; }

    /// <summary>The exception that broke the routine off; null when there was none.</summary>
    public Exception? Error { get; private set; }

    internal Component Owner { get; }
    internal LinkedListNode<Routine>? Place { get; set; }

    /// <summary>Ends the routine where it stands; its <c>finally</c> blocks still run. A routine may stop itself.</summary>
    public void Stop()
    {
        if (IsDone) return;
        _stops = true;
        // A routine that is in the middle of a step ends when the step does.
        if (!_isStepping) End();
    }

    void ITimed.Due(int ticket)
    {
        if (ticket == _ticket) Step();
    }

    internal void Step()
    {
        if (IsDone) return;
        _ticket++;
        _isStepping = true;
        try
        {
            while (_steps.TryPeek(out var steps))
            {
                var goesOn = steps.MoveNext();
                if (_stops) break;
                if (!goesOn)
                {
                    _steps.Pop();
                    (steps as IDisposable)?.Dispose();
                }
                else if (steps.Current is IEnumerator inner) _steps.Push(inner);
                else
                {
                    _isStepping = false;
                    Routines.Schedule(this, steps.Current, _ticket);
                    return;
                }
            }
        }
        catch (Exception e)
        {
            Error = e;
            Log.Exception(e, $"Routine {Name} of {Owner.GetType().Name} on {Owner.Object.Path}");
        }
        _isStepping = false;
        End();
    }

    private void End()
    {
        IsDone = true;
        Routines.Forget(this);
        while (_steps.TryPop(out var steps))
        {
            try { (steps as IDisposable)?.Dispose(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }
}
