/*
 * Registers with UIMgr as a loader and answers a request for a panel type with a future. LoadPanel
 * starts or reuses the load of the panel's scene, and a routine then looks every frame until the
 * panel is found, the scene is done without it, or progress has stopped for too long. A found
 * panel is handed over only when it is initialized. Requests for the same type share one future
 * while it is pending.
 */
using System.Collections;
using KelmSpace;

/// <summary>Loads the scenes that panels live in when they are first needed.</summary>
public sealed class AsyncPanelLoader : SceneSingleton<AsyncPanelLoader, CreateOnRequest>, IPanelLoader
{
    // Seconds without any progress, after which the player gets the screen back. The download goes on.
    private const double Patience = 20;

    /// <summary>
    /// Keyed by scene path, so panels in the same scene share a load. Entries stay after the load
    /// is done.
    /// </summary>
    private readonly Dictionary<string, IWait> _bundleLoads = [];
    /// <summary>
    /// Holds pending loads only; IsLoading relies on entries being removed on success and on
    /// failure.
    /// </summary>
    private readonly Dictionary<Type, PanelLoadOp> _panelLoads = [];

    public bool IsLoading(Type panel) => _panelLoads.ContainsKey(panel);

    public bool CanLoad(Type panel) => NavigationIndex.HasPanelDef(panel);

    public IPanelFuture LoadPanel(Type panel)
    {
        if (_panelLoads.TryGetValue(panel, out var pending)) return pending;
        // Entered before the routine starts, since the routine's end removes the entry; the other
        // way round, a routine that ended at once would leave it behind.
        var load = _panelLoads[panel] = new PanelLoadOp();
        StartRoutine(WaitFor(panel, LoadSceneForPanel(panel), load));
        return load;
    }

    /// <summary>Loads the scene of a panel without opening the panel.</summary>
    public IWait LoadSceneForPanel(Type panel)
    {
        var scene = NavigationIndex.GetPanelDef(panel);
        // A scene that has come without the panel is worth another try: it may have been unloaded, or its download have failed.
        if (_bundleLoads.TryGetValue(scene.path, out var load) && !(load.IsDone && UIMgr.Instance.FindPanel(panel) is null)) return load;
        return _bundleLoads[scene.path] = scene.StartSceneLoad();
    }

    protected override void OnEnabled() => UIMgr.Instance.RegisterPanelLoader(this);

    protected override void OnDisabled()
    {
        UIMgr.Instance.UnregisterPanelLoader(this);
        if (SingletonTeardown.sIsApplicationQuitting) return;
        // A restart of the game gives them up.
        var loads = _panelLoads.ToArray();
        // Cleared before the futures fail, so that a handler asking for the same panel again gets
        // a new load and not the failed one. The loop runs over a copy for the same reason.
        _panelLoads.Clear();
        foreach (var (panel, load) in loads) load.Fail(new OperationCanceledException($"{panel.Name} is not loaded any more"));
    }

    /// <summary>
    /// Both times must exceed the limit: a request that is 5 seconds old is not stuck, even if the
    /// downloads have stood still for 60.
    /// </summary>
    private static bool IsStuckSince(double began) => Clock.UnscaledTime - began > Patience
        && AssetBundleManager.exists && AssetBundleManager.instance.Standstill > Patience;

    private IEnumerator WaitFor(Type type, IWait scene, PanelLoadOp load)
    {
        UIPanel? panel;
        var began = Clock.UnscaledTime;
        while (true)
        {
            // Read before the search for the panel, so that a scene is not taken for done on the
            // strength of a search made before it was.
            var hasCome = scene.IsDone;
            panel = UIMgr.Instance.FindPanel(type);
            if (panel is null && hasCome)
            {
                Fail(type, load, $"scene {NavigationIndex.GetPanelDef(type).SceneName} did not bring it");
                ErrorPanel.DoStandardError(LanguageManager.Get("Error"), LanguageManager.Get("ErrorText"));
                yield break;
            }
            // The scene's load stays in _bundleLoads, so a later request waits for the same
            // download with its own time starting afresh.
            if (panel is null && IsStuckSince(began))
            {
                Fail(type, load, "nothing comes from the server");
                ErrorPanel.DoStandardError(LanguageManager.Get("Error503"), LanguageManager.Get("Error503Text"));
                yield break;
            }
            // Comes before the check, so a panel that has been found still gets one more frame
            // before it is handed over.
            yield return null;
            if (panel is not null) break;
        }
        if (panel.isInitialized) Take(panel);
        else panel.OnInitialized.Add(Take);

        void Take(UIPanel ready)
        {
            ready.OnInitialized.Remove(Take);
            // Removed before Complete, so that IsLoading is already false when the waiting actions
            // run.
            _panelLoads.Remove(type);
            load.Complete(ready);
        }
    }

    private void Fail(Type panel, PanelLoadOp load, string reason)
    {
        _panelLoads.Remove(panel);
        var error = new InvalidOperationException($"{panel.Name} cannot be loaded: {reason}");
        Log.Error(error.Message);
        load.Fail(error);
    }

    /// <summary>
    /// The result of one load, which ends in Complete or Fail. Actions added after the end run at
    /// once; those added before wait for the signal.
    /// </summary>
    private sealed class PanelLoadOp : IPanelFuture
    {
        private readonly Signal<UIPanel> _onPanelLoaded = new();
        private readonly Signal<Exception> _onFailed = new();
        private UIPanel? _loadedPanel;
        private Exception? _error;

        public bool IsLoaded => _loadedPanel is not null;

        public void Then(Action<UIPanel>? action)
        {
            if (action is null) return;
            if (_loadedPanel is not null) action(_loadedPanel);
            else _onPanelLoaded.Add(action);
        }

        public void Catch(Action<Exception> action)
        {
            if (_error is not null) action(_error);
            else _onFailed.Add(action);
        }

        public void Complete(UIPanel panel)
        {
            // Set before the signal is raised, so that an action which calls Then again is served
            // directly.
            _loadedPanel = panel;
            _onPanelLoaded.Raise(panel);
        }

        public void Fail(Exception error)
        {
            _error = error;
            _onFailed.Raise(error);
        }
    }
}
