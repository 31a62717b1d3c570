namespace Pley.Integration;

/// <summary>Counts the time in which somebody does something. It stops by itself when nothing has happened for a while.</summary>
/// <param name="idleTimeout">After so many seconds without an action the time stands still.</param>
/// <param name="threshold">The active seconds after which <see cref="OnThresholdReached"/> is raised, once.</param>
public sealed class AutoStopTimer(double idleTimeout, double threshold)
{
    private double _active;
    private double _idle;
    private bool _isActive;

    public Signal OnActivated { get; } = new();
    public Signal OnDeactivated { get; } = new();
    public Signal OnThresholdReached { get; } = new();

    /// <summary>Somebody has done something.</summary>
    public void RecordActivity()
    {
        _idle = 0;
        if (_isActive) return;
        _isActive = true;
        OnActivated.Raise();
    }

    /// <summary>To be called each frame, with its length.</summary>
    public void Tick(double seconds)
    {
        if (!_isActive) return;
        _idle += seconds;
        if (_idle >= idleTimeout)
        {
            _isActive = false;
            OnDeactivated.Raise();
            return;
        }
        var before = _active;
        _active += seconds;
        if (before < threshold && _active >= threshold) OnThresholdReached.Raise();
    }
}
