using Core.Config;

/// <summary>Shows a red dot once an exception has been logged, except to players of the real game.</summary>
public sealed class ErrorDotTrigger : Component
{
    private SceneObject? _errorDot;

    protected override void OnEnabled()
    {
        if (_errorDot.Live() is null) Log.Written += Watch;
    }

    protected override void OnDisabled() => Log.Written -= Watch;

    public void Intialize()
    {
        if (ConfigDatabase.GetString("env") == "production") Object.Destroy();
        else Object.SurvivesLoads = true;
    }

    /// <summary>Takes the dot away until the next exception.</summary>
    public void Reset()
    {
        if (_errorDot.Live() is not { } dot) return;
        dot.DestroyNow();
        Log.Written += Watch;
    }

    private void Watch(LogEntry entry)
    {
        // Any thread may log.
        if (entry.Level == LogLevel.Exception) Loop.Post(Show);
    }

    private void Show()
    {
        if (!IsRunning || _errorDot.Live() is not null) return;
        Log.Written -= Watch;
        _errorDot = Templates.Create("ErrorDot", Object);
    }
}
