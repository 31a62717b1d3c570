namespace Engine;

/// <summary>A component that poses its object after the tweens have run.</summary>
public abstract class Animated : Component
{
    private static readonly List<Animated> _running = [];

    private bool _isListed;

    /// <summary>Moves on by a frame.</summary>
    private protected abstract void Advance();

    protected override void OnEnabled()
    {
        if (_isListed) return;
        _isListed = true;
        _running.Add(this);
    }

    internal static void StepAll()
    {
        // Components that are switched on meanwhile come in the next frame.
        var count = _running.Count;
        var haveStopped = false;
        for (var i = 0; i < count; i++)
        {
            var animated = _running[i];
            if (!animated.IsRunning)
            {
                haveStopped = true;
                continue;
            }
            try { animated.Advance(); }
            catch (Exception e) { Log.Exception(e, $"{animated.GetType().Name} on {animated.Object.Path}"); }
        }
        if (haveStopped) _running.RemoveAll(static a => !(a._isListed = a.IsRunning));
    }

    internal static void Reset() => _running.Clear();
}
