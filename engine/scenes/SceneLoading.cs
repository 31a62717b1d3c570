namespace Engine;

/// <summary>A scene on its way. A routine can wait for it, a task await <see cref="Task"/>.</summary>
public sealed class SceneLoading : IWait
{
    private readonly TaskCompletionSource<Scene?> _done = new();

    internal SceneLoading(string name) => Name = name;

    public string Name { get; }

    /// <summary>Whether the scene may be made. Switched off, it stays ready until this is switched on again.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>The progress from 0 to 1; it stands at 0.9 while activation is held back.</summary>
    public float Progress { get; private set; }

    public bool IsDone => _done.Task.IsCompleted;

    /// <summary>The loaded scene; null until then, and when there is no such scene.</summary>
    public Scene? Scene => IsDone ? _done.Task.Result : null;

    public Task<Scene?> Task => _done.Task;

    internal async Task Run(Func<ScenePlan?> prepare, Func<ScenePlan, Scene> make)
    {
        try
        {
            await Loop.NextFrame();
            var plan = prepare();
            Progress = 0.9f;
            do await Loop.NextFrame();
            while (!AllowActivation);
            var scene = plan is null ? null : make(plan);
            Progress = 1;
            _done.SetResult(scene);
        }
        finally
        {
            // Whoever waits is not to wait for ever.
            _done.TrySetResult(null);
        }
    }
}
